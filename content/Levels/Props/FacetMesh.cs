using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Gathers flat faces, each in a colour of its own, for things too numerous or too rough to be built of solids: cloth,
/// rocks, cliffs.
/// </summary>
public sealed class FacetMesh
{
    private readonly List<Vector3> positions = [],
        normals = [];
    private readonly List<Color32> colors = [];
    private readonly List<int> triangles = [];

    /// <summary>Adds a quad. Its corners run clockwise on the side from which it is seen.</summary>
    /// <param name="normal">The normal by which it is lit; that of its surface if omitted.</param>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color, Vector3? normal = null)
    {
        int first = Add(normal ?? Vector3.Cross(c - a, d - b), color, a, b, c, d);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color color)
    {
        int first = Add(Vector3.Cross(b - a, c - a), color, a, b, c);
        triangles.AddRange([first, first + 1, first + 2]);
    }

    /// <param name="texture">
    /// Metres that a picture covers, laid flat on each face as if a box stood round it; 0 for none.
    /// </param>
    public Mesh Build(float texture = 0f)
    {
        var mesh = new Mesh("Facets")
        {
            Positions = [.. positions],
            Normals = [.. normals],
            Colors = [.. colors],
            Triangles = [.. triangles],
        };
        if (texture > 0f)
        {
            mesh.Uvs = [.. positions.Zip(normals, (point, normal) => Prop.LaidFlat(point / texture, normal))];
            mesh.RecalculateTangents();
        }
        mesh.RecalculateBounds();
        return mesh;
    }

    private int Add(Vector3 normal, Color color, params ReadOnlySpan<Vector3> corners)
    {
        foreach (var corner in corners)
        {
            positions.Add(corner);
            normals.Add(Vectors.Normalise(normal));
            colors.Add(color);
        }
        return positions.Count - corners.Length;
    }
}
