/*
 * Gives a test truck its sound, dust, skid marks, lamps and exhaust flames. MakeTruck builds the
 * truck and then adds this component, whose OnCreated finds the truck on the same object, adds the
 * helper components and connects them to its wheels and controller. From then on OnFrame reads the
 * drivetrain and wheels and passes the figures to the engine sound and the ground sound.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>All that is seen and heard round a test truck: engine, tyres, dust, tracks, lamps and fire. It ends with the truck.</summary>
public sealed class TruckEffects : Component
{
    /// <summary>
    /// Made here with new and not as a component, so this class has to update it in OnFrame and
    /// destroy it in OnDestroyed.
    /// </summary>
    private Skidmarks marks = null!;
    private TestTruck truck = null!;
    private TruckEngineSound engine = null!;
    private SoundSource ground = null!;

    /// <summary>Puts a complete truck on the ground at a place.</summary>
    public static TestTruck MakeTruck(Vector3 position, float heading)
    {
        var truck = TestTruck.Make(position + Vector3.UnitY * 0.1f, heading);
        truck.SceneObject.AddComponent<RunningGear>().Dress(truck, $"Trucks/Pickup_LOD{LevelGroup.FinestLevel}");
        truck.SceneObject.AddComponent<TruckEffects>();
        truck.SceneObject.AddComponent<LevelReactions>();
        return truck;
    }

    protected override void OnCreated()
    {
        truck = GetComponent<TestTruck>()!;
        engine = SceneObject.AddComponent<TruckEngineSound>();
        engine.Backfired += SceneObject.AddComponent<ExhaustFlames>().Burst;
        ground = SceneObject.AddComponent<SoundSource>();
        ground.Clip = AssetStore.Load<SoundClip>("Sounds/dirt_loop");
        (ground.Loop, ground.Settings.Placed, ground.Volume) = (true, 1f, 0f);
        SceneObject.AddComponent<TruckLamps>();

        marks = new Skidmarks(1024);
        var tread = AssetStore.Load<Texture>("Effects/TyreTread");
        truck.Controller.SetSkidmarks(marks, tread, tread);
        foreach (var wheel in truck.Wheels)
        {
            WheelDust.AddTo(wheel);
            wheel.OnWheelCollision += Knock;
        }
    }

    // Switched off for a pause, it falls silent and goes on as it was.
    protected override void OnEnabled()
    {
        engine.Enabled = true;
        ground.Resume();
    }

    /// <summary>
    /// The sounds are components of their own and may be gone before this one is switched off, as
    /// when the whole truck is destroyed, hence the checks.
    /// </summary>
    protected override void OnDisabled()
    {
        if (engine.Exists()) engine.Enabled = false;
        if (ground.Exists()) ground.Pause();
    }

    protected override void OnFrame()
    {
        marks.Update();
        var drivetrain = truck.Drivetrain;
        engine.Rpm = drivetrain.rpm / drivetrain.maxRPM;
        engine.Throttle = drivetrain.throttle;
        // The floor of 1 keeps a drivetrain without torque from dividing by zero.
        engine.Load = drivetrain.netTorque / MathF.Max(drivetrain.maxNetTorque, 1f);

        // A wheel on the ground adds a quarter, so four give full volume from a speed of 15. With
        // two down at 7.5 the volume is 0.5 * 0.5 = 0.25 and the pitch 0.95. In the air the loop
        // plays on at volume 0.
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

    protected override void OnDestroyed() => marks.Destroy();
}
