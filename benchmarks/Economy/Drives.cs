using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Text.Json;
using EngineLayer;
using FOZ.Content;
using FOZ.Tests;
using JUXFramework;
using IOFile = System.IO.File;
using IOPath = System.IO.Path;

namespace FOZ.Benchmarks;

/// <summary>
/// A starting, a middling and a pro truck on every course, driven by each kind of player and, in races, by opponents of each championship.
/// That takes minutes: if the variable FOZ_DRIVES names a file, the drives are kept there, and prices can be tried without driving again.
/// </summary>
internal sealed class Drives
{
    /// <summary>A helper's work: followed by a driver and a file, it makes his drives. There is one engine in a process, so each driver gets his own.</summary>
    public const string Command = "drive-as";

    private const float LongestRace = 150f; // seconds
    private const int Runs = 3, Shows = 6; // on each course, since they differ much; shows most of all
    private const float Bravest = 0.1f; // a player's nerve grows towards so much more from the first to the last of them

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };
    private static readonly Func<Truck>[] trucks = [TestTrucks.Starter, TestTrucks.Middling, TestTrucks.Pro];

    private readonly Dictionary<(string Scene, string Driver), Drive[][]> drives; // by truck, the weakest first

    private static string[] Rivals => [.. Info.ByType<DriverTraitInfo>().Select(traits => traits.Key)];

    private Drives(Drive[] all) => drives = all.GroupBy(drive => (drive.Scene, drive.Driver))
        .ToDictionary(group => group.Key, group => group.GroupBy(drive => drive.Power).OrderBy(truck => truck.Key).Select(truck => truck.ToArray()).ToArray());

    public static Drives Get()
    {
        string? file = System.Environment.GetEnvironmentVariable("FOZ_DRIVES");
        if (IOFile.Exists(file)) return new(Read(file));
        var drivers = Skill.All.Select(skill => skill.Name).Concat(Rivals).Select(name => (Name: name, File: IOPath.GetTempFileName())).ToArray();
        Process[] works = [.. drivers.Select(driver => Helper.Start([Command, driver.Name, driver.File]))];
        foreach (Process work in works) work.BeginOutputReadLine(); // nobody wants it, but a full pipe would stop them
        foreach (Process work in works)
        {
            work.WaitForExit();
            if (work.ExitCode != 0) throw new InvalidOperationException("A driver gave up.");
        }
        Drive[] all = [.. drivers.SelectMany(driver => Read(driver.File))];
        foreach (var driver in drivers) IOFile.Delete(driver.File);
        if (file is not null) IOFile.WriteAllText(file, JsonSerializer.Serialize(all, format));
        return new(all);

        static Drive[] Read(string file) => JsonSerializer.Deserialize<Drive[]>(IOFile.ReadAllText(file), format)!;
    }

    public static void Write(string driver, string file) => Measure.InEngine(() =>
    {
        GameStartUp.Run();
        DeviceScript.Parse("").Play(); // takes the platform's events, so that keys arrive
        var all = new List<Drive>();
        bool isPlayer = Skill.Named(driver) is not null;
        foreach (EventInfo info in Economy.Events.Where(info => isPlayer || info is DragEventInfo or QuarterMileEventInfo)) // elsewhere nobody sees rivals drive
        {
            int runs = !isPlayer ? 1 : info is FreestyleEventInfo ? Shows : Runs;
            all.AddRange(from truck in trucks from run in Enumerable.Range(0, runs) select Run(info, truck(), driver, run, Bravest * run / runs));
            IOFile.WriteAllText(file, JsonSerializer.Serialize(all, format)); // what there is can be looked at
        }
        return true;
    });

    /// <summary>The weakest truck first, with the runs of each.</summary>
    public Drive[][] In(EventInfo info, string driver) => drives[(((EventInfo.ILevelEvent)info).Scene, driver)];

    /// <summary>What one run by chance comes to in a truck of any power, from those of the two measured ones around it.</summary>
    public float Estimate(EventInfo info, string driver, float power, Func<Drive, float> figure)
    {
        Drive[][] all = In(info, driver);
        var (weaker, stronger) = power < all[1][0].Power ? (all[0], all[1]) : (all[1], all[2]);
        return Numbers.Lerp(figure(Any(weaker)), figure(Any(stronger)),
            Numbers.InverseLerp(MathF.Log(weaker[0].Power), MathF.Log(stronger[0].Power), MathF.Log(power)));

        static Drive Any(Drive[] runs) => runs[Numbers.Random.Next(0, runs.Length)];
    }

    /// <summary>Wears a truck as so many runs of the measured one nearest to it do. Dents cost what wear costs, and count as that.</summary>
    public void Wear(Truck truck, EventInfo info, string driver, int runs)
    {
        Drive drive = Nearest(info, driver, truck.GetMaxPower(useWear: true))[0];
        foreach (IWearable part in truck.EquippedParts().OfType<IWearable>())
            part.Wear = Numbers.Clamp01(part.Wear + runs * MathF.Max(drive.Wear.GetWearDelta(part), part is BodyData ? drive.Dents : 0f));
    }

    public Deeds DeedsIn(EventInfo info, string driver, float power) => Nearest(info, driver, power)[0].Deeds;

    private Drive[] Nearest(EventInfo info, string driver, float power) => In(info, driver).MinBy(runs => MathF.Abs(runs[0].Power - power))!;

    private static Drive Run(EventInfo info, Truck record, string driver, int number, float courage)
    {
        string scene = ((EventInfo.ILevelEvent)info).Scene;
        Numbers.Random.Seed((uint)number + 1);
        CourseDrive.Load(scene);
        var start = Entity.First<TrackSpawn>()!;
        KeyboardPlayer.Manner? manner = Skill.Named(driver)?.Manner;
        manner = manner is null ? null : manner with { Nerve = manner.Nerve * (1f + courage) };
        if (info is FreestyleEventInfo arena)
        {
            using var show = new ShowRun(record, start, manner!);
            using var counter = new DeedCounter(show.Truck);
            int points = show.Perform(arena.Duration);
            return Result(show.Truck, arena.Duration, points, [], counter.Sum);
        }

        var rules = (IEventTrackSettings)info;
        using TimedRun run = manner is null
            ? new OpponentRun(record, start, rules, Info.ByKey<DriverTraitInfo>(driver))
            : new PlayerRun(record, start, rules, manner);
        EngineLoop.Advance(2f);
        using var deeds = new DeedCounter(run.Truck);
        run.Start();
        float[] beside = new float[(int)start.Track.Path.Length + 1]; // at each metre of the way
        for (float end = Clock.Time + LongestRace; Clock.Time < end && run.Seconds is null;)
        {
            EngineLoop.Frame(Clock.StepLength);
            int metre = (int)Numbers.Clamp(run.Tracker.CurrentProgress, 0f, beside.Length - 1f);
            beside[metre] = start.Track.Path.GetPathDisplacement(run.Truck.Placement.Position.RemoveY());
        }
        float[] gates = info is MudBoggingEventInfo ? [.. GatesOf(start.Track).Select(metre => beside[metre])] : [];
        return Result(run.Truck, (run.Seconds ?? LongestRace) + run.Penalties, 0f, gates, deeds.Sum);

        Drive Result(VehicleTruck truck, float seconds, float points, float[] gates, Deeds deeds)
        {
            truck.ApplyDamage();
            return new(scene, driver, record.GetMaxPower(useWear: true), seconds, points, gates, truck.GetAccruedWear(), record.GetOverallBodyDamage(), deeds);
        }
    }

    /// <summary>At which metre of the way each stands.</summary>
    private static int[] GatesOf(RacingLine line)
    {
        var config = Config.Get<MudBoggingConfig>();
        var generator = new TrackPoleGenerator(config.GatePrefab, line, config.DistributionDistance, poleWidth: 7f, orientationLookAt: 10f,
            canPlaceInJump: false, GameModuleMudBogging.ClearOfJumps, progressEvent: null);
        for (var placing = generator.PlacePoles(); !placing.IsCompleted;) EngineLoop.Frame(0.0);
        return [.. generator.GetGates().Select(gate => (int)line.GetTrackDistanceToPoint(gate.Placement.Position.RemoveY())).Order()];
    }
}
