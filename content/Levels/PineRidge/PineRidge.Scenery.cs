/*
 * Supplies the timber scenery of the logging camp: wall pieces, markers, furniture and breakables,
 * and in Build everything that stands round the arena. Build places stands and lights, then the
 * mill with what hangs on its position, then calls BigJack and Skyline, and plants the woods last.
 * Ground positions are x and z, held in a Vector2 whose Y is the world's z. The cleared ground for
 * the woods is written out as numbers, so moving a large building means changing IsCleared as
 * well.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class PineRidge
{
    /// <summary>
    /// Indexed below with 0 to 2 and with i % 3, so there must be at least three; a fourth would go
    /// unused until those are changed.
    /// </summary>
    private static readonly Color[] needles = [Color.Hex(0x3A6444), Color.Hex(0x2F5840), Color.Hex(0x4A6E40)];

    // Three trunks, one on another.
    public override Prop Wall(SeededRandom random)
    {
        // The post at one end of the piece, 3.2 metres high. The piece runs from z = -3 to 3 and
        // shows its front towards -x.
        var wall = new Prop().Add(Structure.Times(0.7f), Block(-0.05f, -0.3f, -2.9f, 0.35f, 3.2f, 0.35f));
        for (int i = 0; i < 3; i++)
            wall.Add(
                Structure.Times(random.Next(0.7f, 1.15f)),
                Rod(new(0.4f, 0.35f + i * 0.8f, -3f), new(0.4f, 0.35f + i * 0.8f, 3f), 0.48f)
            );
        (float, float)[] front =
        [
            (0.25f, -0.3f),
            (-0.05f, 0.35f),
            (0.25f, 0.75f),
            (-0.05f, 1.15f),
            (0.25f, 1.55f),
            (-0.05f, 1.95f),
            (0.3f, 2.4f),
        ];
        return new Prop
        {
            Coarse = new Prop().Add(Structure.Times(0.85f), Section([.. front, (0.8f, 2.4f), (0.8f, -0.3f)], 6f)),
        }.Add(wall);
    }

    public override Prop Marker(bool isOdd) => isOdd ? ShowThings.Stake(Badge.Accent) : Sawmill.Stump();

    public override Furniture[] Furnish() =>
        [
            new(Plants.Fir(1, 22f, needles[0], isNear: true), Trunk: 0.9f),
            new(Plants.Fir(2, 17f, needles[2], isNear: true), Trunk: 0.8f),
            new(Sawmill.LogPile(4, 8f)),
            new(Plants.Fir(3, 26f, needles[1], isNear: true), Trunk: 1f),
            new(Rocks.Boulder(4, new Vector3(4f, 3f, 5f), Color.Hex(0x7C8478))),
            new(Plants.Fir(4, 20f, needles[0], isNear: true), Trunk: 0.9f),
            new(Vehicles.Digger(0xE8862A)),
        ];

    public override Breakable[] Trifles => [Breakables.ChoppingBlock, Breakables.RustyDrum];

    public override Furniture Curio() => new(Curios.ForestGiant());

    public override void Build(Site site)
    {
        site.Stand(new Pose(87f, 10f, 0f), 56f, 8);
        site.Stand(new Pose(-87f, 0f, 180f), 56f, 8);
        site.Stand(new Pose(48f, -87f, 90f), 24f, 5, hasRoof: false, full: 0.6f);
        site.Floodlights(
            18f,
            (90f, 44f),
            (-90f, 36f),
            (90f, -30f),
            (-90f, -40f),
            (50f, 90f),
            (-56f, 90f),
            (21f, -220f),
            (-21f, -320f)
        );

        site.Marshals();
        site.BigScreen(48f, 93f);
        site.Flock(new Vector3(-30f, 46f, 70f), 14, 30f, 2f, Color.Hex(0x1C2220));
        // The saw and both smokes are placed relative to this pose and move with it. The rope's
        // yard in Skyline and the clearing in the woods don't.
        var mill = new Pose(0f, 100f, -90f);
        site.Add(Sawmill.Mill(), mill);
        site.AddSpinning(
            Sawmill.Saw(),
            mill.At(6f, -11.4f).Place.MapXZ() + Vector3.UnitY * 20f,
            Turned(mill.Heading + 90f),
            30f
        );
        site.Smoke(mill.At(-40f, 2f), 30f, 4.5f, Color.Hex(0xC8CCCA, 0.5f));
        site.Smoke(mill.At(-12f, 4f), 34f, 1.8f, Color.Hex(0x6C6E6C, 0.45f));
        site.Add(Sawmill.Lookout(), -62f, 100f, 20f);
        BigJack(site, new Pose(86f, 97f, -28f));
        Skyline(site);
        site.Add(Sawmill.Lookout(), 26f, -300f, 0f, 0.7f);
        // Built once and placed six times, as the cabin is four times. The places with z beyond
        // -140 line both sides of the long strip to the south.
        Prop pile = Sawmill.LogPile(6, 14f).Thinned(0.7f);
        Prop cabin = Sheds.Hall(8f, 4f, 12f, Coat.Timber(0x7C5C40), Coat.Sheet(0x5A6A5C), Coat.Lamp(0xC89040));
        foreach (
            var (x, z, heading) in ((float, float, float)[])
                [
                    (92f, -52f, 90f),
                    (-93f, 52f, 80f),
                    (-50f, -93f, 0f),
                    (-27f, -150f, 90f),
                    (27f, -190f, 90f),
                    (-27f, -260f, 90f),
                ]
        )
            site.Add(pile, x, z, heading);
        foreach (var (x, z) in ((float, float)[])[(-94f, -56f), (25f, -140f), (-25f, -205f), (25f, -250f)])
            site.Add(cabin, x, z);
        site.Add(Signs.Hoarding(Signs.Name(18f), 5f, Structure), 74f, 82f, -45f);

        // Six firs, from 24 metres high to 36.5 in steps of 2.5, with the three greens in turn.
        // The seeds start at 10 here and at 20 for the distant ones, so no two share a seed.
        Prop[] near = [.. Enumerable.Range(0, 6).Select(i => Plants.Fir(10 + i, 24f + i * 2.5f, needles[i % 3]))];
        Prop[] far = [.. Enumerable.Range(0, 4).Select(i => Plants.DistantFir(20 + i, 26f + i * 2f, needles[i % 3]))];
        // The near woods end just where the far ones begin, at 45 metres, so the rings neither
        // overlap nor leave a gap between them. The first 17 metres stay open.
        site.Woods(near, 12f, (place, outside) => outside is > 17f and < 45f && !IsCleared(place) ? 0.8f : 0f);
        // The woods thin out with distance: before noise, the value is about 0.68 at 45 metres and
        // 0.35 at 250.
        site.Woods(far, 13f, (place, outside) =>
            outside is >= 45f and < 250f ? 0.75f + Lie.Noise(place, 60f) - outside * 0.0016f : 0f
        );

        // Two rectangles with their borders left out: one for the mill, the lookout and the foot
        // of the rope, the other for the lumberjack and the hoarding.
        static bool IsCleared(Vector2 place) =>
            place is { Y: > 84f and < 118f, X: > -72f and < 60f } or { Y: > 66f and < 116f, X: > 66f and < 106f };
    }

    private static void BigJack(Site site, Pose pose)
    {
        // A height of 0 puts the body on the same zero from which the shoulder is worked out
        // below. If one were set on the terrain and not the other, the arm would come away.
        site.Add(Lumberjack.Body().Thinned(0.5f), pose, height: 0f);
        // Shoulder is a point in the body's frame, so it has to be turned with the body before the
        // position is added. The turn is about the upright axis, which keeps it 28.2 metres high.
        Vector3 shoulder = pose.Place.MapXZ() + Turned(pose.Heading).Rotate(Lumberjack.Shoulder);
        site.AddSwinging(Lumberjack.ArmWithAxe(), shoulder, Turned(pose.Heading), 12f);
    }

    // The timber comes down from the western ridge on a rope, over a corner of the arena, and lands behind the mill.
    private static void Skyline(Site site)
    {
        const int Loads = 6,
            Pieces = 8;
        Vector2 ridge = new(-330f, -30f),
            yard = new(-31f, 99f);
        // The ridge is on a hillside, so its ground height is looked up; the yard counts as level
        // zero. The 32 and 31 repeat the heights of the spars below and have to agree with them.
        Vector3 top = site.At(ridge) + Vector3.UnitY * 32f,
            bottom = yard.MapXZ() + Vector3.UnitY * 31f;
        // Nine points, from share 0 to 1, with a sag that is nothing at the ends and 0.5 * 0.5 *
        // 40 = 10 metres in the middle. The cast to float matters, as whole division would give 0
        // until the last point. Two more points bring the loads down behind the mill.
        Vector3[] rope =
        [
            .. Enumerable
                .Range(0, Pieces + 1)
                .Select(i => i / (float)Pieces)
                .Select(share => Vector3.Lerp(top, bottom, share) - Vector3.UnitY * (share * (1f - share) * 40f)),
            new(-16f, 20f, 113f),
            new(-12f, 2f, 121f),
        ];
        // The rope's points are already world positions, so the prop goes in at the default pose
        // and height 0; anything else would shift it away from the loads.
        site.Add(new Prop { Coarse = Rope(0.25f) }.Add(Rope(0.12f)), default, height: 0f);
        site.Add(Sawmill.Spar(32f), new Pose(ridge, 0f));
        site.Add(Sawmill.Spar(31f), new Pose(yard, 0f));
        float length = rope.Zip(rope.Skip(1), Vector3.Distance).Sum();
        // Starts the loads a sixth of the rope apart. The length is the sum of the straight
        // pieces, including the drop at the end.
        for (int i = 0; i < Loads; i++)
            site.AddTravelling(Sawmill.HangingLog(i), rope, metresPerSecond: 7f, along: length * i / Loads);

        Prop Rope(float radius) => new Prop().Add(Coat.Painted(0x2A2C2C), Cable(rope, radius));
    }
}
