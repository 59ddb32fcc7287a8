/*
 * Wraps a canvas in chained calls for drawing flat shapes, lines and lettering, and turns the
 * result into pixels. Render makes the bitmap, runs the caller's drawing on a new Sketch and
 * converts what was drawn. The static methods build paths, and nearly all drawing ends in the
 * private Draw, which disposes of path and paint, so a path can be drawn just once. At, Twice,
 * Under and Within change the canvas only while their callback runs. The canvas and the typeface
 * are not disposed of here and stay with whoever supplied them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>
/// A sheet for flat artwork: decals, logos, signs, icons. Outlines are SVG path data, y runs downwards, and colours are
/// 0xRRGGBB (with an alpha in front where it is not 0).
/// </summary>
public sealed class Sketch(SKCanvas canvas, SKTypeface letters)
{
    /// <summary>
    /// Neither has an alpha byte, so ColorOf makes them solid.
    /// </summary>
    public const uint White = 0xF5F5F0,
        Ink = 0x14171C;

    /// <summary>The heavy condensed capitals that all artwork is lettered in.</summary>
    public static SKTypeface Lettering(Workbench bench) =>
        SKTypeface.FromStream(new MemoryStream(bench.ReadSource("Fonts/anton.ttf")));

    /// <summary>
    /// Draws a sheet into pixels for the workbench. Clear pixels take the colour of what is near, so that small copies
    /// get no dark rim.
    /// </summary>
    /// <param name="units">The width of the picture in units of the drawing.</param>
    public static Color32[] Render(int width, int height, float units, SKTypeface letters, Action<Sketch> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            // The width alone sets the scale for both axes: 512 by 256 pixels with 128 units give
            // a factor of 4 and a sheet 64 units high.
            canvas.Scale(width / units);
            draw(new Sketch(canvas, letters));
        }
        ReadOnlySpan<byte> bytes = bitmap.GetPixelSpan();
        var pixels = new Color32[width * height];
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            // The bitmap starts with its top row and the result with its bottom row, so y = 0
            // reads row height - 1.
            var pixel = bytes.Slice(((height - 1 - y) * width + x) * 4, 4);
            int alpha = pixel[3];
            // The bitmap holds colours multiplied by alpha, and this divides it out again: 100 at
            // alpha 128 becomes 199. Clear pixels are skipped, which avoids a division by zero and
            // leaves them all zero for Bleed to find.
            if (alpha > 0)
                pixels[y * width + x] = new Color32(
                    (byte)(pixel[0] * 255 / alpha),
                    (byte)(pixel[1] * 255 / alpha),
                    (byte)(pixel[2] * 255 / alpha),
                    pixel[3]
                );
        }
        // Runs after the conversion, first along the rows and then along the columns; a pixel
        // coloured by one pass is left alone by the next.
        foreach (int step in (int[])[1, -1, width, -width])
            Bleed(pixels, step);
        return pixels;
    }

    /// <summary>
    /// A bad outline stops here with its text in the message, instead of failing later as a null
    /// path.
    /// </summary>
    public static SKPath Path(string data) =>
        SKPath.ParseSvgPathData(data) ?? throw new FormatException($"\"{data}\" is not an SVG path.");

    public static SKPath Polygon(IEnumerable<Vector2> corners, bool isClosed = true)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. corners.Select(corner => new SKPoint(corner.X, corner.Y))], isClosed);
        return builder.Detach();
    }

    /// <summary>
    /// Corners alternate between the outer and the inner radius, starting at the top and going
    /// clockwise. Five points make ten corners, 36 degrees apart.
    /// </summary>
    public static SKPath Star(float x, float y, float outer, float inner, int points) =>
        Polygon(
            Enumerable
                .Range(0, points * 2)
                .Select(i =>
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
                    return new Vector2(x, y) + new Vector2(sin, -cos) * (i % 2 == 0 ? outer : inner);
                })
        );

    public static SKPath Oval(float x, float y, float radiusX, float radiusY)
    {
        using var builder = new SKPathBuilder();
        builder.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
        return builder.Detach();
    }

    public static SKPath Rectangle(float left, float top, float width, float height, float rounding = 0f)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(SKRect.Create(left, top, width, height), rounding, rounding);
        return builder.Detach();
    }

    /// <summary>The outline of letters round a middle, squeezed where they would be wider than allowed.</summary>
    public static SKPath Letters(
        SKTypeface face,
        string text,
        float x,
        float y,
        float height,
        float widest = float.MaxValue,
        float slant = 0f
    )
    {
        // The size of 100 is only a working size, scaled away below; without hinting the outline
        // keeps its proportions at any scale.
        using var font = new SKFont(face, 100f)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        SKPath path = font.GetTextPath(text, default(SKPoint));
        float capitals = font.Metrics.CapHeight,
            scale = height / capitals;
        SKRect box = path.TightBounds;
        // The steps apply in the order written. The first puts the middle of the capitals at the
        // origin, so that scale and slant work about it, and the last moves it to (x, y). Height
        // is that of the capitals, not of the whole text. With a scale of 0.5, a text 200 wide and
        // 80 allowed, x is scaled by 0.4 and y still by 0.5. The slant comes after the squeeze, so
        // slanted text can reach beyond the widest.
        path.Transform(
            SKMatrix
                .CreateTranslation(-box.MidX, capitals / 2f)
                .PostConcat(SKMatrix.CreateScale(MathF.Min(scale, widest / box.Width), scale))
                .PostConcat(SKMatrix.CreateSkew(-slant, 0f))
                .PostConcat(SKMatrix.CreateTranslation(x, y))
        );
        return path;
    }

    /// <summary>
    /// An alpha of 0 counts as not given: 0x14171C becomes 0xFF14171C, while 0x8014171C stays half
    /// clear. A fully clear colour can't be asked for.
    /// </summary>
    public static SKColor ColorOf(uint color) => new(color >> 24 == 0 ? color | 0xFF000000 : color);

    /// <param name="edge">Width of a line of ink round it.</param>
    public Sketch Fill(string path, uint color, float edge = 0f, uint edgeColor = Ink) =>
        Fill(Path(path), color, edge, edgeColor);

    /// <summary>Fills a path and disposes of it, as all drawing here does.</summary>
    public Sketch Fill(SKPath path, uint color, float edge = 0f, uint edgeColor = Ink) =>
        Draw(path, new SKPaint { Color = ColorOf(color) }, edge, edgeColor);

    /// <summary>Fills with colours that run from top to bottom, or from left to right.</summary>
    public Sketch Fade(SKPath path, uint[] colors, bool isAcross = false, float edge = 0f, uint edgeColor = Ink)
    {
        // The colours are spread evenly over the bounds of this very shape, so the first and the
        // last fall on its edges wherever it stands.
        SKRect box = path.TightBounds;
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(box.Left, box.Top),
            isAcross ? new SKPoint(box.Right, box.Top) : new SKPoint(box.Left, box.Bottom),
            Array.ConvertAll(colors, ColorOf),
            SKShaderTileMode.Clamp
        );
        return Draw(path, new SKPaint { Shader = shader }, edge, edgeColor);
    }

    public Sketch Fade(string path, uint[] colors, bool isAcross = false, float edge = 0f, uint edgeColor = Ink) =>
        Fade(Path(path), colors, isAcross, edge, edgeColor);

    public Sketch Line(string path, uint color, float width) => Line(Path(path), color, width);

    public Sketch Line(SKPath path, uint color, float width) => Draw(path, Pen(color, width), 0f, Ink);

    /// <summary>Makes a hole in all that has been drawn.</summary>
    public Sketch Erase(SKPath path) => Draw(path, new SKPaint { BlendMode = SKBlendMode.DstOut }, 0f, Ink);

    public Sketch Disc(float x, float y, float radius, uint color, float edge = 0f, uint edgeColor = Ink) =>
        Fill(Oval(x, y, radius, radius), color, edge, edgeColor);

    /// <summary>
    /// The stroke lies half on either side of the radius: a radius of 10 and a width of 4 cover 8
    /// to 12.
    /// </summary>
    public Sketch Ring(float x, float y, float radius, uint color, float width) =>
        Line(Oval(x, y, radius, radius), color, width);

    public Sketch Box(
        float left,
        float top,
        float width,
        float height,
        uint color,
        float rounding = 0f,
        float edge = 0f,
        uint edgeColor = Ink
    ) => Fill(Rectangle(left, top, width, height, rounding), color, edge, edgeColor);

    /// <summary>
    /// Only builds the outline in the typeface of this sheet; the caller passes it on to a drawing
    /// method or disposes of it.
    /// </summary>
    public SKPath Letters(
        string text,
        float x,
        float y,
        float height,
        float widest = float.MaxValue,
        float slant = 0f
    ) => Letters(letters, text, x, y, height, widest, slant);

    public Sketch Write(
        string text,
        float x,
        float y,
        float height,
        uint color,
        float widest = float.MaxValue,
        float slant = 0f,
        float edge = 0f,
        uint edgeColor = Ink
    ) => Fill(Letters(text, x, y, height, widest, slant), color, edge, edgeColor);

    /// <summary>Draws with the origin moved to a point, scaled and turned clockwise about it.</summary>
    public Sketch At(float x, float y, float scale, float degrees, Action<Sketch> draw) =>
        Under(
            SKMatrix
                .CreateScale(scale, scale)
                .PostConcat(SKMatrix.CreateRotationDegrees(degrees))
                .PostConcat(SKMatrix.CreateTranslation(x, y)),
            draw
        );

    /// <summary>Draws twice, the second time mirrored about an upright line.</summary>
    public Sketch Twice(float x, Action<Sketch> draw)
    {
        // The callback runs twice, so it has to build its paths anew each time, as drawing
        // disposes of them. With x = 100, what was drawn at 30 comes again at 170.
        draw(this);
        return Under(SKMatrix.CreateScale(-1f, 1f, x, 0f), draw);
    }

    public Sketch Under(SKMatrix change, Action<Sketch> draw)
    {
        canvas.Save();
        // Adds to the transform already in force, so nested calls build on one another.
        canvas.Concat(change);
        draw(this);
        canvas.Restore();
        return this;
    }

    public Sketch Within(SKPath outline, Action<Sketch> draw)
    {
        canvas.Save();
        // Takes over the outline and disposes of it once the clip is set. A clip inside another
        // leaves only what both have in common.
        using (outline)
            canvas.ClipPath(outline, antialias: true);
        draw(this);
        canvas.Restore();
        return this;
    }

    public Sketch Repeat(int count, Action<Sketch, int> draw)
    {
        // The canvas doesn't move between turns; the callback places each copy by its index, which
        // starts at 0.
        for (int i = 0; i < count; i++)
            draw(this, i);
        return this;
    }

    /// <summary>
    /// Round caps make an open line reach half its width beyond both ends.
    /// </summary>
    private static SKPaint Pen(uint color, float width) =>
        new()
        {
            Color = ColorOf(color),
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };

    private static void Bleed(Color32[] pixels, int step)
    {
        int reach = Math.Abs(step);
        // The first pixels of the walk have no neighbour at i - step, so it starts after them.
        for (int n = reach; n < pixels.Length; n++)
        {
            // Walks in the direction of the step, so that a colour just copied is the source for
            // the next pixel and one pass crosses a whole run of clear ones. Alpha stays 0, so the
            // picture looks the same.
            int i = step > 0 ? n : pixels.Length - 1 - n;
            if (pixels[i] is { a: 0, r: 0, g: 0, b: 0 })
                pixels[i] = pixels[i - step] with { a = 0 };
        }
    }

    private Sketch Draw(SKPath path, SKPaint paint, float edge, uint edgeColor)
    {
        using (path)
        using (paint)
        {
            if (edge > 0f)
            {
                // The pen is twice as wide as the edge because it straddles the outline and the
                // fill then covers the inner half: an edge of 3 takes a pen of 6 and shows 3
                // outside. This is why the edge is drawn first.
                using var pen = Pen(edgeColor, edge * 2f);
                canvas.DrawPath(path, pen);
            }
            paint.IsAntialias = true;
            canvas.DrawPath(path, paint);
        }
        return this;
    }
}
