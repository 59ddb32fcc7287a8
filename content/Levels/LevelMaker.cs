using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Puts a level together on the workbench: each mesh goes into the package, and the plan says where it stands.</summary>
/// <param name="path">Of the plan; all meshes lie below it.</param>
public sealed class LevelMaker(Workbench bench, string path)
{
    private readonly LevelPlan plan = new();
    private readonly HashSet<string> kept = [];

    /// <param name="coarser">What weak machines draw instead, from near to far.</param>
    public LevelPlan.Piece Draw(Mesh mesh, string name, string material, int layer = LayerTable.Default, bool castsShadows = true, params ReadOnlySpan<Mesh> coarser)
    {
        string file = $"{path}/{name}";
        if (kept.Add(file)) bench.AddMesh(file, mesh);
        var piece = new LevelPlan.Piece { Mesh = file, Material = material, Layer = layer, CastsShadows = castsShadows };
        foreach (var form in coarser)
        {
            piece.Coarser.Add($"{file} coarse {piece.Coarser.Count + 1}");
            bench.AddMesh(piece.Coarser[^1], form);
        }
        plan.Pieces.Add(piece);
        return piece;
    }

    public void Draw(Scenery scenery, string name, int layer = LayerTable.Default, bool castsShadows = true)
    {
        int number = 0;
        foreach (var (material, mesh, coarse) in scenery.Meshes()) Draw(mesh, $"{name} {number++}", material, layer, castsShadows, coarse);
    }

    /// <summary>Things of one kind that trucks can push about. They must consist of one material.</summary>
    public void Loose(string name, Prop prop, float mass, params IEnumerable<(Vector3 Position, float Heading)> places)
    {
        var (material, mesh) = prop.Meshes[0];
        foreach (var (position, heading) in places)
        {
            var piece = Draw(mesh, name, material, LayerTable.Destructable);
            (piece.Position, piece.Rotation, piece.Mass) = (position, Rotations.Euler(0f, heading, 0f), mass);
        }
    }

    /// <summary>An unseen box that stops trucks.</summary>
    /// <param name="position">Of its middle.</param>
    /// <param name="layer">Wheels roll over "Destructable" and don't feel "Default".</param>
    public void Block(Vector3 position, Vector3 size, float heading = 0f, int layer = LayerTable.Default) =>
        plan.Blocks.Add(new LevelPlan.Block { Position = position, Size = size, Rotation = Rotations.Euler(0f, heading, 0f), Layer = layer });

    public void Finish(Ground ground)
    {
        bench.AddHeightMap(path + LevelBuilder.GroundHeights, ground.Heights());
        bench.AddData(path, plan);
    }
}
