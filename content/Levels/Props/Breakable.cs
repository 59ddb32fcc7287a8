using System;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>One kind of thing that trucks knock over or to pieces.</summary>
/// <param name="Material">The material of all its pieces, so that each costs one draw call.</param>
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

    /// <summary>The mesh of all pieces together.</summary>
    public string Whole => Template + "/Whole";

    public string MeshOf(Piece piece) => $"{Template}/{piece.Name}";

    /// <param name="Mass">The mass in kilograms.</param>
    /// <param name="Model">Makes its model, in the place that it has in the whole.</param>
    public sealed record Piece(string Name, float Mass, Func<Prop> Model);
}
