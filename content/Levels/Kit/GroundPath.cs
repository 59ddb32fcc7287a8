using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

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
        for (int i = 1; i < starts.Length; i++) starts[i] = starts[i - 1] + Vector2.Distance(this.points[i - 1], this.points[i]);
    }

    public float Length => starts[^1];

    public static GroundPath Straight(Vector2 start, float headingDegrees, float length) => new(start, start + Direction(headingDegrees) * length);

    /// <summary>A soft curve through all points.</summary>
    public static GroundPath Smooth(params ReadOnlySpan<Vector2> points)
    {
        var solid = new Vector3[points.Length];
        for (int i = 0; i < solid.Length; i++) solid[i] = new Vector3(points[i], 0f);
        return new GroundPath(Route.Smooth(8, solid).Points.Select(point => new Vector2(point.X, point.Y)));
    }

    /// <summary>Part of a circle, clockwise as seen from above; 0 degrees lies ahead of the centre, 90 to its right.</summary>
    public static GroundPath Arc(Vector2 centre, float radius, float fromDegrees, float toDegrees) =>
        new(Enumerable.Range(0, 25).Select(i => centre + Direction(Numbers.LerpFree(fromDegrees, toDegrees, i / 24f)) * radius));

    /// <summary>0 looks along z, 90 along x.</summary>
    public static Vector2 Direction(float headingDegrees)
    {
        var (sin, cos) = MathF.SinCos(headingDegrees * Numbers.DegreesToRadians);
        return new Vector2(sin, cos);
    }

    /// <summary>Where a place lies, seen from the path. Beyond its ends the path goes straight on.</summary>
    public (float Along, float Side) Locate(Vector2 place)
    {
        float nearest = float.PositiveInfinity, along = 0f, side = 0f;
        for (int i = 1; i < points.Length; i++)
        {
            Vector2 piece = points[i] - points[i - 1], from = place - points[i - 1];
            float length = starts[i] - starts[i - 1];
            if (length <= 0f) continue;
            Vector2 way = piece / length;
            float here = Vector2.Dot(from, way), right = from.X * way.Y - from.Y * way.X;
            float kept = Numbers.Clamp(here, i == 1 ? float.NegativeInfinity : 0f, i == points.Length - 1 ? float.PositiveInfinity : length);
            float distance = Vector2.DistanceSquared(from, way * kept);
            if (distance >= nearest) continue;
            (nearest, along) = (distance, starts[i - 1] + kept);
            side = MathF.CopySign(MathF.Sqrt(distance), right);
        }
        return (along, side);
    }

    /// <summary>The rectangle round the path, with room at all sides.</summary>
    public Rect Area(float reach)
    {
        Vector2 low = points.Aggregate(Vector2.Min) - new Vector2(reach), high = points.Aggregate(Vector2.Max) + new Vector2(reach);
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
