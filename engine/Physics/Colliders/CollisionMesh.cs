using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>The form in which physics uses a mesh, made once for all its colliders.</summary>
internal sealed class CollisionMesh
{
    // A smaller grid may be a platform, which has room below it.
    private const int SmallestTerrain = 32;

    private static readonly ConditionalWeakTable<Mesh, CollisionMesh> known = new();

    private readonly int positionsVersion,
        trianglesVersion;
    private JVector[]? hull;

    public readonly Vector3[] Points;
    public readonly int[] Triangles;
    public readonly TriangleSearch Search;

    /// <summary>
    /// Whether the mesh is an even grid that faces up everywhere: solid ground, with nothing below it.
    /// </summary>
    public readonly bool IsTerrain;

    private CollisionMesh(Mesh mesh, bool forDeforming)
    {
        positionsVersion = mesh.VersionOf(MeshStream.Positions);
        trianglesVersion = mesh.VersionOf(MeshStream.Triangles);
        Points = mesh.Positions;
        Triangles = mesh.Triangles;
        // The game goes on changing the array of a deforming mesh.
        if (forDeforming)
            Points = (Vector3[])Points.Clone();
        bool isEven = IsEvenGrid(Points, Triangles, out var cell);
        IsTerrain = isEven && Triangles.Length / 3 >= SmallestTerrain;
        Search =
            isEven || forDeforming ? new TriangleGrid(Points, Triangles, cell) : new TriangleTree(Points, Triangles);
    }

    public static CollisionMesh Of(Mesh mesh, bool forDeforming)
    {
        if (forDeforming)
            return new CollisionMesh(mesh, true);
        if (
            known.TryGetValue(mesh, out var shapes)
            && shapes.positionsVersion == mesh.VersionOf(MeshStream.Positions)
            && shapes.trianglesVersion == mesh.VersionOf(MeshStream.Triangles)
        )
            return shapes;
        shapes = new CollisionMesh(mesh, false);
        known.AddOrUpdate(mesh, shapes);
        return shapes;
    }

    /// <summary>At most 162 outer points of the mesh, which stand for it on moving bodies.</summary>
    public ReadOnlySpan<JVector> Hull
    {
        get
        {
            if (hull is not null)
                return hull;
            var points = new JVector[Points.Length];
            for (int i = 0; i < points.Length; i++)
                points[i] = Points[i].ToJitter();
            return hull = [.. ShapeHelper.SampleHull(points, 3)];
        }
    }

    /// <param name="cell">
    /// The size of one square; for other meshes, the size that gives about two triangles each.
    /// </param>
    private static bool IsEvenGrid(Vector3[] points, int[] triangles, out Vector2 cell)
    {
        int count = triangles.Length / 3;
        Vector3 size = Bounds.Around(points).Size;
        float side = MathF.Max(MathF.Sqrt(size.X * size.Z / MathF.Max(count / 2, 1)), 0.01f);
        cell = new Vector2(side);
        if (count == 0 || size.X <= 0f || size.Z <= 0f)
            return false;

        var first = Bounds.Around([points[triangles[0]], points[triangles[1]], points[triangles[2]]]).Size;
        if (first.X <= 0f || first.Z <= 0f)
            return false;
        float countX = size.X / first.X,
            countZ = size.Z / first.Z;
        if (MathF.Abs(MathF.Round(countX) * MathF.Round(countZ) * 2f - count) > 0.5f)
            return false;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            Vector3 a = points[triangles[i]],
                b = points[triangles[i + 1]],
                c = points[triangles[i + 2]];
            if (Vector3.Cross(b - a, c - a).Y <= 0f)
                return false;
        }
        cell = new Vector2(first.X, first.Z);
        return true;
    }
}
