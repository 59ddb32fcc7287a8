using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// Makes as many pieces as a truck has, with 100,000 vertices, each with a mesh and a material of its own: all of them,
/// and then one, which has to fit into the slice of a frame.
/// </summary>
internal static class Templates
{
    private const int Parts = 39,
        Squares = 50; // 2,601 vertices a part

    public static IEnumerable<Figure> Run()
    {
        var (truck, part) = Measure.InEngine(() =>
        {
            var panel = Terrain.Make(Squares);
            panel.RecalculateNormals();
            var paint = new Material("Game/Car/CarShaderPaintable");
            TemplateStore.Register("Benchmarks/Part", root =>
            {
                root.AddComponent<MeshHolder>().SharedMesh = panel;
                root.AddComponent<MeshRenderer>().SharedMaterial = paint;
                root.AddComponent<BoxCollider>();
            });
            void Make(int parts)
            {
                var truck = new SceneObject("Truck");
                for (int i = 0; i < parts; i++)
                {
                    var made = TemplateStore.Make("Benchmarks/Part", truck.Placement);
                    _ = made.GetComponent<MeshHolder>()!.Mesh;
                    _ = made.GetComponent<MeshRenderer>()!.Material;
                }
                EngineObject.DestroyNow(truck);
            }
            return (Measure.Best(() => Make(Parts)), Measure.Best(() => Make(1), runs: 50));
        });
        yield return new Figure("templates", truck * 1000, "ms") { Budget = 300 };
        yield return new Figure("templates-slice", part * 1000, "ms") { Budget = 4 };
    }
}
