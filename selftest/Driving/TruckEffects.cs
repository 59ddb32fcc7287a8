using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>All that is seen and heard round a test truck: engine, tyres, dust, tracks, lamps and fire. It ends with the truck.</summary>
public sealed class TruckEffects : Component
{
    private Skidmarks marks = null!;
    private TruckAudio? engine;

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
        var truck = GetComponent<TestTruck>()!;
        engine = new StandardTruckAudio(truck, Context.Current.Get<IAudio>());
        GetComponentInChildren<TruckEngine>()!.Backfired += SceneObject.AddComponent<ExhaustFlames>().Burst;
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
    protected override void OnEnabled() => engine?.Unpause();
    protected override void OnDisabled() => engine?.Pause();

    protected override void OnFrame() => marks.Update();

    private static void Knock(Wheel wheel, int part, float power)
    {
        if (power > 0.2f && SoundGroups.Has("suspension")) SoundGroups.PlayAt("suspension", wheel.Placement.Position, MathF.Min(power, 1f));
    }

    protected override void OnDestroyed() => marks.Destroy();
}
