/*
 * Derives a mesh's box, normals and tangents from its positions and triangles, and joins several
 * meshes into a new one. Tangents build on the normals and first texture coordinates, so those
 * must be up to date before. The recalculations read through Data, which loads absent streams, and
 * store normals and tangents through the public properties, which raise the stream's version and
 * keep the mesh in memory. Combine fills the new mesh's streams directly and therefore raises the
 * versions itself.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace EngineLayer;

public sealed partial class Mesh
{
    public void RecalculateBounds() => Bounds = Bounds.Around(Data.Positions);

    /// <summary>
    /// Smooth normals, weighted by triangle size. Vertices must be doubled where an edge is to look sharp.
    /// </summary>
    public void RecalculateNormals()
    {
        Vector3[] positions = Data.Positions;
        var sums = new Vector3[positions.Length];
        // Sums cover all lists, so a vertex shared between two materials is smoothed across them.
        // One or two leftover indices at a list's end are ignored.
        foreach (int[] triangles in Data.Triangles)
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                int a = triangles[i],
                    b = triangles[i + 1],
                    c = triangles[i + 2];
                // The length of the cross product is twice the triangle's area, so adding it
                // unnormalised gives the weighting: legs of 2 and 2 count 4, legs of 1 and 1 count
                // 1. Swapping b and c would flip the normal.
                Vector3 normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
                sums[a] += normal;
                sums[b] += normal;
                sums[c] += normal;
            }
        for (int i = 0; i < sums.Length; i++)
            sums[i] = Vectors.Normalise(sums[i]);
        Normals = sums;
    }

    /// <summary>Computes the tangents from positions, normals and the first texture coordinates.</summary>
    public void RecalculateTangents()
    {
        var positions = Data.Positions;
        var normals = Data.Normals;
        var uv = Data.Uvs[0];
        if (uv.Length != positions.Length || normals.Length != positions.Length)
            throw new InvalidOperationException(
                $"Mesh \"{Name}\" needs normals and texture coordinates before its tangents can be calculated."
            );
        // Per vertex, the summed directions in which u and v rise.
        var along = new Vector3[positions.Length];
        var across = new Vector3[positions.Length];
        foreach (int[] triangles in Data.Triangles)
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                int a = triangles[i],
                    b = triangles[i + 1],
                    c = triangles[i + 2];
                Vector3 p1 = positions[b] - positions[a],
                    p2 = positions[c] - positions[a];
                Vector2 t1 = uv[b] - uv[a],
                    t2 = uv[c] - uv[a];
                // Twice the signed area in texture space, negative where the texture is mirrored.
                // Near zero the texture gives no direction, and the division below would blow up.
                float area = t1.X * t2.Y - t2.X * t1.Y;
                if (MathF.Abs(area) < 1e-12f)
                    continue;
                // Solves p1 = u * t1.X + v * t1.Y and the same for p2. With p1 (2,0,0), p2
                // (0,3,0), t1 (1,0) and t2 (0,1), area is 1, u is (2,0,0) and v is (0,3,0). With
                // t1 (-1,0), area is -1 and u turns to (-2,0,0).
                Vector3 u = (p1 * t2.Y - p2 * t1.Y) / area,
                    v = (p2 * t1.X - p1 * t2.X) / area;
                along[a] += u;
                along[b] += u;
                along[c] += u;
                across[a] += v;
                across[b] += v;
                across[c] += v;
            }
        var result = new Vector4[positions.Length];
        for (int i = 0; i < result.Length; i++)
        {
            // Removes the part along the normal, so the tangent lies in the surface; this presumes
            // normals of length 1.
            Vector3 tangent = Vectors.Normalise(along[i] - normals[i] * Vector3.Dot(normals[i], along[i]));
            // Nothing is left if no usable triangle touches the vertex or its directions cancel
            // out.
            if (tangent == Vector3.Zero)
                tangent = Vectors.AnyPerpendicular(normals[i]);
            // In the example above with normal (0,0,1), the cross product is (0,1,0) and agrees
            // with v, so w is 1; mirrored, it is (0,-1,0) and w is -1.
            result[i] = new Vector4(
                tangent,
                Vector3.Dot(Vector3.Cross(normals[i], tangent), across[i]) < 0f ? -1f : 1f
            );
        }
        Tangents = result;
    }

    /// <summary>Joins meshes, each moved by its matrix; mirrored ones are turned right side out again.</summary>
    /// <param name="intoOneList">False keeps one triangle list for each list of each source.</param>
    public static Mesh Combine(IReadOnlyList<(Mesh Mesh, Matrix4x4 Matrix)> sources, bool intoOneList = true)
    {
        // Looking through ToLookAt leaves the sources as they are: one that is away is read for
        // this call only.
        Streams[] streams = [.. sources.Select(source => source.Mesh.ToLookAt)];
        int total = streams.Sum(s => s.Positions.Length);
        var result = new Mesh();
        Streams into = result.Data;
        into.Positions = new Vector3[total];
        // A stream exists in the result if at least one source has it. Sources without it leave
        // zeros in their range, except for colours, which become white.
        if (streams.Any(s => s.Normals.Length > 0))
            into.Normals = new Vector3[total];
        if (streams.Any(s => s.Tangents.Length > 0))
            into.Tangents = new Vector4[total];
        if (streams.Any(s => s.Colors.Length > 0))
            into.Colors = new Color32[total];
        for (int set = 0; set < 4; set++)
            if (streams.Any(s => s.Uvs[set].Length > 0))
                into.Uvs[set] = new Vector2[total];

        List<int[]> lists = [],
            shadowLists = [];
        var corners = new List<int>();
        int first = 0;
        for (int source = 0; source < streams.Length; source++)
        {
            Streams own = streams[source];
            Matrix4x4 matrix = sources[source].Matrix;
            // A negative determinant means mirroring, as with a scale of (-1, 1, 1).
            bool isMirrored = matrix.GetDeterminant() < 0f;
            // A matrix that flattens an axis has no inverse; normals then keep their direction.
            if (!Matrix4x4.Invert(matrix, out var inverse))
                inverse = Matrix4x4.Identity;
            // The inverse transpose keeps normals perpendicular under uneven scale: scaled by
            // (2,1,1), the normal (1,1,0) becomes (0.5,1,0) before normalising.
            var forNormals = Matrix4x4.Transpose(inverse);
            for (int i = 0; i < own.Positions.Length; i++)
            {
                into.Positions[first + i] = Vector3.Transform(own.Positions[i], matrix);
                if (own.Normals.Length > 0)
                    into.Normals[first + i] = Vectors.Normalise(Vector3.TransformNormal(own.Normals[i], forNormals));
                if (own.Tangents.Length > 0)
                {
                    Vector4 t = own.Tangents[i];
                    Vector3 turned = Vectors.Normalise(Vector3.TransformNormal(new Vector3(t.X, t.Y, t.Z), matrix));
                    // Tangents lie in the surface and turn with the matrix itself. A cross product
                    // doesn't mirror along, so w must change sign.
                    into.Tangents[first + i] = new Vector4(turned, isMirrored ? -t.W : t.W);
                }
                if (into.Colors.Length > 0)
                    into.Colors[first + i] = own.Colors.Length > 0 ? own.Colors[i] : new Color32(255, 255, 255);
            }
            for (int set = 0; set < 4; set++)
                if (own.Uvs[set].Length > 0)
                    own.Uvs[set].CopyTo(into.Uvs[set], first);
            foreach (int[] triangles in own.Triangles)
                lists.Add(Moved(triangles, first, isMirrored));
            // Shadow triangles index the corner list, and corners index the positions. Hence the
            // two offsets, and this loop must run before the source's own corners are appended. If
            // the first source has 100 positions and 40 corners, the second's triangle index 0
            // becomes 40, and its corner 0 becomes 100.
            foreach (int[] triangles in own.Shadow.Triangles)
                shadowLists.Add(Moved(triangles, corners.Count, isMirrored));
            foreach (int corner in own.Shadow.Corners)
                corners.Add(corner + first);
            first += own.Positions.Length;
        }

        // New streams start with one empty list, which would otherwise shift the lists against
        // their materials.
        into.Triangles.Clear();
        if (intoOneList)
            into.Triangles.Add(lists.SelectMany(list => list).ToArray());
        else
            into.Triangles.AddRange(lists);
        into.ShadowForm = new ShadowForm(
            [.. corners],
            intoOneList
                ?
                [
                    [.. shadowLists.SelectMany(list => list)],
                ]
                : [.. shadowLists]
        );
        // Touch alone is used here because TouchTriangles would discard the shadow form just set.
        for (var stream = MeshStream.Positions; stream < MeshStream.Count; stream++)
            result.Touch(stream);
        result.RecalculateBounds();
        return result;
    }

    /// <summary>
    /// Returns a shifted copy and leaves the source array alone. Mirrored triangles swap their last
    /// two corners: (0,1,2) with first 10 becomes (10,12,11). The length must be a multiple of
    /// three.
    /// </summary>
    private static int[] Moved(int[] triangles, int first, bool isMirrored)
    {
        var moved = new int[triangles.Length];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            moved[i] = triangles[i] + first;
            moved[i + 1] = triangles[isMirrored ? i + 2 : i + 1] + first;
            moved[i + 2] = triangles[isMirrored ? i + 1 : i + 2] + first;
        }
        return moved;
    }
}
