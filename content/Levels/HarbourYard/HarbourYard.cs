/*
 * Describes the harbour as a venue: its light and soil, the shape of its land, and the ways for
 * its events. Land is asked for one place at a time and fills in the spot. The course methods
 * chain stretches, turns and obstacles along a Way; two of the obstacles take their form here,
 * ContainerRun, which digs earth and stands containers in it, and Cargo, which is handed to Gap as
 * its filling.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using static FOZ.Content.Levels.Obstacles;

namespace FOZ.Content.Levels;

/// <summary>A container terminal on a clear morning, with earth trucked in over its concrete.</summary>
public sealed partial class HarbourYard() : Venue("Harbour Yard", 2)
{
    /// <summary>
    /// Land drops the ground at Quay, and Waterfront sets wall, water, ships and cranes by it, so
    /// they have to move together through this one value.
    /// </summary>
    private const float Quay = 116f, // z of its edge
        SeaLevel = -2.2f; // metres below the quay

    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x2A74D0), SkyLow: Color.Hex(0xC4DCF0), Bounce: Color.Hex(0x84827C))
        {
            Sun = (Color.Hex(0xFFEED6), 3.7f),
            SunAt = (31f, -48f),
            Clouds = (Color.Hex(0xFFFFFF), 0.2f),
            Haze = (Color.Hex(0xB0CAE2), 0.0014f),
            SkyStrength = 1.1f,
            Banks = 0.6f,
        };

    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x64564A),
            Loose: Color.Hex(0x8E8C86),
            Slope: Color.Hex(0x7C6E60),
            Mud: Color.Hex(0x443B34)
        )
        {
            Grain = "Concrete",
            Puddles = 0.45f,
            Grass = Color.Hex(0x4E6444),
            DryGrass = Color.Hex(0x6A7650),
            Stain = Color.Hex(0x505256),
            Relief = 1f,
            RutDepth = 0.035f,
            DeepWater = Color.Hex(0x16425C),
            ShallowWater = Color.Hex(0x3C6070),
        };

    public override Badge Badge { get; } =
        new(
            Color.Hex(0x1E4C7C),
            Color.Hex(0xF2F2EE),
            Color.Hex(0xE0402C),
            "HEAVY CARGO",
            "M50 0 A12 12 0 0 1 56 22 L56 30 L72 30 L72 40 L56 40 L56 82 Q76 78 80 64 L70 64 L86 46 L100 66 L92 65 Q84 94 50 100 Q16 94 8 65 L0 66 L14 46 "
                + "L30 64 L20 64 Q24 78 44 82 L44 40 L28 40 L28 30 L44 30 L44 22 A12 12 0 0 1 50 0 Z M50 7 A5 5 0 0 0 50 17 A5 5 0 0 0 50 7 Z"
        );

    public override float CornerRadius => 12f;
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(30f, 6f, 14f), new(-4f, 26f, 130f));
    public override Coat Structure => Coat.Painted(0x6F879C);

    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        const float Slab = 12f;
        // The slabs are centred on multiples of 12, and fromJoint is the distance to the nearest
        // edge on each axis. For x 17.8 the slab is 1 with its centre at 12, so the edge is 6 -
        // 5.8 = 0.2 m away, which counts as a joint.
        Vector2 slab = Vector2.Round(place / Slab),
            fromJoint = new Vector2(Slab / 2f) - Vector2.Abs(place - slab * Slab);
        bool isJoint = outside < 0f && MathF.Min(fromJoint.X, fromJoint.Y) < 0.3f;
        spot.Loose = 1f;
        spot.Stain = isJoint
            ? 1f
            : Numbers.Repeat(slab.X * 0.37f + slab.Y * slab.X * 0.23f + slab.Y * 0.61f, 1f) * 0.3f
                + Lie.Between(0.22f, 0.5f, Lie.Noise(place, 8f)) * 0.5f;

        // Beyond the bay, and behind the town, there are hills.
        float hills = MathF.Max(
            Lie.Between(430f, 640f, place.Y),
            Lie.Between(330f, 700f, MathF.Max(MathF.Abs(place.X), -place.Y - 240f))
        );
        // The sea bed lies at -8, which is 5.8 m below SeaLevel. Towards the sea the hills begin
        // at z 430, on land at 330 to either side or at z -570, since 570 - 240 = 330.
        spot.Height = (place.Y > Quay ? -8f : 0f) + hills * (30f + Lie.Ridges(place, 420f) * 70f);
        spot.Grass = Numbers.Clamp01(hills * 8f);
    }

    // A ship that wants to leave.
    public override Signal Call() =>
        Signal
            .Silence(3f)
            .Add(Horns.Trumpets(0.6f, 87f, 110f, 175f))
            .Add(Horns.Trumpets(1.5f, 87f, 110f, 175f), 0.75f)
            .LowPass(1100f)
            .Echo(0.4f, 0.3f, 0.3f);

    // Leads over the roofs of the containers, and back across the yard.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(-52f, -68f, 0f)
                    .On(22f)
                    .Over(ContainerRun())
                    .ToZ(50f)
                    .Right(90f, 18f, bank: 3f)
                    .ToX(36f)
                    .Right(90f, 18f, bank: 3f)
                    .On(20f)
                    .Over(Gap(3.4f, 10f, Cargo))
                    .ToZ(-48f)
                    .Right(180f, 20f, bank: 4f)
                    .On(14f)
                    .Over(Cars(5))
                    .On(14f)
                    .Over(Ford(24f, depth: 1.4f))
                    .On(6f)
                    .Finish(10f)
            )
            .With(Backflip(), -26f, 28f)
            .With(Table(2.4f), -18f, -46f)
            .With(Donuts(), -14f, 8f)
            .With(Hill(2.4f), 34f, -10f, halfWidth: 3f)
            .With(Skittles(), 34f, 32f)
            .With(Row(9f, Breakables.Crates, Breakables.Crates), -10f, 46f)
            .With(Row(0f, Breakables.Crates), 73f, 0f)
            .With(Kicker(2f), -73f, -20f, halfWidth: 3.5f)
            .With(Row(0f, Breakables.Caravans[0]), -73f, -2f);

    /// <summary>
    /// ToX ends a straight at a fixed x however long its obstacles are, so the turns stay in place.
    /// Each pair of turns shifts the way by 24 + 6 + 24 = 54 m along z: from -54 to 0, and on to
    /// 54.
    /// </summary>
    protected override Course Drag() =>
        Course.Abreast(
            new Way(-68f, -54f, 90f)
                .On(44f)
                .Over(Table(1.7f))
                .ToX(43f)
                .Left(90f, 24f)
                .On(6f)
                .Left(90f, 24f)
                .On(14f)
                .Over(Ford(26f))
                .On(10f)
                .Over(Rollers(3))
                .ToX(-43f)
                .Right(90f, 24f)
                .On(6f)
                .Right(90f, 24f)
                .On(14f)
                .Over(Cars(3))
                .On(36f)
                .Finish(38f)
        );

    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(28f)
                .On(40f)
                .InMud(0.75f)
                .On(8f)
                .Over(Ford(30f) with { Speed = 95f })
                .On(42f)
                .On(40f)
                .PastMudOnRight(0.85f, swerve: 34f)
                .On(40f)
                .Over(Table(1.3f) with { Speed = 88f })
                .On(44f)
                .On(40f)
                .PastMudOnLeft(0.85f, swerve: 34f)
        );

    /// <summary>
    /// Two On calls in a row differ from one long one: merging them would change which stretch the
    /// next InMud comes after.
    /// </summary>
    protected override Course MudBog() =>
        Course.Along(
            new Way(64f, -68f, 0f)
                .On(24f)
                .On(50f)
                .InMud(0.7f)
                .On(10f)
                .ToZ(46f)
                .InMud(0.7f)
                .Left(90f, 18f)
                .InMud(0.7f)
                .ToX(-46f)
                .Left(90f, 18f)
                .InMud(0.7f)
                .On(20f)
                .InMud(0.7f)
                .Left(90f, 18f)
                .On(8f)
                .On(40f)
                .InMud(0.75f)
                .On(6f)
                .Right(180f, 20f)
                .InMud(0.75f)
                .On(6f)
                .Over(Rollers(3))
                .On(6f)
                .On(14f)
                .InMud(0.8f)
                .Finish(16f)
        );

    /// <summary>
    /// A run up a ship's ramp, along two storeys of containers, off a lip onto one storey, and down again. Earth lies
    /// against its sides, where a truck would otherwise get its front wheels onto it, but not the others.
    /// </summary>
    private static Obstacle ContainerRun()
    {
        const float Up = 24f,
            Roof = Docks.Length * 2f,
            Down = 14f,
            Length = Up + Roof * 2f + Down,
            Width = Docks.Width * 4f,
            Low = Docks.Height,
            High = Low * 2f,
            Lip = 4f,
            Ledge = 0.4f; // of the earth, beside the run
        // The earth stays under the steel: at 11 m the plate is about 2.36 high and the earth 2.1.
        // WithLip makes it break off after its last point, at 14.5, from where it falls to 0
        // within about 1.2 m.
        var upEarth = new Profile((0f, 0f), (3f, 0.35f), (11f, 2.1f), (14.5f, 2.9f)).WithLip();
        // Measured backwards from the far end. The earth climbs beside the ramp, stays 0.2 m under
        // the lower roof from 15 on, and ends at 37.5, half a metre short of the upper storey.
        // Without WithLip it would run on level past that point.
        var downEarth = new Profile((0f, 0f), (12f, 2f), (15f, Low - 0.2f), (Down + Roof - 0.5f, Low - 0.2f)).WithLip();
        return new Obstacle(Length, 56f)
        {
            IsJump = true,
            Dig = (ground, start, _) =>
                ground
                    .Ramp(start.Ahead(Up), Width / 2f + Ledge, upEarth, sideSlope: 1f)
                    .Ramp(start.At(Length).Turn(180f).Ahead(Down + Roof), Width / 2f + Ledge, downEarth, sideSlope: 1f),
            Dress = (site, start, _) =>
            {
                // Four stacks stand end to end, with their middles at 30, 42, 54 and 66 m: two of
                // two storeys, then two of one. isEven keeps their roofs level, to fit the decks
                // below.
                for (int i = 0; i < 4; i++)
                    site.Add(
                        Docks.Stack(site.Random, 4, i < 2 ? 2 : 1, isEven: true),
                        start.At(Up + (i + 0.5f) * Docks.Length),
                        height: 0f
                    );
                site.Deck(start.At(Up + Roof / 2f), new Vector3(Width, High, Roof));
                site.Deck(start.At(Up + Roof * 1.5f), new Vector3(Width, Low, Roof));
                site.Ground.Cover(start, Length, Width + 2f * Ledge);
                Ramp(start, Up, -0.05f, High);
                // The lip ends at 48 m, exactly where the upper storey does. It rises from 5.2 to
                // 6.2, so the roof beyond it lies 3.6 m lower.
                Ramp(start.At(Up + Roof - Lip), Lip, High, High + 1f);
                Ramp(start.At(Length).Turn(180f), Down, -0.05f, Low);

                void Ramp(Pose foot, float length, float from, float to)
                {
                    // The plate and the slope come from the same numbers, so they can't drift
                    // apart. A from of -0.05 sinks the foot a little, which avoids a step at its
                    // front edge.
                    site.Add(Docks.Ramp(length, Width, to - from), foot, height: from);
                    site.Slope(foot, length, Width, from, to);
                }
            },
        };
    }

    // The lower container has sunk in. Without it, the upper one would be low enough for front wheels to get onto it.
    private static void Cargo(Site site, Pose lip, float halfWidth)
    {
        const float Above = 0.5f; // metres
        // The middle lies 1.55 m beyond the lip; less half a width of 1.25 m, that leaves 0.3 m of
        // air before the container, which lies across the way.
        Pose across = lip.At(1.55f).Turn(90f);
        // Its top lies at 0.5, right where the upper one begins, and the other 2.1 m are below
        // ground level.
        site.Add(Docks.Container(0x2C5C8C), across.At(0.1f, 0.05f), height: Above - Docks.Height);
        site.Add(Docks.Container(0xD8A020), across, height: Above);
        // One block covers both, from the ground to 0.5 + 2.6 = 3.1 m, and leaves out the lower
        // one's small offset.
        site.Deck(across, new Vector3(Docks.Width, Above + Docks.Height, Docks.Length));
        site.Ground.Shade(across.Place, new Vector2(Docks.Width, Docks.Length), across.Heading);
    }
}
