using System;

namespace FOZ;

[Flags]
public enum GameMenuOption
{
    None = 0,

    /// <summary>Dims what lies behind the screen, and keeps it from being pressed.</summary>
    EnableBlur = 2,

    /// <summary>Shows the screen at once. Its <c>OnSetActive</c> then runs before its own constructor.</summary>
    VisibleByDefault = 4,

    /// <summary>Stops the screen's animations while the game is paused.</summary>
    UseScaledTime = 8,
}
