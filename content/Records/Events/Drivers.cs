using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The figure at the wheel, and how those drive that the computer steers.</summary>
internal sealed class Drivers : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        new DriverInfo { Id = 1, Key = "driver_default", PrefabPath = "Drivers/Default" },

        // By difficulty: 1 drives until the first championship is over. How straight the way must be for full throttle tells most in drag
        // races: the first brakes for bends that the last one takes flat out, and needs a tenth more time for it.
        new DriverTraitInfo { Id = 1, Key = "trait_farmhand", CorneringThrottleModifier = 0.8f, FullThrottleMinDot = 0.96f, SlightCornerMinDot = 0.8f, MaximumStuckTimeReverse = 0.5f },
        new DriverTraitInfo { Id = 2, Key = "trait_weekender", CorneringThrottleModifier = 0.8f, FullThrottleMinDot = 0.955f, SlightCornerMinDot = 0.8f, MaximumStuckTimeReverse = 0.5f },
        new DriverTraitInfo { Id = 3, Key = "trait_regular", CorneringThrottleModifier = 0.85f, FullThrottleMinDot = 0.95f, SlightCornerMinDot = 0.8f },
        new DriverTraitInfo { Id = 4, Key = "trait_veteran", CorneringThrottleModifier = 0.9f, FullThrottleMinDot = 0.94f },
        new DriverTraitInfo { Id = 5, Key = "trait_champion" },
    ];
}
