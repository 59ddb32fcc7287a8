using System;

namespace FOZ.MysteryBox;

/// <summary>What the rewards of a mystery box depend on.</summary>
public interface IRewardData
{
    /// <summary>Counters by which the generator keeps the rewards varied.</summary>
    int BoxCashCounter { get; set; }
    int BoxDecalCounter { get; set; }
    int BoxPartCounter { get; set; }

    DateTime LastLoginTime { get; }
    float WinLossRatio { get; }
    int CareerLevel { get; }
    TruckCollection Trucks { get; }

    /// <summary>In seconds, from a time at most eight days ago.</summary>
    float GetPlayTimeForPeriod(DateTime startDate);
    bool Owns(DecalData decal);
}
