/*
 * Lines up five ready meshes on a rough plane, the first three as teal paint and the last two as
 * grey metal. Each gets its own material, since colour, gloss and metal differ along the row.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>The ready meshes on the ground, from smooth to rough and from paint to metal.</summary>
public sealed class ShapesScene : GalleryScene
{
    protected override void Build()
    {
        LookFrom(new Vector3(0f, 2.2f, -9f), new Vector3(0f, 0.8f, 0f));
        var ground = new Material("Standard") { Color = Color.Hex(0xA98262) };
        ground.Values.SetFloat("_Glossiness", 0.1f);
        Show(MeshShapes.Plane, ground, Vector3.Zero, new Vector3(20f, 1f, 20f));
        Mesh[] shapes = [MeshShapes.Sphere, MeshShapes.Box, MeshShapes.Capsule, MeshShapes.Sphere, MeshShapes.Sphere];
        for (int i = 0; i < shapes.Length; i++)
        {
            var material = new Material("Standard") { Color = i < 3 ? Color.Hex(0x1F9E96) : Color.Hex(0xC9C9C4) };
            // The remainder restarts the gloss at the first metal: 0.9, 0.6, 0.3 for paint, then
            // 0.9 and 0.6.
            material.Values.SetFloat("_Glossiness", 0.9f - i % 3 * 0.3f);
            material.Values.SetFloat("_Metallic", i < 3 ? 0f : 1f);
            // The capsule at index 2 has its centre at height 1, the others at 0.5.
            Show(shapes[i], material, new Vector3((i - 2) * 1.6f, i == 2 ? 1f : 0.5f, 0f));
        }
    }
}
