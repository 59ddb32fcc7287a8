using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>One kind of thing that trucks knock over or to pieces.</summary>
/// <param name="Material">The material of all pieces that have none of their own.</param>
/// <param name="Footing">How far it reaches over the ground to each side, in metres.</param>
/// <param name="Build">Makes its template.</param>
public sealed record Breakable(
    string Name,
    string Material,
    float Footing,
    Action<SceneObject, Breakable> Build,
    params Breakable.Piece[] Pieces
)
{
    public string Template => "Props/" + Name;

    /// <summary>The mesh of all pieces together, or of those that have no material of their own.</summary>
    public string Whole => Template + "/Whole";

    /// <summary>The pieces of each material, and the mesh of those together.</summary>
    public IEnumerable<(string Mesh, string Material, Piece[] Pieces)> Wholes =>
        Pieces
            .GroupBy(MaterialOf)
            .Select(group => (group.Key == Material ? Whole : $"{Whole} {group.Key}", group.Key, group.ToArray()));

    public static Prop Join(Piece[] pieces) =>
        pieces.Aggregate(new Prop(), static (whole, piece) => whole.Add(piece.Model()));

    public string MeshOf(Piece piece) => Pieces.Length > 1 ? $"{Template}/{piece.Name}" : Whole;

    public string MaterialOf(Piece piece) => piece.Material ?? Material;

    /// <param name="Mass">The mass in kilograms; 0 for lights, which go out for good when the whole breaks.</param>
    /// <param name="Model">Makes its model, in the place that it has in the whole.</param>
    public sealed record Piece(string Name, float Mass, Func<Prop> Model, string? Material = null);
}
