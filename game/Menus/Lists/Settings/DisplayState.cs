using System;

namespace FOZ;

/// <summary>How the thing behind an entry of a list stands with the player.</summary>
[Flags]
public enum DisplayState { None = 0, Owned = 1, Locked = 2, Equipped = 4, Empty = 8 }
