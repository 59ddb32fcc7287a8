using System;

namespace FOZ;

/// <summary>
/// The parts of the garage that stay usable during a phase: the pieces at the top of the screen, and the camera.
/// </summary>
[Flags]
public enum GarageMenu
{
    None = 0,

    /// <summary>The icons for crates, leaderboards, achievements and options.</summary>
    Options = 1,
    Stats = 2,
    Wallet = 4,
    MoreCash = 8,

    /// <summary>Not a piece of the screen: it means that the player can't turn the camera.</summary>
    StillCamera = 16,

    CashRelated = Wallet | MoreCash,
    Top = Options | CashRelated,
    All = Top | Stats,
}
