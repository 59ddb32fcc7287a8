/*
 * Builds the tools of the garage from simple solids, in code alone. All ties a name, a use and a
 * level to a function that takes a ModelKit and returns the finished shape; nothing is built until
 * that function is called. Small helpers such as Block, Castors, Gauge and Engine make parts that
 * several tools share, and the tool methods join these at fixed places. Shapes change in place, as
 * the loops that drop the result of Join rely on, so a part used twice must be cloned before it is
 * moved or painted. Positions are tuned to one another by hand.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using FOZ.Content.Models;
using FOZ.Content.Trucks;
using static FOZ.Content.Trucks.Metals;
using static FOZ.GarageUpgradeLevel;
using static FOZ.GarageUpgrades;

namespace FOZ.Content.Places;

/// <summary>
/// The models of the tools: one for each use in each size of garage. Each stands on y = 0 and faces along -z; x is to
/// its right. Lists of pieces have one piece to a line, named in the comment behind it.
/// </summary>
public static class GarageTools
{
    /// <summary>
    /// Five uses times three levels make fifteen tools. The name ends the path under which a model
    /// is saved and loaded, so it must be unique, and renaming a tool means making its content
    /// again. Lambdas stand where one method builds two tools with different arguments.
    /// </summary>
    public static IReadOnlyList<GarageTool> All { get; } =
    [
        new("Trolley jack", MechanicalRepairs, Basic, Jack),
        new("Timing light", EngineTuning, Basic, kit => Tester(kit, Yellow, screens: 0)),
        new("Socket set", ToolUpgrades, Basic, kit => Chest(kit, 0.9f, Red)),
        new("Engine stand", EngineRepairs, Basic, EngineStand),
        new("Air compressor", TyreUpgrades, Basic, Compressor),
        new("Welder", MechanicalRepairs, Standard, Welder),
        new("Engine analyser", EngineTuning, Standard, kit => Tester(kit, BlueFitting, screens: 1)),
        new("Roller cabinet", ToolUpgrades, Standard, kit => Chest(kit, 1.8f, BlueFitting)),
        new("Engine crane", EngineRepairs, Standard, Crane),
        new("Wheel dolly", TyreUpgrades, Standard, kit => TyreRig(kit, hasRam: false)),
        new("Frame press", MechanicalRepairs, Advanced, Press),
        new("Dynamometer", EngineTuning, Advanced, Dynamometer),
        new("Lathe", ToolUpgrades, Advanced, Lathe),
        new("Boring mill", EngineRepairs, Advanced, Mill),
        new("Tyre press", TyreUpgrades, Advanced, kit => TyreRig(kit, hasRam: true)),
    ];

    /// <summary>A block round a point.</summary>
    private static Shape Block(this ModelKit kit, Finish finish, Vector3 at, Vector3 size) =>
        kit.Box(size.X, size.Y, size.Z, finish, 0.012f).Move(at);

    /// <summary>A square bar.</summary>
    private static Shape Bar(this ModelKit kit, Finish finish, Vector3 from, Vector3 to, float size) =>
        kit.Swept(Outline.Box(size, size).Rounded(size * 0.15f, 1), Route.Through(from, to), finish);

    /// <summary>Four small wheels, so far from the middle to each side and each end.</summary>
    private static Shape Castors(this ModelKit kit, float x, float z)
    {
        // A drum runs from z = 0 backwards, so after the quarter turn it runs along x, and taking
        // off half its width of 0.05 centres it on x. Lifting it by its radius of 0.06 sets it on
        // the floor. Its top is then at 0.12, where the lowest block of many carts begins.
        Shape castor = kit.Drum(0.06f, 0.05f, Rubber).Turn(0f, 90f, 0f).Move(x - 0.025f, 0.06f, 0f);
        return castor.Clone().Move(0f, 0f, z).Join(castor.Move(0f, 0f, -z)).BothSides();
    }

    /// <summary>
    /// The point given lies on the front of a panel. The casing is 0.04 deep and moves forward by
    /// 0.03, so 0.01 of it sinks in and no gap shows. Face and needle stand a little further
    /// towards -z, in that order, or the casing would hide them. The needle reaches from just below
    /// the centre to 0.675 of the radius, inside the face's 0.85.
    /// </summary>
    private static Shape Gauge(this ModelKit kit, Vector3 at, float radius) =>
        kit.Drum(radius, 0.04f, Chrome)
            .Join(
                kit.Drum(radius * 0.85f, 0.01f, Lamp).Move(0f, 0f, -0.004f), // face
                kit.Box(0.008f, radius * 0.75f, 0.004f, Red, 0f).Move(0f, radius * 0.3f, -0.007f)
            ) // needle
            .Turn(0f, 0f, 40f)
            .Move(at - Vector3.UnitZ * 0.03f);

    /// <summary>
    /// Points go in order from one end to the other. Ends should touch or enter another piece: the
    /// hose of Tester stops at x = 0.38, the side of a block 0.76 wide.
    /// </summary>
    private static Shape Hose(this ModelKit kit, Finish finish, params ReadOnlySpan<Vector3> points) =>
        kit.Tube(Route.Smooth(5, points), 0.014f, finish);

    /// <summary>
    /// The point given is the middle of the rim. The hub runs 0.06 back from there, so the wheel
    /// must stand less than that before its machine: on the lathe's carriage, with its front at
    /// -0.34, a wheel at -0.38 has its hub end at -0.32.
    /// </summary>
    private static Shape HandWheel(this ModelKit kit, Vector3 at) =>
        kit.Turned(Outline.Circle(0.014f, 6).Move(0.11f, 0f), Chrome)
            .Join(
                ModelKit.Ring(kit.Rod(default, new(0.11f, 0f, 0f), 0.009f, Chrome), 3), // spokes
                kit.Drum(0.025f, 0.06f, Black)
            ) // hub
            .Move(at);

    /// <summary>A bare V engine with its crankshaft along x.</summary>
    private static Shape Engine(this ModelKit kit, Vector3 at)
    {
        // One bank is built upright round x = 0, which keeps its numbers simple; the lean comes
        // later. The valve cover starts at 0.345, just inside the cylinders, which end at 0.35.
        Shape bank = kit.Block(Iron, at: new(0f, 0.2f, 0f), size: new(0.2f, 0.3f, 0.62f)) // cylinders
            .Join(kit.Block(Chrome, at: new(0f, 0.39f, 0f), size: new(0.17f, 0.09f, 0.6f))); // valve cover
        // Four exhaust stubs at z = -0.21, -0.07, 0.07 and 0.21. They join the bank before it is
        // turned, so they lean with it and are doubled with it, making eight.
        for (int port = 0; port < 4; port++)
        {
            float z = port * 0.14f - 0.21f;
            bank.Join(kit.Rod(new(0.05f, 0.26f, z), new(0.18f, 0.28f, z), 0.03f, HotSteel));
        }
        // The order matters: lean the bank, mirror it, and only then add the parts that exist
        // once. Two banks at 42 degrees stand 84 apart. The last turn lays the crankshaft along x
        // with the pulley at the +x end. The crankcase reaches 0.18 below the point given, so on
        // the mill's table, whose top is at 0.95, the engine is placed at 1.13.
        return bank.Turn(0f, 0f, -42f)
            .BothSides()
            .Join(
                kit.Block(Red, at: new(0f, -0.03f, 0f), size: new(0.32f, 0.3f, 0.66f)), // crankcase
                kit.Drum(0.1f, 0.05f, Aluminium).Move(0f, -0.03f, 0.33f), // pulley
                kit.Drum(0.15f, 0.09f, Chrome).Upright().Move(0f, 0.33f, 0f)
            ) // air filter
            .Turn(0f, 90f, 0f)
            .Move(at);
    }

    /// <summary>A trolley jack, and beside it two stands to put under the frame.</summary>
    private static Shape Jack(ModelKit kit)
    {
        // The jack is built with its length along z and turned by 65 degrees at the end, so its
        // numbers hold before the turn. The grip follows the line of the handle and is thicker,
        // which lets it cover the end.
        Outline cheek = Outline.Of((-0.6f, 0.05f), (0.55f, 0.05f), (0.55f, 0.3f), (0.1f, 0.28f), (-0.6f, 0.13f));
        Shape jack = kit.Profile(cheek, 0.03f, Red, 0.005f)
            .Move(0.15f, 0f, 0f)
            .BothSides()
            .Join(
                kit.Castors(0.2f, 0.48f),
                kit.Bar(Black, new(0f, 0.18f, 0.2f), new(0f, 0.55f, -0.4f), 0.16f), // arm
                kit.Drum(0.11f, 0.05f, Steel).Upright().Move(0f, 0.62f, -0.42f), // saddle
                kit.Rod(new(0f, 0.2f, 0.45f), new(0f, 1.35f, 0.85f), 0.022f, Chrome), // handle
                kit.Rod(new(0f, 1.12f, 0.77f), new(0f, 1.38f, 0.86f), 0.032f, Rubber)
            ) // grip
            .Turn(0f, 65f, 0f);
        // The outline gives distance from the axis against height, and the 4 makes the turned body
        // a pyramid with four sides. The ratchet starts at 0.45, inside the foot that ends at 0.5.
        Shape stand = kit.Turned(Outline.Line((0f, 0f), (0.22f, 0f), (0.06f, 0.5f), (0f, 0.5f)), Yellow, 4)
            .Upright()
            .Join(
                kit.Block(Steel, at: new(0f, 0.6f, 0f), size: new(0.05f, 0.3f, 0.05f)), // ratchet
                kit.Block(Steel, at: new(0f, 0.76f, 0f), size: new(0.16f, 0.05f, 0.06f))
            ); // head
        // The clone is taken before the stand itself moves; the other way round, the second would
        // start from the place of the first. Added after the jack's turn, the stands keep their
        // own direction.
        return jack.Join(stand.Clone().Move(-0.75f, 0f, 0.35f), stand.Move(-0.25f, 0f, 0.5f));
    }

    /// <summary>A cart of instruments, with the lamp that is aimed at the pulley.</summary>
    private static Shape Tester(ModelKit kit, Finish paint, int screens)
    {
        // Used for the end of the lamp's barrel and the start of its cable, so the two stay joined
        // if it is moved.
        Vector3 lamp = new(0.15f, 0.97f, -0.22f);
        // The blocks are stacked without gaps: castors up to 0.12, cabinet to 0.88, shelf to 0.92,
        // instruments to 1.36. A change to one height has to be passed on to those above it. The
        // gauges sit at z = -0.08, the front of the panel.
        Shape cart = kit.Castors(0.34f, 0.2f)
            .Join(
                kit.Block(paint, at: new(0f, 0.5f, 0f), size: new(0.8f, 0.76f, 0.52f)), // cabinet
                kit.Block(Black, at: new(0f, 0.9f, -0.03f), size: new(0.86f, 0.04f, 0.62f)), // shelf
                kit.Block(paint, at: new(0f, 1.14f, 0.08f), size: new(0.76f, 0.44f, 0.3f)), // instruments
                kit.Block(Black, at: new(0f, 1.14f, -0.07f), size: new(0.68f, 0.36f, 0.02f)), // their panel
                kit.Gauge(new(0.17f, 1.18f, -0.08f), 0.11f).BothSides(),
                kit.Block(Chrome, at: new(0f, 0.74f, -0.27f), size: new(0.5f, 0.025f, 0.03f)), // handle of the drawer
                kit.Rod(new(-0.15f, 0.97f, -0.26f), lamp, 0.04f, Chrome),
                kit.Hose(Red, lamp, new(0.45f, 0.9f, -0.25f), new(0.52f, 0.4f, -0.1f), new(0.38f, 1.1f, 0.1f))
            );
        // Five knobs from x = -0.2 to 0.2, the middle one a red lamp. They are 0.03 long and start
        // at z = -0.11, so they end at the panel's front.
        for (int knob = -2; knob <= 2; knob++)
            cart.Join(kit.Drum(0.018f, 0.03f, knob == 0 ? RedLamp : Aluminium).Move(knob * 0.1f, 1.01f, -0.11f));
        // Zero gives the plain cart; any other number gives one screen, not that many.
        if (screens == 0)
            return cart;
        cart.Join(
            kit.Block(Black, at: new(0f, 1.66f, 0.08f), size: new(0.9f, 0.58f, 0.08f)), // screen
            kit.Block(Glass, at: new(0f, 1.66f, 0.04f), size: new(0.82f, 0.5f, 0.01f))
        );
        // Twelve points from x = -0.36 to 0.366, within the glass that ends at 0.41. The sine
        // makes a slow hump and odd points are lifted by 0.03, which gives the jagged line. At z =
        // 0.03 it lies before the glass, whose front is at 0.035.
        var trace = Enumerable
            .Range(0, 12)
            .Select(i => new Vector3(i * 0.066f - 0.36f, 1.5f + MathF.Sin(i * 0.19f) * 0.3f + i % 2 * 0.03f, 0.03f));
        return cart.Join(kit.Tube(new Route(trace), 0.009f, AmberLamp));
    }

    /// <summary>An open tool chest, with its sockets laid out by size.</summary>
    private static Shape Chest(ModelKit kit, float width, Finish paint)
    {
        // The lid's lower edge is at y = 0, so the turn of 12 degrees swings it about that edge as
        // about a hinge. Only then is it moved to the back of the tray; turning it afterwards
        // would swing it about the floor.
        Shape lid = kit.Block(paint, at: new(0f, 0.28f, 0f), size: new(width + 0.04f, 0.56f, 0.05f));
        Shape chest = kit.Castors(width / 2f - 0.08f, 0.2f)
            .Join(
                kit.Block(Black, at: new(0f, 0.56f, 0f), size: new(width, 0.88f, 0.55f)), // body
                kit.Block(paint, at: new(width / 2f, 0.56f, 0f), size: new(0.04f, 0.9f, 0.6f)).BothSides(), // sides
                kit.Block(paint, at: new(0f, 1.05f, 0f), size: new(width + 0.04f, 0.12f, 0.6f)), // tray
                lid.Turn(12f, 0f, 0f).Move(0f, 1.1f, 0.28f),
                kit.Block(Rubber, at: new(0f, 1.11f, 0f), size: new(width - 0.08f, 0.02f, 0.5f))
            ); // mat
        // Drawers at 0.22, 0.39, 0.56, 0.73 and 0.9; the next, at 1.07, would be in the tray. They
        // are 0.15 high in steps of 0.17, which leaves gaps of 0.02 between them.
        for (float y = 0.22f; y < 0.95f; y += 0.17f)
            chest.Join(
                kit.Block(paint, at: new(0f, y, -0.27f), size: new(width - 0.07f, 0.15f, 0.04f)), // drawer
                kit.Block(Chrome, at: new(0f, y + 0.045f, -0.3f), size: new(width - 0.16f, 0.025f, 0.03f))
            ); // its handle
        // One socket every 0.1, with a margin of 0.1 at both ends. A chest 0.9 wide gets 8, from x
        // = -0.35 to 0.35; one 1.8 wide gets 17, from -0.8 to 0.8.
        for (int socket = 0; socket < (int)(width * 10f) - 1; socket++)
        {
            // Sizes start again after eight, so the wide chest shows two full rows of sizes and
            // one more small socket. The largest is 0.039 in radius, narrow enough for steps of
            // 0.1.
            int size = socket % 8;
            chest.Join(
                kit.Drum(0.018f + size * 0.003f, 0.06f + size * 0.01f, Chrome)
                    .Upright()
                    .Move(0.1f + socket * 0.1f - width / 2f, 1.12f, -0.12f)
            );
        }
        return chest;
    }

    /// <summary>
    /// The axle runs through the top of the post and ends at x = -0.25, which is 0.03 inside the
    /// crankcase, whose end is at 0.05 - 0.33 = -0.28. Moving the engine along x means moving the
    /// axle's end too.
    /// </summary>
    private static Shape EngineStand(ModelKit kit) =>
        kit.Castors(0.55f, 0.36f)
            .Join(
                kit.Block(Yellow, at: new(0f, 0.15f, 0f), size: new(1.1f, 0.07f, 0.07f)), // beam
                kit.Block(Yellow, at: new(0.55f, 0.15f, 0f), size: new(0.08f, 0.08f, 0.84f)).BothSides(), // feet
                kit.Bar(Yellow, new(-0.55f, 0.15f, 0f), new(-0.46f, 1.02f, 0f), 0.09f), // post
                kit.Rod(new(-0.65f, 0.95f, 0f), new(-0.25f, 0.95f, 0f), 0.04f, Steel), // axle on which the engine turns
                kit.Engine(new Vector3(0.05f, 0.92f, 0f))
            );

    private static Shape Compressor(ModelKit kit)
    {
        // The outline begins and ends on the axis, which closes the tank at both ends. Turned to
        // lie along x, with a radius of 0.28 and its axis at 0.42, it reaches from 0.14 to 0.7,
        // and the pump's foot at 0.67 sinks into it.
        Shape tank = kit.Turned(
                Outline.Line((0f, -0.68f), (0.28f, -0.6f), (0.28f, 0.6f), (0f, 0.68f)).Rounded(0.14f, 4),
                Red
            )
            .Turn(0f, 90f, 0f)
            .Move(0f, 0.42f, 0f);
        // The plates are 0.24 wide against the pump's 0.18, so they stand out by 0.03 all round;
        // steps of 0.04 leave gaps of 0.014.
        for (int fin = 0; fin < 6; fin++)
            tank.Join(kit.Block(Aluminium, at: new(-0.25f, 0.86f + fin * 0.04f, 0f), size: new(0.24f, 0.026f, 0.24f)));
        return tank.Join(
            kit.Castors(0.42f, 0.17f),
            kit.Block(Black, at: new(0.42f, 0.15f, 0f), size: new(0.05f, 0.14f, 0.4f)).BothSides(), // feet
            kit.Block(Black, at: new(-0.25f, 0.82f, 0f), size: new(0.18f, 0.3f, 0.18f)), // pump, inside the fins
            kit.Drum(0.13f, 0.36f, Black).Turn(0f, 90f, 0f).Move(0.02f, 0.83f, 0f), // motor
            kit.Gauge(new(0.5f, 0.78f, -0.1f), 0.07f),
            kit.Tube(Route.Coil(0.2f, 0.12f, 4, 14), 0.014f, Yellow).Move(0.2f, 0.45f, -0.43f)
        ); // hose
    }

    /// <summary>A cart with two bottles of gas, and the helmet on top.</summary>
    private static Shape Welder(ModelKit kit)
    {
        // Half the section of a bottle, as distance from the axis against height: a body 0.13 in
        // radius, a shoulder from 1.25 to 1.38, and a neck up to 1.5.
        Outline half = Outline
            .Line((0f, 0f), (0.13f, 0f), (0.13f, 1.25f), (0.035f, 1.38f), (0.035f, 1.5f), (0f, 1.5f))
            .Rounded(0.08f);
        // Arguments run from first to last, so the clone below is taken while the bottle is still
        // yellow and unmoved. Were the two lines swapped, both bottles would be blue and the clone
        // would be moved twice.
        Shape bottle = kit.Turned(half, Yellow).Upright();
        return kit.Castors(0.42f, 0.26f)
            .Join(
                kit.Block(Black, at: new(0f, 0.15f, 0f), size: new(1f, 0.06f, 0.66f)), // cart
                kit.Block(Loud, at: new(-0.17f, 0.6f, 0f), size: new(0.6f, 0.84f, 0.62f)), // transformer
                kit.Block(Black, at: new(-0.17f, 0.82f, -0.31f), size: new(0.5f, 0.3f, 0.02f)), // panel
                kit.Block(Metals.Mesh, at: new(-0.17f, 0.4f, -0.31f), size: new(0.5f, 0.3f, 0.02f)), // vent
                kit.Gauge(new(-0.28f, 0.82f, -0.32f), 0.08f),
                kit.Gauge(new(-0.06f, 0.82f, -0.32f), 0.06f),
                bottle.Clone().Move(0.32f, 0.18f, -0.15f),
                bottle.Paint(BlueFitting).Move(0.32f, 0.18f, 0.16f),
                kit.Ball(0.16f, Black).Move(-0.17f, 1.15f, 0f), // helmet
                kit.Block(Glass, at: new(-0.17f, 1.17f, -0.15f), size: new(0.16f, 0.08f, 0.03f)), // its window
                kit.Hose(
                    Rubber,
                    new(0.32f, 1.65f, -0.15f),
                    new(0.1f, 1.4f, -0.35f),
                    new(0f, 0.3f, -0.5f),
                    new(-0.4f, 0.58f, -0.32f)
                )
            );
    }

    private static Shape Crane(ModelKit kit)
    {
        // The hook lies within the boom and both chains start there. The elbow is where the black
        // cylinder ends and the chrome rod begins, so the two parts of the ram stay joined when it
        // is changed.
        Vector3 hook = new(0.42f, 2.3f, 0f),
            elbow = new(-0.5f, 1.5f, 0f);
        // The chains spread by 0.22 to either side of x = 0.42, which is also the engine's place.
        // Hook, chains and engine have to be moved together.
        return kit.Castors(0.85f, 0.42f)
            .Join(
                kit.Block(Red, at: new(0f, 0.17f, 0.42f), size: new(1.9f, 0.1f, 0.1f)), // legs
                kit.Block(Red, at: new(0f, 0.17f, -0.42f), size: new(1.9f, 0.1f, 0.1f)),
                kit.Block(Red, at: new(-0.85f, 0.18f, 0f), size: new(0.12f, 0.12f, 0.9f)), // what joins them
                kit.Bar(Red, new(-0.85f, 0.2f, 0f), new(-0.75f, 1.9f, 0f), 0.12f), // mast
                kit.Bar(Red, new(-0.85f, 1.85f, 0f), new(0.5f, 2.35f, 0f), 0.11f), // boom
                kit.Rod(new(-0.78f, 0.8f, 0f), elbow, 0.05f, Black), // ram
                kit.Rod(elbow, new(-0.3f, 2.03f, 0f), 0.025f, Chrome),
                kit.Rod(hook, new(0.2f, 1.4f, 0f), 0.012f, Steel), // chains
                kit.Rod(hook, new(0.64f, 1.4f, 0f), 0.012f, Steel),
                kit.Engine(new Vector3(0.42f, 1.15f, 0f))
            );
    }

    /// <summary>A cradle that holds a wheel upright; with a ram it pushes the bead off the rim.</summary>
    private static Shape TyreRig(ModelKit kit, bool hasRam)
    {
        // The colour follows from the ram, so the press and the dolly can be told apart though
        // they share their frame.
        Finish paint = hasRam ? Loud : Yellow;
        // The tyre's inner edge is at 0.34 and the rim's radius is 0.36, an overlap that leaves no
        // slit between them. The bolts are turned round to face -z, the side that is seen from the
        // front.
        Shape wheel = kit.Turned(
                Outline.Of((0.34f, -0.3f), (0.72f, -0.42f), (0.76f, 0f), (0.72f, 0.42f), (0.34f, 0.3f)).Rounded(0.12f),
                Rubber
            )
            .Join(
                kit.Drum(0.36f, 0.5f, Aluminium).Move(0f, 0f, -0.25f), // rim
                ModelKit.Ring(kit.Bolt(0.025f, Black).Turn(0f, 180f, 0f).Move(0f, 0.2f, -0.25f), 10)
            );
        // One row of lugs for each half of the tread. Eighteen lugs are 20 degrees apart, and the
        // shift of 5 degrees either way sets the rows 10 apart, half a step. Turning the lugs by
        // 32 degrees in opposite senses makes the pattern of arrows.
        foreach (int side in (int[])[-1, 1])
        {
            Shape lug = kit.Box(0.07f, 0.08f, 0.42f, Rubber, 0f).Turn(0f, side * 32f, 0f).Move(0f, 0.76f, side * 0.18f);
            wheel.Join(ModelKit.Ring(lug, 18, side * 5f));
        }
        // The wheel is lifted first, so that the frame's pieces are placed from the floor. The
        // lugs reach 0.8 from the hub at y = 0.98; the rollers' axes, at x = 0.5 and y = 0.28, are
        // 0.86 from it, and with a radius of 0.06 they just touch. Another size of wheel needs
        // other places for the rollers.
        Shape rig = wheel
            .Move(0f, 0.98f, 0f)
            .Join(
                kit.Castors(0.8f, 0.4f),
                kit.Block(paint, at: new(0.8f, 0.17f, 0f), size: new(0.12f, 0.12f, 1.1f)).BothSides(), // feet
                kit.Rod(new(0.5f, 0.28f, -0.5f), new(0.5f, 0.28f, 0.5f), 0.06f, Chrome).BothSides(), // rollers under the wheel
                kit.Block(paint, at: new(0f, 0.2f, 0.54f), size: new(1.7f, 0.14f, 0.12f)), // frame behind it
                kit.Block(paint, at: new(0.8f, 1.1f, 0.54f), size: new(0.11f, 1.9f, 0.11f)).BothSides(),
                kit.Block(paint, at: new(0f, 2.08f, 0.54f), size: new(1.72f, 0.12f, 0.12f))
            );
        // Without a ram the rig is finished. The arm reaches forward from the frame behind the
        // wheel, and the chrome rod ends at 1.75, about the top of the tyre at 0.98 + 0.76 = 1.74.
        return !hasRam
            ? rig
            : rig.Join(
                kit.Block(paint, at: new(0f, 2.2f, 0.1f), size: new(0.3f, 0.24f, 1.1f)), // arm
                kit.Rod(new(0f, 2.1f, -0.25f), new(0f, 2.8f, -0.25f), 0.1f, Black), // ram
                kit.Rod(new(0f, 1.75f, -0.25f), new(0f, 2.1f, -0.25f), 0.05f, Chrome),
                kit.Block(Black, at: new(0.95f, 1.35f, 0.3f), size: new(0.34f, 0.5f, 0.3f)), // pump
                kit.Gauge(new(0.95f, 1.42f, 0.15f), 0.1f)
            );
    }

    /// <summary>A press with a half-bent frame tube in it.</summary>
    private static Shape Press(ModelKit kit) =>
        kit.Block(BlueFitting, at: new(0.75f, 1.35f, 0f), size: new(0.18f, 2.7f, 0.3f)) // posts
            .Join(kit.Block(Black, at: new(0.75f, 0.05f, 0f), size: new(0.24f, 0.1f, 1f)))
            .BothSides() // and their feet
            .Join(
                kit.Block(BlueFitting, at: new(0f, 2.5f, 0f), size: new(1.8f, 0.36f, 0.38f)), // crown
                kit.Block(Yellow, at: new(0f, 0.95f, 0f), size: new(1.8f, 0.26f, 0.44f)), // bed
                kit.Rod(new(0f, 1.85f, 0f), new(0f, 2.9f, 0f), 0.13f, Red), // ram
                kit.Rod(new(0f, 1.25f, 0f), new(0f, 1.85f, 0f), 0.065f, Chrome),
                kit.Gauge(new(0.42f, 2.5f, -0.19f), 0.13f),
                kit.Tube(
                    Route.Bent(0.3f, 5, new(-0.6f, 1.35f, -0.1f), new(0f, 1.1f, -0.1f), new(0.6f, 1.35f, -0.1f)),
                    0.04f,
                    Frame
                ),
                kit.Hose(
                    Rubber,
                    new(0f, 2.88f, 0f),
                    new(-0.6f, 2.9f, -0.2f),
                    new(-0.98f, 2f, -0.2f),
                    new(-0.95f, 1.3f, -0.1f)
                ),
                kit.Block(Red, at: new(-0.95f, 1.15f, -0.1f), size: new(0.2f, 0.36f, 0.24f))
            ); // pump

    /// <summary>An engine that drives a drum, and the cart that measures it.</summary>
    private static Shape Dynamometer(ModelKit kit) =>
        Tester(kit, Loud, screens: 1)
            .Move(0.85f, 0f, 0f)
            .Join(
                kit.Block(Black, at: new(-0.4f, 0.2f, 0f), size: new(1.6f, 0.4f, 0.9f)), // plinth
                kit.Block(Loud, at: new(-0.4f, 0.42f, 0f), size: new(1.64f, 0.06f, 0.94f)), // its top
                kit.Block(Steel, at: new(-0.4f, 0.58f, 0f), size: new(1.2f, 0.3f, 0.2f)), // cradle
                kit.Engine(new Vector3(-0.72f, 0.88f, 0f)),
                kit.Drum(0.34f, 0.36f, Aluminium, 0.04f).Turn(0f, 90f, 0f).Move(-0.1f, 0.85f, 0f), // brake
                kit.Rod(new(-0.4f, 0.85f, 0f), new(0f, 0.85f, 0f), 0.05f, Chrome), // shaft
                kit.Tube(
                    Route.Bent(0.2f, 5, new(-0.72f, 1f, 0.3f), new(-0.72f, 1.05f, 0.55f), new(-0.72f, 2.5f, 0.55f)),
                    0.09f,
                    Chrome
                )
            ); // exhaust

    /// <summary>
    /// Mirroring comes before the joining, so only the cabinet is doubled. Chuck and work share the
    /// height of 1.3; the work starts inside the chuck at x = -0.4 and ends at 0.7, inside the
    /// tailstock, which begins at 0.68.
    /// </summary>
    private static Shape Lathe(ModelKit kit) =>
        kit.Block(Primer, at: new(0.8f, 0.4f, 0f), size: new(0.55f, 0.8f, 0.6f))
            .BothSides()
            .Join( // two cabinets
                kit.Block(Black, at: new(0f, 0.82f, 0f), size: new(2.3f, 0.06f, 0.75f)), // tray for the chips
                kit.Block(Steel, at: new(0.1f, 0.96f, 0f), size: new(2f, 0.2f, 0.3f)), // bed
                kit.Block(Loud, at: new(-0.82f, 1.2f, 0f), size: new(0.62f, 0.7f, 0.56f)), // headstock
                kit.Block(Loud, at: new(0.85f, 1.22f, 0f), size: new(0.34f, 0.34f, 0.26f)), // tailstock
                kit.Drum(0.19f, 0.16f, Steel).Turn(0f, 90f, 0f).Move(-0.5f, 1.3f, 0f), // chuck
                kit.Rod(new(-0.4f, 1.3f, 0f), new(0.7f, 1.3f, 0f), 0.04f, Chrome), // work
                kit.Block(Loud, at: new(0.1f, 1.03f, -0.14f), size: new(0.4f, 0.3f, 0.4f)), // carriage
                kit.Block(Iron, at: new(0.1f, 1.24f, -0.16f), size: new(0.14f, 0.14f, 0.16f)), // tool post
                kit.Gauge(new(-0.82f, 1.35f, -0.28f), 0.08f),
                kit.HandWheel(new(0.1f, 1f, -0.38f)),
                kit.HandWheel(new(-0.82f, 1.05f, -0.32f)),
                kit.Block(Aluminium, at: new(0.25f, 1.25f, 0.36f), size: new(1.6f, 0.8f, 0.03f))
            ); // splash guard

    /// <summary>
    /// The engine rests on the table: its lowest point is 1.13 - 0.18 = 0.95, the table's top. The
    /// spindle ends at 1.6, a little above the air filter, and its upper end is hidden in the head,
    /// which begins at 2.12.
    /// </summary>
    private static Shape Mill(ModelKit kit) =>
        kit.Block(Black, at: new(0f, 0.1f, 0.1f), size: new(1.1f, 0.2f, 1.1f))
            .Join( // base
                kit.Block(Aluminium, at: new(0f, 1.3f, 0.42f), size: new(0.5f, 2.3f, 0.4f)), // column
                kit.Block(Red, at: new(0f, 2.35f, 0.1f), size: new(0.56f, 0.46f, 1.05f)), // head
                kit.Drum(0.18f, 0.36f, Black).Upright().Move(0f, 2.58f, -0.1f), // motor
                kit.Block(Red, at: new(0f, 0.55f, 0f), size: new(0.6f, 0.6f, 0.6f)), // knee
                kit.Block(Steel, at: new(0f, 0.9f, -0.1f), size: new(1.7f, 0.1f, 0.5f)), // table
                kit.Rod(new(0f, 1.6f, -0.2f), new(0f, 2.15f, -0.2f), 0.06f, Chrome), // spindle
                kit.Engine(new Vector3(0f, 1.13f, -0.1f)),
                kit.HandWheel(new(0f, 0.6f, -0.34f)),
                kit.Gauge(new(0f, 2.35f, -0.42f), 0.12f)
            );
}
