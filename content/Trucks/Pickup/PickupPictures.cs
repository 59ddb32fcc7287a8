/*
 * Paints the panels by projection: flat drawings in metres are looked up from the position and
 * normal of each point that the surface map passes in. Ground gives the skin under the player's
 * paint, built up in layers from masks, and Livery gives the colours that lie on the paint. Livery
 * draws both flanks, the top and the tail first, then picks one of them, or nothing, for each
 * point. Flank and Above do the drawing, and Sweep gives Flank its curved stripes.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Trucks;

/// <summary>What is painted on the panels of the pick-up: seams and dust that every truck has, and the livery it is sold with.</summary>
public static class PickupPictures
{
    /// <summary>
    /// The drawing code works in metres, so this only sets sharpness: a seam 0.009 m wide covers
    /// 5.76 pixels.
    /// </summary>
    private const float PixelsPerMetre = 640f;

    /// <summary>
    /// The side view has the truck's Z across and its height up, the top view X across and Z up,
    /// the end view X across and height up. The lookups in Ground and Livery must use the same
    /// axes.
    /// </summary>
    private static readonly Rect side = Rect.FromMinMax(new Vector2(-2.8f, 1.6f), new Vector2(2.8f, 3.3f)),
        top = Rect.FromMinMax(new Vector2(-1.2f, -2.8f), new Vector2(1.2f, 2.8f)),
        end = Rect.FromMinMax(new Vector2(-1.2f, 1.6f), new Vector2(1.2f, 3.3f));

    private static readonly SKColor cream = new(0xF4, 0xEA, 0xD2), navy = new(0x10, 0x2C, 0x3A), red = new(0xE8, 0x42, 0x1A),
        amber = new(0xF8, 0xA8, 0x22);

    /// <summary>White under the paint that the player chooses, with the seams pressed in.</summary>
    public static Skin Ground(SurfaceMap map)
    {
        var seams = new Artwork(side, PixelsPerMetre, canvas =>
        {
            using var line = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = 0.009f,
                StrokeJoin = SKStrokeJoin.Round };
            using var door = new SKPathBuilder();
            // The path is left open, so no seam is drawn along the top of the door at 2.56.
            door.MoveTo(-0.5f, 2.56f);
            door.LineTo(-0.53f, 1.86f);
            door.QuadTo(-0.53f, 1.8f, -0.47f, 1.8f);
            door.LineTo(0.78f, 1.8f);
            door.QuadTo(0.86f, 1.8f, 0.87f, 1.88f);
            door.LineTo(0.9f, 2.56f);
            using var path = door.Detach();
            canvas.DrawPath(path, line);
            canvas.DrawRoundRect(-1.02f, 2.28f, 0.17f, 0.14f, 0.02f, 0.02f, line); // fuel flap
        });
        // Only faces turned to within about 53 degrees of straight sideways take seams, or the
        // door line would also mark faces that look up or forward at the same Z and height. Both
        // flanks read the same drawing.
        Mask seam = map.Mask((point, normal) => MathF.Abs(normal.X) > 0.6f ? seams.At(new Vector2(point.Z, point.Y)).a : 0f);
        Mask clouds = Mask.Noise(map.Size, map.Size, 12, 12, 5, 71);
        // Dust is full at a height of 1.74, half at 1.945 and gone at 2.15.
        Mask low = map.Mask((point, _) => 1f - Numbers.InverseLerp(1.74f, 2.15f, point.Y));
        Mask undercoat = Mask.From(map.Size, map.Size, (x, y) => Math.Max(x, y) < PanelLayout.UndercoatPatch * map.Size ? 1f : 0f);
        // Order counts: dust is laid after the seams and so covers them too, and the undercoat
        // goes last at full strength so that its corner patch shows none of the rest.
        return new Skin(map.Size, map.Size, new Substance(Color.White, 0.5f, 0f, 1f))
            .Lay(new Substance(Color.Hex(0x0B0B0C), 0.1f), seam * 0.92f, -3f)
            .Polish(clouds, 0.05f)
            .Lay(new Substance(Color.Hex(0x9A7F62), 0.2f), low * clouds.Edge(0.45f, 0.85f) * 0.22f)
            .Lay(new Substance(Color.Hex(0x2E2F31), 0f), undercoat);
    }

    /// <summary>Stripes that run back from the lamps and kick up over the bed, a number, and names that nobody forgets.</summary>
    public static Color32[] Livery(SurfaceMap map, SKTypeface letters)
    {
        var right = new Artwork(side, PixelsPerMetre, canvas => Flank(canvas, 1f, letters));
        var left = new Artwork(side, PixelsPerMetre, canvas => Flank(canvas, -1f, letters));
        var above = new Artwork(top, PixelsPerMetre, canvas => Above(canvas, letters));
        var behind = new Artwork(end, PixelsPerMetre,
            canvas => Artwork.Write(canvas, "MULEKICK", letters, 0f, 2.04f, 0.27f, cream, 0.1f, 0.022f, navy));
        return map.Paint((point, normal) =>
        {
            // The first match wins. The second half catches flank faces that curve away: at X
            // 0.95, height 2.2 and normal (0.5, 0.86, 0), ahead of BackZ, the first test fails,
            // but the point still gets its stripe. Without it, the point would be too low for the
            // top view and stay bare.
            if (MathF.Abs(normal.X) > 0.62f || (point.Y < 2.6f && MathF.Abs(point.X) > (point.Z < PickupBody.BackZ ? 0.85f : 0.93f)
                && MathF.Abs(normal.Z) < 0.7f))
                return point.X > 0f ? right.At(new Vector2(point.Z, point.Y)) : left.At(new Vector2(-point.Z, point.Y));
            if (normal.Y > 0.5f && point.Y > 2.3f) return above.At(new Vector2(point.X, point.Z));
            return normal.Z < -0.7f && point.Z < -2.5f ? behind.At(new Vector2(point.X, point.Y)) : Color.Clear;
        });
    }

    /// <param name="facing">1 for the right side, where the nose points to the right; -1 for the left.</param>
    private static void Flank(SKCanvas canvas, float facing, SKTypeface letters)
    {
        canvas.Save();
        // Only the stripes are mirrored. The writing comes after Restore and has its X multiplied
        // by facing instead, so on the left the number moves to -0.18 but still reads properly.
        canvas.Scale(facing, 1f);
        Sweep(canvas, 0f, cream, isFilled: true);
        // Stripes are 0.057 wide and 0.055 apart where the line runs flat, so each laps 0.002 over
        // the one before and no cream shows between. Navy, the last, also hides the upper edge of
        // the cream.
        Sweep(canvas, 0.137f, amber);
        Sweep(canvas, 0.082f, red);
        Sweep(canvas, 0.027f, navy);
        canvas.Restore();

        using var round = new SKPaint { Color = cream, IsAntialias = true };
        using var ring = new SKPaint { Color = navy, IsAntialias = true, IsStroke = true, StrokeWidth = 0.018f };
        canvas.DrawCircle(0.18f * facing, 2.13f, 0.225f, round);
        canvas.DrawCircle(0.18f * facing, 2.13f, 0.2f, ring);
        Artwork.Write(canvas, "07", letters, 0.18f * facing, 2.02f, 0.22f, navy, 0.1f);
        Artwork.Write(canvas, "MULEKICK", letters, -1.8f * facing, 2.3f, 0.115f, red, 0.18f);
        Artwork.Write(canvas, "BOG & SONS", letters, 2.42f * facing, 1.83f, 0.045f, navy, 0.1f);
        Artwork.Write(canvas, "HOLLER OIL", letters, 0.55f * facing, 1.82f, 0.045f, navy, 0.1f);
    }

    /// <summary>A line from the lamp along the flank that kicks up behind the cab; filled, all that lies below and behind it.</summary>
    private static void Sweep(SKCanvas canvas, float rise, SKColor color, bool isFilled = false)
    {
        using var builder = new SKPathBuilder();
        // The rise counts half at the lamp and in full along the door, so the stripes fan out:
        // red, at 0.082, starts at height 2.061 and runs flat at 1.982. X 2.9 lies outside the
        // drawing, which hides the blunt end.
        builder.MoveTo(2.9f, 2.02f + rise * 0.5f);
        builder.CubicTo(1.9f, 2.0f + rise * 0.7f, 1.2f, 1.9f + rise, 0.4f, 1.9f + rise);
        builder.CubicTo(-0.2f - rise * 0.4f, 1.9f + rise, -0.5f - rise * 0.5f, 2.02f + rise, -0.72f - rise * 0.25f, 2.28f + rise * 0.6f);
        builder.LineTo(-1.05f - rise * 0.2f, 2.7f);
        if (isFilled)
        {
            builder.LineTo(-2.9f, 2.7f);
            builder.LineTo(-2.9f, 1.5f);
            builder.LineTo(2.9f, 1.5f);
            builder.Close();
        }
        using var path = builder.Detach();
        using var paint = new SKPaint { Color = color, IsAntialias = true, IsStroke = !isFilled, StrokeWidth = 0.057f };
        canvas.DrawPath(path, paint);
    }

    private static void Above(SKCanvas canvas, SKTypeface letters)
    {
        foreach (var (x, width, color) in ((float, float, SKColor)[])[(0.62f, 0.1f, cream), (0.53f, 0.035f, red), (0.485f, 0.025f, amber)])
        {
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            // Runs from Z 0.95 to 2.95, past the edge of the drawing at 2.8, so the bands don't
            // stop short of the nose.
            canvas.DrawRect(x - width / 2f, 0.95f, width, 2f, paint);
            canvas.DrawRect(-x - width / 2f, 0.95f, width, 2f, paint);
        }
        Artwork.Write(canvas, "07", letters, 0f, -0.28f, 0.5f, cream, 0.1f, 0.02f, navy); // for the helicopter
    }
}
