/*
 * Turns an outline into a small picture of signed distances, which GlyphAtlas.Add has drawn into
 * its own pixels. Draw first flattens the outline into straight lines in the picture's
 * coordinates, then lets each line lower the squared distances of the pixels near it. Row by row,
 * it then counts the lines crossed to the left of each pixel to tell inside from outside. The
 * lines, crossings and squares are static and shared between these steps, so CollectLines has to
 * run first and two drawings must not overlap.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace EngineLayer;

/// <summary>Measures how far each pixel of a picture lies from an outline.</summary>
internal static class DistanceField
{
    /// <summary>The greatest distance that is told apart, in pixels on either side of the outline.</summary>
    public const float Reach = 6f;

    /// <summary>
    /// FindCrossings goes through all lines once for each row, so more pieces cost time there as
    /// well as in Approach.
    /// </summary>
    private const int CurvePieces = 6;

    // Used again for each outline; glyphs are drawn on the main thread only.
    private static readonly List<(Vector2 From, Vector2 To)> lines = [];
    private static readonly List<float> crossings = [];
    /// <summary>
    /// Grows to the largest picture so far and keeps old values, so Draw fills the part it uses
    /// before reading it.
    /// </summary>
    private static float[] squares = [];

    /// <summary>Fills pixels with 255 well inside, 128 on the outline and 0 well outside.</summary>
    /// <param name="left">
    /// The left edge of the picture in the outline's coordinates; so is the bottom edge, with y upwards.
    /// </param>
    public static void Draw(
        SKPath outline,
        float left,
        float bottom,
        Span<byte> pixels,
        int stride,
        int width,
        int height
    )
    {
        CollectLines(outline, new Vector2(left, bottom));
        if (squares.Length < width * height)
            squares = new float[width * height];
        var nearest = squares.AsSpan(0, width * height);
        // Starting at the square of Reach caps the distance, which keeps the byte computed below
        // within 0 to 255.
        nearest.Fill(Reach * Reach);
        foreach (var (from, to) in lines)
            Approach(nearest, width, height, from, to);

        for (int y = 0; y < height; y++)
        {
            FindCrossings(y + 0.5f);
            int passed = 0;
            for (int x = 0; x < width; x++)
            {
                // The crossings are sorted and x only rises, so the count carries on from pixel to
                // pixel. An odd count means inside. Overlapping shapes would count twice and read
                // as outside, which is why GlyphAtlas.Add simplifies the outline first.
                while (passed < crossings.Count && crossings[passed] < x + 0.5f)
                    passed++;
                float distance = MathF.Sqrt(nearest[y * width + x]);
                float inside = (passed & 1) == 1 ? distance : -distance;
                // Three pixels inside give 127.5 + 63.75 + 0.5, cut to 191; three pixels outside
                // give 64. The added half rounds, and the extremes 255.5 and 0.5 are cut to 255
                // and 0.
                pixels[y * stride + x] = (byte)(127.5f + inside / Reach * 127.5f + 0.5f);
            }
        }
    }

    private static void Approach(Span<float> nearest, int width, int height, Vector2 from, Vector2 to)
    {
        Vector2 low = Vector2.Min(from, to),
            high = Vector2.Max(from, to);
        // Pixels further than Reach from the line's bounds can't get below the starting value, so
        // they are skipped.
        int minX = Math.Max(0, (int)(low.X - Reach)),
            maxX = Math.Min(width - 1, (int)(high.X + Reach));
        int minY = Math.Max(0, (int)(low.Y - Reach)),
            maxY = Math.Min(height - 1, (int)(high.Y + Reach));
        Vector2 along = to - from;
        // The lower bound avoids a division by zero when the squared length of a very short line
        // vanishes.
        float scale = 1f / Math.Max(along.LengthSquared(), 1e-9f);
        for (int y = minY; y <= maxY; y++)
        for (int x = minX; x <= maxX; x++)
        {
            Vector2 toPixel = new Vector2(x + 0.5f, y + 0.5f) - from;
            // Clamping measures to the nearer end once the pixel lies beyond the line. From (0, 0)
            // to (10, 0), the pixel centre (12.5, 0.5) has share 1.25, taken as 1, and the square
            // 6.25 + 0.25 = 6.5.
            float share = Numbers.Clamp01(Vector2.Dot(toPixel, along) * scale);
            float square = (toPixel - along * share).LengthSquared();
            ref float known = ref nearest[y * width + x];
            if (square < known)
                known = square;
        }
    }

    private static void FindCrossings(float y)
    {
        crossings.Clear();
        // An end exactly at y counts as below, so a corner where the outline passes through the
        // row counts once, not twice. Level lines never match, so the division below is never by
        // zero.
        foreach (var (from, to) in lines)
            if (from.Y <= y != to.Y <= y)
                crossings.Add(from.X + (to.X - from.X) * (y - from.Y) / (to.Y - from.Y));
        crossings.Sort();
    }

    private static void CollectLines(SKPath outline, Vector2 origin)
    {
        lines.Clear();
        Span<SKPoint> p = stackalloc SKPoint[4];
        Vector2 first = default,
            last = default;
        using var steps = outline.CreateRawIterator();
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
            switch (verb)
            {
                case SKPathVerb.Move:
                    // Closes the contour before this one. At the first move both points are still
                    // equal, and Line adds nothing.
                    Line(last, first);
                    first = last = At(p[0]);
                    break;
                case SKPathVerb.Line:
                    Line(last, At(p[1]));
                    break;
                case SKPathVerb.Quad:
                    Curve(last, At(p[1]), At(p[1]), At(p[2]), isCubic: false);
                    break;
                case SKPathVerb.Cubic:
                    Curve(last, At(p[1]), At(p[2]), At(p[3]), isCubic: true);
                    break;
                case SKPathVerb.Conic:
                    throw new NotSupportedException("Conic curves are not supported in font outlines.");
            }
        // The last contour has no move after it to close it. A gap would leave rows with an odd
        // number of crossings and fill them to the right edge.
        Line(last, first);

        // Skia's y runs downwards, so it is turned over before the picture's lower left corner is
        // taken as the origin.
        Vector2 At(SKPoint point) => new Vector2(point.X, -point.Y) - origin;

        void Line(Vector2 from, Vector2 to)
        {
            if (from != to)
                lines.Add((from, to));
            last = to;
        }

        void Curve(Vector2 from, Vector2 a, Vector2 b, Vector2 to, bool isCubic)
        {
            for (int i = 1; i <= CurvePieces; i++)
            {
                float t = i / (float)CurvePieces,
                    s = 1f - t;
                // Line moves last on, so each piece starts where the previous one ended, while
                // from stays the curve's start. At i = 6, s is 0 and the piece ends exactly at the
                // curve's end.
                Line(
                    last,
                    isCubic
                        ? s * s * s * from + 3f * s * s * t * a + 3f * s * t * t * b + t * t * t * to
                        : s * s * from + 2f * s * t * a + t * t * to
                );
            }
        }
    }
}
