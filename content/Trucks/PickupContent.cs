/*
 * Builds each pick-up part at each level of detail, with the shade of the assembled truck baked
 * in, and paints the pictures they use. AddPanels and AddGear make the parts of one level and pass
 * them to AddPart, which stores the meshes and a plan under the name from PathOf. What throws the
 * shade comes from Standing, which sets parts where PickupAssembly mounts them. Panels of all
 * levels share one layout, taken from the finest ones, so that they match the picture made in
 * AddPanelPictures.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

/// <summary>Makes the parts of the pick-up, at all levels of detail, and their pictures.</summary>
public sealed class PickupContent : IContentMaker
{
    public const string Folder = "Parts/Pickup/";

    private const int PanelPictureSize = 2048;

    private static readonly string[] movingParts = ["Axle", "Suspension", "Wheel", "Tyre"]; // the body's shade doesn't follow them

    /// <summary>
    /// Two tasks for each level follow the four pictures; each keeps the level it was made with, so
    /// they don't depend on one another.
    /// </summary>
    public IEnumerable<ContentTask> Tasks =>
    [
        new("Pickup gear picture", bench => AddSkin(bench, "Trucks/Gear", GearPictures.Sheet(Lettering(bench)))),
        new("Pickup tyre picture", bench => AddSkin(bench, "Trucks/Tyre", GearPictures.Tyre(Lettering(bench)))),
        new("Pickup panel pictures", AddPanelPictures),
        new("Tyre tread picture", bench => bench.AddPicture("Effects/TyreTread", TreadPicture.Pixels(), TreadPicture.Size, TreadPicture.Size)),
        .. Enumerable.Range(0, ModelKit.Levels).SelectMany(level => (ContentTask[])
        [
            new($"Pickup panels, level {level}", bench => AddPanels(bench, level)),
            new($"Pickup gear, level {level}", bench => AddGear(bench, level)),
        ]),
    ];

    /// <summary>The name of a part at one level of detail.</summary>
    public static string PathOf(string part, int level) => $"{Folder}{part}_LOD{level}";

    private static void AddPanels(Workbench bench, int level)
    {
        var layout = new PanelLayout(FinestPanels());
        var shade = new Occlusion(Standing(new ModelKit(level)));
        foreach (var (name, make) in PickupParts.Panels)
        {
            var panel = make(new ModelKit(level));
            // Has to come before AddPart, which cuts the shape into triangles: the place in the
            // picture must be in the shape by then.
            layout.Apply(name, panel.Shape!);
            AddPart(bench, name, level, panel, shade, Matrix4x4.Identity);
        }
    }

    private static void AddGear(Workbench bench, int level)
    {
        var kit = new ModelKit(level);
        var shade = new Occlusion(Standing(new ModelKit(level)));
        var mounts = PickupAssembly.Mounts(kit);
        foreach (var (name, make) in PickupParts.Gear)
        {
            var part = make(kit);
            bool isMoving = movingParts.Contains(name);
            // Moving parts are shaded by themselves alone and have no entry in mounts, which is
            // read only for the others. New gear must therefore be listed in movingParts or
            // carried by another part in PickupAssembly, or the lookup throws.
            AddPart(bench, name, level, part, isMoving ? new Occlusion(Meshes(part, Matrix4x4.Identity)) : shade,
                isMoving ? Matrix4x4.Identity : mounts[name]);
        }
    }

    private static void AddPart(Workbench bench, string name, int level, Part part, Occlusion shade, Matrix4x4 mount)
    {
        string path = PathOf(name, level);
        // Shade is worked out in the truck's space. The left matrix applies first, so a mesh goes
        // to its place in the part and then, with the part, to its mount.
        var plan = PartPlan.Of(part, path, (meshPath, mesh) => bench.AddMesh(meshPath, mesh),
            (model, place) => shade.Bake(model.Mesh, place * mount));
        // PickupAssembly loads the plan by this path when it registers and builds its templates.
        bench.AddData(path, plan);
    }

    private static void AddPanelPictures(Workbench bench)
    {
        var panels = FinestPanels();
        var layout = new PanelLayout(panels);
        var models = panels.Select(panel => Mesher.Build(layout.Apply(panel.Name, panel.Shape), panel.Name));
        // Panels without paint are left out, since IndexOf would give -1 for them. For the rest
        // the number tells which sheet of the mesh is paint: 1 if it is the second.
        var map = new SurfaceMap(PanelPictureSize, models.Where(model => model.Sheets.Contains(Finish.Paint.Sheet))
            .Select(model => (model.Mesh, Array.IndexOf(model.Sheets, Finish.Paint.Sheet))));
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
    /// Each panel must have a shape on its root part. The keys go along because the layout finds a
    /// panel's place by name.
    /// </summary>
    private static (string Name, Shape Shape)[] FinestPanels()
    {
        var kit = new ModelKit(0);
        return [.. PickupParts.Panels.Select(panel => (panel.Key, panel.Value(kit).Shape!))];
    }

    /// <summary>All that keeps its place on the truck and throws shade on the rest.</summary>
    private static IEnumerable<(Mesh, Matrix4x4)> Standing(ModelKit kit)
    {
        // Extras throw no shade, as not every truck wears them, but they are still made and
        // receive it.
        var mounts = PickupAssembly.Mounts(kit);
        return PickupParts.Gear.Where(part => !movingParts.Contains(part.Key) && !PickupParts.Extras.Contains(part.Key))
            .SelectMany(part => Meshes(part.Value(kit), mounts[part.Key]))
            .Concat(PickupParts.Panels.Where(panel => !PickupParts.Extras.Contains(panel.Key))
                .SelectMany(panel => Meshes(panel.Value(kit), Matrix4x4.Identity)));
    }

    private static IEnumerable<(Mesh, Matrix4x4)> Meshes(Part part, Matrix4x4 above)
    {
        // Turns the part about its own origin, then moves it, then applies its parent: a child at
        // (0, 1, 0) in an unturned part at (0, 0, 2) lands at (0, 1, 2). A part without a shape
        // gives no mesh but still places its children.
        var place = Matrix4x4.CreateFromQuaternion(part.Rotation) * Matrix4x4.CreateTranslation(part.Position) * above;
        if (part.Shape is not null) yield return (Mesher.Build(part.Shape, part.Name).Mesh, place);
        foreach (var child in part.Children)
            foreach (var mesh in Meshes(child, place)) yield return mesh;
    }

    private static SKTypeface Lettering(Workbench bench) => SKTypeface.FromStream(new MemoryStream(bench.ReadSource("fonts/anton.ttf")));
}
