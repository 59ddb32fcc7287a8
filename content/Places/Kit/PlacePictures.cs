/*
 * Paints the surfaces that PlaceMaterials later loads by name. Tasks pairs a title with a function
 * that paints only when it is run with a workbench. Concrete, earth, bricks and cladding are built
 * as skins, from which one Add saves a colour picture and a second one for bumps; signs, daylight
 * and the empty frame are flat drawings, which the other Add renders with lettering. Both save
 * under PlaceMaterials.PathOf, which keeps the writer and the reader of a picture in step.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using FOZ.Content.Pictures;

namespace FOZ.Content.Places;

/// <summary>Makes the pictures of floors, walls, windows and signs.</summary>
public sealed class PlacePictures : IContentMaker
{
    /// <summary>The signs lie in a square of so many by so many, each twice as wide as high.</summary>
    public const int SignsAcross = 4;

    /// <summary>
    /// Pixels along one side of a skin; Concrete doubles it to hold two slabs each way.
    /// </summary>
    private const int Size = 512;
    private const uint Cream = 0xF1E6C8,
        Red = 0xC8341C,
        Navy = 0x15304A,
        Yellow = 0xF4B423,
        Teal = 0x157F82,
        Green = 0x2E6B3A,
        Orange = 0xFF6A13;

    /// <summary>
    /// A row's position is the sign's number, which sets its square on the sheet and its layout, so
    /// a row put in the middle shifts those behind it. The sheet has 4 x 4 = 16 squares; a row
    /// numbered 16 would start at y = 200, just below the sheet's edge.
    /// </summary>
    private static readonly (string Title, string Line, uint Ground, uint Letters, uint Trim)[] signs =
    [
        ("HOLLER OIL", "KEEPS THE PEACE INSIDE", Red, Cream, Yellow),
        ("BOG & SONS", "TYRES TALLER THAN YOU", Yellow, Sketch.Ink, Red),
        ("ZAPWELL", "SPARK PLUGS", Navy, Yellow, Cream),
        ("MUDLARK", "SHOCKS AND SPRINGS", Teal, Cream, Orange),
        ("BARNYARD CUP", "SATURDAY AT SUNDOWN", Cream, Red, Navy),
        ("IRONHOG", "AXLES AND GEARS", Sketch.Ink, Orange, Cream),
        ("FIZZ KICK", "ICE COLD SODA", Green, Cream, Yellow),
        ("NO SMOKING", "EXCEPT TYRES", Cream, Sketch.Ink, Red),
        ("COPPER BOWL", "ONE NIGHT ONLY", 0xB4562A, Cream, Teal),
        ("SALTLINE", "THE QUARTER MILE", 0xDDE8EE, Navy, Red),
        ("TORQUEWELL", "HAND TOOLS", Red, Sketch.White, Sketch.Ink),
        ("NITRO NED", "RACING FUEL", 0x50287A, Yellow, Sketch.White),
        ("TRUCKS FOR SALE", "RAN WHEN PARKED", Cream, Red, Sketch.Ink),
        ("PRO YARD", "BUILT TO WIN", Sketch.Ink, Sketch.White, Orange),
        ("WALL OF FAME", "CHAMPIONSHIP BELTS", Sketch.Ink, Yellow, Yellow),
        ("GOOD TIMES", "THE TEAM'S OWN PICTURES", Navy, Cream, Orange),
    ];

    /// <summary>
    /// The sign sheet is 400 units across 2048 pixels, so its 1024 pixels of height are 200 units:
    /// four rows of signs, 50 high.
    /// </summary>
    public IEnumerable<ContentTask> Tasks =>
        [
            new("Place picture: concrete", bench => Add(bench, PlaceMaterials.Concrete, Concrete())),
            new("Place picture: earth", bench => Add(bench, PlaceMaterials.Earth, Earth())),
            new("Place picture: bricks", bench => Add(bench, PlaceMaterials.Bricks, Bricks())),
            new("Place picture: cladding", bench => Add(bench, PlaceMaterials.Cladding, Cladding())),
            new("Place picture: signs", bench =>
                Add(bench, PlaceMaterials.Signs, 2048, 1024, 100f * SignsAcross, sheet =>
                    sheet.Repeat(signs.Length, Sign)
                )
            ),
            new("Place picture: daylight", bench => Add(bench, PlaceMaterials.Daylight, 256, 128, 100f, Evening)),
            new("Place picture: empty frame", bench => Add(bench, PlaceMaterials.Photo, 256, 144, 100f, EmptyFrame)),
        ];

    /// <summary>
    /// Alpha is set to 255 whatever the skin left in it. The name with "Bump" behind it is the one
    /// that PlaceMaterials.Pictured asks for.
    /// </summary>
    private static void Add(Workbench bench, string name, Skin skin)
    {
        bench.AddPicture(
            PlaceMaterials.PathOf(name),
            Array.ConvertAll(skin.ColorPixels(), pixel => pixel with { a = 255 }),
            skin.Width,
            skin.Height
        );
        bench.AddPicture(PlaceMaterials.PathOf(name) + "Bump", skin.NormalPixels(), skin.Width, skin.Height);
    }

    private static void Add(Workbench bench, string name, int width, int height, float units, Action<Sketch> draw) =>
        bench.AddPicture(
            PlaceMaterials.PathOf(name),
            Sketch.Render(width, height, units, Sketch.Lettering(bench), draw),
            width,
            height
        );

    /// <summary>Two slabs by two, worn smooth and stained with oil.</summary>
    private static Skin Concrete()
    {
        // The seams come last and so cut through stains and scratches. They are 2 pixels wide and
        // start at 0 and 512 both ways, which splits the 1024 pixels into four slabs.
        const int size = Size * 2;
        Mask clouds = Mask.Noise(size, size, 5, 5, 6, 201, gain: 0.6f);
        return new Skin(size, size, new Substance(Color.Hex(0xD8D6D2), 0.8f))
            .Shade(clouds, 0.3f)
            .Shade(Mask.Noise(size, size, 200, 200, 1, 202), 0.05f)
            .Raise(clouds, 0.6f)
            .Lay(
                new Substance(Color.Hex(0x4A443E), 0.9f),
                Mask.Noise(size, size, 9, 9, 4, 203).Edge(0.68f, 0.8f) * 0.5f
            )
            .Lay(new Substance(Color.White, 0.3f), Mask.Scratches(size, size, 160, 0.08f, 204, slant: 1.5f) * 0.25f)
            .Lay(
                new Substance(Color.Hex(0x2A2826), 0f),
                Mask.From(size, size, (x, y) => x % Size < 2 || y % Size < 2 ? 0.8f : 0f),
                -1f
            );
    }

    private static Skin Earth()
    {
        Mask lumps = Mask.Noise(Size, Size, 10, 10, 6, 211, gain: 0.68f);
        // Multiplying the two masks keeps pebbles only where the second one is above zero too, so
        // they lie in patches instead of all over.
        Mask pebbles =
            (!Mask.Cells(Size, Size, 60, 60, 212)).Edge(0.68f, 0.85f)
            * Mask.Noise(Size, Size, 14, 14, 2, 213).Edge(0.48f, 0.62f);
        return new Skin(Size, Size, new Substance(Color.Hex(0xCFC6BA), 0f))
            .Shade(lumps, 0.35f)
            .Raise(lumps, 9f)
            .Lay(new Substance(Color.Hex(0xF0ECE4), 0f), pebbles, 2.5f);
    }

    private static Skin Bricks()
    {
        // Both divide 512, giving 8 bricks across and 32 rows. The even number of rows lets the
        // half-brick shift carry on when the picture repeats upwards.
        const int length = 64,
            height = 16;
        // Shifts odd rows by half a brick and wraps at the edge. At x = 500, y = 20 the row is 1
        // and the shift 32, so 532 wraps to 20: the brick cut off at the right goes on at the
        // left.
        static int Along(int x, int y) => (x + y / height % 2 * length / 2) % Size;
        // Whole-number division gives all pixels of a brick the same column and row, hence one
        // shade; the sine only scatters the shades from brick to brick.
        Mask each = Mask.From(Size, Size, (x, y) =>
            Numbers.Repeat(MathF.Sin(Along(x, y) / length * 12.9f + y / height * 78.2f) * 437.5f, 1f)
        );
        Mask mortar = Mask.From(Size, Size, (x, y) => Along(x, y) % length < 2 || y % height < 2 ? 1f : 0f);
        Mask rough = Mask.Noise(Size, Size, 40, 40, 3, 221);
        return new Skin(Size, Size, new Substance(Color.Hex(0xD8D0CA), 0.1f))
            .Shade(each, 0.2f)
            .Shade(rough, 0.15f)
            .Raise(rough, 1.5f)
            .Lay(new Substance(Color.Hex(0x8C8884), 0f), mortar, -2f)
            .Shade(Mask.Noise(Size, Size, 4, 3, 4, 222), 0.25f);
    }

    /// <summary>Steel sheet with upright ribs.</summary>
    private static Skin Cladding()
    {
        // The pattern repeats every 64 pixels. Near the middle the value is 0, at x = 49 it is
        // (17.5 - 14) / 7 = 0.5, and at x = 0 it is cut from 2.5 to 1. The raised part thus spans
        // the picture's edge and joins up when repeated.
        Mask ribs = Mask.From(Size, Size, (x, _) => Numbers.Clamp01((MathF.Abs(x % 64 - 31.5f) - 14f) / 7f));
        return new Skin(Size, Size, new Substance(Color.Hex(0xE0E0E0), 0.5f))
            .Raise(ribs, 7f)
            .Shade(ribs, 0.1f)
            .Shade(Mask.Noise(Size, Size, 30, 2, 3, 231), 0.1f);
    }

    /// <summary>
    /// Places a sign by its remainder and its whole quotient: number 5 lands at x = 100, y = 50.
    /// Inside, it draws in its own 100 by 50 units.
    /// </summary>
    private static void Sign(Sketch sheet, int number) =>
        sheet.At(number % SignsAcross * 100f, number / SignsAcross * 50f, 1f, 0f, sign =>
        {
            var (title, line, ground, letters, trim) = signs[number];
            sign.Box(0f, 0f, 100f, 50f, ground);
            // Three layouts take turns by number. On the slanting band the line takes the ground's
            // colour, or that of the letters if band and ground are alike and it would vanish.
            if (number % 3 == 0)
                sign.Fill("M0 34L100 30V50H0Z", trim)
                    .Write(line, 50f, 41f, 6.5f, trim == ground ? letters : ground, 80f);
            else if (number % 3 == 1)
                sign.Line(Sketch.Rectangle(3f, 3f, 94f, 44f, 4f), trim, 1.6f).Write(line, 50f, 38f, 6.5f, letters, 80f);
            else
                sign.Twice(50f, half => half.Fill(Sketch.Star(10f, 39f, 5f, 2f, 5), trim))
                    .Box(0f, 0f, 100f, 3f, trim)
                    .Write(line, 50f, 39f, 6.5f, trim, 66f);
            // Title and screws are drawn last, over whichever layout was chosen; titles with odd
            // numbers lean.
            sign.Write(title, 50f, 18.5f, 19f, letters, 84f, slant: number % 2 * 0.14f)
                .Twice(50f, half => half.Disc(2.2f, 2.2f, 0.8f, 0x555555).Disc(2.2f, 47.8f, 0.8f, 0x555555));
        });

    /// <summary>The view through dusty panes.</summary>
    private static void Evening(Sketch view) =>
        view.Fade(Sketch.Rectangle(0f, 0f, 100f, 50f), [0xE8B878, 0xFFD080, 0xFFA640])
            .Repeat(14, (hedge, i) => hedge.Disc(i * 8f, 52f, 6f + i * 37 % 9, 0x70A85A20));

    /// <summary>
    /// Draws a plain camera on a dark card. The picture is 100 * 144 / 256 = 56.25 units high, so a
    /// box of 57 covers it to the bottom.
    /// </summary>
    private static void EmptyFrame(Sketch card) =>
        card.Box(0f, 0f, 100f, 57f, 0x30343C)
            .Box(34f, 19f, 32f, 22f, 0x5A606A, 3f)
            .Box(43f, 15f, 14f, 6f, 0x5A606A, 2f)
            .Disc(50f, 30f, 7.5f, 0x30343C)
            .Disc(50f, 30f, 4.5f, 0x5A606A);
}
