using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Everything round a test truck that the player sees, hears and holds. It ends with the truck.</summary>
public sealed class TestDrive : Component
{
    private Skidmarks marks = null!;
    private Driver controls = null!;
    private Cameras cameras = null!;
    private TestTruck truck = null!;
    private TruckEngineSound engine = null!;
    private SoundSource ground = null!;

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
        truck = GetComponent<TestTruck>()!;
        engine = truck.Body.SceneObject.AddComponent<TruckEngineSound>();
        ground = truck.Body.SceneObject.AddComponent<SoundSource>();
        ground.Clip = AssetStore.Load<SoundClip>("Sounds/dirt_loop");
        (ground.Loop, ground.Settings.Placed, ground.Volume) = (true, 1f, 0f);
        marks = new Skidmarks(1024);
        truck.Controller.SetSkidmarks(marks, null, null);
        foreach (var wheel in truck.Wheels)
        {
            WheelDust.AddTo(wheel);
            wheel.OnWheelCollision += Knock;
        }
        controls = new Driver(truck);
        cameras = new Cameras(new CameraFollow("Chase", truck.Body, distance: 8.5f, height: 2.6f, followDamping: 6f, heightDamping: 5f,
            rotationSnapTime: 1.3f, freeRotation: false));
        cameras.AddComponent<PostLayer>();
    }

    // A pause switches the drive off: the truck falls silent, and keys mean something else. It goes on as it was.
    protected override void OnEnabled()
    {
        engine.Enabled = true;
        ground.Resume();
        controls.ForceEnabled(true);
    }

    protected override void OnDisabled()
    {
        if (engine.Exists()) engine.Enabled = false;
        ground.Pause();
        controls.ForceEnabled(false);
    }

    protected override void OnFrame()
    {
        marks.Update();
        var drivetrain = truck.Drivetrain;
        engine.Rpm = drivetrain.rpm / drivetrain.maxRPM;
        engine.Throttle = drivetrain.throttle;
        engine.Load = drivetrain.netTorque / MathF.Max(drivetrain.maxNetTorque, 1f);

        float speed = MathF.Abs(truck.Speed), rolling = 0f;
        foreach (var wheel in truck.Wheels)
            if (wheel.onGroundDown) rolling += 0.25f;
        (ground.Volume, ground.Pitch) = (rolling * Numbers.Clamp01(speed / 15f), 0.8f + 0.02f * speed);
        if (!ground.IsPlaying) ground.Play();
    }

    private static void Knock(Wheel wheel, int part, float power)
    {
        if (power > 0.2f && SoundGroups.Has("suspension")) SoundGroups.PlayAt("suspension", wheel.Placement.Position, MathF.Min(power, 1f));
    }

    protected override void OnDestroyed()
    {
        marks.Destroy();
        controls.Destroy();
        cameras.Destroy();
    }

    /// <summary>While time stands still it leaves the pedals as they are.</summary>
    private sealed class Driver(TestTruck truck) : VehicleGamepadController(true, truck, new DefaultVehicleControlSettings())
    {
        protected override bool RunsWhilePaused => false;
    }
}
