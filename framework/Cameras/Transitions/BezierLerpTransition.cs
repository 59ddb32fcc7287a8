using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Moves along a Bezier curve with two control points.</summary>
public class BezierLerpTransition(Vector3 p1, Vector3 p2, float time) : LerpTransition(time)
{
    protected readonly Vector3 p1 = p1,
        p2 = p2;

    /// <summary>A control point that bends the way between two points into an arc.</summary>
    public static Vector3 P2P3_HalfCircle(Vector3 p0, Vector3 p3, Vector3 up, float lengthFactor)
    {
        Vector3 mid = (p0 + p3) / 2f;
        return mid + Vectors.Normalise(Vector3.Cross(mid, up)) * (Vector3.Distance(p0, p3) * 0.5f * lengthFactor);
    }

    protected override void UpdatePosition(
        float interpolation,
        Cameras.State start,
        Cameras.State end,
        ref Cameras.State current
    )
    {
        float t = interpolation,
            u = 1f - t;
        current.Position =
            u * u * u * start.Position + 3f * u * u * t * p1 + 3f * u * t * t * p2 + t * t * t * end.Position;
    }
}
