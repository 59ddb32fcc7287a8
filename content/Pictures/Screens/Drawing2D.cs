/*
 * Holds the shared tools for pictures painted with Skia. Pixels runs a drawing on a clear canvas
 * and returns it in the game's row order; AddRow builds on it to make a strip of sprites. Fill and
 * Write are called from within such drawings, with typefaces that Typeface loads from the bench.
 * Text leans by the same Lean that callers can use to skew their shapes, so both stay parallel.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;
using EngineLayer;
using JUXFramework;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>Flat pictures for screens, drawn with y downwards.</summary>
internal static class Drawing2D
{
    public static readonly SKColor White = new(0xFFF5F5F0),
        Orange = new(0xFFFF6A13),
        Yellow = new(0xFFFFC93C),
        Dark = new(0xFF14171C);

    /// <summary>How far upright lines lean for each unit of their height.</summary>
    public static readonly float Lean = MathF.Tan(float.DegreesToRadians(Theme.Slant));

    /// <returns>The pixels as the game keeps them: from the lowest row up.</returns>
    public static Color32[] Pixels(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }

        // Skia draws with colours multiplied by their alpha; reading them into a second bitmap
        // divides that out again, so that soft edges keep their full colour.
        using var plain = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.PeekPixels().ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        // A view of the bitmap's own memory, four bytes to a pixel, which ends with the bitmap;
        // hence the copy into an array.
        var drawn = MemoryMarshal.Cast<byte, Color32>(plain.GetPixelSpan());
        var pixels = new Color32[drawn.Length];
        // Turns the rows over: with a height of 270, row 0 goes to row 269.
        for (int row = 0; row < height; row++)
            drawn.Slice(row * width, width).CopyTo(pixels.AsSpan((height - 1 - row) * width));
        return pixels;
    }

    /// <summary>Adds sprites of one size, side by side in one picture.</summary>
    public static void AddRow(
        this Workbench bench,
        string path,
        int width,
        int height,
        IReadOnlyList<(string Name, Action<SKCanvas> Draw)> sprites
    )
    {
        var pixels = Pixels(width * sprites.Count, height, canvas =>
        {
            foreach (var (_, draw) in sprites)
            {
                // Only the sprite's own changes are undone. The step to the right comes after the
                // restore and adds up, so sprite i starts at i * width. Nothing clips a sprite to
                // its share of the row.
                using (new SKAutoCanvasRestore(canvas))
                    draw(canvas);
                canvas.Translate(width, 0f);
            }
        });
        SpriteSlice[] slices =
        [
            .. sprites.Select((sprite, i) => new SpriteSlice(sprite.Name, new Rect(i * width, 0f, width, height))),
        ];
        bench.AddSprites(path, pixels, width * sprites.Count, height, slices);
    }

    /// <summary>
    /// The caller owns the typeface and disposes of it.
    /// </summary>
    public static SKTypeface Typeface(this Workbench bench, string name) =>
        SKTypeface.FromStream(new MemoryStream(bench.ReadSource($"Fonts/{name}.ttf")));

    public static void Fill(this SKCanvas canvas, string outline, SKColor color)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        // With the even-odd rule, an outline inside another one cuts a hole, whichever way it
        // runs.
        path.FillType = SKPathFillType.EvenOdd;
        canvas.DrawPath(path, paint);
    }

    /// <summary>Writes one slanted line of text, centred on a point of its baseline.</summary>
    /// <param name="spacing">Extra space between the letters.</param>
    public static void Write(
        this SKCanvas canvas,
        string text,
        SKTypeface face,
        float size,
        SKPoint middle,
        SKColor color,
        float spacing = 0f
    )
    {
        using var font = new SKFont(face, size)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
            SkewX = -Lean,
        };
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        float[] widths = font.GetGlyphWidths(text);
        // The slant pushes the tops of the letters to the right, so that overhang counts as part
        // of the width. There is one gap fewer than there are letters: four letters at a spacing
        // of 16 add 48.
        float x = middle.X - (widths.Sum() + spacing * (text.Length - 1) + font.Metrics.CapHeight * Lean) / 2f;
        // Letters are drawn one by one to make room for the spacing, so each char must be one
        // glyph with its own entry in widths. Empty text draws nothing.
        for (int i = 0; i < text.Length; i++)
        {
            canvas.DrawText(text[i].ToString(), x, middle.Y, SKTextAlign.Left, font, paint);
            x += widths[i] + spacing;
        }
    }
}
