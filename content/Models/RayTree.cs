/*
 * Finds the nearest triangle a ray meets by walking a binary tree of bounding boxes. The
 * constructor stores each triangle as a corner and two edges; Split then sorts them in place and
 * writes the nodes depth first, so a first child directly follows its parent and only the second
 * needs an index. Hit walks the nodes with a stack of its own and changes no field, so threads can
 * share a finished tree.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace FOZ.Content.Models;

/// <summary>
/// Triangles sorted into boxes, so that millions of rays can ask what they hit. Any number of threads may ask at once.
/// </summary>
public sealed class RayTree
{
    private const int LeafSize = 4;

    private readonly Triangle[] triangles;
    private readonly List<Node> nodes = [];

    /// <summary>
    /// Sorting moves the triangles, so Number keeps the place in the caller's corners, which Hit
    /// returns.
    /// </summary>
    private record struct Triangle(Vector3 A, Vector3 AB, Vector3 AC, int Number);

    private record struct Node(Vector3 Min, Vector3 Max, int First, int Count, int Second); // a leaf has a count, others a second child

    /// <param name="corners">Three for each triangle.</param>
    public RayTree(ReadOnlySpan<Vector3> corners)
    {
        triangles = new Triangle[corners.Length / 3];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = new Triangle(
                corners[i * 3],
                corners[i * 3 + 1] - corners[i * 3],
                corners[i * 3 + 2] - corners[i * 3],
                i
            );
        if (triangles.Length > 0)
            Split(0, triangles.Length);
    }

    /// <summary>The nearest triangle on the ray, from either side; -1 when there is none within the distance.</summary>
    public int Hit(Vector3 origin, Vector3 direction, ref float distance)
    {
        // On entry distance is the limit, on return that of the hit, or unchanged without one. It
        // counts in lengths of direction.
        if (triangles.Length == 0)
            return -1;
        Vector3 inverse = Vector3.One / direction;
        // The stack grows by one for each level, and halving an int count down to 4 takes under 30
        // levels.
        Span<int> open = stackalloc int[64];
        int count = 0,
            hit = -1;
        open[count++] = 0;
        while (count > 0)
        {
            int index = open[--count];
            var node = nodes[index];
            Vector3 toMin = (node.Min - origin) * inverse,
                toMax = (node.Max - origin) * inverse;
            Vector3 near = Vector3.Min(toMin, toMax),
                far = Vector3.Max(toMin, toMax);
            // The zero keeps out boxes behind the origin; distance shrinks with each hit and so
            // drops boxes beyond the nearest one.
            float enter = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0f));
            if (!(enter <= MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, distance))))
                continue;
            if (node.Count == 0)
            {
                open[count++] = node.Second;
                open[count++] = index + 1;
                continue;
            }
            for (int i = node.First; i < node.First + node.Count; i++)
            {
                ref readonly Triangle t = ref triangles[i];
                Vector3 p = Vector3.Cross(direction, t.AC);
                // The sign of scale depends on the side the ray comes from. Only its size is
                // tested, so both sides count, while nearly parallel triangles are passed over.
                float scale = Vector3.Dot(t.AB, p);
                if (MathF.Abs(scale) < 1e-12f)
                    continue;
                Vector3 from = origin - t.A;
                float u = Vector3.Dot(from, p) / scale;
                if (u is < 0f or > 1f)
                    continue;
                Vector3 q = Vector3.Cross(from, t.AB);
                float v = Vector3.Dot(direction, q) / scale;
                if (v < 0f || u + v > 1f)
                    continue;
                float along = Vector3.Dot(t.AC, q) / scale;
                if (along <= 0f || along >= distance)
                    continue;
                distance = along;
                hit = t.Number;
            }
        }
        return hit;
    }

    private void Split(int first, int count)
    {
        Vector3 min = new(float.PositiveInfinity),
            max = new(float.NegativeInfinity),
            middleMin = min,
            middleMax = max;
        for (int i = first; i < first + count; i++)
        {
            var (a, ab, ac, _) = triangles[i];
            min = Vector3.Min(min, Vector3.Min(a, Vector3.Min(a + ab, a + ac)));
            max = Vector3.Max(max, Vector3.Max(a, Vector3.Max(a + ab, a + ac)));
            Vector3 middle = a + (ab + ac) / 3f;
            middleMin = Vector3.Min(middleMin, middle);
            middleMax = Vector3.Max(middleMax, middle);
        }
        int self = nodes.Count;
        // Added before its children, so that the first child lands at self + 1. A range that is
        // split later overwrites this leaf with Count 0, by which Hit knows a parent.
        nodes.Add(new Node(min, max, first, count, 0));
        if (count <= LeafSize)
            return;

        Vector3 size = middleMax - middleMin;
        int axis =
            size.X > size.Y && size.X > size.Z ? 0
            : size.Y > size.Z ? 1
            : 2;
        var keys = new float[count];
        for (int i = 0; i < count; i++)
        {
            var t = triangles[first + i];
            keys[i] = t.A[axis] + (t.AB[axis] + t.AC[axis]) / 3f;
        }
        keys.AsSpan().Sort(triangles.AsSpan(first, count));
        // Halving by count ends the recursion even when all middles coincide, and leaves no leaf
        // empty: 9 triangles become 4 and 5, then the 5 become 2 and 3.
        int half = count / 2;
        Split(first, half);
        int second = nodes.Count;
        Split(first + half, count - half);
        nodes[self] = new Node(min, max, 0, 0, second);
    }
}
