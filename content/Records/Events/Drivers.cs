using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The figure at the wheel, and how those drive that the computer steers.</summary>
internal sealed class Drivers : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        new DriverInfo { Id = 1, Key = "driver_default", PrefabPath = "Drivers/Default" },

        // By difficulty: 1 drives until the first championship is won, as slowly as a careful newcomer.
        new DriverTraitInfo { Id = 1, Key = "trait_farmhand", CorneringThrottleModifier = 0.7f, FullThrottleMinDot = 0.98f, MaximumStuckTimeReverse = 0.8f },
        new DriverTraitInfo { Id = 2, Key = "trait_weekender", CorneringThrottleModifier = 0.8f, FullThrottleMinDot = 0.97f, MaximumStuckTimeReverse = 0.6f },
        new DriverTraitInfo { Id = 3, Key = "trait_regular" },
        new DriverTraitInfo { Id = 4, Key = "trait_veteran", CorneringThrottleModifier = 1.05f },
        new DriverTraitInfo { Id = 5, Key = "trait_champion", CorneringThrottleModifier = 1.1f, LookAheadModifier = 1.1f },
    ];
}
