using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Everything round a test truck that the player sees, hears and holds. It ends with the truck.</summary>
public sealed class TestDrive : Component
{
    private Skidmarks marks = null!;
    private VehicleController controls = null!;
    private Cameras cameras = null!;

    /// <summary>Puts a truck on the ground at a place and hands it to the player.</summary>
    public static TestTruck Begin(Vector3 position, float heading)
    {
        var truck = TestTruck.Make(position + Vector3.UnitY * 0.1f, heading);
        truck.SceneObject.AddComponent<RunningGear>().Dress(truck, "Trucks/Pickup");
        truck.SceneObject.AddComponent<TestDrive>();
        DrivePanel.Show(truck);
        return truck;
    }

    protected override void OnCreated()
    {
        var truck = GetComponent<TestTruck>()!;
        marks = new Skidmarks(1024);
        truck.Controller.SetSkidmarks(marks, null, null);
        foreach (var wheel in truck.Wheels) WheelDust.AddTo(wheel);
        controls = new VehicleGamepadController(true, truck, new DefaultVehicleControlSettings());
        cameras = new Cameras(new CameraFollow("Chase", truck.Body, distance: 8.5f, height: 2.6f, followDamping: 6f, heightDamping: 5f,
            rotationSnapTime: 1.3f, freeRotation: false));
        cameras.AddComponent<PostLayer>();
    }

    protected override void OnFrame() => marks.Update();

    protected override void OnDestroyed()
    {
        marks.Destroy();
        controls.Destroy();
        cameras.Destroy();
    }
}
