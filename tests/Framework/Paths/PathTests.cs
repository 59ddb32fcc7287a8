/*
 * Checks that a path through control points can be queried by distance, by position and by point
 * number. A path is cut into interpolated points at about the requested spacing, and a query
 * returns a place with its position, its distance along the path and the control and interpolated
 * points on both sides. Many tests use `Straight`, whose three sides of 10 make distances easy to
 * follow. The nearest point on a winding path is compared with a check of every chord.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework.Paths;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PathTests
{
    /// <summary>
    /// Open, the path is 30 long. Looped, a fourth side back to the start makes it 40.
    /// </summary>
    private static readonly Vector3[] Square = [new(0, 0, 0), new(0, 0, 10), new(10, 0, 10), new(10, 0, 0)];

    private static Path Straight(bool looped = false, float spacing = 1f) =>
        new(Square, PathType.Straight, looped, spacing);

    [Fact]
    public void PathPointsFollowTheRequestedSpacing()
    {
        var path = new Path([new(0, 0, 0), new(10, 0, 0), new(10, 0, 0), new(12, 0, 0)], PathType.Straight, false, 3f);
        // A chord of 10 at a spacing of 3 is cut into three equal parts, and the last chord of 2
        // is too short for a point in between. Each value is the fraction of the point's own
        // chord.
        Assert.Equal([0f, 1f / 3f, 2f / 3f, 1f, 1f], path.InterpPoints.Select(point => point.Interpolation)); // none between equal points
        // The two equal control points share the interpolated point 3.
        Assert.Equal([0, 3, 3, 4], Enumerable.Range(0, 4).Select(path.GetInterpolatedPointIndex));
        Assert.Equal(12f, path.Length, 4);
        Assert.Throws<ArgumentOutOfRangeException>(() => path.RecalculatePoints(0f));
    }

    /// <summary>
    /// Distances beyond the ends are cut to the path's length, but the position differs: -2 is
    /// carried on in front of the start, whereas 99 stays at the end. Exactly 30 still lies between
    /// the control points 2 and 3, at 1; past it, both neighbours are 3 and the fraction is 0.
    /// </summary>
    [Theory]
    [InlineData(false, 5f, 5f, 0f, 5f, 0, 1, 0.5f)]
    [InlineData(false, -2f, 0f, 0f, -2f, 0, 1, 0f)] // on the first chord's line
    [InlineData(false, 15f, 15f, 5f, 10f, 1, 2, 0.5f)] // past the second control point: its own neighbours count
    [InlineData(false, 30f, 30f, 10f, 0f, 2, 3, 1f)]
    [InlineData(false, 99f, 30f, 10f, 0f, 3, 3, 0f)]
    [InlineData(true, 35f, 35f, 5f, 0f, 3, 0, 0.5f)] // on the way back to the start
    [InlineData(true, 40f, 40f, 0f, 0f, 3, 0, 1f)]
    public void APointOnAPathIsFoundByItsDistance(
        bool looped,
        float distance,
        float along,
        float x,
        float z,
        int previous,
        int next,
        float between
    )
    {
        var place = Straight(looped).GetPointOnSpline(distance);
        // The place converts to its position by itself when a vector is expected.
        Assert.True(Vector3.Distance(new Vector3(x, 0, z), place) < 0.001f, $"{place.closestPoint}");
        Assert.Equal(along, place.distanceAlong, 3);
        Assert.Equal((previous, next), (place.previousControlNode, place.nextControlNode));
        Assert.Equal(between, place.controlNodeInterpolation, 3);
    }

    // The points of straight paths crowd together at the control points.
    [Fact]
    public void EveryDistanceFallsBetweenItsNeighbouringPoints()
    {
        Path path = Straight(looped: true, spacing: 0.3f);
        // The step is no multiple of the spacing, so distances fall at changing places between
        // points. It starts just above 0 because no point lies before the start.
        for (float distance = 0.001f; distance < path.Length; distance += 0.0371f)
        {
            var place = path.GetPointOnSpline(distance);
            // The point before lies strictly below the distance and the one after may equal it, so
            // a distance exactly on a point has that point as its next.
            Assert.True(path.GetDistanceToInterpolatedNode(place.previousInterpolatedNode) < distance);
            Assert.True(path.GetDistanceToInterpolatedNode(place.nextInterpolatedNode) >= distance);
            Assert.Equal((int)(distance / 10f), place.previousControlNode);
        }
        // A whole number picks a point by its index and not by distance; at a spacing of 0.3 the
        // distance 1 would lie several points along.
        for (int node = 1; node < path.InterpPointCount; node++)
            Assert.Equal(node, path.GetPointOnSpline(node).nextInterpolatedNode);
    }

    [Fact]
    public void DistancesOnALoopWrapPastItsStart()
    {
        var place = Straight(looped: true).GetPointOnSpline(38f);
        // 38 + 5 = 43 goes round the length of 40 to 3. The plus operator below does not wrap and
        // stops at 40.
        Assert.Equal(3f, place.AddDistanceLooped(5f).distanceAlong, 3);
        Assert.Equal(33f, place.AddDistanceLooped(-5f).distanceAlong, 3);
        Assert.Equal(40f, (place + 5f).distanceAlong, 3);
        Assert.Equal(40f, Straight(looped: true).GetDistanceAlongSpline(Vector3.Zero), 3); // the end is the start as well
    }

    // Compares with every chord of a winding path, one by one.
    [Fact]
    public void TheNearestPointOnAPathMatchesAFullSearch()
    {
        var random = new SeededRandom(5);
        Vector3[] controls = Enumerable
            .Range(0, 30)
            .Select(i => new Vector3(i * 12f, random.Next(-2f, 2f), MathF.Sin(i) * 15f))
            .ToArray();
        var path = new Path(controls, PathType.Smooth, false, 1f);
        for (int i = 0; i < 500; i++)
        {
            var position = new Vector3(random.Next(0f, 348f), 0f, random.Next(-20f, 20f));
            // Each chord is measured by projecting the position onto it and holding the fraction
            // between 0 and 1. The division needs chords with a length, which control points 12
            // apart ensure.
            float expected = Enumerable
                .Range(0, path.InterpPointCount - 1)
                .Min(k =>
                {
                    Vector3 a = path.InterpPoints[k],
                        chord = path.InterpPoints[k + 1] - a;
                    return Vector3.Distance(
                        position,
                        a + chord * Numbers.Clamp01(Vector3.Dot(position - a, chord) / chord.LengthSquared())
                    );
                });
            // The path may come out slightly too far away, as its search is allowed a small error,
            // but not nearer than the true distance beyond rounding.
            Assert.InRange(path.GetPathDisplacement(position), expected - 0.001f, expected + 0.05f);
        }
    }

    [Fact]
    public void ASearchStaysWithinTheGivenStretchOfPath()
    {
        Path path = Straight();
        var position = new Vector3(1f, 0f, 5.2f); // beside the first side, opposite the third
        Assert.Equal(5.2f, path.GetDistanceAlongSpline(position), 2);
        // The third side runs back from z = 10, so z = 5.2 lies at 20 + 4.8 = 24.8. The stretch
        // from 21 to 29 keeps the nearer first side out.
        Assert.Equal(24.8f, path.GetPointOnSpline(position, 25f, 4f).distanceAlong, 2);
        // Where a stretch has no point, the nearest one to it serves.
        Assert.InRange(path.GetPointOnSpline(position, -9f, 1f).distanceAlong, 0f, 6f);
        Assert.InRange(path.GetPointOnSpline(position, 25.01f, 0f).distanceAlong, 24f, 26f);
    }

    [Fact]
    public void PathPointsAheadOfAPositionAreFound()
    {
        Path path = Straight();
        int node = 0;
        // The position is nearest to the path at 7, and 5 further on is 12, which is 2 along the
        // second side. The call also stores the point before that place in `node`.
        Assert.True(
            Vector3.Distance(
                new Vector3(2f, 0f, 10f),
                path.GetClosestPointOnSpline(new Vector3(1f, 0f, 7f), 5f, ref node)
            ) < 0.01f
        );
        Assert.Equal(node, path.GetPointOnSpline(12f).previousInterpolatedNode);
        Assert.Equal([path.GetInterpolatedPointIndex(1)], path.GetInterpolatedPointsWithin(1, 0f));
        int start = 0,
            end = 0;
        // The nearest place is 2 along the second side of 10, so 0.2 of the way between control
        // points 1 and 2.
        Assert.Equal(0.2f, path.GetInterplationBetweenControlNodes(new Vector3(2f, 0f, 11f), ref start, ref end), 2);
        Assert.Equal((1, 2), (start, end));
    }

    [Fact]
    public void QueriesMakeNoGarbage()
    {
        Path path = Straight();
        // One query runs before the count starts, so that anything set up on first use is not
        // measured. The counter covers this thread only, so tests running beside this one do not
        // disturb it.
        float sum = path.GetPointOnSpline(Vector3.One).distanceAlong;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            sum +=
                path.GetPointOnSpline(new Vector3(i * 0.01f, 0f, 3f)).distanceAlong
                + path.GetPointOnSpline(i * 0.03f).distanceAlong;
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(sum > 0f);
    }
}
