using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>A search for meshes of any form: boxes within boxes, halved at the middle of the longest side.</summary>
internal sealed class TriangleTree : TriangleSearch
{
    private const int LeafSize = 4;
    private const int DeepestStack = 64; // halving a list can't go deeper than its count has bits

    private readonly List<Node> nodes = [];
    private readonly int[] order; // triangle numbers, so that each leaf's are side by side

    public TriangleTree(ReadOnlySpan<Vector3> points, int[] triangles)
        : base(triangles)
    {
        int count = triangles.Length / 3;
        order = new int[count];
        var boxes = new Bounds[count];
        for (int i = 0; i < count; i++)
        {
            order[i] = i;
            boxes[i] = Bounds.Around([
                points[triangles[i * 3]],
                points[triangles[i * 3 + 1]],
                points[triangles[i * 3 + 2]],
            ]);
        }
        if (count > 0)
            Build(boxes, 0, count);
    }

    public override bool Raycast(
        ReadOnlySpan<Vector3> points,
        Vector3 origin,
        Vector3 direction,
        float length,
        bool twoSided,
        out SurfaceHit hit
    )
    {
        hit = default;
        float nearest = length;
        if (nodes.Count == 0)
            return false;
        var inverse = Vector3.One / BoxCollider.WithoutZeros(direction);
        var all = CollectionsMarshal.AsSpan(nodes);
        Span<int> stack = stackalloc int[DeepestStack];
        int depth = 0;
        stack[depth++] = 0;
        while (depth > 0)
        {
            ref readonly Node node = ref all[stack[--depth]];
            if (Enter(node, origin, inverse) > nearest)
                continue;
            if (node.Count > 0)
            {
                for (int i = node.First; i < node.First + node.Count; i++)
                    Test(points, order[i], origin, direction, twoSided, ref nearest, ref hit);
                continue;
            }
            int own = stack[depth],
                left = own + 1,
                right = node.First;
            // The nearer half first: what it hits often spares the other.
            if (Enter(all[left], origin, inverse) > Enter(all[right], origin, inverse))
                (left, right) = (right, left);
            stack[depth++] = right;
            stack[depth++] = left;
        }
        return hit.Normal != Vector3.Zero;
    }

    public override void Collect(in Bounds box, List<int> found)
    {
        if (nodes.Count == 0)
            return;
        Vector3 min = box.Min,
            max = box.Max;
        var all = CollectionsMarshal.AsSpan(nodes);
        Span<int> stack = stackalloc int[DeepestStack];
        int depth = 0;
        stack[depth++] = 0;
        while (depth > 0)
        {
            int own = stack[--depth];
            ref readonly Node node = ref all[own];
            Vector3 low = Vector3.Max(node.Min, min),
                high = Vector3.Min(node.Max, max);
            if (low.X > high.X || low.Y > high.Y || low.Z > high.Z)
                continue;
            if (node.Count > 0)
            {
                for (int i = node.First; i < node.First + node.Count; i++)
                    found.Add(order[i]);
                continue;
            }
            stack[depth++] = node.First;
            stack[depth++] = own + 1;
        }
    }

    private int Build(Bounds[] boxes, int first, int count)
    {
        var box = boxes[order[first]];
        for (int i = first + 1; i < first + count; i++)
            box.Encapsulate(boxes[order[i]]);
        box.Expand(1e-4f); // rounding must not hide a triangle that lies in a side of its box
        int index = nodes.Count;
        nodes.Add(default);
        if (count <= LeafSize)
        {
            nodes[index] = new Node(box, first, count);
            return index;
        }
        Vector3 size = box.Size;
        int axis =
            size.X >= size.Y && size.X >= size.Z ? 0
            : size.Y >= size.Z ? 1
            : 2;
        order.AsSpan(first, count).Sort((a, b) => boxes[a].Center[axis].CompareTo(boxes[b].Center[axis]));
        int half = count / 2;
        Build(boxes, first, half);
        nodes[index] = new Node(box, Build(boxes, first + half, count - half), 0);
        return index;
    }

    // How far along the ray the box begins; infinity if the ray misses it.
    private static float Enter(in Node node, Vector3 origin, Vector3 inverse)
    {
        Vector3 a = (node.Min - origin) * inverse,
            b = (node.Max - origin) * inverse;
        Vector3 near = Vector3.Min(a, b),
            far = Vector3.Max(a, b);
        float enter = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0f));
        return enter <= MathF.Min(MathF.Min(far.X, far.Y), far.Z) ? enter : float.PositiveInfinity;
    }

    /// <summary>
    /// The left half follows its parent at once; <see cref="First"/> leads to the right half or a leaf's triangles.
    /// </summary>
    private readonly struct Node(in Bounds box, int first, int count)
    {
        public readonly Vector3 Min = box.Min;
        public readonly int First = first;
        public readonly Vector3 Max = box.Max;
        public readonly int Count = count; // of triangles; 0 in a node with halves
    }
}
