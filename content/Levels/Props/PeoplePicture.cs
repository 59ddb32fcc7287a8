/*
 * Paints one picture of 1024 by 1536 pixels and hands out the regions of it that meshes use as
 * texture coordinates. Add runs the whole job: Draw fills the 512-pixel corner with pale body
 * parts through Skia, every pixel then gets the same alpha, and the portraits are painted into the
 * array afterwards. The regions and the drawing code share one layout, but its numbers are written
 * down on both sides, so a part must be moved in both. Within each part y counts upwards, from
 * chin, hem or elbow, and the drawing methods use pixels local to that part.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Levels;

/// <summary>
/// The faces, clothes and hair of all people in one picture. It is pale, since each person brings their own colours:
/// only what differs within those is drawn, such as eyes and lips, seams, and the folds of a shirt. Beside that lie
/// portraits of whole people.
/// </summary>
internal static class PeoplePicture
{
    /// <summary>
    /// The alpha of pale pixels, which take the colours that people bring. Pixels with a colour of their own have more,
    /// by which the shader tells them apart.
    /// </summary>
    public const float CoverOfPale = 0.72f;

    private const int Width = 1024,
        Height = 1536;

    /// <summary>
    /// These numbers are both the column of a face in the picture and the kind that DrawFace
    /// compares with. Person.Any picks one below Faces. Four faces of 128 pixels fill the 512 of
    /// BodyParts exactly, so a fifth would land among the portraits.
    /// </summary>
    public const int Man = 0,
        Woman = 1,
        Bearded = 2,
        WithGlasses = 3,
        Faces = 4;
    /// <summary>
    /// Like the faces, these are columns and kinds at once, and four of them fill the corner's
    /// breadth. Person relies on two of them: Pullover and Jacket mean long sleeves, and a vest is
    /// put on as a Jacket.
    /// </summary>
    public const int Printed = 0,
        Checked = 1,
        Pullover = 2,
        Jacket = 3,
        Tops = 4;

    private const int BodyParts = 512; // pixels along each side of the corner with faces, clothes and hair

    /// <summary>
    /// The rows are stacked: faces from 0 to 128, tops from 128 to 128 + 192 = 320. That 320 is
    /// written out in the regions below and in Draw, so a change of either height has to be carried
    /// there by hand.
    /// </summary>
    private const float FaceSize = 128f,
        TopHeight = 192f;

    private static readonly SKColor shade = new(0x18, 0x14, 0x1C),
        brown = new(0x2C, 0x1E, 0x16),
        blood = new(0xC4, 0x46, 0x34),
        lipstick = new(0xB4, 0x26, 0x30);
    /// <summary>
    /// Mirrors a detail about the middle: Middle + side * 15 gives 49 and 79 for the eyes.
    /// </summary>
    private static readonly int[] sides = [-1, 1];

    /// <summary>The region of a face, unrolled from one ear to the other and from the chin to the crown.</summary>
    public static Rect Face(int number) => Region(number % Faces * FaceSize, 0f, FaceSize, FaceSize);

    /// <summary>The region of a shirt, pullover or jacket, from hem to collar.</summary>
    public static Rect Top(int number) => Region(number % Tops * FaceSize, FaceSize, FaceSize, TopHeight);

    /// <summary>
    /// The numbers of this region and the next ones are repeated in Draw, where Within takes the
    /// full rectangle and Region trims it.
    /// </summary>
    public static Rect Leg { get; } = Region(0f, 320f, 96f, 192f);
    public static Rect Sleeve { get; } = Region(96f, 320f, 64f, 96f);

    /// <summary>The region of an arm, from the elbow to the tips of the fingers.</summary>
    public static Rect Arm { get; } = Region(160f, 320f, 64f, 192f);

    public static Rect Hair { get; } = Region(224f, 320f, 128f, 128f);

    /// <summary>
    /// Nothing is drawn here: it keeps the even grey with which Draw clears the canvas, and Within
    /// stops the sleeve below it from spilling in.
    /// </summary>
    public static Rect Plain { get; } = Region(96f, 416f, 64f, 96f);

    /// <summary>The size of the whole picture in pixels, like everything below.</summary>
    public static Vector2 Size => new(Width, Height);

    /// <summary>
    /// Has to divide Width, Height and BodyParts evenly, so that portraits tile the picture and
    /// none straddles the corner. Here that makes 8 columns by 6 rows, less the 4 by 2 cells of the
    /// corner, which leaves 40 places.
    /// </summary>
    public static Vector2 PortraitSize => new(128f, 256f);

    /// <summary>The lower left corner of each portrait.</summary>
    public static IReadOnlyList<Vector2> Portraits { get; } =
    [
        .. from row in Enumerable.Range(0, Height / (int)PortraitSize.Y)
        from column in Enumerable.Range(0, Width / (int)PortraitSize.X)
        let corner = new Vector2(column, row) * PortraitSize
        where corner.X >= BodyParts || corner.Y >= BodyParts
        select corner,
    ];

    public static void Add(Workbench bench)
    {
        // Skia's own alpha served only to blend the strokes and is replaced here. 0.72 * 255 =
        // 183.6 is cut to 183, so the stored alpha is slightly below CoverOfPale.
        Color32[] pixels = Array.ConvertAll(Lettering.Draw(Width, Height, 1f, Draw), pixel =>
            pixel with
            {
                a = (byte)(CoverOfPale * 255f),
            }
        );
        // Must follow the step above, which would otherwise overwrite the alpha of the portraits
        // too.
        foreach (var portrait in Portrait.All)
            new PortraitPainter(portrait).Paint(pixels);
        // The path belongs to the material that People.Make gives to its meshes, which ties their
        // texture coordinates to this picture.
        bench.AddPicture(LevelMaterials.PathOf(LevelMaterials.People), pixels, Width, Height);
    }

    // Half a pixel of another region would be seen as a coloured seam.
    private static Rect Region(float x, float y, float width, float height) =>
        new(new Vector2(x + 3f, y + 3f) / Size, new Vector2(width - 6f, height - 6f) / Size);

    private static void Draw(SKCanvas canvas)
    {
        // This ground also remains wherever no part is drawn.
        canvas.Clear(Grey(0.98f));
        for (int i = 0; i < Faces; i++)
            Within(i * FaceSize, 0f, FaceSize, FaceSize, () => DrawFace(canvas, i));
        for (int i = 0; i < Tops; i++)
            Within(i * FaceSize, FaceSize, FaceSize, TopHeight, () => DrawTop(canvas, i));
        Within(0f, 320f, 96f, 192f, () => DrawLeg(canvas));
        Within(96f, 320f, 64f, 96f, () => DrawSleeve(canvas));
        Within(160f, 320f, 64f, 192f, () => DrawArm(canvas));
        Within(224f, 320f, 128f, 128f, () => DrawHair(canvas));

        void Within(float x, float y, float width, float height, Action draw)
        {
            canvas.Save();
            // The clip is set before the canvas is moved, so it is in coordinates of the whole
            // picture. It is needed because blurs and thick strokes run past the edges: the shade
            // along the side of a face is 22 wide and centred on the edge, so half of it would
            // fall on the neighbour.
            canvas.ClipRect(new SKRect(x, y, x + width, y + height));
            canvas.Translate(x, y);
            draw();
            // Undoes both the clip and the move, so the next part starts again from the picture's
            // corner.
            canvas.Restore();
        }
    }

    /// <summary>
    /// Works in layers, each over the last: skin and shade, then nose, beard, mouth, and finally
    /// glasses or eyes. Changing the order changes what is hidden.
    /// </summary>
    private static void DrawFace(SKCanvas canvas, int kind)
    {
        const float Middle = 64f,
            Apart = 15f,
            Eyes = 68f;
        bool isWoman = kind == Woman;
        Fill(canvas, SKColors.White, 0f, 0f, 128f, 128f);
        // Less light gets under the jaw and to the sides.
        Line(canvas, shade, 0.45f, 26f, 9f, (0f, 0f), (128f, 0f));
        Line(canvas, shade, 0.25f, 22f, 9f, (0f, 0f), (0f, 128f));
        Line(canvas, shade, 0.25f, 22f, 9f, (128f, 0f), (128f, 128f));
        foreach (int side in sides)
        {
            Spot(canvas, blood, 0.22f, 6f, Middle + side * 20f, 49f, 11f, 8f); // cheek
            // Sits 2 pixels above the eye and is wider than it, so a soft rim stays visible once
            // the white of the eye is drawn on top.
            Spot(canvas, shade, 0.42f, 3f, Middle + side * Apart, Eyes + 2f, 10f, 6f); // hollow of the eye
            Line(
                canvas,
                shade,
                0.25f,
                3f,
                1.5f,
                (Middle + side * 5f, Eyes),
                (Middle + side * 7f, 52f),
                (Middle + side * 13f, 41f)
            ); // side of the nose
        }
        Line(canvas, SKColors.White, 0.5f, 4f, 1.5f, (Middle, Eyes + 4f), (Middle, 53f)); // the ridge of the nose
        Spot(canvas, shade, 0.5f, 1.2f, Middle, 46f, 6.5f, 2.2f); // below its tip
        if (kind == Bearded)
        {
            // Five points make straight pieces with rounded joints, while the three of the
            // moustache make a smooth bow; see Line.
            Line(canvas, brown, 0.75f, 15f, 3f, (28f, 60f), (38f, 26f), (64f, 14f), (90f, 26f), (100f, 60f)); // beard
            Line(canvas, brown, 0.8f, 6f, 1.5f, (50f, 35f), (64f, 41f), (78f, 35f)); // moustache
        }
        if (isWoman)
            Spot(canvas, lipstick, 0.8f, 0.8f, Middle, 33f, 9f, 2.8f);
        else
            Spot(canvas, blood, 0.5f, 0.8f, Middle, 33f, 10f, 2.8f);
        Line(canvas, shade, 0.65f, 1.3f, 0.4f, (Middle - 10f, 33.5f), (Middle, 32.6f), (Middle + 10f, 33.5f)); // between the lips
        if (kind == WithGlasses)
        {
            Line(
                canvas,
                shade,
                1f,
                2.5f,
                0.4f,
                (18f, Eyes + 5f),
                (Middle - 14f, Eyes + 4f),
                (Middle + 14f, Eyes + 4f),
                (110f, Eyes + 5f)
            );
            foreach (int side in sides)
            {
                float x = Middle + side * 14.5f;
                Spot(canvas, shade, 1f, 0.5f, x, Eyes, 12f, 8f); // dark glass
                Line(canvas, SKColors.White, 0.4f, 2f, 0.8f, (x - 5f, Eyes + 3f), (x, Eyes + 4f)); // the sky in it
            }
            // Eyes and brows would be drawn on top of the dark glass, so this face ends here.
            return;
        }
        foreach (int side in sides)
        {
            float x = Middle + side * Apart;
            Spot(canvas, SKColors.White, 1f, 0.5f, x, Eyes, 6.5f, 3.4f);
            // The shift goes against side, hence towards the nose: the irises lie at 49.5 and 78.5
            // while the eyes lie at 49 and 79.
            Spot(canvas, brown, 1f, 0.4f, x - side * 0.5f, Eyes + 0.2f, 3f, 3.3f); // iris
            Line(canvas, shade, 0.9f, 2.2f, 0.4f, (x - 7.5f, Eyes + 1f), (x, Eyes + 4f), (x + 7.5f, Eyes + 1.5f)); // lid
            // Runs from the nose outwards, so it has to be mirrored: for the right-hand eye at 79
            // it goes from 71 over 80 to 88.
            Line(
                canvas,
                brown,
                isWoman ? 0.6f : 0.8f,
                isWoman ? 2f : 3.4f,
                0.6f,
                (x - side * 8f, Eyes + 10f),
                (x + side, Eyes + 13f),
                (x + side * 9f, Eyes + 10f)
            );
        }
    }

    private static void DrawTop(SKCanvas canvas, int kind)
    {
        const float Middle = 64f;
        // The jacket starts darker, so that the white strip between its halves stands out.
        Fill(canvas, Grey(kind == Jacket ? 0.66f : 0.98f), 0f, 0f, 128f, TopHeight);
        if (kind == Checked)
            for (int i = 0; i < 12; i++)
            {
                // Twelve steps overshoot both far edges, with the last at x 136 and y 195, and the
                // clip cuts them off. Where two stripes cross, their cover adds up to 1 - 0.72 *
                // 0.72, about 0.48, which gives the darker squares of a woven check.
                Line(canvas, shade, 0.28f, 5f, 0.3f, (i * 12f + 4f, 0f), (i * 12f + 4f, TopHeight));
                Line(canvas, shade, 0.28f, 5f, 0.3f, (0f, i * 17f + 8f), (128f, i * 17f + 8f));
            }
        if (kind == Jacket)
        {
            Fill(canvas, SKColors.White, Middle - 14f, 0f, 28f, TopHeight); // what shows between its halves
            foreach (int side in sides)
            {
                Line(
                    canvas,
                    shade,
                    0.6f,
                    3f,
                    0.6f,
                    (Middle + side * 14f, 0f),
                    (Middle + side * 14f, 120f),
                    (Middle + side * 8f, TopHeight)
                ); // edge
                Line(canvas, shade, 0.5f, 2f, 0.5f, (Middle + side * 26f, 34f), (Middle + side * 42f, 40f)); // pocket
            }
        }
        // Cloth hangs from the shoulders, and is pressed together at the waist: never the same on both sides.
        Line(canvas, shade, 0.3f, 10f, 5f, (112f, 150f), (94f, 118f), (80f, 92f));
        Line(canvas, shade, 0.26f, 10f, 5f, (14f, 146f), (30f, 124f), (38f, 84f));
        Line(canvas, SKColors.White, 0.3f, 10f, 5f, (100f, 146f), (84f, 120f), (70f, 104f));
        Line(canvas, shade, 0.34f, 7f, 3.5f, (118f, 78f), (84f, 54f), (52f, 52f));
        Line(canvas, SKColors.White, 0.3f, 8f, 4f, (116f, 64f), (84f, 42f), (56f, 40f));
        Line(canvas, shade, 0.34f, 7f, 3.5f, (8f, 62f), (36f, 36f), (70f, 30f));
        Line(canvas, SKColors.White, 0.26f, 8f, 4f, (10f, 50f), (40f, 24f), (72f, 19f));
        // Both strokes are centred on an edge, so only the inner half of each, about 9 pixels and
        // its blur, darkens the cloth.
        foreach (float x in (float[])[0f, 128f])
            Line(canvas, shade, 0.4f, 18f, 8f, (x, 0f), (x, 150f));
        Line(canvas, shade, 0.55f, 5f, 1.5f, (0f, 1f), (128f, 1f)); // hem, and its seam
        Line(canvas, shade, 0.35f, 1.4f, 0.4f, (0f, 9f), (128f, 9f));
        // What is printed or sewn on comes after the folds, so that they don't streak it. The
        // checks and the jacket's halves were drawn earlier and do take the folds. A jacket needs
        // nothing more here.
        switch (kind)
        {
            case Printed: // with a wheel, and a name below it
                // Spot can only fill, so the ring needs a stroked paint of its own.
                using (
                    var ring = new SKPaint
                    {
                        Color = SKColors.White,
                        IsAntialias = true,
                        IsStroke = true,
                        StrokeWidth = 7f,
                    }
                )
                    canvas.DrawCircle(Middle, 122f, 13f, ring);
                Line(canvas, SKColors.White, 1f, 6f, 0.3f, (Middle - 24f, 98f), (Middle + 24f, 98f));
                break;
            case Checked:
                Line(canvas, shade, 0.6f, 1.5f, 0.4f, (Middle - 5f, 0f), (Middle - 5f, 168f));
                // The buttons stand at 14 to 152, below the upper end of the seam at 168.
                for (int i = 0; i < 7; i++)
                    Spot(canvas, SKColors.White, 1f, 0.3f, Middle, 14f + i * 23f, 2f, 2f);
                break;
            case Pullover: // its pocket, cords and hood
                Line(
                    canvas,
                    shade,
                    0.5f,
                    2f,
                    0.6f,
                    (Middle - 34f, 20f),
                    (Middle - 24f, 58f),
                    (Middle + 24f, 58f),
                    (Middle + 34f, 20f)
                );
                foreach (int side in sides)
                    Line(
                        canvas,
                        SKColors.White,
                        0.9f,
                        2.4f,
                        0.4f,
                        (Middle + side * 7f, 164f),
                        (Middle + side * 9f, 128f)
                    );
                Line(canvas, shade, 0.5f, 9f, 3f, (Middle - 30f, 168f), (Middle, 156f), (Middle + 30f, 168f));
                break;
        }
        Line(canvas, shade, 0.5f, 4f, 1f, (Middle - 40f, 182f), (Middle, 166f), (Middle + 40f, 182f)); // the collar
    }

    // Creases at the hip and behind the knee, a seam along the side, and shade between the legs.
    private static void DrawLeg(SKCanvas canvas)
    {
        const float Middle = 48f,
            Side = 96f;
        Fill(canvas, Grey(0.97f), 0f, 0f, Side, 192f);
        Line(canvas, SKColors.White, 0.3f, 19f, 10f, (Middle, 0f), (Middle, 192f));
        foreach (int side in sides)
        {
            // Middle + side * Middle gives 0 and 96, the two edges, so both are equally dark.
            Line(canvas, shade, 0.45f, 19f, 8f, (Middle + side * Middle, 0f), (Middle + side * Middle, 192f));
            // Each crease falls 8 pixels from the edge towards the middle, stopping 10 short of
            // it, where the light stripe runs.
            foreach (float y in (float[])[8f, 20f, 92f, 104f, 170f])
                Line(canvas, shade, 0.38f, 4f, 1.8f, (Middle + side * 44f, y + 8f), (Middle + side * 10f, y));
        }
        Line(canvas, shade, 0.5f, 6f, 1.5f, (0f, 0f), (Side, 0f));
    }

    private static void DrawSleeve(SKCanvas canvas)
    {
        Fill(canvas, Grey(0.98f), 0f, 0f, 64f, 96f);
        // Each dark bow has a light one 8 pixels above it, and the pair reads as a raised fold.
        foreach (float y in (float[])[26f, 44f, 62f])
        {
            Line(canvas, shade, 0.2f, 6f, 3f, (4f, y), (34f, y + 9f), (60f, y + 2f));
            Line(canvas, SKColors.White, 0.2f, 5f, 3f, (4f, y + 8f), (34f, y + 17f), (60f, y + 10f));
        }
        Line(canvas, shade, 0.45f, 14f, 5f, (0f, 0f), (0f, 96f));
        Line(canvas, shade, 0.45f, 14f, 5f, (64f, 0f), (64f, 96f));
        Line(canvas, shade, 0.5f, 3f, 0.7f, (0f, 92f), (64f, 92f));
    }

    private static void DrawArm(SKCanvas canvas)
    {
        Fill(canvas, SKColors.White, 0f, 0f, 64f, 192f);
        Line(canvas, shade, 0.35f, 16f, 6f, (0f, 0f), (0f, 192f));
        Line(canvas, shade, 0.35f, 16f, 6f, (64f, 0f), (64f, 192f));
        // Reddens the hand, whose last 42 pixels also hold the fingers: three dark lines, 14
        // apart, part them into four.
        Line(canvas, new SKColor(0xC4, 0x5A, 0x44), 0.25f, 30f, 6f, (32f, 150f), (32f, 192f));
        foreach (float x in (float[])[18f, 32f, 46f])
            Line(canvas, shade, 0.7f, 2.4f, 0.6f, (x, 150f), (x, 192f)); // between the fingers
    }

    private static void DrawHair(SKCanvas canvas)
    {
        Fill(canvas, Grey(0.7f), 0f, 0f, 128f, 128f);
        for (int i = 0; i < 60; i++)
        {
            // Remainders scatter the strands without a random source, so the picture comes out the
            // same each time. As 37 and 128 share no factor, all 60 strands start at different
            // places, and lean stays within -8 to 8. For i = 5, x is 185 % 128 = 57 and lean is 65
            // % 17 - 8 = 6, so the strand runs from 57 over 63 to 60.
            float x = i * 37f % 128f,
                lean = i * 13f % 17f - 8f;
            Line(
                canvas,
                i % 2 == 0 ? shade : SKColors.White,
                0.28f,
                2f + i % 3,
                1f,
                (x, 0f),
                (x + lean, 60f),
                (x + lean * 0.5f, 128f)
            );
        }
        Line(canvas, SKColors.White, 0.35f, 12f, 6f, (0f, 84f), (128f, 84f)); // it shines
        Line(canvas, shade, 0.4f, 10f, 4f, (0f, 0f), (128f, 0f));
    }

    /// <summary>
    /// Takes light from 0 to 1 and cuts off the fraction: 0.98 becomes 249.
    /// </summary>
    private static SKColor Grey(float light) => new((byte)(light * 255f), (byte)(light * 255f), (byte)(light * 255f));

    /// <summary>
    /// Covers fully and without blur, so it hides whatever was there and has to come before the
    /// details.
    /// </summary>
    private static void Fill(SKCanvas canvas, SKColor color, float x, float y, float width, float height)
    {
        using var paint = Paint(color, 1f, 0f);
        canvas.DrawRect(x, y, width, height, paint);
    }

    /// <summary>
    /// The halves are radii measured from the centre at x and y; the blur reaches beyond them.
    /// </summary>
    private static void Spot(
        SKCanvas canvas,
        SKColor color,
        float cover,
        float blur,
        float x,
        float y,
        float halfWidth,
        float halfHeight
    )
    {
        using var paint = Paint(color, cover, blur);
        canvas.DrawOval(x, y, halfWidth, halfHeight, paint);
    }

    /// <summary>
    /// Needs at least two points to show anything, and throws on none. Exactly three are a special
    /// case: they give a curve, while any other number gives straight pieces, so adding a point to
    /// a bow turns it angular.
    /// </summary>
    private static void Line(
        SKCanvas canvas,
        SKColor color,
        float cover,
        float width,
        float blur,
        params ReadOnlySpan<(float X, float Y)> points
    )
    {
        using var paint = Paint(color, cover, blur);
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        using var route = new SKPathBuilder();
        route.MoveTo(points[0].X, points[0].Y);
        // A quadratic curve only leans towards its control point, so that point is pushed out
        // until the curve's middle meets the second point. For the line between the lips, with
        // heights 33.5, 32.6 and 33.5, the control is 65.2 - 33.5 = 31.7, and the middle is (33.5
        // + 2 * 31.7 + 33.5) / 4 = 32.6.
        if (points is [var (x0, y0), var (x1, y1), var (x2, y2)]) // a bow through them
            route.QuadTo(x1 * 2f - (x0 + x2) / 2f, y1 * 2f - (y0 + y2) / 2f, x2, y2);
        else
            foreach (var (x, y) in points[1..])
                route.LineTo(x, y);
        using var path = route.Detach();
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// The caller owns the paint and has to dispose of it. Cover runs from 0 to 1 and becomes the
    /// alpha for blending; blur is the spread in pixels, and 0 leaves the edge sharp without a
    /// filter.
    /// </summary>
    private static SKPaint Paint(SKColor color, float cover, float blur) =>
        new()
        {
            Color = color.WithAlpha((byte)(cover * 255f)),
            IsAntialias = true,
            MaskFilter = blur > 0f ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
        };
}
