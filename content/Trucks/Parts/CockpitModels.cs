using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The inside of the cab, with the driver in the middle as show trucks have it. The named points tell the driver figure
/// where to sit, look, grip and step.
/// </summary>
public static class CockpitModels
{
    private const float Floor = 1.79f;

    private static readonly Vector3 Dials = new(0f, 2.6f, 0.64f),
        SteeringWheelHub = new(0f, 2.47f, 0.45f);
    private static readonly Quaternion DashboardLean = Rotations.Euler(35f, 0f, 0f);

    /// <param name="hasTunnel">
    /// Whether there is a tunnel for the gearbox of an engine in front. The driver's feet stand beside it.
    /// </param>
    public static Part Cockpit(ModelKit kit, bool hasTunnel)
    {
        Shape shape = kit.Level < 2 ? FloorBoards(kit) : new Shape();
        shape.Join(Dashboard(kit), Instruments(kit));
        if (kit.Level < 2)
            AddControls(kit, shape);
        if (hasTunnel)
        {
            Outline tunnel = Outline.Of(
                (-0.27f, 0f),
                (0.27f, 0f),
                (0.26f, 0.26f),
                (0.16f, 0.38f),
                (-0.16f, 0.38f),
                (-0.26f, 0.26f)
            );
            shape.Join(
                kit.Extruded(tunnel.Rounded(0.07f, kit.Count(3)), 0.66f, Metals.Leather, 0.008f).Move(0f, Floor, 0.3f)
            );
        }
        if (kit.Level < 2)
            shape.Join(
                Extinguisher(kit),
                kit.Rod(new(0f, 2f, 0.9f), SteeringWheelHub - new Vector3(0f, 0.01f, -0.02f), 0.022f, Metals.Black)
            ); // steering column

        var cockpit = new Part("Cockpit", shape: shape);
        cockpit.Add("SeatMount", new Vector3(0f, Floor, -0.12f));
        if (kit.Level < 2)
            cockpit.Children.Add(new Part("Cage", shape: Cage(kit)) { Layer = LayerTable.ThirdPersonOnly }); // it holds the roof
        cockpit.Add("SteeringMount", SteeringWheelHub, Rotations.Euler(0f, 90f, 0f) * Rotations.Euler(0f, 0f, 40f));
        cockpit.Add("GearstickPivot", new Vector3(0.36f, Floor + 0.05f, 0.16f));
        foreach (var (name, x) in ((string, float)[])[("Clutch", -0.37f), ("Brake", 0.34f), ("Accelerator", 0.48f)])
        {
            // A pedal hangs from its pivot and turns about the pivot's z axis, which lies across the truck.
            Vector3 place = new(x, Floor + 0.36f, 0.86f);
            Quaternion across = Rotations.Euler(0f, 90f, 0f);
            Shape pedal = kit.Box(Metals.Steel, at: new(0f, -0.14f, 0f), size: new(0.014f, 0.28f, 0.02f)) // arm
                .Join(kit.Box(0.02f, 0.1f, 0.07f, Metals.Rubber).Turn(0f, 0f, -25f).Move(0.01f, -0.28f, 0f)); // pad
            if (kit.Level == 1)
                shape.Join(pedal.Turn(across).Move(place)); // from afar nobody sees it pressed
            var pivot = cockpit.Add(name + "Pivot", place, across, kit.IsFinest ? pedal : null);
            pivot.Add(name + "Target", new Vector3(0.03f, -0.28f, 0f), Rotations.Euler(0f, -90f, 0f));
        }
        cockpit.Add("TransitionTarget", new Vector3(0.41f, Floor + 0.1f, 0.66f));
        cockpit.Add("HeadTarget", new Vector3(0f, 2.7f, 6f));
        return cockpit;
    }

