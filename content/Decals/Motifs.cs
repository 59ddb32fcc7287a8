/*
 * Holds what the decal drawings have in common: fixed outlines, shapes computed from a few
 * numbers, and helpers that chain onto a Sketch. Fire and Cog return a new path, Cut takes a shape
 * out of what is already drawn, and Round and Chequers repeat a drawing over a circle or a grid.
 * No state is kept, so the same arguments give the same drawing.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Decals;

/// <summary>Outlines that decals, logos and liveries share.</summary>
public static class Motifs
{
    /// <summary>Outlines that fill a square of 100 by 100.</summary>
    public const string Bolt = "M60 2L18 56H44L34 98L82 38H54L72 2Z",
        Shield = "M50 4Q70 14 90 12Q94 70 50 97Q6 70 10 12Q30 14 50 4Z",
        Crown = "M10 82L4 26L30 50L50 12L70 50L96 26L90 82Z",
        Flame =
            "M50 98C10 92 10 56 28 36C28 48 32 52 36 54C32 30 44 12 58 2C54 22 68 30 70 48C76 42 78 36 77 28C98 56 90 92 50 98Z";

    /// <summary>Tongues of flame that lick from an upright edge towards -x.</summary>
    public static SKPath Fire(float x, float low, float high, float reach, int tongues, float phase = 0.6f)
    {
        using var fire = new SKPathBuilder();
        float step = (high - low) / tongues,
            root = x - reach * 0.36f,
            middle = (low + high) / 2f;
        fire.MoveTo(x, middle);
        fire.QuadTo(x, low, root, low);
        for (int i = 0; i < tongues; i++)
        {
            // The tip lies 0.6 to 1 times reach from x, and the sine makes the tongues differ: for
            // x 197, reach 194, tongue 0 and phase 0.6 it is 0.91 * 194 = 177 away, near 20.
            float y = low + i * step,
                tip = x - reach * (0.8f + 0.2f * MathF.Sin(i * 2.3f + phase)),
                length = root - tip;
            // A tongue starts at root, y and its three curves end at root, y + step, where the
            // next one begins, so the last ends at high.
            fire.CubicTo(
                root - length * 0.4f,
                y - step * 0.3f,
                tip + length * 0.4f,
                y + step * 0.9f,
                tip,
                y + step * 0.3f
            );
            fire.CubicTo(
                tip + length * 0.4f,
                y + step * 1.4f,
                root - length * 0.4f,
                y + step * 0.3f,
                root - reach * 0.03f,
                y + step * 0.6f
            );
            fire.QuadTo(root + reach * 0.06f, y + step * 0.9f, root, y + step);
        }
        fire.QuadTo(x, high, x, middle);
        fire.Close();
        return fire.Detach();
    }

    /// <summary>
    /// Four points make a tooth, two on the full radius and two at 0.78 of it. The shift of 0.15
    /// draws each pair together and slopes the flanks: with 8 teeth a step is 11.25 degrees and a
    /// tooth's top runs from 1.7 to 9.6.
    /// </summary>
    public static SKPath Cog(float x, float y, float radius, int teeth) =>
        Sketch.Polygon(
            Enumerable
                .Range(0, teeth * 4)
                .Select(i =>
                    new Vector2(x, y)
                    + Arm((i + (i % 2 == 0 ? 0.15f : -0.15f)) * 90f / teeth) * radius * (i % 4 < 2 ? 1f : 0.78f)
                )
        );

    /// <summary>A unit vector at an angle in degrees.</summary>
    public static Vector2 Arm(float degrees) =>
        new(MathF.Cos(degrees * Numbers.DegreesToRadians), MathF.Sin(degrees * Numbers.DegreesToRadians));

    /// <summary>A random-looking number from 0 to 1, always the same for the same seed.</summary>
    public static float Chance(int seed) => Numbers.Repeat(seed * seed * 0.1372f + seed * 0.618f, 1f);

    /// <summary>Makes a hole, so that a detail shows even when the decal is given one colour.</summary>
    public static Sketch Cut(this Sketch sheet, string path) => sheet.Erase(Sketch.Path(path));

    public static Sketch Cut(this Sketch sheet, float x, float y, float radius) =>
        sheet.Erase(Sketch.Oval(x, y, radius, radius));

    /// <summary>
    /// The origin moves to the sheet's middle, so draw works round 0, 0, with -y pointing outwards.
    /// </summary>
    public static Sketch Round(this Sketch sheet, int count, Action<Sketch, int> draw) =>
        sheet.Repeat(count, (_, i) => sheet.At(50f, 50f, 1f, 360f * i / count, turned => draw(turned, i)));

    /// <summary>
    /// Paints the cells whose column and row add up to an even number, the top left one included,
    /// and leaves the others clear.
    /// </summary>
    public static Sketch Chequers(this Sketch sheet, int across, int down, float size, uint color) =>
        sheet.Repeat(across * down, (_, i) =>
        {
            if ((i % across + i / across) % 2 == 0)
                sheet.Box(i % across * size, i / across * size, size, size, color);
        });
}
