using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// The farm as its camera markers see it, with a truck that waits at the start and then drives the line past the
/// television crew.
/// </summary>
public sealed class MarkerViews
{
    public const string Folder = "Views/";

    private const float UsualLens = 60f,
        LongestLap = 120f; // degrees, seconds

    // In the order in which they can be shown: the truck never drives back.
    private readonly List<(Placement Marker, float Lens, bool IsOnTheWay)> views = [];
    private readonly RouteDriver driver;
    private readonly SceneCamera camera;

    /// <summary>Needs the engine with a screen, and the content.</summary>
    public MarkerViews()
    {
        DrivePictures.LoadFarm();
        var level = Entity.First<Level>()!;
        var start = Entity.First<FreestyleLevelSpawn>()!;
        views.Add((level.GateCameraPos, UsualLens, false));
        views.Add((start.FoVStart, start.InitialFoV, false));
        foreach (var shot in Entity.First<CameraLevelPanInfo>()!.sequences)
            views.AddRange((shot.Start, shot.FoV, false), (shot.End, shot.FoV, false));
        views.AddRange(level.TVCameras.Select(marker => (marker, UsualLens, true)));

        var truck = TestTrucks.Make(TestTrucks.Middling(), start.Spawn.Position, start.Spawn.EulerAngles.Y);
        truck.SceneObject.AddComponent<TyreTracks>();
        driver = truck.SceneObject.AddComponent<RouteDriver>();
        driver.Line = start.Track;
        driver.Enabled = false;
        EngineLoop.Advance(1f);
        camera = DrivePictures.MakeCamera(UsualLens);
    }

    /// <summary>Each step leaves one view on the screen.</summary>
    public IEnumerable<string> Show(Predicate<string> isWanted)
    {
        foreach (var (marker, lens, isOnTheWay) in views.Where(view => isWanted(Folder + view.Marker.Name)))
        {
            camera.Placement.SetPose(marker.Position, marker.Rotation);
            camera.FieldOfView = lens;
            if (isOnTheWay)
                WaitForTruck(marker);
            DrivePictures.Expose();
            yield return marker.Name;
        }
    }

    // Runs frames until the truck drives through the middle of the picture.
    private void WaitForTruck(Placement marker)
    {
        (driver.Enabled, camera.Enabled) = (true, false);
        for (float end = Clock.Time + LongestLap; Clock.Time < end && !IsInView(marker); )
            EngineLoop.Frame(DrivePictures.FrameLength);
        camera.Enabled = true;
    }

    private bool IsInView(Placement marker)
    {
        Vector3 seen = marker.InversePoint(driver.Placement.Position);
        return seen is { X: > -1f and < 1f, Z: > 0f and < 20f };
    }
}
