using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>Builds a level from its plan and its ground. What is special about a venue, its light above all, is said by the venue.</summary>
/// <param name="path">Of the plan; the ground's heights lie below it.</param>
public abstract class LevelBuilder(string path) : ISceneBuilder
{
    /// <summary>Added to the plan's path.</summary>
    public const string GroundHeights = "/Ground", RoughHeights = "/Rough heights";

    // A piece of ground is 40 m long, and gets its coarsest form about 60 m away.
    private const float NearShare = 0.5f;

    /// <summary>Sets sun, sky, haze and effects.</summary>
    protected abstract void SetMood();

    /// <summary>Gives the venue's earth its own colours.</summary>
    protected virtual void ColorGround(Material ground) { }

    public IEnumerable<float> Build(Scene scene)
    {
        var plan = Load<LevelPlan>(path);
        yield return 0.05f;
        MakeGround(Load<HeightMap>(path + GroundHeights));
        yield return 0.3f;
        foreach (var piece in plan.Pieces)
            if (LevelMaterials.IsGround(piece.Material)) ColorGround(LevelMaterials.Of(piece.Material));
        for (int i = 0; i < plan.Pieces.Count; i++)
        {
            MakePiece(plan.Pieces[i]);
            yield return 0.3f + 0.65f * i / plan.Pieces.Count;
        }
        foreach (var block in plan.Blocks) MakeBlock(block);
        LevelMarkers.Add(plan, Load<HeightMapData>(path + RoughHeights));
        SetMood(); // last, since the former scene shows until now
    }

    public void Finish(Scene scene)
    {
        foreach (var line in scene.Roots.SelectMany(root => root.GetComponents<RacingLine>())) line.RegenerateTrack();
    }

    /// <summary>What lenses and eyes do with the light of this place.</summary>
    protected static void AddEffects(params ReadOnlySpan<EffectSettings> effects)
    {
        var profile = new EffectProfile();
        foreach (var effect in effects)
        {
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        new SceneObject("Effects").AddComponent<PostVolume>().SharedProfile = profile;
    }

    /// <summary>The solid ground: as fine everywhere as what is drawn is at its finest, and not seen itself.</summary>
    private static void MakeGround(HeightMap heights)
    {
        var ground = new SceneObject("Ground") { Layer = LayerTable.T4m, Tag = "Ground" };
        ground.AddComponent<MeshCollider>().Mesh = GroundMesher.Solid(heights);
        ground.AddComponent<Surface>().drag = 0.5f;
    }

    private static void MakePiece(LevelPlan.Piece piece)
    {
        var thing = new SceneObject(piece.Mesh[(piece.Mesh.LastIndexOf('/') + 1)..]) { Layer = piece.Layer };
        thing.Placement.SetPose(piece.Position, piece.Rotation);
        var renderer = Show(thing, piece.Mesh, piece);
        if (piece.Coarser.Count > 0)
        {
            var forms = piece.Coarser.Select(mesh => Show(new SceneObject("Coarse") { Layer = piece.Layer }, mesh, piece)).Prepend(renderer).ToArray();
            foreach (var form in forms[1..]) form.Placement.SetParent(thing.Placement, false);
            var shares = new float[forms.Length]; // the finest form and the last one serve all distances
            shares.AsSpan(1, forms.Length - 2).Fill(NearShare);
            thing.AddComponent<LevelGroup>().Set(shares, [.. forms.Select(form => new[] { form })]);
        }
        if (piece.IsSolid || piece.Mass > 0f) thing.AddComponent<MeshCollider>();
        if (piece.Mass > 0f) thing.AddComponent<PhysicsBody>().Mass = piece.Mass;
        if (piece.Spin != 0f) thing.AddComponent<Spinning>().DegreesPerSecond = piece.Spin;
    }

    private static MeshRenderer Show(SceneObject thing, string mesh, LevelPlan.Piece piece)
    {
        thing.AddComponent<MeshHolder>().SharedMesh = Load<Mesh>(mesh);
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = LevelMaterials.Of(piece.Material);
        renderer.CastsShadows = piece.CastsShadows;
        return renderer;
    }

    private static void MakeBlock(LevelPlan.Block block)
    {
        var thing = new SceneObject("Block") { Layer = block.Layer };
        thing.Placement.SetPose(block.Position, block.Rotation);
        thing.AddComponent<BoxCollider>().Size = block.Size;
    }

    private static T Load<T>(string path) where T : EngineObject =>
        AssetStore.Load<T>(path) ?? throw new KeyNotFoundException($"\"{path}\" is missing; make the content again.");
}
