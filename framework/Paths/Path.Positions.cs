using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework.Paths;

// Finds the place on the path nearest to a position in the world.
public partial class Path
{
    // The interpolated points again, with an array for each axis, so that several can be compared at once.
    private float[] xs = [],
        ys = [],
        zs = [];

    public PathResult GetPointOnSpline(Vector3 position) => GetPointOnSpline(position, 0f, float.MaxValue);

    /// <summary>
    /// The nearest place within a stretch of the path. Where a track runs close to itself, that keeps a truck from
    /// jumping to the other part.
    /// </summary>
    /// <param name="previousDistance">The middle of the stretch, in metres from the start.</param>
    /// <param name="toleranceDistance">How far the stretch reaches either way.</param>
    public PathResult GetPointOnSpline(Vector3 position, float previousDistance, float toleranceDistance)
    {
        int first = FirstAtOrBeyond(previousDistance - toleranceDistance);
        int end = FirstAtOrBeyond(MathF.BitIncrement(previousDistance + toleranceDistance));
        int nearest = first < end ? Nearest(position, first, end) : GetClosestInterpolatedNodeIndex(previousDistance); // a stretch between two points
        return GetPointOnSpline(interpolatedDistances[nearest] + AlongFrom(nearest, position));
    }

    public float GetDistanceAlongSpline(Vector3 point) => GetPointOnSpline(point).distanceAlong;

    public int GetClosestInterpolatedNodeIndex(Vector3 position) => GetPointOnSpline(position).closestInterpolatedNode;

    /// <summary>How far a point lies off the path.</summary>
    public float GetPathDisplacement(Vector3 point) => Vector3.Distance(point, GetPointOnSpline(point));

    /// <summary>The nearest control point, or -1 when there are none.</summary>
    public int GetClosestControlNodeIndex(Vector3 position)
    {
        int closest = -1;
        float smallest = float.MaxValue;
        for (int i = 0; i < points.Length; i++)
        {
            float squared = Vector3.DistanceSquared(points[i].position, position);
            if (squared <= smallest)
                (closest, smallest) = (i, squared);
        }
        return closest;
    }

    /// <summary>
    /// The control point nearest to a position, the one after it, and how far from one to the other it is, 0..1.
    /// </summary>
    public float GetInterplationBetweenControlNodes(Vector3 position, ref int startNode, ref int endNode)
    {
        startNode = GetClosestControlNodeIndex(position);
        endNode = Maths.Clamp(startNode + 1, 0, points.Length - 1);
        return Numbers.InverseLerp(
            interpolatedDistances[interpPointIndexes[startNode]],
            interpolatedDistances[interpPointIndexes[endNode]],
            GetDistanceAlongSpline(position)
        );
    }

    /// <summary>
    /// The offset from an interpolated point along whichever of its two chords the position is nearer to; zero when it
    /// lies beside neither.
    /// </summary>
    public Vector3 GetOffset(Vector3 point, int closestNode)
    {
        float smallestDisplacement = float.MaxValue;
        Vector3 offset = Vector3.Zero;
        if (closestNode + 1 < interpolatedPoints.Count)
            TryGetOffset(point, closestNode, closestNode + 1, ref smallestDisplacement, ref offset);
        if (closestNode > 0)
            TryGetOffset(point, closestNode, closestNode - 1, ref smallestDisplacement, ref offset);
        return offset;
    }

    /// <summary>
    /// Takes the offset along this chord if the point lies closer to it than the smallest displacement so far, and not
    /// behind its start.
    /// </summary>
    public void TryGetOffset(
        Vector3 point,
        int startIndex,
        int endIndex,
        ref float smallestDisplacement,
        ref Vector3 smallestOffset
    )
    {
        Vector3 start = interpolatedPoints[startIndex],
            to = point - start;
        Vector3 direction = Maths.Normalized(interpolatedPoints[endIndex] - start);
        float along = Vector3.Dot(to, direction);
        if (along < 0f)
            return;
        float displacement = (to - direction * along).Length();
        if (displacement < smallestDisplacement)
            (smallestDisplacement, smallestOffset) = (displacement, direction * along);
    }

    /// <summary>The point at some distance along the path from the place nearest to a position.</summary>
    /// <param name="closestNode">The interpolated point before it.</param>
    public Vector3 GetClosestPointOnSpline(Vector3 position, float offset, ref int closestNode)
    {
        int node = GetClosestInterpolatedNodeIndex(position);
        return GetClosestPointOnSpline(node, -AlongFrom(node, position), offset, ref closestNode);
    }

    public Vector3 GetClosestPointOnSpline(Vector3 position, float offset)
    {
        int closestNode = 0;
        return GetClosestPointOnSpline(position, offset, ref closestNode);
    }

    // How far along the path from an interpolated point the position lies; below 0 before it.
    private float AlongFrom(int node, Vector3 position)
    {
        Vector3 offset = GetOffset(position, node);
        Vector3 chord =
            node > 0
                ? interpolatedPoints[node] - interpolatedPoints[node - 1]
                : interpolatedPoints[1] - interpolatedPoints[0];
        return Vector3.Dot(chord, offset) >= 0f ? offset.Length() : -offset.Length();
    }

    // The nearest interpolated point; of equally near ones, the last. Each vector lane keeps the best of its own
    // points; in the end the lanes are compared.
    private int Nearest(Vector3 position, int first, int end)
    {
        var x = new Vector<float>(position.X);
        var y = new Vector<float>(position.Y);
        var z = new Vector<float>(position.Z);
        var smallest = new Vector<float>(float.MaxValue);
        var nearest = new Vector<int>(-1);
        var indexes = Vector.CreateSequence(first, 1);
        int i = first;
        for (; i <= end - Vector<float>.Count; i += Vector<float>.Count)
        {
            var dx = new Vector<float>(xs, i) - x;
            var dy = new Vector<float>(ys, i) - y;
            var dz = new Vector<float>(zs, i) - z;
            var squared = dx * dx + dy * dy + dz * dz;
            var isNearer = Vector.LessThanOrEqual(squared, smallest);
            smallest = Vector.ConditionalSelect(isNearer, squared, smallest);
            nearest = Vector.ConditionalSelect(isNearer, indexes, nearest);
            indexes += new Vector<int>(Vector<int>.Count);
        }

        int best = -1;
        float bestSquared = float.MaxValue;
        for (int lane = 0; lane < Vector<float>.Count; lane++)
            Compare(nearest[lane], smallest[lane]);
        for (; i < end; i++)
            Compare(
                i,
                (xs[i] - position.X) * (xs[i] - position.X)
                    + (ys[i] - position.Y) * (ys[i] - position.Y)
                    + (zs[i] - position.Z) * (zs[i] - position.Z)
            );
        return best;

        void Compare(int index, float squared)
        {
            if (squared < bestSquared || squared == bestSquared && index > best)
                (best, bestSquared) = (index, squared);
        }
    }
}
