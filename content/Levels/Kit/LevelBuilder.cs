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
    public const string GroundHeights = "/Ground", RoughHeights = "/Rough heights", DirtColors = "/Dirt colours";

    // A piece of ground is 40 m long, and gets its coarsest form about 60 m away.
    private const float NearShare = 0.5f;
    private const int SettlingSteps = 80;

    /// <summary>Sets sun, sky, haze and effects.</summary>
    protected abstract void SetMood();

    /// <summary>Gives the venue's earth its own colours.</summary>
    protected virtual void ColorGround(Material ground) { }

    public IEnumerable<float> Build(Scene scene)
    {
        var plan = Load<LevelPlan>(path);
        yield return 0.05f;
        MakeGround(Load<HeightMap>(path + GroundHeights), Load<SurfaceColorMap>(path + DirtColors));
        yield return 0.3f;
        foreach (var piece in plan.Pieces)
            if (LevelMaterials.IsGround(piece.Material)) ColorGround(LevelMaterials.Of(piece.Material));
        var life = new LevelLife();
        for (int i = 0; i < plan.Pieces.Count; i++)
        {
            life.Give(MakePiece(plan.Pieces[i]), plan.Pieces[i]);
            yield return 0.3f + 0.65f * i / plan.Pieces.Count;
        }
        foreach (var block in plan.Blocks) MakeBlock(block);
        foreach (var pond in plan.Ponds) LevelLife.AddPond(pond);
        foreach (var thing in plan.Things) TemplateStore.Make(thing.Template).Placement.SetPose(thing.Position, thing.Rotation);
        LevelMarkers.Add(plan, Load<HeightMapData>(path + RoughHeights));
        SetMood(); // last, since the former scene shows until now
    }

    public void Finish(Scene scene)
    {
        foreach (var line in scene.Roots.SelectMany(root => root.GetComponents<RacingLine>())) line.RegenerateTrack();
        // What stands loose comes to rest and falls asleep now, and not in the first seconds of a run.
        for (int i = 0; i < SettlingSteps; i++) PhysicsWorld.StepNow();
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
        new SceneObject("Effects") { Layer = GameLayers.PostProcessingLayer }.AddComponent<PostVolume>().SharedProfile = profile;
    }

    /// <summary>The solid ground: as fine everywhere as what is drawn is at its finest, and not seen itself.</summary>
    private static void MakeGround(HeightMap heights, SurfaceColorMap colors)
    {
        var ground = new SceneObject("Ground") { Layer = LayerTable.T4m, Tag = "Ground" };
        ground.AddComponent<MeshCollider>().Mesh = GroundMesher.Solid(heights);
        var surface = ground.AddComponent<Surface>();
        (surface.drag, surface.colorMap) = (0.5f, colors);
    }

    private static SceneObject MakePiece(LevelPlan.Piece piece)
    {
        var thing = new SceneObject(piece.Mesh[(piece.Mesh.LastIndexOf('/') + 1)..]) { Layer = piece.Layer };
        thing.Placement.SetPose(piece.Position, piece.Rotation);
        var renderer = Show(thing, piece.Mesh, piece.Material, piece.CastsShadows);
        if (piece.Coarser.Count > 0)
        {
            var forms = piece.Coarser.Select(mesh => Show(new SceneObject("Coarse") { Layer = piece.Layer }, mesh, piece.Material, piece.CastsShadows))
                .Prepend(renderer).ToArray();
            foreach (var form in forms[1..]) form.Placement.SetParent(thing.Placement, false);
            var shares = new float[forms.Length]; // the finest form and the last one serve all distances
            shares.AsSpan(1, forms.Length - 2).Fill(NearShare);
            thing.AddComponent<LevelGroup>().Set(shares, [.. forms.Select(form => new[] { form })]);
        }
        if (piece.Mass > 0f)
        {
            // Smooth and slow to roll, or a truck would climb it instead of pushing it.
            thing.AddComponent<MeshCollider>().Friction = 0.1f;
            var body = thing.AddComponent<PhysicsBody>();
            (body.Mass, body.AngularDrag) = (piece.Mass, 2f);
            thing.AddComponent<Destructable>();
        }
        if (piece.Spin != 0f) thing.AddComponent<Spinning>().DegreesPerSecond = piece.Spin;
        return thing;
    }

    internal static MeshRenderer Show(SceneObject thing, string mesh, string material, bool castsShadows = true)
    {
        thing.AddComponent<MeshHolder>().SharedMesh = Load<Mesh>(mesh);
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = LevelMaterials.Of(material);
        renderer.CastsShadows = castsShadows;
        return renderer;
    }

    private static void MakeBlock(LevelPlan.Block block)
    {
        var thing = new SceneObject("Block") { Layer = block.Layer };
        thing.Placement.SetPose(block.Position, block.Rotation);
        thing.AddComponent<BoxCollider>().Size = block.Size;
    }

    internal static T Load<T>(string path) where T : EngineObject =>
        AssetStore.Load<T>(path) ?? throw new KeyNotFoundException($"\"{path}\" is missing; make the content again.");
}
