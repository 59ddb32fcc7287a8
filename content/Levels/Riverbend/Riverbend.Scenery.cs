/*
 * Sets out everything round the arena that is not part of a course: edging walls, markers, loose
 * furniture and, in Build, the flooded landscape. Build places pieces relative to a few shared
 * values, chiefly the steamer's pose and FloodLevel, so that ship, smoke and onlookers stay
 * together. Costly props are built once, often thinned, and then placed several times. Trees are
 * scattered last, by functions that give a density for each place.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

public sealed partial class Riverbend
{
    private static readonly Color willow = Color.Hex(0x66743A);

    // Sandbags, backed with sheet piles.
    public override Prop Wall(SeededRandom random)
    {
        // The draws from random go in a fixed order, first the sheet and then the bags, so
        // inserting one changes the look of all that follow.
        var wall = new Prop().Add(
            Coat.Sheet(0x6C5A44).Times(random.Next(0.8f, 1.1f)),
            Block(0.5f, -0.3f, 0f, 0.3f, 2.8f, 6f)
        );
        // The bags are kept in a prop of their own so that they can be attached as detail, apart
        // from the piles.
        var bags = new Prop();
        // Two rows of four, by whole division: i = 0 to 3 lie at height 0.15 from z = -2.4, i = 4
        // to 7 at 0.6 from z = -1.9. The shift of 0.5 lays the upper bags across the joints.
        for (int i = 0; i < 8; i++)
            bags.Add(
                Coat.Concrete(0xC4B488).Times(random.Next(0.75f, 1f)),
                Sandbag().Move(0.05f, i / 4 * 0.45f + 0.15f, i % 4 * 1.5f - 2.4f + i / 4 * 0.5f)
            );
        return wall.WithDetail(bags);
    }

    public override Prop Marker(bool isOdd) =>
        isOdd ? ShowThings.Stake(Badge.Accent) : new Prop().Add(Coat.Concrete(0xE4D8B0), Sandbag().Move(0f, 0.15f, 0f));

    public override Furniture[] Furnish() =>
        [
            new(Plants.DeadTree(1, 13f, isNear: true), Trunk: 0.8f),
            new(RiverWorks.Boat(0xB8482C)),
            new(Plants.Tree(7, 11f, willow, isNear: true), Trunk: 0.9f),
            new(FarmThings.Tractor().Thinned(0.16f)),
            new(Plants.DeadTree(2, 10f, isNear: true), Trunk: 0.7f),
            new(Breakables.BaleStack),
        ];

    public override Breakable[] Trifles => [Breakables.Sacks, Breakables.MilkChurn];

    public override Furniture Curio() => new(Curios.CowOnARoof());

    public override void Build(Site site)
    {
        // The water's level is the one the steamer is placed at below, so both move together when
        // FloodLevel changes.
        site.Flood(new Rect(-480f, -800f, 960f, 1280f), FloodLevel, 16f);
        site.Stand(new Pose(87f, -10f, 0f), 60f, 8);
        site.Stand(new Pose(-87f, -10f, 180f), 60f, 8);
        site.Floodlights(20f, (90f, 30f), (-90f, 30f), (90f, -50f), (-90f, -50f), (21f, -200f), (-21f, -300f));

        // Funnels, paddle wheel and onlookers are all placed through this pose, in the ship's own
        // terms of ahead and aside.
        var steamer = new Pose(-4f, 112f, -96f);
        site.Add(RiverWorks.Steamer(), steamer, height: FloodLevel);
        // The funnels of the model are 21 ahead and 4 to each side, and their rims are 35.5 over
        // the water, so the smoke starts just inside.
        foreach (int side in (int[])[-1, 1])
            site.Smoke(steamer.At(21f, side * 4f), FloodLevel + 35f, 2.4f, Color.Hex(0x3C3A38, 0.55f));
        for (int i = 0; i < 4; i++)
        {
            var bolt = site.Draw(LevelMaterials.Glow, RiverWorks.Bolt(i));
            // Bearings of -24, 71, 166 and 261 degrees, 620 m out. The bolt is flat across its own
            // z, so turning it by the same angle sets it broadside to the arena.
            Vector2 horizon = GroundPath.Direction(i * 95f - 24f) * 620f;
            bolt.Kind = PieceKind.Lightning;
            bolt.CastsShadows = false;
            bolt.Position = horizon.MapXZ();
            bolt.Rotation = Turned(i * 95f - 24f);
        }
        site.Marshals();
        site.BigScreen(58f, 94f);
        site.Flock(new Vector3(-20f, 38f, 76f), 26, 30f, 1.7f, Color.Hex(0x16181A));
        site.Flock(new Vector3(70f, 30f, 60f), 12, 18f, 1.6f, Color.Hex(0x16181A));
        // The wheel turns about its own z, which must lie across the ship, hence the extra 90
        // degrees. At a height of 6 its paddles, which reach out 7.1, dip below the water. This
        // height is a plain number and does not follow FloodLevel.
        site.AddSpinning(
            RiverWorks.PaddleWheel(),
            steamer.At(-41f).Place.MapXZ() + Vector3.UnitY * 6f,
            Turned(steamer.Heading + 90f),
            14f
        );
        // Only the lower two decks get people: the row is 50 m long and the third deck just 42.
        for (int deck = 0; deck < 2; deck++)
            site.Onlookers(steamer.At(-4f, -7.8f), 50f, 1.2f, height: FloodLevel + RiverWorks.DeckAt(deck));
        // Placed 70 m apart, the same as their length, so the spans join into two unbroken lines.
        Prop span = RiverWorks.Span(70f).Thinned(0.5f);
        for (int i = -3; i <= 3; i++)
            site.Add(span, new Pose(i * 70f, -250f, 90f), height: 0f);
        for (int i = -2; i <= 2; i++)
            site.Add(span, new Pose(170f, i * 70f + 60f, 0f), height: 0f);
        site.Add(Sheds.WaterTower(30f, Coat.Painted(0x7C7868), Coat.Sheet(0xD0CCB4)), -100f, 74f);
        site.Add(Signs.Hoarding(Signs.Name(20f), 6f, Structure), 58f, -91f, 90f);

        // The farms stand in the water up to their windows.
        Prop barn = FarmBuildings.Barn().Thinned(0.3f),
            house = FarmBuildings.House().Thinned(0.3f),
            silo = FarmBuildings.Silo(17f).Thinned(0.4f);
        // The heading x + z merely makes the buildings face different ways: the first barn gets
        // -124 + 20 = -104 degrees. At -2.6 they are sunk 2.1 m below the water's surface.
        foreach (
            var (prop, x, z) in ((Prop, float, float)[])
                [
                    (house, 98f, 100f),
                    (barn, -124f, 20f),
                    (silo, -122f, 44f),
                    (house, -70f, -120f),
                    (barn, 56f, -170f),
                    (house, -46f, -320f),
                    (silo, 76f, -340f),
                ]
        )
            site.Add(prop, new Pose(x, z, x + z), 1.4f, height: -2.6f);
        Prop pole = FarmThings.PowerPole(26f);
        // Nine poles, from z = -460 to -148.
        for (float z = -460f; z < -130f; z += 39f)
            site.Add(pole, -27f, z, 0f, 1.5f);

        Prop[] near = [Plants.DeadTree(3, 18f), Plants.DeadTree(4, 15f), Plants.Tree(8, 16f, willow)];
        // The gap in the woods beyond z = 84, between x = -60 and 60, keeps the view of the
        // steamer open.
        site.Woods(near, 17f, (place, outside) =>
            outside is > 16f and < 70f && place is not { Y: > 84f, X: > -60f and < 60f } ? 0.16f : 0f
        );
        Prop[] far =
        [
            .. Enumerable.Range(0, 4).Select(i => Plants.DistantTree(i, 11f + i * 2f, 12f, Color.Hex(0x4A5830))),
        ];
        // The far woods start where the near ones stop. The test of the ground's height keeps
        // trees on land at least 0.9 m above the flood.
        site.Woods(far, 13f, (place, outside) => outside is > 70f and < 380f && site.At(place).Y > 0.4f ? 0.35f : 0f);
    }

    /// <summary>
    /// Longest along z, which is the way the rows in Wall run.
    /// </summary>
    private static Shape Sandbag() => Ball(0.5f).Scale(0.9f, 0.56f, 1.6f);
}
