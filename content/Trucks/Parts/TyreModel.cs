using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>A tyre with deep slanted lugs, its axle along z.</summary>
public static class TyreModel
{
    public const float Radius = 0.84f, Width = 1.1f, RimRadius = 0.33f;

    /// <summary>The tyre has a picture of its own: sidewall in the lower half, then the ground between the lugs, then the lugs.</summary>
    public static readonly Finish Rubber = new("Tyre");

    /// <summary>In the order of the records. All have the same radius, so that the gearing stays right.</summary>
    public static readonly Tread[] Treads =
    [
        new(Lugs: 20, Slant: 46f, Height: 0.052f, Thickness: 0.9f, Bulge: 0.88f),
        new(Lugs: 22, Slant: 40f, Height: 0.022f, Thickness: 1.3f, Bulge: 0.88f),
        new(Lugs: 24, Slant: 28f, Height: 0.045f, Thickness: 0.8f, Bulge: 0.9f),
        new(Lugs: 14, Slant: 14f, Height: 0.1f, Thickness: 0.9f, Bulge: 0.94f),
        new(Lugs: 22, Slant: 32f, Height: 0.05f, Thickness: 1.25f, Bulge: 0.94f, Blocks: 2),
        new(Lugs: 22, Slant: 10f, Height: 0.04f, Thickness: 1.55f, Bulge: 0.94f, Blocks: 3),
        new(Lugs: 15, Slant: 48f, Height: 0.105f, Thickness: 1.1f, Bulge: 0.97f),
        new(Lugs: 15, Slant: 22f, Height: 0.07f, Thickness: 2.1f, Bulge: 0.97f, Blocks: 2),
        new(Lugs: 26, Slant: 44f, Height: 0.02f, Thickness: 1.35f, Bulge: 1f),
        new(Lugs: 22, Slant: 42f, Height: 0.075f, Thickness: 1.2f, Bulge: 1f),
        new(Lugs: 26, Slant: 40f, Height: 0.058f, Thickness: 1f, Bulge: 1f),
        new(Lugs: 18, Slant: 50f, Height: 0.07f, Thickness: 1.6f, Bulge: 1f),
    ];

    // Half a cross section without lugs, from the bead over the shoulder to the middle: distance from the axle, half width.
    private static readonly Vector2[] Section =
    [
        new(RimRadius, 0.43f), new(0.365f, 0.478f), new(0.43f, 0.52f), new(0.52f, 0.542f), new(0.61f, 0.536f), new(0.685f, 0.505f),
        new(0.735f, 0.455f), new(0.762f, 0.38f), new(0.775f, 0.26f), new(0.782f, 0f),
    ];

    /// <param name="Lugs">On each side.</param>
    /// <param name="Slant">Degrees.</param>
    /// <param name="Thickness">Of a lug, where 1 is usual; the same goes for the bulge of the walls.</param>
    /// <param name="Blocks">Each lug is cut into so many.</param>
    public sealed record Tread(int Lugs, float Slant, float Height, float Thickness, float Bulge, int Blocks = 1);

    public static Part Make(ModelKit kit, Tread tread)
    {
        float stretch = (Radius - RimRadius) / (Section[^1].X + tread.Height - RimRadius);
        var tyre = new Part("Tyre", shape: Carcass(kit).Join(Lugs(kit, tread)).Warp(point =>
        {
            // The bead stays on the rim.
            float radius = point.AsVector2().Length(), beyond = MathF.Max(radius - RimRadius, 0f);
            return new Vector3(point.AsVector2() * (1f + beyond * (stretch - 1f) / radius), point.Z * Numbers.Lerp(1f, tread.Bulge, beyond / 0.15f));
        }));
        tyre.Add("ShadowObject"); // it needs no stand-in to throw a shadow
        return tyre;
    }

    private static Shape Carcass(ModelKit kit)
    {
        var half = kit.Level == 0 ? Section : Section.Where((_, i) => i % 3 == 0).ToArray();
        var outline = half.Select(point => point with { Y = -point.Y }).Concat(half.Reverse().Skip(1));
        // The rim hides the ends, which close the ring.
        var shape = kit.Turned(new Outline(outline.Append(new Vector2(RimRadius - 0.02f, 0f))), Rubber, kit.Count(44, 12));
        foreach (var face in shape.Faces)
        {
            float turn = Angle(shape.Middle(face));
            face.Uvs = Array.ConvertAll(face.Corners, corner => Place(shape.Points[corner], turn));
        }
        return shape;
    }

    private static Vector2 Place(Vector3 point, float nearTurn)
    {
        float turn = Angle(point);
        if (turn - nearTurn > 0.5f) turn -= 1f;
        else if (nearTurn - turn > 0.5f) turn += 1f;
        float radius = MathF.Sqrt(point.X * point.X + point.Y * point.Y);
        bool isSidewall = radius < 0.74f;
        return isSidewall
            ? new Vector2(point.Z > 0f ? turn : 1f - turn, Numbers.InverseLerp(0.32f, 0.75f, radius) * 0.48f)
            : new Vector2(turn, Numbers.LerpFree(0.52f, 0.73f, point.Z / Width + 0.5f));
    }

