/*
 * Turns short SVG outlines into the game's icon sprites. One table of names, shapes and colours
 * drives the sheet: the index of an entry decides its cell, and registering, drawing and colouring
 * must agree on it. Drawing yields only the opacity of the sheet's pixels, made on first use and
 * then kept, and the colours from the table are joined to it afterwards. Register has to run
 * before sprites are looked up, since the lookups only ask SpriteTable by name. The truck for
 * posters goes through the same painting code, but into a larger texture of its own.
 */
using System;
using System.Linq;
using EngineLayer;
using SkiaSharp;

namespace FOZ;

/// <summary>
/// Draws the icons into one sheet. They are not part of the content, because screens show them while that is still
/// being made.
/// </summary>
public static class ThemeIcons
{
    /// <summary>
    /// These are constants because Draw matches cell names against them in a pattern, which accepts
    /// nothing else.
    /// </summary>
    private const string Money = "money",
        Bag = "moneyBag",
        PosterTruck = "posterTruck";
    /// <summary>
    /// Pitch is 144, so the sheet is 9 * 144 = 1296 pixels wide. It is as high as it is wide and so
    /// has room for 81 cells. With more entries in the table, Columns has to grow.
    /// </summary>
    private const int Cell = 128,
        Gap = 16, // between cells, or small icons would show the edges of their neighbours
        Pitch = Cell + Gap,
        Columns = 9,
        Side = Pitch * Columns,
        PosterSide = 512;
    /// <summary>
    /// Units of the outlines, not pixels. A cell shows 24 + 2 * 1 = 26 units on 128 pixels, about
    /// 4.9 pixels each, so a line is about 13 pixels thick. Round ends reach half of LineWidth,
    /// 1.35 units, past the last point of a line. The outlines and their helpers have the middle,
    /// 12, written into them, so Grid cannot change alone.
    /// </summary>
    private const float Grid = 24f,
        Margin = 1f,
        LineWidth = 2.7f;

    // The coloured ones stand in texts. They share the sheet, as all sprites of one text must.
    private static readonly (string Name, (string Lines, string Areas) Shape, Color Color)[] cells =
    [
        .. Enum.GetValues<Icon>().Select(static icon => (icon.ToString(), ShapeOf(icon), Color.White)),
        (Money, ShapeOf(Icon.Dot), ThemeColors.Cash),
        ("hidden", ("", ""), Color.White),
        ("upArrow", ShapeOf(Icon.Up), ThemeColors.Good),
        ("downArrow", ShapeOf(Icon.Down), ThemeColors.Bad),
        ("wrench25", ShapeOf(Icon.Wrench), ThemeColors.Bad),
        ("wrench50", ShapeOf(Icon.Wrench), ThemeColors.Cash),
        ("wrench100", ShapeOf(Icon.Wrench), ThemeColors.Good),
        (
            "coins",
            ("", "M2.5 4.8a9.5 3.6 0 1 0 19 0a9.5 3.6 0 1 0-19 0z" + CoinRim(6.9f) + CoinRim(11.5f) + CoinRim(16.1f)),
            ThemeColors.Cash
        ),
        (
            "banknote",
            (
                "",
                "M0 5H24V19H0z" + Ring(12, 12, 4.6f) + Ring(12, 12, 2.6f) + Ring(3.8f, 12, 1.2f) + Ring(20.2f, 12, 1.2f)
            ),
            ThemeColors.Cash
        ),
        (
            "banknotes",
            (
                "",
                "M5 1H24V12H21.7V3.3H5zM0 5.6H19.5V16.5H0z"
                    + Ring(9.75f, 11, 3.4f)
                    + "M0 18.6H19.5V20.4H0zM0 22.2H19.5V24H0z"
            ),
            ThemeColors.Cash
        ),
        (
            Bag,
            ("", "M8 0H16L14 4.2H10zM9 6H15Q23 12 22.5 18.5 22 24 17 24H7Q2 24 1.5 18.5 1 12 9 6z"),
            ThemeColors.Cash
        ),
        ("goldBars", ("", "M8 2H16L18.5 11H5.5zM2.5 13H9L11.3 22.5H0zM15 13H21.5L24 22.5H12.7z"), ThemeColors.Cash),
    ];

