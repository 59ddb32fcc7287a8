/*
 * Lists the farm's content as four separate tasks, which do their work only when run with a
 * workbench: the level itself, two ground tints and the picture of signs. The tasks share no
 * ground object; each that needs one calls Make itself, so tint and mesh match only while Make
 * gives the same land each time. Level and tints meet through the two tint paths.
 */
using System.Collections.Generic;
using System.IO;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>Makes everything that the farm consists of.</summary>
public sealed class HomesteadContent : IContentMaker
{
    private const string GroundTint = Homestead.Path + "/Tint", FarTint = Homestead.Path + "/FarTint";
    private const int TintSize = 1024;

    public IEnumerable<ContentTask> Tasks =>
    [
        new("Homestead", AddLevel),
        new("Homestead ground tint", bench => bench.AddPicture(GroundTint, GroundPictures.Tint(HomesteadGround.Make(), TintSize), TintSize, TintSize)),
        new("Homestead fields tint", bench => bench.AddPicture(FarTint,
            GroundPictures.Fields(HomesteadFields.Make(), TintSize, HomesteadFields.FieldAt, HomesteadFields.IsHedge), TintSize, TintSize)),
        new("Homestead signs", bench => bench.AddPicture(HomesteadScenery.Signs,
            HomesteadPictures.Signs(SKTypeface.FromStream(new MemoryStream(bench.ReadSource("fonts/anton.ttf")))), HomesteadPictures.Width, HomesteadPictures.Height)),
    ];

    private static void AddLevel(Workbench bench)
    {
        Ground yard = HomesteadGround.Make(), fields = HomesteadFields.Make();
        var level = new LevelMaker(bench, Homestead.Path);
        foreach (var mesh in GroundMesher.Build(fields, "Fields", 4, 0.3f, yard.Covers)) level.Draw(mesh, mesh.Name, FarTint, castsShadows: false);
        // Scenery gets the same yard object that is meshed next, so whatever it changes there must
        // be done by then.
        new HomesteadScenery(level, yard, fields).Add();
        foreach (var mesh in GroundMesher.Build(yard, "Yard", 4, 0.025f)) level.Draw(mesh, mesh.Name, GroundTint); // with the shade of what stands there
        level.Finish(yard);
    }
}