    /// <summary>The floor, on four feet that show when the cab is gone.</summary>
    private static Shape FloorBoards(ModelKit kit)
    {
        const float depth = 1.42f;
        Vector3 foot = new(0.06f, 0.16f, 0.06f);
        var floor = new Shape().Join(
            kit.Box(Metals.Black, at: new(0.46f, Floor - 0.09f, 0.8f), foot, bevel: 0f).BothSides(),
            kit.Box(Metals.Black, at: new(0.46f, Floor - 0.09f, -0.44f), foot, bevel: 0f).BothSides()
        );
        int boards = kit.IsFinest ? 5 : 1;
        for (int board = 0; board < boards; board++)
        {
            float z = 0.18f + (board - (boards - 1) / 2f) * depth / boards;
            floor.Join(
                kit.Box(
                    Metals.TreadPlate,
                    at: new(0f, Floor - 0.008f, z),
                    size: new(1.74f, 0.016f, depth / boards - 0.002f),
                    bevel: 0f
                )
            );
        }
        return floor;
    }

    /// <summary>A bent panel, bright below, where it is dark, and dull above, where it would dazzle.</summary>
    private static Shape Dashboard(ModelKit kit)
    {
        Outline section = Outline
            .Of((0f, 0f), (0.05f, 0f), (0.3f, 0.12f), (0.3f, 0.26f), (0.1f, 0.27f), (0.03f, 0.2f))
            .Rounded(0.02f, 2);
        return kit.Extruded(section, 1.76f, Metals.Leather, 0.006f)
            .Turn(0f, -90f, 0f)
            .Move(0.88f, 2.21f, 0.62f)
            .Paint(Metals.Aluminium, (_, normal) => normal.Z < -0.5f);
    }

    /// <summary>Three dials in front of the driver, tilted towards the driver's eyes.</summary>
    private static Shape Instruments(ModelKit kit) =>
        kit.Box(Metals.Carbon, at: new(0f, 0f, 0.03f), size: new(0.52f, 0.2f, 0.05f), bevel: 0.01f)
            .Join(
                Dial(kit, 0.062f, face: 0).Move(-0.165f, 0f, 0f),
                Dial(kit, 0.085f, face: 1).Move(0f, 0.01f, 0f),
                Dial(kit, 0.062f, face: 2).Move(0.165f, 0f, 0f)
            )
            .Turn(DashboardLean)
            .Move(Dials);

    /// <summary>A fire extinguisher, which the rules ask for.</summary>
    private static Shape Extinguisher(ModelKit kit)
    {
        Outline half = Outline.Line(
            (0f, 0f),
            (0.05f, 0.01f),
            (0.055f, 0.03f),
            (0.055f, 0.3f),
            (0.03f, 0.35f),
            (0.018f, 0.36f),
            (0.018f, 0.4f),
            (0f, 0.4f)
        );
        return kit.Turned(half, Metals.Red)
            .Turn(-90f, 0f, 0f)
            .Move(0.55f, Floor, -0.42f)
            .Join(
                kit.Plate(Label.Fire, 0.09f, new Vector3(0.55f, Floor + 0.19f, -0.362f), Vector3.UnitZ, Vector3.UnitY),
                kit.Turned(Outline.Box(0.008f, 0.03f).Move(0.056f, 0f), Metals.Chrome)
                    .Upright()
                    .Move(0.55f, Floor + 0.1f, -0.42f), // strap
                kit.Box(Metals.Black, at: new(0.55f, Floor + 0.41f, -0.39f), size: new(0.02f, 0.02f, 0.09f))
            ); // lever
    }

    /// <summary>
    /// A row of switches with their names, and a radio that nobody hears. At low quality too, the driver looks at them.
    /// </summary>
    private static void AddControls(ModelKit kit, Shape shape)
    {
        Quaternion lean = Rotations.Euler(-14f, 0f, 0f);
        Shape switches = kit.Box(0.4f, 0.13f, 0.03f, Metals.Carbon, 0.006f)
            .Join(kit.Plate(Label.Switches, 0.34f, new(0f, -0.035f, -0.018f), -Vector3.UnitZ, Vector3.UnitY));
        Shape radio = kit.Box(0.3f, 0.09f, 0.03f, Metals.Black, 0.006f);
        if (kit.HasTrinkets)
            AddTrinkets(kit, switches, radio, shape);
        shape.Join(switches.Turn(lean).Move(0.54f, 2.38f, 0.61f), radio.Turn(lean).Move(-0.54f, 2.36f, 0.61f));
    }

