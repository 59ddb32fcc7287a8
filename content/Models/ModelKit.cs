using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// The workbench: makes solids as fine as one level of detail asks for. Build a model once, as code; with a coarser kit
/// the same code gives the model for the distance.
/// </summary>
public sealed class ModelKit(int level)
{
    // How far, in metres, a straight piece may cut inside the true curve.
    private static readonly float[] Deviations = [0.002f, 0.012f, 0.022f];

    private const float Thin = 0.03f; // metres; straight tubes below it have four sides where they are drawn small

    public const int Levels = 3;

    /// <summary>0 is the finest.</summary>
    public int Level { get; } = level;

    public bool IsFinest => Level == 0;

    /// <summary>Whether there are bolts, welds and other things that nobody sees from afar.</summary>
    public bool HasTrinkets => Level == 0;

    /// <summary>Straight pieces for a full circle of this radius.</summary>
    public int Sides(float radius)
    {
        float cut = MathF.Min(Deviations[Level] / MathF.Max(radius, 0.001f), 0.6f);
        int sides = (int)MathF.Ceiling(MathF.PI / MathF.Acos(1f - cut));
        return Numbers.Clamp(
            sides + sides % 2,
            Level == 0 ? 8
                : Level == 1 ? 6
                : 4,
            64
        );
    }

    /// <summary>Straight pieces for part of a circle.</summary>
    public int Steps(float radius, float degrees = 90f) =>
        Math.Max(1, (int)MathF.Round(Sides(radius) * degrees / 360f));

    /// <summary>The finest count, halved with each level.</summary>
    public int Count(int finest, int least = 1) => Math.Max(least, finest >> Level);

    /// <summary>A block round the origin, its edges broken.</summary>
    public Shape Box(float width, float height, float length, Finish finish, float bevel = 0.004f) =>
        Extruded(Outline.Box(width, height), length, finish, bevel).Move(0f, 0f, -length / 2f);

    /// <summary>A block round a point.</summary>
    public Shape Box(Finish finish, Vector3 at, Vector3 size, float bevel = 0.004f) =>
        Box(size.X, size.Y, size.Z, finish, bevel).Move(at);

