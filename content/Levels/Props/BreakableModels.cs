/*
 * Makes the geometry of breakable things, either as one Prop for what stays whole or as an array
 * of pieces for what falls apart. Breakables puts these into its Breakable records; later it runs
 * the Model function of each piece, joins the results into the mesh of the whole, and for things
 * of several pieces runs it again for the mesh of the piece alone. A model must therefore come out
 * the same each time and already lie in its place in the whole. Piece names become mesh names, so
 * they must differ within one thing. Where BuildShed links the pieces, the first in the array
 * holds the others.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.LevelMaterials;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>
/// The models of things that break, and the pieces that they break into. All stand on y = 0 round the origin.
/// </summary>
internal static class BreakableModels
{
    private static readonly ModelKit kit = new(2);
    /// <summary>
    /// The kit asks for a finish, but the look of its shapes here comes from the material and
    /// colour given to Add.
    /// </summary>
    private static readonly Finish any = new("Any");
    /// <summary>
    /// These colours are shared, so a change repaints several things: warning is on both the cone
    /// and the mud pole, and steel on the arrow board and the caravans.
    /// </summary>
    private static readonly Color white = Color.Hex(0xDDD9CE),
        dark = Color.Hex(0x2B2724),
        steel = Color.Hex(0xB4B3AE),
        pane = Color.Hex(0x33454F),
        timber = Color.Hex(0xB39A78),
        red = Color.Hex(0xB5361F),
        curtain = Color.Hex(0xD9C58E),
        warning = Color.Hex(0xFF5A14),
        signal = Color.Hex(0xFFC81E);

    // A caravan from the side, z and y: its back, its roof and its front.
    private static readonly (float Z, float Y)[] shell =
    [
        (-2.1f, 0.56f),
        (-2.27f, 0.9f),
        (-2.3f, 1.5f),
        (-2.2f, 1.98f),
        (-2f, 2.28f),
        (-1.7f, 2.44f),
        (-1f, 2.52f),
        (0.9f, 2.52f),
        (1.5f, 2.44f),
        (1.86f, 2.24f),
        (2.12f, 1.9f),
        (2.3f, 1.35f),
        (2.27f, 0.9f),
        (2.08f, 0.56f),
    ];

    /// <summary>A cone a metre high, so that it is seen from a truck.</summary>
    public static Prop Cone()
    {
        var cone = new Prop().Add(Box(at: new(0f, 0.03f, 0f), size: new(0.62f, 0.06f, 0.62f)), Paint, dark, 1f);
        // Heights at which the colour changes: six rings bound five bands. The first is the top of
        // the foot plate, 0.03 + 0.06 / 2 = 0.06, so the cone stands on the plate without a gap.
        float[] rings = [0.06f, 0.36f, 0.5f, 0.64f, 0.78f, 1f];
        for (int i = 1; i < rings.Length; i++)
        {
            // Neighbouring bands use the same ring and so meet exactly. The last one gets one more
            // point, on the axis, which closes the tip; the others stay open tubes.
            var band = Outline.Line([
                Ring(rings[i - 1]),
                Ring(rings[i]),
                .. i == rings.Length - 1 ? [(0f, 1f)] : Array.Empty<(float, float)>(),
            ]);
            // As i starts at 1, bands 1, 3 and 5 are orange, so the cone is orange at both its
            // foot and its tip.
            cone.Add(Upright(kit.Turned(band, any, 10)), Paint, i % 2 == 0 ? white : warning, 2f);
        }
        return cone;

        // The radius shrinks evenly with height: 0.25 - 0.06 * 0.21 = 0.237 at the plate and 0.04
        // at the tip.
        static (float, float) Ring(float height) => (0.25f - height * 0.21f, height);
    }

    /// <summary>One side of a gate in a bog: striped, and tall enough to be seen over a truck.</summary>
    public static Prop MudPole()
    {
        // Seven bands of 0.5 m end at 3.5 m, the height written out as the start of the head
        // below. Whoever changes Band or the number of bands must move the head too, and the box
        // collider in BuildPole, which reaches from 0.4 to 4 m.
        const float Band = 0.5f,
            Radius = 0.13f;
        var pole = new Prop();
        for (int i = 0; i < 7; i++)
            pole.Add(
                new Coat(Paint, i % 2 == 0 ? white : warning, 1f),
                Lathe(8, (Radius, i * Band), (Radius, (i + 1) * Band))
            );
        // The head starts at the radius of the pole, widens to twice that, and closes on the axis
        // at 4 m.
        return pole.Add(
            new Coat(Paint, signal, 1f),
            Lathe(8, (Radius, 3.5f), (0.26f, 3.65f), (0.26f, 3.85f), (0f, 4f))
        );
    }

    /// <summary>
    /// The two blue ends stop at 0.42 and 0.82 m with radius 0.42, just where the white band begins
    /// and ends, so the three shapes form one skin. The band bulges by 2 cm, and the lid is sunk by
    /// 2 cm in its middle.
    /// </summary>
    public static Prop Barrel() =>
        new Prop()
            .Add(
                new Coat(Paint, Color.Hex(0x1F5FA8), 1f),
                Lathe(10, (0f, 0f), (0.42f, 0f), (0.42f, 0.42f)), // lower end
                Lathe(10, (0.42f, 0.82f), (0.42f, 1.24f), (0f, 1.22f))
            ) // upper end
            .Add(new Coat(Paint, white, 1f), Lathe(10, (0.42f, 0.42f), (0.44f, 0.45f), (0.44f, 0.79f), (0.42f, 0.82f))); // band

    /// <summary>A board on two feet that points along z, whichever side it is seen from.</summary>
    public static Prop Arrows()
    {
        // The board reaches from 0.8 to 2.1 m, so its lower edge rests on the posts, which are 0.8
        // m high.
        var board = new Prop().Add(Box(at: new(0f, 1.45f, 0f), size: new(0.08f, 1.3f, 3.6f)), Paint, dark, 3f);
        foreach (float z in (float[])[-1.4f, 1.4f])
            board.Add(
                new Coat(Paint, steel),
                Block(foot: new(0f, 0f, z), size: new(0.1f, 0.8f, 0.1f)), // post
                Block(foot: new(0f, 0f, z), size: new(1.5f, 0.08f, 0.14f))
            ); // foot
        // Each arrow is 0.95 m long and starts 1.05 m after the one before; the last tip lies at
        // 1.55, within the board's end at 1.8. At 0.14 m they are thicker than the board with its
        // 0.08, so they stand out by 3 cm on both faces and one shape serves both sides.
        foreach (float z in (float[])[-1.5f, -0.45f, 0.6f])
            board.Add(
                Side(
                    [(z, 0.9f), (z + 0.45f, 0.9f), (z + 0.95f, 1.45f), (z + 0.45f, 2f), (z, 2f), (z + 0.5f, 1.45f)],
                    0.14f
                ),
                Paint,
                signal,
                9f
            );
        return board;
    }

    /// <summary>A length of cattle fence on two feet, 3 m along z.</summary>
    public static Prop Hurdle()
    {
        // The brace runs at x = 0.07, beside the rails, whose faces lie at 0.025, so it doesn't
        // cut through them.
        var hurdle = new Prop().Add(Beam(new(0.07f, 0.3f, -1.3f), new(0.07f, 1.2f, 1.3f), 0.06f), Wood, white * 0.92f); // brace
        foreach (float z in (float[])[-1.35f, 1.35f])
            hurdle
                .Add(Box(at: new(0f, 0.7f, z), size: new(0.11f, 1.36f, 0.11f)), Wood, white) // post
                .Add(Box(at: new(0f, 0.04f, z), size: new(0.8f, 0.08f, 0.11f)), Wood, timber); // foot
        // The rails lie at 0.36, 0.76 and 1.16 m. Being 2.86 m long, they pass the outer faces of
        // the posts by 2.5 cm at each end.
        for (int rail = 0; rail < 3; rail++)
            hurdle.Add(Box(at: new(0f, 0.36f + rail * 0.4f, 0f), size: new(0.05f, 0.16f, 2.86f)), Wood, white, 1.5f);
        return hurdle;
    }

    /// <summary>A caravan whose tow bar points along z.</summary>
    public static Breakable.Piece[] Caravan(Color paint) =>
        [
            new("Floor", 90f, () =>
                new Prop().Add(Box(at: new(0f, 0.5f, 0f), size: new(1.94f, 0.1f, 4.1f)), Paint, timber * 0.7f, 2f)
            ),
            new("Tow bar", 20f, TowBar),
            new("Left", 45f, () => CaravanSide(-1, paint)),
            new("Right", 45f, () => CaravanSide(1, paint)),
            new("Back", 35f, () => CaravanEnd(shell[..6], shell[2], shell[3], paint)),
            new("Front", 35f, () => CaravanEnd(shell[8..], shell[11], shell[10], paint)),
            new("Roof", 40f, () =>
                new Prop()
                    .Add(Sheet(shell[5..9]), Paint, white, 3f)
                    .Add(Box(at: new(0f, 2.56f, -0.2f), size: new(0.6f, 0.1f, 0.7f)), Paint, steel, 1f)
            ), // hatch
            new("Left wheel", 15f, () => CaravanWheel(-1)),
            new("Right wheel", 15f, () => CaravanWheel(1)),
            new("Mattress", 15f, () =>
                new Prop().Add(Box(at: new(0f, 0.8f, -1.1f), size: new(1.7f, 0.2f, 1f)), Paint, Color.Hex(0xC98F9A), 1f)
            ),
            new("Fridge", 25f, () =>
                new Prop().Add(Box(at: new(-0.6f, 1.1f, 0.8f), size: new(0.55f, 0.9f, 0.55f)), Paint, white, 1f)
            ),
        ];

    /// <summary>A privy whose door looks along -x.</summary>
    public static Breakable.Piece[] Privy()
    {
        Color green = Color.Hex(0x6F9078);
        // Walls of this height centred at 1.2 m reach from 0.12 to 2.28 m. They stand on the
        // floor, whose top is at 0.05 + 0.07 = 0.12, so a change here needs new centres as well.
        const float height = 2.16f;
        // The floor must stay first: BuildShed links the walls, the door and the roof to the first
        // piece. The back and the door are 1.18 m wide, which just fits between the inner faces of
        // the side walls at z = -0.59 and 0.59.
        return
        [
            new("Floor", 60f, () =>
                new Prop().Add(Box(at: new(0f, 0.05f, 0f), size: new(1.5f, 0.14f, 1.5f)), Boards, timber, 1.4f)
            ),
            new("Back", 20f, () => Wall(green, at: new(0.62f, 1.2f, 0f), size: new(0.06f, height, 1.18f))),
            new("Left", 20f, () => Wall(green, at: new(0f, 1.2f, 0.62f), size: new(1.3f, height, 0.06f))),
            new("Right", 20f, () => Wall(green, at: new(0f, 1.2f, -0.62f), size: new(1.3f, height, 0.06f))),
            new("Door", 20f, () =>
                Wall(white, at: new(-0.62f, 1.2f, 0f), size: new(0.06f, height, 1.18f))
                    .Add(Beam(new(-0.66f, 0.4f, -0.5f), new(-0.66f, 1.5f, 0.5f), 0.09f), Boards, green, 1f) // brace
                    .Add(kit.Box(0.02f, 0.2f, 0.2f, any).Turn(45f, 0f, 0f).Move(-0.655f, 1.85f, 0f), Boards, dark, 1f)
            ), // peephole
            new("Roof", 20f, () =>
                new Prop().Add(
                    kit.Box(1.7f, 0.07f, 1.55f, any).Turn(0f, 0f, -5f).Move(-0.08f, 2.34f, 0f),
                    Boards,
                    red * 0.8f,
                    1f
                )
            ),
        ];

        // Returns the Prop, so that the door can add its brace and peephole to it.
        static Prop Wall(Color paint, Vector3 at, Vector3 size) => new Prop().Add(Box(at, size), Boards, paint, 1.4f);
    }

    /// <summary>A stall that sells eggs and pumpkins under a striped roof. It faces -x.</summary>
    public static Breakable.Piece[] Stall() =>
        [
            new("Counter", 70f, () =>
                new Prop()
                    .Add(Box(at: new(0f, 0.42f, 0f), size: new(1.2f, 0.88f, 2.8f)), Wood, red, 1.6f)
                    .Add(Box(at: new(0f, 0.89f, 0f), size: new(1.3f, 0.06f, 2.86f)), Wood, white, 1.6f)
            ), // its top
            .. ((int[])[-1, 1]).Select(side => new Breakable.Piece($"Posts {side + 1}", 15f, () =>
                new Prop()
                    .Add(Box(at: new(-0.55f, 1.25f, side * 1.5f), size: new(0.1f, 2.4f, 0.1f)), Wood, white, 1f)
                    .Add(Box(at: new(0.55f, 1.25f, side * 1.5f), size: new(0.1f, 2.4f, 0.1f)), Wood, white, 1f)
                    .Add(Beam(new(-0.55f, 1f, side * 1.5f), new(0.55f, 2.3f, side * 1.5f), 0.07f), Wood, white, 1f)
            )), // brace
            new("Roof", 25f, StripedRoof),
            .. Enumerable
                .Range(0, 3)
                .Select(i => new Breakable.Piece($"Crate {i}", 10f, () =>
                    Crate(new Vector3(-0.1f, 0.94f, i * 0.9f - 0.9f), i)
                )),
        ];

    /// <summary>A wall of bales, four layers high and 8.4 m along z.</summary>
    public static Breakable.Piece[] BaleWall() =>
        Pyramid(4, new Vector3(1.3f, 1.25f, 2.1f), 60f, (size, i) =>
            new Prop().Add(
                Block(foot: default, size with { Z = size.Z - 0.08f }),
                Straw,
                Color.Hex(0xF4E6C0) * (0.88f + i * 5 % 3 * 0.06f),
                1.3f
            )
        );

    /// <summary>A pile of crates, three layers high and 4.5 m along z.</summary>
    public static Breakable.Piece[] Crates() =>
        Pyramid(3, new Vector3(1.5f), 35f, (size, i) =>
            new Prop()
                .Add(
                    Block(foot: default, size: new(size.X - 0.14f, size.Y, size.Z - 0.14f)),
                    Boards,
                    timber * (1f + i * 5 % 3 * 0.1f),
                    1.6f
                )
                .Add(
                    new Coat(Boards, timber * 0.7f, 3f),
                    Times(2, band =>
                        Block(
                            foot: new(0f, band * (size.Y - 0.2f) + 0.01f, 0f),
                            size: new(size.X - 0.04f, 0.18f, size.Z - 0.04f)
                        )
                    )
                )
        );

    /// <summary>Round bales, three layers high and 8 m along z.</summary>
    public static Breakable.Piece[] BaleStack() =>
        [
            .. Enumerable
                .Range(0, 3)
                .SelectMany(layer =>
                    Enumerable
                        .Range(0, 4 - layer)
                        .Select(i => new Vector3(i % 2 * 0.1f, 0.9f + layer * 1.68f, (i - 1.5f + layer / 2f) * 1.96f))
                )
                .Select(
                    (middle, i) =>
                        new Breakable.Piece($"Bale {i}", 150f, () =>
                            new Prop().Add(FarmThings.RoundBale(), middle, scale: 1.3f)
                        )
                ),
        ];

    /// <summary>A flat wagon, 7 m along z, whose load comes off in bundles of six bales.</summary>
    public static Breakable.Piece[] HayWagon() =>
        [
            new("Floor", 120f, FarmThings.WagonFloor, Wood),
            new("Tow bar", 20f, FarmThings.TowBar, Wood),
            .. ((int[])[-1, 1]).SelectMany(end =>
                (Breakable.Piece[])
                    [
                        new($"Axle {end + 1}", 60f, () => FarmThings.WagonAxle(end), Wood),
                        new($"Rack {end + 1}", 20f, () => FarmThings.Rack(end), Wood),
                    ]
            ),
            .. Enumerable
                .Range(0, 12)
                .Select(i => new Breakable.Piece($"Bundle {i}", 70f, () =>
                {
                    // Bundle i lies in layer i / 3 and in third i % 3 of the wagon's length, which
                    // gives four layers of three bundles. The divisions are between whole numbers,
                    // and must be.
                    var bundle = new Prop();
                    // Three bales side by side, in two rows along z. For bundle 4 and bale 5, x is
                    // (2 - 1) * 0.75 = 0.75, y is 1.08 + 0.41 = 1.49 and z is (2 + 1 - 2.5) * 1.04
                    // = 0.52.
                    for (int bale = 0; bale < 6; bale++)
                        bundle.Add(
                            FarmThings.SmallBale(),
                            new Vector3(
                                (bale % 3 - 1) * 0.75f,
                                1.08f + i / 3 * 0.41f,
                                (i % 3 * 2 + bale / 3 - 2.5f) * 1.04f
                            )
                        );
                    return bundle;
                })),
        ];

    /// <summary>Old tyres, heaped in three piles.</summary>
    public static Breakable.Piece[] TyrePiles() =>
        [
            .. Enumerable
                .Range(0, 9)
                .Select(i => new Breakable.Piece($"Tyre {i}", 40f, () =>
                    new Prop().Add(
                        Coat.Painted(0x34302C),
                        Hoop(0.62f, 0.24f, 9, 5)
                            .Upright()
                            .Move(
                                i % 3 * 1.6f - 1.6f + i / 3 * 0.1f,
                                0.2f + i / 3 * 0.42f,
                                i % 3 % 2 * 0.9f - i / 3 * 0.08f
                            )
                    )
                )),
        ];

    /// <summary>
    /// Each layer has one piece fewer than the one below and is centred on z = 0, so four layers
    /// make 10 pieces. Sorting puts the lowest piece nearest the middle first, since BuildShed
    /// links the others to it. The factor 10 keeps layers apart as long as ten times the height of
    /// a piece exceeds the largest distance along z: 12.5 against 3.15 for the bale wall. There z =
    /// -1.05 and 1.05 tie, and the stable sort keeps -1.05 first. The index given to the model is
    /// the one after sorting.
    /// </summary>
    private static Breakable.Piece[] Pyramid(int layers, Vector3 size, float mass, Func<Vector3, int, Prop> model) =>
        [
            .. Enumerable
                .Range(0, layers)
                .SelectMany(layer =>
                    Enumerable
                        .Range(0, layers - layer)
                        .Select(i => new Vector3(0f, layer * size.Y, (i - (layers - 1 - layer) / 2f) * size.Z))
                )
                .OrderBy(foot => foot.Y * 10f + MathF.Abs(foot.Z)) // the others are attached to the first
                .Select(
                    (foot, i) => new Breakable.Piece($"Piece {i}", mass, () => new Prop().Add(model(size, i), foot))
                ),
        ];

    private static Prop StripedRoof()
    {
        // Nine stripes of this width make a roof 3.42 m long, centred on z = 0 by the (i - 4)
        // below. It covers the posts at z = -1.5 and 1.5.
        const float stripe = 0.38f;
        (float, float)[] gable =
        [
            (-1.1f, 2.26f),
            (-1.06f, 2.26f),
            (-1.06f, 2.44f),
            (0.9f, 2.44f),
            (0f, 2.85f),
            (-1.1f, 2.48f),
        ];
        var roof = new Prop();
        // Side cuts the gable across x, so a quarter turn about y lays each stripe along z. Even
        // stripes are red, which makes both ends red.
        for (int i = 0; i < 9; i++)
            roof.Add(
                Side(gable, stripe).Turn(0f, 90f, 0f).Move(0f, 0f, (i - 4) * stripe),
                Wood,
                i % 2 == 0 ? red : white,
                6f
            );
        return roof;
    }

    /// <summary>A crate with four pumpkins, lettuces or tomatoes.</summary>
    private static Prop Crate(Vector3 foot, int kind)
    {
        var crate = new Prop().Add(
            Box(at: foot with { Y = foot.Y + 0.11f }, size: new(0.7f, 0.22f, 0.7f)),
            Wood,
            timber,
            0.6f
        );
        // The kind must be 0, 1 or 2, else the index throws. Stall passes the number of the crate.
        Color fruit = Color.Hex(((uint[])[0xF08A1E, 0x8FB23C, 0xD8321E])[kind]);
        // i % 2 picks the side and i / 2 the row, so the four fruits sit at 0.15 m to each side of
        // the middle. Their centres are 6 cm above the rim, as the box is solid and would hide
        // them if they lay deeper.
        for (int i = 0; i < 4; i++)
            crate.Add(
                kit.Ball(0.16f, any, 6).Move(foot + new Vector3(i % 2 * 0.3f - 0.15f, 0.28f, i / 2 * 0.3f - 0.15f)),
                Wood,
                fruit,
                8f
            );
        return crate;
    }

    /// <summary>
    /// The two beams start 0.6 m to each side and meet at z = 3.3. The bottle stands at 0.5 m,
    /// level with their upper faces, and the leg reaches down to y = 0.
    /// </summary>
    private static Prop TowBar() =>
        new Prop()
            .Add(Beam(new(-0.6f, 0.46f, 2.15f), new(0f, 0.46f, 3.3f), 0.08f), Paint, dark)
            .Add(Beam(new(0.6f, 0.46f, 2.15f), new(0f, 0.46f, 3.3f), 0.08f), Paint, dark)
            .Add(Box(at: new(0f, 0.36f, 3.05f), size: new(0.07f, 0.72f, 0.07f)), Paint, steel) // the leg that it stands on
            .Add(
                Lathe(8, (0f, 0.5f), (0.16f, 0.5f), (0.16f, 0.9f), (0.05f, 1.02f), (0f, 1.02f)).Move(0f, 0f, 2.6f),
                Paint,
                red,
                1f
            ); // gas

    /// <summary>
    /// The centre is as high as the wheel's radius, so it touches the ground. Its z of -0.25 is the
    /// middle of the wheel arch in CaravanSide, which runs from -0.72 to 0.22; move both together.
    /// </summary>
    private static Prop CaravanWheel(int side) =>
        new Prop().Add(Vehicles.Wheel(0.33f, 0.2f, white, sides: 12), new Vector3(side * 1.17f, 0.33f, -0.25f));

    /// <summary>
    /// One long wall, with side -1 for left and 1 for right. The details are thin plates set ever
    /// further out, from the wall at 1.01 over the stripe at 1.04 to the curtains at 1.062 and the
    /// door's pane at 1.07. Plates at the same distance would flicker where they overlap, so a new
    /// detail needs a distance of its own.
    /// </summary>
    private static Prop CaravanSide(int side, Color paint)
    {
        var wall = new Prop()
            .Add(Panel(shell, 1.01f, 0.06f), Paint, white, 3f)
            .Add(
                Panel([.. shell[..2], (-2.29f, 1.2f), (-0.9f, 1.2f), (-0.6f, 1.36f), .. shell[11..]], 1.04f, 0.012f),
                Paint,
                paint,
                3f
            ) // stripe
            .Add(
                Panel([(0.22f, 0.56f), (0.1f, 0.78f), (-0.6f, 0.78f), (-0.72f, 0.56f)], 1.05f, 0.03f),
                Paint,
                dark,
                1f
            ); // wheel arch
        Window(-1.25f, 1f);
        // Both sides have the window at z = -1.25. Further forward the left has a longer one and
        // the right has the door, whose handle is placed at a plain x = 1.08 and not through side,
        // which holds as long as the door is on the right.
        if (side < 0)
            Window(0.6f, 1.5f);
        else
            wall.Add(Rounded(0.8f, 1.42f, 0.74f, 1.66f, 1.05f), Paint, steel, 1f) // frame of the door
                .Add(Rounded(0.8f, 1.42f, 0.66f, 1.58f, 1.06f), Paint, white, 2f)
                .Add(Rounded(0.8f, 1.82f, 0.36f, 0.44f, 1.07f), Paint, pane, 4f)
                .Add(Box(at: new(1.08f, 1.3f, 0.56f), size: new(0.03f, 0.04f, 0.12f)), Paint, dark, 1f); // its handle
        return wall;

        // Adds to the wall of the enclosing method, so wall must be set before the first call.
        void Window(float z, float length)
        {
            // The frame is 0.1 m longer and higher than the pane and lies behind it, which leaves
            // a rim of 5 cm all round.
            wall.Add(Rounded(z, 1.8f, length + 0.1f, 0.66f, 1.045f), Paint, steel, 1f)
                .Add(Rounded(z, 1.8f, length, 0.56f, 1.055f), Paint, pane, 4f);
            foreach (int end in (int[])[-1, 1])
            {
                // The curtain hangs 5 cm inside the end of the pane and narrows to a point at the
                // bottom. For z = -1.25 and length 1 the edges lie at -1.7 and -0.8, and the upper
                // corners reach inwards to -1.4 and -1.1.
                float edge = z + end * (length / 2f - 0.05f);
                wall.Add(
                    Panel([(edge, 1.56f), (edge, 2.05f), (edge - end * 0.3f, 2.05f)], 1.062f, 0.012f),
                    Paint,
                    curtain,
                    1f
                );
            }
        }

        // The outline is made round the origin and then shifted, with its X read as z along the
        // caravan.
        Shape Rounded(float z, float y, float length, float height, float x) =>
            Panel(
                [.. Outline.Box(length, height).Rounded(0.1f, 2).Points.Select(point => (point.X + z, point.Y + y))],
                x,
                0.012f
            );

        // The side's sign only picks where the plate goes; the outline along z is the same left
        // and right.
        Shape Panel((float, float)[] points, float x, float thickness) =>
            Side(points, thickness).Move(side * x, 0f, 0f);
    }

    /// <param name="sill">The window lies between these two points of the shell.</param>
    private static Prop CaravanEnd(
        (float Z, float Y)[] points,
        (float Z, float Y) sill,
        (float Z, float Y) top,
        Color paint
    )
    {
        // The sign of the sill's z tells back from front: -0.012 for the back, 0.012 for the
        // front. This shift lifts the pane and the stripe off the skin, with which they would
        // otherwise coincide.
        var outwards = new Vector3(0f, 0f, MathF.CopySign(0.012f, sill.Z));
        // Sheet closes a strip by running back along the same points, drawn slightly inwards. The
        // window is narrowed to 0.8 of 1.96 m, about 1.57 m, so skin shows beside it. The stripe
        // keeps the points below 1 m, two at each end of the shell.
        var end = new Prop()
            .Add(Sheet(points), Paint, white, 3f)
            .Add(Sheet([sill, top]).Scale(0.8f, 1f, 1f).Move(outwards), Paint, pane, 4f)
            .Add(Sheet([.. points.Where(point => point.Y < 1f)]).Move(outwards), Paint, paint, 3f); // stripe
        // The skin lies at about 2.28 m at this height, so lamps centred at 2.29 are partly sunk
        // into it. Those at the back are red.
        foreach (float x in (float[])[-0.75f, 0.75f]) // lamps
            end.Add(
                Box(at: new(x, 1.05f, MathF.CopySign(2.29f, sill.Z)), size: new(0.16f, 0.14f, 0.05f)),
                Paint,
                sill.Z < 0f ? red : steel,
                1f
            );
        return end;
    }

    /// <summary>The skin between both sides, along some points of the shell.</summary>
    private static Shape Sheet((float Z, float Y)[] points) =>
        Side(
            [
                .. points,
                .. Enumerable.Reverse(points).Select(point => (point.Z * 0.98f, 1.2f + (point.Y - 1.2f) * 0.97f)),
            ],
            1.96f
        );
}
