namespace FOZ.Content.Models;

/// <summary>
/// The material of a face. Bare materials share one picture, the trim sheet, in which each has a strip of its own;
/// paint, tyres and lamps bring their own pictures and texture coordinates.
/// </summary>
/// <param name="Sheet">The material that draws the face: faces of one sheet end up in one triangle list.</param>
/// <param name="Strip">
/// The strip of the trim sheet, counted from the bottom; -1 where the face has its own coordinates.
/// </param>
public sealed record Finish(string Sheet, int Strip = -1)
{
    public static readonly Finish Paint = new("Paint");

    /// <summary>
    /// The bare side of painted sheet. It lies in the paint's picture, so that a panel is one mesh with one material.
    /// </summary>
    public static readonly Finish Undercoat = new(Paint.Sheet, 0);

    /// <summary>
    /// Small solids in the body's colour. They have no place of their own in the picture, so they take no decals.
    /// </summary>
    public static readonly Finish Lacquer = new(Paint.Sheet, 1);

    /// <summary>Whether no edge looks hard, however sharp it is: wire with four sides then passes for round.</summary>
    public bool IsSoft { get; init; }
}
