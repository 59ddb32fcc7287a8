using System;

namespace FOZ;

[Flags]
public enum GameMenuOption
{
    None = 0,

    /// <summary>What lies behind is dimmed, and can't be pressed.</summary>
    EnableBlur = 2,

    /// <summary>The screen hears of it before its own constructor has run.</summary>
    VisibleByDefault = 4,

    /// <summary>Its animations stand still while the game does.</summary>
    UseScaledTime = 8,
}
