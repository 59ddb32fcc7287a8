using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Levels;

/// <summary>The plain solids that scenery is made of: seen from ten metres and more, it needs no bevels.</summary>
public static class Shapes
{
    private static readonly ModelKit kit = new(2);
    private static readonly Finish any = new("Any");

    /// <summary>A box round its middle.</summary>
    public static Shape Box(float x, float y, float z, float width, float height, float length) =>
        kit.Box(width, height, length, any).Move(x, y, z);

    /// <summary>A box that stands on the given height.</summary>
    public static Shape Block(float x, float foot, float z, float width, float height, float length) =>
        Box(x, foot + height / 2f, z, width, height, length);

    public static Shape Box(Vector3 at, Vector3 size) => Box(at.X, at.Y, at.Z, size.X, size.Y, size.Z);

    public static Shape Block(Vector3 foot, Vector3 size) => Block(foot.X, foot.Y, foot.Z, size.X, size.Y, size.Z);

    public static Shape Beam(Vector3 from, Vector3 to, float size) => Beam(from, to, size, size);

    public static Shape Beam(Vector3 from, Vector3 to, float width, float height) =>
        kit.Swept(
            Outline.Box(width, height),
            Route.Through(from, to),
            any,
            up: MathF.Abs(Vectors.Normalise(to - from).Y) > 0.99f ? Vector3.UnitX : Vector3.UnitY
        );

    /// <param name="taper">The radius at its end, as a share of that at its beginning.</param>
    public static Shape Rod(Vector3 from, Vector3 to, float radius, int sides = 6, float taper = 1f) =>
        kit.Swept(Outline.Circle(radius, sides), Route.Through(from, to), any, along => Numbers.Lerp(1f, taper, along));

    /// <summary>A rope or a pipe through all points.</summary>
    public static Shape Cable(IEnumerable<Vector3> points, float radius, int sides = 3) =>
        kit.Swept(Outline.Circle(radius, sides), new Route(points), any);

    /// <summary>An outline turned about the y axis, from the bottom up.</summary>
    public static Shape Lathe(int sides, params ReadOnlySpan<(float Radius, float Y)> outline) =>
        kit.Turned(Outline.Line(outline), any, sides).Upright();

    /// <summary>
    /// Returns in which of so many equal sectors round the y axis a point lies: for cloth that is sewn from gores of
    /// two colours.
    /// </summary>
    public static int Sector(Vector3 point, int count) =>
        (int)((MathF.Atan2(point.Z, point.X) / MathF.Tau + 0.5f) * count);

    /// <summary>An upright cylinder that stands on the origin.</summary>
    public static Shape Drum(float radius, float height, int sides = 12) =>
        Lathe(sides, (0f, 0f), (radius, 0f), (radius, height), (0f, height));

    public static Shape Ball(float radius, int sides = 6) => kit.Ball(radius, any, sides);

    /// <summary>A ring round the z axis.</summary>
    public static Shape Hoop(float radius, float thickness, int pieces, int sides = 4) =>
        kit.Turned(Outline.Circle(thickness, sides).Move(radius, 0f), any, pieces);

    /// <summary>
    /// A solid drawn from its right side, z to the right and y up, either way round, and pulled to a width along x.
    /// </summary>
    public static Shape Side((float Z, float Y)[] points, float width, float bevel = 0f)
    {
        float area = points
            .Select(
                (point, i) => point.Z * points[(i + 1) % points.Length].Y - point.Y * points[(i + 1) % points.Length].Z
            )
            .Sum();
        var outline = Outline.Of(area > 0f ? points : [.. Enumerable.Reverse(points)]);
        return new ModelKit(0).Extruded(outline, width, any, bevel).Move(0f, 0f, -width / 2f).Turn(0f, -90f, 0f);
    }

    /// <summary>A solid drawn from its end, x to the right and y up, and pulled to a length along z.</summary>
    public static Shape Section((float X, float Y)[] points, float length) => Side(points, length).Turn(0f, 90f, 0f);

    /// <summary>A roof along z from one point of its gable to the next, with overhang at its lower end.</summary>
    public static Shape Slab(
        (float X, float Y) from,
        (float X, float Y) to,
        float length,
        float thickness,
        float overhang = 0.35f
    )
    {
        Vector2 a = new(from.X, from.Y),
            b = new(to.X, to.Y),
            way = Vectors.Normalise(b - a);
        if (a.Y < b.Y)
            a -= way * overhang;
        else
            b += way * overhang;
        Vector2 up = new Vector2(-way.Y, way.X) * MathF.CopySign(thickness, way.X);
        return Section([(a.X, a.Y), (a.X + up.X, a.Y + up.Y), (b.X + up.X, b.Y + up.Y), (b.X, b.Y)], length);
    }

    /// <summary>A lattice girder with a square section.</summary>
    /// <param name="taper">Its size at the end, as a share of that at the beginning.</param>
    public static Shape Truss(Vector3 from, Vector3 to, float size, float taper = 1f)
    {
        float length = Vector3.Distance(from, to),
            bar = 0.05f + size * 0.035f;
        int bays = Math.Max(2, (int)(length / (size * (1f + taper) * 0.6f)));
        Quaternion turn = Rotations.Look(to - from);
        var truss = new Shape();
        for (int corner = 0; corner < 4; corner++)
        {
            truss.Join(Rod(Joint(corner, 0), Joint(corner, bays), bar * 1.5f, 4));
            for (int bay = 0; bay < bays; bay++)
                truss.Join(Rod(Joint(corner + bay % 2, bay), Joint(corner + 1 - bay % 2, bay + 1), bar, 3));
        }
        return truss;

        Vector3 Joint(int corner, int bay)
        {
            float along = (float)bay / bays,
                half = size * Numbers.Lerp(1f, taper, along) / 2f;
            return from
                + turn.Rotate(
                    new Vector3(corner % 4 is 0 or 3 ? -half : half, corner % 4 < 2 ? -half : half, length * along)
                );
        }
    }

    /// <summary>Makes so many of something, each from its number.</summary>
    public static IEnumerable<Shape> Times(int count, Func<int, Shape> make) => Enumerable.Range(0, count).Select(make);

    public static Quaternion Turned(float heading) => Rotations.Euler(0f, heading, 0f);

    /// <summary>Turns a shape so that its z axis points up.</summary>
    public static Shape Upright(Shape shape) => shape.Upright();
}
