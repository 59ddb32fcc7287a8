using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The figure at the wheel, and the driving styles of rivals steered by the computer.</summary>
internal sealed class Drivers : IRecordTable
{
    public IEnumerable<Info> Records =>
        [
            new DriverInfo
            {
                Id = 1,
                Key = "driver_default",
                PrefabPath = "Drivers/Default",
            },
            // By difficulty: 1 drives until the first championship is over. In drag races, how straight the way must be
            // for full throttle matters most. All can do the best times that rivals are listed with: a rival who is
            // listed with a slower one takes it easier, as told by Pace.
            new DriverTraitInfo
            {
                Id = 1,
                Key = "trait_farmhand",
                CorneringThrottleModifier = 0.9f,
                FullThrottleMinDot = 0.94f,
                MaximumStuckTimeReverse = 0.5f,
            },
            new DriverTraitInfo
            {
                Id = 2,
                Key = "trait_weekender",
                CorneringThrottleModifier = 0.9f,
                FullThrottleMinDot = 0.935f,
                MaximumStuckTimeReverse = 0.5f,
            },
            new DriverTraitInfo
            {
                Id = 3,
                Key = "trait_regular",
                CorneringThrottleModifier = 0.95f,
                FullThrottleMinDot = 0.93f,
            },
            new DriverTraitInfo
            {
                Id = 4,
                Key = "trait_veteran",
                CorneringThrottleModifier = 0.95f,
                FullThrottleMinDot = 0.925f,
            },
            new DriverTraitInfo { Id = 5, Key = "trait_champion" },
        ];
}
