/*
 * Makes the assets that trucks of any body need: the gear and tyre pictures, the tyre hull, the
 * camera points, and the meshes and plans of the parts that are not panels. Tasks lists the work,
 * with one task for each kind of part in PartCatalogue. AddModels does the main work: for each
 * level of detail it builds the parts, cuts them into pieces, bakes shade into the meshes and
 * stores them with a plan. PartTemplates later loads them by the same paths.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;

namespace FOZ.Content.Trucks;

/// <summary>Makes the parts that all bodies share, at all levels of detail, and their pictures.</summary>
public sealed class PartContent : IContentMaker
{
    /// <summary>
    /// Goes to the pixels and to the picture alike, since the two sizes have to agree.
    /// </summary>
    private const int TyreChannelHeight = 256;

    /// <summary>
    /// PartTemplates loads by these same constants, so storing and loading cannot drift apart.
    /// </summary>
    public const string TyreHullPath = PartCatalogue.Folder + "TyreHull",
        CameraPointsPath = PartCatalogue.Folder + "CameraPoints";

    /// <summary>
    /// Panels are left out because they belong to one body; the sets here fit all of them.
    /// </summary>
    public IEnumerable<ContentTask> Tasks =>
        [
            new("Gear picture", AddGearPictures),
            new("Tyre picture", bench =>
            {
                AddSkin(bench, "Trucks/Tyre", GearPictures.Tyre(Sketch.Lettering(bench)));
                bench.AddPicture(
                    "Trucks/TyreChannels",
                    GearPictures.TyreChannelShares(4, TyreChannelHeight),
                    4,
                    TyreChannelHeight
                );
            }),
            new("Tyre tread picture", bench =>
                bench.AddPicture("Effects/TyreTread", TreadPicture.Pixels(), TreadPicture.Size, TreadPicture.Size)
            ),
            new(
                "Parts: what they share",
                bench =>
                {
                    bench.AddMesh(TyreHullPath, BodyHulls.Tyre());
                    bench.AddData(CameraPointsPath, new CameraPoints());
                },
                GameAssetBundles.AllParts
            ),
            .. PartCatalogue
                .All.Where(kind => !kind.IsPanel)
                .Select(kind => new ContentTask(
                    $"Parts: {kind.Name}",
                    bench => AddGear(bench, kind),
                    GameAssetBundles.AllParts
                )),
        ];

    /// <param name="neighbours">The meshes that throw shade on the models, besides the models themselves.</param>
    /// <param name="prepare">Gets each part before it is cut into triangles.</param>
    /// <param name="finish">Gets each mesh with its path, and may change its colours.</param>
    internal static void AddModels(
        Workbench bench,
        PartModelSet kind,
        Mesh[] neighbours,
        Action<Part> prepare,
        Action<string, Mesh> finish
    )
    {
        (Mesh, Matrix4x4)[] around = Array.ConvertAll(neighbours, mesh => (mesh, Matrix4x4.Identity));
        // The bounds of each model at level 0, kept for the coarser levels. Models of one level
        // are made side by side, hence the concurrent kind.
        var finest = new ConcurrentDictionary<string, Bounds>();
        // The levels must stay the outer loop and run in order: level 0 has then noted all bounds
        // before level 1 asks for them.
        for (int level = 0; level < ModelKit.Levels; level++)
        {
            var kit = new ModelKit(level);
            // prepare, finish and the bench are called from several threads at once, so what a
            // caller passes in must bear that.
            Parallel.ForEach(kind.Models, model =>
            {
                Part part = model.Make(kit);
                prepare(part);
                string path = PartModel.AtLevel(model.Name, kit.Level);
                var (plan, pieces) = PartPlan.Of(part, path);
                // Clear pieces throw no shade, yet they are baked below like the others.
                var shade = new Occlusion([
                    .. around,
                    .. pieces.Where(piece => !piece.IsClear).Select(piece => (piece.Mesh, piece.Place)),
                ]);
                // The game measures rims and tyres by their meshes, and a truck must drive the same at every quality.
                if (!kind.IsPanel && pieces is [{ Mesh: var whole } first, ..] && first.Path == path)
                    whole.Bounds = finest.GetOrAdd(model.Name, whole.Bounds);
                // Pieces with the same path share a mesh, such as one used in several places. It
                // is baked and stored once, with the shade of its first place, though all of them
                // throw shade.
                foreach (var piece in pieces.DistinctBy(piece => piece.Path))
                {
                    // Comes first, so that the steps below work on the shaded mesh.
                    shade.Bake(piece.Mesh, piece.Place);
                    // The finest form is for close looks, and a panel may break and show what lay behind.
                    Mesh mesh = level == 0 || kind.IsPanel ? piece.Mesh : HiddenFaces.Without(piece.Mesh);
                    finish(piece.Path, mesh);
                    bench.AddMesh(piece.Path, mesh);
                }
                // A mesh may lie under this path too, when the first piece bears the model's own
                // name. The loader tells them apart by the type it asks for.
                bench.AddData(path, plan);
            });
        }
    }

    /// <summary>
    /// The channel picture takes its height from the sheet, so that both have the same rows.
    /// </summary>
    private static void AddGearPictures(Workbench bench)
    {
        Skin sheet = GearPictures.Sheet(Sketch.Lettering(bench));
        AddSkin(bench, "Trucks/Gear", sheet);
        bench.AddPicture("Trucks/GearChannels", GearPictures.ChannelShares(4, sheet.Height), 4, sheet.Height);
    }

    /// <summary>
    /// The neighbour is built once, at level 2, and serves for all levels of the parts: it only
    /// throws shade and is not stored. Without neighbours, a part is shaded by its own pieces
    /// alone.
    /// </summary>
    private static void AddGear(Workbench bench, PartModelSet kind) =>
        AddModels(
            bench,
            kind,
            kind.Around is null ? [] : [Mesher.Build(kind.Around(new ModelKit(2)), "").Mesh],
            _ => { },
            (_, _) => { }
        );

    /// <summary>
    /// One skin becomes three pictures: the path Trucks/Tyre gives Trucks/Tyre, Trucks/TyreBump and
    /// Trucks/TyreGloss.
    /// </summary>
    internal static void AddSkin(Workbench bench, string path, Skin skin)
    {
        bench.AddPicture(path, skin.ColorPixels(), skin.Width, skin.Height);
        bench.AddPicture(path + "Bump", skin.NormalPixels(), skin.Width, skin.Height);
        bench.AddPicture(path + "Gloss", skin.GlossPixels(), skin.Width, skin.Height);
    }
}
