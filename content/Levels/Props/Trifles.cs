/*
 * Makes small loose props out of simple solids, mostly profiles spun round the y axis, boxes and
 * balls. Each method returns a new Prop and depends on none of the others; they share only the
 * coats below. Profiles are pairs of radius and height, and parts that touch repeat the same pair
 * or overlap a little, so a change to one part's size has to be carried over to its neighbour.
 */
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>
/// Small things that a truck sends flying without noticing. Each is in one piece, about as high as a wheel's hub, on y
/// = 0 round the origin.
/// </summary>
internal static class Trifles
{
    private static readonly Coat steel = Coat.Painted(0xB8BCC0),
        white = Coat.Painted(0xF2EEE4),
        red = Coat.Painted(0xC8321E),
        dark = Coat.Painted(0x2A2724);

    /// <summary>
    /// The profile starts and ends at radius 0, which closes the bottom and the lid. The darker
    /// band is a profile of its own, standing out from the side.
    /// </summary>
    public static Prop MilkChurn() =>
        new Prop()
            .Add(
                steel,
                Lathe(
                    10,
                    (0f, 0f),
                    (0.38f, 0f),
                    (0.4f, 0.8f),
                    (0.22f, 1.02f),
                    (0.22f, 1.16f),
                    (0.3f, 1.18f),
                    (0.3f, 1.28f),
                    (0f, 1.32f)
                )
            )
            .Add(steel.Times(0.6f), Lathe(10, (0.4f, 0.28f), (0.42f, 0.3f), (0.42f, 0.36f), (0.4f, 0.38f)));

    /// <summary>
    /// The profile turns inwards after 1.2, so the lid lies 2 to 3 cm below the rim. The two hoops
    /// bulge 3 cm from the side, centred at heights 0.4 and 0.8.
    /// </summary>
    public static Prop OilDrum(uint paint) =>
        new Prop()
            .Add(Coat.Painted(paint), Lathe(10, (0f, 0f), (0.43f, 0f), (0.43f, 1.2f), (0.4f, 1.18f), (0f, 1.17f)))
            .Add(
                Coat.Painted(paint).Times(0.65f),
                Times(2, i => Lathe(10, (0.43f, 0.36f + i * 0.4f), (0.46f, 0.4f + i * 0.4f), (0.43f, 0.44f + i * 0.4f)))
            );

    /// <summary>A duck that looks along -x.</summary>
    public static Prop Duck()
    {
        Coat yellow = Coat.Concrete(0xFFD01E);
        // Parts are scaled and turned while still at the origin and moved last, so that the
        // offsets stay in metres along the axes.
        return new Prop()
            .Add(
                yellow,
                Ball(0.5f, 12).Scale(1.3f, 0.86f, 1f).Move(0.1f, 0.42f, 0f),
                Ball(0.34f, 12).Move(-0.32f, 0.98f, 0f),
                Lathe(8, (0.2f, 0f), (0f, 0.5f)).Turn(0f, 0f, -58f).Move(0.52f, 0.56f, 0f)
            )
            .Add(Coat.Concrete(0xF06414), Ball(0.16f, 8).Scale(1.3f, 0.5f, 1.1f).Move(-0.68f, 0.96f, 0f))
            .Add(Coat.Concrete(0x1C1A18), Times(2, i => Ball(0.06f, 6).Move(-0.57f, 1.1f, i * 0.3f - 0.15f)));
    }

    /// <summary>A skittle as high as a man, to be bowled over with a truck.</summary>
    public static Prop Skittle() =>
        new Prop()
            .Add(
                white,
                Lathe(10, (0f, 0f), (0.24f, 0f), (0.4f, 0.55f), (0.34f, 0.95f), (0.16f, 1.35f)),
                Lathe(10, (0.15f, 1.5f), (0.22f, 1.75f), (0.16f, 1.98f), (0f, 2.06f))
            )
            .Add(red, Lathe(10, (0.16f, 1.35f), (0.15f, 1.5f)));

    /// <summary>
    /// Bark and cut top meet at radius 0.44 and height 0.9. The axe head is centred at 1.02 and
    /// 0.22 high, so its lower edge just touches the middle of the top at 0.91.
    /// </summary>
    public static Prop ChoppingBlock() =>
        new Prop()
            .Add(Coat.Timber(0x6E5340), Lathe(9, (0.5f, 0f), (0.44f, 0.3f), (0.44f, 0.9f)))
            .Add(Coat.Timber(0xF2CF94), Lathe(9, (0.44f, 0.9f), (0f, 0.91f)))
            .Add(steel, Box(0.1f, 1.02f, 0f, 0.32f, 0.22f, 0.05f))
            .Add(Coat.Timber(0xA8784C), Rod(new(0.1f, 1.06f, 0f), new(0.62f, 1.5f, 0f), 0.04f, 4));

    /// <summary>
    /// The straps are slightly larger than the case on every side but its ends, or their faces
    /// would flicker against it.
    /// </summary>
    public static Prop Suitcase(uint paint) =>
        new Prop()
            .Add(Coat.Painted(paint), Block(0f, 0f, 0f, 0.46f, 0.96f, 1.3f))
            .Add(
                Coat.Painted(paint).Times(0.5f),
                Times(2, i => Block(0f, -0.01f, i * 0.7f - 0.35f, 0.49f, 0.99f, 0.1f))
            )
            .Add(dark, Block(0f, 0.96f, 0f, 0.08f, 0.12f, 0.34f));

    /// <summary>
    /// Each sack is 0.6 high but lies only 0.42 above the last, so they sink into each other like
    /// soft things. Turning each by another 74 degrees keeps the pile from looking regular.
    /// </summary>
    public static Prop Sacks() =>
        new Prop().Add(
            Coat.Concrete(0xDCCFA8),
            Times(3, i =>
                Ball(0.5f, 10)
                    .Scale(1f, 0.6f, 1.5f)
                    .Turn(0f, i * 74f, 0f)
                    .Move(i * 0.05f, 0.28f + i * 0.42f, i % 2 * 0.08f)
            )
        );
}
