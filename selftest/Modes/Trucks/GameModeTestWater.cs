using System.Numerics;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Drops the truck in front of the pond in the first arena.</summary>
public sealed class GameModeTestWater : GameModeTestTruck
{
    protected override string SceneName => Info.ByKey<FreestyleEventInfo>("event_freestyle_venue8_single").Scene;
    protected override Vector3 Start => GameModeTestSplash.spawnPosition;

    public override void Open()
    {
        var water = Entity.First<Water>()!;
        var marks = TestScenes.Mark<TestLevelWater>(Start, Vector3.UnitZ);
        (marks.splash, marks.spray) = (water.Splash, water.Spray);
        base.Open();
    }
}