    /// <summary>Guards and levers, a display, knobs, and lamps that tell when to change gear.</summary>
    private static void AddTrinkets(ModelKit kit, Shape switches, Shape radio, Shape shape)
    {
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 0.085f;
            switches.Join(
                kit.Box(
                    i == 3 ? Metals.Red : Metals.Black,
                    at: new(x, 0.03f, -0.018f),
                    size: new(0.034f, 0.04f, 0.012f),
                    bevel: 0.003f
                ), // guard
                kit.Rod(new(x, 0.03f, -0.02f), new(x, 0.046f, -0.05f), 0.006f, Metals.Chrome)
            ); // lever
        }
        radio.Join(
            kit.Box(Metals.Glass, at: new(0f, 0f, -0.016f), size: new(0.16f, 0.045f, 0.01f), bevel: 0f), // display
            kit.Drum(0.017f, 0.02f, Metals.Chrome).Turn(0f, 180f, 0f).Move(0.115f, 0f, -0.012f), // knobs
            kit.Drum(0.017f, 0.02f, Metals.Chrome).Turn(0f, 180f, 0f).Move(-0.115f, 0f, -0.012f)
        );
        for (int lamp = 0; lamp < 5; lamp++) // in the corner of the dials
        {
            Finish light =
                lamp < 2 ? Metals.Yellow
                : lamp < 4 ? Metals.AmberLamp
                : Metals.RedLamp;
            shape.Join(
                kit.Drum(0.009f, 0.012f, light, 0.002f)
                    .Turn(0f, 180f, 0f)
                    .Move(0.15f + lamp * 0.022f, 0.086f, 0.006f)
                    .Turn(DashboardLean)
                    .Move(Dials)
            );
        }
    }

    /// <summary>The bars that keep the roof up when the truck lies on it.</summary>
    private static Shape Cage(ModelKit kit)
    {
        Vector3[] half =
        [
            new(0.84f, Floor, 0.86f), // foot before the door
            new(0.86f, 2.46f, 0.82f), // foot of the windscreen
            new(0.7f, 3.05f, 0.33f), // roof in front
            new(0.7f, 3.05f, -0.36f), // roof behind
            new(0.86f, 2.46f, -0.5f), // behind the shoulders
            new(0.84f, Floor, -0.5f), // foot behind the seat
        ];
        (int, int)[] tubes = [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (1, 4)];
        int count = half.Length;
        var joints = half.Concat(half.Select(joint => joint with { X = -joint.X })).ToArray();
        var otherHalf = tubes.Select(tube => (tube.Item1 + count, tube.Item2 + count));
        (int, int)[] across = [(2, 2 + count), (3, 3 + count), (4, 4 + count), (3, 5 + count)];
        Shape cage = kit.Frame(joints, tubes.Concat(otherHalf).Concat(across).ToArray(), 0.024f, Metals.Frame);
        return !kit.HasTrinkets
            ? cage
            : cage.Join( // with foam round the bars beside the head
                kit.Rod(new Vector3(0.846f, 2.52f, -0.477f), new Vector3(0.716f, 2.99f, -0.374f), 0.044f, Metals.Loud)
                    .BothSides(),
                kit.Rod(new Vector3(-0.5f, 3.05f, -0.36f), new Vector3(0.5f, 3.05f, -0.36f), 0.042f, Metals.Black)
            );
    }

    /// <summary>A gauge that looks towards -z, its face taken from the dials on the sheet.</summary>
    private static Shape Dial(ModelKit kit, float radius, int face)
    {
        int sides = kit.Level == 1 ? 16 : 0; // the driver sees them from close by
        float inner = radius * 0.95f,
            outer = radius * 1.12f;
        var ring = kit.Turned(
            Outline.Of((inner, -0.012f), (outer, -0.012f), (outer, 0.012f), (inner, 0.012f)),
            Metals.Chrome,
            sides
        );
        var disc = kit.Turned(
                Outline.Line((0f, 0f), (radius * 0.97f, 0f), (radius * 0.97f, 0.008f), (0f, 0.008f)),
                Metals.Dials,
                sides
            )
            .Move(0f, 0f, -0.004f);
        foreach (var front in disc.Faces)
            front.Uvs = Array.ConvertAll(front.Corners, corner =>
                GearPictures.OnDial(face, new Vector2(disc.Points[corner].X, disc.Points[corner].Y) / radius)
            );
        return ring.Join(disc);
    }

    /// <param name="grade">A plain bucket, one with bolsters and belts, or a shell that holds the head too.</param>
    public static Part Seat(ModelKit kit, int grade)
    {
        Finish shell = grade > 1 ? Metals.Carbon : Metals.Black;
        float high = grade == 0 ? 0.54f : 0.62f;
        Shape back = kit.Box(
            shell,
            at: new(0f, high / 2f, -0.06f),
            size: new(0.42f, high + 0.04f, 0.03f),
            bevel: 0.012f
        );
        Shape cushion = kit.Box(shell, at: new(0f, 0.165f, 0.02f), size: new(0.44f, 0.03f, 0.46f), bevel: 0.012f);
        int rolls = kit.Level == 2 ? 1 : 5; // stitched across
        for (int roll = 0; roll < rolls; roll++)
            back.Join(
                kit.Box(
                    Metals.Leather,
                    at: new(0f, high * (roll + 0.5f) / rolls, 0f),
                    size: new(0.36f, high / rolls - 0.004f, 0.1f),
                    bevel: 0.026f
                )
            );
        for (int roll = 0; roll < (rolls + 1) / 2; roll++)
        {
            float z = 0.02f + (roll - (rolls - 1) / 4f) * 0.88f / (rolls + 1);
            cushion.Join(
                kit.Box(
                    Metals.Leather,
                    at: new(0f, 0.22f, z),
                    size: new(0.4f, 0.085f, 0.88f / (rolls + 1) - 0.004f),
                    bevel: 0.026f
                )
            );
        }
        if (kit.Level < 2)
        {
            cushion.Join(
                kit.Box(Metals.Steel, at: new(0.17f, 0.075f, 0f), size: new(0.04f, 0.15f, 0.42f), bevel: 0.006f)
                    .BothSides(), // rails
                kit.Rod(new(-0.2f, 0.1f, 0.2f), new(0.2f, 0.1f, 0.2f), 0.012f, Metals.Chrome)
            ); // the bar that lets it slide
            if (grade > 0)
                AddBolsters(kit, cushion, back, high, hasHeadRest: grade > 1);
        }
        var seat = new Part("Seat", shape: cushion.Join(back.Turn(-12f, 0f, 0f).Move(0f, 0.255f, -0.19f)));
        seat.Add("DriverMount", new Vector3(0f, 0.27f, -0.08f));
        foreach (int side in (int[])[-1, 1])
        {
            string name = side < 0 ? "Left" : "Right";
            seat.Add("ElbowHint" + name, new Vector3(side * 0.55f, 0.5f, 0.1f));
            seat.Add("KneeHint" + name, new Vector3(side * 0.25f, 0.75f, 0.7f));
        }
        return seat;
    }

    /// <summary>
    /// Adds what holds a driver in a hard landing: sides, head rest, and belts that meet in one buckle.
    /// </summary>
    private static void AddBolsters(ModelKit kit, Shape cushion, Shape back, float high, bool hasHeadRest)
    {
        Finish shell = hasHeadRest ? Metals.Carbon : Metals.Black,
            bolsters = hasHeadRest ? Metals.Yellow : Metals.Red;
        Outline side = Outline.Of(
            (-0.07f, 0f),
            (0.1f, 0f),
            (0.15f, 0.14f),
            (0.1f, 0.34f),
            (0.08f, high - 0.12f),
            (0.11f, high - 0.02f),
            (-0.07f, high + 0.02f)
        );
        var wing = kit.Profile(side.Rounded(0.04f, kit.Count(2)), 0.026f, shell, 0.008f)
            .Move(0.215f, 0f, 0f)
            .Join(
                kit.Box(bolsters, at: new(0.186f, 0.16f, 0.045f), size: new(0.05f, 0.24f, 0.14f), bevel: 0.022f), // at the ribs
                kit.Box(bolsters, at: new(0.186f, high - 0.1f, 0.03f), size: new(0.05f, 0.14f, 0.1f), bevel: 0.022f)
            ); // at the shoulder
        if (hasHeadRest)
        {
            Outline ear = Outline
                .Of((-0.05f, 0f), (0.1f, 0.02f), (0.2f, 0.06f), (0.19f, 0.17f), (-0.05f, 0.2f))
                .Rounded(0.03f, kit.Count(2));
            wing.Join(
                kit.Profile(ear, 0.026f, shell, 0.008f).Move(0.165f, high + 0.01f, 0f),
                kit.Box(bolsters, at: new(0.142f, high + 0.11f, 0.08f), size: new(0.03f, 0.12f, 0.17f), bevel: 0.014f)
            );
        }
        wing.Join(
            kit.Box(0.052f, high - 0.08f, 0.007f, Metals.Webbing, 0f)
                .Turn(0f, 0f, -3f)
                .Move(0.085f, high / 2f + 0.05f, 0.055f), // belt
            kit.Box(Metals.Chrome, at: new(0.082f, 0.3f, 0.058f), size: new(0.06f, 0.03f, 0.012f), bevel: 0.003f)
        ); // its slide
        back.Join(
            wing.BothSides(),
            kit.Box(shell, at: new(0f, high + 0.1f, -0.055f), size: new(0.26f, 0.2f, 0.03f), bevel: 0.012f), // behind the head
            kit.Box(Metals.Leather, at: new(0f, high + 0.1f, -0.01f), size: new(0.22f, 0.16f, 0.07f), bevel: 0.026f)
        );
        cushion.Join(
            kit.Box(0.05f, 0.13f, 0.42f, bolsters, 0.024f).Turn(0f, 0f, -12f).Move(0.222f, 0.24f, 0.02f).BothSides(), // beside the legs
            kit.Box(0.16f, 0.052f, 0.007f, Metals.Webbing, 0f)
                .Turn(-62f, 0f, 14f)
                .Move(0.11f, 0.275f, -0.06f)
                .BothSides(), // lap belts
            kit.Drum(0.036f, 0.018f, Metals.Chrome, 0.004f).Upright().Move(0f, 0.268f, -0.04f), // buckle
            kit.Box(Metals.Red, at: new(0f, 0.289f, -0.03f), size: new(0.022f, 0.012f, 0.06f))
        ); // its latch
    }

    /// <summary>The rim stands across the x axis, about which the base turns.</summary>
    public static Part SteeringWheel(ModelKit kit)
    {
        const float radius = 0.17f;
        int sides = kit.Level switch
        {
            0 => 28,
            1 => 20,
            _ => 8,
        };
        var circle = Enumerable
            .Range(0, sides)
            .Select(i => new Vector3(
                0f,
                MathF.Cos(i * MathF.Tau / sides) * radius,
                MathF.Sin(i * MathF.Tau / sides) * radius
            ));
        var rim = kit.Swept(
            Outline.Circle(0.014f, kit.Level == 0 ? 8 : 4),
            new Route(circle, isClosed: true),
            Metals.Leather,
            up: Vector3.UnitX
        );
        for (int spoke = 0; spoke < 3; spoke++)
            rim.Join(
                kit.Box(
                        Metals.Aluminium,
                        at: new(0f, radius / 2f, 0f),
                        size: new(0.006f, radius, 0.026f),
                        bevel: 0.002f
                    )
                    .Turn(90f + spoke * 90f, 0f, 0f)
            );
        rim.Join(kit.Drum(0.035f, 0.03f, Metals.Loud).Turn(0f, 90f, 0f).Move(-0.015f, 0f, 0f)); // hub
        if (kit.HasTrinkets)
            rim.Join(
                kit.Box(Metals.Yellow, at: new(0f, radius, 0f), size: new(0.034f, 0.034f, 0.026f), bevel: 0.01f), // a mark at the top
                kit.Drum(0.046f, 0.02f, Metals.BlueFitting).Turn(0f, 90f, 0f).Move(-0.045f, 0f, 0f), // the collar by which the wheel comes off
                kit.Bolts(
                    0.006f,
                    Metals.Chrome,
                    Vector3.UnitX,
                    [.. Outline.Circle(0.025f, 6).Points.Select(point => new Vector3(0.015f, point.Y, point.X))]
                ),
                kit.Drum(0.011f, 0.014f, Metals.Red).Turn(0f, 90f, 0f).Move(0.003f, 0f, 0.075f), // a button on either spoke
                kit.Drum(0.011f, 0.014f, Metals.Yellow).Turn(0f, 90f, 0f).Move(0.003f, 0f, -0.075f)
            );
        var wheel = new Part("SteeringWheel");
        var turning = wheel.Add("wheelBase", shape: rim);
        foreach (var (hand, side) in ((string, float)[])[("left", -1f), ("right", 1f)])
        // Hands start at a quarter to three and pass these places when they reach round.
        foreach (
            var (grip, degrees) in ((string, float)[])
                [
                    ("IkTarget", 90f),
                    ("IkTarget2Bezier1", 70f),
                    ("IkTarget2Bezier2", 50f),
                    ("IkTarget2Bezier3", 30f),
                    ("IkTarget3", 10f),
                    ("IkTarget4", 120f),
                    ("IkTarget5", 150f),
                ]
        )
        {
            var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
            turning.Add(
                hand + grip,
                new Vector3(0f, cos * radius, side * sin * radius),
                Rotations.Euler(side * degrees, 0f, 0f)
            );
        }
        return wheel;
    }

    /// <param name="grade">A bare rod, one with a ball or a cross bar, or a blade with a grip.</param>
    /// <param name="isOnTunnel">
    /// Whether it leans on the gearbox; otherwise it needs a case of its own for the cables.
    /// </param>
    public static Part Gearstick(ModelKit kit, int grade, bool isOnTunnel)
    {
        Vector3 top = new(0f, 0.4f, -0.03f);
        Shape shape =
            grade > 2
                ? kit.Box(Metals.OfStage(grade), at: top / 2f, size: new(0.012f, top.Y, 0.04f))
                : kit.Rod(default, top, 0.009f, grade == 0 ? Metals.Rusty : Metals.Chrome);
        if (grade == 1)
            shape.Join(kit.Ball(0.03f, Metals.Loud).Move(top));
        if (grade == 2)
            shape.Join(kit.Box(Metals.Red, at: top, size: new(0.12f, 0.035f, 0.035f), bevel: 0.01f));
        if (grade > 2)
            shape.Join(kit.Box(Metals.Rubber, at: top, size: new(0.036f, 0.12f, 0.052f), bevel: 0.012f));
        shape.Join(
            isOnTunnel
                ? kit.Turned(
                        Outline.Line((0f, -0.05f), (0.08f, -0.05f), (0.05f, 0.01f), (0.015f, 0.05f), (0f, 0.05f)),
                        Metals.Rubber
                    )
                    .Upright() // gaiter
                : kit.Box(Metals.Aluminium, at: new(0f, 0.05f, 0f), size: new(0.1f, 0.2f, 0.22f), bevel: 0.012f)
        );
        return new Part("Gearstick", shape: shape);
    }
}
