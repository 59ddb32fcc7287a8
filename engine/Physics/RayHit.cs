using System.Numerics;

namespace EngineLayer;

/// <summary>Where a ray or a moving sphere meets a collider.</summary>
public readonly struct RayHit
{
    internal RayHit(Ray ray, float distance, Vector3 normal, Collider collider, in SurfaceHit details)
    {
        Point = ray.PointAt(distance);
        Distance = distance;
        Normal = Vectors.Normalise(normal);
        Collider = collider;
        TriangleIndex = details.Triangle;
        Barycentric = details.Barycentric;
    }

    public Vector3 Point { get; init; }
    public Vector3 Normal { get; init; }
    public float Distance { get; init; }
    public Collider Collider { get; init; }

    /// <summary>The body that the collider belongs to, if any.</summary>
    public PhysicsBody? Body => Collider.Body;

    /// <summary>The number of the triangle within a mesh collider's mesh; -1 for other shapes.</summary>
    public int TriangleIndex { get; init; }

    /// <summary>How much each corner of the triangle counts at the point; they add up to 1.</summary>
    public Vector3 Barycentric { get; init; }
}
