using System;

namespace EngineLayer;

[Flags]
public enum NavigationMode
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,

    /// <summary>The nearest in each direction.</summary>
    Automatic = 3,

    /// <summary>Only the neighbours that are named.</summary>
    Explicit = 4,
}

/// <summary>Where keys and pads lead from a selectable.</summary>
public record struct Navigation
{
    public NavigationMode Mode;
    public Selectable? Up;
    public Selectable? Down;
    public Selectable? Left;
    public Selectable? Right;

    public Navigation(NavigationMode mode) => Mode = mode;
}