    private static float Angle(Vector3 point) => Numbers.Repeat(MathF.Atan2(point.Y, point.X) / MathF.Tau, 1f);

    private static Shape Lugs(ModelKit kit, Tread tread)
    {
        int count = kit.Level == 2 ? Math.Min(tread.Lugs, 10) : tread.Lugs, blocks = kit.Level == 2 ? 1 : tread.Blocks;
        int steps = Math.Max(2, kit.Level switch { 0 => 5, 1 => 4, _ => 2 } / blocks);
        var shape = new Shape();
        for (int side = -1; side <= 1; side += 2)
            for (int lug = 0; lug < count; lug++)
                for (int block = 0; block < blocks; block++)
                {
                    // Every second one reaches further towards the middle; both sides stand half a step apart.
                    float from = blocks > 1 ? (float)block / blocks : lug % 2 * 0.2f, to = block + 1 < blocks ? (block + 1f) / blocks - 0.06f : 1f;
                    shape.Join(Lug(kit, tread, side, (lug + (side > 0 ? 0.5f : 0f)) * 360f / count, from, to, steps));
                }
        return shape;
    }

    /// <summary>One bar; from 0 near the middle it runs over the shoulder to 1, a little down the sidewall.</summary>
    private static Shape Lug(ModelKit kit, Tread tread, int side, float degrees, float from, float to, int steps)
    {
        // Across the bar, at its foot and top; the finest has worn edges too.
        (float Across, float Up)[] profile = kit.Level == 0 && tread.Blocks == 1
            ? [(-0.052f, -0.012f), (-0.042f, 0.82f), (-0.032f, 1f), (0.032f, 1f), (0.042f, 0.82f), (0.052f, -0.012f)]
            : [(-0.05f, -0.012f), (-0.038f, 1f), (0.038f, 1f), (0.05f, -0.012f)];
        const float inner = 0.035f, outer = 0.64f; // lengths along the surface, from the middle
        var shape = new Shape();
        var uvs = new List<Vector2>();
        for (int step = 0; step <= steps; step++)
        {
            float t = Numbers.LerpFree(from, to, (float)step / steps), along = Numbers.LerpFree(inner, outer, t);
            var (point, normal) = OnSurface(along);
            float bend = MathF.Min(along, 0.5f) * MathF.Tan(tread.Slant * Numbers.DegreesToRadians) / Radius;
            float turn = degrees * Numbers.DegreesToRadians + bend * (1f + 0.25f * t);
            float height = tread.Height * (t > 0.8f ? 1f - (t - 0.8f) * 3f : 1f), width = tread.Thickness * Numbers.LerpFree(0.86f, 1.3f, t);
            // Bars of a real tyre are cut square to its turning, not to themselves.
            foreach (var (across, up) in profile)
            {
                Vector2 at = point + normal * (up < 0f ? up : up * height);
                var (sin, cos) = MathF.SinCos(turn + across * width * 1.25f / Radius);
                shape.Add(new Vector3(cos * at.X, sin * at.X, at.Y * side));
                uvs.Add(new Vector2(t * 0.15f + degrees / 360f * 7.3f % 0.85f, 0.77f + 0.2f * Numbers.Clamp01(up)));
            }
        }
        int n = profile.Length;
        for (int step = 0; step < steps; step++)
            for (int i = 0; i < n; i++)
                AddFace(step * n + i, step * n + (i + 1) % n, (step + 1) * n + (i + 1) % n, (step + 1) * n + i);
        AddFace([.. Enumerable.Range(0, n).Reverse()]);
        AddFace([.. Enumerable.Range(steps * n, n)]);
        return side < 0 ? shape.Flip() : shape;

        void AddFace(params int[] corners) => shape.Faces.Add(new Face(corners, Rubber, Array.ConvertAll(corners, corner => uvs[corner])));
    }

    /// <summary>A point on the bare tyre and the direction away from it, so many metres from the middle of the tread.</summary>
    private static (Vector2 Point, Vector2 Normal) OnSurface(float along)
    {
        for (int i = Section.Length - 1; i > 0; i--)
        {
            float length = Vector2.Distance(Section[i], Section[i - 1]);
            if (along > length && i > 1)
            {
                along -= length;
                continue;
            }
            float t = along / length;
            Vector2 here = NormalAt(i), there = NormalAt(i - 1);
            return (Section[i] + (Section[i - 1] - Section[i]) * t, Vectors.Normalise(here + (there - here) * t));
        }
        throw new ArgumentOutOfRangeException(nameof(along), along, "Beyond the bead.");

        static Vector2 NormalAt(int i)
        {
            Vector2 direction = Section[Math.Max(i - 1, 0)] - (i == Section.Length - 1 ? Section[i] with { Y = -0.1f } : Section[i + 1]);
            return Vectors.Normalise(new Vector2(direction.Y, -direction.X));
        }
    }
}
