/*
 * Defines the look, ground, sound and four courses of the mine arena. The colour sets are built
 * once per venue and read again by the scenery, while Land is a function of place that fills in
 * one ground spot at a time. The courses are chains of legs, each starting where the last ended,
 * with obstacles laid over the way or set beside it. Freestyle opens with HaulTruckJump, which
 * pairs dug earth with a tipped truck from MineWorks and must keep the two in line.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>An open-pit mine that has become an arena, under a late sun.</summary>
public sealed partial class CopperBowl() : Venue("Copper Bowl", 1)
{
    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x3474C0), SkyLow: Color.Hex(0xD8D2C4), Bounce: Color.Hex(0xA06E48))
        {
            Sun = (Color.Hex(0xFFD9AC), 4.2f),
            SunAt = (30f, -68f),
            Clouds = (Color.Hex(0xF6E4D2), 0.3f),
            Haze = (Color.Hex(0xDCB494), 0.0016f),
            Banks = 0.9f,
            Motes = new(0.024f, new(1.1f, 0f, 0.6f), Color.Hex(0xF0C8A0), Color.Hex(0xD8A880)),
        };

    /// <summary>
    /// Loose is more than a ground colour: the dust of the trucks and the excavator takes it with a
    /// lower alpha, and RockAt lays it over the cliffs.
    /// </summary>
    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x74503E),
            Loose: Color.Hex(0xB08662),
            Slope: Color.Hex(0x96603F),
            Mud: Color.Hex(0x58392A)
        )
        {
            Puddles = 0.3f,
            Grass = Color.Hex(0x7C7A50),
            DryGrass = Color.Hex(0xA08F5C),
            Stain = Color.Hex(0x5E9C8C),
            DeepWater = Color.Hex(0x0F7474),
            ShallowWater = Color.Hex(0x4EA08E),
        };

    /// <summary>
    /// The emblem is path data on a field 100 wide: a stepped pit, and above it a disc of radius 22
    /// round (50, 28). The disc needs two half arcs, since an arc that ends where it starts draws
    /// nothing.
    /// </summary>
    public override Badge Badge { get; } =
        new(
            Color.Hex(0x12807E),
            Color.Hex(0xF6ECD8),
            Color.Hex(0xE58A3A),
            "DIG DEEP, FLY HIGH",
            "M0 44 L18 44 L18 58 L30 58 L30 72 L42 72 L42 84 L58 84 L58 72 L70 72 L70 58 L82 58 L82 44 L100 44 L92 98 L8 98 Z "
                + "M50 6 A22 22 0 0 1 50 50 A22 22 0 0 1 50 6 Z"
        );

    /// <summary>
    /// The cliff and both haul lanes are bent with this radius too, so changing it moves the round
    /// of the trucks.
    /// </summary>
    public override float CornerRadius => 40f;
    /// <summary>
    /// From.Y counts from the ground, as PlaceCameras adds the ground's height to it, while Aim is
    /// used as it stands. Aim lies on the excavator that Pit places, so moving that machine calls
    /// for a new Aim.
    /// </summary>
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(-22f, 5f, 22f), new(4f, 22f, 118f));
    public override Coat Structure => Coat.Painted(0x9A6A4C);

    /// <summary>
    /// Writes into the spot it is given. Loose, Stain and Grass are set at every place, but Height
    /// only beyond 120 m; nearer in, the height already in the spot stays.
    /// </summary>
    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        spot.Loose = 0.85f + Lie.Noise(place, 14f, 2f);
        // Noise below 0.2 leaves no stain and noise above 0.42 gives the full 0.55, so the green
        // comes in patches with bare ground between.
        spot.Stain = Lie.Between(0.2f, 0.42f, Lie.Noise(place, 19f, 6f, 3)) * 0.55f; // green copper
        // The first 10 m beyond the wall stay bare; farther out grass covers at most 0.7.
        spot.Grass = outside > 10f ? Lie.Between(0.05f, 0.4f, Lie.Noise(place, 30f)) * 0.7f : 0f;
        // The first factor grows from 0 at 120 m to 1 at 300 m, so the hills rise gradually. The
        // narrow noise band from 0.04 to 0.13 gives steep sides between low ground and flat tops:
        // at 300 m the height is 8 m below the band and 8 + 75 = 83 m above it.
        if (outside > 120f)
            spot.Height =
                Lie.Between(120f, 300f, outside)
                * (8f + Lie.Between(0.04f, 0.13f, Lie.Noise(place, 210f, 2f, 3)) * 75f); // mesas
    }

    // The siren before a blast, and the blast.
    public override Signal Call() =>
        Signal
            .Saw(3f, time => 330f + 290f * MathF.Min(1f, time * 1.4f))
            .LowPass(1900f)
            .Gain(Envelope.Hold(0.15f, 1.1f, 0.3f))
            .Gain(0.35f)
            .Add(
                Signal.Noise(1.6f, 4).Gain(Envelope.Hit(0.004f, 0.3f)).LowPass(Envelope.Slide(2400f, 140f, 0.5f)),
                1.4f,
                3f
            )
            .Echo(0.27f, 0.4f, 0.3f);

    // Leads off the back of the haul truck, round the wall, and through the green pool.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(6f, -68f, 0f)
                    .On(40f)
                    .Over(HaulTruckJump())
                    .ToZ(48f)
                    .Left(180f, 21f, bank: 5f)
                    .On(12f)
                    .Over(Ford(30f, depth: 1.4f))
                    .On(14f)
                    .Over(Table(2f))
                    .ToZ(-48f)
                    .Left(90f, 20f)
                    .ToX(24f)
                    .Left(90f, 22f, bank: 3f)
                    .On(12f)
                    .Over(Cars(5))
                    .On(14f)
                    .On(22f)
                    .InMud(0.7f)
                    .On(8f)
                    .Finish(12f)
            )
            .With(Backflip(), 26f, 30f)
            .With(Table(2.4f), -64f, -20f)
            .With(Hill(3f), -16f, -44f, halfWidth: 3f)
            .With(Donuts(), -14f, 16f)
            .With(Kicker(2.2f), 68f, -30f)
            .With(Row(5f, Breakables.Caravans[0], Breakables.Caravans[2]), 68f, -10f)
            .With(Skittles(), 26f, -22f)
            .With(Row(7f, Breakables.Crates, Breakables.Privy), 66f, 28f);

    /// <summary>
    /// Drawn for the east lane only; Mirrored adds the western twin, so the way must keep to
    /// positive x. It goes up at x = 8, turns with radius 28 to come down at x = 64, and turns with
    /// radius 14 to go up again at x = 36. ToZ ends a straight at a fixed z, so the obstacles
    /// before it can change length without moving the bends.
    /// </summary>
    protected override Course Drag() =>
        Course.Mirrored(
            new Way(8f, -66f, 0f)
                .On(44f)
                .Over(Table(1.8f))
                .ToZ(42f)
                .Right(180f, 28f, bank: 3f)
                .On(14f)
                .Over(Cars(3))
                .On(12f)
                .Over(Rollers(3))
                .ToZ(-42f)
                .Right(180f, 14f, bank: 2f)
                .On(16f)
                .Over(Table(1.3f))
                .On(8f)
                .Finish(36f)
        );

    // The first hole pulls drivers who don't steer towards the middle: at the wall they would miss the mud that slows
    // them before the pond, and roll over there.
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(56f)
                .On(36f)
                .PastMudBetweenLanes(0.8f, swerve: 32f)
                .On(44f)
                .Over(Table(1.2f) with { Speed = 88f })
                .On(32f)
                .On(44f)
                .InMud(0.85f)
                .On(8f)
                .Over(Ford(28f, depth: 0.5f) with { Speed = 90f })
                .On(46f)
                .On(36f)
                .PastMudOnRight(0.85f, swerve: 32f)
        );

    /// <summary>
    /// InMud applies to the leg laid just before it, which is why straights are split: On(24) stays
    /// dry and the On(46) after it is mud. The way winds in an S: east along z = -50, west along z
    /// = 2, and east again along z = 56. ToX(-40) takes up whatever length the hill uses, so the
    /// last two bends stay in place.
    /// </summary>
    protected override Course MudBog() =>
        Course.Along(
            new Way(-58f, -50f, 90f)
                .On(24f)
                .On(46f)
                .InMud(0.65f)
                .On(8f)
                .On(20f)
                .InMud(0.65f)
                .Left(90f, 24f)
                .InMud(0.65f)
                .On(6f)
                .Left(90f, 22f)
                .On(30f)
                .InMud(0.7f)
                .On(8f)
                .Over(Hill(1.8f))
                .On(8f)
                .ToX(-40f)
                .InMud(0.7f)
                .Right(90f, 24f)
                .InMud(0.7f)
                .On(8f)
                .Right(90f, 22f)
                .On(52f)
                .InMud(0.75f)
                .On(18f)
                .Finish(26f)
        );

    /// <summary>A haul truck has tipped its body against a heap of ore, and the body is the ramp.</summary>
    private static Obstacle HaulTruckJump()
    {
        // Earth, Back, Body, Crest and Down are lengths along the way; Foot and Lip are heights of
        // the truck's floor. The body reaches from 7 m to 20 m, and the landing begins at 30 m,
        // which leaves a gap of 10 m. The heap is 1.3 m high at 7.4 m, just under the floor's 1.34
        // m there, so wheels pass from earth to steel without a step; it then falls to nothing
        // beneath the body.
        const float Earth = 7f,
            Back = 4f,
            Body = 13f,
            Foot = 1.2f,
            Lip = 5.8f,
            Crest = 30f,
            Down = 34f;
        // The length covers the gap and the whole landing, 30 + 34 = 64 m, so the next leg starts
        // on level ground.
        return new Obstacle(Crest + Down, 70f)
        {
            IsJump = true,
            Dig = (ground, start, halfWidth) =>
                ground
                    .Ramp(
                        start.Ahead(Earth + Back),
                        halfWidth,
                        new Profile((0f, 0f), (Earth / 2f, 0.25f), (Earth + 0.4f, Foot + 0.1f), (Earth + Back, 0f))
                    )
                    .Ramp(start.Ahead(Crest + Down), halfWidth + 2f, Landing(Crest, 3.4f, Down)),
            Dress = (site, start, halfWidth) =>
            {
                site.Add(MineWorks.TippedHaulTruck(Body, Foot, Lip), start.At(Earth), height: 0f);
                // Takes the same pose, length, foot and lip as the truck above, so that slope and
                // visible floor coincide. Change them together.
                site.Slope(start.At(Earth), Body, MineWorks.BodyWidth, Foot, Lip);
                // The flags stand just past the crest, at the edge of a landing that is 2 m wider
                // on each side than the way.
                site.Flags(start.At(Crest + 1.6f), halfWidth + 2f);
            },
        };
    }
}
