using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.Noise;
using Path = JUXFramework.Paths.Path;

namespace FOZ;

/// <summary>
/// A racing line as some driver took it: it wanders from side to side within the track. It lies at height 0.
/// </summary>
/// <param name="noise">By the distance along the line: 0 is the left, 0.5 the middle and 1 the right.</param>
/// <param name="trackWidthMultiplier">The share of the track's width that it uses.</param>
/// <param name="searchEpsilon">Metres over which its direction is measured.</param>
public class DistortedRacingLine(RacingLine racingLine, INoise noise, float trackWidthMultiplier, float searchEpsilon)
{
    public RacingLine BaseTrack => racingLine;
    public float Length => racingLine.Path.Length;

    public PathResult GetPointOnSpline(float distance) => GetOffsetPosition(distance);

    public PathResult GetOffsetPosition(float distance) =>
        GetOffsetPosition(racingLine.Path.GetPointOnSpline(distance));

    public PathResult GetOffsetPosition(Path.PathResult point)
    {
        Vector3 position = GetOffsetPositionInternal(point);
        Vector3 way = Numbers.Approximately(point.distanceAlong, 0f)
            ? GetOffsetPositionInternal(point + searchEpsilon) - position
            : position - GetOffsetPositionInternal(point - searchEpsilon);
        Vector3 right = Vector3.Cross(Vectors.Normalise(way), -Vector3.UnitY);
        return new PathResult(this, position, point.distanceAlong, Vector3.Cross(-Vector3.UnitY, right), right);
    }

    private Vector3 GetOffsetPositionInternal(Path.PathResult point)
    {
        TrackNode before = racingLine.Nodes[point.previousControlNode],
            after = racingLine.Nodes[point.nextControlNode];
        float left = Numbers.Lerp(before.leftDist, after.leftDist, point.controlNodeInterpolation);
        float right = Numbers.Lerp(before.rightDist, after.rightDist, point.controlNodeInterpolation);
        float aside =
            (right - left) / 2f + (noise.GetNoise(point.distanceAlong) - 0.5f) * trackWidthMultiplier * (left + right);
        return point.closestPoint.RemoveY() + Vector3.Cross(point.direction, -Vector3.UnitY) * aside;
    }

    public readonly struct PathResult(
        DistortedRacingLine path,
        Vector3 position,
        float distanceAlong,
        Vector3 forward,
        Vector3 right
    )
    {
        public readonly DistortedRacingLine path = path;
        public readonly Vector3 position = position,
            forward = forward,
            right = right;
        public readonly float distanceAlong = distanceAlong;

        public static implicit operator Vector3(PathResult result) => result.position;

        public static PathResult operator +(PathResult result, float distance) =>
            result.path.GetOffsetPosition(result.distanceAlong + distance);

        public static PathResult operator -(PathResult result, float distance) => result + -distance;
    }
}
