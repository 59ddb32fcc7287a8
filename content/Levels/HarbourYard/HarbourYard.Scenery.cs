/*
 * Furnishes the harbour yard and its surroundings. Build places stands, lights and birds, then
 * Waterfront adds the sea side and Yard the land side, often by placing one prop many times.
 * Ships, stacks and the choice among them draw from the one site.Random, so the order of the calls
 * decides how the harbour looks, and a new draw alters what follows.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class HarbourYard
{
    /// <summary>
    /// The shift by half a container's width puts one long side on x 0, and the piece lies 0.1 m
    /// deep in the ground.
    /// </summary>
    public override Prop Wall(SeededRandom random) =>
        new Prop().Add(
            Docks.Container(Docks.AnyPaint(random), Grounds.WallPiece),
            new Vector3(Docks.Width / 2f, -0.1f, 0f)
        );

    // A barrier of plastic in three blocks.
    public override Prop Marker(bool isOdd)
    {
        Coat red = Coat.Painted(0xD8402C),
            white = Coat.Painted(0xDCDCD6);
        Shape Piece(float z) =>
            Section(
                    [
                        (-0.3f, -0.1f),
                        (0.3f, -0.1f),
                        (0.26f, 0.14f),
                        (0.12f, 0.24f),
                        (0.09f, 0.66f),
                        (-0.09f, 0.66f),
                        (-0.12f, 0.24f),
                        (-0.26f, 0.14f),
                    ],
                    0.66f
                )
                .Move(0f, 0f, z);
        // isOdd swaps the colours, so markers set in turn alternate right through: red, white,
        // red, then white, red, white.
        return new Prop().Add(isOdd ? white : red, Piece(-0.68f), Piece(0.68f)).Add(isOdd ? red : white, Piece(0f));
    }

    public override Furniture[] Furnish()
    {
        // The fixed seed gives the same furniture on each call; the two stacks share it, so
        // swapping them changes both.
        var random = new SeededRandom(3);
        return
        [
            new(Docks.Stack(random, 2, 3)),
            new(Docks.Buoy()),
            new(Docks.Stack(random, 1, 2)),
            new(Docks.Reel()),
            new(Vehicles.Lorry(0xD8D8D2).Add(Docks.Container(0xB8382A, 7f), new Vector3(0f, 1.3f, -2.1f))),
            new(Docks.Container(0x2C6CA8, 6f)),
        ];
    }

    public override Breakable[] Trifles => [Breakables.Duck];

    public override Furniture Curio() => new(Breakables.GiantDuck);

    public override void Build(Site site)
    {
        site.Stand(new Pose(88f, 6f, 0f), 76f, 10);
        site.Stand(new Pose(-88f, 6f, 180f), 76f, 10);
        // Their height is the roof of a Wall piece: 2.6 m less the 0.1 m it is sunk.
        site.Onlookers(new Pose(0f, 84.5f, -90f), 120f, 1.8f, height: Docks.Height - 0.1f);
        site.Floodlights(28f, (92f, 60f), (-92f, 60f), (92f, -50f), (-92f, -50f), (50f, -92f), (-50f, -92f));
        site.Marshals();
        site.BigScreen(62f, 96f);
        site.Flock(new Vector3(-10f, 40f, 96f), 16, 34f, 2.6f, Color.Hex(0xF0F0EC)); // gulls
        site.Flock(new Vector3(60f, 26f, 70f), 9, 20f, 2.4f, Color.Hex(0xE8E8E4));
        site.Flock(new Vector3(0f, 30f, -240f), 12, 26f, 2.5f, Color.Hex(0xF0F0EC));
        Waterfront(site);
        Yard(site);
    }

    private static void Waterfront(Site site)
    {
        site.Flood(new Rect(-640f, Quay - 4f, 1280f, 480f), SeaLevel, 32f);
        // Land drops the ground by 8 m at Quay. This wall covers z 113 to 121 and hides that step;
        // the water begins at 112, still under the ground.
        site.Add(
            new Prop().Add(Coat.Concrete(0x8E8E8A), Block(0f, -9f, 0f, 900f, 9.2f, 8f)),
            new Pose(0f, Quay + 1f, 0f),
            height: 0f
        );
        site.Add(Docks.Ship(site.Random), new Pose(0f, Quay + 22f, -90f), height: SeaLevel);
        // The smoke leaves the funnel, which stands at -80 along the ship and ends 15 + 30 = 45 m
        // above the water.
        site.Smoke(new Pose(0f, Quay + 22f, -90f).At(-80f), SeaLevel + 45f, 4f, Color.Hex(0x585654, 0.4f));
        site.Add(Docks.Ship(site.Random), new Pose(-290f, 330f, 60f), 0.9f, SeaLevel);
        Prop lowered = Docks.Crane(0xD8402A, raised: 0f).Thinned(0.45f),
            raised = Docks.Crane(0x2C6CA8, raised: 62f).Thinned(0.45f);
        foreach (float x in (float[])[-46f, 20f])
        {
            site.Add(lowered, x, Quay - 12f);
            // The load hangs at z 126, from 2 m under a level boom that reaches from z 113 to 165.
            site.AddSwinging(
                Docks.Load(x < 0f ? 0xE0A020u : 0x2C8C5Cu, 14f),
                new Vector3(x, 40f, Quay + 10f),
                Quaternion.Identity,
                3f
            );
        }
        foreach (float x in (float[])[-150f, 110f, 165f])
            site.Add(raised, x, Quay - 12f);
        site.Add(Docks.Lighthouse(), new Pose(190f, 300f, 0f), 1.4f, SeaLevel);
    }

    // The strip is an aisle between the stacks.
    private void Yard(Site site)
    {
        Prop[] stacks = [.. Enumerable.Range(0, 9).Select(i => Docks.Stack(site.Random, 3, 3 + i % 3))];
        for (float z = -470f; z < 90f; z += Docks.Length + 0.8f)
            foreach (int side in (int[])[-1, 1])
            {
                bool isByTheArena = z > -108f,
                    isByAHall = side > 0 && z is > -330f and < -240f;
                // The && skips the draw where no stack may stand, so moving these limits also
                // shifts the later draws. The gap on side 1 leaves room for the hall that is added
                // below at x 38, z -285.
                if (z > -356f && !isByAHall && site.Random.Chance(0.85f))
                    site.Add(site.Any(stacks), side * (isByTheArena ? 110f : 28f), z);
                if (site.Random.Chance(0.5f))
                    site.Add(site.Any(stacks), side * (isByTheArena ? 124f : 60f), z);
            }
        for (float x = 40f; x < 100f; x += Docks.Length + 0.8f)
            foreach (int side in (int[])[-1, 1])
                site.Add(site.Any(stacks), side * x, -100f, 90f);
        site.Add(Sheds.Hall(26f, 12f, 80f, Coat.Sheet(0xB8C4CC), Coat.Sheet(0x4C6C88)), 38f, -285f);
        site.Add(Docks.Straddle(46f).Thinned(0.4f), 0f, -200f);
        site.Add(Signs.Name(24f), new Pose(0f, -205.2f, -90f), height: 23f);

        Coat[] fronts = [Coat.Concrete(0xC8C4BA), Coat.Concrete(0xA07868), Coat.Concrete(0x94A4B4)];
        // i * i lets a few towers stand out: the heights are 22, 24.2, 30.8, 41.8, 57.2 and 77 m.
        Prop[] town = [.. Enumerable.Range(0, 6).Select(i => Docks.Tower(22f + i * i * 2.2f, fronts[i % 3]))];
        Prop[] villas = [.. fronts.Select((front, i) => Sheds.Hall(9f, 6f, 11f + i * 3f, front, Coat.Sheet(0xB0543C)))];
        // In Land just the hills rise above 0, so the height test keeps the villas off the flat
        // and out of the bay. The noise makes them denser in some parts than in others.
        site.Woods(villas, 26f, (place, outside) =>
            outside is > 300f and < 620f && site.At(place).Y is > 4f and < 48f
                ? 0.3f + Lie.Noise(place, 90f) * 1.2f
                : 0f
        );
        Prop[] trees =
        [
            .. Enumerable.Range(0, 3).Select(i => Plants.DistantTree(i, 9f + i * 2f, 11f, Color.Hex(0x3C5C3C))),
        ];
        site.Woods(trees, 15f, (place, outside) =>
            outside is > 300f and < 640f && site.At(place).Y > 4f ? 0.2f + Lie.Noise(place, 80f, 5f) * 1.2f : 0f
        );
        site.Woods(town, 44f, (place, outside) => outside is > 150f and < 300f && place.Y < Quay - 30f ? 0.55f : 0f);
    }
}
