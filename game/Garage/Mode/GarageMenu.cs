using System;

namespace FOZ;

/// <summary>The pieces at the top of the garage's screen.</summary>
[Flags]
public enum GarageMenu
{
    None = 0,
    /// <summary>The icons for crates, leaderboards, achievements and options.</summary>
    Options = 1,
    Stats = 2,
    Wallet = 4,
    MoreCash = 8,

    CashRelated = Wallet | MoreCash,
    Top = Options | CashRelated,
    All = Top | Stats,
}
