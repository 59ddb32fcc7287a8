/*
 * Lists the tasks that make the farm's level and its three pictures. Each task is a delegate that
 * does its work when it is given a workbench, so reading Tasks only builds the list. Level and
 * pictures meet through path constants alone, and each task that needs a ground makes its own.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>Makes everything that the farm consists of.</summary>
public sealed class HomesteadContent : IContentMaker
{
    /// <summary>
    /// AddLevel refers to the tints by these paths, under which the picture tasks store them.
    /// </summary>
    private const string GroundTint = Homestead.Path + "/Tint", FarTint = Homestead.Path + "/FarTint";
    private const int TintSize = 1024;

    public IEnumerable<ContentTask> Tasks =>
    [
        new("Homestead", AddLevel),
        new("Homestead ground tint", bench => bench.AddPicture(GroundTint, GroundPictures.Tint(HomesteadGround.Make(), TintSize), TintSize, TintSize)),
        new("Homestead fields tint", bench => bench.AddPicture(FarTint,
            GroundPictures.Fields(HomesteadFields.Make(), TintSize, HomesteadFields.FieldAt, HomesteadFields.IsHedge), TintSize, TintSize)),
        new("Homestead signs", bench => bench.AddPicture(HomesteadScenery.Signs,
            HomesteadPictures.Signs(SKTypeface.FromStream(new MemoryStream(bench.ReadSource("Fonts/anton.ttf")))), HomesteadPictures.Width, HomesteadPictures.Height)),
    ];

    private static void AddLevel(Workbench bench)
    {
        Ground yard = HomesteadGround.Make(), fields = HomesteadFields.Make();
        var level = new LevelMaker(bench, Homestead.Path);
        // Zip pairs pieces by position and stops at the shorter list, so both builds must cut the
        // land alike; only the detail may differ.
        var farther = GroundMesher.Build(fields, "Fields", 4, 0.6f, yard.Covers);
        foreach (var (mesh, coarse) in GroundMesher.Build(fields, "Fields", 4, 0.3f, yard.Covers).Zip(farther)) level.Draw(mesh, mesh.Name, FarTint, castsShadows: false, coarser: coarse);
        new HomesteadScenery(level, yard, fields).Add();
        HomesteadTargets.Add(level, yard);
        new HomesteadShow(level, yard).Add();
        // With the shade of what stands there. Near a truck even the coarse form may not part from its wheels.
        Mesh[] near = GroundMesher.Build(yard, "Yard", 4, 0.045f, skirt: 0.4f), far = GroundMesher.Build(yard, "Yard", 4, 0.12f, skirt: 0.4f);
        // Built after scenery, targets and show, because Solid in the scenery darkens the yard and
        // the mesh has to contain that shade.
        foreach (var (mesh, coarse, coarsest) in GroundMesher.Build(yard, "Yard", 4, 0.025f).Zip(near, far)) level.Draw(mesh, mesh.Name, GroundTint, coarser: [coarse, coarsest]);
        level.Mud(yard, GroundTint);
        level.Finish(yard);
    }
}
