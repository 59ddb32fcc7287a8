/*
 * Supplies the props that dress the level and places everything round its middle. The overrides
 * from Wall to Curio only hand over props, while Build puts stands, lights, birds and scenery into
 * the Site it is given, then leaves the rest to one helper per area. Each helper makes its props
 * first and reuses them where it can. Lane and Neighbours draw from the shared site.Random, so
 * their order within Build affects what they get.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class Homestead
{
    private static readonly Color oakGreen = Color.Hex(0x5F7636),
        poplarGreen = Color.Hex(0x6B7E3C);

    // Barn boards on posts.
    public override Prop Wall(SeededRandom random) =>
        new Prop()
            .Add(
                Coat.Boarded(random.Chance(0.75f) ? 0xA8402Au : 0xE4D8BEu).Times(random.Next(0.85f, 1.05f)),
                Block(0.1f, -0.3f, 0f, 0.2f, 2.6f, 6f)
            )
            .Add(
                Coat.Boarded(0xE9DFC8),
                Block(0.1f, 2.3f, 0f, 0.45f, 0.14f, 6f),
                Block(0f, -0.3f, -2.9f, 0.3f, 2.6f, 0.22f)
            );

    /// <summary>
    /// Odd and even markers alternate between a bale and tyres.
    /// </summary>
    public override Prop Marker(bool isOdd) => isOdd ? FarmThings.SmallBale() : ShowThings.TyreMarker(Badge.Ink);

    public override Furniture[] Furnish() =>
        [
            new(Plants.Tree(31, 11f, oakGreen, isNear: true), Trunk: 0.9f),
            new(Breakables.BaleStack),
            new(FarmThings.Tractor().Thinned(0.16f)),
            new(Breakables.BaleStack),
            new(Plants.Tree(32, 9f, poplarGreen, isNear: true), Trunk: 0.8f),
            new(Breakables.HayWagon),
            new(Breakables.TyrePiles),
        ];

    /// <summary>
    /// Builds a new array on each read. The churn is listed twice, so it makes up two of the three
    /// entries.
    /// </summary>
    public override Breakable[] Trifles => [Breakables.MilkChurn, Breakables.MilkChurn, Breakables.Sacks];

    public override Furniture Curio() => new(Curios.ScarecrowsTruck());

    public override void Build(Site site)
    {
        // One stand on each side, 87 m from the middle: +x, +z, -x and -z, with headings a quarter
        // turn apart. The last two are smaller, without a roof, and get a lower value for full.
        site.Stand(new Pose(87f, -14f, 0f), 64f, 8);
        site.Stand(new Pose(-22f, 87f, -90f), 48f, 7);
        site.Stand(new Pose(-87f, -30f, 180f), 40f, 5, hasRoof: false, full: 0.65f);
        site.Stand(new Pose(46f, -87f, 90f), 32f, 5, hasRoof: false, full: 0.65f);
        site.Floodlights(20f, (90f, -56f), (90f, 26f), (14f, 90f), (-56f, 90f), (-90f, 2f), (-70f, -86f));
        site.Marshals();
        site.BigScreen(24f, 92f);
        site.Flock(new Vector3(70f, 34f, 70f), 22, 26f, 1.5f, Color.Hex(0x2A2420));
        site.Flock(new Vector3(-60f, 24f, 90f), 12, 16f, 1.3f, Color.Hex(0x2A2420));
        Balloons(site);
        Yard(site);
        Lane(site);
        Neighbours(site);
        Trees(site);
    }

    private void Yard(Site site)
    {
        site.Add(FarmBuildings.Barn().Thinned(0.2f), 109f, 65f, 65f, 1.7f);
        site.Add(FarmBuildings.Silo(19f).Thinned(0.3f), 88f, 94f, 0f, 1.7f);
        site.Add(FarmBuildings.Silo(15f).Thinned(0.3f), 77f, 99f, 0f, 1.7f);
        site.Add(FarmBuildings.Barn().Thinned(0.2f), 44f, 104f, -90f, 1.1f);
        site.Add(FarmBuildings.House().Thinned(0.2f), -94f, 84f, 218f, 1.5f);
        // The smoke rises from the house's chimney. In the house it stands at z = 2.8 and x = 1.2
        // with its top at 10.3; at a scale of 1.5 that is 4.2, 1.8 and about 15.5. Change the pose
        // or scale of the house and this line must follow.
        site.Smoke(new Pose(-94f, 84f, 218f).At(4.2f, 1.8f), 15.6f, 1f, Color.Hex(0xD8CCC0, 0.32f));
        site.Add(FarmBuildings.WindTower(11f), -94f, 44f, -75f, 2f);
        Quaternion wind = Turned(-75f);
        // The hub's height of 22 is the tower's 11 m times its scale of 2. The wheel shares the
        // tower's heading and sits 1.3 m out along its -z, opposite the vane.
        site.AddSpinning(
            new Prop().Add(FarmBuildings.WindWheel(), scale: 2.2f),
            new Vector3(-94f, 22f, 44f) + wind.Rotate(-Vector3.UnitZ * 1.3f),
            wind,
            40f
        );
        // The third value is an index into Badge, not a colour.
        foreach (
            var (x, z, color) in ((float, float, int)[])
                [(-36f, -96f, 0), (76f, -94f, 2), (98f, -68f, 0), (-98f, -66f, 2)]
        )
            site.Add(ShowThings.Marquee(Badge[color]), x, z, 0f, 1.3f);
        site.Add(Signs.Hoarding(Signs.Name(20f), 6f, Structure), -58f, -90f, 90f);
    }

    // Balloons too far away to matter, and so slow that one doesn't see at once that they move.
    private void Balloons(Site site)
    {
        // An ellipse with half axes of 150 and 60 m. The 25 points are 15 degrees apart, so the
        // last falls on the first and closes the path.
        Vector3[] round =
        [
            .. Enumerable.Range(0, 25).Select(i => (GroundPath.Direction(i * 15f) * new Vector2(150f, 60f)).MapXZ()),
        ];
        Vector3[] middles = [new(-130f, 62f, 260f), new(60f, 92f, 330f), new(230f, 76f, 150f)];
        for (int i = 0; i < middles.Length; i++)
        {
            Vector3 middle = middles[i];
            // A round is about 690 m, which takes some seven minutes at this speed. The offset of
            // 190 m for each balloon keeps them from moving in step. Badge is read up to index 3.
            site.AddTravelling(
                FarmThings.Balloon(Badge[i], Badge[i + 1]),
                [.. round.Select(point => point + middle)],
                metresPerSecond: 1.6f,
                along: i * 190f
            );
        }
    }

    // The strip is the farm's own lane: poplars on one side, wires on the other, and the harvest beyond.
    private static void Lane(Site site)
    {
        Prop[] poplars = [.. Enumerable.Range(0, 3).Select(i => Plants.Tree(40 + i, 17f, poplarGreen, 0.35f))];
        // The wires reach 26 m, which the scale of 1.5 turns into 39, the step of the loop over
        // the poles. Change one of the three and the wires no longer meet the next pole.
        Prop pole = FarmThings.PowerPole(26f),
            bale = FarmThings.RoundBale();
        for (float z = -450f; z < -110f; z += 19f)
            site.AddTree(site.Any(poplars), new Vector2(-29f + site.Random.Next(-1f, 1f), z), group: 0);
        for (float z = -460f; z < -130f; z += 39f)
            site.Add(pole, 25f, z, 0f, 1.5f);
        // The bale's origin is its middle, so it is set 1 m above the ground; its scaled radius of
        // about 1.1 presses it slightly in. Headings up to 180 degrees are enough, as a bale looks
        // the same from either end.
        foreach (var place in Scatter.Over(new Rect(34f, -440f, 90f, 320f), 22f, site.Random, _ => 0.7f))
            site.Add(bale, new Pose(place, site.Random.Next(0f, 180f)), 1.5f, site.At(place).Y + 1f);
        site.Add(FarmBuildings.Barn().Thinned(0.2f), 42f, -270f, 0f, 1.2f);
        site.Add(FarmBuildings.Silo(13f).Thinned(0.3f), 38f, -246f, 0f, 1.3f);
    }

    // Other farms, up on the hills all round.
    private static void Neighbours(Site site)
    {
        // Three props serve all nine farms. They get 0.9 for Thinned where the same buildings in
        // Yard get 0.2 or 0.3.
        Prop barn = FarmBuildings.Barn().Thinned(0.9f),
            house = FarmBuildings.House().Thinned(0.9f),
            silo = FarmBuildings.Silo(17f).Thinned(0.9f);
        for (int i = 0; i < 9; i++)
        {
            // Nine steps of 40 degrees go once round, so the farms are spread evenly in direction
            // and only their distance varies.
            Vector2 yard = GroundPath.Direction(i * 40f + 12f) * site.Random.Next(280f, 430f);
            var pose = new Pose(yard, site.Random.Next(0f, 360f));
            site.Add(barn, pose, 1.4f);
            // House and silo are placed relative to the barn's pose, so the whole farm turns as
            // one. Farms with an even i, five of the nine, have a silo.
            site.Add(house, pose.At(22f, 14f), 1.3f);
            if (i % 2 == 0)
                site.Add(silo, pose.At(-20f, 6f), 1.4f);
        }
    }

    private static void Trees(Site site)
    {
        // Four oaks of 16 to 19 m, shared by all the places below. Most of these lie beyond 100 m
        // in x or z, behind the stands; the last three are along the lane.
        Prop[] oaks = [.. Enumerable.Range(0, 4).Select(i => Plants.Tree(20 + i, 16f + i, oakGreen))];
        foreach (
            var (x, z) in ((float, float)[])
                [
                    (-72f, 102f),
                    (-112f, 62f),
                    (112f, 98f),
                    (-104f, 22f),
                    (108f, -48f),
                    (110f, 22f),
                    (-40f, 108f),
                    (8f, 106f),
                    (-104f, -52f),
                    (-86f, -102f),
                    (40f, -108f),
                    (100f, -98f),
                    (-108f, -6f),
                    (36f, -190f),
                    (40f, -340f),
                    (34f, -446f),
                ]
        )
            site.AddTree(site.Any(oaks), new Vector2(x, z), group: 0);

        // Hedgerows and copses towards the horizon.
        Color[] woods = [Color.Hex(0x4C6532), Color.Hex(0x5F6E34), Color.Hex(0x3F5A34)];
        // Six trees with heights from 9 to 14; the remainder of i by 3 uses each of the three
        // greens twice.
        Prop[] distant =
        [
            .. Enumerable.Range(0, 6).Select(i => Plants.DistantTree(60 + i, 9f + i, i == 5 ? 5f : 11f, woods[i % 3])),
        ];
        // The chance of a tree at a place, where the first match wins. Nothing grows nearer than
        // 60 or farther than 600. Beyond that rule, high noise makes dense copses, also where a
        // hedge crosses them; hedges elsewhere get 0.8, and open fields only about three trees in
        // a thousand places.
        site.Woods(distant, 11f, (place, outside) => outside is < 60f or > 600f ? 0f
            : Lie.Noise(place, 110f, 4f) > 0.26f ? 0.7f
            : Lie.Field(place).IsHedge ? 0.8f
            : 0.003f);
    }
}
