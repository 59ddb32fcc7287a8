using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>Builds the scene of one course: its venue's landscape, and its own plan and ground within that.</summary>
public sealed class LevelBuilder(Venue venue, CourseKind kind) : ISceneBuilder
{
    /// <summary>Endings that are added to the path of a course's plan.</summary>
    public const string GroundHeights = "/Ground",
        RoughHeights = "/Rough heights",
        DirtColors = "/Dirt colours";

    private const int SettlingSteps = 60;
    private const float RollingDrag = 0.5f;
    private const float Smooth = 0.07f; // friction of all that trucks slide along: with more of it their noses turn into a wall, with none they climb it

    // The smallest share of the picture's height at which each form is shown. A piece of ground is 48 m long: it is
    // finest up to 75 m away, and coarsest from 90 m on.
    private static readonly float[] groundShares = [0.55f, 0.46f, 0f],
        mudShares = [0.8f, 0f];

    private LevelAssets assets = null!;
    private ParticleEmitter[] smoke = [];

    public Task Ready() => ContentCare.CheckVenue(venue.Package);

    public IEnumerable<float> Build(Scene scene)
    {
        assets = LevelAssets.Of(venue);
        LevelPlan land = null!,
            course = null!;
        Mesh solid = null!;
        SurfaceColorMap dirt = null!;
        HeightMapData rough = null!;
        Parallel.Invoke(
            () => land = assets.DataAt<LevelPlan>(LandMaker.Path),
            () => course = assets.DataAt<LevelPlan>(kind.ToString()),
            () => solid = GroundMesher.Solid(assets.HeightsAt(kind + GroundHeights)),
            () => dirt = assets.DataAt<SurfaceColorMap>(kind + DirtColors),
            () => rough = assets.DataAt<HeightMapData>(kind + RoughHeights)
        );
        LevelPlan.Piece[] pieces =
        [
            .. land.Pieces.Where(piece => piece.GivesWayTo != Grounds.PlotOf(kind)),
            .. course.Pieces,
        ];
        yield return 0.05f;
        HashSet<string> finest =
            LevelGroup.FinestLevel == 0 ? [] : [.. pieces.Where(HasUnseenForm).Select(piece => piece.Mesh)];
        assets.ReadMeshes(
            [
                .. pieces
                    .SelectMany(piece => piece.Coarser.Prepend(piece.Mesh))
                    .Concat(course.Ponds.Select(pond => pond.Mesh))
                    .Distinct(),
            ],
            finest.Contains
        );
        assets.ReadPictures(pieces.Select(piece => piece.Material));
        yield return 0.3f;
        MakeGround(solid, dirt);
        var life = new LevelLife(venue, assets);
        for (int i = 0; i < pieces.Length; i++)
        {
            life.Give(MakePiece(pieces[i], isOnCourse: i >= pieces.Length - course.Pieces.Count), pieces[i]);
            yield return 0.4f + 0.55f * i / pieces.Length;
        }
        foreach (var block in land.Blocks.Concat(course.Blocks))
            MakeBlock(block);
        foreach (var pond in course.Ponds)
            life.AddPond(pond);
        smoke = [.. land.Plumes.Select(plume => LevelEffects.Smoke(plume))];
        if (venue.Mood.Motes is { } motes)
            life.AddMotes(motes);
        foreach (var thing in course.Things)
            TemplateStore.Make(thing.Template).Placement.SetPose(thing.Position, thing.Rotation);
        LevelMarkers.Add(course, rough);
        venue.Mood.Apply(); // last, since the previous scene is visible until now
    }

    public void Finish(Scene scene)
    {
        foreach (var line in scene.Roots.SelectMany(root => root.GetComponents<RacingLine>()))
            line.RegenerateTrack();
        // The colour of the mud that trucks carry and leave on the ground, until they have been in the mud here.
        Shader.Globals.SetColor(Shader.IdOf("_MudColor"), (venue.Soil.Mud * 0.7f).WithAlpha(1f));
        // Ponds have made materials of their own by now.
        venue.Soil.Dye(LevelMaterials.Of(LevelMaterials.Water), venue.Mood.Glitter);
        foreach (var pond in scene.Roots.Where(root => root.Layer == LayerTable.Water))
        foreach (var surface in pond.GetComponentsInChildren<MeshRenderer>())
            venue.Soil.Dye(surface.SharedMaterial!, venue.Mood.Glitter);
        foreach (var plume in smoke)
            plume.Advance(LevelEffects.SmokeLasts); // they have been burning all day
        // Loose things come to rest and fall asleep now rather than in the first seconds of a run.
        for (int i = 0; i < SettlingSteps; i++)
            PhysicsWorld.StepNow();
    }

