/*
 * Turns each body plan into content tasks: panels with their damage data, collision hulls and,
 * where the plan has one, a livery. AddPanels works out layout and damage skeleton once per body,
 * then passes each kind of panel to PartContent with two callbacks, one that lays out its sheets
 * and one that shades and dents the mesh. The picture that the panels share has a task of its own.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;

namespace FOZ.Content.Trucks;

/// <summary>Makes the panels of every body at all levels of detail, with their hulls, dents and liveries.</summary>
public sealed class BodyContent : IContentMaker
{
    public const string PanelPicture = "Trucks/Panels";

    private const int LiverySize = 1536;

    public IEnumerable<ContentTask> Tasks =>
        [
            new("Panel picture", AddPanelPicture),
            .. Bodies.All.SelectMany(body => TasksOf(body, PartCatalogue.FrameStages)),
        ];

    private static IEnumerable<ContentTask> TasksOf(BodyPlan body, int chassisStages)
    {
        yield return new(
            $"Body: {body.Type}",
            bench => AddPanels(bench, body, chassisStages),
            GameAssetBundles.AllParts
        );
        yield return new($"Hulls: {body.Type}", bench =>
        {
            // BodyHulls.Register loads the meshes by these same names. Without a canopy the second
            // name is empty and Hull would have no first canopy to read, so that mesh is skipped.
            bench.AddMesh(BodyHulls.Bare(body), BodyHulls.Hull(body, hasCanopy: false));
            if (body.Canopies.Length > 0)
                bench.AddMesh(BodyHulls.WithCanopy(body), BodyHulls.Hull(body, hasCanopy: true));
        });
        if (body.Livery is not null)
            yield return new($"Livery: {body.Type}", bench => AddLivery(bench, body));
    }

    private static void AddPanels(Workbench bench, BodyPlan body, int chassisStages)
    {
        PanelLayout layout = BodyPanels.LayOut(body);
        DamageSkeletonSetup setup = BodyHulls.Skeletons(body, chassisStages);
        PartModelSet[] kinds = BodyPanels.Of(body);
        // The first model of each kind at level 2 serves to shade the others. The array keeps the
        // order of kinds, because the filter below pairs the two by index.
        Mesh[] coarse = Array.ConvertAll(kinds, kind =>
            Mesher.Build(kind.Models[0].Make(new ModelKit(2)).Solid(), "").Mesh
        );
        foreach (var kind in kinds)
        {
            // A canopy may be missing, so it shades nothing else.
            Mesh[] neighbours = [.. coarse.Where((_, i) => kinds[i] != kind && kinds[i].Data != typeof(CanopyData))];
            PanelDamage.AddSkeleton(bench, kind, setup);
            PartContent.AddModels(
                bench,
                kind,
                neighbours,
                panel =>
                {
                    foreach (var (name, sheet) in BodyPanels.SheetsOf(kind.Name, panel))
                        layout.Apply(name, sheet);
                },
                (path, mesh) =>
                {
                    // Shade goes first, since Make is handed the mesh that it has worked on.
                    SheetEdges.Shade(mesh);
                    PanelDamage.Make(bench, path, mesh, kind, setup);
                }
            );
        }
    }

    private static void AddLivery(Workbench bench, BodyPlan body)
    {
        // Made into an array because both the layout and the map go through the panels. TasksOf
        // calls this only for a body with a livery, hence the null-forgiving operator below.
        var panels = BodyPanels.Painted(body).ToArray();
        var layout = new PanelLayout(panels);
        var map = new SurfaceMap(
            LiverySize,
            panels.Select(panel => (Mesher.Build(layout.Apply(panel.Name, panel.Shape), panel.Name).Mesh, 0))
        );
        bench.AddPicture(Livery.PathOf(body), body.Livery!.Paint(map, Sketch.Lettering(bench)), map.Size, map.Size);
    }

    /// <summary>
    /// White under the paint that the player chooses, but for the patch of undercoat. All bodies share it.
    /// </summary>
    private static void AddPanelPicture(Workbench bench)
    {
        const int size = 512;
        // A square in the corner at x = 0, y = 0, its side cut down to whole pixels. Its size
        // comes from PanelLayout, so picture and layout agree.
        Mask undercoat = Mask.From(size, size, (x, y) =>
            Math.Max(x, y) < (int)(PanelLayout.UndercoatPatch * size) ? 1f : 0f
        );
        PartContent.AddSkin(
            bench,
            PanelPicture,
            new Skin(size, size, new Substance(Color.White, 0.5f, 0f, 1f)).Lay(
                new Substance(Color.Hex(0x2E2F31), 0f),
                undercoat
            )
        );
    }
}
