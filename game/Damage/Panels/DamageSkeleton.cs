using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A coarse net inside a panel. Every vertex of the panel belongs to the nearest knot, so that a hit is worked out knot
/// by knot, and what lies behind one another gives way together.
/// </summary>
public class DamageSkeleton : IByteSize
{
    [Stored]
    private DamageNode[] nodes = [];

    public DamageSkeleton() { }

    public DamageSkeleton(Mesh skeletonMesh, Vector3[] vertices) => CalculateNodes(skeletonMesh, vertices);

    internal DamageSkeleton(DamageNode[] nodes) => this.nodes = nodes;

    /// <summary>One for each vertex of the skeleton mesh.</summary>
    public DamageNode[] Nodes => nodes;

    public int Count => nodes.Length;
    public DamageNode this[int index] => nodes[index];

    /// <summary>Tries every vertex against every triangle: for making content, not for play.</summary>
    public void CalculateNodes(Mesh skeletonMesh, Vector3[] vertices)
    {
        if (vertices.Length > ushort.MaxValue)
            throw new ArgumentException(
                $"A panel has at most {ushort.MaxValue} vertices, not {vertices.Length}.",
                nameof(vertices)
            );
        Vector3[] knots = skeletonMesh.Positions;
        int[] triangles = skeletonMesh.Triangles;
        var members = Array.ConvertAll(knots, _ => new List<(ushort Vertex, Vector3 Projected)>());
        for (int vertex = 0; vertex < vertices.Length; vertex++)
        {
            int nearest = 0;
            for (int knot = 1; knot < knots.Length; knot++)
                if (
                    Vector3.DistanceSquared(knots[knot], vertices[vertex])
                    < Vector3.DistanceSquared(knots[nearest], vertices[vertex])
                )
                    nearest = knot;
            members[nearest].Add(((ushort)vertex, Project(vertices[vertex], knots, triangles)));
        }
        nodes =
        [
            .. knots.Zip(members, (knot, own) =>
                new DamageNode(
                    knot,
                    [.. own.Select(member => member.Vertex)],
                    [.. own.Select(member => Vector3.Distance(knot, member.Projected))],
                    [.. own.Select(member => member.Projected)]
                )
            ),
        ];
    }

    public int GetSizeInBytes() => nodes.Sum(node => node.GetSizeInBytes());

    public override string ToString() => nodes.Length == 0 ? "Not Initialized..." : $"Entires: {Count}";

    private static Vector3 Project(Vector3 vertex, Vector3[] knots, int[] triangles)
    {
        var best = Vector3.Zero;
        float least = float.MaxValue;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            Vector3 point = Maths.ClosesPointOnTriangle(
                knots[triangles[i]],
                knots[triangles[i + 1]],
                knots[triangles[i + 2]],
                vertex
            );
            float distance = Vector3.DistanceSquared(point, vertex);
            if (distance < least)
                (best, least) = (point, distance);
        }
        return best;
    }

    /// <summary>A knot and the vertices that belong to it; the three arrays run side by side.</summary>
    public class DamageNode(Vector3 position, ushort[] values, float[] distances, Vector3[] projectedPositions)
        : IByteSize
    {
        [Stored]
        private ushort[] values = values;

        [Stored]
        private float[] distances = distances;

        [Stored]
        private Vector3 position = position;

        [Stored]
        private Vector3[] projectedPositions = projectedPositions;

        public int Count => values.Length;
        public Vector3 Position => position;

        /// <summary>Numbers of vertices, ascending.</summary>
        public ushort[] Values => values;

        /// <summary>The nearest point of the skeleton to each vertex.</summary>
        public Vector3[] ProjectedPositions => projectedPositions;

        /// <summary>The distance from the knot to each of those points.</summary>
        public float[] Distances => distances;

        public static implicit operator ushort[](DamageNode node) => node.values;

        public int GetSizeInBytes() => sizeof(float) * distances.Length + sizeof(ushort) * values.Length;
    }
}
