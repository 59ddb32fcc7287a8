using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Trucks;

namespace FOZ.Content.Places;

/// <summary>Everything that stands still in a garage or the yard, as it lies in the package.</summary>
public sealed class PlacePlan : DataAsset
{
    public List<Piece> Pieces = [];

    public struct Piece(string mesh, string material, bool castsShadows)
    {
        public string Mesh = mesh,
            Material = material;
        public bool CastsShadows = castsShadows;
    }

    /// <param name="shading">The things that throw shadows.</param>
    /// <param name="open">
    /// The things that let the light through: a garage is lit from above, as if it had no roof.
    /// </param>
    public static void Save(Workbench bench, string path, Scenery shading, Scenery open)
    {
        var plan = new PlacePlan();
        foreach (var scenery in (Scenery[])[shading, open])
        foreach (var (material, forms) in scenery.Meshes())
        {
            plan.Pieces.Add(new Piece($"{path}/{plan.Pieces.Count} {material}", material, scenery == shading));
            bench.AddMesh(plan.Pieces[^1].Mesh, forms[0]);
        }
        bench.AddData(path, plan);
    }

    public static T Load<T>(string path)
        where T : EngineObject =>
        AssetStore.Load<T>(path) ?? throw new KeyNotFoundException($"\"{path}\" is missing; regenerate the content.");

    /// <summary>Begins to read a place's meshes, and the pictures that all places have in common.</summary>
    public static void Prepare(string path)
    {
        AssetStore.LoadAllAsync<Mesh>(AssetStore.Resources, path);
        AssetStore.LoadAllAsync<Texture>(AssetStore.Resources, PlaceMaterials.PathOf(""));
        foreach (string skin in TruckMaterials.Skins)
            AssetStore.LoadAllAsync<Texture>(AssetStore.Resources, skin);
    }

    /// <returns>The share that is done, after each piece.</returns>
    public IEnumerable<float> Build(Placement parent)
    {
        foreach (var (number, piece) in Pieces.Index())
        {
            SceneObject thing = Markers.Add(parent, piece.Material).SceneObject;
            if (!piece.CastsShadows)
                thing.Layer = LayerTable.Garage; // includes the floor, on which projected shadows fall
            thing.AddComponent<MeshHolder>().SharedMesh = Load<Mesh>(piece.Mesh);
            var renderer = thing.AddComponent<MeshRenderer>();
            renderer.SharedMaterial = PlaceMaterials.Of(piece.Material);
            renderer.CastsShadows = piece.CastsShadows;
            yield return (number + 1f) / Pieces.Count;
        }
    }
}
