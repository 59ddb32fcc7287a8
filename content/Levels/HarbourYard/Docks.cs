/*
 * Builds the harbour's props from simple shapes and coats, each method returning a new Prop with
 * its own origin. Container is the base unit: Stack piles it up, Ship carries stacks as deck cargo
 * and Load hangs one on cables, so its three size constants decide how these fit together. The
 * methods that take a SeededRandom move the caller's random on, and an added draw changes whatever
 * is built from it afterwards.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Containers, and the machines that move them. Long things lie along z.</summary>
internal static class Docks
{
    /// <summary>The size of a container, in metres.</summary>
    public const float Width = 2.5f,
        Height = 2.6f,
        Length = 12f;

    private static readonly uint[] paints =
    [
        0xB8382A,
        0x2C6CA8,
        0x1F4470,
        0xD8D6CC,
        0xD07A22,
        0x3C7C64,
        0x8C2C28,
        0x5C8CB4,
    ];
    private static readonly Coat white = Coat.Painted(0xECECE6),
        dark = Coat.Painted(0x22272E),
        red = Coat.Painted(0xC8362A),
        yellow = Coat.Painted(0xE8B420);

    public static uint AnyPaint(SeededRandom random) => paints[random.Next(paints.Length)];

    /// <summary>
    /// The origin is the middle of the underside. The body is smaller than the nominal size, 2.36 m
    /// wide, and the end frames are 2.46 m, so containers set Width apart in a Stack still show a
    /// gap of 0.04 m. Another length only moves the ends.
    /// </summary>
    public static Prop Container(uint paint, float length = Length) =>
        new Prop()
            .Add(Coat.Sheet(paint), Block(0f, 0.04f, 0f, Width - 0.14f, Height - 0.06f, length - 0.14f))
            .WithDetail(
                new Prop().Add(
                    Coat.Sheet(paint).Times(0.72f) with
                    {
                        Texture = 60f,
                    },
                    Times(2, end => Block(0f, 0f, (end - 0.5f) * (length - 0.4f), Width - 0.04f, Height, 0.22f))
                        .Append(Block(0f, 0f, 0f, Width - 0.04f, 0.16f, length - 0.2f))
                )
            );

    /// <param name="isEven">Whether all piles are equally high; otherwise some are lower.</param>
    public static Prop Stack(SeededRandom random, int across, int high, bool isEven = false)
    {
        Prop fine = new(),
            coarse = new();
        // Column 0 begins at high - 1 and so has all its boxes. With isEven false, a draw of 2
        // begins another column at high - 2, one box short; for high 1 that is -1, and the column
        // stays empty.
        for (int column = 0; column < across; column++)
        for (int level = high - (isEven || column == 0 ? 1 : random.Next(1, 3)); level >= 0; level--)
        {
            Prop box = Container(AnyPaint(random));
            // The columns are centred on x 0: three across stand at -2.5, 0 and 2.5. Uneven piles
            // are shifted a little along z, while even ones stay flush, as the deck over them in
            // ContainerRun needs.
            var place = new Vector3(
                (column - (across - 1) / 2f) * Width,
                level * Height,
                isEven ? 0f : random.Next(-0.15f, 0.15f)
            );
            fine.Add(box, place);
            // Both versions get the same place. This counts on Container giving its box a Coarse,
            // as Ship counts on the one set below.
            coarse.Add(box.Coarse!, place);
        }
        return new Prop { Coarse = coarse }.Add(fine);
    }

    /// <summary>A ramp of steel plate with warning stripes, which rises from the origin.</summary>
    public static Prop Ramp(float length, float width, float rise) =>
        new Prop()
            .Add(Coat.Painted(0x56626C), Side([(0f, 0f), (length, 0f), (length, rise)], width))
            .Add(
                yellow,
                Times(2, side =>
                    Beam(
                        new((side - 0.5f) * (width - 0.5f), 0f, 0f),
                        new((side - 0.5f) * (width - 0.5f), rise, length),
                        0.5f,
                        0.08f
                    )
                )
            )
            .Add(
                dark,
                Times((int)(length / 1.5f), i =>
                    Box(0f, (i + 0.5f) * 1.5f * rise / length, (i + 0.5f) * 1.5f, width - 1.2f, 0.08f, 0.14f)
                )
            );

    /// <summary>A container ship, 190 m long and fully laden; the origin lies on the water.</summary>
    public static Prop Ship(SeededRandom random)
    {
        // Metres above the water and metres across. Inside Ship the name Beam means this width and
        // hides the method from Shapes that Ramp and Crane call.
        const float Deck = 15f,
            Beam = 28f;
        // The two parts of the hull meet at 4.5 without a step, because Hull applies its size only
        // to points above 10: at the seam both are scaled by 0.94, and the upper part reaches full
        // size at the deck. A seam above 10 would show a ledge.
        var ship = new Prop()
            .Add(Coat.Painted(0x1C3450) with { Texture = 22f }, Hull(4.5f, Deck, 1f))
            .Add(red with { Texture = 22f }, Hull(-2f, 4.5f, 0.94f))
            .Add(
                white,
                Block(0f, Deck, -66f, 25f, 22f, 14f),
                Block(0f, Deck + 22f, -65f, 32f, 3.4f, 10f),
                Drum(0.4f, 14f, 5).Move(0f, Deck, 86f)
            )
            .Add(
                dark,
                Times(6, i =>
                        Block(0f, Deck + 3f + i * 3.2f, -66f, 25.2f, 1f, 11f)
                            .Join(Block(0f, Deck + 3f + i * 3.2f, -66f, 21f, 1f, 14.2f))
                    )
                    .Append(Block(0f, Deck + 23.4f, -64.8f, 32.2f, 1.3f, 9.8f))
            )
            .Add(red, Block(0f, Deck, -80f, 8f, 28f, 8f))
            .Add(dark, Block(0f, Deck + 28f, -80f, 8.2f, 2f, 8.2f));
        // The bays are 12.7 m apart, which leaves 0.7 m between containers. bay / 4 drops the
        // fraction and takes off 0, 1 or 2 levels towards the bow, so a draw of 3 leaves one level
        // in the last two bays. Side 1 is turned by 180 degrees, so column 0, the full one, lies
        // outermost on either side.
        for (int bay = 0; bay < 10; bay++)
            foreach (int side in (int[])[-1, 1])
                ship.Add(
                    Stack(random, 3, random.Next(3, 7) - bay / 4).Coarse!,
                    new Vector3(side * 9.5f, Deck, bay * 12.7f - 50f),
                    Turned(90f + side * 90f)
                );
        return ship;

        // The hull is drawn from above, and flares towards the deck.
        static Shape Hull(float low, float high, float size) =>
            Side(
                    [
                        (-92f, -0.4f),
                        (-84f, -0.5f),
                        (58f, -0.5f),
                        (80f, -0.32f),
                        (98f, 0f),
                        (80f, 0.32f),
                        (58f, 0.5f),
                        (-84f, 0.5f),
                        (-92f, 0.4f),
                    ],
                    high - low
                )
                .Turn(0f, 0f, 90f)
                .Move(0f, (low + high) / 2f, 0f)
                .Warp(point =>
                    point
                    * new Vector3(Beam, 1f, 1f)
                    * new Vector3(point.Y > 10f ? size : 0.94f, 1f, point.Y > 10f ? size : 0.94f)
                );
    }

    /// <summary>A crane whose boom reaches out over the water along z.</summary>
    /// <param name="raised">The angle of the boom in degrees.</param>
    public static Prop Crane(uint paint, float raised)
    {
        const float Girder = 42f;
        // tip is the far end of a boom 52 m long, turned up about the hinge: raised 0 puts it at
        // (0, 42, 61), raised 62 about 88 m high at z 33.
        Vector3 apex = new(0f, 64f, 6f),
            hinge = new(0f, Girder, 9f),
            tip = hinge + Rotations.Euler(-raised, 0f, 0f).Rotate(Vector3.UnitZ * 52f);
        var frame = new Shape().Join(
            Block(0f, 14f, 8f, 18f, 1.6f, 1.4f),
            Block(0f, Girder - 3f, 8f, 18f, 2f, 1.6f),
            Block(0f, Girder - 3f, -8f, 18f, 2f, 1.6f)
        );
        // Here stand just the parts at x 9 and their struts, and BothSides adds the other half.
        // The beams above already reach across x 0 and would be doubled by it.
        frame.Join(
            new Shape()
                .Join(
                    Block(9f, 0f, 8f, 1.6f, Girder - 1f, 1.6f),
                    Block(9f, 0f, -8f, 1.6f, Girder - 1f, 1.6f),
                    Block(9f, 14f, 0f, 1.4f, 1.6f, 16f),
                    Beam(new(9f, 15f, -8f), new(9f, Girder - 2f, 8f), 1f),
                    Beam(new(9f, Girder - 1f, 8f), apex, 1.1f),
                    Beam(new(9f, Girder - 1f, -8f), apex, 0.7f)
                )
                .BothSides()
        );
        return new Prop()
            .Add(Coat.Painted(paint), frame)
            .Add(
                white,
                Truss(new(0f, Girder, -26f), hinge, 3.6f),
                Truss(hinge, tip, 3.6f),
                Block(0f, Girder + 1.8f, -15f, 9f, 5.5f, 13f)
            )
            .Add(
                dark,
                Cable([tip, apex], 0.22f),
                Cable([(hinge + tip) / 2f, apex], 0.22f),
                Cable([new(0f, Girder + 2f, -25f), apex], 0.22f)
            );
    }

    /// <summary>A container that hangs from the origin on its cables, across z.</summary>
    public static Prop Load(uint paint, float below) =>
        new Prop()
            .Add(Container(paint), new Vector3(0f, -below - Height, 0f), Turned(90f))
            .Add(
                dark,
                Times(4, i =>
                    Rod(
                        new(i % 2 * 2f - 1f, 0f, i / 2 - 0.5f),
                        new(i % 2 * 9f - 4.5f, -below, i / 2 * 2f - 1f),
                        0.09f,
                        3
                    )
                )
            )
            .Add(yellow, Block(0f, -below, 0f, Length, 0.5f, 1.2f));

    /// <summary>A yard crane that stands astride of something along z, far above the cameras.</summary>
    public static Prop Straddle(float span) =>
        new Prop().Add(
            yellow,
            new Shape()
                .Join(
                    Block(span / 2f, 0f, 4f, 1.4f, 24f, 1.4f),
                    Block(span / 2f, 0f, -4f, 1.4f, 24f, 1.4f),
                    Block(span / 2f, 1f, 0f, 2f, 2f, 12f)
                )
                .BothSides()
                .Join(Block(0f, 24f, 4f, span + 4f, 2.4f, 1.6f), Block(0f, 24f, -4f, span + 4f, 2.4f, 1.6f))
        );

    /// <summary>
    /// The white wall has a radius of about 3.22 at height 11 and 2.84 at 18. The red band has 3.3
    /// and 2.95 there, so it stands about 0.1 m proud; with less it would vanish inside the wall.
    /// </summary>
    public static Prop Lighthouse() =>
        new Prop()
            .Add(Coat.Concrete(0x8E8E8A), Drum(10f, 4f))
            .Add(white, Lathe(10, (3.6f, 4f), (2.4f, 26f), (3.4f, 26f), (0f, 26.5f)))
            .Add(red, Lathe(10, (3.3f, 11f), (2.95f, 18f)), Lathe(10, (2.4f, 29f), (0f, 32f)))
            .Add(Coat.Lamp(0xFFF0C0), Drum(1.8f, 3f, 8).Move(0f, 26f, 0f));

    public static Prop Tower(float height, Coat front)
    {
        Coat glass = Coat.Painted(0x44586C),
            roof = Coat.Concrete(0x7C7C78);
        float crown = height * 0.22f;
        // The block reaches 4 m below the origin, so no gap opens on sloping ground. The number of
        // window bands drops the fraction: 22 / 3.6 gives 6, the last of which ends at 22.1. A
        // band can pass the roof by at most 0.5 m, and the slab there, wider and 0.8 m thick,
        // hides that.
        return new Prop()
            .Add(
                front with
                {
                    Texture = 30f,
                },
                Block(0f, -4f, 0f, 20f, height + 4f, 26f),
                Block(1f, height, -3f, 13f, crown, 15f)
            )
            .Add(glass, Times((int)(height / 3.6f), i => Block(0f, 2.4f + i * 3.6f, 0f, 20.4f, 1.7f, 26.4f)))
            .Add(
                front.Times(0.85f),
                Times(10, i => Block(i / 5 * 20.6f - 10.3f, 0f, i % 5 * 6.4f - 12.8f, 0.4f, height, 0.9f))
            )
            .Add(
                roof,
                Block(0f, height, 0f, 20.8f, 0.8f, 26.8f),
                Block(1f, height + crown, -3f, 5f, 2f, 6f),
                Drum(1.6f, 3.4f, 8).Move(-5f, height, 8f)
            )
            .Add(
                Coat.Painted(0xC83C2C),
                Rod(new(1f, height + crown, -3f), new(1f, height + crown + 11f, -3f), 0.35f, 4, 0.3f)
            );
    }

    public static Prop Buoy() =>
        new Prop()
            .Add(
                red,
                Lathe(10, (0f, 0f), (1.3f, 0f), (1.9f, 0.9f), (1.9f, 1.6f), (0f, 1.8f)),
                Sheds.Legs(4f, 1.6f, 0.6f).Move(0f, 1.6f, 0f)
            )
            .Add(white, Ball(0.6f).Move(0f, 6f, 0f));

    /// <summary>
    /// The discs have a radius of 2 about an axis at 1.9, so they sink 0.1 m into the ground
    /// instead of balancing on an edge.
    /// </summary>
    public static Prop Reel() =>
        new Prop()
            .Add(dark, Rod(new(-1f, 1.9f, 0f), new(1f, 1.9f, 0f), 1.4f, 12))
            .Add(
                Coat.Boarded(0xC8A878),
                Times(2, i => Rod(new(i * 2.2f - 1.2f, 1.9f, 0f), new(i * 2.2f - 1f, 1.9f, 0f), 2f, 14))
            );
}
