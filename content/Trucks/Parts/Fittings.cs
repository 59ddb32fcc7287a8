using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The small things that most parts have some of: bolts in a row, pulleys with their belts, hoses with their ends,
/// makers' plates.
/// </summary>
public static class Fittings
{
    /// <summary>Bolt heads with their washers, all pointing the same way.</summary>
    public static Shape Bolts(
        this ModelKit kit,
        float radius,
        Finish finish,
        Vector3 way,
        params IEnumerable<Vector3> places
    )
    {
        var bolts = new Shape();
        if (!kit.HasTrinkets)
            return bolts;
        Shape bolt = kit.Turned(
            Outline.Line(
                (0f, -radius * 0.3f),
                (radius * 1.4f, -radius * 0.3f),
                (radius, radius * 0.25f),
                (radius * 0.88f, radius),
                (0f, radius)
            ),
            finish,
            6
        );
        foreach (Vector3 place in places)
            bolts.Join(bolt.Clone().Place(place, way, Vectors.AnyPerpendicular(way)));
        return bolts;
    }

    /// <summary>
    /// The sides on which plates stand in pairs, with the eye of a rod between them. From afar, each pair is one block.
    /// </summary>
    public static float[] SidesOfPair(this ModelKit kit) => kit.IsFinest ? [-1f, 1f] : [0f];

    /// <param name="apart">The distance from the middle of the pair to either plate.</param>
    public static float WidthInPair(this ModelKit kit, float thickness, float apart) =>
        kit.IsFinest ? thickness : apart * 2f;

    /// <summary>Returns a row of places from one to another, both included.</summary>
    public static IEnumerable<Vector3> Row(Vector3 from, Vector3 to, int count) =>
        Sheets.Steps(0f, 1f, count - 1).Select(t => Vector3.Lerp(from, to, t));

    /// <summary>A pulley that turns about z, with its hub towards +z and its belt round z = 0.</summary>
    /// <param name="grooves">The number of narrow belts; 0 makes a drum with flanges for a toothed one.</param>
    public static Shape Pulley(this ModelKit kit, float radius, float width, int grooves, Finish finish)
    {
        float half = width / 2f,
            dish = radius * 0.62f;
        List<(float, float)> line = [(0f, -half), (radius, -half)];
        if (kit.Level < 2)
            for (int groove = 0; groove < grooves; groove++)
            {
                float low = Numbers.Lerp(-half, half, (groove + 0.12f) / grooves),
                    high = Numbers.Lerp(-half, half, (groove + 0.88f) / grooves);
                line.AddRange([(radius, low), (radius - width * 0.5f / grooves, (low + high) / 2f), (radius, high)]);
            }
        if (grooves == 0)
            line.AddRange([
                (radius + 0.007f, -half),
                (radius + 0.007f, 0.004f - half),
                (radius, 0.004f - half),
                (radius, half - 0.004f),
                (radius + 0.007f, half - 0.004f),
            ]);
        line.AddRange([
            (grooves == 0 ? radius + 0.007f : radius, half),
            (radius * 0.86f, half),
            (dish, half * 0.1f),
            (radius * 0.3f, half * 0.1f),
            (radius * 0.26f, half + 0.006f),
            (0f, half + 0.006f),
        ]);
        Shape pulley = kit.Turned(Outline.Line([.. line]), finish);
        return !kit.HasTrinkets
            ? pulley
            : pulley.Join(
                ModelKit.Ring(kit.Bolt(radius * 0.09f, Metals.Steel).Move(radius * 0.46f, 0f, half * 0.1f), 5)
            );
    }

