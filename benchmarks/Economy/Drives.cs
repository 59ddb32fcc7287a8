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
/// The trucks of a whole game on every course, from the first to a pro truck, driven by each kind of player.
/// That takes minutes: if the variable FOZ_DRIVES names a file, the drives are kept there, and prices can be tried without driving again.
/// </summary>
internal sealed class Drives
{
    /// <summary>A helper's work: followed by a driver and a file, it makes his drives. There is one engine in a process, so each driver gets his own.</summary>
    public const string RacesCommand = "race-as", ShowsCommand = "perform-as";

    private const float LongestRace = 150f; // seconds
    private const int Runs = 4; // on each course, since they differ much

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    // Trucks of the same power differ by more than the runs of one in a race, so each run of a race has its own. In a show it's the other way round.
    private static readonly Func<int, Truck>[] trucks =
        [_ => TestTrucks.Starter(), run => Shopper.BuyTruck(643f, seed: run + 2), run => Shopper.BuyTruck(963f, seed: run + 3),
            run => Shopper.BuyTruck(1251f, seed: run + 4), _ => TestTrucks.Pro()];

    private readonly Dictionary<(string Scene, string Driver), Drive[][]> drives; // by truck, the weakest first

    private Drives(Drive[] all) => drives = all.GroupBy(drive => (drive.Scene, drive.Driver))
        .ToDictionary(group => group.Key, group => group.GroupBy(drive => drive.Truck).OrderBy(truck => truck.Key).Select(truck => truck.ToArray()).ToArray());

    public static Drives Get()
    {
        string? file = System.Environment.GetEnvironmentVariable("FOZ_DRIVES");
        if (IOFile.Exists(file)) return new(Read(file));
        (string Command, string Driver, string File)[] drivers =
            [.. Skill.All.SelectMany(skill => new[] { RacesCommand, ShowsCommand }, (skill, command) => (command, skill.Name, IOPath.GetTempFileName()))];
        Process[] works = [.. drivers.Select(driver => Helper.Start([driver.Command, driver.Driver, driver.File]))];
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

    public static void WriteRaces(string driver, string file) => Measure.InEngine(() =>
    {
        GameStartUp.Run();
        TruckGenerator.Initialize();
        DeviceScript.Parse("").Play(); // takes the platform's events, so that keys arrive
        Write(file, Economy.Events.OfType<DragEventBaseInfo>(), (race, truck, run) => Race(race, trucks[truck](run), Skill.Named(driver)!, run) with { Truck = truck });
        return true;
    });

    /// <summary>In arenas and bogs.</summary>
    public static void WriteShows(string driver, string file) => Measure.InEngine(() =>
    {
        GameStartUp.Run();
        DeviceScript.Parse("").Play();
        Show.Prepare();
        TruckGenerator.Initialize();
        Write(file, Economy.Events.Where(info => info is not RaceEventInfo), (info, truck, run) =>
            Show.Perform(info, trucks[truck](0), Skill.Named(driver)!, seed: run + 1) with { Truck = truck });
        return true;
    });

    private static void Write<T>(string file, IEnumerable<T> events, Func<T, int, int, Drive> drive) where T : EventInfo
    {
        var all = new List<Drive>();
        foreach (T info in events)
        {
            all.AddRange(from truck in Enumerable.Range(0, trucks.Length) from run in Enumerable.Range(0, Runs) select drive(info, truck, run));
            IOFile.WriteAllText(file, JsonSerializer.Serialize(all, format)); // what there is can be looked at
        }
    }

    /// <summary>The weakest truck first, with the runs of each.</summary>
    public Drive[][] In(EventInfo info, string driver) => drives[(((EventInfo.ILevelEvent)info).Scene, driver)];

    /// <summary>What one run by chance comes to in a truck of any power, from those of the two measured ones around it.</summary>
    public float Estimate(EventInfo info, string driver, float power, Func<Drive, float> figure)
    {
        Drive[][] all = In(info, driver);
        int next = 1;
        while (next < all.Length - 1 && all[next][0].Power < power) next++;
        var (weaker, stronger) = (all[next - 1], all[next]);
        Drive one = Any(weaker), other = Any(stronger);
        return Numbers.Lerp(figure(one), figure(other), Numbers.InverseLerp(MathF.Log(one.Power), MathF.Log(other.Power), MathF.Log(power)));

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
        for (float end = Clock.Time + LongestRace; Clock.Time < end && run.Seconds is null;) EngineLoop.Frame(Clock.StepLength);
        run.Truck.ApplyDamage();
        return new(race.Scene, skill.Name, record.GetMaxPower(useWear: true), (run.Seconds ?? LongestRace) + run.Penalties, Points: 0f,
            run.Truck.GetAccruedWear(), record.GetOverallBodyDamage(), deeds.Sum);
    }
}
