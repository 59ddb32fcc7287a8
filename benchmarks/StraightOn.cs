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

namespace FOZ.Benchmarks;

/// <summary>
/// New players hold the throttle and go straight on from the start of a freestyle course, or nearly so, until something
/// stops them. Shows which trucks then lie on their side, roof or end, and where.
/// </summary>
internal static class StraightOn
{
    /// <summary>A helper's work: followed by a scene, it drives all trucks there in all ways.</summary>
    public const string Command = "drive-straight-on";

    private const float RunLength = 25f, // seconds: a starting truck needs 17 to the far fence
        TapLength = 0.2f;
    private const float LyingUp = 0.5f, // the up vector's height
        LyingPatience = 3f; // seconds, after which the truck won't come back onto its wheels by itself

    // The truck starts some degrees off the line, or the player taps a key once: -1 is left, 1 right.
    private static readonly (string Name, float Degrees, float TapAt, float Tap)[] ways =
    [
        ("straight", 0f, 0f, 0f),
        ("3 degrees left", -3f, 0f, 0f),
        ("1.5 degrees left", -1.5f, 0f, 0f),
        ("1.5 degrees right", 1.5f, 0f, 0f),
        ("3 degrees right", 3f, 0f, 0f),
        ("taps left at 1 s", 0f, 1f, -1f),
        ("taps right at 1 s", 0f, 1f, 1f),
        ("taps left at 3 s", 0f, 3f, -1f),
        ("taps right at 3 s", 0f, 3f, 1f),
    ];

    public static Figure Run()
    {
        string[][] lying = Helper.Collect<string[]>(
            Careless.ScenesOf(CourseKind.Freestyle).Select(scene => new[] { Command, scene })
        );
        return new("lying-after-driving-straight-on", lying.Sum(rows => rows.Length), "trucks") { Budget = 30 };
    }

    public static void Drive(string scene) =>
        Measure.InEngine(() =>
        {
            GameStartUp.Run();
            List<string> lying = [];
            uint seed = 0;
            foreach (var (name, make) in Careless.Trucks)
            foreach (var (way, degrees, tapAt, tap) in ways)
            {
                Numbers.Random.Seed(seed++);
                CourseDrive.Load(scene);
                if (WhereItLies(make(), degrees, tapAt, tap) is { } place)
                    lying.Add($"    {scene, -13} {name, -8} {way, -17} lies {place}");
            }
            Helper.Tell(lying.ToArray());
            foreach (string row in lying)
                Console.Error.WriteLine(row);
            return true;
        });

    private static string? WhereItLies(Truck record, float degrees, float tapAt, float tap)
    {
        TrackSpawn start = Entity.First<TrackSpawn>()!;
        VehicleTruck truck = TestTrucks.Make(record, start.Spawn.Position, start.Spawn.EulerAngles.Y + degrees);
        Placement place = truck.Placement;
        float lying = 0f;
        for (float time = 0f; time < RunLength && truck.CanDriveOn && lying < LyingPatience; time += Clock.StepLength)
        {
            truck.Hold(throttle: 1f, time >= tapAt && time < tapAt + TapLength ? tap : 0f);
            EngineLoop.Frame(Clock.StepLength);
            lying = place.Up.Y > LyingUp ? 0f : lying + Clock.StepLength;
        }
        string? found =
            lying < LyingPatience
                ? null
                : Invariant($"{SideOf(place)} at ({place.Position.X:0}, {place.Position.Z:0})");
        EngineObject.Destroy(truck.SceneObject);
        return found;
    }

    private static string SideOf(Placement truck) =>
        truck.Forward.Y > 0.6f ? "on its tail"
        : truck.Forward.Y < -0.6f ? "on its nose"
        : truck.Up.Y < -0.5f ? "on its roof"
        : "on its side";
}
