/*
 * Makes signboards as flat rectangles with a slice of a picture on them, and paints the picture
 * that holds the sponsors' boards and the finish board. AddSheet draws the strips in a fixed
 * order, and Sponsor and Finish choose one by its number, so the list of boards and the constants
 * must change together. Name takes the whole of another picture instead. Hoarding sets a finished
 * board on posts.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Pictures;
using SkiaSharp;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Painted boards, four times as wide as high. They stand on y = 0 along z, and face -x.</summary>
public static class Signs
{
    /// <summary>
    /// The sheet is 1024 by 2048 pixels: eight strips of 256, each four times as wide as high like
    /// the boards. The last strip is kept for the finish, so Sponsor wraps its number over the
    /// seven before it; number 9 gives strip 2.
    /// </summary>
    private const int Width = 1024,
        StripHeight = Width / 4,
        Strips = 8,
        FinishStrip = Strips - 1;

    /// <summary>The board of one of the show's sponsors.</summary>
    public static Prop Sponsor(int number, float width) =>
        new Prop().Add(Face(width, number % FinishStrip, Strips), LevelMaterials.Signs);

    /// <summary>
    /// Takes strip 7, which Sponsor's remainder cannot reach.
    /// </summary>
    public static Prop Finish(float width) =>
        Backing(width).Add(Face(width, FinishStrip, Strips), LevelMaterials.Signs);

    /// <summary>A board with the name of the venue in which it stands.</summary>
    public static Prop Name(float width) => Backing(width).Add(Face(width, 0, 1), LevelMaterials.NameBoard);

    /// <summary>A board on two posts.</summary>
    public static Prop Hoarding(Prop board, float above, Coat posts)
    {
        // The posts follow from the board's bounds, so the board must have its parts before it
        // comes here. A board 10 m long gets posts at z = -4 and 4.
        Vector3 size = board.Bounds.Size;
        return new Prop()
            .Add(board, Vector3.UnitY * above)
            .Add(posts, Times(2, i => Block(0.35f, -1f, (i - 0.5f) * size.Z * 0.8f, 0.4f, above + size.Y, 0.4f)));
    }

    /// <summary>
    /// The place of a text in the list is the number of its strip, so FINISH has to stay last.
    /// </summary>
    internal static void AddSheet(Workbench bench)
    {
        SKColor cream = new(0xEE, 0xE3, 0xCB),
            red = new(0xB3, 0x2E, 0x1D),
            navy = new(0x24, 0x33, 0x44),
            amber = new(0xE6, 0xA2, 0x3C);
        SKColor teal = new(0x1C, 0x7F, 0x82),
            green = new(0x3C, 0x66, 0x34),
            black = new(0x18, 0x18, 0x1A);
        (string Text, float Height, SKColor Ground, SKColor Line, SKColor Paint)[] boards =
        [
            ("BOG & SONS", 0.5f, navy, cream, cream),
            ("MUD IS FREE", 0.5f, amber, navy, navy),
            ("BIG AIR FILTERS", 0.46f, cream, navy, red),
            ("FEED & SEED", 0.52f, green, cream, cream),
            ("HOLLER OIL", 0.54f, red, amber, cream),
            ("MUDLARK TYRES", 0.46f, cream, red, navy),
            ("MULEKICK", 0.56f, teal, cream, cream),
            ("FINISH", 0.62f, black, black, cream),
        ];
        using var letters = Lettering.Font(bench);
        // One unit is the height of a strip, or 256 pixels, which makes the 4 by 8 units fit the
        // size given to AddPicture below.
        var pixels = Lettering.Draw(4f, Strips, Width / 4f, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 0.03f };
            for (int i = 0; i < boards.Length; i++)
            {
                var (text, height, ground, line, ink) = boards[i];
                paint.Color = ground;
                paint.IsStroke = false;
                canvas.DrawRect(0f, i, 4f, 1f, paint);
                paint.Color = line;
                paint.IsStroke = true;
                canvas.DrawRect(0.08f, i + 0.08f, 3.84f, 0.84f, paint);
                Artwork.Write(canvas, text, letters, 2f, i + 0.5f - height / 2f, height, ink);
            }
            // Chequers both ends of the finish strip, after the loop so that they cover its
            // border. Even numbers in a grid three cells wide fall on alternate cells: 0 and 2 in
            // the first row, 4 in the middle of the second.
            paint.Color = cream;
            paint.IsStroke = false;
            foreach (float left in (float[])[0f, 3.25f])
                for (int i = 0; i < 12; i += 2)
                    canvas.DrawRect(left + i % 3 * 0.25f, FinishStrip + i / 3 * 0.25f, 0.25f, 0.25f, paint);
        });
        bench.AddPicture(LevelMaterials.PathOf(LevelMaterials.Signs), pixels, Width, StripHeight * Strips);
    }

    /// <summary>
    /// Reaches 0.1 beyond the face on all four sides, as a frame.
    /// </summary>
    private static Prop Backing(float width) =>
        new Prop().Add(Coat.Painted(0x4A4744), Block(0.1f, -0.1f, 0f, 0.12f, width / 4f + 0.2f, width + 0.2f));

    /// <param name="strip">The strip of the picture, counted from the bottom.</param>
    private static Mesh Face(float width, int strip, int strips)
    {
        // A hundredth of a strip is left out at either edge, so that filtering does not draw in
        // colour from the neighbours. Strip 7 of 8 runs from 0.87625 to 0.99875.
        float low = (strip + 0.01f) / strips,
            high = (strip + 0.99f) / strips,
            half = width / 2f,
            height = width / 4f;
        var face = new Mesh("Sign")
        {
            Positions =
            [
                new(-0.04f, 0f, half),
                new(-0.04f, height, half),
                new(-0.04f, height, -half),
                new(-0.04f, 0f, -half),
            ],
            Normals = [.. Enumerable.Repeat(Vector3.Normalize(new Vector3(-1f, 0.4f, 0f)), 4)], // a sign should be read in the shade too
            Uvs = [new(0f, low), new(0f, high), new(1f, high), new(1f, low)],
            Colors = [.. Enumerable.Repeat(new Color32(255, 255, 255), 4)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        face.RecalculateBounds();
        return face;
    }
}
