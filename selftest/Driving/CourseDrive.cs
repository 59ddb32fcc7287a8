using System;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>
/// A truck that drives the first line of a course by itself, in front of the camera that every run begins with. The
/// caller runs the frames.
/// </summary>
public sealed class CourseDrive
{
    private const float Patience = 6f; // seconds without progress

    private readonly RouteDriver driver;
    private readonly int finish;
    private int reached;
    private float reachedAt;

    /// <summary>The course must be loaded.</summary>
    public CourseDrive(Truck truck)
    {
        var start = Entity.First<TrackSpawn>()!;
        Truck = TestTrucks.Make(truck, start.Spawn.Position, start.Spawn.EulerAngles.Y);
        driver = Truck.SceneObject.AddComponent<RouteDriver>();
        driver.Line = start.Track;
        finish = start.Track.Path.GetInterpolatedPointIndex(
            Array.FindIndex(start.Track.Nodes, node => node.isFinishLine)
        );
        PreLoader.Rehearse(start.FoVStart);
        Cameras = new CameraDirector(
            Context.Current.Get<IDatabase>().QualitySettings,
            new FarChaseCamera("Chase", Truck)
        );
        Cameras.AddComponent<PostLayer>();
        reachedAt = Clock.Time;
    }

    public VehicleTruck Truck { get; }
    public Cameras Cameras { get; }

    /// <summary>From 0 at the start to 1 when the driver looks at the finish.</summary>
    public float Progress => MathF.Min(1f, (float)driver.Next / finish);

    public bool IsStuck => Clock.Time - reachedAt > Patience;

    /// <summary>
    /// Opens the saves with this preset in the place of the player's own, so that engine and scenery follow it as in
    /// the game.
    /// </summary>
    public static void UsePreset(QualityPreset preset)
    {
        EngineQuality.StartPreset = preset;
        EngineLoop.Frame(0.0);
        var loading = new GlobalHolder<GameGlobals>().LoadGlobals();
        while (!loading.IsCompleted)
            EngineLoop.Frame(Clock.StepLength);
        loading.GetAwaiter().GetResult();
    }

    /// <summary>Loads a scene, running frames until it is complete.</summary>
    public static void Load(string scene)
    {
        var load = SceneList.Load(scene)
            ?? throw new ArgumentException($"There is no scene \"{scene}\".", nameof(scene));
        while (load.keepWaiting)
            EngineLoop.Frame(0.0);
        if (load.Error is { } error)
            throw new InvalidOperationException($"\"{scene}\" could not be built.", error);
    }

    /// <summary>Runs one frame of the given number of seconds.</summary>
    public void Frame(double seconds)
    {
        EngineLoop.Frame(seconds);
        if (driver.Next > reached)
            (reached, reachedAt) = (driver.Next, Clock.Time);
    }

    /// <summary>Drives on to a share of the way without drawing, unless the truck gets stuck before.</summary>
    public void SkipTo(float progress)
    {
        SceneCamera[] lenses = [.. SceneObject.FindAll<SceneCamera>().Where(camera => camera.Enabled)];
        foreach (var lens in lenses)
            lens.Enabled = false;
        while (Progress < progress && !IsStuck)
            Frame(Clock.StepLength * 5f);
        foreach (var lens in lenses)
            lens.Enabled = true;
    }
}
