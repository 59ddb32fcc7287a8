using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// Decals on the 40 meshes of a truck: two projected onto all of them while they are being moved, then baking, where a pass
/// can't be divided and so has to fit into the slice of a frame.
/// </summary>
internal static class Decals
{
    private const int Meshes = 40, BakePasses = 2000;

    public static IEnumerable<Figure> Run()
    {
        var (live, bake) = Measure.InEngine(() => (Project(), Bake()), draws: true);
        yield return new Figure("decal-live", live * 1000, "ms") { Budget = 0.5 };
        yield return new Figure("decal-bake", bake * 1000 / BakePasses, "ms/pass") { Budget = 4 };
    }

    private static double Project()
    {
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        var paint = new Material("Standard");
        for (int i = 0; i < Meshes; i++)
        {
            var panel = new SceneObject("Panel");
            panel.Placement.Position = new Vector3(i % 8 - 4f, i / 8 - 2f, 30f);
            panel.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
            panel.AddComponent<MeshRenderer>().SharedMaterial = paint;
        }
        var projectors = new Projector[2];
        for (int i = 0; i < projectors.Length; i++)
        {
            projectors[i] = new SceneObject("Decal").AddComponent<Projector>();
            (projectors[i].Far, projectors[i].HalfHeight, projectors[i].Material) = (100f, 10f, MakeDecal());
        }
        EngineLoop.Frame(0.01); // makes the camera's view and compiles
        var features = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.WritesScreenColors);
        return Measure.BestCalls(() =>
        {
            foreach (var projector in projectors) projector.Draw(camera.View, LayerTable.AllLayers, features);
        });
    }

    private static double Bake()
    {
        var decal = MakeDecal();
        decal.Keywords.Set("RENDER_TEXTURE", true);
        var panel = Terrain.Make(squares: 20);
        panel.Uvs = Array.ConvertAll(panel.Positions, point => new Vector2(point.X, point.Z) / 20f + new Vector2(0.5f));
        var skins = new RenderTexture[Meshes];
        for (int i = 0; i < Meshes; i++) skins[i] = new RenderTexture(64, 64);
        return Measure.BestCalls(() =>
        {
            for (int pass = 0; pass < BakePasses; pass++)
                using (Drawing.Into(skins[pass % Meshes])) Drawing.MeshByUv(panel, Matrix4x4.Identity, decal);
        }, runs: 3);
    }

    private static Material MakeDecal()
    {
        var decal = new Material("Game/Projector/Decal");
        decal.Values.SetTexture("_DecalMap", new Texture(64, 64));
        return decal;
    }
}
