using System;
using System.Collections.Generic;

namespace EngineLayer;

public enum StartKind
{
    /// <summary>The game: window, sound, devices.</summary>
    Window,

    /// <summary>No window, graphics or sound device; the caller moves the clock. All game rules still apply.</summary>
    Headless,

    /// <summary>Like headless, but components get no calls and destroying acts at once.</summary>
    Tool,
}

/// <summary>What the engine needs to know before it starts.</summary>
public sealed class EngineOptions
{
    public StartKind Kind { get; init; }
    public string Title { get; init; } = "FOZ";

    /// <summary>The size of the window in pixels, and of the screen that headless layouts see.</summary>
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool FullScreen { get; init; }

    /// <summary>Whether to draw as usual but show no window, for tools that make pictures.</summary>
    public bool Hidden { get; init; }

    /// <summary>
    /// Whether nobody watches or listens, so that no time goes into pictures and sound. For long runs without a window.
    /// </summary>
    public bool IsUnattended { get; init; }

    /// <summary>The folder for the player's data; null for the user's own data folder.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The folder with the content packages.</summary>
    public string? PackagesFolder { get; init; }

    /// <summary>Actions that run in this order, on the main thread, before the first scene is built.</summary>
    public IReadOnlyList<Action> StartUp { get; init; } = [];
}
