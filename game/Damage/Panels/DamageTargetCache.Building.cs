using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

public partial class DamageTargetCache
{
    private const float GridDistance = 1.5f;
    private const float Clearance = 0.05f; // between a dented outside and the chassis: the sheet's own back needs room
    private const float SoftEdge = 0.5f; // cosine; a triangle that is turned further from a vertex's normal lies behind a hard edge

    /// <summary>Works out everything for one mesh of a panel.</summary>
    /// <param name="limitMeshes">One for each upgrade stage of the chassis.</param>
    public static DamageTargetCache Build(
        Mesh mesh,
        DamageTargetParams parameters,
        Mesh skeletonMesh,
        Mesh[] limitMeshes
    )
    {
        int[] triangles = mesh.Triangles;
        if (triangles.Length > ushort.MaxValue)
            throw new ArgumentException(
                $"\"{mesh.Name}\" has too many triangles to be dented: {triangles.Length / 3}.",
                nameof(mesh)
            );
        var cache = new DamageTargetCache
        {
            vertices = mesh.Positions,
            normals = mesh.Normals,
            colors = mesh.Colors,
            uvs = mesh.Uvs,
            uv2s = mesh.GetUvs(1),
            trianglesShort = Array.ConvertAll(triangles, vertex => (ushort)vertex),
            totalTriangles = triangles.Length,
            verticesLength = mesh.VertexCount,
            lowestPoint = mesh.Bounds.Min.Y,
        };
        cache.FindTrianglesAroundVertices();
        cache.CalculateSkeleton(skeletonMesh);
        cache.CalculateLookup(parameters, skeletonMesh); // its box is that of the panel; a limit mesh lies within
        cache.CalculateFlexData(parameters, limitMeshes);
        cache.IsLoaded = cache.cacheGenerated = true;
        return cache;
    }

    public void CalculateSkeleton(Mesh skeletonMesh) => skeleton = new DamageSkeleton(skeletonMesh, vertices);

    /// <param name="limitMesh">The mesh whose box the grid covers, or null for the panel's own.</param>
    public void CalculateLookup(DamageTargetParams parameters, Mesh? limitMesh)
    {
        if (limitMesh == null && parameters.GetComponent<MeshHolder>() is { } own)
            limitMesh = own.SharedMesh;
        if (limitMesh == null)
            throw new InvalidOperationException($"Damage Target '{parameters.Name}' did not have a deform collider");
        lookup = new QuickLookUp(
            Array.ConvertAll(skeleton.Nodes, node => node.Position),
            limitMesh.Bounds,
            GridDistance
        );
    }

    /// <summary>Finds how far each vertex can be pushed before it, or a triangle at it, meets the chassis.</summary>
    public virtual void CalculateFlexData(DamageTargetParams parameters, Mesh[]? limitMeshes)
    {
        if (limitMeshes is null)
            return;
        deformCache = [];
        inside = new bool[vertices.Length];
        var slotsOf = Enumerable.Range(0, trianglesShort.Length).ToLookup(slot => (int)trianglesShort[slot]);
        foreach (var limitMesh in limitMeshes)
        {
            Vector3[] corners = Array.ConvertAll(limitMesh.Triangles, corner => limitMesh.Positions[corner]);
            var limits = new float[vertices.Length];
            for (int vertex = 0; vertex < limits.Length; vertex++)
            {
                float limit = MathF.Min(
                    parameters.MaxDeformDistance,
                    RoomAt(vertices[vertex], slotsOf[vertex], corners)
                );
                inside[vertex] =
                    parameters.IgnoreChassisDistanceOverride || !FacesOutwards(vertices[vertex], normals[vertex]);
                limits[vertex] = inside[vertex] ? limit : MathF.Max(limit - Clearance, 0f);
            }
            deformCache.Add(limits);
        }
    }

    /// <param name="slots">The places of the vertex in the triangle list.</param>
    /// <param name="limit">Three corners for each triangle.</param>
    private float RoomAt(Vector3 vertex, IEnumerable<int> slots, Vector3[] limit)
    {
        (Vector3 Point, float Distance) nearest = (vertex, float.MaxValue),
            second = nearest;
        for (int i = 0; i < limit.Length; i += 3)
        {
            Vector3 point = Maths.ClosesPointOnTriangle(limit[i], limit[i + 1], limit[i + 2], vertex);
            float distance = Vector3.Distance(point, vertex);
            if (distance < nearest.Distance)
                (nearest, second) = ((point, distance), nearest);
            else if (distance < second.Distance)
                second = (point, distance);
        }
        float room = nearest.Distance;
        foreach (int slot in slots)
        {
            var (a, b, c) = TriangleAt(slot);
            foreach (Vector3 point in (ReadOnlySpan<Vector3>)[nearest.Point, second.Point])
            {
                float gap = Vector3.Distance(Maths.ClosesPointOnTriangle(a, b, c, point), point);
                if (gap < room)
                    room = gap;
            }
        }
        return room;
    }

    /// <summary>Whether the normal, along the axis that it follows most, points away from the truck's origin.</summary>
    private static bool FacesOutwards(Vector3 position, Vector3 normal)
    {
        Vector3 share = Vector3.Abs(normal);
        int axis =
            share.X >= share.Y && share.X >= share.Z ? 0
            : share.Y >= share.Z ? 1
            : 2;
        return normal[axis] * Numbers.Sign(position[axis]) > 0f;
    }

    /// <summary>
    /// Vertices are doubled along seams and hard edges. After a dent the seams must stay smooth and the edges hard.
    /// </summary>
    private void FindTrianglesAroundVertices()
    {
        var slotsAt = Enumerable.Range(0, trianglesShort.Length).ToLookup(slot => vertices[trianglesShort[slot]]);
        vertexBufferTriangles =
        [
            .. vertices.Select(
                (position, vertex) =>
                    slotsAt[position].Where(slot => IsSmooth(slot, vertex)).Select(slot => (ushort)slot).ToArray()
            ),
        ];

        bool IsSmooth(int slot, int vertex)
        {
            var (a, b, c) = TriangleAt(slot);
            return trianglesShort[slot] == vertex
                || Vector3.Dot(Maths.CalculateNormal(a, b, c), normals[vertex]) > SoftEdge;
        }
    }

    private (Vector3 A, Vector3 B, Vector3 C) TriangleAt(int slot)
    {
        int first = slot - slot % 3;
        return (
            vertices[trianglesShort[first]],
            vertices[trianglesShort[first + 1]],
            vertices[trianglesShort[first + 2]]
        );
    }
}
