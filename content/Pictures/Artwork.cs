using System;
using System.Numerics;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>A picture drawn as vectors in metres, x to the right and y up, to be projected onto a surface.</summary>
public sealed class Artwork
{
    private readonly Rect area;
    private readonly float pixelsPerMetre;
    private readonly int width,
        height;
    private readonly byte[] pixels; // colours already multiplied by their alpha, so that edges blend cleanly

    public Artwork(Rect area, float pixelsPerMetre, Action<SKCanvas> draw)
    {
        this.area = area;
        this.pixelsPerMetre = pixelsPerMetre;
        (width, height) = ((int)(area.Width * pixelsPerMetre), (int)(area.Height * pixelsPerMetre));
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(pixelsPerMetre, -pixelsPerMetre);
            canvas.Translate(-area.Min.X, -area.Max.Y);
            draw(canvas);
        }
        pixels = bitmap.Bytes;
    }

    /// <summary>The colour at a point, clear outside the picture.</summary>
    public Color At(Vector2 point)
    {
        float x = (point.X - area.Min.X) * pixelsPerMetre - 0.5f,
            y = (area.Max.Y - point.Y) * pixelsPerMetre - 0.5f;
        int left = (int)MathF.Floor(x),
            top = (int)MathF.Floor(y);
        Vector4 sum = Vector4.Lerp(
            Vector4.Lerp(Pixel(left, top), Pixel(left + 1, top), x - left),
            Vector4.Lerp(Pixel(left, top + 1), Pixel(left + 1, top + 1), x - left),
            y - top
        );
        return sum.W < 0.002f ? Color.Clear : new Color(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W, sum.W);
    }

    /// <summary>Writes letters that stand on a line, with their middle at x.</summary>
    /// <param name="height">The height of capitals, in metres.</param>
    public static void Write(
        SKCanvas canvas,
        string text,
        SKTypeface face,
        float x,
        float y,
        float height,
        SKColor color,
        float slant = 0f,
        float outline = 0f,
        SKColor outlineColor = default
    )
    {
        const float drawn = 100f; // letters are drawn large, since tiny ones are rounded to whole units
        using var font = new SKFont(face, drawn)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        float scale = height / font.Metrics.CapHeight;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale, -scale);
        canvas.Skew(-slant, 0f);
        if (outline > 0f)
        {
            using var stroke = new SKPaint
            {
                Color = outlineColor,
                IsAntialias = true,
                IsStroke = true,
                StrokeWidth = outline * 2f / scale,
                StrokeJoin = SKStrokeJoin.Miter,
            };
            canvas.DrawText(text, 0f, 0f, SKTextAlign.Center, font, stroke);
        }
        using var fill = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawText(text, 0f, 0f, SKTextAlign.Center, font, fill);
        canvas.Restore();
    }

    private Vector4 Pixel(int x, int y)
    {
        if (x < 0 || y < 0 || x >= width || y >= height)
            return default;
        int i = (y * width + x) * 4;
        return new Vector4(pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) / 255f;
    }
}
