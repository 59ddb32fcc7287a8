using System;
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// The triangles of a mesh. Rays always meet the triangles; for contacts a mesh on a moving body counts as the hull
/// around it.
/// </summary>
public sealed class MeshCollider : Collider
{
    [Stored]
    private Mesh? mesh;

    [Stored]
    private bool deforming;

    private CollisionMesh? geometry;
    private MeshProxy? proxy;

    /// <summary>
    /// The mesh, which is the object's own unless another one is set. Set it again after changing its vertices.
    /// </summary>
    public Mesh? Mesh
    {
        get => mesh.Exists() ? mesh : GetComponent<MeshHolder>()?.SharedMesh;
        set
        {
            mesh = value;
            geometry = deforming && value.Exists() ? CollisionMesh.Of(value, forDeforming: true) : null;
            Rebuild();
        }
    }

    /// <summary>Whether rays hit the back sides too.</summary>
    [field: Stored]
    public bool TwoSided { get; set; }

    /// <summary>
    /// Whether rays see the vertices as they are now. Bodies keep standing on the mesh as it was when it was set.
    /// </summary>
    public bool Deforming
    {
        get => deforming;
        set
        {
            if (deforming == value)
                return;
            deforming = value;
            geometry = null;
            Rebuild();
        }
    }

    /// <summary>
    /// The mesh as physics uses it. Needs a mesh, and stays when that changes or goes, until <see cref="Mesh"/> is set
    /// again.
    /// </summary>
    internal CollisionMesh Geometry => geometry ??= CollisionMesh.Of(Mesh!, deforming);

    private protected override bool HasShape => geometry is not null || Mesh.Exists() && Mesh!.VertexCount > 0;

    private protected override Bounds ShapeBounds
    {
        get
        {
            var bounds = Mesh?.Bounds ?? default;
            return new Bounds(bounds.Center * Scale, Vector3.Abs(bounds.Size * Scale));
        }
    }

    internal override ColliderShape MakeShape()
    {
        var hull = Geometry.Hull;
        var points = new JVector[hull.Length];
        for (int i = 0; i < points.Length; i++)
            points[i] = (hull[i].ToVector() * Scale).ToJitter();
        var support = new VertexSupportMap(points);
        return new ConvexShape<VertexSupportMap>(this, MassOf(support, points), support, Vector3.Zero);
    }

    internal override bool RaycastShape(Vector3 origin, Vector3 direction, float length, out SurfaceHit hit)
    {
        Vector3 scale = Scale;
        if (!HasShape || scale.X * scale.Y * scale.Z is 0f or float.NaN)
        {
            hit = default;
            return false;
        }
        ReadOnlySpan<Vector3> points = deforming && Mesh is { } live ? live.Positions : Geometry.Points;
        if (!Geometry.Search.Raycast(points, origin / scale, direction / scale, length, TwoSided, out hit))
            return false;
        hit = new SurfaceHit(hit.Distance, hit.Normal / scale, hit.Triangle, hit.Barycentric);
        return true;
    }

    private protected override ulong ShapeId => proxy?.Id ?? base.ShapeId;

    private protected override void EnterFixed(RigidBody rigid) => proxy = new MeshProxy(this, rigid);

    private protected override void PlaceFixed(RigidBody rigid, Vector3 position, Quaternion rotation)
    {
        base.PlaceFixed(rigid, position, rotation);
        proxy!.Place(position, rotation);
    }

    private protected override void LeaveFixed()
    {
        proxy?.Remove();
        proxy = null;
    }

    // A flat panel has no volume that could be measured: it counts as the box around it.
    private static ShapeMass MassOf(VertexSupportMap support, JVector[] points)
    {
        var box = JBoundingBox.CreateFromPoints(points).ToBounds();
        Vector3 size = Vector3.Max(box.Size, new Vector3(ShortestSide));
        ShapeHelper.CalculateMassInertia(support, out var inertia, out var centre, out float volume);
        if (!(volume > size.X * size.Y * size.Z * 0.01f))
            return ShapeMass.Box(size, box.Center);
        // Moves the inertia from the origin to the centre of mass.
        float square = centre.LengthSquared();
        var shift = JSymmetricMatrix.CreateScale(square, square, square) - JSymmetricMatrix.Outer(centre);
        return new ShapeMass(volume, centre.ToVector(), inertia - shift * volume);
    }
}