    /// <summary>
    /// Lazy runs Draw when the value is first asked for and keeps the array, so colouring the sheet
    /// again would not draw it again.
    /// </summary>
    private static readonly Lazy<byte[]> shapes = new(Draw); // the opacity of each pixel

    /// <summary>The pictures of the player's cash, from small change to riches.</summary>
    public static Sprite[] Wallets =>
        Array.ConvertAll([Money, "coins", "banknote", "banknotes", Bag, "goldBars"], static name =>
            SpriteTable.Find(name)!
        );

    /// <summary>The icon of a truck for posters, which show it larger than the sheet's cells can.</summary>
    internal static Sprite TruckOfPosters => SpriteTable.Find(PosterTruck)!;

    /// <summary>
    /// The sprite's name is the name of the enum member, as the table of cells writes it. A new
    /// member gets its cell by itself, and until ShapeOf knows it, a plain disc.
    /// </summary>
    public static Sprite Of(Icon icon) => SpriteTable.Find(icon.ToString())!;

    /// <summary>
    /// Must run before Of, Wallets or TruckOfPosters, which find only what was added to
    /// SpriteTable.
    /// </summary>
    internal static void Register()
    {
        // The sheet is handed the method Colour, not finished pixels.
        var sheet = new Texture(Side, Side, Colour) { Name = "Icons", Wrap = TextureWrap.Clamp };
        for (int i = 0; i < cells.Length; i++)
        {
            // The same corner that Draw uses for this index. The sprite covers the 128 pixels of
            // the cell and leaves the gap out.
            var (x, y) = CornerOf(i);
            SpriteTable.Add(new Sprite(cells[i].Name, sheet, new Rect(x, y, Cell, Cell)));
        }
        // 512 pixels for the same 26 units, so the truck is drawn anew from its outline, four
        // times as large as in a cell, instead of being stretched.
        var poster = new Texture(PosterSide, PosterSide, DrawPosterTruck) { Name = "Poster", Wrap = TextureWrap.Clamp };
        SpriteTable.Add(new Sprite(PosterTruck, poster, new Rect(0f, 0f, PosterSide, PosterSide)));
    }

