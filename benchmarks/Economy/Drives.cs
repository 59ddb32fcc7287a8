using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;
using IOFile = System.IO.File;

namespace FOZ.Benchmarks;

/// <summary>
/// The trucks of a whole game on every course, from the first to a pro truck, driven by each kind of player. That takes
/// minutes: if the variable FOZ_DRIVES names a file, the drives are kept there, and prices can be tried without driving
/// again.
/// </summary>
internal sealed class Drives
{
    /// <summary>A helper's work: followed by its number, it makes its share of all drives.</summary>
    public const string Command = "drive";

    private const float LongestRace = 150f; // seconds
    private const int Runs = 4,
        RunsInBog = 8; // on each course; in a bog they differ most, since one pole can cost half the points

    private static readonly int helpers = System.Environment.ProcessorCount;

    // Trucks of the same power differ by more than the runs of one in a race, so each run of a race has its own. In a
    // show it's the other way round.
    private static readonly Func<int, Truck>[] trucks =
    [
        _ => TestTrucks.Starter(),
        run => Shopper.BuyTruck(643f, seed: run + 2),
        run => Shopper.BuyTruck(963f, seed: run + 3),
        run => Shopper.BuyTruck(1251f, seed: run + 4),
        _ => TestTrucks.Pro(),
    ];

    private readonly Dictionary<(string Scene, string Driver), Drive[][]> drives; // by truck, the weakest first

    private Drives(Drive[] all) =>
        drives = all.GroupBy(drive => (drive.Scene, drive.Driver))
            .ToDictionary(
                group => group.Key,
                group =>
                    group
                        .GroupBy(drive => drive.Truck)
                        .OrderBy(truck => truck.Key)
                        .Select(truck => truck.ToArray())
                        .ToArray()
            );

    public static Drives Get()
    {
        string? file = System.Environment.GetEnvironmentVariable("FOZ_DRIVES");
        if (IOFile.Exists(file))
            return new(JsonSerializer.Deserialize<Drive[]>(IOFile.ReadAllText(file), Helper.Format)!);
        // The results come in as the drives end.
        Drive[] all =
        [
            .. Helper
                .Collect<Drive>(
                    Enumerable.Range(0, helpers).Select(number => new[] { Command, Invariant($"{number}") })
                )
                .OrderBy(drive => drive.Scene, StringComparer.Ordinal)
                .ThenBy(drive => drive.Driver, StringComparer.Ordinal)
                .ThenBy(drive => drive.Truck)
                .ThenBy(drive => drive.Run),
        ];
        if (file is not null)
            IOFile.WriteAllText(file, JsonSerializer.Serialize(all, Helper.Format));
        return new(all);
    }

    public static void Make(int helper) =>
        Measure.InEngine(
            () =>
            {
                GameStartUp.Run();
                TruckGenerator.Initialize();
                DeviceScript.Parse("").Play(); // takes the platform's events, so that keys arrive
                Deal(Economy.Events.OfType<DragEventBaseInfo>(), (race, truck, run, skill) =>
                    Race(race, trucks[truck](run), skill, run)
                );
                Show.Prepare();
                Deal(Economy.Events.Where(info => info is not RaceEventInfo), (info, truck, run, skill) =>
                    Show.Perform(info, trucks[truck](0), skill, seed: run + 1)
                );
                return true;

                // Players take turns, since one may need far longer than another.
                void Deal<T>(IEnumerable<T> events, Func<T, int, int, Skill, Drive> drive)
                    where T : EventInfo
                {
                    var drives =
                        from info in events
                        from truck in Enumerable.Range(0, trucks.Length)
                        from run in Enumerable.Range(0, info is MudBoggingEventInfo ? RunsInBog : Runs)
                        from skill in Skill.All
                        select (info, truck, run, skill);
                    foreach (var (info, truck, run, skill) in drives.Where((_, index) => index % helpers == helper))
                        Helper.Tell(drive(info, truck, run, skill) with { Truck = truck, Run = run });
                }
            },
            isUnattended: true
        );

    /// <summary>The runs of each truck, the weakest truck first.</summary>
    public Drive[][] In(EventInfo info, string driver) => drives[(((EventInfo.ILevelEvent)info).Scene, driver)];

    /// <summary>
    /// Estimates a figure of one random run in a truck of any power, from runs of the two measured ones around it.
    /// </summary>
    public float Estimate(EventInfo info, string driver, float power, Func<Drive, float> figure)
    {
        Drive[][] all = In(info, driver);
        int next = 1;
        while (next < all.Length - 1 && all[next][0].Power < power)
            next++;
        var (weaker, stronger) = (all[next - 1], all[next]);
        Drive one = Any(weaker),
            other = Any(stronger);
        return Numbers.Lerp(
            figure(one),
            figure(other),
            Numbers.InverseLerp(MathF.Log(one.Power), MathF.Log(other.Power), MathF.Log(power))
        );
    }

    /// <summary>
    /// Wears a truck as this many usual runs of the nearest measured one do. Dents cost what wear costs, and count as
    /// that.
    /// </summary>
    public void Wear(Truck truck, EventInfo info, string driver, int runs)
    {
        Drive[] drives = Nearest(info, driver, truck.GetMaxPower(useWear: true));
        foreach (IWearable part in truck.EquippedParts().OfType<IWearable>())
            part.Wear = Numbers.Clamp01(
                part.Wear
                    + runs
                        * drives.Average(drive =>
                            MathF.Max(drive.Wear.GetWearDelta(part), part is BodyData ? drive.Dents : 0f)
                        )
            );
    }

    /// <summary>The deeds of one random run.</summary>
    public Deeds DeedsIn(EventInfo info, string driver, float power) => Any(Nearest(info, driver, power)).Deeds;

    private static Drive Any(Drive[] runs) => runs[Numbers.Random.Next(0, runs.Length)];

    private Drive[] Nearest(EventInfo info, string driver, float power) =>
        In(info, driver).MinBy(runs => MathF.Abs(runs[0].Power - power))!;

    private static Drive Race(DragEventBaseInfo race, Truck record, Skill skill, int number)
    {
        Numbers.Random.Seed((uint)number + 1);
        CourseDrive.Load(race.Scene);
        TrackSpawn start = SceneObject.FindAll<TrackSpawn>().ElementAt(number % 2); // the lanes in turn
        using var run = new PlayerRun(record, start, race, skill.Manner);
        run.Player.Seed = number + 1;
        EngineLoop.Advance(2f);
        using var deeds = new DeedCounter(run.Truck);
        run.Start();
        for (float end = Clock.Time + LongestRace; Clock.Time < end && run.Seconds is null; )
            EngineLoop.Frame(Clock.StepLength);
        run.Truck.ApplyDamage();
        return new(
            race.Scene,
            skill.Name,
            record.GetMaxPower(useWear: true),
            (run.Seconds ?? LongestRace) + run.Penalties,
            Points: 0f,
            run.Truck.GetAccruedWear(),
            record.GetOverallBodyDamage(),
            deeds.Sum
        );
    }
}
