/*
 * Describes a flooded farmland venue: its light, soil, badge, terrain, call and the courses for
 * each kind of event. A course is a chain of legs on a Way, each starting where the last one
 * ended, with obstacles put over it and others set beside it. InMud applies to the leg just before
 * it, which is why straights are often split into several On calls. BrokenBridge is built here
 * from a lake and three bridge spans, and Boat fills the gaps of two courses. Building the scenery
 * draws on FloodLevel, Structure and the badge's accent as well.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>Farmland that the river has taken, in the last light before the storm.</summary>
public sealed partial class Riverbend() : Venue("Riverbend", 7)
{
    /// <summary>
    /// Half a metre below y = 0. Land shapes the country round the arena partly below and partly
    /// above this height, so changing it moves the shoreline.
    /// </summary>
    private const float FloodLevel = -0.5f;

    /// <summary>
    /// Built once for each venue, as are Soil and Badge, whereas Showpiece and Structure make their
    /// value again at each read.
    /// </summary>
    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x3C4C68), SkyLow: Color.Hex(0xEADC8C), Bounce: Color.Hex(0x6C6850))
        {
            Sun = (Color.Hex(0xFFF0C8), 3.6f),
            SunAt = (23f, -58f),
            Clouds = (Color.Hex(0x464E60), 0.74f),
            Haze = (Color.Hex(0x96987C), 0.002f),
            Ambient = 1.9f,
            Fill = Color.Hex(0x606468),
            Contrast = 0.2f,
            Banks = 1f,
            Motes = new(0.035f, new(3.4f, -0.2f, 1.6f), Color.Hex(0xA8A050), Color.Hex(0x746838), Color.Hex(0xC8B468)), // leaves before the storm
        };

    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x665850),
            Loose: Color.Hex(0x968A72),
            Slope: Color.Hex(0x726046),
            Mud: Color.Hex(0x4E4230)
        )
        {
            HasReeds = true,
            Puddles = 0.65f,
            Wetness = 0.4f,
            Relief = 1.9f,
            RutDepth = 0.085f,
            Grass = Color.Hex(0x54663C),
            DryGrass = Color.Hex(0x7E8244),
            Stain = Color.Hex(0x5A5038),
            DeepWater = Color.Hex(0x4E4A2C),
            ShallowWater = Color.Hex(0x6C6038),
        };

    /// <summary>
    /// The emblem's path is drawn in a box of 100 by 100: a zigzag from the top down to 68, over a
    /// waved band that fills the full width below it. The accent, the third colour, is also used
    /// for the stakes along the arena.
    /// </summary>
    public override Badge Badge { get; } =
        new(
            Color.Hex(0x3C4426),
            Color.Hex(0xF4F0DA),
            Color.Hex(0xEAD23C),
            "COME HELL OR HIGH WATER",
            "M44 0 L72 0 L58 24 L76 24 L36 68 L46 38 L28 38 Z M0 74 Q12 62 25 74 Q37 86 50 74 Q62 62 75 74 Q87 86 100 74 L100 88 Q87 100 75 88 "
                + "Q62 76 50 88 Q37 100 25 88 Q12 76 0 88 Z"
        );

    /// <summary>
    /// Aimed close to the steamer, which Build places at x = -4, z = 112. If she is moved, this has
    /// to follow.
    /// </summary>
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(22f, 6f, 40f), new(-8f, 13f, 114f));
    public override Coat Structure => Coat.Timber(0x84785E);

    /// <summary>
    /// Fills in one spot of ground from its place and its distance outside the arena. Only what is
    /// assigned here changes, so within 14 m the spot keeps the height it came with.
    /// </summary>
    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        spot.Loose = 0.9f;
        // Beyond 6 m the grass is full. Nearer, noise makes patches of it, leaning towards grass,
        // since noise of 0 still gives 0.66 before smoothing.
        spot.Grass = outside > 6f ? 1f : Numbers.Smooth(0.66f + Lie.Noise(place, 18f, 6f) * 1.7f);
        spot.Stain = Lie.Between(0f, 0.3f, Lie.Noise(place, 10f, 2f)) * 0.7f; // silt
        // The first part fades in from 14 to 26 m, so the ground does not break off at the arena's
        // edge. From there on broad noise sets heights between -2 and 1.4; with the water at -0.5,
        // the higher patches become islands. The second part adds hills between 300 and 560 m out,
        // about 26 high, more or less by noise, which close off the horizon.
        if (outside > 14f)
            spot.Height =
                Lie.Between(14f, 26f, outside) * (Lie.Between(0.1f, 0.36f, Lie.Noise(place, 120f, 3f)) * 3.4f - 2f)
                + Lie.Between(300f, 560f, outside) * (26f + Lie.Noise(place, 280f) * 44f);
    }

    // Thunder, and the steamer's bell.
    public override Signal Call() =>
        Signal
            .Noise(3.4f, 2)
            .LowPass(Envelope.Slide(4200f, 170f, 0.7f))
            .Gain(Envelope.Hit(0.006f, 0.9f))
            .Gain(time => 0.35f + Numbers.Noise(time * 9f, 3f))
            .Drive(2f)
            .Add(
                Signal.Noise(1.8f, 3).Gain(Envelope.Fall(0.002f)).Resonate(Mode.Metal(410f, 8, 1.2f, 6)).Level(-24f),
                1.4f
            )
            .Reverb(2f, 0.35f);

    // Leads over what the flood has left of the bridge, then through all that it has left behind.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(-44f, -70f, 0f)
                    .On(34f)
                    .Over(BrokenBridge())
                    .ToZ(48f)
                    .Right(180f, 22f, bank: 5f)
                    .On(6f)
                    .On(28f)
                    .InMud(0.9f)
                    .On(12f)
                    .Over(Table(2.6f))
                    .ToZ(-48f)
                    .Left(180f, 22f, bank: 4f)
                    .On(10f)
                    .Over(Ford(30f, depth: 1.4f))
                    .On(14f)
                    .Over(Gap(3.2f, 10f, Boat))
                    .On(3f)
                    .Finish(10f)
            )
            .With(Backflip(), 22f, 50f)
            .With(Cars(5), 68f, -20f, halfWidth: 5f)
            .With(Hill(2.8f), 22f, -30f, halfWidth: 3f)
            .With(Donuts(), 22f, 22f)
            .With(Lake(10f, 16f), 68f, 36f)
            .With(Row(0f, Breakables.BaleWall), -22f, -50f)
            .With(Row(0f, Breakables.Caravans[0]), -22f, 40f)
            .With(Row(3.2f, Breakables.Hurdle, Breakables.Hurdle, Breakables.Hurdle), 68f, -44f)
            .With(Skittles(), -68f, -44f);

    // The course winds as the river does.
    protected override Course Drag() =>
        Course.Abreast(
            new Way(-58f, -68f, 0f)
                .On(40f)
                .Over(Gap(2.8f, 9f, Boat))
                .ToZ(44f)
                .Right(135f, 22f)
                .On(10f)
                .Over(Ford(28f))
                .On(6f)
                .On(20f)
                .InMud(0.6f)
                .On(6f)
                .Right(135f, 20f)
                .Left(180f, 22.5f)
                .On(7f)
                .Over(Logs(3))
                .ToX(38f)
                .Left(90f, 30f)
                .On(14f)
                .Over(Table(2f))
                .On(12f)
                .Finish(32f)
        );

    // The mud lies right before the pond: a truck that fell into the pond from the rollers would come out of it askew,
    // and off its lane.
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(36f)
                .Over(Rollers(3, 0.35f) with { Speed = 65f })
                .On(14f)
                .On(36f)
                .InMud(0.85f)
                .On(8f)
                .Over(Ford(32f) with { Speed = 90f })
                .On(56f)
                .On(44f)
                .PastMudBetweenLanes(1f, swerve: 48f)
                .On(54f)
                .On(48f)
                .PastMudBetweenLanes(1f, swerve: 48f)
        );

    /// <summary>
    /// The course winds inwards, always turning right. It runs up x = -68, turns along z = 68,
    /// comes down x = 68 and back along z = -66, then turns up x = -32 and ends along z = 14. ToZ
    /// and ToX go to a fixed coordinate and take up whatever length the obstacles before them
    /// leave, so they must still lie ahead when a leg is lengthened. The mud grows from 0.9 through
    /// 0.95 to 1 on the way in.
    /// </summary>
    protected override Course MudBog() =>
        Course
            .Along(
                new Way(-68f, -66f, 0f)
                    .On(22f)
                    .On(60f)
                    .InMud(0.9f)
                    .ToZ(46f)
                    .Right(90f, 22f)
                    .InMud(0.9f)
                    .On(20f)
                    .InMud(0.9f)
                    .On(8f)
                    .Over(Ford(30f))
                    .On(8f)
                    .ToX(46f)
                    .InMud(0.9f)
                    .Right(90f, 22f)
                    .InMud(0.9f)
                    .On(8f)
                    .Over(Logs(3))
                    .On(8f)
                    .On(48f)
                    .InMud(0.95f)
                    .ToZ(-46f)
                    .Right(90f, 20f)
                    .InMud(0.95f)
                    .On(26f)
                    .InMud(0.95f)
                    .On(6f)
                    .Over(Moguls(4))
                    .ToX(-14f)
                    .Right(90f, 18f)
                    .InMud(1f)
                    .On(36f)
                    .InMud(1f)
                    .On(8f)
                    .Right(90f, 18f)
                    .InMud(1f)
                    .On(16f)
                    .InMud(1f)
                    .On(6f)
                    .Finish(24f)
            )
            .With(Lake(20f, 13f), 20f, -26f)
            .With(Lake(26f, 11f), 0f, 40f);

    /// <summary>
    /// The near span has reared up, the middle one is gone, and the far one lies slanting in the bank. Silt has piled up
    /// against their sides, where a truck would otherwise get its front wheels onto the bridge, but not the others.
    /// </summary>
    private static Obstacle BrokenBridge()
    {
        // Lengths run along the track, and the four add up to 65. The road climbs from the ground
        // to Low over Approach and on to Lip over Span, a slope of 4 in 11, or 20 degrees. Beyond
        // the gap it comes down from Landing over Far, at less than 5 degrees. The landing is 3 m
        // lower than the lip.
        const float Width = 11f,
            Approach = 10f,
            Span = 11f,
            Low = 1.6f,
            Lip = 5.6f,
            Gap = 10f,
            Far = 34f,
            Landing = 2.6f,
            Slab = 1f,
            Ledge = 0.4f; // of the silt, beside the spans
        // Never placed as an obstacle of its own; only its Dig and Dress are borrowed, for the
        // water in the gap.
        Obstacle river = Lake(26f, 11f);
        // Pairs of distance and height that stay below the road, so the silt does not come through
        // it: at 9 it is 1.2 against 1.43, at 14.5 it is 2.75 against 3.24. It falls to 0 at 19,
        // before the lip at 21, so the raised end stands free. If Low, Lip, Approach or Span
        // change, check these numbers again.
        var nearSilt = new Profile((0f, 0f), (9f, 1.2f), (12f, 2.1f), (14.5f, 2.75f), (19f, 0f));
        // Runs from the far foot towards the gap and ends 1 m short of it, at 2.35 where the road
        // is at about 2.52.
        var farSilt = new Profile((0f, 0f), (Far - 1f, Landing - 0.25f)).WithLip();
        return new Obstacle(Approach + Span + Gap + Far, 70f)
        {
            IsJump = true,
            Dig = (ground, start, halfWidth) =>
            {
                // The middle of the gap, 10 + 11 + 5 = 26 along. Dress uses the same point, and
                // the two must agree or the water would miss its bed. The river is dug first, and
                // the ramps then work on ground that already has the hollow.
                river.Dig!(ground, start.At(Approach + Span + Gap / 2f), halfWidth);
                // Both strips reach 5.5 + 0.4 = 5.9 to each side, so a ledge of silt shows beside
                // the road. The second starts at the end of the obstacle and faces back, because
                // its profile is measured from that foot.
                ground
                    .Ramp(start.Ahead(Approach + Span), Width / 2f + Ledge, nearSilt, sideSlope: 1f)
                    .Ramp(
                        start.At(Approach + Span + Gap + Far).Turn(180f).Ahead(Far),
                        Width / 2f + Ledge,
                        farSilt,
                        sideSlope: 1f
                    );
            },
            Dress = (site, start, halfWidth) =>
            {
                river.Dress!(site, start.At(Approach + Span + Gap / 2f), halfWidth);
                // Starting at -0.1 sinks the edge of the road into the ground, so that trucks meet
                // no step. The next span begins at Low, where this one ends.
                Lay(start, Approach, -0.1f, Low);
                Lay(start.At(Approach), Span, Low, Lip);
                // Laid backwards from the far end, so that, like the others, it rises from its
                // foot.
                Lay(start.At(Approach + Span + Gap + Far).Turn(180f), Far, -0.1f, Landing);

                // Lays one span from its lower end: the model, the sloping surface and the piers
                // beneath. It relies on site and halfWidth from the call to Dress, and all steps
                // take the same foot, length and heights, so that what is seen and what is driven
                // on match.
                void Lay(Pose foot, float length, float from, float to)
                {
                    site.Add(RiverWorks.FallenSpan(length, Width, from, to), foot, height: 0f);
                    site.Slope(foot, length, Width, from, to, Slab);
                    // Covers the same width as the ramps in Dig, 11 + 2 * 0.4 = 11.8.
                    site.Ground.Cover(foot, length, Width + 2f * Ledge);
                    // The piers are upright: trucks that fell into the gap would get stuck under a leaning end.
                    const int Piers = 4;
                    // Each pier fills a quarter of the span and is as high as the road at the
                    // quarter's lower end, less 0.1, so it does not poke through. For the span
                    // from 1.6 to 5.6 the heights are 1.5, 2.5, 3.5 and 4.5. Without the cast, i /
                    // Piers would be 0 for all of them.
                    for (int i = 0; i < Piers; i++)
                        site.Deck(
                            foot.At((i + 0.5f) * length / Piers),
                            new Vector3(Width, Numbers.Lerp(from, to, (float)i / Piers) - 0.1f, length / Piers)
                        );
                }
            },
        };
    }

    /// <summary>
    /// Handed to Gap as what lies in it, hence the signature. The turn by 90 degrees lays the boat
    /// across the track. It is 2.8 m wide, so with its centre 1.9 past the lip it begins half a
    /// metre beyond it.
    /// </summary>
    private static void Boat(Site site, Pose lip, float halfWidth) =>
        site.AddSolid(RiverWorks.Boat(0x3C7C8C, freeboard: 1.8f), lip.At(1.9f).Turn(90f), isDriven: true);
}
