/*
 * Checks the generated pickup: closed meshes, triangle counts, the shared paint picture, template
 * names and repeatable packages. PickupParts maps names to makers; a maker called with a ModelKit
 * for one level of detail returns a Part, which may hold a shape and child parts. Shapes flattens
 * that tree and Mesher.Build turns each shape into the mesh that is measured. Level 0 is the
 * finest.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Models;
using FOZ.Content.Trucks;
using Xunit;
using IOPath = System.IO.Path;

namespace FOZ.UnitTests.Content;

public sealed class PickupTests
{
    /// <summary>
    /// How often a part sits on the truck; a name not listed here counts once.
    /// </summary>
    private static readonly Dictionary<string, int> pieces = new() { ["Axle"] = 2, ["Suspension"] = 4, ["Wheel"] = 4, ["Tyre"] = 4 };

    [Fact]
    public void EveryPartIsClosedAtEveryDistance()
    {
        foreach (var (name, make) in PickupParts.Gear.Concat(PickupParts.Panels))
            for (int level = 0; level < ModelKit.Levels; level++)
                foreach (var shape in Shapes(make(new ModelKit(level))))
                {
                    var faults = MeshCheck.Find(Mesher.Build(shape, name).Mesh);
                    Assert.False(faults.Any, $"{name}, level {level}: {faults}");
                }
    }

    [Theory]
    [InlineData(0, 60_000, 120_000)]
    [InlineData(2, 4_000, 12_000)]
    public void TheWholeTruckKeepsToItsTriangles(int level, int least, int most)
    {
        // Extras are left out, and each part's triangles are multiplied by its number of pieces: a
        // tyre of 1,000 triangles would add 4,000.
        int total = PickupParts.Gear.Concat(PickupParts.Panels).Where(part => !PickupParts.Extras.Contains(part.Key)).Sum(part =>
            pieces.GetValueOrDefault(part.Key, 1) * Shapes(part.Value(new ModelKit(level)))
                .Sum(shape => Mesher.Build(shape, "").TriangleCount));
        Assert.InRange(total, least, most);
    }

    [Fact]
    public void PanelsShareOnePictureWithoutOverlaps()
    {
        // The layout comes from the finest shapes alone and is then applied at each level, so the
        // levels can share one picture.
        var finest = PickupParts.Panels.Select(panel => (panel.Key, panel.Value(new ModelKit(0)).Shape!)).ToArray();
        var layout = new PanelLayout(finest);
        for (int level = 0; level < ModelKit.Levels; level++)
        {
            const int size = 512;
            // A grid over the picture that remembers which place on the truck last claimed each
            // cell; default means still free. It starts afresh per level, so panels are compared
            // within a level, not across levels.
            var owner = new Vector3[size * size];
            foreach (var (name, make) in PickupParts.Panels)
            {
                var model = Mesher.Build(layout.Apply(name, make(new ModelKit(level)).Shape!), name);
                int list = Array.IndexOf(model.Sheets, Finish.Paint.Sheet);
                // A panel without painted faces has no list to check. The position in Sheets is
                // also the index of the triangle list in the mesh.
                if (list < 0) continue;
                int[] triangles = model.Mesh.GetTriangles(list);
                for (int i = 0; i < triangles.Length; i += 3)
                {
                    // The middle of a triangle lies on no other triangle's ground, unless both are the same place on the truck.
                    Vector2 uv = (model.Mesh.Uvs[triangles[i]] + model.Mesh.Uvs[triangles[i + 1]] + model.Mesh.Uvs[triangles[i + 2]]) / 3f;
                    Vector3 point = (model.Mesh.Positions[triangles[i]] + model.Mesh.Positions[triangles[i + 1]]
                        + model.Mesh.Positions[triangles[i + 2]]) / 3f;
                    Assert.InRange(uv.X, 0f, 1f);
                    Assert.InRange(uv.Y, 0f, 1f);
                    // The row comes from Y and the column from X: (0.5, 0.25) gives 128 * 512 +
                    // 256 = 65792. Being a ref, known writes straight into the grid below.
                    ref Vector3 known = ref owner[(int)(uv.Y * size) * size + (int)(uv.X * size)];
                    // Neighbouring triangles may share a cell, so points less than 0.35 apart
                    // count as the same place; a larger gap means two parts of the truck use the
                    // same paint.
                    if (known != default) Assert.True(Vector3.Distance(known, point) < 0.35f,
                        $"{name}, level {level}: {point} lies on {known}");
                    known = point;
                }
            }
        }
    }

    [Theory]
    [InlineData("Chassis_FrontA")]
    [InlineData("Rocker_B_V6")]
    [InlineData("SumpA_V8")]
    [InlineData("Gearstick_Standard_Mount")]
    [InlineData("Cockpit_Rear")]
    [InlineData("Supercharger_V8")]
    [InlineData("Supercharger_SingleIntake_A_V4")]
    [InlineData("Exhaust_Front_B_V8")]
    [InlineData("Exhaust_02")]
    [InlineData("Hood_BlowerAlt")]
    [InlineData("Blower_Double")]
    [InlineData("RadiatorHose_Rear_2")]
    [InlineData("TurboPiping_A_V8_03")]
    [InlineData("IntercoolerHose_Front_Stage2_01")]
    [InlineData("Tyre")]
    public void TheTruckBuilderFindsEachVariantByName(string name)
    {
        PickupAssembly.Register();
        // Each name needs a template at each level, such as Parts/Pickup/Tyre_LOD0.prefab; one
        // missing level fails the case.
        for (int level = 0; level < ModelKit.Levels; level++) Assert.True(TemplateStore.Has($"Parts/Pickup/{name}_LOD{level}.prefab"));
    }

    [Fact]
    public void TheSameCodeMakesTheSameBytes()
    {
        string folder = Directory.CreateTempSubdirectory("foz-content-").FullName;
        try
        {
            // Threads take their work in another order each time; that must not show.
            var tasks = new PickupContent().Tasks.Where(task => task.Name.EndsWith("level 2", StringComparison.Ordinal)).ToArray();
            var runs = new[] { "first", "second" }.Select(run =>
            {
                string packages = IOPath.Combine(folder, run);
                // Each run has its own new folder, so nothing can be reused and the count must
                // equal the number of tasks. Otherwise the second package could match merely by
                // being a copy.
                Assert.Equal(tasks.Length, new Workshop(packages, tasks).Make());
                return File.ReadAllBytes(IOPath.Combine(packages, "resources.zip"));
            }).ToArray();
            Assert.Equal(runs[0], runs[1]);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// A part's own shape comes first, then those of its children, depth first. A part without a
    /// shape adds none itself, but its children still count.
    /// </summary>
    private static IEnumerable<Shape> Shapes(Part part) =>
        (part.Shape is null ? [] : new[] { part.Shape }).Concat(part.Children.SelectMany(Shapes));
}
