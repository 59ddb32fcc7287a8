using System.Numerics;

namespace JUXFramework;

/// <summary>
/// Moves along a curve that leaves and arrives in given directions; the longer they are, the wider the curve.
/// </summary>
public class HermiteLerpTransition(Vector3 outDirection, Vector3 inDirection, float time) : LerpTransition(time)
{
    protected override void UpdatePosition(
        float interpolation,
        Cameras.State start,
        Cameras.State end,
        ref Cameras.State current
    )
    {
        float t = interpolation,
            square = t * t,
            cube = square * t;
        current.Position =
            (2f * cube - 3f * square + 1f) * start.Position
            + (cube - 2f * square + t) * outDirection
            + (-2f * cube + 3f * square) * end.Position
            + (cube - square) * inDirection;
    }
}
