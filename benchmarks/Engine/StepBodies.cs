/*
 * Times physics steps under a steady load. Run places terrain, two trucks from RayTruck and the
 * bodies from Scatter, lets them fall and settle, and then times blocks of 50 frames.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>A step with two trucks and 150 loose bodies, none of them asleep.</summary>
internal static class StepBodies
{
    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(() =>
        {
            Terrain.Place(200);
            RayTruck.Make(new Vector3(-20f, 3f, 0f));
            RayTruck.Make(new Vector3(20f, 3f, 0f));
            Scatter(150);
            // 200 frames pass untimed, so that the first fall doesn't enter the result. Each frame
            // lasts one step length.
            for (int i = 0; i < 200; i++)
                EngineLoop.Frame(Clock.StepLength);
            return Measure.Best(() =>
                {
                    for (int i = 0; i < 50; i++)
                        EngineLoop.Frame(Clock.StepLength);
                }) / 50;
        });
        yield return new Figure("step-150-bodies", seconds * 1000, "ms") { Budget = 2 };
    }

    /// <summary>Boxes and balls, some of them in heaps.</summary>
    public static void Scatter(int count)
    {
        for (int i = 0; i < count; i++)
        {
            var body = new SceneObject("Body", active: false) { Layer = LayerTable.Dynamic };
            // Layers of 10 by 7, two units apart: i = 70 comes back to the x and z of i = 0 but
            // one unit higher. The x from -10 to 8 keeps clear of the trucks at -20 and 20.
            body.Placement.Position = new Vector3(i % 10 * 2f - 10f, 3f + i / 70, i / 10 % 7 * 2f - 7f);
            if (i % 3 == 0)
                body.AddComponent<SphereCollider>();
            else
                body.AddComponent<BoxCollider>();
            // Without sleep, resting bodies go on costing their full share of the step.
            body.AddComponent<PhysicsBody>().MaySleep = false;
            body.SetActive(true);
        }
    }
}
