/*
 * Checks that the tricks can be reached with real trucks in a loaded level, and that the score
 * hardly depends on the frame rate. Each Stunt puts a truck down, drives it and returns the
 * combo's log and score, which the tests then examine. The level must be loaded before the first
 * stunt, and what one stunt breaks can matter to the next, so the order of the programme counts.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Tests;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Tricks by real driving, in the first arena.</summary>
public sealed class StuntTests : GameTest
{
    private static readonly Stunt jump = new(new Pose(19f, -32f, 0f), 18f, 3.2f);

    [Fact]
    public void EveryTrickCanBePerformed()
    {
        LoadArena();
        // A function rather than a record, because each try asks for its truck anew.
        Func<Truck> starter = TestTrucks.Starter,
            pro = TestTrucks.Pro;
        (string Tricks, Func<Truck> Truck, Stunt[] Tries)[] programme =
        [
            // This comes first, while the cars that tip the truck up are whole.
            (
                "Side",
                starter,
                [
                    .. new[] { 14.5f, 14f, 15f, 13.5f }.SelectMany(x =>
                        AtSpeeds(11f, speed => new(new Pose(x, -30f, 0f), speed, 3f))
                    ),
                ]
            ),
            ("Damage", starter, [new(new Pose(19f, -32f, 0f), 11f, 3.5f), new(new Pose(18f, -56f, 0f), 12f, 3f)]),
            ("Air", starter, [jump]),
            // Too slow for the gap, the truck comes down on its nose.
            ("Mono", starter, AtSpeeds(11f, speed => new(new Pose(0f, -45f, 0f), speed, 6f))),
            (
                "Slap Wheelie",
                starter,
                AtSpeeds(17f, speed =>
                    new(new Pose(-21f, 12f, 0f), speed, 4f, (truck, _) => Stunt.Cruise(truck, 0f, 40f))
                )
            ),
            ("Drift,Donut", starter, [new(new Pose(-25f, -30f, 0f), 0f, 10f, (truck, _) => truck.Hold(1f, 1f))]),
            ("Mud,GettingDirty,CarWash", starter, [new(new Pose(-44f, -52f, 0f), 10f, 10f, ThroughMudAndPond)]),
            (
                "Wheelie",
                pro,
                [new(new Pose(-66f, -70f, 0f), 4f, 3f, (truck, time) => truck.Hold(time < 0.3f ? 0f : 1f))]
            ),
            ("Sky Wheelie", pro, AtSpeeds(10f, UpTheWall)),
            ("Backflip", pro, AtSpeeds(16f, UpTheWall)),
        ];

        // Any stops at the first try that shows all the act's tricks in one log; tricks spread
        // over two tries don't count.
        Assert.All(programme, act =>
        {
            string seen = "";
            bool isDone = act.Tries.Any(stunt =>
            {
                // Matching the start of an entry ignores the multiplier and keeps "Wheelie" from
                // being met by "Sky Wheelie x1".
                var log = stunt.Perform(act.Truck()).Log;
                seen += $"[{log}] ";
                return act
                    .Tricks.Split(',')
                    .All(trick => log.Exists(entry => entry.StartsWith(trick, StringComparison.Ordinal)));
            });
            Assert.True(isDone, $"{act.Tricks}: {seen}");
        });

        // Six tries, each 1 metre a second faster: a first speed of 11 gives 11 to 16.
        static Stunt[] AtSpeeds(float first, Func<float, Stunt> stunt) =>
            [.. Enumerable.Range(0, 6).Select(step => stunt(first + step))];
        static Stunt UpTheWall(float speed) => new(new Pose(62f, 14f, 0f), speed, 4f, (truck, _) => truck.Hold(1f));

        static void ThroughMudAndPond(VehicleTruck truck, float time)
        {
            // The driver counts whole steps from 0, so the first call gets exactly 0 and this runs
            // once in a stunt.
            if (time == 0f)
                truck.SetBodyCoverage(0.6f, 0f); // as after some rounds in the mud
            Stunt.Cruise(truck, 0f, 10f);
        }
    }

    [Fact]
    public void TheFrameRateDoesNotChangeTheScore()
    {
        LoadArena();
        var gap = new Stunt(new Pose(0f, -45f, 0f), 17f, 3.5f);
        int[] scores = Array.ConvertAll([30, 60, 144], rate => gap.Perform(TestTrucks.Middling(), rate).Score);
        // Without this, three scores of 0 would pass the comparison below.
        Assert.True(scores[0] > 0);
        Assert.All(scores, score => Assert.InRange(score, scores[0] * 0.98f, scores[0] * 1.02f));
    }

    private static void LoadArena()
    {
        // Loading goes on while the engine runs, so the stunts must wait for Done.
        var load = SceneList.Load("Homestead", default)!;
        RunUntil(() => load.Done);
    }
}
