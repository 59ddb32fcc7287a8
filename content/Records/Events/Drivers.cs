using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The figure at the wheel, and how those drive that the computer steers.</summary>
internal sealed class Drivers : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        new DriverInfo { Id = 1, Key = "driver_default", PrefabPath = "Drivers/Default" },

        // By difficulty: 1 drives until the first championship is over. How straight the way must be for full throttle tells most in drag
        // races. All can do the best times that rivals are listed with: who is listed with more takes it easier, as his Pace tells him.
        new DriverTraitInfo { Id = 1, Key = "trait_farmhand", CorneringThrottleModifier = 0.9f, FullThrottleMinDot = 0.94f, MaximumStuckTimeReverse = 0.5f },
        new DriverTraitInfo { Id = 2, Key = "trait_weekender", CorneringThrottleModifier = 0.9f, FullThrottleMinDot = 0.935f, MaximumStuckTimeReverse = 0.5f },
        new DriverTraitInfo { Id = 3, Key = "trait_regular", CorneringThrottleModifier = 0.95f, FullThrottleMinDot = 0.93f },
        new DriverTraitInfo { Id = 4, Key = "trait_veteran", CorneringThrottleModifier = 0.95f, FullThrottleMinDot = 0.925f },
        new DriverTraitInfo { Id = 5, Key = "trait_champion" },
    ];
}
