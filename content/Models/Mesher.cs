/*
 * Builds one mesh from a shape, with a triangle list for each sheet its faces use. For each face,
 * Build works out a normal at every corner, picks texture coordinates, reuses or adds vertices,
 * and has Triangulate cut the outline into triangles. Corner numbers from Triangulate count within
 * the face and become mesh vertices only through Build's vertices array. Tangents and bounds come
 * last, once the mesh has its vertices and triangles.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>Turns shapes into meshes: triangles, soft and hard edges, texture coordinates, tangents.</summary>
public static class Mesher
{
    // Two rounds of 8-sided tubes and the narrow faces of bevels must look soft, the corners of boxes hard.
    private const float SoftUpTo = 62f;

    // A cosine: the faces of a bevelled box lie within it, those of the finest drum don't.
    private const float Flat = 0.995f;

    public static Model Build(Shape shape, string name)
    {
        // The vectors keep their length, which grows with the face's area and weights the sums
        // below; normals holds the same directions at length 1.
        var areas = shape.Faces.ConvertAll(shape.AreaVector);
        var normals = areas.ConvertAll(Vectors.Normalise);
        // Entries stay null for points that no face uses; they are never read, and such points
        // don't reach the mesh.
        var facesAt = new List<int>[shape.Points.Count];
        for (int f = 0; f < shape.Faces.Count; f++)
            foreach (int corner in shape.Faces[f].Corners)
                (facesAt[corner] ??= []).Add(f);

        var trims = TrimSheet.Map(shape);
        var positions = new List<Vector3>();
        var vertexNormals = new List<Vector3>();
        var uvs = new List<Vector2>();
        // Faces share a vertex only where point, normal and coordinates all agree, so a hard edge
        // or a seam in the picture splits it.
        var known = new Dictionary<(int, Vector3, Vector2), int>();
        // Sorted by name, so the order of lists doesn't depend on which face comes first, and Keys
        // and Values below match one to one.
        var lists = new SortedDictionary<string, List<int>>(StringComparer.Ordinal);
        float limit = MathF.Cos(SoftUpTo * Numbers.DegreesToRadians);
        for (int f = 0; f < shape.Faces.Count; f++)
        {
            var face = shape.Faces[f];
            var vertices = new int[face.Corners.Length];
            // The usual limit is cos 62° = 0.47. With -0.6, the sides of a four-sided wire blend
            // with neighbours at 90° (0) but not with the opposite side (-1).
            float least = face.Finish.IsSoft && face.Corners.Length == 4 ? -0.6f : limit; // all but the faces opposite
            Vector3[] cornerNormals = Array.ConvertAll(face.Corners, point =>
            {
                // Big faces count more, so that flat ones stay flat and bevels do the turning.
                Vector3 sum = default;
                foreach (int other in facesAt[point])
                    if (Vector3.Dot(normals[f], normals[other]) >= least)
                        sum += areas[other];
                return Rounded(Vectors.Normalise(sum));
            });
            // True if no corner's normal leans more than about 5.7° from the face's own. Such
            // faces are mapped by that one normal, rounded so that equal faces get equal keys.
            bool isFlat = Array.TrueForAll(cornerNormals, normal => Vector3.Dot(normal, normals[f]) > Flat);
            for (int i = 0; i < vertices.Length; i++)
            {
                int point = face.Corners[i];
                var normal = cornerNormals[i];
                // Coordinates of the face's own win; the trim sheet is asked only when there are
                // none.
                Vector2 uv = face.Uvs?[i]
                    ?? (isFlat ? trims.At(point, face.Finish, Rounded(normals[f])) : trims.At(point, face.Finish));
                // A failed lookup sets vertices[i] to 0, which the next statement overwrites with
                // the new number.
                if (known.TryGetValue((point, normal, uv), out vertices[i]))
                    continue;
                known[(point, normal, uv)] = vertices[i] = positions.Count;
                positions.Add(shape.Points[point]);
                vertexNormals.Add(normal);
                uvs.Add(uv);
            }
            if (!lists.TryGetValue(face.Finish.Sheet, out var list))
                lists[face.Finish.Sheet] = list = [];
            foreach (int corner in Triangulate(shape, face, normals[f]))
                list.Add(vertices[corner]);
        }

        var mesh = new Mesh(name)
        {
            Positions = [.. positions],
            Normals = [.. vertexNormals],
            Uvs = [.. uvs],
            Colors = [.. Enumerable.Repeat(new Color32(0, 0, 0, 255), positions.Count)],
            TriangleListCount = lists.Count,
        };
        int index = 0;
        foreach (var list in lists.Values)
            mesh.SetTriangles(index++, [.. list]);
        mesh.RecalculateTangents();
        mesh.RecalculateBounds();
        // The names stand in the order in which the triangle lists were set, so each list finds
        // its material.
        return new Model(mesh, [.. lists.Keys]);
    }

    private static Vector3 Rounded(Vector3 normal) => // the same sum in another order must not split a vertex
        new(MathF.Round(normal.X, 4), MathF.Round(normal.Y, 4), MathF.Round(normal.Z, 4));

    /// <summary>Corner numbers, three for each triangle. Hollow outlines are cut ear by ear.</summary>
    private static List<int> Triangulate(Shape shape, Face face, Vector3 normal)
    {
        var result = new List<int>();
        var rest = Enumerable.Range(0, face.Corners.Length).ToList();
        // Wraps round at both ends, so -1 is the last corner left. It reads rest afresh and stays
        // right after each cut.
        Vector3 At(int i) => shape.Points[face.Corners[rest[(i + rest.Count) % rest.Count]]];
        while (rest.Count > 3)
        {
            int best = -1;
            float bestShape = -1f;
            for (int i = 0; i < rest.Count; i++)
            {
                Vector3 a = At(i - 1),
                    b = At(i),
                    c = At(i + 1);
                // Twice the triangle's area, positive only where the outline bulges outwards as
                // seen along the normal; hollow and straight corners can't be cut off.
                float area = Vector3.Dot(Vector3.Cross(b - a, c - a), normal);
                if (area <= 0f)
                    continue;
                // Prefers compact triangles to slivers: an equilateral one scores 0.87, half a
                // square 0.5, and one 10 long and 0.1 high 0.01.
                float quality =
                    area
                    / MathF.Max(
                        MathF.Max(Vector3.DistanceSquared(a, b), Vector3.DistanceSquared(b, c)),
                        Vector3.DistanceSquared(c, a)
                    );
                // IsEar goes through all corners, so it is asked only about candidates that would
                // win.
                if (quality > bestShape && IsEar(i, a, b, c))
                    (best, bestShape) = (i, quality);
            }
            if (best < 0)
                best = 1; // all but flat: any cut will do
            result.Add(rest[(best + rest.Count - 1) % rest.Count]);
            result.Add(rest[best]);
            result.Add(rest[(best + 1) % rest.Count]);
            // Each cut drops one corner, so the loop ends and n corners give n - 2 triangles, the
            // last of them from the three left over.
            rest.RemoveAt(best);
        }
        result.AddRange(rest);
        return result;

        // Tells whether the triangle is free of other corners. One that lies exactly on its edge
        // counts as inside and rules the ear out.
        bool IsEar(int ear, Vector3 a, Vector3 b, Vector3 c)
        {
            for (int i = 0; i < rest.Count; i++)
            {
                if (i == ear || i == (ear + 1) % rest.Count || i == (ear + rest.Count - 1) % rest.Count)
                    continue;
                Vector3 p = At(i);
                if (
                    Vector3.Dot(Vector3.Cross(b - a, p - a), normal) >= 0f
                    && Vector3.Dot(Vector3.Cross(c - b, p - b), normal) >= 0f
                    && Vector3.Dot(Vector3.Cross(a - c, p - c), normal) >= 0f
                )
                    return false;
            }
            return true;
        }
    }
}
