using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Calculations that the chase cameras share.</summary>
public static class FollowMaths
{
    private const float Headroom = 5f; // metres above the wanted place at which the search for the ground starts

    private static readonly int blockingMask = 1 << LayerTable.T4m;

    /// <summary>The yaw of a direction, in degrees.</summary>
    public static float YawOf(Vector3 direction) =>
        Vectors.AngleSigned(Vector3.UnitZ, direction with { Y = 0f }, Vector3.UnitY);

    /// <summary>The place at a distance behind a point, for a camera with the given yaw.</summary>
    public static Vector3 Behind(Vector3 point, float height, float yaw, float distance)
    {
        Vector3 place = point with { Y = height };
        return float.IsFinite(yaw)
            ? place + Rotations.About(Vector3.UnitY, yaw).Rotate(new Vector3(0f, 0f, -distance))
            : place;
    }

    /// <summary>Lifts a place that is not high enough above the ground below it.</summary>
    public static Vector3 AboveGround(Vector3 place, float height) =>
        PhysicsWorld.Raycast(
            new Ray(place + Vector3.UnitY * Headroom, -Vector3.UnitY),
            height + Headroom,
            out var hit,
            blockingMask
        )
            ? place with
            {
                Y = hit.Point.Y + height,
            }
            : place;
}
