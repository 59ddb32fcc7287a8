/*
 * Draws one sheet with a row for each belt and a column for each place, and cuts it into named
 * sprites. Make walks the grid, moves the canvas to each cell and lets Draw paint there in the
 * cell's own coordinates. The strap comes first, then the metal plates with their enamel, then a
 * number or a star. The slices are collected while the sheet is being drawn, so they are complete
 * only once Drawing2D.Pixels has returned.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>
/// The belts of the championships as menus show them: each has a strap of its own colour, and comes in three metals and
/// as a shadow.
/// </summary>
public sealed class BeltPictures : IContentMaker
{
    private const int Width = 480,
        Height = 240,
        Places = 4,
        Belts = 5;

    private const string Strap =
        "M14 92Q4 120 14 148L130 160Q160 166 176 200H304Q320 166 350 160L466 148Q476 120 466 92L350 80Q320 74 304 40H176Q160 74 130 80Z";

    /// <summary>
    /// Shares its index with the metals below: the last entry of both is the shadow, which Draw
    /// tells apart by its place.
    /// </summary>
    private static readonly string[] places = ["first", "second", "third", "none"];
    private static readonly SKColor[] straps =
    [
        new(0xFF9C2A1E),
        new(0xFF22707A),
        new(0xFF2F6230),
        new(0xFF3A2F86),
        new(0xFF26282E),
    ];

    private static readonly (SKColor Light, SKColor Dark)[] metals =
    [
        (new(0xFFFFF0A8), new(0xFFC2860C)),
        (new(0xFFFFFFFF), new(0xFF858E9B)),
        (new(0xFFF6BE8C), new(0xFF8C4A1C)),
        (new(0xFF606874), new(0xFF3A404A)),
    ];

    public IEnumerable<ContentTask> Tasks => [new("Screens/Belts", Make)];

    private static void Make(Workbench bench)
    {
        using SKTypeface face = bench.Typeface("anton");
        var slices = new List<SpriteSlice>();
        Color32[] pixels = Drawing2D.Pixels(Places * Width, Belts * Height, canvas =>
        {
            for (int belt = 0; belt < Belts; belt++)
            for (int place = 0; place < Places; place++)
            {
                // Undoes the move to this cell and the one that Draw makes; otherwise the shifts
                // would add up from cell to cell.
                using var restore = new SKAutoCanvasRestore(canvas);
                canvas.Translate(place * Width, belt * Height);
                Draw(canvas, face, belt, place);
                // The canvas counts y from the top but the slices from the bottom, so the rows are
                // turned round: belt 0 is drawn at y 0 and its slice begins at (5 - 1 - 0) * 240 =
                // 960.
                slices.Add(
                    new SpriteSlice(
                        $"belt{belt + 1}_{places[place]}",
                        new Rect(place * Width, (Belts - 1 - belt) * Height, Width, Height)
                    )
                );
            }
        });
        bench.AddSprites("Sprites/career_belt_sprites", pixels, Places * Width, Belts * Height, slices);
    }

    private static void Draw(SKCanvas canvas, SKTypeface face, int belt, int place)
    {
        bool isWon = place < Places - 1;
        var (light, dark) = metals[place];
        SKColor leather = isWon ? straps[belt] : new SKColor(0xFF2C313A);
        // The gradient runs from -100 to 100 around zero, so this paint fits only after the canvas
        // has moved to the cell's centre. The strap, drawn before that, uses flat colours.
        using var shine = SKShader.CreateLinearGradient(
            new(0f, -100f),
            new(50f, 100f),
            [light, dark, light, dark],
            [0f, 0.45f, 0.6f, 1f],
            SKShaderTileMode.Clamp
        );
        using var metal = new SKPaint { IsAntialias = true, Shader = shine };
        using var enamel = new SKPaint { IsAntialias = true, Color = leather };
        using var line = new SKPaint
        {
            IsAntialias = true,
            Color = dark,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 4f,
        };
        using SKPath strap = SKPath.ParseSvgPathData(Strap);
        canvas.DrawPath(strap, enamel);
        canvas.DrawPath(strap, line);

        // The strap's outline is measured from the cell's corner, everything from here on from its
        // centre, so that the side plates can be mirrored by a sign.
        canvas.Translate(Width / 2f, Height / 2f);
        foreach (float side in (float[])[-1f, 1f])
        {
            canvas.DrawRoundRect(side * 138f - 24f, -29f, 48f, 58f, 10f, 10f, metal);
            canvas.DrawCircle(side * 138f, 0f, 12f, enamel);
            canvas.DrawRoundRect(side * 196f - 16f, -21f, 32f, 42f, 8f, 8f, metal);
        }
        // Each belt has its own plate: 10 points for the first, 22 for the fifth.
        string sun = Star(points: 10 + 3 * belt, outer: 110f, inner: 90f);
        using SKPath plate = SKPath.ParseSvgPathData(sun);
        canvas.DrawPath(plate, metal);
        canvas.DrawCircle(0f, 0f, 80f, line);
        canvas.DrawCircle(0f, 0f, 66f, enamel);
        if (isWon)
            canvas.Write((place + 1).ToString(CultureInfo.InvariantCulture), face, 100f, new SKPoint(0f, 43f), light); // its baseline
        else
            canvas.Fill(Star(points: 5, outer: 52f, inner: 22f), light);
    }

    /// <summary>
    /// Gives a closed SVG outline around zero, clockwise from the top, with outer and inner corners
    /// in turn. With 5 points there are 10 corners, 36 degrees apart: for radii 52 and 22 it begins
    /// "M0.0 -52.0 12.9 -17.8". The invariant culture keeps the decimal point, since a comma would
    /// split a number in two for the path parser.
    /// </summary>
    private static string Star(int points, float outer, float inner) =>
        "M"
        + string.Join(
            ' ',
            Enumerable
                .Range(0, 2 * points)
                .Select(corner =>
                {
                    var (sin, cos) = MathF.SinCos(corner * MathF.PI / points);
                    float radius = corner % 2 == 0 ? outer : inner;
                    return string.Create(CultureInfo.InvariantCulture, $"{sin * radius:F1} {-cos * radius:F1}");
                })
        )
        + "Z";
}
