using System.Numerics;

namespace EngineLayer;

/// <summary>An endless plane; its normal points to the positive side.</summary>
public readonly struct Plane
{
    public readonly Vector3 Normal;
    public readonly float Distance; // from the plane to the origin, along the normal

    public Plane(Vector3 normal, Vector3 point)
    {
        Normal = Vectors.Normalise(normal);
        Distance = -Vector3.Dot(Normal, point);
    }

    /// <summary>Through three points; the positive side is the one from which they run clockwise.</summary>
    public Plane(Vector3 a, Vector3 b, Vector3 c) : this(Vector3.Cross(b - a, c - a), a) { }

    public float DistanceTo(Vector3 point) => Vector3.Dot(Normal, point) + Distance;

    public Vector3 ClosestPoint(Vector3 point) => point - Normal * DistanceTo(point);

    /// <summary>False when the ray runs along the plane or away from it.</summary>
    public bool Raycast(Ray ray, out float distance)
    {
        float approach = Vector3.Dot(ray.Direction, Normal);
        distance = Numbers.Approximately(approach, 0f) ? 0f : -DistanceTo(ray.Origin) / approach;
        return distance > 0f;
    }
}
