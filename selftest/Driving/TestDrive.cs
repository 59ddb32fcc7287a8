using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>A test truck in the hands of the player, with the camera behind it. It ends with the truck.</summary>
public sealed class TestDrive : Component
{
    private Driver controls = null!;
    private Cameras cameras = null!;
    private TruckEffects effects = null!;
    private LevelReactions reactions = null!;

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
        effects = GetComponent<TruckEffects>()!;
        reactions = GetComponent<LevelReactions>()!;
        controls = new Driver(truck);
        cameras = new Cameras(new ChaseCamera(truck));
        cameras.AddComponent<PostLayer>();
    }

    // A pause switches the drive off: the truck falls silent, and keys mean something else. It goes on as it was.
    protected override void OnEnabled()
    {
        effects.Enabled = reactions.Enabled = true;
        controls.ForceEnabled(true);
    }

    protected override void OnDisabled()
    {
        if (effects.Exists()) effects.Enabled = reactions.Enabled = false;
        controls.ForceEnabled(false);
    }

    protected override void OnDestroyed()
    {
        controls.Destroy();
        cameras.Destroy();
    }

    /// <summary>While time stands still it leaves the pedals as they are.</summary>
    private sealed class Driver(TestTruck truck) : VehicleGamepadController(true, truck, new DefaultVehicleControlSettings())
    {
        protected override bool RunsWhilePaused => false;
    }
}
