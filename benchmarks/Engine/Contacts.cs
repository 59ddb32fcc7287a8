/*
 * Times only the engine's own handling of contacts and triggers, on a scene of terrain, 100
 * scattered bodies and 20 trigger boxes. The scene first runs for 200 steps, and then the handling
 * is repeated on the contacts it has reached, without stepping the world again. The time is scaled
 * to 200 pairs, so the figure doesn't hang on how many there happen to be.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>What contacts and triggers cost on top of the library's step.</summary>
internal static class Contacts
{
    public static IEnumerable<Figure> Run()
    {
        int pairs = 0;
        double seconds = Measure.InEngine(() =>
        {
            Terrain.Place(100);
            StepBodies.Scatter(100);
            for (int i = 0; i < 20; i++)
            {
                // Created inactive so that layer, size and trigger flag are set before the box
                // takes part in physics.
                var gate = new SceneObject("Gate", active: false) { Layer = LayerTable.Dynamic };
                // Five columns 4 apart and four rows 3 apart.
                gate.Placement.Position = new Vector3(i % 5 * 4f - 10f, 1f, i / 5 * 3f - 7f);
                var box = gate.AddComponent<BoxCollider>();
                box.IsTrigger = true;
                box.Size = new Vector3(4f);
                gate.SetActive(true);
            }
            for (int i = 0; i < 200; i++)
                EngineLoop.Frame(Clock.StepLength);
            pairs = PhysicsWorld.Contacts.Count + PhysicsWorld.Triggers.Count;
            return Measure.Best(() =>
                {
                    for (int i = 0; i < 100; i++)
                    {
                        var contacts = PhysicsWorld.World.RawData.ActiveContacts;
                        PhysicsWorld.Contacts.BeginStep(contacts);
                        PhysicsWorld.Contacts.AddImpulses(contacts);
                        PhysicsWorld.Contacts.AddImpulses(contacts);
                        PhysicsWorld.Contacts.FinishStep();
                        PhysicsWorld.Triggers.Test();
                        PhysicsWorld.Contacts.Raise();
                        PhysicsWorld.Triggers.Raise();
                    }
                }) / 100;
        });
        // With 400 pairs, a pass of 0.0004 seconds gives 0.2 ms.
        yield return new Figure("contacts", seconds / pairs * 200 * 1000, "ms/200-pairs") { Budget = 0.2 };
    }
}
