using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Puts a level together on the workbench: each mesh goes into the package, and the plan says where it stands.</summary>
/// <param name="path">Of the plan; all meshes lie below it.</param>
public sealed class LevelMaker(Workbench bench, string path)
{
    private readonly HashSet<string> kept = [];

    public LevelPlan Plan { get; } = new();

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
        Plan.Pieces.Add(piece);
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
        Plan.Blocks.Add(new LevelPlan.Block { Position = position, Size = size, Rotation = Rotations.Euler(0f, heading, 0f), Layer = layer });

    /// <summary>Lays a racing line. The ground must be finished, and all that is solid must stand.</summary>
    /// <param name="opening">From where the truck at its start is first seen.</param>
    public void Lay(LineLayout layout, Ground ground, LevelPlan.View opening)
    {
        var line = layout.LayOn(ground);
        line.Opening = opening;
        string[] faults = [.. LineRules.Faults(line, ground, Plan.Blocks)];
        if (faults.Length > 0) throw new ArgumentException($"The {line.Kind} line of \"{path}\" won't do: {string.Join("; ", faults)}.", nameof(layout));
        Plan.Lines.Add(line);
    }

    public void Finish(Ground ground)
    {
        bench.AddData(path + LevelBuilder.RoughHeights, ground.RoughHeights());
        bench.AddHeightMap(path + LevelBuilder.GroundHeights, ground.Heights());
        bench.AddData(path, Plan);
    }
}
