/*
 * Plays a fixed series of stages on one truck and pauses the iterator whenever a view is ready, so
 * the caller must read the screen before asking for the next. Nothing happens until it is
 * enumerated. Stages build on each other through the shared truck variable, so their order
 * matters. Abuse supplies the crashes, while Survive, Lose and Cover wrap the steps that several
 * stages need.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>
/// Shows the life of one truck, from the front and from behind: hit, wrecked, loaded again, muddied, washed and
/// repaired.
/// </summary>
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
        record.With<ExhaustData>(2).With<SuperchargerData>(2).Block!.Wear = 0.7f;
        VehicleTruck truck = TestTrucks.Make(record, Vector3.Zero);
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.FieldOfView = 28f;

        (string Name, Action Live)[] stages = [("New", () => Abuse.SetDown(truck)), ("Revving", () =>
            {
                // The throttle stays down until the next stage, whose SetDown calls Hold again.
                truck.Hold(throttle: 1f);
                EngineLoop.Advance(0.4f);
                foreach (
                    var flame in truck.gameObject.GetComponentsInChildrenStartingWith<ParticleEntity>("ExhaustFlame")
                )
                    flame.Play();
                EngineLoop.Advance(0.1f);
            }), ("Impact", () => Abuse.HitWall(truck, 16f, angle: -15f, secondsAfter: 0.1f)), ("Wall", () => Abuse.SetDown(truck)), ("Roll", () => Survive(() => Abuse.Roll(truck))), ("Abuse", () => Survive(() => Abuse.HardRun(truck))), ("Reloaded", () =>
            {
                truck.Destroy();
                // Assigns the captured variable, so that later stages and the camera follow the
                // new truck.
                Survive(() => truck = TestTrucks.Make(record, Vector3.Zero));
            }), ("Muddy", () => Cover(truck, mud: 0.9f, wetness: 0.3f)), ("Washed", () => Cover(truck, WheelEffectsController.PANEL_CLEANING_MIN, wetness: 1f)), ("Repaired", () =>
            {
                Cover(truck, 0f, 0f);
                // The repair isn't awaited here; the frames of the next two seconds give it time
                // to go on.
                AsyncErrorHandling.WrapErrors(truck.Repair(record.EquippedParts(), 1f, 0f));
                EngineLoop.Advance(2f);
            }), ("Wheel", () => Lose(() => truck.BreakWheel(1))), ("Axle", () => Lose(() => truck.BreakAxle(1)))];
        foreach (var (name, live) in stages)
        {
            // Stages run many frames, which need not be drawn.
            camera.Enabled = false;
            live();
            // An unwanted stage has been lived through all the same, since later ones start from
            // its damage.
            if (!isWanted(Folder + name))
                continue;

            camera.Enabled = true;
            // Offsets along the world's axes; a truck that was set down looks along z, so the
            // first is its front.
            foreach (Vector3 from in (Vector3[])[new(6f, 4.4f, 8.5f), new(-7.5f, 4.8f, -7.5f)])
            {
                camera.Placement.Position = truck.Placement.Position + from;
                camera.Placement.LookAt(truck.Placement.Position + Vector3.UnitY * 1.6f);
                // No time passes, so both views show the same moment. The second frame lets
                // reflections catch up, as in Sheet.
                EngineLoop.Frame(0.0);
                EngineLoop.Frame(0.0);
                yield return name;
            }
        }

        void Survive(Action abuse)
        {
            abuse();
            Abuse.SetDown(truck);
        }

        void Lose(Action part)
        {
            // The part breaks off while the truck rolls, then has 1.5 seconds to come away. The
            // truck isn't set down afterwards, so the axle breaks on a truck that has already lost
            // a wheel.
            truck.SetRolling(4f);
            part();
            EngineLoop.Advance(1.5f);
        }
    }

    public static void Cover(VehicleTruck truck, float mud, float wetness)
    {
        truck.SetBodyCoverage(mud, wetness);
        for (int wheel = 0; wheel < 4; wheel++)
            truck.SetWheelCoverage(mud, wetness, wheel);
        EngineLoop.Advance(0.2f);
    }
}
