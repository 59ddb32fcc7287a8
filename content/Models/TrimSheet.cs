using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// The picture that all bare materials share, one strip for each. A piece lies along its strip, and its girth runs up
/// the strip and back again: so nothing round has a seam, and everything under a truck is drawn with one material. Flat
/// faces would get streaks that way; they are laid on the strip as they are.
/// </summary>
public static class TrimSheet
{
    public const string Name = "Gear";
    public const int Strips = 44;

    /// <summary>The length of material that the sheet shows from left to right.</summary>
    public const float Length = 4f;

    // The share of a strip that is kept clear at both sides, so that smaller mip levels don't mix in the neighbours.
    private const float Margin = 0.12f;

    // What is left of a strip between its margins, in metres of material; and how far flat faces are squeezed across to
    // fit it.
    private const float Width = 0.19f,
        MostSqueeze = 1.6f;

    public static Mapping Map(Shape shape)
    {
        // Points joined by faces are one piece.
        var groups = new Groups(shape.Points.Count);
        foreach (var face in shape.Faces)
            for (int i = 1; i < face.Corners.Length; i++)
                groups.Join(face.Corners[i], face.Corners[0]);

        var places = new Vector2[shape.Points.Count];
        var frames = new Frame[shape.Points.Count];
        foreach (var (number, points) in Enumerable.Range(0, shape.Points.Count).GroupBy(groups.Of).Index())
        {
            Frame frame = Lay(shape.Points, [.. points], places, number);
            foreach (int point in points)
                frames[point] = frame;
        }
        return new Mapping(shape.Points, places, frames);
    }

    private static Frame Lay(List<Vector3> all, int[] points, Vector2[] places, int number)
    {
        Vector3 middle = default;
        foreach (int point in points)
            middle += all[point];
        middle /= points.Length;
        Vector3 axis = LongestDirection(all, points, middle);
        Vector3 side = Vectors.AnyPerpendicular(axis),
            up = Vector3.Cross(axis, side);
        float start = float.PositiveInfinity,
            end = float.NegativeInfinity,
            girth = Width;
        foreach (int point in points)
        {
            Vector3 from = all[point] - middle;
            float across = Vector3.Dot(from, side),
                over = Vector3.Dot(from, up);
            // The radius is added so that the ends of a bar get a little of the strip as well.
            float along = Vector3.Dot(from, axis) + MathF.Sqrt(across * across + over * over) * 0.7f;
            places[point] = new Vector2(along, MathF.Abs(MathF.Atan2(over, across)) / MathF.PI);
            start = MathF.Min(start, along);
            end = MathF.Max(end, along);
            girth = MathF.Max(girth, 2f * MathF.Sqrt(across * across + over * over));
        }
        float scale = 1f / MathF.Max(Length, end - start),
            free = 1f - (end - start) * scale;
        float offset = Numbers.Repeat(number * 0.618034f, 1f) * free; // so that no two pieces wear the same scratches
        foreach (int point in points)
            places[point].X = (places[point].X - start) * scale + offset;
        return new Frame(middle, axis, girth, offset);
    }

    private static Vector3 LongestDirection(List<Vector3> all, int[] points, Vector3 middle)
    {
        float xx = 0f,
            xy = 0f,
            xz = 0f,
            yy = 0f,
            yz = 0f,
            zz = 0f;
        foreach (int point in points)
        {
            Vector3 p = all[point] - middle;
            xx += p.X * p.X;
            xy += p.X * p.Y;
            xz += p.X * p.Z;
            yy += p.Y * p.Y;
            yz += p.Y * p.Z;
            zz += p.Z * p.Z;
        }
        var axis = new Vector3(0.61f, 0.53f, 0.59f);
        for (int i = 0; i < 24; i++)
            axis = Vectors.Normalise(
                new Vector3(
                    xx * axis.X + xy * axis.Y + xz * axis.Z,
                    xy * axis.X + yy * axis.Y + yz * axis.Z,
                    xz * axis.X + yz * axis.Y + zz * axis.Z
                )
            );
        return axis == default ? Vector3.UnitZ : axis;
    }

    /// <summary>
    /// The middle and the direction of a piece, its girth, and the place on the strip where it begins.
    /// </summary>
    public sealed record Frame(Vector3 Middle, Vector3 Axis, float Girth, float Offset);

    /// <summary>The places of points on a strip.</summary>
    public readonly struct Mapping(List<Vector3> points, Vector2[] places, Frame[] frames)
    {
        public Vector2 At(int point, Finish finish) => OnStrip(places[point], finish);

        /// <summary>Returns the place of a corner of a flat face.</summary>
        public Vector2 At(int point, Finish finish, Vector3 normal)
        {
            var (middle, axis, girth, offset) = frames[point];
            Vector3 across = Vector3.Cross(normal, axis),
                from = points[point] - middle;
            across = across.LengthSquared() < 0.01f ? Vectors.AnyPerpendicular(normal) : Vectors.Normalise(across);
            float length = Length * MathF.Max(1f, girth / Width / MostSqueeze);
            return OnStrip(
                new Vector2(
                    offset + Vector3.Dot(from, Vector3.Cross(across, normal)) / length,
                    Numbers.Clamp01(0.5f + Vector3.Dot(from, across) / girth)
                ),
                finish
            );
        }

        private static Vector2 OnStrip(Vector2 place, Finish finish) =>
            finish.Strip < 0
                ? place
                : place with
                {
                    Y = (finish.Strip + Margin + place.Y * (1f - 2f * Margin)) / Strips,
                };
    }
}
