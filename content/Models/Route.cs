/*
 * Builds the points of a line and the rotations that carry a profile along it. The static methods
 * compute their points and hand them to the constructor, which copies them into a list of its own;
 * they all make open routes. A closed one comes from the constructor, and Frames then treats its
 * last and first points as neighbours, so the first should not be repeated at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>A line through space that tubes and profiles follow.</summary>
public sealed class Route(IEnumerable<Vector3> points, bool isClosed = false)
{
    public IReadOnlyList<Vector3> Points { get; } = [.. points];
    public bool IsClosed { get; } = isClosed;

    public static Route Through(params ReadOnlySpan<Vector3> points) => new(points.ToArray());

    /// <summary>Straight pieces with bends, as a pipe bender makes them.</summary>
    public static Route Bent(float radius, int steps, params ReadOnlySpan<Vector3> points)
    {
        var result = new List<Vector3> { points[0] };
        for (int i = 1; i + 1 < points.Length; i++)
        {
            Vector3 corner = points[i],
                before = points[i - 1] - corner,
                after = points[i + 1] - corner;
            Vector3 toBefore = Vectors.Normalise(before),
                toAfter = Vectors.Normalise(after);
            float half = Vectors.Angle(toBefore, toAfter) / 2f * Numbers.DegreesToRadians;
            // Almost straight corners, which bend by less than about 3.5 degrees, are left out:
            // there toBefore and toAfter nearly cancel and their sum gives no firm direction to
            // the centre.
            if (half > 1.54f)
                continue;
            // The bend begins this far from the corner; at a right angle that equals the radius.
            // The share of 0.49 keeps the bends at both ends of a piece from overlapping, at the
            // price of a tighter bend on short pieces.
            float reach = MathF.Min(radius / MathF.Tan(half), MathF.Min(before.Length(), after.Length()) * 0.49f);
            Vector3 middle = corner + Vectors.Normalise(toBefore + toAfter) * (reach / MathF.Cos(half));
            Vector3 from = corner + toBefore * reach - middle,
                to = corner + toAfter * reach - middle;
            // Both ends of the bend are included, which makes steps + 1 points; steps must be at
            // least 1, since it divides.
            for (int step = 0; step <= steps; step++)
                result.Add(middle + Vectors.Slerp(from, to, (float)step / steps));
        }
        result.Add(points[^1]);
        return new Route(result);
    }

    /// <summary>A soft curve through all points, for hoses and belts.</summary>
    public static Route Smooth(int steps, params ReadOnlySpan<Vector3> points)
    {
        var result = new List<Vector3>();
        for (int i = 0; i + 1 < points.Length; i++)
        {
            // The curve runs from b to c, while a and d only shape its direction there. At the
            // ends of the line the missing neighbour is replaced by the end point itself.
            Vector3 a = points[Math.Max(i - 1, 0)],
                b = points[i],
                c = points[i + 1],
                d = points[Math.Min(i + 2, points.Length - 1)];
            // Stops short of t = 1, which is where the next piece begins; the last point follows
            // after the loop. Four points with 8 steps give 3 * 8 + 1 = 25.
            for (int step = 0; step < steps; step++)
            {
                float t = (float)step / steps;
                result.Add(
                    0.5f
                        * (
                            2f * b
                            + (c - a) * t
                            + (2f * a - 5f * b + 4f * c - d) * (t * t)
                            + (3f * b - a - 3f * c + d) * (t * t * t)
                        )
                );
            }
        }
        result.Add(points[^1]);
        return new Route(result);
    }

    /// <summary>A coil round the z axis that starts at z = 0, with its ends laid flat.</summary>
    public static Route Coil(float radius, float length, int turns, int stepsPerTurn)
    {
        int count = turns * stepsPerTurn;
        return new Route(
            Enumerable
                .Range(0, count + 1)
                .Select(i =>
                {
                    // The coil rises only between turn 0.75 and turns - 0.75: with 5 turns, t is 0
                    // up to 0.75 and 1 from 4.25. It needs at least 2 turns, as a single one makes
                    // the divisor negative.
                    float turn = (float)i / stepsPerTurn,
                        t = Numbers.Clamp01((turn - 0.75f) / (turns - 1.5f));
                    var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
                    return new Vector3(cos * radius, sin * radius, t * length);
                })
        );
    }

    /// <summary>
    /// Returns for each point the rotation of a profile whose z axis looks along the line; it never twists more than it
    /// must.
    /// </summary>
    internal Quaternion[] Frames(Vector3 up)
    {
        var frames = new Quaternion[Points.Count];
        Vector3 previous = default;
        for (int i = 0; i < frames.Length; i++)
        {
            Vector3 before =
                    Points[
                        i > 0 ? i - 1
                        : IsClosed ? ^1
                        : 0
                    ],
                after =
                    Points[
                        i + 1 < Points.Count ? i + 1
                        : IsClosed ? 0
                        : ^1
                    ];
            // Each piece is normalised before the sum, so that a long one doesn't outweigh a short
            // one. At an open end one difference is zero, and the other alone gives the direction.
            Vector3 forward = Vectors.Normalise(
                Vectors.Normalise(after - Points[i]) + Vectors.Normalise(Points[i] - before)
            );
            // Only the first frame uses up, or a perpendicular if up is within about 8 degrees of
            // the line. Each later one turns the frame before it from the old direction to the
            // new, so the order matters.
            frames[i] =
                i == 0
                    ? Rotations.Look(
                        forward,
                        MathF.Abs(Vector3.Dot(forward, up)) > 0.99f ? Vectors.AnyPerpendicular(forward) : up
                    )
                    : Rotations.FromTo(previous, forward) * frames[i - 1];
            previous = forward;
        }
        return frames;
    }
}
