using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Pictures;

/// <summary>
/// Knows for each pixel of a texture where on the model it ends up. So a picture can be projected onto the model from
/// the side, or computed from points in space, whatever the layout of its surfaces.
/// </summary>
public sealed class SurfaceMap
{
    private const int Bleed = 6; // pixels by which colours run over the border of a surface

    private readonly Vector3[] points,
        normals;
    private readonly bool[] isCovered;

    /// <param name="meshes">
    /// The meshes where they stand on the finished model; only the given triangle list of each is used.
    /// </param>
    public SurfaceMap(int size, IEnumerable<(Mesh Mesh, int List)> meshes)
    {
        Size = size;
        points = new Vector3[size * size];
        normals = new Vector3[size * size];
        isCovered = new bool[size * size];
        foreach (var (mesh, list) in meshes)
        {
            int[] triangles = mesh.GetTriangles(list);
            for (int i = 0; i < triangles.Length; i += 3)
                Fill(mesh, triangles[i], triangles[i + 1], triangles[i + 2]);
        }
        Spill();
    }

    public int Size { get; }

    /// <summary>
    /// Paints a picture by a rule, which gives the colour for a place on the model and its outward direction.
    /// </summary>
    public Color32[] Paint(Func<Vector3, Vector3, Color> rule)
    {
        var pixels = new Color32[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (int i = y * Size; i < (y + 1) * Size; i++)
                if (isCovered[i])
                    pixels[i] = rule(points[i], normals[i]);
        });
        return WithColouredEdges(pixels);
    }

    /// <summary>
    /// Clear pixels beside coloured ones take their colour, still clear: else black shines through where the two are
    /// blended.
    /// </summary>
    private Color32[] WithColouredEdges(Color32[] pixels)
    {
        var result = (Color32[])pixels.Clone();
        Parallel.For(1, Size - 1, y =>
        {
            for (int i = y * Size + 1; i < (y + 1) * Size - 1; i++)
            {
                if (pixels[i].a > 0)
                    continue;
                foreach (
                    int neighbour in (ReadOnlySpan<int>)
                        [i - 1, i + 1, i - Size, i + Size, i - Size - 1, i - Size + 1, i + Size - 1, i + Size + 1]
                )
                    if (pixels[neighbour].a > result[i].a)
                        result[i] = pixels[neighbour];
                result[i].a = 0;
            }
        });
        return result;
    }

    private void Fill(Mesh mesh, int a, int b, int c)
    {
        Vector2 uvA = mesh.Uvs[a] * Size,
            uvB = mesh.Uvs[b] * Size,
            uvC = mesh.Uvs[c] * Size;
        float area = Cross(uvB - uvA, uvC - uvA);
        if (MathF.Abs(area) < 1e-6f)
            return;
        int left = (int)MathF.Max(0f, MathF.Min(uvA.X, MathF.Min(uvB.X, uvC.X)) - 0.5f),
            right = (int)MathF.Min(Size - 1f, MathF.Max(uvA.X, MathF.Max(uvB.X, uvC.X)) + 0.5f);
        int low = (int)MathF.Max(0f, MathF.Min(uvA.Y, MathF.Min(uvB.Y, uvC.Y)) - 0.5f),
            high = (int)MathF.Min(Size - 1f, MathF.Max(uvA.Y, MathF.Max(uvB.Y, uvC.Y)) + 0.5f);
        for (int y = low; y <= high; y++)
        for (int x = left; x <= right; x++)
        {
            Vector2 at = new Vector2(x + 0.5f, y + 0.5f) - uvA;
            float shareB = Cross(at, uvC - uvA) / area,
                shareC = Cross(uvB - uvA, at) / area,
                shareA = 1f - shareB - shareC;
            if (shareA < -0.001f || shareB < -0.001f || shareC < -0.001f)
                continue;
            int i = y * Size + x;
            points[i] = mesh.Positions[a] * shareA + mesh.Positions[b] * shareB + mesh.Positions[c] * shareC;
            normals[i] = Vectors.Normalise(
                mesh.Normals[a] * shareA + mesh.Normals[b] * shareB + mesh.Normals[c] * shareC
            );
            isCovered[i] = true;
        }

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    private void Spill()
    {
        for (int step = 0; step < Bleed; step++)
        {
            var before = (bool[])isCovered.Clone();
            Parallel.For(1, Size - 1, y =>
            {
                for (int i = y * Size + 1; i < (y + 1) * Size - 1; i++)
                {
                    if (before[i])
                        continue;
                    foreach (int neighbour in (ReadOnlySpan<int>)[i - 1, i + 1, i - Size, i + Size])
                    {
                        if (!before[neighbour])
                            continue;
                        points[i] = points[neighbour];
                        normals[i] = normals[neighbour];
                        isCovered[i] = true;
                        break;
                    }
                }
            });
        }
    }
}
