using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// A flat line of points to extrude, turn or sweep: x to the right, y up. Closed outlines run counter-clockwise; the
/// same holds for those that are turned, with x as the distance from the axis and y along it.
/// </summary>
public sealed class Outline(IEnumerable<Vector2> points, bool isClosed = true)
{
    public IReadOnlyList<Vector2> Points { get; } = [.. points];
    public bool IsClosed { get; } = isClosed;

    public static Outline Of(params ReadOnlySpan<(float X, float Y)> points) => new(Pairs(points));

    /// <summary>An open line: turned about the axis, it needs its ends on the axis to make a solid.</summary>
    public static Outline Line(params ReadOnlySpan<(float X, float Y)> points) => new(Pairs(points), isClosed: false);

    public static Outline Box(float width, float height) =>
        Of(
            (-width / 2f, -height / 2f),
            (width / 2f, -height / 2f),
            (width / 2f, height / 2f),
            (-width / 2f, height / 2f)
        );

    public static Outline Circle(float radius, int sides, float startDegrees = 0f) =>
        new(Enumerable.Range(0, sides).Select(i => Arm(startDegrees + 360f * i / sides) * radius));

    /// <summary>Replaces each corner by an arc, as far as the lines beside it allow.</summary>
    /// <param name="steps">Straight pieces in an arc.</param>
    public Outline Rounded(float radius, int steps = 3)
    {
        if (radius <= 0f || steps < 1)
            return this;
        var result = new List<Vector2>();
        for (int i = 0; i < Points.Count; i++)
        {
            Vector2 corner = Points[i];
            if (!IsClosed && (i == 0 || i == Points.Count - 1))
            {
                result.Add(corner);
                continue;
            }
            Vector2 before = Points[(i + Points.Count - 1) % Points.Count] - corner,
                after = Points[(i + 1) % Points.Count] - corner;
            Vector2 toBefore = Vectors.Normalise(before),
                toAfter = Vectors.Normalise(after);
            float half = MathF.Acos(Numbers.Clamp(Vector2.Dot(toBefore, toAfter), -1f, 1f)) / 2f;
            if (half > 1.55f) // nearly straight
            {
                result.Add(corner);
                continue;
            }
            float reach = MathF.Min(radius / MathF.Tan(half), MathF.Min(before.Length(), after.Length()) * 0.49f);
            float actual = reach * MathF.Tan(half);
            Vector2 middle = corner + Vectors.Normalise(toBefore + toAfter) * (actual / MathF.Sin(half));
            Vector2 from = corner + toBefore * reach - middle,
                to = corner + toAfter * reach - middle;
            float sweep = MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));
            for (int step = 0; step <= steps; step++)
                result.Add(middle + Vector2.Transform(from, Matrix3x2.CreateRotation(sweep * step / steps)));
        }
        return new Outline(result, IsClosed);
    }

    public Outline Move(float x, float y) => new(Points.Select(point => point + new Vector2(x, y)), IsClosed);

    private static Vector2 Arm(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
        return new Vector2(cos, sin);
    }

    private static List<Vector2> Pairs(ReadOnlySpan<(float X, float Y)> points)
    {
        var result = new List<Vector2>();
        foreach (var (x, y) in points)
            result.Add(new Vector2(x, y));
        return result;
    }
}
