/*
 * Describes the farm as a venue by overriding members of Venue: stored values give its light,
 * soil, badge and materials, while Land and CoverAt are asked about single places and work out
 * height, growth and colour from noise. The four course methods are chains in which each link
 * starts where the last one ended, so a changed length or bend moves everything behind it.
 * Obstacles hung on with With have coordinates of their own and stay where they are. HayWagon and
 * BaleWall are built here; the other obstacles come in through the static using of Obstacles.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>The family farm where it all begins, on a golden evening.</summary>
public sealed partial class Homestead() : Venue("Homestead", 8)
{
    /// <summary>
    /// CoverAt picks from these by field number modulo the length, so adding or removing a colour
    /// also changes the crop of fields that used to have another one.
    /// </summary>
    private static readonly Color[] crops =
    [
        Color.Hex(0xB59A52),
        Color.Hex(0x62713A),
        Color.Hex(0xC2A35A),
        Color.Hex(0x7F8044),
        Color.Hex(0x6E5842),
    ];

    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x3A7AC8), SkyLow: Color.Hex(0xFFD9A0), Bounce: Color.Hex(0x8F6A3C))
        {
            Sun = (Color.Hex(0xFFC98C), 4.9f),
            SunAt = (21f, 52f),
            Clouds = (Color.Hex(0xFFC496), 0.4f),
            Haze = (Color.Hex(0xE0B483), 0.0015f),
            Ambient = 1.5f,
            Banks = 0.75f,
            Motes = new(0.022f, new(0.35f, 0.03f, 0.25f), Color.Hex(0xFFE4A0), Color.Hex(0xF0D8B0)),
        };

    // Old farmland: brown rather than red.
    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x6A5A4C),
            Loose: Color.Hex(0xA08A70),
            Slope: Color.Hex(0x816651),
            Mud: Color.Hex(0x4C3F34)
        )
        {
            HasReeds = true,
            Puddles = 0.35f,
            Grass = Color.Hex(0x56683A),
            DryGrass = Color.Hex(0x8C8450),
            Stain = Color.Hex(0xBBA468),
        };

    /// <summary>
    /// The drawing is a path in the notation of SVG, within a box of 100 by 100 with y growing
    /// downwards: the barn's outline first, then its door with two crossed braces, then the loft
    /// window.
    /// </summary>
    public override Badge Badge { get; } =
        new(
            Color.Hex(0xA3301D),
            Color.Hex(0xF3E8CF),
            Color.Hex(0xE8B23C),
            "WHERE IT ALL BEGINS",
            "M50 2 L82 18 L98 48 L90 48 L90 92 L10 92 L10 48 L2 48 L18 18 Z M30 54 L70 54 L70 86 L30 86 Z M30 54 L36 54 L70 82 L70 86 L64 86 L30 58 Z "
                + "M70 54 L70 58 L36 86 L30 86 L30 82 L64 54 Z M42 26 L58 26 L58 42 L42 42 Z"
        );

    public override (Vector3 From, Vector3 Aim) Showpiece => (new(22f, 5f, 30f), new(90f, 10f, 80f));

    public override Coat Structure => Coat.Timber(0xA58C6C);

    /// <summary>
    /// The value of outside decides each case: straw only at 0 or below, full grass above 12, hills
    /// above 30. Up to 30 the height is not touched, so what the caller had put into spot stands.
    /// </summary>
    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        float patches = Lie.Noise(place, 22f, 1f);
        spot.Loose = 0.9f;
        // Noise makes the patches: at outside 0, patches of -0.2 give Smooth(0.42) and 0.2 give
        // Smooth(1.02). A negative outside thins the grass further, -40 by 0.12 before smoothing.
        spot.Grass = outside > 12f ? 1f : Numbers.Smooth(0.72f + patches * 1.5f + outside * 0.003f);
        spot.Stain = outside > 0f ? 0f : Lie.Between(0.1f, 0.4f, Lie.Noise(place, 9f, 4f)) * 0.6f; // straw
        // Two layers add up, one over the range 30 to 330 and a taller one over 170 to 520, so the
        // high hills stand farther off. This replaces the height that spot came with.
        if (outside > 30f)
            spot.Height =
                Lie.Between(30f, 330f, outside) * (12f + Lie.Noise(place, 170f) * 26f)
                + Lie.Between(170f, 520f, outside) * (44f + Lie.Noise(place, 300f, 5f, 3) * 80f);
    }

    public override Color CoverAt(Vector2 place)
    {
        // Nearer than 24 the venue's ordinary cover is kept; the pattern of fields begins beyond,
        // a little before the hills do.
        if (Grounds.Outside(place, CornerRadius) < 24f)
            return base.CoverAt(place);
        // The number must not be negative, since % keeps the sign and the index would then throw.
        // Field 7 takes crops[2].
        var (field, isHedge) = Lie.Field(place);
        // Noise and rows only change the brightness of the crop: -0.5 and 1 give 1 - 0.125 + 0.16
        // = 1.035.
        return isHedge
            ? Soil.Grass * 0.7f
            : crops[field % crops.Length] * (1f + Lie.Noise(place, 40f) * 0.25f + Lie.Rows(place, field) * 0.16f);
    }

    // The dinner bell.
    public override Signal Call()
    {
        // Long enough for all strokes: the ninth starts at 8 * 0.13 = 1.04 and lasts 1.4, so it
        // ends at 2.44. More strokes or wider gaps need a longer signal.
        var bell = Signal.Silence(2.6f);
        // Each stroke has its own noise through the seed i, so no two are quite alike; strokes 0,
        // 3 and 6 are the loud ones and give the ringing its beat.
        for (int i = 0; i < 9; i++)
            bell.Add(
                Signal.Noise(1.4f, i).Gain(Envelope.Fall(0.002f)).Resonate(Mode.Metal(880f, 7, 0.9f, 3)),
                i * 0.13f,
                i % 3 == 0 ? 1f : 0.65f
            );
        // Reverb comes last, over the sum, so that the strokes share one room.
        return bell.Reverb(1.2f, 0.25f);
    }

    // Leads over the hay wagon, round the gravel cut and home over the scrap cars; then through the cattle's wallow and
    // the duck pond.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(0f, -68f, 0f)
                    .On(34f)
                    .Over(Gap(4.2f, 10f, HayWagon))
                    .On(25f)
                    .Right(180f, 19f, bank: 4.5f)
                    .On(10f)
                    .Over(Rollers(4))
                    .On(18f)
                    .Over(Cars(5))
                    .On(12f)
                    .Right(90f, 24f)
                    .On(34f)
                    .Right(90f, 24f)
                    .On(24f)
                    .InMud(0.7f)
                    .On(12f)
                    .Over(Ford(30f, depth: 1.4f))
                    .On(12f)
                    .Over(Table(1.3f))
                    .On(4f)
                    .Finish(8f)
            )
            .With(Kicker(2f), 19f, -22f)
            .With(Row(5f, Breakables.Caravans[1], Breakables.Caravans[2]), 19f, -5f)
            .With(Backflip(), 62f, 22f)
            .With(Table(2f), 64f, -56f)
            .With(Hill(2.6f), -21f, 22f, halfWidth: 5f)
            .With(Donuts(), -21f, -30f)
            .With(BaleWall(), -66f, 8f)
            .With(Row(3.2f, Breakables.Hurdle, Breakables.Hurdle, Breakables.Hurdle), -66f, -30f)
            .With(Row(5f, Breakables.Stall, Breakables.Privy), -20f, 0f)
            .With(Row(0f, Breakables.Caravans[0]), 18f, -44f, 40f);

    /// <summary>
    /// The two half turns of radius 26 go opposite ways and each shift the route 52 sideways: its
    /// straights lie at x = -52, 0 and 52, and the last runs the same way as the first.
    /// </summary>
    protected override Course Drag() =>
        Course.Abreast(
            new Way(-52f, -68f, 0f)
                .On(40f)
                .Over(Table(1.4f))
                .On(42f)
                .Right(180f, 26f)
                .On(16f)
                .Over(Cars(3))
                .On(14f)
                .Over(Rollers(3, 0.4f))
                .On(8f)
                .Left(180f, 26f)
                .On(18f)
                .Over(Table(1.6f))
                .On(22f)
                .Finish(42f)
        );

    /// <summary>
    /// OnTheStrip hands over a way that has already begun, so neither start nor finish is set here.
    /// The with expression copies the table and changes the speed of that copy alone.
    /// </summary>
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(60f)
                .On(34f)
                .PastMudOnLeft(0.8f, swerve: 30f)
                .On(50f)
                .Over(Table(1f) with { Speed = 85f })
                .On(40f)
                .On(34f)
                .InMud(0.6f)
                .On(52f)
                .On(36f)
                .PastMudOnRight(0.8f, swerve: 30f)
        );

    // Short, and without a bend that lets trucks get fast: for most players it is their first mud.
    protected override Course MudBog() =>
        Course.Along(
            new Way(-56f, -68f, 0f)
                .On(26f)
                .On(44f)
                .InMud(0.6f)
                .On(10f)
                .On(28f)
                .InMud(0.6f)
                .Right(90f, 26f)
                .InMud(0.6f)
                .On(4f)
                .Right(90f, 26f)
                .InMud(0.6f)
                .On(12f)
                .InMud(0.6f)
                .On(8f)
                .Over(Hill(1.4f))
                .On(14f)
                .On(38f)
                .InMud(0.7f)
                .On(8f)
                .Finish(22f)
        );

    // The tractor stands right over the tow bar: further out, it would catch trucks that drive past beside the ramp.
    private static void HayWagon(Site site, Pose lip, float halfWidth)
    {
        // Wagon and tractor share the first offset, 1.8, and differ in the second, 2.4 against
        // -3.8, which puts their middles 6.2 apart in one line. Move one and the other has to
        // follow, or the rig comes apart.
        site.AddSolid(FarmThings.HayWagon(5).Thinned(0.3f), lip.At(1.8f, 2.4f).Turn(90f), isDriven: true);
        site.AddSolid(FarmThings.Tractor().Thinned(0.16f), lip.At(1.8f, -3.8f).Turn(-90f), isDriven: true);
    }

    /// <summary>A wall of straw bales, across a run-up of its own.</summary>
    private static Obstacle BaleWall() =>
        new(0f, 60f)
        {
            Dig = (ground, middle, _) => ground.Cleared(middle.At(-22f), 44f, 5f),
            Dress = (site, middle, _) => site.Put(Breakables.BaleWall, middle.Turn(90f)),
        };
}
