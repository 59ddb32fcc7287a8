using System.Numerics;

namespace FOZ.Content.Models;

/// <summary>
/// A flat polygon. Seen from its solid side, the corners run clockwise on screen, as in every mesh of the game.
/// </summary>
public sealed class Face(int[] corners, Finish finish, Vector2[]? uvs = null)
{
    public int[] Corners { get; set; } = corners;
    public Finish Finish { get; set; } = finish;

    /// <summary>
    /// One for each corner, in metres until the face is laid out in a picture; null takes them from the finish.
    /// </summary>
    public Vector2[]? Uvs { get; set; } = uvs;
}