    /// <summary>Draws an icon between 0 and 24 on both axes.</summary>
    internal static void Paint(SKCanvas canvas, Icon icon, SKColor color, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Paint(canvas, ShapeOf(icon), color, blend);

    /// <summary>
    /// Expects a canvas already scaled to the grid of 24, as the line width is given in those units
    /// and grows with the canvas.
    /// </summary>
    private static void Paint(SKCanvas canvas, (string Lines, string Areas) shape, SKColor color, SKBlendMode blend)
    {
        using var paint = new SKPaint
        {
            Color = color,
            BlendMode = blend,
            IsAntialias = true,
            StrokeWidth = LineWidth,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        // Lines and areas are drawn one after the other as separate paths, so where they overlap
        // they add up. Two overlapping areas within one string would cut each other out instead.
        foreach (var (outline, isStroke) in (ReadOnlySpan<(string, bool)>)[(shape.Lines, true), (shape.Areas, false)])
        {
            // An empty string means that the shape has no such part. The cell "hidden" has neither
            // and stays clear.
            if (outline.Length == 0)
                continue;
            using var path = SKPath.ParseSvgPathData(outline);
            // With this rule an outline inside another is a hole, and one inside that hole is
            // filled again, whichever way they run. In "banknote" the ring of 4.6 cuts the note
            // open and the ring of 2.6 fills its middle.
            path.FillType = SKPathFillType.EvenOdd;
            paint.IsStroke = isStroke;
            canvas.DrawPath(path, paint);
        }
    }

    // Paths on a grid of 24, y downwards.
    private static (string Lines, string Areas) ShapeOf(Icon icon) =>
        icon switch
        {
            Icon.Left => ("M15 4 7 12 15 20", ""),
            Icon.Right => ("M9 4 17 12 9 20", ""),
            Icon.Up => ("M4 15 12 7 20 15", ""),
            Icon.Down => ("M4 9 12 17 20 9", ""),
            Icon.Back => ("M11 5 4 12 11 19M4 12H21", ""),
            Icon.Check => ("M4 13 9.5 18.5 20 6", ""),
            Icon.Cross => ("M5 5 19 19M19 5 5 19", ""),
            Icon.Plus => ("M12 4V20M4 12H20", ""),
            Icon.Minus => ("M4 12H20", ""),
            Icon.Lock => ("M7.5 11V7.5a4.5 4.5 0 0 1 9 0V11", "M4 10H20V22H4zM10.8 13.5v5h2.4v-5z"),
            Icon.None => (Ring(12, 12, 9) + "M5.7 18.3 18.3 5.7", ""),
            Icon.Warning => ("", "M12 1.5 23.5 21.5H.5zM10.7 8.5v7h2.6v-7zM10.7 17v2.5h2.6V17z"),
            Icon.Info => ("", Ring(12, 12, 10.5f) + "M10.6 10v8h2.8v-8zM10.6 5.5v2.8h2.8V5.5z"),
            Icon.Star => ("", "M12 1 15.2 8.4 23 9.1 17.1 14.4 18.9 22.2 12 18.1 5.1 22.2 6.9 14.4 1 9.1 8.8 8.4z"),
            Icon.Trophy => ("M6 5H2.7q0 6 5 6.5M18 5h3.3q0 6-5 6.5M12 14v6", "M6 2H18V9a6 6 0 0 1-12 0zM7 19H17V22H7z"),
            Icon.Flag => (
                "M4 3V22",
                "M4 2H22V16H4zM9.5 4v3.4h3.6V4zM16.7 4v3.4h3.6V4zM13.1 7.4v3.3h3.6V7.4zM6 7.4v3.3h3.5V7.4z"
                    + "M9.5 10.7V14h3.6v-3.3zM16.7 10.7V14h3.6v-3.3z"
            ),
            Icon.Clock => (Ring(12, 13.5f, 8.3f) + "M12 9v5l3 2M9.5 1.7h5", ""),
            Icon.Play => ("", "M6 3 21 12 6 21z"),
            Icon.Pause => ("", "M5 3h5V21H5zM14 3h5V21H14z"),
            Icon.Restart => ("M19.5 8A8.5 8.5 0 1 0 20.5 13", "M22.5 2.5V11H14z"),
            Icon.Wrench => (
                "",
                "M21.8 5.2 17.8 9.2 14.8 6.2 18.8 2.2A6.2 6.2 0 0 0 10.3 10L2.3 18a2.6 2.6 0 0 0 3.7 3.7l8-8A6.2 6.2 0 0 0 21.8 5.2z"
            ),
            Icon.Gear => ("", Cog(8, 7.8f, 10.8f) + Ring(12, 12, 3.7f)),
            Icon.Sliders => ("M3 5H21M3 12H21M3 19H21", "M6 1.5h4v7H6zM14 8.5h4v7h-4zM8 15.5h4v7H8z"),
            Icon.Paint => ("M18 5.5h3v6H11V15", "M2 2H18V8.5H2zM9 15h4v8H9z"),
            Icon.Decal => ("M21 13V3H3V21H13zM21 13H13V21", ""),
            Icon.Truck => (
                Ring(5.5f, 17.5f, 3.4f) + Ring(18.5f, 17.5f, 3.4f) + "M9 17H15",
                "M1 7H9V2.5h7L19 7l4 .8V12H1zM11 4.2V7h5.7l-1.8-2.8z"
            ),
            Icon.Garage => ("M2.5 21V9L12 3l9.5 6V21", "M6.5 11h11v2.6h-11zM6.5 15.2h11v2.6h-11zM6.5 19.4h11V22h-11z"),
            Icon.Crate => ("M3 3H21V21H3zM3 3 21 21M21 3 3 21", ""),
            Icon.Cart => ("M2 3H5L8 16H19", "M5.5 5.5H23L20 13.5H7.5z" + Ring(9, 20.5f, 2) + Ring(18, 20.5f, 2)),
            Icon.Cash => ("M17 7Q16 4.5 12 4.5 7 4.5 7 8.2q0 2.8 5 3.8t5 3.8q0 3.7-5 3.7-4 0-5-2.5M12 1.5V22.5", ""),
            Icon.Tyre => (Ring(12, 12, 7.6f) + Spokes(12, 8.5f, 10.1f), Ring(12, 12, 3.4f)),
            Icon.Engine => (
                "M8 4H15M11.5 4V8M2 11v6M2 14H5",
                "M4.5 10h2l2-2.5h7L18 10h1.5V8.5H23V19H19.5V17.5H18L16 20H9L6.5 17.5h-2z"
            ),
            Icon.Gauge => ("M4.5 20A9.8 9.8 0 1 1 19.5 20M12 14 16 8.5", Ring(12, 14, 2.6f)),
            Icon.Bolt => ("", "M15 1 4 14h6.5L9 23 20 10H13.5z"),
            Icon.Drop => ("", "M12 1Q20 11 20 15a8 8 0 0 1-16 0Q4 11 12 1z"),
            Icon.Camera => ("", "M1.5 6H7L9 3h6l2 3h5.5V21H1.5z" + Ring(12, 13, 5) + Ring(12, 13, 2.8f)),
            Icon.Sound => ("M15.5 9q2 3 0 6M19 5.5q4.5 6.5 0 13", "M1.5 8.5H6L12 3V21L6 15.5H1.5z"),
            Icon.Music => ("M9 18V5L20 3V16", Ring(6.5f, 18.5f, 3.7f) + Ring(17.5f, 16.5f, 3.7f)),
            Icon.Pad => (
                "",
                "M6 5H18q4 0 5.3 11 .3 5.5-4.3 3l-3-3H8L5 19Q.4 21.5.7 16 2 5 6 5zM6 8V9.7H4.3v2H6v1.7H8V11.7H9.7v-2H8V8z"
                    + Ring(15.5f, 12, 1.3f)
                    + Ring(18.3f, 9.3f, 1.3f)
            ),
            Icon.Screen => ("M2.5 4H21.5V16H2.5zM12 16V21M7.5 21h9", ""),
            Icon.Globe => (Ring(12, 12, 9.5f) + "M2.5 12H21.5M12 2.5q-8.5 9.5 0 19 8.5-9.5 0-19", ""),
            Icon.Person => ("", Ring(12, 6.5f, 4.8f) + "M3 22q0-9 9-9t9 9z"),
            Icon.Save => ("", "M2.5 2.5H18L21.5 6V21.5H2.5zM6 4.5V9H16V4.5zM6 13v6.5H18V13z"),
            Icon.Cloud => ("", "M6 20a5.2 5.2 0 0 1-.6-10.3A7 7 0 0 1 19 10.6 4.7 4.7 0 0 1 18.5 20z"),
            Icon.Trash => ("M3.5 5.5H20.5M9.5 2.5h5", "M5 8.5H19L17.5 22.5H6.5zM9 11v9h1.8V11zM13.2 11v9H15V11z"),
            Icon.Pencil => ("", "M2 22 3.5 15.5 14 5l5 5L8.5 20.5zM15.5 3.5 18 1l5 5-2.5 2.5z"),
            Icon.Share => ("M12 15V3M7.5 7 12 2.5 16.5 7M4 13V21H20V13", ""),
            Icon.Eye => ("M1.8 12Q12-1 22.2 12 12 25 1.8 12z", Ring(12, 12, 3.4f)),
            Icon.Exit => ("M11 3H3V21H11M9 12H21.5M17 7l5 5-5 5", ""),
            Icon.Spinner => ("M12 2.5A9.5 9.5 0 1 1 2.5 12", ""),
            Icon.Move => ("M12 5V19M5 12H19", "M12 0 16 5H8zM12 24 16 19H8zM0 12 5 8V16zM24 12 19 8V16z"),
            Icon.Steps => (Spokes(12, 9f, 10.2f) + "M12 12 15 7", Ring(12, 12, 2.6f)),
            Icon.Scale => ("M7 17 17 7", "M22 2V12L12 2zM2 22H12L2 12z"),
            Icon.Flip => ("M5 7H18M19 17H6", "M23 7 16.5 2V12zM1 17 7.5 12V22z"),
            Icon.Mirror => ("M12 2V4M12 8v2M12 14v2M12 20v2", "M8.5 5V20H.5zM15.5 5V20h8z"),
            Icon.Raise => ("M12 13V5M3 18 12 22 21 18", "M12 .5 18 7H6z"),
            Icon.Lower => ("M12 11V19M3 6 12 2 21 6", "M12 23.5 18 17H6z"),
            Icon.TruckFront => (
                "M6 18H18",
                "M7 2H17L19 7V13H5V7zM8.3 4 7.4 7h9.2l-.9-3zM7 9v2h3V9zM14 9v2h3V9zM1 14H7v9H1zM17 14h6v9H17z"
            ),
            Icon.TruckRear => ("M6 18H18", "M7 2H17L19 7V13H5V7zM8.3 4 7.8 6h8.4l-.5-2zM1 14H7v9H1zM17 14h6v9H17z"),
            Icon.TruckTop => (
                "",
                "M1 7.5H23v9H1zM13 9v6h3V9zM3 9v6h6V9zM2 2H9V6.5H2zM15 2h7V6.5H15zM2 17.5H9V22H2zM15 17.5h7V22H15z"
            ),
            Icon.SmallDot => ("", Ring(12, 12, 4.5f)),
            Icon.Ring => (Ring(12, 12, 8.6f), ""),
            _ => ("", Ring(12, 12, 10)),
        };

    /// <summary>
    /// Two half circles from the leftmost point and back, because an SVG arc that ends where it
    /// starts draws nothing. Ring(12, 12, 9) gives "M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0z". The
    /// invariant culture keeps the decimal point, as a decimal comma would split a number in two.
    /// </summary>
    private static string Ring(float x, float y, float radius) =>
        FormattableString.Invariant(
            $"M{x - radius} {y}a{radius} {radius} 0 1 0 {2f * radius} 0a{radius} {radius} 0 1 0 {-2f * radius} 0z"
        );

    /// <summary>The visible part of a coin that lies under others.</summary>
    private static string CoinRim(float y) =>
        FormattableString.Invariant($"M2.5 {y}a9.5 3.6 0 0 0 19 0v2.9a9.5 3.6 0 0 1-19 0z");

    /// <summary>
    /// Short separate lines around the middle of the grid, evenly spread, between the distances
    /// from and to. They are meant for the Lines of a shape, as a single line has no area to fill.
    /// </summary>
    private static string Spokes(int count, float from, float to) =>
        string.Concat(
            Enumerable
                .Range(0, count)
                .Select(spoke =>
                {
                    // SinCos gives the sine first, so x is the sine and y the cosine. Spoke 0 thus
                    // points straight down, as y runs downwards: for Spokes(12, 8.5f, 10.1f) it is
                    // "M12.00 20.50L12.00 22.10".
                    var (x, y) = MathF.SinCos(MathF.Tau * spoke / count);
                    return FormattableString.Invariant(
                        $"M{12f + x * from:0.00} {12f + y * from:0.00}L{12f + x * to:0.00} {12f + y * to:0.00}"
                    );
                })
        );

    /// <summary>A wheel whose teeth are narrower at their tips.</summary>
    private static string Cog(int teeth, float root, float tip) =>
        "M"
        + string.Join(
            'L',
            Enumerable
                .Range(0, teeth * 4)
                .Select(corner =>
                {
                    // Four corners make one tooth: 0 and 3 lie at its root, 1 and 2 at its tip.
                    var (tooth, part) = Math.DivRem(corner, 4);
                    // The turn is counted in teeth, with the middle of a tooth at a whole number.
                    // The corners stand at -0.285, -0.18, 0.18 and 0.285 from it, so a tooth takes
                    // 0.57 of its share of the wheel at the root and 0.36 at the tip. The order
                    // must go steadily round, or the outline would cross itself.
                    float radius = part is 1 or 2 ? tip : root,
                        turn = tooth + (part - 1.5f) * (part is 1 or 2 ? 0.36f : 0.19f);
                    var (x, y) = MathF.SinCos(MathF.Tau * turn / teeth);
                    return FormattableString.Invariant($"{12f + x * radius:0.00} {12f + y * radius:0.00}");
                })
        )
        + "z";

    /// <summary>
    /// Half a gap lies before each cell and half after it. Cell 10 is in column 1 and row 1, so its
    /// corner is at 1 * 144 + 8 = 152 on both axes.
    /// </summary>
    private static (int X, int Y) CornerOf(int cell) =>
        (cell % Columns * Pitch + Gap / 2, cell / Columns * Pitch + Gap / 2);

    // A cell has its colour also where it is clear, or its edges would darken as the picture shrinks.
    private static Color32[] Colour()
    {
        // Converted once per cell, not once for each of the 1.7 million pixels. The opacity of
        // these colours is not used, as the drawn one replaces it.
        Color32[] colors = Array.ConvertAll(cells, static cell => (Color32)cell.Color);
        var pixels = new Color32[Side * Side];
        for (int i = 0; i < pixels.Length; i++)
        {
            // The reverse of CornerOf, but for whole squares of 144, so that the colour also fills
            // the half gap around a cell. The pixel at x = 152, y = 152 is in row 152 / 144 = 1
            // and column 1, which is cell 1 * 9 + 1 = 10.
            int cell = i / Side / Pitch * Columns + i % Side / Pitch;
            // Places after the last entry have no colour of their own and borrow the last one,
            // which keeps the index in range. The opacity is read at the same index, so the drawn
            // bytes must lie row by row without padding.
            pixels[i] = colors[Math.Min(cell, colors.Length - 1)] with { a = shapes.Value[i] };
        }
        return pixels;
    }

    private static Color32[] DrawPosterTruck()
    {
        // About 19.7 pixels for one unit of the grid.
        const float scale = PosterSide / (Grid + 2f * Margin);
        using var bitmap = new SKBitmap(PosterSide, PosterSide, SKColorType.Alpha8, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // The canvas applies these steps to a point in reverse: first the margin, then the scale
        // with its flip, then the move. The bottom of the grid, y = 24, lands at 512 - 19.7 * 25,
        // about row 20, and its top near row 492.
        canvas.Translate(0f, PosterSide);
        canvas.Scale(scale, -scale);
        canvas.Translate(Margin, Margin);
        Paint(canvas, Icon.Truck, SKColors.White);
        // White also where it is clear, for the same reason as in the sheet.
        return Array.ConvertAll(bitmap.Bytes, static opacity => new Color32(255, 255, 255, opacity));
    }

    private static byte[] Draw()
    {
        // The margin is inside the cell, so an icon that fills its grid still keeps about 5 pixels
        // from the cell's edge.
        const float scale = Cell / (Grid + 2f * Margin);
        using var bitmap = new SKBitmap(Side, Side, SKColorType.Alpha8, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        for (int i = 0; i < cells.Length; i++)
        {
            // Upside down, since the game's pictures begin at the bottom.
            var (x, y) = CornerOf(i);
            // Moves and scales add up on a canvas, so without this a cell would start from the
            // place of the one before, and from the shrunken sign of a coin or bag.
            canvas.ResetMatrix();
            // Moves to the far edge of the cell, as the negative scale then draws back towards its
            // corner. Cell 0 starts at 8 and moves to 136.
            canvas.Translate(x, y + Cell);
            canvas.Scale(scale, -scale);
            canvas.Translate(Margin, Margin);
            // White at full strength, since only the opacity is kept. Nothing clips the drawing,
            // so a shape that leaves its cell by more than the gap would show up in its neighbour.
            Paint(canvas, cells[i].Shape, SKColors.White, SKBlendMode.SrcOver);
            if (cells[i].Name is not (Money or Bag))
                continue;
            if (cells[i].Name == Bag)
                canvas.Translate(0f, 3f); // below its neck
            // Shrinks about the middle of the grid, 12 and 12, so the sign stays centred. Its
            // strokes get thinner with it.
            canvas.Scale(0.58f, 0.62f, Grid / 2f, Grid / 2f);
            // DstOut takes away what is already there wherever the sign is drawn, so the sign is a
            // hole in the coin or bag that shows what lies behind the sprite. The body must
            // therefore be painted first.
            Paint(canvas, Icon.Cash, SKColors.White, SKBlendMode.DstOut);
        }
        // Bytes hands out an array of its own, which outlives the bitmap that is disposed of here.
        return bitmap.Bytes;
    }
}
