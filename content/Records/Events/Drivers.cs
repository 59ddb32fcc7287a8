using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The figure at the wheel, and how those drive that the computer steers.</summary>
internal sealed class Drivers : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        new DriverInfo { Id = 1, Key = "driver_default", PrefabPath = "Drivers/Default" },

        // By difficulty: 1 drives until the first championship is over. How straight the way must be for full throttle tells most in drag
        // races: from 0.95 to 0.97 a lap takes two seconds more, and below 0.92 the truck is the limit.
        new DriverTraitInfo { Id = 1, Key = "trait_farmhand", CorneringThrottleModifier = 0.88f, FullThrottleMinDot = 0.95f, MaximumStuckTimeReverse = 0.5f },
        new DriverTraitInfo { Id = 2, Key = "trait_weekender", CorneringThrottleModifier = 0.95f, FullThrottleMinDot = 0.935f, MaximumStuckTimeReverse = 0.5f },
        new DriverTraitInfo { Id = 3, Key = "trait_regular" },
        new DriverTraitInfo { Id = 4, Key = "trait_veteran", CorneringThrottleModifier = 1.05f, FullThrottleMinDot = 0.88f },
        new DriverTraitInfo { Id = 5, Key = "trait_champion", CorneringThrottleModifier = 1.2f, FullThrottleMinDot = 0.84f, LookAheadModifier = 1.1f },
    ];
}
