using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Finds the walls of the closed collider, of any shape, that the garage's cameras must stay in.</summary>
internal static class CameraRestrictors
{
    /// <param name="from">Inside the restrictor.</param>
    public static bool TryFindWall(
        Collider restrictor,
        Vector3 from,
        Vector3 direction,
        out Vector3 point,
        float length = 1000f
    )
    {
        // A ray doesn't hit a solid shape that it starts in; coming back along the same line it does.
        var outwards = new Ray(from, direction);
        bool isHit =
            restrictor.Raycast(outwards, length, out var hit)
            || restrictor.Raycast(new Ray(outwards.PointAt(length), -direction), length, out hit);
        point = isHit ? hit.Point : Vector3.Zero;
        return isHit;
    }

    /// <summary>
    /// Where the line from the centre through a point meets the wall; that point itself when it never does.
    /// </summary>
    public static Vector3 WallOr(Collider restrictor, Vector3 centre, Vector3 point)
    {
        if (TryFindWall(restrictor, centre, point - centre, out var wall))
            return wall;
        EngineLog.Note("Can't find an enclosing mesh around the target.");
        return point;
    }
}
