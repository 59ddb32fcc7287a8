using System;
using System.Linq;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A few triangles that cast nearly the shadow of a whole mesh. They share its vertices, and so follow when a panel is
/// dented.
/// </summary>
/// <param name="Corners">The vertices that it uses.</param>
/// <param name="Triangles">For each triangle list of the mesh, three indices into <paramref name="Corners"/> per triangle.</param>
public sealed record ShadowForm(int[] Corners, int[][] Triangles)
{
    /// <summary>The form of a mesh that has no simpler one: all its triangles.</summary>
    internal static ShadowForm Whole(int vertexCount, int[][] triangles) =>
        new([.. Enumerable.Range(0, vertexCount)], triangles);

    /// <summary>Reduces a mesh to the positions that its shadow needs.</summary>
    internal (Vector3[] Positions, ShadowForm Form) Without(Vector3[] others) =>
        (
            Array.ConvertAll(Corners, vertex => others[vertex]),
            this with
            {
                Corners = [.. Enumerable.Range(0, Corners.Length)],
            }
        );
}
