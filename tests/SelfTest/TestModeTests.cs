/*
 * Plays whole game modes in a running engine and checks what becomes of the truck, the career and
 * the log. The constructor sets up a GameModeMachine for each test and waits until it is open.
 * Tests then pass a mode to Open, which loads it and waits again, and let engine time go by with
 * RunUntil or EngineLoop.Advance before they look at the outcome.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TestModeTests : GameTest
{
    public TestModeTests()
    {
        new SceneObject("Machine").AddComponent<GameModeMachine>().startGameMode = typeof(GameModeBase).FullName!;
        RunUntil(() => GameModeMachine.IsOpen);
    }

    [Fact]
    public void ATruckOutsideTheTestGroundIsBroughtBack()
    {
        Open(new GameModeTestCaravan());
        var truck = WaitForTruck();
        truck.Place(new Vector3(900f, 0f, 0f), Quaternion.Identity);
        EngineLoop.Advance(5f);
        Assert.InRange(Vector3.Distance(truck.Placement.Position, TestScenes.Start), 0f, 5f);
    }

    [Fact]
    public void ATruckDoesASlapWheelieByItself()
    {
        RunUntilDone(TestPlayer.Prepare());
        bool hasScored = false;
        EngineLog.MessageLogged += Hear;
        try
        {
            // Each try has another truck, and some turn over.
            for (int tries = 8; tries > 0 && !hasScored; tries--)
            {
                // A try lasts 10 of engine time and the loop ends at the first score, so the test
                // advances by 80 at most.
                Open(new GameModeTestSlapWheelie());
                WaitForTruck();
                EngineLoop.Advance(10f);
            }
        }
        finally
        {
            // EngineLog outlives the test, so a handler left behind would go on hearing later
            // tests.
            EngineLog.MessageLogged -= Hear;
        }
        Assert.True(hasScored);

        // The |= keeps a score once heard; a plain assignment would let the next message wipe it
        // out.
        void Hear(LogKind kind, string message, string stackTrace) => hasScored |= message == "Started Slap wheelie";
    }

    [Fact]
    public void ALauncherReplacesTheTruckAndStartsTheChosenCareer()
    {
        RunUntilDone(TestPlayer.Prepare());
        Truck former = Player.Trucks.Selected!;
        var career = Info.ByType<CareerInfo>().ElementAt(1);

        Open(new GameModeTestChampionship()).Go(career, 7f);
        RunUntil(() => GameModeMachine.IsOpen);

        Assert.IsType<GameModeCareer>(GameModeMachine.Mode);
        Assert.Equal(career, Player.CurrentCareer!.Info);
        Assert.NotEqual(former, Assert.Single(Player.Trucks));
        // The new truck must also be the only one saved for the profile, not just the one held in
        // memory.
        Assert.Equal(Player.Trucks.Selected, Assert.Single(Saves.GetTrucks(Player.ProfileID)));
    }

    [Fact]
    public void OneOpponentAfterAnotherDrivesTheSameLane()
    {
        Open(new GameModeTestDragAITest());
        Phase? former = null;
        var lane = Entity.First<DragLevelSpawn>();
        for (int runs = 3; runs > 0; runs--)
        {
            // With former still null, the first pass takes any AIDrag; later passes wait until the
            // phase ended below has given way to another one.
            RunUntil(() => Phase.GetActivePhase() is AIDrag run && run != former);
            Assert.Same(lane, Entity.First<DragLevelSpawn>());
            former = Phase.GetActivePhase()!;
            former.End();
        }
    }

    private static T Open<T>(T mode)
        where T : IGameMode
    {
        EngineLoop.Frame(0.0); // or the switch would count as work that the test runner waits for
        GameModeMachine.Load(mode);
        RunUntil(() => GameModeMachine.IsOpen);
        return mode;
    }

    private static VehicleTruck WaitForTruck()
    {
        // The wait ends when a CameraFocus turns up, and only then is the truck looked up.
        RunUntil(() => SceneObject.FindFirst<CameraFocus>() != null);
        return SceneObject.FindFirst<VehicleTruck>()!;
    }
}
