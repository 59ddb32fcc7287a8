/*
 * Draws one trophy for each row of the metals table, with the row number as the place and as the
 * end of the sprite name. Draw sets up a coordinate system with x = 0 in the middle, then paints
 * from back to front: tyre, handles, stem, bowl, lip, collar, and last the numeral. All metal
 * parts go through Polished, which lends a paint with a banded gradient to the drawing code it is
 * given. The last row gets no numeral.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>A cup on a tyre: in gold, silver and bronze, and in tin for everybody else.</summary>
public sealed class Trophies : IContentMaker
{
    private const int Size = 768;
    private const float Units = 512f; // the width in units of the outlines, with x = 0 in the middle

    /// <summary>
    /// The outlines overlap on purpose: the bowl ends at y = 286 and the stem starts at 282, so no
    /// gap opens between them. The handles are open curves that are stroked, not filled.
    /// </summary>
    private const string Bowl = "M-118 62H118C120 190 78 262 22 286H-22C-78 262 -120 190 -118 62z";
    private const string Handles = "M-114 98C-212 70 -214 214 -78 236M114 98C212 70 214 214 78 236";
    private const string Stem = "M-22 282H22C14 312 18 340 70 366V382H-70V366C-18 340 -14 312 -22 282z";

    /// <summary>
    /// The order is the order of places: row 0 is place 1.
    /// </summary>
    private static readonly (uint Dark, uint Body, uint Light)[] metals =
    [
        (0xFF7A4A06, 0xFFF2B224, 0xFFFFF3B8),
        (0xFF4D5663, 0xFFB9C2CE, 0xFFFFFFFF),
        (0xFF55260D, 0xFFC4733A, 0xFFFFD2A6),
        (0xFF23272D, 0xFF59616B, 0xFF98A1AC),
    ];

    public IEnumerable<ContentTask> Tasks => [new("Trophies", static bench =>
            {
                using var face = bench.Typeface("saira-extra-condensed-extrabold");
                // All turns of a for loop share one variable, so the drawing has to be done before
                // place moves on.
                for (int place = 1; place <= metals.Length; place++)
                    bench.AddPicture(
                        "Sprites/Trophy " + place,
                        Drawing2D.Pixels(Size, Size, canvas => Draw(canvas, place, face)),
                        Size,
                        Size
                    );
            })];

    private static void Draw(SKCanvas canvas, int place, SKTypeface face)
    {
        // 768 / 512 makes 1.5 pixels to a unit. The shift comes after the scale and is therefore
        // in units: 256 of them put x = 0 in the middle.
        canvas.Scale(Size / Units);
        canvas.Translate(Units / 2f, 0f);
        var dark = new SKColor(metals[place - 1].Dark);
        var body = new SKColor(metals[place - 1].Body);
        var light = new SKColor(metals[place - 1].Light);
        DrawTyre(canvas);
        // The half width is chosen for each part so that the bands span it. The handles bulge to
        // about x = 184, and half of the 19 wide stroke brings them to about 193, just inside 200.
        Polished(200f, paint =>
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 19f;
            paint.StrokeCap = SKStrokeCap.Round;
            Outline(Handles, paint);
        });
        Polished(70f, paint => Outline(Stem, paint));
        Polished(120f, paint => Outline(Bowl, paint));
        Polished(132f, paint => canvas.DrawRoundRect(-132f, 44f, 264f, 24f, 12f, 12f, paint));
        // The collar covers y 280 to 298 and so hides the joint of bowl and stem.
        Polished(40f, paint => canvas.DrawRoundRect(-38f, 280f, 76f, 18f, 9f, 9f, paint));

        using var plain = new SKPaint { IsAntialias = true, Color = dark.WithAlpha(110) };
        canvas.DrawRect(-118f, 68f, 236f, 7f, plain); // the shadow of the lip
        if (place == metals.Length)
            return;
        using var font = new SKFont(face, 170f) { SkewX = -0.14f };
        // The light copy goes first and 3 units lower, so that only its lower edge peeps out from
        // under the dark one and the figure looks engraved.
        foreach (var (color, drop) in (ReadOnlySpan<(SKColor, float)>)[(light, 3f), (dark, 0f)])
        {
            plain.Color = color;
            canvas.DrawText(
                place.ToString(CultureInfo.InvariantCulture),
                -6f,
                218f + drop,
                SKTextAlign.Center,
                font,
                plain
            );
        }

        void Outline(string data, SKPaint paint)
        {
            using var path = SKPath.ParseSvgPathData(data);
            canvas.DrawPath(path, paint);
        }

        // Turned metal mirrors its surroundings in upright bands.
        void Polished(float halfWidth, Action<SKPaint> draw)
        {
            // The gradient is in canvas coordinates and centred on x = 0, so it suits parts that
            // stand symmetrically about the middle.
            using var bands = SKShader.CreateLinearGradient(
                new SKPoint(-halfWidth, 0f),
                new SKPoint(halfWidth, 0f),
                [dark, body, light, body, body, dark, body, dark],
                [0f, 0.14f, 0.27f, 0.4f, 0.62f, 0.82f, 0.92f, 1f],
                SKShaderTileMode.Clamp
            );
            using var paint = new SKPaint { IsAntialias = true, Shader = bands };
            draw(paint);
        }
    }

    // The tyre lies on its side, so that its tread is seen.
    private static void DrawTyre(SKCanvas canvas)
    {
        const float Radius = 150f,
            Top = 378f,
            Height = 104f;
        using var rubber = SKShader.CreateLinearGradient(
            new SKPoint(-Radius, 0f),
            new SKPoint(Radius, 0f),
            [new SKColor(0xFF16181C), new SKColor(0xFF555B64), new SKColor(0xFF30343A), new SKColor(0xFF121417)],
            [0f, 0.3f, 0.6f, 1f],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF0B0C0E) };
        canvas.DrawRoundRect(-Radius + 6f, Top, 2f * Radius - 12f, Height, 34f, 34f, paint);
        // From here on the shader replaces the near-black colour that filled the body of the tyre.
        paint.Shader = rubber;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeCap = SKStrokeCap.Round;
        for (int lug = 0; lug <= 16; lug++)
        {
            // The 17 lugs are spread evenly by angle, from -1.25 to 1.25 radians, and the sine
            // brings them closer together towards the sides, as on a round tyre. Even ones start
            // near the upper edge and odd ones near the lower, and all end at half height, which
            // gives an interlocking tread.
            float angle = (lug / 16f - 0.5f) * 2.5f,
                edge = lug % 2 == 0 ? Top + 14f : Top + Height - 14f;
            // Lugs at the sides are seen at a slant, so they are thinner: about 14 units there
            // against 22 in the middle.
            paint.StrokeWidth = 10f + 12f * MathF.Cos(angle);
            canvas.DrawLine(
                MathF.Sin(angle - 0.1f) * (Radius - 12f),
                edge,
                MathF.Sin(angle + 0.1f) * (Radius - 6f),
                Top + Height / 2f,
                paint
            );
        }
    }
}