    internal static MeshRenderer Show(SceneObject thing, Mesh mesh, Material material, bool castsShadows = true)
    {
        thing.AddComponent<MeshHolder>().SharedMesh = mesh;
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        renderer.CastsShadows = castsShadows;
        return renderer;
    }

    /// <summary>Loads an asset that all venues share.</summary>
    internal static T Load<T>(string path)
        where T : EngineObject =>
        AssetStore.Load<T>(path) ?? throw new KeyNotFoundException($"\"{path}\" is missing; regenerate the content.");

    /// <summary>
    /// Makes the solid ground. It isn't drawn itself, and is as fine everywhere as the drawn ground at its finest.
    /// </summary>
    private void MakeGround(Mesh solid, SurfaceColorMap dirt)
    {
        var ground = new SceneObject("Ground") { Layer = LayerTable.T4m, Tag = "Ground" };
        ground.AddComponent<MeshCollider>().Mesh = assets.Own("Solid ground", solid);
        var surface = ground.AddComponent<Surface>();
        surface.drag = RollingDrag;
        surface.colorMap = dirt;
        surface.crumbles = venue.Soil.Crumbles;
    }

    private SceneObject MakePiece(LevelPlan.Piece piece, bool isOnCourse)
    {
        int layer = piece.Kind == PieceKind.Ground ? LayerTable.T4m : piece.Layer; // the layer on which projected shadows fall
        var thing = new SceneObject(piece.Material) { Layer = layer };
        thing.Placement.SetPose(piece.Position, piece.Rotation);
        Material material = assets.MaterialOf(piece.Material);
        List<MeshRenderer[]> forms =
        [
            [Show(thing, assets.MeshAt(piece.Mesh), material, piece.CastsShadows)],
        ];
        foreach (Mesh mesh in piece.Coarser.Select(assets.MeshAt))
        {
            if (mesh.VertexCount == 0)
            {
                forms.Add([]);
                continue;
            }
            var form = new SceneObject("Coarse") { Layer = layer };
            form.Placement.SetParent(thing.Placement, keepWorldPlacement: false);
            forms.Add([Show(form, mesh, material, piece.CastsShadows)]);
        }
        if (forms.Count > 1)
        {
            var group = thing.AddComponent<LevelGroup>();
            group.KeepsFinest = piece.Kind == PieceKind.Mud; // only that form takes ruts
            group.Set(
                piece.Kind switch
                {
                    PieceKind.Ground => groundShares,
                    PieceKind.Mud => mudShares,
                    _ => SceneryShares(forms, piece.Afar),
                },
                [.. forms]
            );
        }
        if (piece.Spin != 0f)
        {
            thing.AddComponent<Spinning>().DegreesPerSecond = piece.Spin;
            forms[0][0].IsTooNearToMirror = isOnCourse; // or ponds would show a ring of fire twice
        }
        if (piece.Swing != 0f)
            thing.AddComponent<Swinging>().Degrees = piece.Swing;
        if (piece.Route.Length > 0)
        {
            var journey = thing.AddComponent<Travelling>();
            journey.Route = piece.Route;
            journey.MetresPerSecond = piece.Pace;
            journey.Along = piece.Along;
        }
        if (piece.Smoke.Width > 0f)
            LevelEffects.Smoke(piece.Smoke, thing.Placement);
        return thing;
    }

    // Weak machines show only the coarser forms. Ruts are pressed into the finest one, whatever the settings.
    private static bool HasUnseenForm(LevelPlan.Piece piece) => piece.Coarser.Count > 0 && piece.Kind != PieceKind.Mud;

    // At fine settings the first form is shown at any distance. Weak machines change from the second one to the third,
    // if there is one.
    private static float[] SceneryShares(List<MeshRenderer[]> forms, float afar)
    {
        Vector3 size = forms[0][0].Bounds.Size;
        return forms.Count == 2 ? [0f, 0f] : [0f, MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * 0.85f / afar, 0f];
    }

    private static void MakeBlock(LevelPlan.Block block)
    {
        var thing = new SceneObject(block.IsDriven ? "Deck" : "Block") { Layer = block.Layer };
        thing.Placement.SetPose(block.Position, block.Rotation);
        var box = thing.AddComponent<BoxCollider>();
        box.Size = block.Size;
        if (block.IsDriven)
            thing.AddComponent<Surface>().drag = RollingDrag;
        else
            box.Friction = Smooth;
    }
}
