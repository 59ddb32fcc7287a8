using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Makes everything that the farm consists of.</summary>
public sealed class HomesteadContent : IContentMaker
{
    private const string GroundTint = Homestead.Path + "/Tint", FarTint = Homestead.Path + "/FarTint";

    public IEnumerable<ContentTask> Tasks =>
    [
        new("Homestead", AddLevel),
        new("Homestead ground tint", bench => AddTint(bench, GroundTint, HomesteadGround.Make(), 1024)),
        new("Homestead fields tint", bench => AddTint(bench, FarTint, HomesteadFields.Make(), 1024)),
    ];

    private static void AddLevel(Workbench bench)
    {
        var ground = HomesteadGround.Make();
        var plan = new LevelPlan();
        foreach (var mesh in GroundMesher.Build(ground, "Ground", 4, 0.025f)) AddPiece(mesh, GroundTint, LayerTable.Default);
        foreach (var mesh in GroundMesher.Build(HomesteadFields.Make(), "Fields", 4, 0.15f, place => ground.Covers(place)))
            AddPiece(mesh, FarTint, LayerTable.Default, castsShadows: false);
        bench.AddHeightMap(Homestead.Path + LevelBuilder.GroundHeights, ground.Heights());
        bench.AddData(Homestead.Path, plan);

        void AddPiece(Mesh mesh, string material, int layer, bool castsShadows = true)
        {
            string path = $"{Homestead.Path}/{mesh.Name}";
            bench.AddMesh(path, mesh);
            plan.Pieces.Add(new LevelPlan.Piece { Mesh = path, Material = material, Layer = layer, CastsShadows = castsShadows });
        }
    }

    private static void AddTint(Workbench bench, string path, Ground ground, int size) =>
        bench.AddPicture(path, GroundPictures.Tint(ground, size), size, size);
}
