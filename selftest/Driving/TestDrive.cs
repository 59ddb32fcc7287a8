using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>A truck in the hands of the player, with the camera behind it. It ends with the truck.</summary>
public sealed class TestDrive : Component
{
    private Driver controls = null!;
    private Cameras cameras = null!;
    private VehicleTruck truck = null!;

    /// <summary>Puts a truck on the ground at a place and hands it to the player.</summary>
    public static async Task<TestDrive> Begin(Vector3 position, float heading)
    {
        var truck = await TestTrucks.Create(TestTrucks.Middling(), position, heading);
        truck.SceneObject.AddComponent<TyreTracks>();
        Homing.Keep(truck, position);
        DrivePanel.Show(truck);
        return truck.SceneObject.AddComponent<TestDrive>();
    }

    protected override void OnCreated()
    {
        truck = GetComponent<VehicleTruck>()!;
        controls = new Driver(truck);
        cameras = new Cameras(new FarChaseCamera("Chase", truck));
        cameras.AddComponent<PostLayer>();
    }

    // A pause disables the drive: the truck falls silent, and the keys have other meanings. Afterwards it continues as
    // it was.
    protected override void OnEnabled()
    {
        truck.MuteAudio(false);
        controls.ForceEnabled(true);
    }

    protected override void OnDisabled()
    {
        if (truck.Exists())
            truck.MuteAudio(true);
        controls.ForceEnabled(false);
    }

    protected override void OnDestroyed()
    {
        controls.Destroy();
        cameras.Destroy();
    }

    /// <summary>Leaves the pedals as they are while time stands still.</summary>
    private sealed class Driver(VehicleTruck truck)
        : VehicleGamepadController(true, truck, new DefaultVehicleControlSettings())
    {
        protected override bool RunsWhilePaused => false;
    }
}
