using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;

namespace FOZ.Look;

/// <summary>The driver in a truck without panels, going straight and turning.</summary>
internal static class DriverViews
{
    public const string Name = "Drivers/AtWork", FromTheCab = "Drivers/FromTheCab";

    /// <summary>The two views from inside each body, with the ground that they show.</summary>
    public static IEnumerable<string> ShowFromTheCab()
    {
        Surroundings.Reset();
        Studio.AddSun(32f, 140f);
        ProvingGround.Make();
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        (camera.FieldOfView, camera.Near) = (60f, 0.05f);
        camera.LayerMask &= ~(1 << LayerTable.ThirdPersonOnly);
        foreach (TruckInfo body in Info.ByType<TruckInfo>())
        {
            camera.Enabled = false;
            VehicleTruck truck = TestTrucks.Make(TruckGenerator.MakeNewTruck(body, addDefaultPanels: true), Vector3.Zero);
            truck.AssignDriver(Info.ByKey<DriverInfo>("driver_default"));
            truck.EnableDriver(true);
            EngineLoop.Advance(1.5f);
            camera.Enabled = true;
            foreach (Placement eye in (Placement[])[truck.GetComponentInChildren<DriverEntity>()!.HeadBone, truck.ChassisEntity.FirstPersonView])
            {
                camera.Placement.SetPose(eye.Position, eye.Rotation);
                EngineLoop.Frame(0.0);
                yield return body.Name;
            }
            truck.Destroy();
        }
    }

    /// <summary>It stops at each picture.</summary>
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
            EngineLoop.Advance(1.5f);
            camera.Enabled = true;
            foreach (Vector3 from in (Vector3[])[new(-1.9f, 2.8f, 0.4f), new(0.9f, 3f, 1.7f), new(0.45f, 3f, -0.4f)])
            {
                camera.Placement.Position = truck.Placement.Point(from);
                camera.Placement.LookAt(truck.Placement.Point(new Vector3(0f, 2.42f, 0.2f)));
                EngineLoop.Frame(0.0);
                yield return name;
            }
        }
    }
}
