using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>The life of one truck: hit, wrecked, loaded again, muddied, washed and repaired. Each stage is seen from the front and from behind.</summary>
internal static class WreckViews
{
    public const string Folder = "Wrecks/";

    /// <summary>Lives through all stages, and draws those that are wanted. It stops at each picture.</summary>
    public static IEnumerable<string> Show(Predicate<string> isWanted)
    {
        Surroundings.Reset();
        Studio.AddSun(32f, 140f);
        ProvingGround.Make();
        Truck record = SampleTrucks.All()[SampleTrucks.Folder + "Body-Truck04"]();
        VehicleTruck truck = TestTrucks.Make(record, Vector3.Zero);
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.FieldOfView = 28f;

        (string Name, Action Live)[] stages =
        [
            ("New", () => { }),
            ("Wall", () => Abuse.HitWall(truck, 14f, angle: -15f)),
            ("Roll", () => Abuse.Roll(truck)),
            ("Abuse", () => Abuse.HardRun(truck)),
            ("Reloaded", () =>
            {
                truck.Destroy();
                truck = TestTrucks.Make(record, Vector3.Zero);
            }),
            ("Muddy", () => Cover(truck, mud: 0.9f, wetness: 0.3f)),
            ("Washed", () => Cover(truck, WheelEffectsController.PANEL_CLEANING_MIN, wetness: 1f)),
            ("Repaired", () =>
            {
                Cover(truck, 0f, 0f);
                AsyncErrorHandling.WrapErrors(truck.Repair(record.EquippedParts(), 1f, 0f));
                EngineLoop.Advance(2f);
            }),
            ("Wheel", () => truck.BreakWheel(1)),
            ("Axle", () => truck.BreakAxle(1)),
        ];
        foreach (var (name, live) in stages)
        {
            camera.Enabled = false;
            live();
            if (truck.BrokenWheelCount == 0) Abuse.SetDown(truck);
            else EngineLoop.Advance(2f);
            if (!isWanted(Folder + name)) continue;

            camera.Enabled = true;
            foreach (Vector3 from in (Vector3[])[new(6f, 4.4f, 8.5f), new(-7.5f, 4.8f, -7.5f)])
            {
                camera.Placement.Position = truck.Placement.Position + from;
                camera.Placement.LookAt(truck.Placement.Position + Vector3.UnitY * 1.6f);
                EngineLoop.Frame(0.0);
                EngineLoop.Frame(0.0);
                yield return name;
            }
        }
    }

    private static void Cover(VehicleTruck truck, float mud, float wetness)
    {
        truck.SetBodyCoverage(mud, wetness);
        for (int wheel = 0; wheel < 4; wheel++) truck.SetWheelCoverage(mud, wetness, wheel);
    }
}
