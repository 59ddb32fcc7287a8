/*
 * Compares the times that the scoring lists for rivals with those their trucks need when driven in
 * the engine. Run picks the events, makes a field of rivals for each number of championships and
 * passes them in pairs to Race. Race loads the course, puts both trucks in their lanes and steps
 * the engine until they finish or time runs out, while a Foot per lane watches the accelerator.
 * The deviations and lifts of all races are gathered in two lists, from which the figures are made
 * at the end.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>
/// Lets rivals race on every race course, before any championship and after some. Each should need about the listed
/// time, and use the accelerator as a driver does, without treading and lifting all the time. The variable FOZ_COURSES
/// limits this to scenes whose names contain its text.
/// </summary>
internal static class RivalTimes
{
    private const float LongestRun = 120f; // seconds
    private const float Tolerance = 5f; // percent of the listed time
    private const int Races = 3; // on each course, for each number of championships

    public static IEnumerable<Figure> Run() =>
        Measure.InEngine<Figure[]>(() =>
        {
            using var log = new QuietLog();
            GameStartUp.Run();
            TruckGenerator.Initialize();
            string only = System.Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "";
            DragEventBaseInfo[] events = [.. Info.ByType<DragEventInfo>(), .. Info.ByType<QuarterMileEventInfo>()];
            var late = new List<double>(); // in percent
            var feet = new List<double>(); // lifts a second
            foreach (var race in events.Where(race => race.Scene.Contains(only)))
            {
                string row = $"{race.Scene, -26}";
                foreach (int championships in (int[])[0, 1, 2, 4, 8])
                {
                    var difficulty = new DifficultyCalculator(race, championships);
                    // Two rivals a race make six for three races. The seed depends only on the
                    // championships, so a repeated benchmark meets the same field.
                    CompetitorData[] field = new Competitors(difficulty, seed: championships + 1).Next(2 * Races);
                    // Has to come before the results are worked out, so that the listed times are
                    // those of the field that is raced.
                    if (race is QuarterMileEventInfo)
                        GameModuleQuarterMile.OnMudTyres(field);
                    row += $" | {championships}:";
                    foreach (var pair in EventScoring.GetDragResults(race, field, difficulty.TimeModifier).Chunk(2))
                    foreach (var (listed, driven, lifts) in Race(race, difficulty, pair))
                    {
                        // Positive when the rival is slower than listed: 21 seconds driven for 20
                        // listed gives +5.0, which is just within the tolerance.
                        late.Add(100.0 * (driven / listed - 1f));
                        feet.Add(lifts / driven);
                        row += string.Create(CultureInfo.InvariantCulture, $" {listed:0.0}{late[^1]:+0.0;-0.0}%");
                    }
                }
                Console.WriteLine(row);
            }
            double mean = late.Average();
            return
            [
                new("rivals-on-time", 100.0 * late.Count(share => Math.Abs(share) <= Tolerance) / late.Count, "%")
                {
                    Budget = 95,
                    MoreIsBetter = true,
                },
                new(
                    "rivals-spread",
                    Math.Sqrt(late.Average(share => (share - mean) * (share - mean))),
                    "%-of-their-time"
                )
                {
                    Budget = 0.5,
                    MoreIsBetter = true,
                },
                new("rivals-lift", feet.Average(), "times-a-second") { Budget = 0.5 },
            ];
        });

    private static IEnumerable<(float Listed, float Driven, int Lifts)> Race(
        DragEventBaseInfo race,
        DifficultyCalculator difficulty,
        DragBracketResult[] pair
    )
    {
        // Comes first, as the spawns looked up below belong to the loaded scene. The order of the
        // pair decides the lane: rival, spawn, driver and result share one index.
        CourseDrive.Load(race.Scene);
        var nobody = new Nobody();
        var clock = new JUXFramework.Timer(race.Duration);
        DragLevelSpawn[] spawns = [.. SceneObject.FindAll<DragLevelSpawn>()];
        DragLane[] lanes =
        [
            .. pair.Select(
                (rival, i) =>
                {
                    VehicleTruck truck = TestTrucks.Make(
                        rival.Competitor.Truck,
                        spawns[i].Spawn.Position,
                        spawns[i].Spawn.EulerAngles.Y
                    );
                    return new DragLane(new(rival.Competitor, truck, spawns[i], i), race, clock, nobody, null);
                }
            ),
        ];
        AIVehicleController[] drivers = [.. lanes.Select((lane, i) => lane.MakeDriver(difficulty, pair[i].Score))];
        // Time for the trucks to come to rest on their wheels before the clock starts.
        EngineLoop.Advance(2f);
        clock.Start();
        float[] reactions = [.. drivers.Select(_ => Phases.Drag.ReactionOf(difficulty))];
        Foot[] feet = [.. lanes.Select(_ => new Foot())];
        // The limit is in the engine's time, not in real time, so a slow computer doesn't cut a
        // race short.
        for (float end = Clock.Time + LongestRun; Clock.Time < end && lanes.Any(lane => lane.Splits.DidNotFinish); )
        {
            // The clock starts for both at once, but each driver is let loose only when his own
            // reaction time has passed.
            foreach (var (driver, reaction) in drivers.Zip(reactions))
                if (clock.ElapsedTime >= reaction)
                    driver.IsEnabled = true;
            EngineLoop.Frame(Clock.StepLength);
            foreach (var (lane, foot) in lanes.Zip(feet))
                if (lane.Splits.DidNotFinish)
                    foot.Watch(lane.Truck.Throttle);
        }
        foreach (var driver in drivers)
            driver.Destroy();
        foreach (var lane in lanes)
        {
            lane.Destroy();
            EngineObject.Destroy(lane.Truck.SceneObject);
        }
        // Evaluated only when the caller goes through it, after the lanes and trucks are
        // destroyed, so the splits have to stay readable until then.
        return lanes.Select((lane, i) => (pair[i].Score, lane.Splits.TotalTime, feet[i].Lifts));
    }

    /// <summary>Counts how often an accelerator is released by a good part of its travel.</summary>
    private sealed class Foot
    {
        private const float Part = 0.3f;

        /// <summary>
        /// While rising this follows the highest value, while falling the lowest. From 1, a drop to
        /// 0.8 is ignored, but one to 0.6 counts as a lift; going back up to 0.95 then only turns
        /// the direction round.
        /// </summary>
        private float turn; // where it last turned round
        private bool isRising = true;

        public int Lifts { get; private set; }

        public void Watch(float throttle)
        {
            if (isRising ? throttle > turn : throttle < turn)
                turn = throttle;
            else if (MathF.Abs(throttle - turn) >= Part)
            {
                if (isRising)
                    Lifts++;
                isRising = !isRising;
                turn = throttle;
            }
        }
    }

    private sealed class Nobody : CheckpointManager.IListener
    {
        public void OnPassSplit(VehicleTruck truck, int checkpointIndex) { }

        public void OnFinishRace(VehicleTruck truck) { }
    }
}
