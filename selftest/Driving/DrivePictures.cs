using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Pictures of the truck at work on the farm, as someone beside the track would take them. Only the moment itself is
/// drawn, so they are quick to make and come out the same each time.
/// </summary>
public static class DrivePictures
{
    internal const double FrameLength = 0.02;

    public static readonly DriveShot[] All =
    [
        new("Gas", new(0f, -62f), 0f, 0f, [new(1.1f, 1f)], new(-5f, 0.7f, 6f), new(0f, 1.5f, 0f), 42f),
        new(
            "Slide",
            new(10f, -66f),
            -20f,
            12f,
            [new(1.2f, 0.6f, -1f), new(1f, 1f, -1f)],
            new(3.4f, 0.8f, 8f),
            new(0f, 1.4f, 0f),
            42f
        ),
        new("Air", new(38f, -57f), 0f, 13f, [new(2.27f, 1f)], new(-9f, 0.75f, 5.2f), new(0f, 1f, 0.9f), 39f),
        new("Landing", new(38f, -57f), 0f, 13f, [new(3.32f, 1f)], new(-6.5f, 0.7f, 7f), new(0f, 1.5f, 0f), 42f),
        new("Mud", new(-44f, -54f), 0f, 9f, [new(2.5f, 0.6f)], new(-4f, 3f, -10f), new(0f, 0.5f, -2f), 46f),
        new("Pond", new(-44f, -16f), 0f, 12f, [new(1.8f, 0.7f)], new(-8.5f, 2f, 7f), new(0f, 1.6f, -0.5f), 44f),
        new("Smash", new(18f, -61f), 0f, 13f, [new(1.6f, 0.7f)], new(-10f, 2.4f, -9f), new(0f, 1.7f, 2f), 44f),
    ];

    /// <summary>Needs the engine with a screen, and the content.</summary>
    public static void Take(DriveShot shot, string file)
    {
        LoadFarm();
        var truck = Begin(shot);
        foreach (var pedals in shot.Drive)
            Hold(truck, pedals);

        var camera = MakeCamera(shot.Lens);
        Aim(camera.Placement, truck, shot);
        Expose();
        Drawing.SaveScreen(file);
    }

    internal static void LoadFarm()
    {
        if (SceneList.Load("Homestead") is null)
            throw new InvalidOperationException("The scene \"Homestead\" is not registered.");
        do EngineLoop.Frame(FrameLength);
        while (SceneList.IsLoading);
    }

    internal static SceneCamera MakeCamera(float lens)
    {
        var camera = new SceneObject("Photographer").AddComponent<SceneCamera>();
        camera.SceneObject.AddComponent<PostLayer>();
        (camera.FieldOfView, camera.Near) = (lens, 0.2f);
        return camera;
    }

    /// <summary>Draws while time stands still. Reflections come with the second frame.</summary>
    internal static void Expose()
    {
        for (int i = 0; i < 2; i++)
            EngineLoop.Frame(0.0);
    }

    internal static Vector3 OnGround(Vector3 place) =>
        PhysicsWorld.Raycast(new Ray(place with { Y = 60f }, -Vector3.UnitY), 120f, out var hit, 1 << LayerTable.T4m)
            ? hit.Point
            : place;

    private static VehicleTruck Begin(DriveShot shot)
    {
        var truck = TestTrucks.Make(
            TestTrucks.Middling(),
            OnGround(new Vector3(shot.Place.X, 0f, shot.Place.Y)),
            shot.Heading
        );
        truck.SceneObject.AddComponent<TyreTracks>();
        EngineLoop.Frame(FrameLength);
        truck.SetRolling(shot.Speed);
        return truck;
    }

    private static void Hold(VehicleTruck truck, DriveShot.Pedals pedals)
    {
        truck.Hold(pedals.Throttle, pedals.Steering, pedals.Brake, pedals.Handbrake);
        for (int i = (int)(pedals.Seconds / FrameLength); i > 0; i--)
            EngineLoop.Frame(FrameLength);
    }

    private static void Aim(Placement camera, VehicleTruck truck, DriveShot shot)
    {
        Vector3 place = truck.Placement.Position;
        // Relative to the direction in which the truck moves, not the one in which it points: in a slide these differ.
        var way = Rotations.About(Vector3.UnitY, FollowMaths.YawOf(truck.rigidbody.Velocity));
        Vector3 beside = OnGround(place + way.Rotate(shot.Camera with { Y = 0f }));
        camera.Position = beside + Vector3.UnitY * shot.Camera.Y;
        camera.LookAt(place + way.Rotate(shot.Aim));
    }
}
