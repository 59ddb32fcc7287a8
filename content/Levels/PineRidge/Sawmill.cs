/*
 * Builds the models of a sawmill and its timber out of simple shapes. The methods fill a Prop
 * through Add, which takes either a coat with the shapes that wear it or a ready model with an
 * offset, and hand that Prop to the caller. Single logs come from Plants.Log: LogPile stacks them,
 * HangingLog slings one under a rope, and LogLorry lays a whole LogPile on a lorry. The methods
 * share only the coats at the top of the class, so they can be called in any order.
 */
using System.Linq;
using System.Numerics;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>The mill, and the timber on its way there. Buildings face -x.</summary>
internal static class Sawmill
{
    /// <summary>
    /// A change to timber shows in the mill's trusses, the lookout, the spar, the stump and,
    /// darkened to 0.3, the tackle of the hanging log. Mill and Lookout share boards.
    /// </summary>
    private static readonly Coat boards = Coat.Boarded(0x8A5A3C),
        roof = Coat.Sheet(0x66706A),
        timber = Coat.Timber(0x7A6048),
        rust = Coat.Sheet(0x7E4A30);

    /// <summary>Two halls, the chain that brings the logs up, and the burner that never goes out.</summary>
    public static Prop Mill()
    {
        Coat lit = Coat.Lamp(0xE0A048);
        // The foot of the burner. Its body, its flame and the upper end of the log chain are
        // placed from here, so they move together; the drum at (4, 0, -12) has its own place and
        // stays behind.
        var burner = new Vector3(2f, 0f, -40f);
        // Lathe points are radius and height. The burner narrows from 12 m to 4.4 m and closes at
        // 26 m, where the flame starts at radius 4.2, inside the rim of 5. The first truss ends 19
        // m up and 5 m off the axis; the wall there has a radius of about 6.1 m, so the end is
        // hidden inside.
        return new Prop()
            .Add(Sheds.Hall(18f, 11f, 44f, boards, roof, lit))
            .Add(Sheds.Hall(16f, 19f, 22f, boards, roof, lit), Vector3.UnitZ * 6f, Turned(90f))
            .Add(
                rust,
                Lathe(14, (12f, -1f), (4.4f, 25f), (5f, 25f), (5f, 26f), (0f, 26f)).Move(burner),
                Drum(0.9f, 34f, 8).Move(4f, 0f, -12f)
            )
            .Add(Coat.Lamp(0xFF7A20), Lathe(10, (4.2f, 26f), (3.4f, 28.4f), (0f, 29.8f)).Move(burner))
            .Add(
                timber,
                Truss(new(0f, 10f, -20f), burner + new Vector3(0f, 19f, 5f), 2f),
                Truss(new(0f, 0f, 50f), new(0f, 9f, 22f), 2.6f)
            );
    }

    /// <summary>The blade that is the mill's sign. Turns about z.</summary>
    public static Prop Saw() =>
        new Prop()
            .Add(
                Coat.Painted(0xD4D8DA),
                Section(
                    [
                        .. Enumerable
                            .Range(0, 48)
                            .Select(i => GroundPath.Direction(i / 2 * 15f + i % 2) * (i % 2 == 0 ? 4.2f : 5f))
                            .Select(p => (p.X, p.Y)),
                    ],
                    0.2f
                )
            )
            .Add(
                Coat.Painted(0xE8862A),
                Times(4, i => Ball(0.4f, 5).Move(3.2f, 0f, 0f).Turn(0f, 0f, i * 90f)).Append(Hoop(2.2f, 0.3f, 16))
            );

    /// <summary>A fire watcher's cabin, forty metres up.</summary>
    public static Prop Lookout() =>
        new Prop()
            .Add(timber, Sheds.Legs(38f, 11f, 5f), Block(0f, 38f, 0f, 9f, 0.4f, 9f))
            .Add(boards, Block(0f, 38f, 0f, 6.4f, 2f, 6.4f))
            .Add(Coat.Lamp(0xD89C48), Block(0f, 40f, 0f, 6f, 1.6f, 6f))
            .Add(
                timber,
                Times(4, i =>
                    Block(3.1f, 40f, 3.1f, 0.4f, 1.7f, 0.4f)
                        .Join(Block(3.1f, 40f, 0f, 0.25f, 1.7f, 0.25f))
                        .Turn(0f, i * 90f, 0f)
                )
            )
            .Add(Coat.Sheet(0xA83A28), Lathe(4, (0f, 41.6f), (6.4f, 41.6f), (0f, 44.6f)).Turn(0f, 45f, 0f));

    /// <param name="across">Trunks in its lowest layer; they lie along z.</param>
    public static Prop LogPile(int across, float length, float radius = 0.65f)
    {
        // Neighbours lie two radii apart, centred on x = 0, and each layer has one log fewer,
        // which shifts it by one radius into the grooves below. Layers rise by 1.7 radii, a little
        // less than the 1.73 of round logs that just touch, so no gaps show. The last term
        // staggers the ends by 0 to 0.75 m.
        var pile = new Prop();
        for (int layer = 0; layer < across - 1; layer++)
        for (int i = 0; i < across - layer; i++)
            pile.Add(
                Plants.Log(length, radius, i + layer * 3),
                new Vector3(
                    (i * 2f - (across - layer - 1)) * radius,
                    radius * (0.9f + layer * 1.7f),
                    (i * 5 + layer * 3) % 4 * 0.25f
                )
            );
        // With across = 3 the layers hold 3 and 2 logs, five together; the top layer has two. With
        // across = 1 or less the loop doesn't run and the pile is empty.
        return pile;
    }

    /// <summary>A trunk without boughs, held by ropes, for a skyline to run over.</summary>
    public static Prop Spar(float height) =>
        new Prop()
            .Add(timber, Rod(-Vector3.UnitY, new(0f, height + 1f, 0f), 0.9f, 7, 0.6f))
            .Add(
                Coat.Painted(0x2A2C2C),
                Times(4, i =>
                    Cable([new(0f, height, 0f), new(height * 0.5f, -2f, 0f)], 0.1f).Turn(0f, i * 90f + 45f, 0f)
                )
            );

    /// <summary>A log that travels on the skyline; the rope runs through its origin.</summary>
    public static Prop HangingLog(int seed) =>
        new Prop()
            .Add(Plants.Log(13f, 1f, seed), new Vector3(0f, -6f, 0f))
            .Add(
                timber.Times(0.3f),
                Box(0f, -0.2f, 0f, 0.7f, 1f, 2.6f),
                Rod(new(0f, 0f, 0f), new(0f, -5.4f, 4.4f), 0.14f, 3),
                Rod(new(0f, 0f, 0f), new(0f, -5.4f, -4.4f), 0.14f, 3)
            );

    public static Prop LogLorry() => Vehicles.Lorry(0xC8402A).Add(LogPile(3, 7f, 0.42f), new Vector3(0f, 1.3f, -2.6f));

    /// <summary>
    /// Both shapes meet at radius 0.32 and height 0.5, so the cut face joins the bark without a
    /// gap. The foot goes 0.2 m into the ground.
    /// </summary>
    public static Prop Stump() =>
        new Prop()
            .Add(timber, Lathe(6, (0.55f, -0.2f), (0.34f, 0.15f), (0.32f, 0.5f)))
            .Add(Coat.Timber(0xF2CF94), Lathe(6, (0.32f, 0.5f), (0f, 0.52f)));
}
