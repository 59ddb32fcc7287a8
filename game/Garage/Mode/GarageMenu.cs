using System;

namespace FOZ;

/// <summary>What a phase leaves the player of the garage around it: the pieces at the top of the screen, and the camera.</summary>
[Flags]
public enum GarageMenu
{
    None = 0,
    /// <summary>The icons for crates, leaderboards, achievements and options.</summary>
    Options = 1,
    Stats = 2,
    Wallet = 4,
    MoreCash = 8,
    /// <summary>Not a piece: the player can't turn the camera.</summary>
    StillCamera = 16,

    CashRelated = Wallet | MoreCash,
    Top = Options | CashRelated,
    All = Top | Stats,
}
