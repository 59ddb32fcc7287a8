/*
 * Defines the venue's light, colours, ground and four courses. Land shapes one spot of ground at a
 * time, flat salt near the arena and rocky hills from 300 m out. Each course is a chain of calls
 * on a Way, which lays pieces end to end; headings count from +z towards +x. Freestyle also needs
 * OverAirliner, which takes a plain gap jump, has Airliner put the body into it and adds banks of
 * salt at the body's ends.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>A strip on a dry lake where old airliners are put out to rest, in the hard light of noon.</summary>
public sealed partial class Saltline() : Venue("Saltline", 4)
{
    /// <summary>
    /// Airliner uses both for the body's place and its deck, OverAirliner for the banks, so a
    /// change here moves them together.
    /// </summary>
    private const float AirlinerFromLip = 2.7f,
        AirlinerHalfWidth = 1.7f; // metres

    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x1E66CC), SkyLow: Color.Hex(0xC8E2F6), Bounce: Color.Hex(0xC8CACC))
        {
            Sun = (Color.Hex(0xFFF8EC), 2.5f),
            SunAt = (54f, 70f),
            Clouds = (Color.Hex(0xFFFFFF), 0.08f),
            Haze = (Color.Hex(0xB4D0EE), 0.0012f),
            Ambient = 0.8f,
            Contrast = 0.2f,
            Banks = 0.5f,
            Motes = new(0.02f, new(2.2f, 0.05f, 0.9f), Color.Hex(0xFFFFFF)),
        };

    /// <summary>
    /// Grass and DryGrass hold the colours of rock, since Land raises spot.Grass only on the hills.
    /// </summary>
    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x84807A),
            Loose: Color.Hex(0xC6C3BA),
            Slope: Color.Hex(0xB4B0A8),
            Mud: Color.Hex(0x5C5852)
        )
        {
            Grain = "Salt",
            Grass = Color.Hex(0x7A7484),
            DryGrass = Color.Hex(0x9A8E88),
            Stain = Color.Hex(0x80888E),
            Relief = 1.5f,
            Rubber = 0.8f,
            RutDepth = 0.025f,
            DeepWater = Color.Hex(0x1C6A8C),
            ShallowWater = Color.Hex(0x86C2C8),
        };

    public override Badge Badge { get; } =
        new(
            Color.Hex(0x16181C),
            Color.Hex(0xFAFAF6),
            Color.Hex(0x62BCEC),
            "FLAT OUT",
            "M50 0 Q57 6 57 18 L57 36 L100 62 L100 72 L57 60 L56 82 L70 92 L70 100 L50 95 L30 100 L30 92 L44 82 L43 60 L0 72 L0 62 L43 36 L43 18 Q43 6 50 0 Z"
        );

    /// <summary>
    /// Looks up and outwards past the airliner that Build parks at (-16, 116), so moving that one
    /// changes this view.
    /// </summary>
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(-36f, 5f, 34f), new(10f, 20f, 124f));
    public override Coat Structure => Coat.Painted(0xC4CAD0);

    /// <summary>
    /// Fills in one spot, with outside as the distance that decides what it gets. The seams follow
    /// the lines where either of two noises passes through zero: the smaller absolute value is tiny
    /// only there, and the reversed limits 0.04 and 0.005 turn tiny values into strong stain. They
    /// add to the broad stain set before, so they must come after it.
    /// </summary>
    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        spot.Loose = 1f;
        spot.Stain = Lie.Between(0f, 0.4f, Lie.Noise(place, 40f, 2f, 3)) * 0.5f;
        // The crust has dried into plates. Their seams are thin and faint: broad dark ones would pass for shadows.
        if (outside < 12f)
            spot.Stain +=
                Lie.Between(
                    0.04f,
                    0.005f,
                    MathF.Min(MathF.Abs(Lie.Noise(place, 5f, 1f, 1)), MathF.Abs(Lie.Noise(place, 5.7f, 6f, 1)))
                ) * 0.4f;
        // Nearer than this the height is left as it came, so the courses lie on level ground.
        if (outside < 300f)
            return;
        // The first factor starts from nothing at 300 m, so the hills rise out of the flat without
        // a step, and it is full from 520 m. The 8 lifts even the places between ridges.
        spot.Height = Lie.Between(300f, 520f, outside) * (8f + Lie.Ridges(place, 330f, 3f) * 120f);
        // A height of 2.5 m gives half cover, 5 m and more gives full cover, so the salt fades
        // into rock at the foot of the hills.
        spot.Grass = Numbers.Clamp01(spot.Height / 5f); // bare rock, in the colours that grass has elsewhere
    }

    // A jet goes over, low.
    public override Signal Call() =>
        Signal
            .Noise(3f, 9)
            .BandPass(Envelope.Slide(3200f, 380f, 2.4f), 1.1f)
            .Add(Signal.Noise(3f, 5).LowPass(220f), 0f, 1.5f)
            .Add(Signal.Sine(3f, time => 2300f - 900f * Numbers.Smooth((time - 0.8f) / 0.7f)), 0f, 0.05f)
            .Gain(Envelope.Hit(1.1f, 0.6f));

    // Leads from corner to corner, over an airliner.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(-64f, -64f, 45f)
                    .On(54f)
                    .Over(OverAirliner())
                    .On(22f)
                    .Right(135f, 17f, bank: 5f)
                    .On(22f)
                    .Over(Table(2.6f))
                    .ToZ(-50f)
                    .Right(90f, 20f, bank: 3f)
                    .On(14f)
                    .Over(Cars(5))
                    .ToX(-46f)
                    .Right(90f, 22f)
                    .On(24f)
                    .Over(Ford(30f, depth: 1.4f))
                    .On(24f)
                    .InMud(0.7f)
                    .On(8f)
                    .Finish(14f)
            )
            .With(Backflip(), 0f, 44f)
            .With(Gap(3f, 9f), -40f, 4f)
            .With(Donuts(), 40f, -6f)
            .With(Donuts(), -20f, 44f)
            .With(Hill(2.6f), 8f, -42f, 90f)
            .With(Skittles(), 46f, -28f)
            .With(Kicker(2.2f), 6f, 70f, 90f)
            .With(Row(5f, Breakables.Caravans[0], Breakables.Caravans[1]), 26f, 70f, 90f)
            .With(Row(0f, Breakables.Crates), -16f, -48f, 90f);

    /// <summary>
    /// The turns of 180 degrees with a radius of 15 m set the lanes 30 m apart, at x = 68, 38 and
    /// 8, all on one side of x = 0; Mirrored supplies the opponent's. ToZ ends a straight at a
    /// coordinate, so the turns stay put when an obstacle before them changes length.
    /// </summary>
    protected override Course Drag() =>
        Course.Mirrored(
            new Way(68f, -66f, 0f)
                .On(42f)
                .Over(Table(2.2f))
                .ToZ(52f)
                .Left(180f, 15f, bank: 3f)
                .On(22f)
                .Over(Cars(4))
                .On(16f)
                .Over(Table(1.2f))
                .ToZ(-52f)
                .Right(180f, 15f, bank: 2f)
                .On(26f)
                .Over(Gap(2.4f, 8f))
                .On(18f)
                .Finish(42f)
        );

    /// <summary>
    /// OnTheStrip hands over the way to build on, so neither a start nor a Finish is given here.
    /// Mud belongs to the piece just before it, which is why some straights are split: joining
    /// On(30f) and On(40f) would spread the mud over all 70 m.
    /// </summary>
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(70f)
                .On(36f)
                .PastMudOnLeft(0.8f, swerve: 42f)
                .On(60f)
                .On(36f)
                .PastMudOnRight(0.8f, swerve: 42f)
                .On(44f)
                .Over(Table(1.5f) with { Speed = 105f })
                .On(30f)
                .On(40f)
                .InMud(0.8f)
        );

    /// <summary>
    /// Runs round the edge, then up the middle, with the mud value growing from 0.75 to 0.85.
    /// ToZ(42f) and a turn of 24 m put the second leg at z = 66. The last Left and Right of 40
    /// degrees cancel out in heading but shift the way sideways by about 12 m, from x = 14 to about
    /// x = 2.
    /// </summary>
    protected override Course MudBog() =>
        Course.Along(
            new Way(-66f, -66f, 0f)
                .On(24f)
                .On(60f)
                .InMud(0.75f)
                .ToZ(42f)
                .Right(90f, 24f)
                .InMud(0.75f)
                .On(24f)
                .InMud(0.75f)
                .On(10f)
                .Over(Table(1.4f))
                .ToX(42f)
                .Right(90f, 24f)
                .InMud(0.8f)
                .On(24f)
                .InMud(0.8f)
                .On(10f)
                .ToZ(-38f)
                .InMud(0.8f)
                .Right(180f, 26f)
                .On(8f)
                .Left(40f, 26f)
                .InMud(0.85f)
                .Right(40f, 26f)
                .InMud(0.85f)
                .On(20f)
                .InMud(0.85f)
                .On(8f)
                .Finish(18f)
        );

    /// <summary>
    /// The airliner is longer than the ramp is wide. Salt lies against its ends, so that trucks that miss the ramp drive
    /// over them.
    /// </summary>
    private static Obstacle OverAirliner()
    {
        // Height goes into both Gap and LipOf below; were they to differ, the banks would miss the
        // body. Banks reach from 7.5 to 17.5 m off the middle, just past the deck's end at 17 m.
        const float Height = 5.2f,
            BankLength = 9f,
            BankHalfWidth = 5f,
            BesideRamp = 12.5f; // metres from the middle of the ramp to that of a bank
        // Gentle at first, then steeper: 0.8 m up after 3.6 m, 3 m up after 9 m, a little below
        // the deck's 3.2 m.
        var bank = new Profile((0f, 0f), (BankLength * 0.4f, 0.8f), (BankLength, 3f)).WithLip();
        Obstacle jump = Gap(Height, 15f, Airliner);
        // The copy differs only in Dig, which calls the Dig of the unchanged jump first. Without
        // that call the banks would replace the ramps instead of joining them.
        return jump with
        {
            Dig = (ground, start, halfWidth) =>
            {
                jump.Dig!(ground, start, halfWidth);
                // Measured from the start of the obstacle, this is the place that Airliner reaches
                // from the lip.
                Pose airliner = start.At(LipOf(Height) + AirlinerFromLip);
                // Four banks, one from the front and one from behind at each end of the body. Each
                // starts 1.7 + 9 = 10.7 m from the body's middle line and rises towards it, ending
                // at its side.
                foreach (float side in (float[])[-BesideRamp, BesideRamp])
                foreach (float turn in (float[])[0f, 180f])
                    ground.Ramp(
                        airliner.At(0f, side).Turn(turn).At(-AirlinerHalfWidth - BankLength).Ahead(BankLength),
                        BankHalfWidth,
                        bank
                    );
            },
        };
    }

    /// <summary>
    /// Gap receives this as a callback and supplies the pose of the lip.
    /// </summary>
    private static void Airliner(Site site, Pose lip, float halfWidth)
    {
        // The quarter turn lays the body across the track, so the deck's 34 m run from side to
        // side and its 3.4 m along the jump.
        Pose across = lip.At(AirlinerFromLip).Turn(90f);
        site.Add(Airfield.Airliner(0xD8402A, isWhole: false), across, height: -0.7f);
        site.Deck(across, new Vector3(AirlinerHalfWidth * 2f, 3.2f, 34f));
        // The radius of 20 m covers the 17 m from the middle of the deck to its ends.
        site.Ground.Take(across.Place, 20f);
    }
}
