using System.Numerics;

namespace EngineLayer;

/// <summary>A start point and a direction of length 1.</summary>
public readonly struct Ray(Vector3 origin, Vector3 direction)
{
    public readonly Vector3 Origin = origin;
    public readonly Vector3 Direction = Vectors.Normalise(direction);

    public Vector3 PointAt(float distance) => Origin + Direction * distance;
}
