using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework.Paths;

// Finds the place at a distance along the path.
public partial class Path
{
    /// <summary>
    /// The place at a distance from the start, in metres. Before the start, the point lies on the line of the first
    /// chord; past the end, at the end.
    /// </summary>
    public PathResult GetPointOnSpline(float distanceAlong)
    {
        int next = Math.Max(1, FirstAtOrBeyond(distanceAlong)),
            last = interpolatedPoints.Count - 1,
            lastControl = points.Length - 1;
        if (next > last)
            return new PathResult(
                this,
                interpolatedPoints[last],
                totalDistance,
                last,
                last,
                last,
                lastControl,
                lastControl,
                GetInterpolatedPointDirection(last),
                0f,
                0f
            );

        int previous = next - 1;
        float start = interpolatedDistances[previous],
            end = interpolatedDistances[next],
            along = distanceAlong - start;
        Vector3 from = interpolatedPoints[previous],
            direction = Maths.Normalized(interpolatedPoints[next] - from);
        float onPath = Maths.Clamp(distanceAlong, 0f, totalDistance);
        var (previousControl, nextControl, betweenControls) = ControlPointsAround(onPath, previous, next);
        return new PathResult(
            this,
            from + direction * along,
            onPath,
            along < (end - start) * 0.5f ? previous : next,
            previous,
            next,
            previousControl,
            nextControl,
            direction,
            Numbers.InverseLerp(start, end, distanceAlong),
            betweenControls
        );
    }

    public PathResult GetPointOnSpline(int interpolatedNode) =>
        GetPointOnSpline(interpolatedDistances[interpolatedNode]);

    public int GetClosestInterpolatedNodeIndex(float distance) => GetPointOnSpline(distance).closestInterpolatedNode;

    /// <summary>The direction of the path at an interpolated point, as long as the chords there.</summary>
    public Vector3 GetInterpolatedPointDirection(int index)
    {
        if (index == 0)
            return interpolatedPoints[1] - interpolatedPoints[0];
        if (index >= interpolatedPoints.Count - 1)
            return interpolatedPoints[index] - interpolatedPoints[index - 1];
        return (interpolatedPoints[index + 1] - interpolatedPoints[index - 1]) / 2f;
    }

    /// <summary>The index of the interpolated point that lies on a control point.</summary>
    public int GetInterpolatedPointIndex(int pointIndex) => interpPointIndexes[pointIndex];

    /// <inheritdoc cref="GetInterpolatedPointIndex"/>
    public int GetControlNodeInterpolatedIndex(int nodeIndex) => interpPointIndexes[nodeIndex];

    public float GetDistanceToInterpolatedNode(int node) => interpolatedDistances[node];

    public float GetDistanceBetweenInterpolatedNodes(int start, int end) =>
        interpolatedDistances[end] - interpolatedDistances[start];

    /// <summary>The interpolated points from a control point on, as far as the distance reaches.</summary>
    public int[] GetInterpolatedPointsWithin(int controlNodeIndex, float distance)
    {
        int start = interpPointIndexes[controlNodeIndex],
            end = start + 1;
        while (end < interpolatedPoints.Count && GetDistanceBetweenInterpolatedNodes(start, end) <= distance)
            end++;
        return Enumerable.Range(start, end - start).ToArray();
    }

    /// <summary>The point on the path at a distance from an interpolated point.</summary>
    /// <param name="trackedDistanceOffset">Subtracted from that distance.</param>
    /// <param name="closestNode">The interpolated point before it.</param>
    public Vector3 GetClosestPointOnSpline(
        int nodeIndex,
        float trackedDistanceOffset,
        float offset,
        ref int closestNode
    )
    {
        float target = interpolatedDistances[nodeIndex] + offset - trackedDistanceOffset;
        int last = interpolatedPoints.Count - 1;
        for (closestNode = nodeIndex; closestNode < last - 1; closestNode++)
        {
            if (interpolatedDistances[closestNode + 1] < target)
                continue;
            Vector3 from = interpolatedPoints[closestNode];
            return from
                + Maths.Normalized(interpolatedPoints[closestNode + 1] - from)
                    * (target - interpolatedDistances[closestNode]);
        }
        closestNode = last;
        return interpolatedPoints[last];
    }

    public Vector3 GetClosestPointOnSpline(int nodeIndex, float offset, ref int closestNode) =>
        GetClosestPointOnSpline(nodeIndex, 0f, offset, ref closestNode);

    public Vector3 GetClosestPointOnSpline(int nodeIndex, float offset)
    {
        int closestNode = 0;
        return GetClosestPointOnSpline(nodeIndex, offset, ref closestNode);
    }

    // The first interpolated point at or beyond a distance; one past the last if there is none.
    private int FirstAtOrBeyond(float distance)
    {
        ReadOnlySpan<float> distances = interpolatedDistances.AsSpan(0, interpolatedPoints.Count);
        if (!(distance <= totalDistance))
            return distances.Length;
        if (distance <= 0f)
            return 0;
        // The table gives an approximate place to start from. Rounding may put it a little too far along.
        int i = firstInStretch[Math.Min((int)(distance / totalDistance * distances.Length), distances.Length - 1)];
        while (distances[i] < distance)
            i++;
        while (distances[i - 1] >= distance)
            i--;
        return i;
    }

    private (int Previous, int Next, float Between) ControlPointsAround(float distance, int previousNode, int nextNode)
    {
        int previous = controlsBefore[distance >= interpolatedDistances[nextNode] ? nextNode : previousNode];
        if (!looped)
            previous = Math.Min(previous, points.Length - 2); // the last stretch of an open path ends at its last point
        int next = previous + 1 < points.Length ? previous + 1 : 0;
        float end = next == 0 ? totalDistance : interpolatedDistances[interpPointIndexes[next]];
        return (
            previous,
            next,
            Numbers.InverseLerp(interpolatedDistances[interpPointIndexes[previous]], end, distance)
        );
    }
}
