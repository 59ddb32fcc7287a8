namespace FOZ.Content.Models;

/// <summary>
/// What a face is made of. Bare materials share one picture, the trim sheet, in which each has a strip of its own; paint, tyres
/// and lamps bring their own pictures and texture coordinates.
/// </summary>
/// <param name="Sheet">The material that draws the face: faces of one sheet end up in one triangle list.</param>
/// <param name="Strip">The strip of the trim sheet, counted from the bottom; -1 where the face has its own coordinates.</param>
public sealed record Finish(string Sheet, int Strip = -1)
{
    public static readonly Finish Paint = new("Paint");
}
