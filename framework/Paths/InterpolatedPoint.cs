using System.Numerics;

namespace JUXFramework.Paths;

/// <summary>One of the many points that the curve between control points is drawn with.</summary>
/// <param name="interpolation">
/// How far it lies between its two control points: above 0 and up to 1, or 0 for the path's first point.
/// </param>
public readonly struct InterpolatedPoint(Vector3 position, float interpolation)
{
    private readonly Vector3 position = position;
    private readonly float interpolation = interpolation;

    public Vector3 Position => position;
    public float Interpolation => interpolation;

    public static implicit operator Vector3(InterpolatedPoint point) => point.position;

    public static Vector3 operator -(InterpolatedPoint a, InterpolatedPoint b) => a.position - b.position;

    public static Vector3 operator -(InterpolatedPoint a, Vector3 b) => a.position - b;

    public static Vector3 operator -(Vector3 a, InterpolatedPoint b) => a - b.position;
}
