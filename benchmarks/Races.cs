/*
 * Puts computer drivers on the courses and reports two things: how many finish cleanly, and how
 * fast a race is simulated. Line is the common start: it loads the scene, places an OpponentRun in
 * each lane, lets the lights pass and starts them. RunCourse repeats this for three classes of
 * truck and two seeds, prints a row for the course and returns a Result for each run. RunSteps
 * times a single race instead. Each run must be disposed before the next Line loads the course
 * again.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>
/// Lets opponents drive the game's own courses. The variable FOZ_COURSES limits this to scenes whose names contain its
/// text.
/// </summary>
internal static class Races
{
    /// <summary>
    /// In game time, not real time. A truck still out after this counts as not finished.
    /// </summary>
    private const float LongestRun = 120f; // seconds
    private const int Seeds = 2;

    /// <summary>
    /// Seed 0 gives a fixed test truck, any other seed one generated within the price range. With
    /// two seeds, each class drives one of both.
    /// </summary>
    private static readonly (string Name, Func<int, Truck> Make)[] classes =
    [
        ("cheap", seed => seed == 0 ? TestTrucks.Starter() : FromYard(seed, 12_000, 24_000, stage: 0)),
        ("middling", seed => seed == 0 ? TestTrucks.Middling() : FromYard(seed, 50_000, 90_000, stage: 1)),
        ("pro", seed => seed == 0 ? TestTrucks.Pro() : FromYard(seed, 150_000, 240_000, stage: 2)),
    ];

    /// <summary>
    /// Both lanes of every race course, with trucks of three classes and drivers of all kinds. Mud courses are listed,
    /// but not counted.
    /// </summary>
    public static IEnumerable<Figure> RunOpponents() =>
        Measure.InEngine<Figure[]>(() =>
        {
            GameStartUp.Run();
            TruckGenerator.Initialize();
            // Without the variable the text is empty, and every scene name contains it, so all
            // courses run.
            string only = Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "";
            var results = new List<Result>();
            // Drag events come first, so where both kinds share a scene, DistinctBy keeps the drag
            // event and its rules and target times.
            RaceEventInfo[] races = [.. Info.ByType<DragEventInfo>(), .. Info.ByType<QuarterMileEventInfo>()];
            foreach (
                var race in races
                    .Cast<DragEventBaseInfo>()
                    .DistinctBy(race => race.Scene)
                    .Where(race => race.Scene.Contains(only))
            )
                results.AddRange(RunCourse(race.Scene, race, race.MinTargetTime, race.MaxTargetTime));
            // Called only for the row it prints; the results are dropped and do not enter the
            // percentages.
            foreach (
                var bog in Info.ByType<MudBoggingEventInfo>()
                    .DistinctBy(bog => bog.Scene)
                    .Where(bog => bog.Scene.Contains(only))
            )
                RunCourse(bog.Scene, bog, bog.MinTargetTime, bog.MaxTargetTime);
            return
            [
                new("opponents-finish", 100.0 * results.Count(run => run.Seconds is not null) / results.Count, "%")
                {
                    Budget = 100,
                    MoreIsBetter = true,
                },
                new("opponents-clean", 100.0 * results.Count(run => run.IsClean) / results.Count, "%")
                {
                    Budget = 95,
                    MoreIsBetter = true,
                },
            ];
        });

    /// <summary>What a race of two costs, from the green light to the first finish.</summary>
    public static IEnumerable<Figure> RunSteps() =>
        Measure.InEngine<Figure[]>(() =>
        {
            GameStartUp.Run();
            DragEventInfo race = Info.ByType<DragEventInfo>().First();
            // The speed is the best of the three rounds, while garbage and steps are overwritten
            // and end up as those of the last.
            double speed = 0;
            long garbage = 0,
                steps = 0;
            for (int round = 0; round < 3; round++) // the first compiles and fills the pools
            {
                // Loading and the wait for the lights lie before the counters are read, so they
                // are not part of the cost.
                OpponentRun[] runs = Line(
                    race.Scene,
                    race,
                    TestTrucks.Middling,
                    Info.ByType<DriverTraitInfo>().First()
                );
                long bytes = GC.GetAllocatedBytesForCurrentThread();
                long start = Stopwatch.GetTimestamp();
                // Ends with the first finish in either lane, or after 120 seconds of game time if
                // nobody gets there.
                for (
                    steps = 0;
                    runs[0].Seconds is null && runs[1].Seconds is null && steps * Clock.StepLength < LongestRun;
                    steps++
                )
                    EngineLoop.Frame(Clock.StepLength);
                // Game time over real time: a race of 30 seconds simulated in 0.3 seconds gives
                // 100, just the budget.
                speed = Math.Max(speed, steps * Clock.StepLength / Stopwatch.GetElapsedTime(start).TotalSeconds);
                garbage = GC.GetAllocatedBytesForCurrentThread() - bytes;
                foreach (var run in runs)
                    run.Dispose();
            }
            // The cast matters: whole-number division would turn 100 bytes over 3000 steps into 0
            // and hide them from a budget of 0.
            return
            [
                new("drag-steps", speed, "times-real-time") { Budget = 100, MoreIsBetter = true },
                new("drag-steps-garbage", (double)garbage / steps, "bytes-a-step") { Budget = 0 },
            ];
        });

    /// <summary>
    /// Returns a result for each lane, class and seed: on a course with two lanes, 2 x 3 x 2 = 12.
    /// </summary>
    private static List<Result> RunCourse(string scene, IEventTrackSettings rules, float quickest, float slowest)
    {
        var results = new List<Result>();
        DriverTraitInfo[] drivers = [.. Info.ByType<DriverTraitInfo>()];
        string row = string.Create(
            CultureInfo.InvariantCulture,
            $"{scene, -28} target {quickest, 4:F1} to {slowest, 4:F1}"
        );
        for (int rank = 0; rank < classes.Length; rank++)
        {
            row += " | " + classes[rank].Name;
            for (int seed = 0; seed < Seeds; seed++)
            {
                // Seeded before the course loads, so that what draws from this generator begins
                // alike for the same seed.
                Numbers.Random.Seed((uint)seed);
                // The lambda reads rank and seed when it is called. Line calls it before it
                // returns, so the loops have not moved on. The driver's index runs from 0 to 5
                // over the classes and seeds, and wraps round if there are fewer drivers.
                OpponentRun[] runs = Line(
                    scene,
                    rules,
                    () => classes[rank].Make(seed),
                    drivers[(2 * rank + seed) % drivers.Length]
                );
                // Goes on until both lanes are done, unlike RunSteps, because each lane's time is
                // wanted here.
                for (float end = Clock.Time + LongestRun; Clock.Time < end && runs.Any(run => run.Seconds is null); )
                    EngineLoop.Frame(Clock.StepLength);
                foreach (var run in runs)
                {
                    // Copies what is needed out of the run, which is disposed right after.
                    results.Add(new Result(run.Seconds, run.RespawnsInRace, run.Penalties));
                    row += " " + results[^1];
                    run.Dispose();
                }
            }
        }
        Console.WriteLine(row);
        return results;
    }

    /// <summary>Loads the course anew, and starts a truck in each lane.</summary>
    private static OpponentRun[] Line(
        string scene,
        IEventTrackSettings rules,
        Func<Truck> truck,
        DriverTraitInfo driver
    )
    {
        var load = SceneList.Load(scene)
            ?? throw new InvalidOperationException($"The scene \"{scene}\" is not registered.");
        // Loading gets on only as frames pass, so they are turned here until it is done.
        while (load.keepWaiting)
            EngineLoop.Frame(Clock.StepLength);
        // The factory is called once for each lane, so no two lanes share a truck. The number of
        // runs is the number of TrackSpawn objects in the scene.
        OpponentRun[] runs =
        [
            .. SceneObject.FindAll<TrackSpawn>().Select(lane => new OpponentRun(truck(), lane, rules, driver)),
        ];
        EngineLoop.Advance(3f); // as long as the lights take
        // Starts the trucks only after the lights, with no frame between them, so no lane gets a
        // lead.
        foreach (var run in runs)
            run.Start();
        return runs;
    }

    private static Truck FromYard(int seed, int leastPrice, int mostPrice, int stage) =>
        TruckGenerator.CreateTruck(
            new JUXFramework.Seed(seed),
            leastPrice,
            mostPrice,
            stage,
            missingPanels: false,
            generateColors: false
        );

    /// <summary>
    /// Seconds is null for a truck that did not finish in time, which ToString writes as "out".
    /// </summary>
    private readonly record struct Result(float? Seconds, int Respawns, float Penalties)
    {
        /// <summary>
        /// A finish without a respawn is enough; penalties show in the row but do not make a run
        /// unclean.
        /// </summary>
        public bool IsClean => Seconds is not null && Respawns == 0;

        /// <summary>Writes a result as "31.4+2**": its time, its penalties, and a star for each respawn.</summary>
        public override string ToString() =>
            (Seconds?.ToString("F1", CultureInfo.InvariantCulture) ?? "out")
            + (Penalties > 0f ? Penalties.ToString("+0", CultureInfo.InvariantCulture) : "")
            + new string('*', Math.Min(Respawns, 9));
    }
}
