/*
 * Builds workshop furniture as props, put together from boxes and turned shapes with fixed
 * measures. Larger pieces reuse smaller ones: Bench takes in Drawers, Barrels and Spares take in
 * Barrel, and Shelves and Bench are filled by AddGoods. Pieces that vary draw from the
 * SeededRandom they are given, so the order of the draws is part of the result: one draw more or
 * less changes what comes after it. Small steps in depth between neighbouring faces keep details
 * in front of what they sit on.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;
using static FOZ.Content.Places.Joinery;

namespace FOZ.Content.Places;

/// <summary>The furniture of every workshop. All of it has its back at z = 0 and faces along -z.</summary>
internal static class Furniture
{
    private const uint Steel = 0x9A9DA2,
        Dark = 0x232428,
        Timber = 0xB08A5C,
        Label = 0xE8E4D8,
        Rubber = 0x2A2725;

    /// <summary>
    /// The order matters: Bench takes entries 0 and 1 for its handles, Spares takes entry 2, and
    /// Barrels draws from the first three. 0xB99868 stands here twice, so AddGoods has two chances
    /// in nine of picking it.
    /// </summary>
    private static readonly uint[] goods =
    [
        0xC8341C,
        0xE8A828,
        0x2E6C8E,
        0xB99868,
        0xD8D4C8,
        0x3F7A4C,
        0xE06A22,
        0x44484E,
        0xB99868,
    ];

    public static Prop Shelves(SeededRandom random, uint frame)
    {
        var shelves = new Prop();
        foreach (float x in (float[])[-1.1f, 1.1f])
        foreach (float z in (float[])[-0.05f, -0.6f])
            shelves.Enamel(Box(x, 1.45f, z, 0.05f, 2.9f, 0.05f), frame);
        // Gives five boards, at 0.25, 0.87, 1.49, 2.11 and 2.73; the next would be above the
        // posts.
        for (float y = 0.25f; y < 2.9f; y += 0.62f)
        {
            shelves.Enamel(Box(0f, y, -0.33f, 2.24f, 0.045f, 0.6f), frame);
            // AddGoods returns the width it used, so x first jumps to the right edge of the piece
            // and then over a random gap. From -1.03, a box 0.3 wide and a gap of 0.1 put the next
            // one at -0.63. The 0.022 lifts goods from the board's middle to its top.
            for (float x = -1.03f; x < 0.7f; x += random.Next(0.03f, 0.16f))
                x += AddGoods(shelves, random, new Vector3(x, y + 0.022f, -0.38f));
        }
        return shelves;
    }

    /// <summary>A workbench with a vice, odds and ends, and a board of hand tools above it.</summary>
    public static Prop Bench(SeededRandom random, uint drawers)
    {
        var bench = new Prop()
            .Add(Box(0f, 0.96f, -0.42f, 3.2f, 0.08f, 0.84f), LevelMaterials.Wood, Timber, 1.5f)
            .Add(Box(0f, 1.98f, -0.03f, 3.1f, 1.5f, 0.04f), PlaceMaterials.Matte, 0xA8824C)
            .Enamel(
                Box(1.25f, 1.08f, -0.74f, 0.16f, 0.16f, 0.34f)
                    .Join(Kit.Rod(new(1.25f, 0.95f, -0.95f), new(1.25f, 1.2f, -0.95f), 0.012f, Any)),
                0x2E6C8E
            )
            .Enamel(Box(0f, 2.8f, -0.2f, 2.2f, 0.06f, 0.36f), Dark)
            .Clean(Box(0f, 2.76f, -0.24f, 2f, 0.025f, 0.07f), PlaceMaterials.Tubes);
        // Each chest is 0.9 high and so fits under the worktop, whose lower side is at 0.92.
        foreach (float x in (float[])[-1.1f, 1.1f])
            bench.Add(Drawers(0.85f, 0.9f, drawers), new Vector3(x, 0f, -0.05f));
        // No piece starts at 0.6 or beyond, and the widest is 0.44, so the goods stay clear of the
        // vice, which begins at 1.17. Their height of 1 is the top of the worktop.
        for (float x = -1.45f; x < 0.6f; x += random.Next(0.2f, 0.7f))
            x += AddGoods(bench, random, new Vector3(x, 1f, -0.3f));
        for (int i = 0; i < 12; i++)
        {
            // Spanners by size above; hammers and drivers below, and a gap where one is missing.
            float x = -1.35f + i * 0.245f,
                length = 0.22f + i * 0.025f;
            // Spanners hang from one line at 2.55 and grow downwards. The longest, 0.495, ends
            // near 2.02 with its ring, still above the hammers and drivers, which reach 1.94.
            bench.Enamel(
                Box(x, 2.55f - length / 2f, -0.07f, 0.03f, length, 0.015f)
                    .Join(
                        Kit.Drum(0.038f, 0.02f, Any).Move(x, 2.55f, -0.08f),
                        Kit.Drum(0.033f, 0.02f, Any).Move(x, 2.55f - length, -0.08f)
                    ),
                0x62666C
            );
            // Leaves out the lower tool at i = 3 and i = 8. The spanner of that column is already
            // up, so only the lower row has gaps.
            if (i % 5 == 3)
                continue;
            // Colour goes by threes and the kind of tool by twos, so a pairing returns only after
            // six places. Even places get the crosswise head of a hammer, odd ones the thin shaft
            // of a driver.
            bench
                .Enamel(
                    Box(x, 1.62f, -0.07f, 0.04f, 0.26f, 0.03f),
                    i % 3 == 0 ? goods[0]
                        : i % 3 == 1 ? Dark
                        : goods[1]
                )
                .Enamel(
                    i % 2 == 0
                        ? Box(x, 1.79f, -0.07f, 0.16f, 0.06f, 0.05f)
                        : Box(x, 1.84f, -0.07f, 0.014f, 0.2f, 0.014f),
                    0x505358
                );
        }
        return bench;
    }

    public static Prop Drawers(float width, float height, uint color)
    {
        var chest = new Prop().Enamel(Box(0f, height / 2f + 0.02f, -0.33f, width, height - 0.04f, 0.62f), Dark);
        // Rounds down to whole drawers: a height of 0.9 gives 5. Below 0.17 there are none and the
        // loop is skipped, so step never divides by zero.
        int count = (int)(height / 0.17f);
        for (int i = 0; i < count; i++)
        {
            // Shares the height, less 0.1 for the edges, among the drawers. At 0.9 the step is
            // 0.16 and the middles run from 0.16 to 0.8; the 0.016 taken off each front leaves a
            // dark line between them.
            float step = (height - 0.1f) / count,
                y = 0.08f + (i + 0.5f) * step;
            chest
                .Enamel(Box(0f, y, -0.345f, width + 0.02f, step - 0.016f, 0.63f), color)
                .Enamel(Box(0f, y + step * 0.25f, -0.67f, width * 0.8f, 0.018f, 0.03f), 0xD0D2D6);
        }
        return chest;
    }

    public static Prop Lockers(uint color)
    {
        var lockers = new Prop().Enamel(Box(0f, 1.05f, -0.25f, 2.02f, 2.1f, 0.5f), Dark);
        // Four doors, at -0.75, -0.25, 0.25 and 0.75. Each is 0.475 wide on a step of 0.5, so the
        // dark body shows between them.
        for (float x = -0.75f; x < 0.8f; x += 0.5f)
        {
            lockers
                .Enamel(Box(x, 1.1f, -0.27f, 0.475f, 1.94f, 0.5f), color)
                .Enamel(Box(x + 0.17f, 1.1f, -0.53f, 0.025f, 0.16f, 0.03f), Steel);
            for (int vent = 0; vent < 4; vent++)
                lockers.Enamel(Box(x, 1.72f + vent * 0.06f, -0.52f, 0.28f, 0.018f, 0.012f), Dark);
        }
        return lockers;
    }

    /// <summary>
    /// Stands round the origin, not with its back at z = 0, so callers must move it forward by more
    /// than its radius of 0.315. The outline starts and ends on the axis, which closes bottom and
    /// lid, and the lid lies 0.03 below the rim. The label is a wider ring between the two ribs.
    /// </summary>
    public static Prop Barrel(uint color) =>
        new Prop()
            .Add(
                Lathe(
                    (0f, 0f),
                    (0.3f, 0f),
                    (0.3f, 0.28f),
                    (0.315f, 0.3f),
                    (0.3f, 0.32f),
                    (0.3f, 0.58f),
                    (0.315f, 0.6f),
                    (0.3f, 0.62f),
                    (0.3f, 0.88f),
                    (0.312f, 0.92f),
                    (0.285f, 0.92f),
                    (0.28f, 0.89f),
                    (0f, 0.89f)
                ),
                LevelMaterials.Paint,
                color,
                1f
            )
            .Enamel(Lathe((0f, 0.38f), (0.315f, 0.38f), (0.315f, 0.52f), (0f, 0.52f)), Label);

    public static Prop Barrels(SeededRandom random)
    {
        var group = new Prop();
        // The fourth barrel stands at 0.92, the height of a rim, between the first two.
        foreach (
            var place in (Vector3[])
                [new(-0.7f, 0f, -0.4f), new(0f, 0f, -0.45f), new(0.68f, 0f, -0.38f), new(-0.35f, 0.92f, -0.42f)]
        )
            group.Add(Barrel(goods[random.Next(0, 3)]), place);
        return group;
    }

    /// <summary>A spare with its lugs, its axle along z, round the origin.</summary>
    public static Prop Tyre()
    {
        // The outline gives radius and place along the axle: a hole of 0.36 and a tread of 0.8.
        var carcass = Kit.Turned(
            Outline.Of(
                (0.36f, -0.36f),
                (0.6f, -0.5f),
                (0.78f, -0.42f),
                (0.8f, 0f),
                (0.78f, 0.42f),
                (0.6f, 0.5f),
                (0.36f, 0.36f)
            ),
            Any,
            24
        );
        // Two rings of 20 slanted lugs, one for each half of the tread, leaning opposite ways. The
        // 9 is half of the 18 degrees between lugs, so the second ring falls into the gaps of the
        // first. Lugs sit partly sunk in the tread and reach out to about 0.845.
        var lugs = ModelKit
            .Ring(Kit.Box(0.07f, 0.09f, 0.56f, Any).Turn(0f, 32f, 0f).Move(0f, 0.8f, 0.23f), 20)
            .Join(ModelKit.Ring(Kit.Box(0.07f, 0.09f, 0.56f, Any).Turn(0f, -32f, 0f).Move(0f, 0.8f, -0.23f), 20, 9f));
        return new Prop().Clean(carcass, LevelMaterials.Paint, Rubber).Clean(lugs, LevelMaterials.Paint, 0x3A3532);
    }

    /// <summary>
    /// Tyre and rim are added apart but share the tilt of 6 degrees and the place (-0.2, 0.85,
    /// -0.62); change both or the rim leaves its tyre. Its radius of 0.39 overlaps the tyre's hole
    /// of 0.36, so no slit shows.
    /// </summary>
    public static Prop Spares(uint rim) =>
        new Prop()
            .Add(Tyre(), new Vector3(-0.2f, 0.85f, -0.62f), Rotations.Euler(6f, 0f, 0f))
            .Clean(
                Kit.Turned(
                        Outline.Line(
                            (0f, -0.3f),
                            (0.1f, -0.3f),
                            (0.12f, -0.1f),
                            (0.29f, -0.15f),
                            (0.31f, -0.42f),
                            (0.39f, -0.42f),
                            (0.39f, 0f),
                            (0f, 0f)
                        ),
                        Any
                    )
                    .Turn(6f, 0f, 0f)
                    .Move(-0.2f, 0.85f, -0.62f),
                PlaceMaterials.Enamel,
                rim
            )
            .Add(Barrel(goods[2]), new Vector3(1.05f, 0f, -0.4f));

    /// <summary>
    /// Stands on y = 0 with its axis through the origin, so its back reaches z = 0.09 and a wall
    /// must be at least that far behind.
    /// </summary>
    public static Prop Extinguisher() =>
        new Prop()
            .Clean(
                Lathe((0f, 0f), (0.09f, 0f), (0.09f, 0.42f), (0.03f, 0.52f), (0f, 0.52f)),
                PlaceMaterials.Enamel,
                0xD02818
            )
            .Clean(Box(0.03f, 0.56f, 0f, 0.14f, 0.06f, 0.04f), PlaceMaterials.Enamel, Dark);

    public static Prop Window(float width, float height, int panes, uint frame)
    {
        var window = new Prop().Clean(Picture(width, height).Move(0f, 0f, -0.02f), PlaceMaterials.Daylight);
        // One bar more than there are panes, the outer two thicker. Four panes over a width of 2
        // put bars at -1, -0.5, 0, 0.5 and 1. The count must be at least 1, since i % panes fails
        // on zero.
        for (int i = 0; i <= panes; i++)
            window.Clean(
                Box((i / (float)panes - 0.5f) * width, 0f, -0.05f, i % panes == 0 ? 0.1f : 0.045f, height, 0.08f),
                PlaceMaterials.Enamel,
                frame
            );
        // Rails at the bottom, middle and top, the middle one thin. They stand out to -0.105, past
        // the upright bars at -0.09, so their faces don't coincide where they cross.
        for (int i = -1; i <= 1; i++)
            window.Clean(
                Box(0f, i * height / 2f, -0.055f, width + 0.12f, i == 0 ? 0.045f : 0.1f, 0.1f),
                PlaceMaterials.Enamel,
                frame
            );
        return window;
    }

    /// <summary>A door of slats, wide enough for any truck.</summary>
    public static Prop RollerDoor(uint color)
    {
        var door = new Prop()
            .Enamel(Box(0f, 5.15f, -0.25f, 6.2f, 0.55f, 0.5f), Dark)
            .Enamel(Box(2.95f, 2.45f, -0.1f, 0.16f, 4.9f, 0.2f).BothSides(), 0xE8A828);
        // Slats 0.385 high on a step of 0.405 leave narrow gaps. The last one ends near 4.86, just
        // under the housing at 4.875.
        for (int slat = 0; slat < 12; slat++)
            door.Enamel(Box(0f, 0.21f + slat * 0.405f, -0.06f, 5.8f, 0.385f, 0.08f), color);
        // Five panes lie within the eighth slat, whose middle is at 3.045, and a hair in front of
        // its face at -0.1.
        for (int pane = -2; pane <= 2; pane++)
            door.Clean(Picture(0.8f, 0.26f).Move(pane * 1.1f, 3.04f, -0.11f), PlaceMaterials.Daylight);
        return door;
    }

    /// <summary>Adds a box, a can or a jug with its left edge at a point.</summary>
    /// <returns>The width of the piece.</returns>
    private static float AddGoods(Prop shelf, SeededRandom random, Vector3 at)
    {
        // Draws come in a fixed order: kind, width, height, turn, colour. Changing it gives other
        // goods for the same seed.
        bool isRound = random.NextFloat() < 0.45f;
        float width = isRound ? random.Next(0.14f, 0.26f) : random.Next(0.24f, 0.44f),
            height = random.Next(0.18f, 0.44f),
            half = width / 2f;
        Shape thing = isRound
            ? Lathe((0f, 0f), (half, 0f), (half, height * 0.85f), (half * 0.4f, height), (0f, height))
            : Box(0f, height / 2f, 0f, width, height, 0.34f);
        // The label stands 0.01 out from the piece, on a can as a wider ring and on a box as a
        // thin plate half sunk in its front.
        Shape label = isRound
            ? Lathe(
                (0f, height * 0.25f),
                (half + 0.01f, height * 0.25f),
                (half + 0.01f, height * 0.6f),
                (0f, height * 0.6f)
            )
            : Box(0f, height * 0.55f, -0.17f, width * 0.5f, height * 0.3f, 0.02f);
        float turn = random.Next(-12f, 12f);
        // Pieces are built round their own middle, so half the width leads from the left edge to
        // it. The vector is a copy, and the caller's point stays as it was.
        at.X += half;
        // Turned before it is moved, so the piece spins on its own axis instead of swinging round
        // the prop's origin. The label gets the same turn to stay on its face.
        shelf
            .Enamel(thing.Turn(0f, turn, 0f).Move(at), goods[random.Next(0, goods.Length)])
            .Enamel(label.Turn(0f, turn, 0f).Move(at), Label);
        // The width before turning; a box turned by 12 degrees reaches about 0.03 further on each
        // side.
        return width;
    }
}
