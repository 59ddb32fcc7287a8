using System;
using System.Linq;
using System.Numerics;

namespace EngineLayer;

/// <summary>Few triangles that throw nearly the shadow of a mesh. They share its vertices, and so follow when a panel is dented.</summary>
/// <param name="Corners">The vertices that it uses.</param>
/// <param name="Triangles">For each triangle list of the mesh, three places in <paramref name="Corners"/> each.</param>
public sealed record ShadowForm(int[] Corners, int[][] Triangles)
{
    /// <summary>For a mesh that has none: all its triangles.</summary>
    internal static ShadowForm Whole(int vertexCount, int[][] triangles) => new([.. Enumerable.Range(0, vertexCount)], triangles);

    /// <summary>What is left of a mesh when nothing but its shadow is needed.</summary>
    internal (Vector3[] Positions, ShadowForm Form) Without(Vector3[] others) =>
        (Array.ConvertAll(Corners, vertex => others[vertex]), this with { Corners = [.. Enumerable.Range(0, Corners.Length)] });
}
