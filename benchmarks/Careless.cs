using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;
using Environment = System.Environment;

namespace FOZ.Benchmarks;

/// <summary>
/// Somebody who drives into everything, on all courses where players choose their own way. Shows where a truck can't
/// get on or lies on its roof, and what holds it there. The variable FOZ_COURSES narrows it to scenes whose names
/// contain one of its texts, and FOZ_SEEDS sets how many runs each truck makes. No two runs are alike, even with the
/// same seed, so a few of them say little about a single course.
/// </summary>
internal static class Careless
{
    /// <summary>A helper's work: followed by a scene, it makes all runs there.</summary>
    public const string Command = "drive-careless";

    private const float RunLength = 120f; // seconds
    private const int UsualSeeds = 5;

    public static readonly (string Name, Func<Truck> Make)[] Trucks =
    [
        ("first", TestTrucks.Starter),
        ("middling", TestTrucks.Middling),
        ("pro", TestTrucks.Pro),
    ];

    private sealed record Result(string Scene, float Driven, float Held, CarelessRun.Trouble[] Troubles)
    {
        public double InTenMinutes(CarelessRun.TroubleKind kind) =>
            600.0 / Driven * Troubles.Count(trouble => trouble.Kind == kind);
    }

    public static IEnumerable<Figure> Run()
    {
        Result[] all = Helper.Collect<Result>(
            ScenesOf(CourseKind.Freestyle, CourseKind.MudBog).Select(scene => new[] { Command, scene })
        );
        yield return new("stands-in-ten-minutes-worst", Worst(CarelessRun.TroubleKind.Stood), "stands") { Budget = 1 };
        yield return new("rolls-in-ten-minutes-worst", Worst(CarelessRun.TroubleKind.Lay), "rolls");
        yield return new(
            "wrong-pushes",
            all.Sum(result => result.Troubles.Count(trouble => trouble.Kind > CarelessRun.TroubleKind.Lay)),
            "pushes"
        )
        {
            Budget = 0,
        };
        yield return StraightOn.Run();

        double Worst(CarelessRun.TroubleKind kind) => all.Max(result => result.InTenMinutes(kind));
    }

    /// <summary>The scenes of all courses of these kinds that FOZ_COURSES lets through.</summary>
    public static IEnumerable<string> ScenesOf(params CourseKind[] kinds)
    {
        string[] wanted = (Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "").Split(',');
        return AllVenues
            .Courses.Where(course => kinds.Contains(course.Kind))
            .Select(course => course.Venue.SceneOf(course.Kind))
            .Where(scene => wanted.Any(scene.Contains));
    }

    public static void Drive(string scene) =>
        Measure.InEngine(() =>
        {
            GameStartUp.Run();
            int seeds = int.TryParse(Environment.GetEnvironmentVariable("FOZ_SEEDS"), out int wish) ? wish : UsualSeeds;
            float driven = 0f,
                held = 0f;
            List<CarelessRun.Trouble> troubles = [];
            List<string> rows = [];
            // The number is also the seed, so no two trucks drive the same.
            for (int number = 0; number < seeds * Trucks.Length; number++)
            {
                var (name, make) = Trucks[number % Trucks.Length];
                Numbers.Random.Seed((uint)number);
                CourseDrive.Load(scene);
                TrackSpawn start = Entity.First<TrackSpawn>()!;
                using var run = new CarelessRun(make(), start, start is MudBoggingLevelSpawn, number);
                driven += run.Drive(RunLength);
                held += run.SecondsHeld;
                troubles.AddRange(run.Troubles);
                rows.AddRange(
                    run.Troubles.Select(trouble =>
                        Invariant(
                            $"    {trouble.Kind, -13} {name, -8} {number, 2} {trouble.Place, -32} {trouble.Cause}"
                        )
                    )
                );
            }
            var result = new Result(scene, driven, held, [.. troubles]);
            Helper.Tell(result);
            double stands = result.InTenMinutes(CarelessRun.TroubleKind.Stood),
                rolls = result.InTenMinutes(CarelessRun.TroubleKind.Lay);
            string row = Invariant(
                $"{scene, -26} stood {stands:0.0} times, held {600f / driven * held:0} s, lay {rolls:0.0} times"
            );
            Console.Error.WriteLine(string.Join('\n', [row, .. rows.Order()]));
            return true;
        });
}
