using System.Numerics;
using EngineLayer;

namespace JUXFramework.Paths;

public partial class Path
{
    /// <summary>A place on a path, with what lies around it.</summary>
    public struct PathResult(
        Path path,
        Vector3 closestPoint,
        float distanceAlong,
        int closestInterpolatedNode,
        int previousInterpolatedNode,
        int nextInterpolatedNode,
        int previousControlNode,
        int nextControlNode,
        Vector3 direction,
        float interpolatedNodeInterpolation,
        float controlNodeInterpolation
    )
    {
        public readonly Vector3 closestPoint = closestPoint;

        /// <summary>From the path's start, in metres; never outside the path.</summary>
        public readonly float distanceAlong = distanceAlong;

        /// <summary>The nearer of the previous and the next interpolated point.</summary>
        public readonly int closestInterpolatedNode = closestInterpolatedNode;
        public readonly int previousInterpolatedNode = previousInterpolatedNode,
            nextInterpolatedNode = nextInterpolatedNode;

        /// <summary>
        /// The control points before and after the place. On the way back to the start of a loop the next one is 0.
        /// </summary>
        public readonly int previousControlNode = previousControlNode,
            nextControlNode = nextControlNode;

        /// <summary>How far the place is from the previous point to the next, 0..1.</summary>
        public readonly float interpolatedNodeInterpolation = interpolatedNodeInterpolation,
            controlNodeInterpolation = controlNodeInterpolation;

        public readonly Vector3 direction = direction;
        public Path path = path;

        /// <summary>The place further along, at most the end, even on a loop.</summary>
        public static PathResult operator +(PathResult result, float distance) =>
            result.path.GetPointOnSpline(result.distanceAlong + distance);

        /// <summary>The place further back, without wrapping round on a loop.</summary>
        public static PathResult operator -(PathResult result, float distance) => result + -distance;

        /// <summary>The place further along, which on a loop may be past the start.</summary>
        public readonly PathResult AddDistanceLooped(float distance)
        {
            float moved = distanceAlong + distance;
            return path.GetPointOnSpline(
                path.looped ? Maths.Clamp(Numbers.Repeat(moved, path.Length), 0f, path.Length) : moved
            );
        }

        public static implicit operator Vector3(PathResult result) => result.closestPoint;
    }
}
