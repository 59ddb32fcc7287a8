using System;

namespace FOZ;

/// <summary>Whether the player has, can have or uses the thing that an entry of a list stands for.</summary>
[Flags]
public enum DisplayState
{
    None = 0,
    Owned = 1,
    Locked = 2,
    Equipped = 4,
    Empty = 8,
}
