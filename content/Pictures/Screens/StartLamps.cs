/*
 * Paints one square sprite for each entry in a table of lamp colours and hands it to the workbench
 * under the name of that entry. Draw lays the picture down from back to front: glow or bezel, then
 * the glass, then rings and a reflection. The entry named "off" takes the unlit path, and all
 * others are drawn as shining.
 */
using System.Collections.Generic;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>The lamps of the start lights as the screen shows them, each with room round it for its glow.</summary>
public sealed class StartLamps : IContentMaker
{
    private const int Size = 256;
    private const float Middle = Size / 2f,
        Glass = 62f;

    private static readonly (string Name, uint Color)[] lamps =
    [
        ("off", 0xFF262B33),
        ("white", 0xFFDDE8F5),
        ("amber", 0xFFFFA41C),
        ("green", 0xFF4FE23A),
        ("red", 0xFFF5322B),
    ];

    public IEnumerable<ContentTask> Tasks => [new("Start lamps", static bench =>
            {
                foreach (var (name, color) in lamps)
                    bench.AddPicture(
                        "Sprites/Start lamp " + name,
                        Drawing2D.Pixels(Size, Size, canvas => Draw(canvas, new SKColor(color), name != "off")),
                        Size,
                        Size
                    );
            })];

    private static void Draw(SKCanvas canvas, SKColor color, bool isLit)
    {
        var centre = new SKPoint(Middle, Middle);
        // The glow fades to nothing at radius 128, the edge of the picture, so no square border
        // shows. The unlit disc is 70 wide from the middle and turns grey only from 63 on, which
        // leaves a thin bezel round the glass of 62.
        if (isLit)
            Disc(
                Middle,
                [color.WithAlpha(200), color.WithAlpha(150), color.WithAlpha(36), color.WithAlpha(0)],
                [0f, 0.48f, 0.7f, 1f]
            );
        else
            Disc(Glass + 8f, [SKColors.Black, SKColors.Black, new SKColor(0xFF6B7480)], [0f, 0.9f, 1f]);
        // Only the lightness is cut for the rim, so the glass darkens outwards without changing
        // its hue.
        color.ToHsl(out float hue, out float saturation, out float lightness);
        Disc(
            Glass,
            [isLit ? new SKColor(0xFFFFFDF0) : color, color, SKColor.FromHsl(hue, saturation, lightness * 0.62f)],
            [0.08f, 0.6f, 1f]
        );

        // The rings of the lens, and the sky in it.
        using var ring = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 1.5f,
            Color = SKColors.White.WithAlpha(isLit ? (byte)46 : (byte)12),
        };
        // Gives rings at 14, 25, 36, 47 and 58; the next, 69, would lie outside the glass.
        for (float radius = 14f; radius < Glass; radius += 11f)
            canvas.DrawCircle(centre, radius, ring);
        ring.StrokeWidth = 5f;
        ring.StrokeCap = SKStrokeCap.Round;
        ring.Color = SKColors.White.WithAlpha(70);
        // Angles run clockwise from the right, so 205 to 260 degrees is the upper left.
        canvas.DrawArc(SKRect.Create(Middle - 50f, Middle - 50f, 100f, 100f), 205f, 55f, false, ring);

        void Disc(float radius, SKColor[] colors, float[] places)
        {
            using var shader = SKShader.CreateRadialGradient(centre, radius, colors, places, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawCircle(centre, radius, paint);
        }
    }
}
