/*
 * Builds what stands around the tracks of the fair. Wall makes one piece of the boundary in its
 * own space, with z along the wall, while Build sets stands, masts, rides, stars, booths and woods
 * on the site in metres. The table of masts feeds the floodlights and beams here as well as the
 * pools that LightAt paints on the ground, and both find the aim of a mast through PoolOf. Random
 * choices are drawn from one seeded sequence, so a draw that is added or moved changes the later
 * ones.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class Fairground
{
    /// <summary>
    /// PoolRadius sets the width of the beams and also the light on the ground, which is full up to
    /// 12 m from the middle of a pool and gone at 22 m.
    /// </summary>
    private const float MastHeight = 25f,
        PoolRadius = 20f,
        BulbRadius = 0.13f; // metres

    // The bulbs of one piece of the wall, along z.
    private static readonly Vector3[] swagBulbs =
    [
        new(0.1f, 5.6f, -2.25f),
        new(0.1f, 5f, -0.75f),
        new(0.1f, 5f, 0.75f),
        new(0.1f, 5.6f, 2.25f),
    ];

    /// <summary>
    /// The sign of x picks the colour, warm for positive and cold for negative, here and in
    /// LightAt. The first eight shine into the arena; those with z below -110 aim at the middle of
    /// the strip. Mood.Floodlights repeats three of these places and the height, so move them
    /// together.
    /// </summary>
    private static readonly (float X, float Z)[] masts =
    [
        (91f, 44f),
        (-91f, 44f),
        (91f, -44f),
        (-91f, -44f),
        (46f, 90f),
        (-52f, 90f),
        (40f, -91f),
        (-40f, -91f),
        (21f, -130f),
        (-21f, -190f),
        (21f, -250f),
        (-21f, -310f),
        (21f, -360f),
        (-21f, -415f),
    ];

    // Painted boards, under a swag of bulbs.
    public override Prop Wall(SeededRandom random)
    {
        // One draw picks the first bulb's colour and the others follow in order, wrapping round.
        // The draw for the diamond gives 0 or 2, so it never takes entry 1 of the badge.
        int first = random.Next(Rides.Bulbs.Length);
        var wall = new Prop()
            .Add(Coat.Boarded(0x2C3478), Block(0.1f, -0.3f, 0f, 0.2f, 2.7f, 6f))
            .Add(
                new Coat(LevelMaterials.Boards, Badge[random.Next(2) * 2], 3f),
                Side([(-2.2f, 1.2f), (0f, 0.2f), (2.2f, 1.2f), (0f, 2.2f)], 0.3f).Move(0.1f, 0f, 0f)
            )
            .Add(Coat.Lamp(0xB81E78), Block(0.05f, 2.4f, 0f, 0.2f, 0.12f, 6f));
        for (int i = 0; i < swagBulbs.Length; i++)
            AddSwagBulb(wall, swagBulbs[i], Color.Hex(Rides.Bulbs[(first + i) % Rides.Bulbs.Length]));
        return wall.WithDetail(new Prop().Add(SwagCord(), LevelMaterials.Paint));
    }

    // A truck at the wall brings the camera to within arm's length, so the bulb is round towards the arena and
    // brightest in its middle.
    private static void AddSwagBulb(Prop wall, Vector3 middle, Color glass)
    {
        var bulb = Lathe(
            8,
            (0f, -0.9f * BulbRadius),
            (BulbRadius, 0f),
            (0.7f * BulbRadius, 0.7f * BulbRadius),
            (0f, BulbRadius)
        );
        // The quarter turn lays the bulb's axis along x, so the distance in y and z is 0 at its
        // tip and BulbRadius at its rim: white there, pure glass colour here, and 70% glass at the
        // ring between.
        wall.Add(bulb.Turn(0f, 0f, 90f).Move(middle), LevelMaterials.Glow, point =>
            Color.Lerp(Color.White, glass, new Vector2(point.Y - middle.Y, point.Z - middle.Z).Length() / BulbRadius)
        );
    }

    /// <summary>
    /// Starts and ends at the same height on the two edges of the piece, so that the cords of
    /// neighbouring pieces meet. Between them it runs over the top of each bulb, at 5.13 m for the
    /// middle two. It joins the bulbs as listed, so they must stay sorted by z.
    /// </summary>
    private static Mesh SwagCord()
    {
        const float Thickness = 0.04f;
        Vector3 post = new(0.2f, 6.1f, Grounds.WallPiece / 2f);
        Vector3[] way =
        [
            post with
            {
                Z = -post.Z,
            },
            .. swagBulbs.Select(bulb => bulb + Vector3.UnitY * BulbRadius),
            post,
        ];
        var cord = new FacetMesh();
        for (int i = 1; i < way.Length; i++)
            cord.Quad(
                way[i],
                way[i] + Vector3.UnitY * Thickness,
                way[i - 1] + Vector3.UnitY * Thickness,
                way[i - 1],
                Color.Hex(0x2A2830)
            );
        return cord.Build(texture: 5f);
    }

    public override Prop Marker(bool isOdd) =>
        ShowThings.Stake(Color.Hex(isOdd ? 0xC02888u : 0xD89020u), LevelMaterials.Glow);

    public override Furniture[] Furnish() =>
        [
            new(Breakables.PinkBooth),
            new(Breakables.LampPost, Trunk: 0.4f),
            new(Breakables.Striker),
            new(Breakables.TealBooth),
            new(Breakables.LampPost, Trunk: 0.4f),
        ];

    public override Breakable[] Trifles => [Breakables.Skittle];

    public override Furniture Curio() => new(Breakables.Teddy);

    public override void Build(Site site)
    {
        site.Stand(new Pose(87f, 0f, 0f), 78f, 12, full: 0.95f);
        site.Stand(new Pose(-87f, 0f, 180f), 78f, 12, full: 0.95f);
        // Forty bulbs 2 m apart run from z = -39 to 39, which matches the 78 given to the stands
        // above.
        foreach (int side in (int[])[-1, 1])
            site.Add(
                new Prop().Add(
                    Coat.Lamp(0xFFC060),
                    Times(40, i => Rides.Bulb(new Vector3(0f, 15.1f, i * 2f - 39f), 0.25f))
                ),
                side * 86f,
                0f
            );
        site.Floodlights(MastHeight, masts);
        foreach (var (x, z) in masts)
        {
            // Leads from the lamp down to the middle of its pool: for the mast at (91, 44) that is
            // about (-40, -25, -19).
            Vector3 way = (PoolOf(x, z) - new Vector2(x, z)).MapXZ() - Vector3.UnitY * MastHeight;
            site.Add(
                ShowThings.LightBeam(way, PoolRadius * 1.7f, Color.Hex(x > 0f ? 0xFFDCA8u : 0xB8CCFFu)),
                new Pose(x, z, 0f),
                height: MastHeight
            );
        }
        site.Marshals();
        site.BigScreen(36f, 95f);

        site.Add(Rides.WheelStand(), -8f, 108f);
        site.AddSpinning(Rides.BigWheel(), new Vector3(-8f, Rides.WheelHub, 108f), Quaternion.Identity, 3f);
        site.Add(Rides.BigTop(0xC82838), 78f, 108f);
        site.Add(Rides.BigTop(0x2C48A8), -70f, -122f, 0f, 0.85f);
        site.Add(Rides.BigTop(0xC82838), 52f, -280f, 0f, 0.9f);
        site.Add(Rides.HelterSkelter(), -64f, 98f);
        site.Add(Rides.HelterSkelter(), 62f, -104f, 0f, 0.9f);
        Coaster(site, 130f, new Pose(-114f, 60f, 14f));
        Coaster(site, 150f, new Pose(-40f, -260f, 0f));
        foreach (var (x, z) in ((float, float)[])[(112f, 62f), (104f, -76f), (38f, -170f)])
        {
            site.Add(new Prop().Add(Structure, Drum(1.2f, 26f, 8)), x, z);
            // The pitch brings the z axis to 6 degrees off the upright, and x doubles as the yaw,
            // so that the three rides lean in different directions.
            site.AddSpinning(Rides.Swings(), new Vector3(x, 26f, z), Rotations.Euler(-84f, x, 0f), 45f);
        }

        site.Draw(LevelMaterials.Glow, Stars(site.Random).Joined).CastsShadows = false;

        // The strip is the midway.
        Prop[] booths = [.. ((uint[])[0xB81E78, 0x1C8C9C, 0xD88020, 0x5838A8]).Select(Rides.Booth)];
        // Gives 19 places on each side, of which about 70% get a booth. The heading is 0 at
        // positive x and 180 at negative x, as for the stands.
        for (float z = -350f; z < -110f; z += 13f)
            foreach (int side in (int[])[-1, 1])
                if (site.Random.Chance(0.7f))
                    site.Add(site.Any(booths), side * 26f, z, 90f - side * 90f, 1.7f);
        Prop[] trees =
        [
            .. Enumerable.Range(0, 3).Select(i => Plants.DistantTree(i, 13f + i * 2f, 12f, Color.Hex(0x1C2C28))),
        ];
        site.Woods(trees, 15f, (place, outside) => outside is > 70f and < 170f ? 0.35f + Lie.Noise(place, 70f) : 0f);
    }

    // A coaster whose cars go there and back.
    private static void Coaster(Site site, float length, Pose middle)
    {
        site.Add(Rides.Coaster(length), middle);
        // Takes the rail's points from the coaster's own space to the site. The ground is measured
        // at the middle only, since the track stands there as one rigid piece.
        Vector3[] there =
        [
            .. Rides
                .CoasterRail(length)
                .Select(point =>
                    middle.At(point.Z).Place.MapXZ() + Vector3.UnitY * (point.Y + site.At(middle.Place).Y)
                ),
        ];
        // Skips the far end, which is already in the list, or the cars would meet a stretch
        // without length: A B C becomes A B C B A.
        Vector3[] thereAndBack = [.. there, .. there.Reverse().Skip(1)];
        for (int i = 0; i < 5; i++)
            site.AddTravelling(
                Rides.CoasterCar(Rides.Bulbs[i % 2 + 1]),
                thereAndBack,
                metresPerSecond: 19f,
                along: i * 3.8f
            );
    }

    // The stars are just within the view distance of a camera in the arena.
    private static Prop Stars(SeededRandom random) => new Prop().Add(Coat.Lamp(0x98A0C0), Times(260, _ =>
            {
                // A negative pitch looks up, so the stars lie between 9 and 50 degrees above the
                // horizon.
                Vector3 place = Rotations
                    .Euler(-random.Next(9f, 50f), random.Next(0f, 360f), 0f)
                    .Rotate(Vector3.UnitZ * 800f);
                // Three sides are enough: even the largest star spans only a quarter of a degree
                // from the arena.
                float radius = random.Next(0.65f, 1.7f);
                return Lathe(3, (0f, -radius), (radius, 0f), (0f, radius)).Move(place);
            }));
}
