/*
 * Makes the truck parts from PartCatalogue at their levels of detail and checks what holds for the
 * whole set: closed meshes, triangle budgets, no two models alike, paint that can be seen, and
 * panels that keep apart in their shared texture. A last test builds some packages twice and
 * compares the files. Much of the work runs in parallel queries that only gather results; the
 * assertions follow once these are complete.
 */
using System;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Models;
using FOZ.Content.Trucks;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartModelTests
{
    [Fact]
    public void EveryPartMeshIsClosedAtEveryLevelOfDetail()
    {
        // Pieces with the same path are checked once per model and level. The fault text carries
        // the counts and a position, which is enough to find the spot.
        var faults =
            from model in PartCatalogue.All.SelectMany(kind => kind.Models).AsParallel()
            from level in Enumerable.Range(0, ModelKit.Levels)
            from piece in PartPlan
                .Of(model.Make(new ModelKit(level)), model.Name)
                .Pieces.DistinctBy(piece => piece.Path)
            let found = MeshCheck.Find(piece.Mesh)
            where found.Any
            select $"{piece.Path}, level {level}: {found}";
        string[] all = [.. faults];
        // Parallel work ends in a varying order, so the lines are sorted to keep the message the
        // same from run to run.
        Assert.True(all.Length == 0, string.Join("\n", all.Order()));
    }

    /// <summary>
    /// This holds whatever a player fits: the plainest model of every kind that a truck needs, or the richest of all
    /// kinds.
    /// </summary>
    [Theory]
    [InlineData(0, 60_000, 160_000)]
    [InlineData(1, 15_000, 41_000)]
    [InlineData(2, 4_000, 12_000)]
    public void EveryTruckStaysWithinItsTriangleBudget(int level, int least, int most)
    {
        // A truck can do without these kinds. They are left out of the plainest truck but counted
        // in the richest.
        string[] extras = ["Canopy", "Bullbar", "Turbocharger", "TurboPiping", "Intercooler", "IntercoolerHose"];
        // Triangles of each model, times how often a truck carries it: a tyre of 500 triangles
        // counts as 2000, an axle of the same size as 1000. Made once for all bodies, since
        // building the models is the costly part.
        var all = PartCatalogue
            .All.AsParallel()
            .Select(kind =>
                (
                    kind.Name,
                    kind.Body?.Type,
                    Counts: kind.Models.Select(model =>
                            kind.Name switch
                            {
                                "Axle" => 2,
                                "Suspension" or "Wheel" or "Tyre" => 4,
                                _ => 1,
                            }
                            * PartPlan
                                .Of(model.Make(new ModelKit(level)), "")
                                .Pieces.Sum(piece => piece.Mesh.Triangles.Length / 3)
                        )
                        .ToArray()
                )
            )
            .ToArray();
        foreach (BodyPlan body in Bodies.All)
        {
            // A kind without a body type fits all trucks; the others count only for their own.
            var kinds = all.Where(kind => kind.Type is null || kind.Type == body.Type).ToArray();
            // The two sums are the extremes, so any mixture of models lies between them and needs
            // no test of its own.
            int plainest = kinds.Where(kind => !extras.Contains(kind.Name)).Sum(kind => kind.Counts.Min()),
                richest = kinds.Sum(kind => kind.Counts.Max());
            Assert.True(
                plainest >= least && richest <= most,
                $"{body.Name}, from {plainest} to {richest}: {string.Join(", ", kinds.Select(kind => $"{kind.Name} {kind.Counts.Max()}"))}"
            );
        }
    }

    [Fact]
    public void NoTwoModelsAreAlike()
    {
        // Compares fingerprints, not shapes: body type, number of points, sum of the points and
        // sum of the finish strips. Models made by the same steps add up to exactly the same
        // floats. The body type is included, so the same panel on two trucks is no twin.
        var twins = PartCatalogue
            .All.SelectMany(kind => kind.Models, (kind, model) => (kind.Body, Model: model))
            .AsParallel()
            .GroupBy(
                made =>
                {
                    Shape shape = made.Model.Make(new ModelKit(1)).Solid();
                    return (
                        made.Body?.Type,
                        shape.Points.Count,
                        shape.Points.Aggregate(Vector3.Add),
                        shape.Faces.Sum(face => face.Finish.Strip)
                    );
                },
                made => made.Model.Name
            )
            .Where(group => group.Count() > 1)
            .Select(group => string.Join(" = ", group));
        string[] all = [.. twins];
        Assert.True(
            all.Length == 0,
            $"Players couldn't tell these models apart. Give their rows in content/Records/Parts another Model:\n{string.Join('\n', all)}"
        );
    }

    /// <summary>Otherwise the player would pay for paint that nobody sees.</summary>
    [Fact]
    public void EveryPaintableAreaIsVisible()
    {
        const int height = 256;
        // The tyre picture is read as a single column of 256 pixels, each telling which paint
        // channels colour that height. Each entry of areas is a pixel that belongs wholly to one
        // channel, the fourth being held in alpha.
        Color32[] ofTyre = GearPictures.TyreChannelShares(1, height),
            areas = [new(255, 0, 0, 0), new(0, 255, 0, 0), new(0, 0, 255, 0), new(0, 0, 0, 255)];
        // An area counts as visible if some face has the metal finish of that channel, or is tyre
        // rubber whose first corner falls on a pixel wholly of that channel. Mixed pixels don't
        // count.
        var unseen =
            from kind in PartCatalogue
                .All.Where(kind => kind.Data.IsAssignableTo(typeof(IChanelColorable)))
                .AsParallel()
            from model in kind.Models
            let faces = model.Make(new ModelKit(0)).Solid().Faces
            from area in Enumerable.Range(0, areas.Length)
            where
                !faces.Exists(face =>
                    face.Finish == Metals.Channels[area]
                    || (face.Finish == TyreModel.Rubber && ofTyre[(int)(face.Uvs![0].Y * height)].Equals(areas[area]))
                )
            select $"{model.Name}, area {area}";
        Assert.Empty(unseen);
    }

    /// <summary>
    /// The two values left out name groups of trucks. Each of the others needs exactly one plan in
    /// Bodies.All, or Single throws in the test.
    /// </summary>
    public static TheoryData<TruckType> BodyTypes =>
        [.. Enum.GetValues<TruckType>().Except([TruckType.All, TruckType.StandardChassisTrucks])];

    [Theory]
    [MemberData(nameof(BodyTypes))]
    public void BodyPanelsDoNotOverlapInTheirSharedTexture(TruckType type)
    {
        BodyPlan body = Bodies.All.Single(plan => plan.Type == type);
        PanelLayout layout = BodyPanels.LayOut(body);
        for (int level = 0; level < ModelKit.Levels; level++)
        {
            const int size = 512;
            // For each cell of the texture, the place on the truck of the last triangle whose
            // middle fell there; default means still free. It starts empty at each level, since a
            // panel covers the same ground at all of them.
            var owner = new Vector3[size * size];
            foreach (
                var (name, sheet) in BodyPanels
                    .Of(body)
                    .SelectMany(kind => BodyPanels.SheetsOf(kind.Name, kind.Models[^1].Make(new ModelKit(level))))
            )
            {
                // Only painted faces share the layout, so the others are dropped. A sheet without
                // any is skipped below, as its mesh has no list for paint.
                var model = Mesher.Build(layout.Apply(name, sheet).Take(face => face.Finish == Finish.Paint), name);
                int list = Array.IndexOf(model.Sheets, Finish.Paint.Sheet);
                if (list < 0)
                    continue;
                int[] triangles = model.Mesh.GetTriangles(list);
                for (int i = 0; i < triangles.Length; i += 3)
                {
                    // The middle of a triangle lies on no other triangle's ground, unless both are the same place on
                    // the truck.
                    Vector2 uv =
                        (
                            model.Mesh.Uvs[triangles[i]]
                            + model.Mesh.Uvs[triangles[i + 1]]
                            + model.Mesh.Uvs[triangles[i + 2]]
                        ) / 3f;
                    Vector3 point =
                        (
                            model.Mesh.Positions[triangles[i]]
                            + model.Mesh.Positions[triangles[i + 1]]
                            + model.Mesh.Positions[triangles[i + 2]]
                        ) / 3f;
                    // The undercoat is a square at the corner where both coordinates are 0, so it
                    // is enough that one of them lies beyond it.
                    Assert.True(MathF.Max(uv.X, uv.Y) > PanelLayout.UndercoatPatch, $"{name} lies on the undercoat.");
                    Assert.InRange(uv.X, 0f, 1f);
                    Assert.InRange(uv.Y, 0f, 1f);
                    // With a UV of (0.25, 0.5) this is row 256, column 128, thus cell 131200. The
                    // range checks above have to come first, and the reference lets the assignment
                    // at the end write into the array.
                    ref Vector3 known = ref owner[(int)(uv.Y * size) * size + (int)(uv.X * size)];
                    // Neighbouring small triangles can fall into the same cell, so places less
                    // than 0.35 apart pass as the same spot. A greater distance means that two
                    // parts of the body share ground.
                    if (known != default)
                        Assert.True(
                            Vector3.Distance(known, point) < 0.35f,
                            $"{name}, level {level}: {point} lies on {known}"
                        );
                    known = point;
                }
            }
        }
    }

    [Fact]
    public void BuildingPartsTwiceGivesIdenticalPackages()
    {
        string folder = Directory.CreateTempSubdirectory("foz-content-").FullName;
        try
        {
            // Threads take their work in another order each time; that must not show.
            var tasks = Workshop.AllTasks.Where(task => task.Name is "Body: VoziDorud" or "Parts: Blower").ToArray();
            // Each run writes to its own folder, so the second doesn't start from packages of the
            // first. ToArray makes the runs happen here, before the folder is deleted.
            var runs = new[] { "first", "second" }
                .Select(run =>
                {
                    string packages = IOPath.Combine(folder, run);
                    // Make has to report all tasks as done, or two equally incomplete packages
                    // could pass as identical.
                    Assert.Equal(tasks.Length, new Workshop(packages, tasks).Make());
                    return File.ReadAllBytes(IOPath.Combine(packages, "all_parts.zip"));
                })
                .ToArray();
            // Whole files are compared byte by byte, so a changed order of entries or a time
            // stored in the archive would show as well.
            Assert.Equal(runs[0], runs[1]);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
