using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Makes a simpler form of a mesh by joining corners that lie close together. Triangles that have no size left are
/// dropped.
/// </summary>
public static class MeshThinner
{
    /// <param name="detail">Length of the cubes, in metres, in which all corners become one.</param>
    public static Mesh Thin(Mesh mesh, float detail)
    {
        var points = new Dictionary<(int, int, int), Vector3>();
        // Sides and colours stay apart, else edges and painted trims would blur.
        var corners = new Dictionary<(Vector3 Point, Vector3 Side, int Color), int>();
        var used = new List<int>();
        var positions = new List<Vector3>();
        var joined = new int[mesh.VertexCount];
        for (int i = 0; i < joined.Length; i++)
        {
            Vector3 cell = mesh.Positions[i] / detail;
            var key = ((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y), (int)MathF.Floor(cell.Z));
            if (!points.TryGetValue(key, out var point))
                points[key] = point = mesh.Positions[i];
            Color32 color = mesh.Colors[i];
            var corner = (point, Vector3.Round(mesh.Normals[i]), color.r >> 6 << 4 | color.g >> 6 << 2 | color.b >> 6);
            if (!corners.TryGetValue(corner, out joined[i]))
            {
                corners[corner] = joined[i] = used.Count;
                used.Add(i);
                positions.Add(point);
            }
        }

        var triangles = new List<int>();
        var known = new HashSet<(int, int, int)>();
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            int a = joined[mesh.Triangles[i]],
                b = joined[mesh.Triangles[i + 1]],
                c = joined[mesh.Triangles[i + 2]];
            if (positions[a] == positions[b] || positions[b] == positions[c] || positions[c] == positions[a])
                continue;
            while (a > b || a > c)
                (a, b, c) = (b, c, a); // the same triangle may begin at another corner
            if (known.Add((a, b, c)))
                triangles.AddRange([a, b, c]);
        }
        return Keep(mesh, used, positions, triangles);
    }

    // Corners whose triangles are all gone would still cost time.
    private static Mesh Keep(Mesh mesh, List<int> used, List<Vector3> positions, List<int> triangles)
    {
        var places = new Dictionary<int, int>();
        var kept = new List<int>();
        for (int i = 0; i < triangles.Count; i++)
        {
            int corner = triangles[i];
            if (!places.TryGetValue(corner, out int place))
            {
                places[corner] = place = kept.Count;
                kept.Add(corner);
            }
            triangles[i] = place;
        }
        var result = new Mesh(mesh.Name)
        {
            Positions = [.. kept.ConvertAll(corner => positions[corner])],
            Normals = [.. kept.ConvertAll(corner => mesh.Normals[used[corner]])],
            Colors = [.. kept.ConvertAll(corner => mesh.Colors[used[corner]])],
            Triangles = [.. triangles],
        };
        if (mesh.Uvs.Length > 0)
            result.Uvs = [.. kept.ConvertAll(corner => mesh.Uvs[used[corner]])];
        if (mesh.Tangents.Length > 0)
            result.Tangents = [.. kept.ConvertAll(corner => mesh.Tangents[used[corner]])];
        result.RecalculateBounds();
        return result;
    }
}
