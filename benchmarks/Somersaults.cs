using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Tests;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>
/// Both lanes of every race course, flat out and as a practised player drives them, in trucks from the usual one there
/// to a pro truck. None should end on its roof, and no lane should be the better one. The variable FOZ_COURSES narrows
/// it to scenes whose names contain one of its texts.
/// </summary>
internal static class Somersaults
{
    /// <summary>
    /// A helper's work: followed by a scene, it makes all runs there. Each scene gets an engine of its own, so that its
    /// runs are always the same.
    /// </summary>
    public const string Command = "race-both-lanes";

    private const float LongestRun = 120f; // seconds
    private const float UpsideDown = 0.2f, // how far a truck's roof then still points up
        OnRoof = 0.8f; // seconds after which that was no trick
    private const float Stage = 1.5f; // how many times the usual power a better truck has at least
    private const int Seeds = 3;

    private static readonly float[] stages = [643f, 963f, 1251f]; // kilowatts of the trucks between the first and a pro truck

    private static readonly Skill[] drivers = [Skill.FlatOut, Skill.Practised];

    /// <param name="Lane">0 or 1.</param>
    /// <param name="Truck">The usual one there, one a stage better, or a pro truck.</param>
    /// <param name="Seconds">Null if the truck never came to the finish.</param>
    /// <param name="Roof">Where the truck lay on its roof, or null.</param>
    private sealed record Result(
        string Scene,
        int Lane,
        string Truck,
        string Driver,
        int Seed,
        float? Seconds,
        string? Roof
    );

    /// <summary>
    /// Writes the seconds of all pairs of runs, one in each lane, or where the truck lay on its roof.
    /// </summary>
    public static IEnumerable<Figure> Run()
    {
        string[] wanted = (Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "").Split(',');
        string[] scenes =
        [
            .. AllVenues
                .Courses.Where(course => course.Kind is CourseKind.Drag or CourseKind.QuarterMile)
                .OrderBy(course => course.Kind == CourseKind.QuarterMile) // the longer ones first
                .Select(course => course.Venue.SceneOf(course.Kind))
                .Where(scene => wanted.Any(scene.Contains)),
        ];
        Result[] all = Helper.Collect<Result>(scenes.Select(scene => new[] { Command, scene }));
        yield return new(
            "strip-somersaults-worst",
            all.GroupBy(run => run.Scene).Max(runs => 100.0 * runs.Count(run => run.Roof is not null) / runs.Count()),
            "%"
        )
        {
            Budget = 5,
        };
        yield return new("lanes-differ-worst", all.GroupBy(run => run.Scene).Max(LanesDiffer), "%") { Budget = 3 };
    }

    public static void Write(string scene) =>
        Measure.InEngine(() =>
        {
            GameStartUp.Run();
            TruckGenerator.Initialize();
            DeviceScript.Parse("").Play(); // takes the platform's events, so that keys arrive
            DragEventBaseInfo race = Info.ByAssignableType<DragEventBaseInfo>().First(info => info.Scene == scene);
            float usual = Tournaments.UsualPower(race);
            float better = stages.FirstOrDefault(power => power > usual * Stage); // none where players have the last but a pro truck
            (string Name, Func<int, Truck> Make)[] trucks =
            [
                ("usual", seed => Shopper.BuyTruck(usual, seed)),
                .. better == 0f
                    ? []
                    : ((string, Func<int, Truck>)[])[("better", seed => Shopper.BuyTruck(better, seed))],
                ("pro", seed =>
                    seed % 2 == 0 ? TruckGenerator.CreateVoziDorud() : TruckGenerator.CreateZudeziZovadad()
                ),
            ];
            foreach (var (name, make) in trucks)
            foreach (Skill driver in drivers)
            {
                string row = $"{scene, -26} {name, -6} {driver.Name, -9}";
                for (int seed = 1; seed <= Seeds; seed++)
                {
                    CourseDrive.Load(scene);
                    for (int lane = 0; lane < 2; lane++)
                    {
                        Result run = Race(race, make(seed), name, driver, seed, lane);
                        Helper.Tell(run);
                        row +=
                            (lane == 0 ? " | " : " ")
                            + (
                                run.Roof is { } place ? $"roof at {place}"
                                : run.Seconds is { } seconds ? Invariant($"{seconds:0.0}")
                                : "out"
                            );
                    }
                }
                Console.Error.WriteLine(row);
            }
            return true;
        });

    private static Result Race(DragEventBaseInfo race, Truck record, string name, Skill driver, int seed, int lane)
    {
        Numbers.Random.Seed((uint)seed);
        TrackSpawn start = SceneObject.FindAll<TrackSpawn>().ElementAt(lane);
        using var run = new PlayerRun(record, start, race, driver.Manner);
        run.Player.Seed = seed;
        EngineLoop.Advance(2f);
        run.Start();
        float upsideDown = 0f;
        for (float end = Clock.Time + LongestRun; Clock.Time < end && run.Seconds is null && upsideDown < OnRoof; )
        {
            EngineLoop.Frame(Clock.StepLength);
            upsideDown = run.Truck.Placement.Up.Y < UpsideDown ? upsideDown + Clock.StepLength : 0f;
        }
        Vector3 place = run.Truck.Placement.Position;
        return new(
            race.Scene,
            lane,
            name,
            driver.Name,
            seed,
            run.Seconds,
            upsideDown < OnRoof ? null : Invariant($"({place.X:0}, {place.Z:0})")
        );
    }

    // How much longer one lane takes than the other, in percent. Both had the same trucks and drivers; only pairs that
    // came to the finish count.
    private static double LanesDiffer(IEnumerable<Result> runs)
    {
        double[] times =
        [
            .. runs.GroupBy(run => (run.Truck, run.Driver, run.Seed))
                .Where(pair => pair.All(run => run.Seconds is not null))
                .SelectMany(pair => pair)
                .GroupBy(run => run.Lane)
                .Select(lane => lane.Sum(run => (double)run.Seconds!)),
        ];
        return times.Length < 2 ? 0.0 : 100.0 * (times.Max() / times.Min() - 1.0);
    }
}
