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

    public LevelPlan.Piece[] Draw(Scenery scenery, string name, int layer = LayerTable.Default, bool castsShadows = true) =>
        [.. scenery.Meshes().Select((part, i) => Draw(part.Mesh, $"{name} {i}", part.Material, layer, castsShadows, part.Coarse))];

    /// <param name="groups">From those that matter most to those that weak machines do without. Only the first two throw shadows.</param>
    public void Trees(params ReadOnlySpan<Scenery> groups)
    {
        for (int group = 0; group < groups.Length; group++)
            foreach (var piece in Draw(groups[group], $"Trees {group}", LayerTable.Trees, castsShadows: group < 2))
                (piece.Kind, piece.Group) = (PieceKind.Trees, group);
    }

    /// <summary>Each part is a patch round a middle of its own, by which the grass is thinned out.</summary>
    public void Grass(Scenery grass)
    {
        int number = 0;
        foreach (var (material, mesh, _) in grass.Meshes())
        {
            Vector3 middle = mesh.Bounds.Center;
            var piece = Draw(Mesh.Combine([(mesh, Matrix4x4.CreateTranslation(-middle))]),
                $"Grass {number++}", material, LayerTable.Vegetation, castsShadows: false);
            (piece.Kind, piece.Position) = (PieceKind.Grass, middle);
        }
    }

    /// <summary>Someone who turns after the truck.</summary>
    /// <param name="heading">As for all people, 0 looks along -x.</param>
    public void Spectator(Prop person, Vector3 position, float heading)
    {
        var facingForward = new Prop().Add(person, default, Rotations.Euler(0f, 90f, 0f));
        var piece = Draw(facingForward.Joined, $"Spectator {Plan.Pieces.Count}", LevelMaterials.People);
        (piece.Kind, piece.Position, piece.Rotation) = (PieceKind.Spectator, position, Rotations.Euler(0f, heading - 90f, 0f));
    }

    /// <summary>The soft cells of the ground as a patch that takes ruts.</summary>
    public void Mud(Ground ground, string tint) => Draw(GroundMesher.Soft(ground), "Mud", tint).Kind = PieceKind.Mud;

    /// <summary>Fills a hollow of the ground with water.</summary>
    /// <param name="middle">Of the surface.</param>
    /// <param name="radius">Within which the shore lies.</param>
    public void Pond(Ground ground, Vector3 middle, Vector2 radius)
    {
        const float Spacing = 1.2f, Wet = 0.1f; // metres; water reads no depth beyond twice its spacing
        var pond = new LevelPlan.Pond { Mesh = $"{path}/Pond {Plan.Ponds.Count}", Position = middle };
        Mesh surface = GroundMesher.Water(ground, middle, radius, Spacing);
        foreach (var point in surface.Positions)
            if (middle.Y - ground.OnGround(middle.X + point.X, middle.Z + point.Z).Y is > Wet and float depth)
                pond.Size = Vector3.Max(pond.Size, Vector3.Abs(point * 2f) with { Y = depth });
        bench.AddMesh(pond.Mesh, surface);
        Plan.Ponds.Add(pond);
    }

    /// <summary>Sets up something that breaks, upright on the slope of the ground there.</summary>
    public void Put(Breakable thing, Ground ground, float x, float z, float heading = 0f)
    {
        Vector3 up = ground.NormalOver(new Vector2(x, z), thing.Footing), ahead = Rotations.Euler(0f, heading, 0f).Rotate(Vector3.UnitZ);
        Plan.Things.Add(new LevelPlan.Thing(thing.Template, ground.OnGround(x, z), Rotations.Look(Vectors.ProjectOnPlane(ahead, up), up)));
    }

    /// <summary>Things of one kind that trucks can push about. They must consist of one material.</summary>
    public void Loose(string name, Prop prop, float mass, params IEnumerable<(Vector3 Position, float Heading)> places)
    {
        var (material, mesh) = prop.Meshes[0];
        foreach (var (position, heading) in places)
        {
            var piece = Draw(mesh, name, material, LayerTable.Dynamic);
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
        bench.AddData(path + LevelBuilder.DirtColors, GroundPictures.Dirt(ground));
        bench.AddHeightMap(path + LevelBuilder.GroundHeights, ground.Heights());
        bench.AddData(path, Plan);
    }
}
