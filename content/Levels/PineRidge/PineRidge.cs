/*
 * Describes one venue, a logging camp, by overriding what Venue asks for: light, soil, badge,
 * terrain, sound and courses. Land sets the cover and height of the ground at a point, and the
 * courses then lay their obstacles along a Way. In those chains On adds a distance, Left and Right
 * turn by degrees on a radius, and ToX and ToZ run to a fixed coordinate. Flume and LogLorry
 * belong to the Freestyle course: one returns an Obstacle that shapes the ground and dresses it,
 * the other fills the gap of a jump.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>A logging camp high in the firs, in the mist after rain.</summary>
public sealed partial class PineRidge() : Venue("Pine Ridge", 3)
{
    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x8CA2AC), SkyLow: Color.Hex(0xC6D2CE), Bounce: Color.Hex(0x4A5040))
        {
            Sun = (Color.Hex(0xFFE8BC), 3.4f),
            SunAt = (32f, 74f),
            Clouds = (Color.Hex(0xD4DCDA), 0.7f),
            Haze = (Color.Hex(0xA6BCBA), 0.0042f),
            HazeHeight = 45f,
            Ambient = 1.5f,
            Contrast = 0.34f,
            Motes = new(0.018f, new(0.1f, -0.35f, 0.1f), Color.Hex(0xE8F0EC)),
        };

    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x5A4A3E),
            Loose: Color.Hex(0x8A7660),
            Slope: Color.Hex(0x66584A),
            Mud: Color.Hex(0x44382E)
        )
        {
            HasReeds = true,
            Puddles = 0.55f,
            Wetness = 0.35f,
            Relief = 2f,
            RutDepth = 0.08f,
            Grass = Color.Hex(0x3E5C34),
            DryGrass = Color.Hex(0x667842),
            Stain = Color.Hex(0xC8A468),
            DeepWater = Color.Hex(0x1C2E2A),
            ShallowWater = Color.Hex(0x4A4A38),
        };

    /// <summary>
    /// The path is a fir in a box of 100 by 100, y downwards and symmetrical about x = 50: the
    /// branch tip at 94 86 has its partner at 6 86. An edit on one side needs its mirror on the
    /// other.
    /// </summary>
    public override Badge Badge { get; } =
        new(
            Color.Hex(0x1F4E38),
            Color.Hex(0xF0E8D2),
            Color.Hex(0xE8862A),
            "TIMBER!",
            "M50 0 L70 30 L60 30 L82 58 L68 58 L94 86 L57 86 L57 100 L43 100 L43 86 L6 86 L32 58 L18 58 L40 30 L30 30 Z"
        );

    public override float CornerRadius => 26f;
    /// <summary>
    /// Aims close to the lumberjack, whom BigJack stands at (86, 97), and somewhat below the middle
    /// of his 38 metres. Move the two together.
    /// </summary>
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(8f, 5f, 24f), new(78f, 17f, 90f));
    public override Coat Structure => Coat.Timber(0x8A6C50);

    /// <summary>
    /// Writes into the spot it is handed. Within 28 metres the height isn't touched, so the arena
    /// keeps what it came with.
    /// </summary>
    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        spot.Loose = 0.9f;
        // Noise breaks up the grass in the first 8 metres alone. The start of 0.62 leaves little
        // bare: a noise of -0.2 still gives 0.26 before smoothing.
        spot.Grass = outside > 8f ? 1f : Numbers.Smooth(0.62f + Lie.Noise(place, 16f, 2f) * 1.8f);
        spot.Stain = outside > 8f ? 0f : Lie.Between(0.12f, 0.36f, Lie.Noise(place, 13f, 8f)) * 0.8f; // sawdust
        // Two layers add up: hills that begin at 28 metres and sharp ridges that join in from 130.
        // The 28 stands in the test and in the blend, and both must change together or a step
        // appears in the ground.
        if (outside > 28f)
            spot.Height =
                Lie.Between(28f, 200f, outside) * (42f + Lie.Noise(place, 130f) * 50f)
                + Lie.Between(130f, 420f, outside) * Lie.Ridges(place, 380f) * 190f;
    }

    // A saw bites, and the mill's whistle answers.
    public override Signal Call() =>
        Signal
            .Saw(3f, time => 70f + 95f * MathF.Abs(MathF.Sin(MathF.Min(time, 1.2f) * 4.2f)))
            .Drive(4f)
            .BandPass(900f, 0.8f)
            .Gain(Envelope.Hold(0.03f, 1.15f, 0.15f))
            .Add(Horns.Trumpets(1.1f, 587f, 740f, 880f).LowPass(2200f), 1.3f, 0.8f)
            .Echo(0.33f, 0.35f, 0.3f);

    // Leads down the flume, over the log lorry and through the mill pond.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(50f, -68f, 0f)
                    .On(28f)
                    .Over(Flume())
                    .On(10f)
                    .Over(Logs(3))
                    .ToZ(46f)
                    .Left(180f, 22f, bank: 4.5f)
                    .On(22f)
                    .Over(Gap(3.8f, 11f, LogLorry))
                    .ToZ(-48f)
                    .Right(180f, 21f, bank: 4f)
                    .On(26f)
                    .InMud(0.8f)
                    .On(8f)
                    .Over(Ford(28f, depth: 1.4f))
                    .On(8f)
                    .Over(Table(1.8f))
                    .On(3f)
                    .Finish(10f)
            )
            .With(Backflip(), -62f, 36f)
            .With(Cars(5), -62f, -30f, halfWidth: 5f)
            .With(Hill(2.6f), -15f, 10f, halfWidth: 3f)
            .With(Donuts(), 27f, 30f)
            .With(Kicker(2f), 26f, -44f)
            .With(Row(5f, Breakables.Caravans[0], Breakables.Caravans[1]), 26f, -26f)
            .With(Row(4f, Breakables.Privy, Breakables.Privy, Breakables.Privy), -62f, 14f)
            .With(Row(0f, Breakables.Crates), -15f, -24f);

    /// <summary>
    /// Mirrored lays the second lane, so one is enough here. It climbs at x = 8, comes back at x =
    /// 68, and finishes at x = 34. The turns of 40, 80 and 40 degrees on one radius cancel out: the
    /// lane returns to x = 68 with its heading unchanged, after about 57 metres, which leaves some
    /// 11 before the ToZ(-48f).
    /// </summary>
    protected override Course Drag() =>
        Course.Mirrored(
            new Way(8f, -68f, 0f)
                .On(42f)
                .Over(Table(2f))
                .ToZ(36f)
                .Right(90f, 28f, bank: 2.5f)
                .ToX(50f)
                .Right(90f, 18f, bank: 2.5f)
                .On(6f)
                .Over(Logs(3))
                .ToZ(20f)
                .Right(40f, 22f)
                .Left(80f, 22f)
                .InMud(0.6f)
                .Right(40f, 22f)
                .ToZ(-48f)
                .Right(180f, 17f, bank: 2.5f)
                .On(12f)
                .Over(Rollers(3))
                .On(16f)
                .Finish(34f)
        );

    /// <summary>
    /// Mud lies on the left first and on the right later, so the swerve is asked for both ways.
    /// InMud and PastMud act on the leg just before them, which is why On calls stand in pairs.
    /// Speed is overridden on copies, so the same obstacles keep their own speed in other courses.
    /// </summary>
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(44f)
                .On(40f)
                .InMud(0.7f)
                .On(20f)
                .Over(Rollers(3, 0.3f) with { Speed = 70f })
                .On(44f)
                .On(38f)
                .PastMudOnLeft(0.85f, swerve: 38f)
                .On(42f)
                .Over(Table(1.4f) with { Speed = 85f })
                .On(42f)
                .On(38f)
                .PastMudOnRight(0.9f, swerve: 38f)
        );

    /// <summary>
    /// Four lanes along z, at x = -62, -20, 20 and 60, each half turn moving by twice its radius.
    /// The opening weave of 30, 60 and 30 degrees ends on the line it began on, 72 metres further,
    /// at about z = 30, and has to stay short of the ToZ(46f).
    /// </summary>
    protected override Course MudBog() =>
        Course.Along(
            new Way(-62f, -66f, 0f)
                .On(24f)
                .Right(30f, 36f)
                .InMud(0.7f)
                .Left(60f, 36f)
                .InMud(0.7f)
                .Right(30f, 36f)
                .ToZ(46f)
                .Right(180f, 21f)
                .InMud(0.75f)
                .On(6f)
                .Over(Logs(3))
                .On(6f)
                .On(44f)
                .InMud(0.75f)
                .ToZ(-44f)
                .Left(180f, 20f)
                .InMud(0.8f)
                .On(8f)
                .Over(Hill(2f))
                .On(8f)
                .On(44f)
                .InMud(0.8f)
                .ToZ(44f)
                .Right(180f, 20f)
                .InMud(0.8f)
                .On(14f)
                .Finish(26f)
        );

    /// <summary>The trough down which logs once went to the mill: planked, and with walls to swing between.</summary>
    private static Obstacle Flume()
    {
        // Half is the distance from the middle to the rim, so the trough is 20 metres wide between
        // rims that are 4.4 high.
        const float Length = 54f,
            Half = 10f,
            Rim = 4.4f,
            RimWidth = 2.4f; // trucks would get stuck on a narrower one, with a wheel in the air on either side
        return new Obstacle(Length, 55f)
        {
            IsJump = true,
            Dig = (ground, start, _) =>
                ground.Along(start.Ahead(Length), Half + 7f, (float along, float side, ref GroundSpot spot) =>
                {
                    // Both ends fade in over 13 metres, measured from whichever end is nearer, so
                    // that trucks can drive in and out. The cross position stops at 1, which makes
                    // the rim flat.
                    float ends = Lie.Between(0f, 13f, MathF.Min(along, Length - along)),
                        up = MathF.Min(MathF.Abs(side) / Half, 1f);
                    // The cube keeps the floor shallow and the sides steep: 5 metres from the
                    // middle gives 0.125 * 4.4 = 0.55, and 10 gives the full 4.4. Past the flat
                    // rim the bank drops one metre for each metre outwards.
                    float height = (up * up * up * Rim - MathF.Max(0f, MathF.Abs(side) - Half - RimWidth)) * ends;
                    // The middle line and the ground beyond the bank come out at zero or less and
                    // stay as they were, rather than being dug down.
                    if (height <= 0f)
                        return;
                    // Blends from the ground already there, and replaces it fully once the fade
                    // has reached a third. Close to the ends the old height still shows through,
                    // which avoids a step.
                    spot.Height = Numbers.Lerp(spot.Height, height, Numbers.Clamp01(ends * 3f));
                    spot.Grass = 0f;
                    spot.IsTaken = true;
                }),
            Dress = (site, start, _) =>
            {
                // Boards begin 3 metres in, and 24 rows of 2 metres take them to 51, 3 short of
                // the end. They lie 0.09 above the ground so that it doesn't show through. The
                // whole division by 6 gives six rows one shade, like a plank, and column * 5
                // shifts the joints from column to column: in column 0 the shade changes at row 6,
                // in column 1 at row 1. Brightness runs from 0.74 to 0.95.
                site.Drape(
                    LevelMaterials.Boards,
                    start.At(3f),
                    26,
                    24,
                    new Vector2(0.8f, 2f),
                    above: 0.09f,
                    (column, row) =>
                        Color.Hex(0xB08C62) * (0.74f + (column * 7 + (row + column * 5) / 6 * 11) % 7 * 0.035f)
                );
                // A log on either rim, 11.2 metres from the middle, which is halfway across the
                // flat part. It is 24 metres shorter than the flume, to stay off the fading ends.
                foreach (int side in (int[])[-1, 1])
                    site.Add(Plants.Log(Length - 24f, 0.5f, 2), start.At(Length / 2f, side * (Half + RimWidth / 2f)));
            },
        };
    }

    // The exhaust, which stands out above the load, would stop trucks that fall short and hold them on the lip.
    private static void LogLorry(Site site, Pose lip, float halfWidth)
    {
        // The height trucks can land on, chosen by hand; the model's bounds would take in the
        // exhaust as well.
        const float Load = 2.8f; // metres
        Prop lorry = Sawmill.LogLorry();
        Pose across = lip.At(1.8f).Turn(90f);
        // The footprint is taken from the lorry as it stands crosswise, so the deck and the shade
        // follow if the model changes.
        Footprint room = Site.FootprintOf(lorry.Bounds, across);
        site.Add(lorry, across);
        // The ground's height under the lorry is added to the load: on ground at 0.5 the deck's
        // height is 3.3.
        site.Deck(room.Middle, new Vector3(room.Size.X, Load + site.At(across.Place).Y, room.Size.Y));
        site.Ground.Shade(room.Middle.Place, room.Size, across.Heading);
    }
}
