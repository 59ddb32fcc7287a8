/*
 * Builds the pick-up's meshes, part plans and pictures as a list of tasks, each writing its
 * results to the workbench it is given. Tasks pass nothing to one another: the panel layout and
 * the typeface are worked out again wherever they are needed. Gear and panels both go through
 * AddModels, which makes a kind at each level of detail, bakes shade into its meshes and stores
 * them with a plan. Panels also get their place in the shared picture before meshing, and damage
 * data afterwards.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

/// <summary>Makes the parts of the pick-up, at all levels of detail, and their pictures.</summary>
public sealed class PickupContent : IContentMaker
{
    public const string TyreHullPath = PartCatalogue.Folder + "TyreHull", CameraPointsPath = PartCatalogue.Folder + "CameraPoints";

    private const int PanelPictureSize = 2048;

    public IEnumerable<ContentTask> Tasks =>
    [
        new("Pickup gear picture", AddGearPictures),
        new("Pickup tyre picture", bench => AddSkin(bench, "Trucks/Tyre", GearPictures.Tyre(Lettering(bench)))),
        new("Pickup panel pictures", AddPanelPictures),
        new("Tyre tread picture", bench => bench.AddPicture("Effects/TyreTread", TreadPicture.Pixels(), TreadPicture.Size, TreadPicture.Size)),
        new("Pickup colliders", bench =>
        {
            // PickupHulls.Register loads the collider mesh by this same constant, so the two must
            // keep using one name.
            bench.AddMesh(PickupHulls.Bare, PickupHulls.Body(hasCanopy: false));
            bench.AddMesh(PickupHulls.WithCanopy, PickupHulls.Body(hasCanopy: true));
        }),
        new("Parts: what they share", bench =>
        {
            bench.AddMesh(TyreHullPath, PickupHulls.Tyre());
            bench.AddData(CameraPointsPath, new CameraPoints());
        }, GameAssetBundles.AllParts),
        .. PartCatalogue.All.Select(kind => new ContentTask($"Parts: {kind.Name}",
            kind.IsPanel ? bench => AddPanels(bench, kind) : bench => AddGear(bench, kind), GameAssetBundles.AllParts)),
    ];

    /// <summary>Where the paint of every panel lies in the picture that they share.</summary>
    public static PanelLayout LayOutPanels() => new(FinestPanels());

    private static void AddGear(Workbench bench, PartKind kind) => AddModels(bench, kind, _ => { }, (_, _) => { });

    private static void AddPanels(Workbench bench, PartKind kind)
    {
        // Comes from the finest first models whatever is built here, so variants and coarse levels
        // find their paint where the picture has it.
        PanelLayout layout = LayOutPanels();
        DamageSkeletonSetup setup = PickupHulls.Skeletons();
        PanelDamage.AddSkeleton(bench, kind, setup);
        // Apply changes the shape in place: its result is dropped here, and the mesh is cut from
        // that same shape later.
        AddModels(bench, kind, panel => layout.Apply(kind.Name, panel.Shape!), (path, mesh) => PanelDamage.Make(bench, path, mesh, kind, setup));
    }

    /// <param name="prepare">Gets each part before it is cut into triangles.</param>
    /// <param name="finish">Gets each finished mesh with its path.</param>
    private static void AddModels(Workbench bench, PartKind kind, Action<Part> prepare, Action<string, Mesh> finish)
    {
        for (int level = 0; level < ModelKit.Levels; level++)
        {
            var kit = new ModelKit(level);
            // Level 0 borrows the neighbours of level 1; from there on they match the level being
            // built. A kind without Around is shaded by its own pieces alone.
            Shape? neighbours = kind.Around?.Invoke(new ModelKit(Math.Max(level, 1))); // bolts throw no shade that counts
            (Mesh, Matrix4x4)[] around = neighbours is null ? [] : [(Mesher.Build(neighbours, "").Mesh, Matrix4x4.Identity)];
            // Models of one kind are built side by side, so prepare and finish may be called from
            // several threads at once. ForEach waits for them all, so levels still follow one
            // another.
            Parallel.ForEach(kind.Models, model =>
            {
                Part part = model.Make(kit);
                prepare(part);
                string path = PartModel.AtLevel(model.Name, kit.Level);
                var (plan, pieces) = PartPlan.Of(part, path);
                // Clear pieces throw no shade, yet the loop below still bakes shade into them.
                var shade = new Occlusion([.. around, .. pieces.Where(piece => !piece.IsClear).Select(piece => (piece.Mesh, piece.Place))]);
                // Pieces with one path share one mesh. If four do, the first is baked where it
                // stands and the other three show the same shade.
                foreach (var piece in pieces.DistinctBy(piece => piece.Path))
                {
                    shade.Bake(piece.Mesh, piece.Place);
                    bench.AddMesh(piece.Path, piece.Mesh);
                    finish(piece.Path, piece.Mesh);
                }
                bench.AddData(path, plan);
            });
        }
    }

    private static void AddGearPictures(Workbench bench)
    {
        Skin sheet = GearPictures.Sheet(Lettering(bench));
        AddSkin(bench, "Trucks/Gear", sheet);
        bench.AddPicture("Trucks/GearChannels", GearPictures.ChannelShares(4, sheet.Height), 4, sheet.Height);
    }

    private static void AddPanelPictures(Workbench bench)
    {
        var panels = FinestPanels();
        var layout = new PanelLayout(panels);
        var map = new SurfaceMap(PanelPictureSize, panels.Select(panel => (Mesher.Build(layout.Apply(panel.Name, panel.Shape), panel.Name).Mesh, 0)));
        AddSkin(bench, "Trucks/Pickup/Panels", PickupPictures.Ground(map));
        bench.AddPicture("Trucks/Pickup/Livery", PickupPictures.Livery(map, Lettering(bench)), map.Size, map.Size);
    }

    private static void AddSkin(Workbench bench, string path, Skin skin)
    {
        bench.AddPicture(path, skin.ColorPixels(), skin.Width, skin.Height);
        bench.AddPicture(path + "Bump", skin.NormalPixels(), skin.Width, skin.Height);
        bench.AddPicture(path + "Gloss", skin.GlossPixels(), skin.Width, skin.Height);
    }

    /// <summary>
    /// Models[0] decides the layout, so the order in PickupPanels matters: the four other hoods
    /// take their places from "Hood".
    /// </summary>
    private static (string Name, Shape Shape)[] FinestPanels() =>
        [.. PickupPanels.All.Select(kind => (kind.Name, kind.Models[0].Make(new ModelKit(0)).Shape!))];

    private static SKTypeface Lettering(Workbench bench) => SKTypeface.FromStream(new MemoryStream(bench.ReadSource("Fonts/anton.ttf")));
}
