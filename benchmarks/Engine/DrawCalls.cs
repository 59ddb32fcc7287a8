/*
 * Compares a whole engine frame with a bare loop that issues the seen draws itself. Run enters the
 * engine once: Build fills the scene and hands back the materials and meshes, the engine's frame
 * is timed, and then the loop is timed over those same materials and meshes. The order matters,
 * since the bare loop relies on state that the last engine frame left behind. The two times become
 * one figure in milliseconds and one ratio.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// A frame with 2,000 renderers of which 1,500 are seen, against a loop that knows beforehand what to draw and only
/// hands it to the driver.
/// </summary>
internal static class DrawCalls
{
    /// <summary>
    /// Seen has to stay a multiple of Materials, because the bare loop changes material every Seen
    /// / Materials = 50 draws, and it equals the 50 by 30 grid that Place lays out.
    /// </summary>
    private const int Renderers = 2000,
        Seen = 1500,
        Materials = 30,
        Meshes = 20;

    public static IEnumerable<Figure> Run()
    {
        var (frame, bare) = Measure.InEngine(
            () =>
            {
                Quality.ShaderLevel = 250;
                // Shadows are off here because the bare loop asks for its shader features with
                // ShadowKind.Off too; both sides have to draw alike to be comparable.
                Quality.Shadows = ShadowKind.Off;
                Quality.ReflectsPlace = false;
                Quality.Samples = 0;
                var (materials, meshes) = Build();
                double frame = Measure.Best(
                    () =>
                    {
                        EngineLoop.Frame(1.0 / 60.0);
                        // Both timings end with this wait, so that work still queued for the card
                        // is paid for in the run that caused it.
                        Drawing.WaitForCard();
                    },
                    runs: 100
                );

                // The surroundings of the last frame still hold: only the drawing itself is repeated.
                var features = ShaderFeatures.For(
                    0,
                    ShadowKind.Off,
                    ShaderFeatures.WritesScreenColors | ShaderFeatures.HasHaze
                );
                double bare = Measure.Best(
                    () =>
                    {
                        Drawing.SetTarget(null);
                        for (int i = 0; i < Seen; i++)
                        {
                            // Whole-number division gives each material a block of 50 draws: i =
                            // 49 gives 0 and i = 50 gives 1.
                            var material = materials[i * Materials / Seen];
                            var program = material.Program(features, null);
                            // True at 0, 50, 100 and so on, just where the material index steps,
                            // so Use runs 30 times for 1500 draws.
                            if (i % (Seen / Materials) == 0)
                                program.Use(material, null);
                            program.Place(Place(i));
                            var mesh = meshes[i % Meshes];
                            mesh.Buffers.Bind(mesh);
                            mesh.Buffers.Draw(0);
                        }
                        Drawing.WaitForCard();
                    },
                    runs: 100
                );
                return (frame, bare);
            },
            draws: true
        );
        // The budget moves with the bare time: at 2 ms for the loop, the engine's frame may take 6
        // ms.
        yield return new Figure("draw-calls", frame * 1000, "ms/frame")
        {
            Other = bare * 1000,
            Budget = bare * 1000 + 4,
        };
        yield return new Figure("draw-calls ratio", frame / bare, "times the bare calls") { Budget = 1.5 };
    }

    private static (Material[], Mesh[]) Build()
    {
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.Clear = CameraClear.Color;
        camera.Placement.Position = new Vector3(0f, 0f, -60f);
        var materials = new Material[Materials];
        for (int i = 0; i < Materials; i++)
            materials[i] = new Material("Standard") { Color = new Color((float)i / Materials, 0.5f, 0.5f) };
        var meshes = new Mesh[Meshes];
        for (int i = 0; i < Meshes; i++)
            meshes[i] = MeshShapes.Box.Clone();
        for (int i = 0; i < Renderers; i++)
        {
            var box = new SceneObject("Box");
            box.Placement.LocalScale = new Vector3(0.01f);
            // Place repeats itself from 1500 on, so renderer 1500 has the x and y of renderer 0,
            // and only the shift along z parts them.
            box.Placement.Position = Place(i).Translation - (i < Seen ? default : new Vector3(0f, 0f, 200f)); // the rest stands behind the camera
            box.AddComponent<MeshHolder>().SharedMesh = meshes[i % Meshes];
            // Neighbours get different materials (0, 7, 14, 21, 28, 5 and so on), so the renderers
            // aren't made in the sorted order that the bare loop enjoys.
            box.AddComponent<MeshRenderer>().SharedMaterial = materials[i * 7 % Materials];
        }
        return (materials, meshes);
    }

    /// <summary>
    /// Fills rows of 50 from x = -25 and y = -15: i = 73 lands at x = -2, y = -14. Build and the
    /// bare loop share it, so both put the seen boxes in the same spots.
    /// </summary>
    private static Matrix4x4 Place(int i) =>
        Matrix4x4.CreateScale(0.01f) * Matrix4x4.CreateTranslation(i % 50 - 25, i / 50 % 30 - 15, 0f);
}
