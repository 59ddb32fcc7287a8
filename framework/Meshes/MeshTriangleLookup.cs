using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

/// <summary>
/// Finds the triangles of a mesh by where their centres lie, seen from above. Wheels use it in every step for the mud
/// below them.
/// </summary>
public class MeshTriangleLookup : MeshGrid
{
    private const int MaxTriangles = ushort.MaxValue + 1;
    private const int WidestRing = 5;

    private readonly List<ushort>[] table;

    /// <param name="tris">The mesh's triangle list; the lookup counts whole triangles in it.</param>
    public MeshTriangleLookup(Bounds bounds, Vector3[] verts, ushort[] tris, float bucketSize)
        : base(bounds, bucketSize)
    {
        if (tris.Length / 3 > MaxTriangles)
            throw new ArgumentException(
                $"The lookup takes at most {MaxTriangles} triangles, not {tris.Length / 3}.",
                nameof(tris)
            );
        table = new List<ushort>[XBuckets * ZBuckets].FillWith(() => new List<ushort>());
        for (int offset = 0; offset + 2 < tris.Length; offset += 3)
        {
            Vector2 center = GetTriangleCenter(offset, ref verts, ref tris);
            table[BucketOf(center.MapXZ())].Add((ushort)(offset / 3));
        }
    }

    public float XMax => XEnd;

    /// <summary>The numbers of the triangles in the bucket at a point. Read only.</summary>
    public List<ushort> GetTriIndexes(Vector3 point) => table[BucketOf(point)];

    public List<ushort> GetTriIndexes(int x, int y) => table[x + y * XBuckets];

    /// <param name="triOffset">The index of the triangle's first corner in the list.</param>
    public Vector2 GetTriangleCenter(int triOffset, ref Vector3[] verts, ref ushort[] tris) =>
        ((verts[tris[triOffset]] + verts[tris[triOffset + 1]] + verts[tris[triOffset + 2]]) / 3f).XZ();

    /// <summary>The rectangle around a triangle in x and y, seen from the front.</summary>
    public Rect GetTriangleBounds(int triOffset, ref Vector3[] verts, ref ushort[] tris)
    {
        Bounds box = Bounds.Around([verts[tris[triOffset]], verts[tris[triOffset + 1]], verts[tris[triOffset + 2]]]);
        return Rect.FromMinMax(box.Min.XY(), box.Max.XY());
    }

    /// <summary>
    /// Finds a triangle for a bucket that has none: the nearest one in the first ring of buckets around it that has
    /// any, five rings at most.
    /// </summary>
    /// <param name="closestTriIndex">Must be -1 beforehand; receives the triangle's number.</param>
    public bool GetClosestTriangle(
        int xTarget,
        int yTarget,
        ref Vector3[] verts,
        ref ushort[] tris,
        ref int closestTriIndex
    )
    {
        float closestDistance = float.MaxValue;
        Vector3 center = GetBucketCenter(xTarget, yTarget).MapXY();
        return GetClosestTriangle(
            xTarget,
            yTarget,
            ref verts,
            ref tris,
            ref closestTriIndex,
            1,
            center,
            ref closestDistance
        );
    }

    /// <param name="step">The ring to begin with.</param>
    /// <param name="point">The point that distances are measured to: world x, world z and 0.</param>
    public bool GetClosestTriangle(
        int xTarget,
        int yTarget,
        ref Vector3[] verts,
        ref ushort[] tris,
        ref int closestTriIndex,
        int step,
        Vector3 point,
        ref float closestDistance
    )
    {
        do
        {
            for (int x = Math.Max(xTarget - step, 0); x <= Math.Min(xTarget + step, XBuckets - 1); x++)
            for (int y = Math.Max(yTarget - step, 0); y <= Math.Min(yTarget + step, ZBuckets - 1); y++)
            {
                if (Math.Abs(x - xTarget) < step && Math.Abs(y - yTarget) < step)
                    continue;
                foreach (ushort triangle in GetTriIndexes(x, y))
                {
                    float distance = Vector3.Distance(
                        GetTriangleCenter(triangle * 3, ref verts, ref tris).MapXY(),
                        point
                    );
                    if (distance < closestDistance)
                        (closestDistance, closestTriIndex) = (distance, triangle);
                }
            }
        } while (closestTriIndex == -1 && ++step <= WidestRing);
        return closestTriIndex != -1;
    }

    /// <summary>Marks the corners of a bucket's triangles on the developer overlay, from within OnDevDraw.</summary>
    public void DrawBucket(ref Vector3[] verts, ref int[] tris, int x, int y, Color color, bool drawBox = false)
    {
        // A hair smaller than the bucket, so that the boxes of neighbours don't hide each other.
        if (drawBox)
            DevOverlay.Box(new Bounds(GetBucketCenter(x, y).MapXZ(), new Vector2(BucketSize - 0.002f).MapXZ()), color);
        foreach (ushort triangle in GetTriIndexes(x, y))
        foreach (int corner in tris.AsSpan(triangle * 3, 3))
            DevOverlay.Line(verts[corner], verts[corner] + Vector3.UnitY * 0.3f, color);
    }

    public void DrawBucket(ref Vector3[] verts, ref int[] tris, Vector3 point, Color color, bool drawBox = false) =>
        DrawBucket(ref verts, ref tris, GetXBucket(point.X), GetZBucket(point.Z), color, drawBox);
}
