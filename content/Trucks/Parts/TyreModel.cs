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
    public const float Radius = 0.84f,
        Width = 1.1f,
        RimRadius = 0.33f;

    /// <summary>
    /// The tyre has a picture of its own: sidewall in the lower half, then the ground between the lugs, then the lugs.
    /// </summary>
    public static readonly Finish Rubber = new("Tyre");

    // Half a cross section without lugs, from the bead over the shoulder to the middle: distance from the axle, half
    // width.
    private static readonly Vector2[] Section =
    [
        new(RimRadius, 0.43f),
        new(0.365f, 0.478f),
        new(0.43f, 0.52f),
        new(0.52f, 0.542f),
        new(0.61f, 0.536f),
        new(0.685f, 0.505f),
        new(0.735f, 0.455f),
        new(0.762f, 0.38f),
        new(0.775f, 0.26f),
        new(0.782f, 0f),
    ];

    public static Part Make(ModelKit kit, TyreForm tread)
    {
        float stretch = (Radius - RimRadius) / (Section[^1].X + tread.Height - RimRadius);
        var tyre = new Part(
            "Tyre",
            shape: Carcass(kit)
                .Join(Lugs(kit, tread))
                .Warp(point =>
                {
                    // The bead stays on the rim.
                    float radius = point.AsVector2().Length(),
                        beyond = MathF.Max(radius - RimRadius, 0f);
                    return new Vector3(
                        point.AsVector2() * (1f + beyond * (stretch - 1f) / radius),
                        point.Z * Numbers.Lerp(1f, tread.Bulge, beyond / 0.15f)
                    );
                })
        );
        tyre.Add("ShadowObject"); // it needs no stand-in to throw a shadow
        return tyre;
    }

    private static Shape Carcass(ModelKit kit)
    {
        var half = kit.Level == 0 ? Section : Section.Where((_, i) => i % 3 == 0).ToArray();
        var outline = half.Select(point => point with { Y = -point.Y }).Concat(half.Reverse().Skip(1));
        // The rim hides the ends, which close the ring.
        if (kit.Level != 1)
            outline = outline.Append(new Vector2(RimRadius - 0.02f, 0f));
        var shape = kit.Turned(new Outline(outline), Rubber, kit.Count(44, 12));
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
        if (turn - nearTurn > 0.5f)
            turn -= 1f;
        else if (nearTurn - turn > 0.5f)
            turn += 1f;
        float radius = MathF.Sqrt(point.X * point.X + point.Y * point.Y);
        bool isSidewall = radius < 0.74f;
        return isSidewall
            ? new Vector2(point.Z > 0f ? turn : 1f - turn, Numbers.InverseLerp(0.32f, 0.75f, radius) * 0.48f)
            : new Vector2(turn, Numbers.LerpFree(0.52f, 0.73f, point.Z / Width + 0.5f));
    }

    private static float Angle(Vector3 point) => Numbers.Repeat(MathF.Atan2(point.Y, point.X) / MathF.Tau, 1f);

    private static Shape Lugs(ModelKit kit, TyreForm tread)
    {
        int count = kit.Level == 2 ? Math.Min(tread.Lugs, 10) : tread.Lugs,
            blocks = kit.Level == 2 ? 1 : tread.Blocks;
        var shape = new Shape();
        for (int side = -1; side <= 1; side += 2)
        for (int lug = 0; lug < count; lug++)
        for (int block = 0; block < blocks; block++)
        {
            // Every second one reaches further towards the middle; both sides stand half a step apart.
            float from = blocks > 1 ? (float)block / blocks : lug % 2 * 0.2f,
                to = block + 1 < blocks ? (block + 1f) / blocks - 0.06f : 1f;
            shape.Join(
                Lug(kit, tread, side, (lug + (side > 0 ? 0.5f : 0f)) * 360f / count, Cuts(kit, tread, from, to))
            );
        }
        return shape;
    }

    /// <summary>Returns the places where a bar may bend, with its two ends.</summary>
    private static float[] Cuts(ModelKit kit, TyreForm tread, float from, float to)
    {
        if (kit.Level != 1)
            return [.. Sheets.Steps(from, to, kit.IsFinest ? Math.Max(2, 5 / tread.Blocks) : 2)];
        // Few cuts, where the tyre bends most. A little shorter, the last stretch lies closer to the sidewall.
        const float middle = 0.4f,
            shoulder = 0.7f,
            end = 0.92f,
            low = 0.045f;
        IEnumerable<float> bends = tread.Height > low ? [middle, shoulder] : [shoulder];
        return [from, .. bends.Where(bend => bend > from + 0.1f && bend < to), MathF.Min(to, end)];
    }

    /// <summary>One bar; from 0 near the middle it runs over the shoulder to 1, a little down the sidewall.</summary>
    private static Shape Lug(ModelKit kit, TyreForm tread, int side, float degrees, float[] cuts)
    {
        // Across the bar, at its foot and top; the finest has worn edges too. The plainer carcass lies deeper between
        // its corners.
        float foot = kit.Level == 1 ? -0.04f : -0.012f;
        (float Across, float Up)[] profile =
            kit.Level == 0 && tread.Blocks == 1
                ?
                [
                    (-0.052f, -0.012f),
                    (-0.042f, 0.82f),
                    (-0.032f, 1f),
                    (0.032f, 1f),
                    (0.042f, 0.82f),
                    (0.052f, -0.012f),
                ]
                : [(-0.05f, foot), (-0.038f, 1f), (0.038f, 1f), (0.05f, foot)];
        const float inner = 0.035f,
            outer = 0.64f; // lengths along the surface, from the middle
        var shape = new Shape();
        var uvs = new List<Vector2>();
        foreach (float t in cuts)
        {
            float along = Numbers.LerpFree(inner, outer, t);
            var (point, normal) = OnSurface(along);
            float bend = MathF.Min(along, 0.5f) * MathF.Tan(tread.Slant * Numbers.DegreesToRadians) / Radius;
            float turn = degrees * Numbers.DegreesToRadians + bend * (1f + 0.25f * t);
            float height = tread.Height * (t > 0.8f ? 1f - (t - 0.8f) * 3f : 1f),
                width = tread.Thickness * Numbers.LerpFree(0.86f, 1.3f, t);
            // Bars of a real tyre are cut square to its turning, not to themselves.
            foreach (var (across, up) in profile)
            {
                Vector2 at = point + normal * (up < 0f ? up : up * height);
                var (sin, cos) = MathF.SinCos(turn + across * width * 1.25f / Radius);
                shape.Add(new Vector3(cos * at.X, sin * at.X, at.Y * side));
                uvs.Add(new Vector2(t * 0.15f + degrees / 360f * 7.3f % 0.85f, 0.77f + 0.2f * Numbers.Clamp01(up)));
            }
        }
        int n = profile.Length,
            steps = cuts.Length - 1;
        for (int step = 0; step < steps; step++)
        for (int i = 0; i < n; i++)
            AddFace(step * n + i, step * n + (i + 1) % n, (step + 1) * n + (i + 1) % n, (step + 1) * n + i);
        AddFace([.. Enumerable.Range(0, n).Reverse()]);
        AddFace([.. Enumerable.Range(steps * n, n)]);
        return side < 0 ? shape.Flip() : shape;

        void AddFace(params int[] corners) =>
            shape.Faces.Add(new Face(corners, Rubber, Array.ConvertAll(corners, corner => uvs[corner])));
    }

    /// <summary>
    /// A point on the bare tyre and the direction away from it, so many metres from the middle of the tread.
    /// </summary>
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
            Vector2 here = NormalAt(i),
                there = NormalAt(i - 1);
            return (Section[i] + (Section[i - 1] - Section[i]) * t, Vectors.Normalise(here + (there - here) * t));
        }
        throw new ArgumentOutOfRangeException(nameof(along), along, "The distance goes beyond the bead.");

        static Vector2 NormalAt(int i)
        {
            Vector2 direction =
                Section[Math.Max(i - 1, 0)]
                - (i == Section.Length - 1 ? Section[i] with { Y = -0.1f } : Section[i + 1]);
            return Vectors.Normalise(new Vector2(direction.Y, -direction.X));
        }
    }
}
