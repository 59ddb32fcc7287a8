using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using IOFile = System.IO.File;

namespace FOZ.Benchmarks;

/// <summary>
/// A starting, a middling and a pro truck on every course. Driving them takes minutes: if the variable FOZ_DRIVES names a file, they
/// are kept there, and prices can be tried without driving again.
/// </summary>
internal sealed class Drives(Drive[] all)
{
    private const float LongestRace = 150f; // seconds

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };
    private static readonly Func<Truck>[] trucks = [TestTrucks.Starter, TestTrucks.Middling, TestTrucks.Pro];

    private readonly ILookup<string, Drive> byScene = all.ToLookup(drive => drive.Scene);

    private static DriverTraitInfo Driver => Info.ByKey<DriverTraitInfo>("trait_regular");

    public static Drives Get(IEnumerable<EventInfo> events)
    {
        string? file = System.Environment.GetEnvironmentVariable("FOZ_DRIVES");
        if (IOFile.Exists(file)) return new(JsonSerializer.Deserialize<Drive[]>(IOFile.ReadAllText(file), format)!);
        Drive[] drives = [.. events.SelectMany(info => trucks.Select(truck => Run(info, truck)))];
        if (file is not null) IOFile.WriteAllText(file, JsonSerializer.Serialize(drives, format));
        return new(drives);
    }

    /// <summary>The weakest truck first.</summary>
    public Drive[] In(EventInfo info) => [.. byScene[((EventInfo.ILevelEvent)info).Scene]];

    /// <summary>A figure for a truck of any power, from those of the two measured ones around it.</summary>
    public float Estimate(EventInfo info, float power, Func<Drive, float> figure)
    {
        Drive[] drives = In(info);
        var (weaker, stronger) = power < drives[1].Power ? (drives[0], drives[1]) : (drives[1], drives[2]);
        return Numbers.Lerp(figure(weaker), figure(stronger), Numbers.InverseLerp(MathF.Log(weaker.Power), MathF.Log(stronger.Power), MathF.Log(power)));
    }

    /// <summary>Wears a truck as so many runs of the measured one nearest to it do. Dents cost what wear costs, and count as that.</summary>
    public void Wear(Truck truck, EventInfo info, float runs)
    {
        float power = truck.GetMaxPower(useWear: true);
        Drive drive = In(info).MinBy(drive => MathF.Abs(drive.Power - power))!;
        foreach (IWearable part in truck.EquippedParts().OfType<IWearable>())
            part.Wear = Numbers.Clamp01(part.Wear + runs * MathF.Max(drive.Wear.GetWearDelta(part), part is BodyData ? drive.Dents : 0f));
    }

    private static Drive Run(EventInfo info, Func<Truck> make)
    {
        string scene = ((EventInfo.ILevelEvent)info).Scene;
        Numbers.Random.Seed(1);
        CourseDrive.Load(scene);
        Truck record = make();
        var start = Entity.First<TrackSpawn>()!;
        if (info is FreestyleEventInfo arena)
        {
            using var show = new ShowRun(record, start, Driver);
            int points = show.Perform(arena.Duration);
            return Result(show.Truck, arena.Duration, points, gates: 0);
        }

        using var run = new OpponentRun(record, start, (IEventTrackSettings)info, Driver);
        EngineLoop.Advance(2f);
        run.Start();
        for (float end = Clock.Time + LongestRace; Clock.Time < end && run.Seconds is null;) EngineLoop.Frame(Clock.StepLength);
        var config = Config.Get<MudBoggingConfig>();
        int gates = info is MudBoggingEventInfo ? CountGates(start.Track, config) : 0;
        return Result(run.Truck, (run.Seconds ?? LongestRace) + run.Penalties, config.GatePassScore * gates * (gates + 1) / 2, gates);

        Drive Result(VehicleTruck truck, float seconds, int points, int gates)
        {
            truck.ApplyDamage();
            return new(scene, record.GetMaxPower(useWear: true), seconds, points, gates, truck.GetAccruedWear(), record.GetOverallBodyDamage());
        }
    }

    private static int CountGates(RacingLine line, MudBoggingConfig config)
    {
        var generator = new TrackPoleGenerator(config.GatePrefab, line, config.DistributionDistance, poleWidth: 7f, orientationLookAt: 10f,
            canPlaceInJump: false, GameModuleMudBogging.ClearOfJumps, progressEvent: null);
        for (var placing = generator.PlacePoles(); !placing.IsCompleted;) EngineLoop.Frame(0.0);
        return generator.GetGates().Length;
    }
}
