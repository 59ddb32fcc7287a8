/*
 * Dresses the mine arena: wall blocks, markers, loose furniture, and the surroundings that Build
 * sets round the ring. Build places stands, lights and screen directly, then calls Pit for the
 * terraced rock with its machines and HaulRoad for the cutting along the strip. Both hand RockAt
 * to the cliffs as their colouring function, and the bed colours also tint boulders. Heights and
 * distances in Pit depend on one another through PitFoot, FirstBench and the cliff profile, so a
 * change to one must be carried to the rest.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class CopperBowl
{
    /// <summary>
    /// The cliff starts PitFoot beyond the wall, and the truck lanes are measured from the same
    /// line. FirstBench is at once a height in the cliff profile and the level at which excavator
    /// and trucks stand.
    /// </summary>
    private const float PitFoot = 22f, // metres beyond the wall
        FirstBench = 9f; // metres up

    /// <summary>
    /// The order is the order of the strata, since RockAt blends each colour into the next and the
    /// last into the first. HaulRoad indexes the first four directly, so the list can't shrink
    /// below that.
    /// </summary>
    private static readonly Color[] beds =
    [
        Color.Hex(0xA8603E),
        Color.Hex(0xCFA070),
        Color.Hex(0x7E4230),
        Color.Hex(0xBC7A4E),
        Color.Hex(0xDCC098),
        Color.Hex(0x8E4E38),
    ];

    /// <summary>
    /// The painted band is slightly wider and longer than the concrete (0.84 against 0.8, 5.92
    /// against 5.9), so its faces stand proud instead of coinciding and flickering. The badge index
    /// comes out as 0 or 2, which leaves out colour 1.
    /// </summary>
    public override Prop Wall(SeededRandom random) =>
        new Prop()
            .Add(Coat.Concrete(0xD8BE9C).Times(random.Next(0.85f, 1f)), Block(0.4f, -0.3f, 0f, 0.8f, 2.7f, 5.9f))
            .Add(
                new Coat(LevelMaterials.Paint, Badge[random.Next(2) * 2], 4f),
                Block(0.38f, 1.5f, 0f, 0.84f, 0.95f, 5.92f)
            );

    public override Prop Marker(bool isOdd) => ShowThings.TyreMarker(isOdd ? Badge.Ink : Badge.Ground);

    public override Furniture[] Furnish() =>
        [
            new(Rocks.Boulder(1, new Vector3(6f, 4.5f, 7f), beds[3])),
            new(Vehicles.Digger(0xE8B020)),
            new(Rocks.Boulder(2, new Vector3(4f, 3f, 4.5f), beds[0])),
            new(MineWorks.OreCarts()),
            new(Rocks.Boulder(3, new Vector3(4f, 6f, 4f), Color.Hex(0x6FB0A0))),
            new(Breakables.TyrePiles),
        ];

    public override Breakable[] Trifles => [Breakables.RustyDrum, Breakables.TealDrum];

    public override Furniture Curio() => new(Curios.Dinosaur());

    public override void Build(Site site)
    {
        site.Stand(new Pose(87f, 0f, 0f), 84f, 13);
        site.Stand(new Pose(-87f, 0f, 180f), 84f, 13);
        // A heading h mirrored across the middle line is 180 - h, so -45 in the east becomes 225
        // in the west, just as 0 becomes 180 for the two long stands.
        foreach (int side in (int[])[-1, 1])
            site.Stand(new Pose(side * 75f, 75f, side > 0 ? -45f : 225f), 40f, 9, hasRoof: false);
        site.Onlookers(new Pose(-18f, 88f, -90f), 44f, 3f, height: 2.3f);
        // The platform under the onlookers: its height of 2.3 equals the height they are given,
        // and its 46 m leave a margin round their 44 m. Move both together.
        site.Add(new Prop().Add(Structure, Block(2f, 0f, 0f, 5f, 2.3f, 46f)), -18f, 87f, -90f);
        site.Floodlights(
            26f,
            (92f, 50f),
            (-92f, 50f),
            (88f, -56f),
            (-88f, -56f),
            (46f, 92f),
            (-50f, 92f),
            (30f, -92f),
            (-30f, -92f)
        );
        site.Marshals();
        site.BigScreen(30f, 93f);
        site.Flock(new Vector3(10f, 74f, 100f), 7, 44f, 4.2f, Color.Hex(0x2C2220)); // vultures
        Pit(site);
        HaulRoad(site);
    }

    private void Pit(Site site)
    {
        // Pairs of distance from the pit's foot and height. Steep faces alternate with nearly flat
        // benches: the first bench runs from 4 m to 26 m out. The sign and the headframe below
        // repeat the bench heights 23 and 52, and would float or sink if only the profile changed.
        site.Cliff(
            Grounds.Horseshoe(PitFoot, CornerRadius),
            [
                (0f, 0f),
                (4f, FirstBench),
                (26f, FirstBench + 0.5f),
                (31f, 23f),
                (40f, 24f),
                (45f, 37f),
                (54f, 38f),
                (59f, 52f),
                (68f, 53f),
                (74f, 68f),
                (100f, 70f),
                (170f, 0f),
            ],
            RockAt
        );

        var excavator = new Pose(22f, 122f, -100f);
        site.Add(MineWorks.Excavator(), excavator, height: FirstBench);
        // Carries the hub from the excavator's own axes into the world: turn it by the heading,
        // add the place, then lift it to the bench. The hub ends up at 17 + 9 = 26 m, where the
        // boom ends.
        Vector3 hub =
            Turned(excavator.Heading).Rotate(MineWorks.WheelHub) + excavator.Place.MapXZ() + Vector3.UnitY * FirstBench;
        // The wheel is modelled to turn about its own z, which would point along the boom; the
        // extra 90 degrees lay its axle across it.
        site.AddSpinning(MineWorks.BucketWheel(), hub, Turned(excavator.Heading + 90f), -9f);

        // The buckets reach 14 m from the hub, so the dust rises from the wheel's lowest point, at
        // 12 m.
        site.Smoke(new Pose(hub.XZ(), 0f), hub.Y - 14f, 4.5f, Soil.Loose.WithAlpha(0.4f)); // dust, where it bites

        // The haul trucks go up one side of the bench and down the other, all day.
        Prop hauler = MineWorks.HaulTruck();
        // Offsets of 8 m and 17 m both fall on the flat bench between 4 m and 26 m of the profile.
        Way inner = Grounds.Horseshoe(PitFoot + 8f, CornerRadius),
            outer = Grounds.Horseshoe(PitFoot + 17f, CornerRadius);
        // Out along the inner lane, back along the outer one, and at last the first point again,
        // which closes the round.
        Vector3[] round =
        [
            .. Lane(inner, 0.13f, 0.4f),
            .. Lane(outer, 0.4f, 0.13f),
            inner.At(inner.Length * 0.13f).Place.MapXZ() + Vector3.UnitY * FirstBench,
        ];
        // The truck's front is along z, so -7 puts the dust at its tail.
        var dust = new LevelPlan.Plume(new Vector3(0f, 1f, -7f), 1.8f, Soil.Loose.WithAlpha(0.3f));
        for (int i = 0; i < 3; i++)
        {
            site.AddTravelling(hauler, round, metresPerSecond: 10f, along: i * 130f, dust);
            // Two of the three passes also add a truck on the other side of the pit, with X
            // negated. That makes five trucks, all drawn from one prop.
            if (i < 2)
                site.AddTravelling(
                    hauler,
                    [.. round.Select(point => point with { X = -point.X })],
                    metresPerSecond: 9f,
                    along: i * 170f,
                    dust
                );
        }
        site.Add(Signs.Hoarding(Signs.Name(44f), 3f, Structure), new Pose(-70f, 137f, -108f), height: 23f);
        site.Add(MineWorks.Headframe(), new Pose(172f, 60f, 20f), 1.3f, height: 52f);
    }

    /// <summary>
    /// Samples 17 evenly spaced points, as i / 16 runs from 0 to 1 inclusive. With from greater
    /// than to, the points run backwards: from 0.4 to 0.13 the middle one lies at 0.265.
    /// </summary>
    private static Vector3[] Lane(Way way, float from, float to) =>
        [
            .. Enumerable
                .Range(0, 17)
                .Select(i =>
                    way.At(way.Length * Numbers.Lerp(from, to, i / 16f)).Place.MapXZ() + Vector3.UnitY * FirstBench
                ),
        ];

    // The strip is the road by which the ore went out: a cutting, with the conveyor beside it.
    private void HaulRoad(Site site)
    {
        (float, float)[] cutting = [(0f, 0f), (5f, 11f), (13f, 12f), (18f, 24f), (40f, 26f), (75f, 0f)];
        // The two ways run in opposite directions, so that one profile serves both sides and rises
        // away from the strip on each.
        site.Cliff(new Way(52f, -400f, 0f).On(230f), cutting, RockAt);
        site.Cliff(new Way(-36f, -150f, 180f).On(200f), cutting, RockAt);
        Prop span = new Prop()
            .Add(Structure, Truss(new(0f, 9f, 0f), new(0f, 9f, 30f), 2.2f), Sheds.Legs(8f, 3f, 2f))
            .Thinned(0.5f);
        // The step equals the length of a span, so the seven spans join without gaps from z = -360
        // to z = -150.
        for (float z = -360f; z < -150f; z += 30f)
            site.Add(span, 28f, z);
        site.Add(Sheds.Hall(18f, 16f, 26f, Coat.Sheet(0xA86A44), Coat.Sheet(0x8A8680)), 36f, -138f);
        site.Add(MineWorks.Headframe(), -38f, -376f, 180f);
        site.Add(MineWorks.HaulTruck(), 36f, -410f, -20f);
        site.Floodlights(18f, (-22f, -200f), (-22f, -280f), (-22f, -440f), (22f, -440f));
        Prop[] rubble = [.. Enumerable.Range(0, 4).Select(i => Rocks.Boulder(i, new Vector3(4f, 3f, 5f), beds[i]))];
        Prop[] juniper =
        [
            .. Enumerable.Range(0, 3).Select(i => Plants.DistantTree(i, 4f + i, 5f, Color.Hex(0x6C7044))),
        ];
        // A place is a map position, so its Y is the world's z: the trees grow only towards the
        // strip's end of the arena.
        site.Woods(juniper, 12f, (place, outside) =>
            outside is > 60f and < 420f && place.Y < -60f ? 0.12f + Lie.Noise(place, 60f) * 0.5f : 0f
        );
        site.Woods(rubble, 9f, (place, outside) => outside is > 9f and < 30f && MathF.Abs(place.Y) > 60f ? 0.3f : 0f);
    }

    private Color RockAt(Vector3 point, float level)
    {
        // One bed is 5.5 m thick, and the noise shifts the layers up and down so that they aren't
        // ruled lines. The whole part of the result picks the bed, and the fraction says how far
        // it has passed into the next. At 5.5 the colour is a mix of the last bed and the first.
        float bed = Numbers.Repeat(point.Y / 5.5f + Lie.Noise(point.XZ(), 70f) * 2f, beds.Length);
        Color rock = Color.Lerp(
            beds[(int)bed % beds.Length],
            beds[((int)bed + 1) % beds.Length],
            Numbers.Smooth(bed % 1f)
        );
        // Height counts 2.2 times in the noise, which flattens the copper veins, and the share of
        // z in both coordinates slants them.
        float vein = Lie.Between(
            0.13f,
            0.27f,
            Lie.Noise(new Vector2(point.X + point.Z * 0.7f, point.Y * 2.2f + point.Z * 0.3f), 26f, 5f)
        );
        // The vein covers at most three quarters of the rock colour. Loose soil goes on last, so
        // where level is 1 it hides rock and vein alike.
        return Color.Lerp(Color.Lerp(rock, Color.Hex(0x3CA898), vein * 0.75f), Soil.Loose, level) * 0.9f;
    }
}
