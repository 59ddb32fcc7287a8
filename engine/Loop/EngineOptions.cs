using System;
using System.Collections.Generic;

namespace EngineLayer;

public enum StartKind
{
    /// <summary>The game: window, sound, devices.</summary>
    Window,

    /// <summary>No window, graphics or sound device; the caller moves the clock. All rules stay.</summary>
    Headless,

    /// <summary>Like headless, but components get no calls and destroying acts at once.</summary>
    Tool,
}

/// <summary>What the engine needs to know before it starts.</summary>
public sealed class EngineOptions
{
    public StartKind Kind { get; init; }
    public string Title { get; init; } = "FOZ";

    /// <summary>Of the window in pixels; also the screen size that headless layouts see.</summary>
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool FullScreen { get; init; }

    /// <summary>Draws as usual, but shows no window: for tools that make pictures.</summary>
    public bool Hidden { get; init; }

    /// <summary>Nobody looks or listens, so no time goes into pictures and sound. For long runs without a window.</summary>
    public bool IsUnattended { get; init; }

    /// <summary>Where the player's data go; the user's own data folder when not given.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the content packages lie.</summary>
    public string? PackagesFolder { get; init; }

    /// <summary>Run in this order, on the main thread, before the first scene is built.</summary>
    public IReadOnlyList<Action> StartUp { get; init; } = [];
}
