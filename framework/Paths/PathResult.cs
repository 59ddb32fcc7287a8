using System.Numerics;
using EngineLayer;

namespace JUXFramework.Paths;

public partial class Path
{
    /// <summary>A place on a path, with what lies around it.</summary>
    public struct PathResult(Path path, Vector3 closestPoint, float distanceAlong, int closestInterpolatedNode,
        int previousInterpolatedNode, int nextInterpolatedNode, int previousControlNode, int nextControlNode,
        Vector3 direction, float interpolatedNodeInterpolation, float controlNodeInterpolation)
    {
        public readonly Vector3 closestPoint = closestPoint;

        /// <summary>From the path's start, in metres; never outside the path.</summary>
        public readonly float distanceAlong = distanceAlong;

        /// <summary>The nearer one of the next two.</summary>
        public readonly int closestInterpolatedNode = closestInterpolatedNode;
        public readonly int previousInterpolatedNode = previousInterpolatedNode, nextInterpolatedNode = nextInterpolatedNode;

        /// <summary>The control points before and after the place. On the way back to the start of a loop the next one is 0.</summary>
        public readonly int previousControlNode = previousControlNode, nextControlNode = nextControlNode;

        /// <summary>How far it is from the previous to the next one, 0..1.</summary>
        public readonly float interpolatedNodeInterpolation = interpolatedNodeInterpolation, controlNodeInterpolation = controlNodeInterpolation;

        public readonly Vector3 direction = direction;
        public Path path = path;

        /// <summary>Further along, at most to the end, also on a loop.</summary>
        public static PathResult operator +(PathResult result, float distance) => result.path.GetPointOnSpline(result.distanceAlong + distance);

        /// <inheritdoc cref="op_Addition"/>
        public static PathResult operator -(PathResult result, float distance) => result + -distance;

        /// <summary>Further along, and on a loop past its start.</summary>
        public readonly PathResult AddDistanceLooped(float distance)
        {
            float moved = distanceAlong + distance;
            return path.GetPointOnSpline(path.looped ? Maths.Clamp(Numbers.Repeat(moved, path.Length), 0f, path.Length) : moved);
        }

        public static implicit operator Vector3(PathResult result) => result.closestPoint;
    }
}
