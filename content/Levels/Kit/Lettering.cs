using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>The font and the drawing tools for the signs and logos of all venues.</summary>
internal static class Lettering
{
    public static SKTypeface Font(Workbench bench) =>
        SKTypeface.FromStream(new System.IO.MemoryStream(bench.ReadSource("Fonts/anton.ttf")));

    public static SKColor Ink(this Color color)
    {
        Color32 bytes = color;
        return new SKColor(bytes.r, bytes.g, bytes.b);
    }

    /// <summary>The pixels of a drawing whose origin lies at the bottom left.</summary>
    public static Color32[] Draw(float width, float height, float pixelsPerUnit, Action<SKCanvas> draw)
    {
        var art = new Artwork(new Rect(0f, 0f, width, height), pixelsPerUnit, draw);
        int columns = (int)(width * pixelsPerUnit);
        var pixels = new Color32[columns * (int)(height * pixelsPerUnit)];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = art.At(new Vector2(i % columns + 0.5f, i / columns + 0.5f) / pixelsPerUnit);
        return pixels;
    }

    /// <summary>The height of capitals at which a text is this wide, or the given one if that is less.</summary>
    public static float Fit(string text, SKTypeface face, float width, float height)
    {
        using var font = new SKFont(face, 100f);
        return MathF.Min(height, width * font.Metrics.CapHeight / font.MeasureText(text));
    }
}