    /// <summary>
    /// A belt laid round pulleys that all turn about z; it touches the outer ones, as a stretched belt does.
    /// </summary>
    /// <param name="wheels">Middle and radius of each; all at the z of the first.</param>
    public static Shape Belt(this ModelKit kit, float width, params ReadOnlySpan<(Vector3 Middle, float Radius)> wheels)
    {
        int sides = kit.Level switch
        {
            0 => 20,
            1 => 10,
            _ => 6,
        };
        var rims = new List<Vector2>();
        foreach (var (middle, radius) in wheels)
            rims.AddRange(Outline.Circle(radius + 0.004f, sides).Points.Select(point => point + middle.AsVector2()));
        float z = wheels[0].Middle.Z;
        return kit.Swept(
            Outline.Box(0.009f, width),
            new Route(Around(rims).Select(point => new Vector3(point, z)), isClosed: true),
            Metals.Belt,
            up: Vector3.UnitZ
        );
    }

    /// <summary>A soft hose. The better ones are woven steel, with a nut in two colours at either end.</summary>
    public static Shape Hose(this ModelKit kit, float radius, bool isBraided, params ReadOnlySpan<Vector3> points)
    {
        Shape hose = kit.Swept(
            Outline.Circle(radius, kit.Count(6, 3)),
            Route.Smooth(kit.Count(4), points),
            isBraided ? Metals.Braid : Metals.Rubber
        );
        if (kit.Level == 2)
            return hose;
        Vector3 first = points[0],
            last = points[^1];
        return hose.Join(
            End(first, Vectors.Normalise(points[1] - first)),
            End(last, Vectors.Normalise(points[^2] - last))
        );

        Shape End(Vector3 at, Vector3 way)
        {
            Shape end = isBraided
                ? kit.Turned(
                        Outline.Line(
                            (0f, -0.004f),
                            (radius * 1.45f, -0.004f),
                            (radius * 1.45f, radius * 1.6f),
                            (0f, radius * 1.6f)
                        ),
                        Metals.BlueFitting,
                        6
                    )
                    .Join(
                        kit.Turned(
                            Outline.Line(
                                (0f, radius),
                                (radius * 1.25f, radius),
                                (radius * 1.25f, radius * 2.7f),
                                (0f, radius * 2.7f)
                            ),
                            Metals.Red,
                            6
                        )
                    )
                : kit.Turned(
                    Outline.Line(
                        (0f, radius * 0.5f),
                        (radius * 1.16f, radius * 0.5f),
                        (radius * 1.16f, radius * 1.1f),
                        (0f, radius * 1.1f)
                    ),
                    Metals.Chrome,
                    8
                );
            return end.Place(at, way, Vectors.AnyPerpendicular(way));
        }
    }

    /// <summary>
    /// A maker's plate, a quarter as high as it is wide. It faces that way and can be read from there.
    /// </summary>
    public static Shape Plate(this ModelKit kit, Label label, float width, Vector3 at, Vector3 way, Vector3 up)
    {
        if (kit.Level == 2)
            return new Shape();
        Shape plate = kit.Box(width, width / 4f, 0.004f, Metals.Labels, 0f);
        foreach (var face in plate.Faces)
            face.Uvs = Array.ConvertAll(face.Corners, corner =>
                GearPictures.OnLabel(label, plate.Points[corner].AsVector2() * new Vector2(-2f / width, 8f / width))
            );
        return plate.Place(at, way, up);
    }

    /// <summary>The tightest line round all points, counter-clockwise.</summary>
    private static List<Vector2> Around(List<Vector2> points)
    {
        Vector2 at = points.MinBy(point => (point.Y, point.X)),
            start = at;
        var line = new List<Vector2>();
        do
        {
            line.Add(at);
            Vector2 next = points[0] == at ? points[1] : points[0];
            foreach (Vector2 point in points)
            {
                float turn = (next.X - at.X) * (point.Y - at.Y) - (next.Y - at.Y) * (point.X - at.X);
                if (
                    turn < -1e-9f
                    || MathF.Abs(turn) <= 1e-9f
                        && Vector2.DistanceSquared(at, point) > Vector2.DistanceSquared(at, next)
                )
                    next = point;
            }
            at = next;
        } while (at != start && line.Count < points.Count);
        return line;
    }
}
