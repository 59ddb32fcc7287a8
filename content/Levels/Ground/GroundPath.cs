using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>A line over the ground, seen from above.</summary>
public sealed class GroundPath
{
    private readonly Vector2[] points;
    private readonly float[] starts; // metres from the beginning to each point

    public GroundPath(params IEnumerable<Vector2> points)
    {
        this.points = [.. points];
        starts = new float[this.points.Length];
        for (int i = 1; i < starts.Length; i++)
            starts[i] = starts[i - 1] + Vector2.Distance(this.points[i - 1], this.points[i]);
    }

    public float Length => starts[^1];

    public static GroundPath Straight(Vector2 start, float headingDegrees, float length) =>
        new(start, start + Direction(headingDegrees) * length);

    /// <summary>
    /// Part of a circle, clockwise as seen from above; 0 degrees lies ahead of the centre, 90 to its right.
    /// </summary>
    public static GroundPath Arc(Vector2 centre, float radius, float fromDegrees, float toDegrees) =>
        new(
            Enumerable
                .Range(0, 25)
                .Select(i => centre + Direction(Numbers.LerpFree(fromDegrees, toDegrees, i / 24f)) * radius)
        );

    /// <summary>Returns the direction of a heading: 0 looks along z, 90 along x.</summary>
    public static Vector2 Direction(float headingDegrees)
    {
        var (sin, cos) = MathF.SinCos(headingDegrees * Numbers.DegreesToRadians);
        return new Vector2(sin, cos);
    }

    /// <summary>The numbers of the straight pieces that come within a distance of a place.</summary>
    public int[] PiecesNear(Vector2 place, float distance) =>
        [
            .. Enumerable
                .Range(1, points.Length - 1)
                .Where(i => Measure(place, i).SquaredDistance <= distance * distance),
        ];

    /// <summary>
    /// Returns how far along the path a place lies, and how far to its right. Beyond its ends the path goes straight
    /// on.
    /// </summary>
    /// <param name="pieces">The pieces that may be the nearest; all of them if omitted.</param>
    public (float Along, float Side) Locate(Vector2 place, int[]? pieces = null)
    {
        int nearest = 1;
        float least = float.PositiveInfinity;
        foreach (int i in pieces ?? PiecesNear(place, float.PositiveInfinity))
        {
            float squared = Measure(place, i).SquaredDistance;
            if (squared < least)
                (nearest, least) = (i, squared);
        }

        var (here, right, _) = Measure(place, nearest);
        float length = starts[nearest] - starts[nearest - 1];
        if (nearest == 1 && here < 0f || nearest == points.Length - 1 && here > length)
            return (starts[nearest - 1] + here, right);
        return (starts[nearest - 1] + Numbers.Clamp(here, 0f, length), MathF.CopySign(MathF.Sqrt(least), right));
    }

    /// <summary>The rectangle round the path, with room at all sides.</summary>
    public Rect Area(float reach)
    {
        Vector2 low = points.Aggregate(Vector2.Min) - new Vector2(reach),
            high = points.Aggregate(Vector2.Max) + new Vector2(reach);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private (float Ahead, float Right, float SquaredDistance) Measure(Vector2 place, int piece)
    {
        float length = starts[piece] - starts[piece - 1];
        if (length <= 0f)
            return (0f, 0f, float.PositiveInfinity);
        Vector2 way = (points[piece] - points[piece - 1]) / length,
            from = place - points[piece - 1];
        float ahead = Vector2.Dot(from, way);
        return (
            ahead,
            from.X * way.Y - from.Y * way.X,
            Vector2.DistanceSquared(from, way * Numbers.Clamp(ahead, 0f, length))
        );
    }
}
