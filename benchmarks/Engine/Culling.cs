/*
 * Times whole frames of a scene with one camera and 2,000 boxes that share a mesh and a material,
 * and reports the best of 500 runs in milliseconds.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// Finding and sorting what a camera sees of 2,000 renderers, three quarters of them in view; nothing is drawn.
/// </summary>
internal static class Culling
{
    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(() =>
        {
            new SceneObject("Camera").AddComponent<SceneCamera>().Placement.Position = new Vector3(0f, 0f, -60f);
            var material = new Material("Standard");
            for (int i = 0; i < 2000; i++)
            {
                var box = new SceneObject("Box");
                // The first 1,500 boxes fill a grid of 50 by 30 in front of the camera; the last
                // 500 start the rows anew at -200, behind the camera at -60.
                box.Placement.Position = new Vector3(i % 50 - 25, i / 50 % 30 - 15, i < 1500 ? 0f : -200f);
                box.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
                box.AddComponent<MeshRenderer>().SharedMaterial = material;
            }
            return Measure.Best(() => EngineLoop.Frame(0.001), runs: 500);
        });
        yield return new Figure("culling", seconds * 1000, "ms/frame") { Budget = 1 };
    }
}
