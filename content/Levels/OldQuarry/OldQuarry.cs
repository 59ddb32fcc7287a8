/*
 * Describes one venue, a chalk quarry, by overriding what Venue asks for: light, soil, badge,
 * terrain, sound and courses. Land sets height and cover at a point near or far, while CoverAt
 * colours the country from 100 metres out with meadows and hedges. A course is a chain on a Way,
 * where On adds a distance but ToX and ToZ run to a fixed coordinate and so absorb small changes
 * in length before them. ChalkSteps and Blocks serve the Freestyle course: an Obstacle carries a
 * Dig callback for the ground and a Dress callback for what stands on it.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>A chalk quarry that was left to the moss and the water, under a closed sky.</summary>
public sealed partial class OldQuarry() : Venue("Old Quarry", 6)
{
    /// <summary>
    /// CoverAt takes these by field number modulo the length, so colours can be added or removed
    /// freely as long as one is left; an empty array would make the modulo divide by zero.
    /// </summary>
    private static readonly Color[] meadows =
    [
        Color.Hex(0x5C7040),
        Color.Hex(0x748048),
        Color.Hex(0x4C6638),
        Color.Hex(0x8A8A54),
    ];

    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x7C8A9C), SkyLow: Color.Hex(0xC2C8CE), Bounce: Color.Hex(0x8A8C82))
        {
            Sun = (Color.Hex(0xFFF8EA), 1.8f),
            SunAt = (40f, -62f),
            Clouds = (Color.Hex(0xB4BCC6), 0.78f),
            Haze = (Color.Hex(0xAAB4BE), 0.0017f),
            Ambient = 1.45f,
            Contrast = 0.24f,
            Banks = 0.8f,
            Motes = new(0.022f, new(0.5f, 0.02f, 0.3f), Color.Hex(0xF8F8F0)),
        };

    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x6C6A64),
            Loose: Color.Hex(0xB6AF9A),
            Slope: Color.Hex(0xD2CEC0),
            Mud: Color.Hex(0x5E5E5A)
        )
        {
            Grain = "Chalk",
            HasReeds = true,
            Puddles = 0.5f,
            Grass = Color.Hex(0x445C36),
            DryGrass = Color.Hex(0x6C7646),
            Stain = Color.Hex(0x70787E),
            Wetness = 0.12f,
            DeepWater = Color.Hex(0x24605E),
            ShallowWater = Color.Hex(0x7CA094),
        };

    /// <summary>
    /// The last string is path data in a box of 100 by 100 with y growing downwards: four steps of
    /// 20 climb from the left, waves lie to their right, and a separate square hangs above the
    /// water. The four steps match the four benches of ChalkSteps.
    /// </summary>
    public override Badge Badge { get; } =
        new(
            Color.Hex(0x3A4652),
            Color.Hex(0xF6F4EA),
            Color.Hex(0x9CC044),
            "MIND THE STEP",
            "M0 96 L0 76 L20 76 L20 56 L40 56 L40 36 L60 36 L60 16 L74 16 L74 70 Q80 62 87 70 Q93 78 100 70 L100 96 Z M84 4 L98 4 L98 18 L84 18 Z"
        );

    public override float CornerRadius => 20f;
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(-24f, 5f, 24f), new(6f, 22f, 116f));
    public override Coat Structure => Coat.Painted(0x5C6670);

    /// <summary>
    /// Writes into the spot it is handed. Height is replaced, not added to, and only beyond 110
    /// metres, so nearer ground keeps the height it came with.
    /// </summary>
    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        spot.Loose = 0.95f;
        // Full grass beyond 24 metres; nearer, the noise makes patches. A noise of 0.1 gives 0.3 +
        // 0.16 = 0.46 before smoothing.
        spot.Grass = outside > 24f ? 1f : Numbers.Smooth(0.3f + Lie.Noise(place, 21f, 3f, 4) * 1.6f);
        spot.Stain = Lie.Between(0.1f, 0.4f, Lie.Noise(place, 11f, 9f)) * 0.5f; // flints
        // The same 110 stands in the test and in the blend below. Change both together, or the
        // ground will jump where the hills begin.
        if (outside > 110f)
            spot.Height = Lie.Between(110f, 420f, outside) * (60f + Lie.Noise(place, 260f, 2f) * 90f); // downs
    }

    public override Color CoverAt(Vector2 place)
    {
        // Nearer than this the base class decides, so that the soil's own colours hold round the
        // arena. The fields therefore begin ten metres before the downs start to rise.
        if (Grounds.Outside(place, CornerRadius) < 100f)
            return base.CoverAt(place);
        var (field, isHedge) = Lie.Field(place);
        // Hedges are darkened grass. A field keeps one meadow colour throughout, since its number
        // picks it: field 6 gives 6 % 4 = 2, the third colour. Noise and rows then vary the
        // brightness.
        return isHedge
            ? Soil.Grass * 0.6f
            : meadows[field % meadows.Length] * (1f + Lie.Noise(place, 40f) * 0.3f + Lie.Rows(place, field) * 0.08f);
    }

    // Hammers on wedges, and the little engine's whistle.
    public override Signal Call()
    {
        // Three seconds of silence are the bed into which the sounds are mixed. The whistle comes
        // in at 1.15 and 1.45 seconds, after the last hammer blow has begun.
        var works = Signal
            .Silence(3f)
            .Add(Horns.Trumpets(0.25f, 932f, 1109f).LowPass(2600f), 1.15f, 0.5f)
            .Add(Horns.Trumpets(0.8f, 932f, 1109f).LowPass(2600f), 1.45f, 0.5f);
        // Blows start at 0, 0.34 and 0.68 seconds, at 520, 580 and 640. The result of Add is
        // dropped here, so the loop relies on Add changing works itself.
        for (int i = 0; i < 3; i++)
            works.Add(Knocks.Metal(520f + i * 60f, i + 1).Level(-14f), i * 0.34f);
        // The echo comes last so that hammers and whistle ring in the same space.
        return works.Echo(0.21f, 0.45f, 0.35f);
    }

    // Leads up the chalk steps, and off their top into the flooded floor.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(0f, -70f, 0f)
                    .On(20f)
                    .Over(ChalkSteps())
                    .ToZ(50f)
                    .Left(180f, 20f, bank: 5f)
                    .On(20f)
                    .Over(Gap(4.2f, 13f, Blocks))
                    .ToZ(-50f)
                    .Left(90f, 20f, bank: 3f)
                    .ToX(34f)
                    .Left(90f, 20f, bank: 3f)
                    .On(12f)
                    .Over(Cars(5))
                    .On(12f)
                    .On(26f)
                    .InMud(0.85f)
                    .On(8f)
                    .Over(Moguls(4))
                    .On(3f)
                    .Finish(12f)
            )
            .With(Backflip(), 30f, 52f)
            .With(Table(3f), -66f, -26f)
            .With(Lake(11f, 22f), 28f, -30f)
            .With(Donuts(), -64f, 44f)
            .With(Kicker(2.2f), 73f, -30f, halfWidth: 3.5f)
            .With(Row(0f, Breakables.Caravans[1]), 73f, -10f)
            .With(Skittles(), -20f, -46f)
            .With(Row(0f, Breakables.Crates), 73f, 26f)
            .With(Row(4f, Breakables.Privy, Breakables.Privy), -64f, -48f);

    // The rivals start face to face.
    protected override Course Drag() =>
        Course
            .Mirrored(
                new Way(68f, -68f, 270f)
                    .On(21f)
                    .Over(Moguls(3))
                    .ToX(29f)
                    .Right(135f, 18f)
                    .On(8f)
                    .Over(Steps(3, 0.8f))
                    .On(16f)
                    .Left(45f, 24f)
                    .Over(Ford(20f))
                    .ToZ(48f)
                    .Left(150f, 20f, bank: 3.5f)
                    .On(5f)
                    .Over(Table(1.6f))
                    .On(3f)
                    .Left(30f, 24f)
                    .On(6f)
                    .Finish(24f)
            )
            .With(Lake(16f, 14f), 56f, -36f)
            .With(Lake(16f, 14f), -56f, -36f)
            .With(Lake(11f, 16f), 0f, 62f);

    /// <summary>
    /// InMud applies to the leg just before it, which is why neighbouring On calls aren't merged:
    /// the first is the dry run-up, the second the muddy stretch. The with expressions copy an
    /// obstacle and change its Speed alone.
    /// </summary>
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(26f)
                .On(40f)
                .InMud(0.85f)
                .On(8f)
                .Over(Ford(36f) with { Speed = 90f })
                .On(48f)
                .On(32f)
                .PastMudOnLeft(0.9f, swerve: 40f)
                .On(44f)
                .Over(Table(1.8f) with { Speed = 85f })
                .On(44f)
                .On(34f)
                .PastMudOnRight(0.95f, swerve: 42f)
        );

    /// <summary>
    /// Four lanes run to and fro along x. Each half turn moves the next lane by twice its radius: z
    /// goes from -62 to -22, then 18, then 62. The lakes lie midway between lanes, at -42 and 40,
    /// so a change of radius means moving them too.
    /// </summary>
    protected override Course MudBog() =>
        Course
            .Along(
                new Way(-66f, -62f, 90f)
                    .On(24f)
                    .On(56f)
                    .InMud(0.85f)
                    .ToX(46f)
                    .Left(180f, 20f)
                    .InMud(0.85f)
                    .On(8f)
                    .Over(Steps(2, 0.8f))
                    .On(8f)
                    .On(36f)
                    .InMud(0.85f)
                    .ToX(-48f)
                    .Right(180f, 20f)
                    .InMud(0.9f)
                    .On(8f)
                    .Over(Ford(30f))
                    .On(8f)
                    .On(36f)
                    .InMud(0.9f)
                    .ToX(46f)
                    .Left(180f, 22f)
                    .InMud(0.9f)
                    .On(8f)
                    .On(50f)
                    .InMud(0.9f)
                    .On(8f)
                    .Finish(26f)
            )
            .With(Lake(30f, 10f), 0f, -42f)
            .With(Lake(26f, 10f), 10f, 40f);

    /// <summary>Four benches of the old face, and nothing behind the last but water.</summary>
    private static Obstacle ChalkSteps()
    {
        // Top is 4 * 9 + 5 = 41 metres, the distance to the lip, and with the pool the whole
        // obstacle takes 85. Freestyle starts it at z = -50, so it ends at 35 and leaves 15 metres
        // before the ToZ(50f) that follows.
        const float Tread = 9f,
            Rise = 1.25f,
            Top = Tread * 4f + 5f,
            Pool = 44f;
        // Two points a bench: its foot, and 3.6 metres on, one Rise higher. The second bench runs
        // from (9, 1.25) to (12.6, 2.5), and the level stretch up to 18 comes from the next
        // bench's first point.
        var stairs = Enumerable
            .Range(0, 4)
            .SelectMany(i => ((float, float)[])[(i * Tread, i * Rise), (i * Tread + 3.6f, (i + 1) * Rise)]);
        // The fourth bench stays level at 5 metres until 36, then the last 5 metres climb another
        // 0.8 to throw the truck off at 5.8.
        var profile = new Profile([.. stairs, (Top - 5f, Rise * 4f), (Top, Rise * 4f + 0.8f)]).WithLip(3f);
        // Built once and shared by both callbacks below, which must place it at the same spot or
        // the water and its dressing would part.
        Obstacle lake = Lake(17f, Pool / 2f, depth: 1.4f);
        return new Obstacle(Top + Pool, 42f)
        {
            IsJump = true,
            Dig = (ground, start, halfWidth) =>
            {
                // The lake goes first and the ramp after it, so that the ramp has the last word on
                // the ground near the lip. The centre is at 61 metres, two short of the middle of
                // the pool stretch, which tucks the water under the lip.
                lake.Dig!(ground, start.At(Top + Pool / 2f - 2f), halfWidth);
                ground.Ramp(start.Ahead(Top), halfWidth + 1.5f, profile);
            },
            Dress = (site, start, halfWidth) =>
            {
                lake.Dress!(site, start.At(Top + Pool / 2f - 2f), halfWidth);
                site.Flags(start.At(Top - 1f), halfWidth);
            },
        };
    }

    // A wall of sawn blocks holds the lip.
    private static void Blocks(Site site, Pose lip, float halfWidth)
    {
        // Handed to Gap as a callback, so the parameters must keep the shape that Gap calls.
        const float Apart = 3.5f,
            Layer = 1.7f; // metres
        Prop block = LimeWorks.Blocks(1);
        Pose wall = lip.At(1.6f).Turn(90f);
        // Covers the blocks as one body: two layers less 0.3 make 3.1 metres of height, and three
        // blocks side by side make 10.5 of length.
        var size = new Vector3(2.3f, 2f * Layer - 0.3f, 3f * Apart);
        // i % 3 picks the column and i / 3 the layer, in whole numbers. Block 4 is in the middle
        // of the upper layer, at height 1.5 and shifted by 0.1; the lower layer is sunk by 0.2.
        for (int i = 0; i < 6; i++)
            site.Add(block, wall.At((i % 3 - 1) * Apart, i / 3 * 0.1f), height: i / 3 * Layer - 0.2f);
        site.Deck(wall, size);
        site.Ground.Shade(wall.Place, new Vector2(size.X, size.Z), wall.Heading);
    }
}
