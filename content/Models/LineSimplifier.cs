/*
 * Thins out a line by the Ramer-Douglas-Peucker method. Simplify marks the points that must stay,
 * and Keep then marks the point furthest from the chord between two of them and calls itself on
 * both halves, until none lies beyond the deviation. Marked points are collected in their old
 * order into a new list.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>Leaves out points of a line that nobody misses from afar.</summary>
internal static class LineSimplifier
{
    /// <summary>Keeps the ends, and every point that lies further than this from the line without it.</summary>
    public static List<Vector3> Simplify(IReadOnlyList<Vector3> points, bool isClosed, float deviation)
    {
        if (points.Count <= (isClosed ? 4 : 2))
            return [.. points];
        var isKept = new bool[points.Count];
        isKept[0] = true;
        if (isClosed)
        {
            int farthest = 0; // a closed line is split where it is widest
            for (int i = 1; i < points.Count; i++)
                if (
                    Vector3.DistanceSquared(points[0], points[i]) > Vector3.DistanceSquared(points[0], points[farthest])
                )
                    farthest = i;
            isKept[farthest] = true;
            Keep(0, farthest);
            // An end of points.Count means point 0 again: only the chord wraps round, so the loop
            // still checks the last point.
            Keep(farthest, points.Count);
        }
        else
        {
            isKept[^1] = true;
            Keep(0, points.Count - 1);
        }
        var result = new List<Vector3>();
        for (int i = 0; i < points.Count; i++)
            if (isKept[i])
                result.Add(points[i]);
        // A narrow closed line may keep just 2 points, which enclose nothing, so all are returned.
        return result.Count >= (isClosed ? 3 : 2) ? result : [.. points];

        void Keep(int from, int to)
        {
            Vector3 start = points[from],
                way = points[to % points.Count] - start;
            int worst = -1;
            float most = deviation;
            for (int i = from + 1; i < to; i++)
            {
                // Clamping measures to the chord's ends, not beyond; the floor prevents 0 / 0 when
                // both ends coincide.
                float along = Numbers.Clamp01(
                    Vector3.Dot(points[i] - start, way) / MathF.Max(way.LengthSquared(), 1e-12f)
                );
                float distance = Vector3.Distance(points[i], start + way * along);
                if (distance > most)
                    (worst, most) = (i, distance);
            }
            if (worst < 0)
                return;
            isKept[worst] = true;
            Keep(from, worst);
            Keep(worst, to);
        }
    }
}
