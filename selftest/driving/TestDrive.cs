using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>A test truck in the hands of the player, with the camera behind it. It ends with the truck.</summary>
public sealed class TestDrive : Component
{
    private VehicleController controls = null!;
    private Cameras cameras = null!;

    /// <summary>Puts a truck on the ground at a place and hands it to the player.</summary>
    public static TestTruck Begin(Vector3 position, float heading)
    {
        var truck = TruckEffects.MakeTruck(position, heading);
        truck.SceneObject.AddComponent<TestDrive>();
        DrivePanel.Show(truck);
        return truck;
    }

    protected override void OnCreated()
    {
        var truck = GetComponent<TestTruck>()!;
        controls = new VehicleGamepadController(true, truck, new DefaultVehicleControlSettings());
        cameras = new Cameras(new ChaseCamera(truck));
        cameras.AddComponent<PostLayer>();
    }

    protected override void OnDestroyed()
    {
        controls.Destroy();
        cameras.Destroy();
    }
}