    /// <summary>An outline pulled along z, from 0 to the length.</summary>
    public Shape Extruded(Outline outline, float length, Finish finish, float bevel = 0f)
    {
        outline = FitForLevel(outline);
        var shape = new Shape();
        int count = outline.Points.Count;
        foreach (float z in (ReadOnlySpan<float>)[0f, length])
        foreach (var point in outline.Points)
            shape.Add(new Vector3(point, z));
        shape.Faces.Add(new Face([.. Enumerable.Range(0, count).Reverse()], finish));
        shape.Faces.Add(new Face([.. Enumerable.Range(count, count)], finish));
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            shape.Faces.Add(new Face([i, next, next + count, i + count], finish));
        }
        return Level == 0 ? shape.Bevel(bevel) : shape;
    }

    /// <summary>An outline as seen from the right, its x forward, pulled equally far to both sides.</summary>
    public Shape Profile(Outline outline, float width, Finish finish, float bevel = 0f) =>
        Extruded(outline, width, finish, bevel).Turn(0f, -90f, 0f).Move(width / 2f, 0f, 0f);

    /// <summary>An outline turned about the z axis: x is the distance from the axis, y becomes z.</summary>
    public Shape Turned(Outline outline, Finish finish, int sides = 0)
    {
        if (sides == 0)
            sides = Sides(outline.Points.Max(point => point.X));
        outline = FitForLevel(outline);
        var shape = new Shape();
        var rings = new List<int[]>();
        foreach (var point in outline.Points)
        {
            var ring = new int[sides];
            if (point.X < 0.00001f)
                Array.Fill(ring, shape.Add(new Vector3(0f, 0f, point.Y)));
            else
                for (int i = 0; i < sides; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
                    ring[i] = shape.Add(new Vector3(cos * point.X, sin * point.X, point.Y));
                }
            rings.Add(ring);
        }
        int last = outline.IsClosed ? rings.Count : rings.Count - 1;
        for (int r = 0; r < last; r++)
        {
            int[] low = rings[r],
                high = rings[(r + 1) % rings.Count];
            for (int i = 0; i < sides; i++)
            {
                int next = (i + 1) % sides;
                AddQuad(shape, low[i], low[next], high[next], high[i], finish);
            }
        }
        return shape;
    }

    /// <summary>An outline that follows a route, with flat ends.</summary>
    /// <param name="size">Scales the outline along the way, from 0 to 1; null keeps its size.</param>
    public Shape Swept(Outline outline, Route route, Finish finish, Func<float, float>? size = null, Vector3? up = null)
    {
        if (Level > 0)
        {
            outline = FitForLevel(outline);
            route = new Route(LineSimplifier.Simplify(route.Points, route.IsClosed, Deviations[Level]), route.IsClosed);
        }
        var shape = new Shape();
        var frames = route.Frames(up ?? Vector3.UnitY);
        int count = outline.Points.Count,
            rings = route.Points.Count;
        for (int i = 0; i < rings; i++)
        {
            float scale = size?.Invoke((float)i / (rings - 1)) ?? 1f;
            foreach (var point in outline.Points)
                shape.Add(route.Points[i] + Vector3.Transform(new Vector3(point * scale, 0f), frames[i]));
        }
        for (int ring = 0; ring < (route.IsClosed ? rings : rings - 1); ring++)
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count,
                here = ring * count,
                there = (ring + 1) % rings * count;
            shape.Faces.Add(new Face([here + i, here + next, there + next, there + i], finish));
        }
        if (route.IsClosed)
            return shape;
        shape.Faces.Add(new Face([.. Enumerable.Range(0, count).Reverse()], finish));
        shape.Faces.Add(new Face([.. Enumerable.Range((rings - 1) * count, count)], finish));
        return shape;
    }

    public Shape Tube(Route route, float radius, Finish finish) =>
        Level == 1 && radius < Thin && route.Points.Count == 2
            ? Swept(Outline.Circle(radius * 1.1f, 4, 45f), route, finish with { IsSoft = true })
            : Swept(Outline.Circle(radius, Sides(radius)), route, finish);

    /// <summary>A straight round bar.</summary>
    public Shape Rod(Vector3 from, Vector3 to, float radius, Finish finish) =>
        Tube(Route.Through(from, to), radius, finish);

    /// <summary>A pipe frame: straight tubes between numbered joints, each joint with the bead of its weld.</summary>
    public Shape Frame(
        ReadOnlySpan<Vector3> joints,
        ReadOnlySpan<(int From, int To)> tubes,
        float radius,
        Finish finish
    )
    {
        var shape = new Shape();
        foreach (var (from, to) in tubes)
            shape.Join(Rod(joints[from], joints[to], radius, finish));
        if (!HasTrinkets)
            return shape;
        foreach (var joint in joints)
            shape.Join(Ball(radius * 1.2f, finish, 8).Move(joint));
        return shape;
    }

    public Shape Ball(float radius, Finish finish, int sides = 0)
    {
        if (sides == 0)
            sides = Sides(radius);
        int steps = Math.Max(3, sides / 2);
        return Turned(
            new Outline(
                Enumerable
                    .Range(0, steps + 1)
                    .Select(i =>
                    {
                        var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
                        return new Vector2(i == steps ? 0f : sin * radius, -cos * radius);
                    }),
                isClosed: false
            ),
            finish,
            sides
        );
    }

    /// <summary>A round disc or drum along z, from 0 to the length.</summary>
    public Shape Drum(float radius, float length, Finish finish, float bevel = 0.003f)
    {
        float b = Level == 0 ? MathF.Min(bevel, MathF.Min(radius, length) * 0.45f) : 0f;
        return b > 0f
            ? Turned(
                Outline.Line(
                    (0f, 0f),
                    (radius - b, 0f),
                    (radius, b),
                    (radius, length - b),
                    (radius - b, length),
                    (0f, length)
                ),
                finish
            )
            : Turned(Outline.Line((0f, 0f), (radius, 0f), (radius, length), (0f, length)), finish);
    }

    /// <summary>A hexagonal bolt head, standing on the origin and pointing along z.</summary>
    public Shape Bolt(float radius, Finish finish) =>
        Turned(Outline.Line((0f, 0f), (radius, 0f), (radius * 0.9f, radius * 0.9f), (0f, radius * 0.95f)), finish, 6);

    /// <summary>Copies on a circle round the z axis.</summary>
    public static Shape Ring(Shape piece, int count, float startDegrees = 0f)
    {
        var shape = new Shape();
        for (int i = 0; i < count; i++)
            shape.Join(piece.Clone().Turn(0f, 0f, startDegrees + 360f * i / count));
        return shape;
    }

    /// <summary>
    /// A surface over a grid of points. Seen from its solid side, rows follow one another upwards and columns to the
    /// right.
    /// </summary>
    /// <param name="map">
    /// Texture coordinates in metres; null takes lengths along the surface, so that nothing painted on it is stretched.
    /// </param>
    public static Shape Surface(
        int columns,
        int rows,
        Func<float, float, Vector3> point,
        Finish finish,
        Func<float, float, Vector2>? map = null
    )
    {
        var shape = new Shape();
        var uvs = new Vector2[(columns + 1) * (rows + 1)];
        for (int row = 0; row <= rows; row++)
        for (int column = 0; column <= columns; column++)
        {
            uvs[shape.Points.Count] = map?.Invoke((float)column / columns, (float)row / rows) ?? default;
            shape.Add(point((float)column / columns, (float)row / rows));
        }
        int At(int column, int row) => row * (columns + 1) + column;
        if (map is null)
            for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
                // Measured from the middle, where the surface is least bent.
                uvs[At(column, row)] = new Vector2(
                    LengthBetween(columns / 2, column, c => shape.Points[At(c, row)]),
                    LengthBetween(rows / 2, row, r => shape.Points[At(column, r)])
                );
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
        {
            int[] corners = [At(column, row), At(column, row + 1), At(column + 1, row + 1), At(column + 1, row)];
            shape.Faces.Add(new Face(corners, finish, Array.ConvertAll(corners, corner => uvs[corner])));
        }
        return shape;

        static float LengthBetween(int from, int to, Func<int, Vector3> at)
        {
            float sum = 0f;
            for (int i = Math.Min(from, to); i < Math.Max(from, to); i++)
                sum += Vector3.Distance(at(i), at(i + 1));
            return from < to ? sum : -sum;
        }
    }

    private Outline FitForLevel(Outline outline)
    {
        if (Level == 0)
            return outline;
        var points = outline.Points.Select(point => new Vector3(point, 0f)).ToArray();
        float size = Bounds.Around(points).Size.Length();
        return new Outline(
            LineSimplifier
                .Simplify(points, outline.IsClosed, MathF.Min(Deviations[Level] * 0.7f, size * 0.1f))
                .Select(point => new Vector2(point.X, point.Y)),
            outline.IsClosed
        );
    }

    private static void AddQuad(Shape shape, int a, int b, int c, int d, Finish finish)
    {
        if (a == b)
            shape.Faces.Add(new Face([a, c, d], finish));
        else if (c == d)
            shape.Faces.Add(new Face([a, b, c], finish));
        else
            shape.Faces.Add(new Face([a, b, c, d], finish));
    }
}
