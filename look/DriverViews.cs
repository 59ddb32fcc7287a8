/*
 * Pictures trucks on the proving ground from the driver's place, from the hood and from round the
 * driver. The private Show serves the first two: its callers choose the lens, the near plane, the
 * hidden layers and the placement to look from, and it builds each body twice, plain and tuned.
 * The public Show keeps one truck and moves the camera round it. Both switch the camera off while
 * they prepare the truck.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using FOZ.Tests;

namespace FOZ.Look;

/// <summary>Shows the driver in a truck without panels, going straight and turning.</summary>
internal static class DriverViews
{
    public const string Name = "Drivers/AtWork",
        FromTheCab = "Drivers/FromTheCab",
        OverTheHood = "Drivers/OverTheHood";

    /// <summary>
    /// Shows what a driver sees in each body, with the plainest and the tallest engine. The console tells how much of
    /// it is world.
    /// </summary>
    public static IEnumerable<string> ShowFromTheCab() =>
        Show(Event.DriversLens, 0.05f, 1 << LayerTable.ThirdPersonOnly, (_, eyes) => eyes);

    /// <summary>Shows the same bodies from the camera on the hood.</summary>
    public static IEnumerable<string> ShowOverTheHood() =>
        Show(Event.DrivingLens, null, 0, (truck, _) => truck.ChassisEntity.BonnetView);

    /// <summary>
    /// A near of null keeps the camera's own near plane. The function from gets the truck and the
    /// driver's eyes, and returns whichever placement the camera should take.
    /// </summary>
    private static IEnumerable<string> Show(
        float lens,
        float? near,
        int hidden,
        Func<VehicleTruck, Placement, Placement> from
    )
    {
        Surroundings.Reset();
        Studio.AddSun(32f, 140f);
        ProvingGround.Make();
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        (camera.FieldOfView, camera.Near) = (lens, near ?? camera.Near);
        // Takes the hidden layers out of the mask; 0 takes out none.
        camera.LayerMask &= ~hidden;
        foreach (TruckInfo body in Info.ByType<TruckInfo>())
        foreach (bool isTuned in (bool[])[false, true])
        {
            camera.Enabled = false;
            Truck truck = TruckGenerator.MakeNewTruck(body, addDefaultPanels: true);
            if (isTuned)
                truck.Tune(ChassisType.Front);
            var (driven, head) = CabSight.Seat(truck);
            Placement eyes = from(driven, head);
            camera.Placement.SetPose(eyes.Position, eyes.Rotation);
            camera.Enabled = true;
            EngineLoop.Frame(0.0);
            // Measured from the same placement and lens as the picture, so the printed figures
            // belong to it.
            var sight = new CabSight(driven, eyes, camera.FieldOfView);
            Console.WriteLine(
                $"{body.Name}{(isTuned ? ", tuned" : "")}: {sight.World:P0} clear view, road visible from {sight.NearestRoad} m"
            );
            yield return body.Name;
            // Runs when the caller asks for the next picture, so the trucks never stand in each
            // other.
            driven.Destroy();
        }
    }

    /// <summary>Shows the driver, and stops at each picture.</summary>
    public static IEnumerable<string> Show()
    {
        Surroundings.Reset();
        Studio.AddSun(32f, 140f);
        ProvingGround.Make();
        VehicleTruck truck = TestTrucks.Make(SampleTrucks.All()[SampleTrucks.Folder + "Bare-Front"](), Vector3.Zero);
        truck.AssignDriver(Info.ByKey<DriverInfo>("driver_default"));
        truck.EnableDriver(true);
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.FieldOfView = 45f;

        foreach (var (name, steering) in ((string, float)[])[("Straight", 0f), ("Turning right", 1f)])
        {
            camera.Enabled = false;
            truck.Hold(steering: steering, handbrake: 1f);
            // Gives the steering time to take effect before the pictures, while the handbrake
            // holds the truck.
            EngineLoop.Advance(1.5f);
            camera.Enabled = true;
            foreach (Vector3 from in (Vector3[])[new(-1.9f, 2.8f, 0.4f), new(0.9f, 3f, 1.7f), new(0.45f, 3f, -0.4f)])
            {
                // The offsets are in the truck's own space, and Point turns them into the world's.
                // Three places for each of two steerings make six pictures.
                camera.Placement.Position = truck.Placement.Point(from);
                camera.Placement.LookAt(truck.Placement.Point(new Vector3(0f, 2.42f, 0.2f)));
                EngineLoop.Frame(0.0);
                yield return name;
            }
        }
    }
}
