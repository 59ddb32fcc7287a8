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

    public float DistanceTo(Vector3 point) => Vector3.Dot(Normal, point) + Distance;
}
