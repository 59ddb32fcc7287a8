/*
 * Times how long a wheel takes to press a rut into fine mud, in microseconds a press. Place builds
 * a flat patch with a collider and a Mud component in a headless engine; Run then rolls a wheel
 * over it in 200 presses and keeps the fastest of 50 runs. The patch is not renewed between runs,
 * so the timed ones press mud that the untimed first run has already deformed.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// A wheel that ploughs through mud as fine as that of the courses: what each physics step costs, with its share of
/// showing it.
/// </summary>
internal static class MudPresses
{
    private const int Squares = 80,
        Presses = 200,
        PressesPerPicture = 8; // four wheels, two steps
    private const float Spacing = 0.375f;

    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(() =>
        {
            var mud = Place();
            var wheel = ImpactData.Circle(1000f, 0.77f, 1.08f, Vector3.UnitZ, 25f, 0f);
            return Measure.Best(
                () =>
                {
                    // Each press lies 0.1 further along z, from -9.9 to 10.
                    for (int i = 1; i <= Presses; i++)
                    {
                        mud.DeformAtPoint(
                            new Vector3(0f, 0f, i * 0.1f - 10f),
                            Vector3.UnitY,
                            wheel,
                            Clock.StepLength,
                            uploadMeshData: true,
                            recalculateNormals: true
                        );
                        // Every eighth press also applies the mesh, 25 times a run, so that cost
                        // is spread over all presses.
                        if (i % PressesPerPicture == 0)
                            mud.ApplyMeshDeformation();
                    }
                },
                runs: 50
            );
        });
        // A run of 2 ms over 200 presses gives 10 us, just the budget.
        yield return new Figure("mud-press", seconds / Presses * 1e6, "us") { Budget = 10 };
    }

    private static Mud Place()
    {
        Mesh solid = Terrain.Make(Squares);
        // Takes out the terrain's height before scaling, so the wheel meets level ground.
        solid.Positions = [.. solid.Positions.Select(point => point.SetY(0f) * Spacing)];
        solid.Colors = [.. Enumerable.Repeat(new Color32(255, 0, 0), solid.VertexCount)];
        solid.Uvs = new Vector2[solid.VertexCount];
        solid.RecalculateNormals();
        solid.RecalculateBounds();
        // Stays inactive until the fine mesh and both curves are set, so that Mud does not wake up
        // without them.
        var patch = new SceneObject("Patch", active: false) { Layer = LayerTable.T4m };
        patch.AddComponent<MeshCollider>().Mesh = solid;
        var mud = patch.AddComponent<Mud>();
        mud.Fine = new FineMud(solid);
        patch.AddComponent<MeshHolder>().Mesh = mud.Fine.Mesh;
        mud.verticalDisplacementCurve = new AnimationCurveObject(
            KeyCurve.Straight((0f, -0.8f), (0.25f, -0.8f), (1.05f, 0.2f), (1.45f, 0f))
        );
        mud.horizontalDisplacementCurve = new AnimationCurveObject(KeyCurve.Straight((0f, 0f)));
        patch.SetActive(true);
        EngineLoop.Frame(Clock.StepLength);
        return mud;
    }
}
