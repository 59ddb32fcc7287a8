using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The inside of the cab, with the driver in the middle as show trucks have it. The named points tell the driver figure where to
/// sit, look, grip and step.
/// </summary>
public static class CockpitModels
{
    private const float Floor = 1.79f;

    private static readonly Vector3 Dials = new(0f, 2.6f, 0.64f), SteeringWheelHub = new(0f, 2.47f, 0.45f);
    private static readonly Quaternion DashboardLean = Rotations.Euler(35f, 0f, 0f);

    /// <param name="hasTunnel">For the gearbox of an engine in front; the driver's feet stand beside it.</param>
    public static Part Cockpit(ModelKit kit, bool hasTunnel)
    {
        var shape = new Shape();
        if (kit.Level < 2) // a floor on four feet, for the day when the cab is gone
            shape.Join(
                kit.Box(0.06f, 0.16f, 0.06f, Metals.Black, 0f).Move(0.46f, Floor - 0.09f, 0.8f).BothSides(),
                kit.Box(0.06f, 0.16f, 0.06f, Metals.Black, 0f).Move(0.46f, Floor - 0.09f, -0.44f).BothSides());
        int boards = kit.IsFinest ? 5 : 1;
        for (int board = 0; kit.Level < 2 && board < boards; board++)
            shape.Join(kit.Box(1.74f, 0.016f, 1.42f / boards - 0.002f, Metals.TreadPlate, 0f)
                .Move(0f, Floor - 0.008f, 0.18f + (board - (boards - 1) / 2f) * 1.42f / boards));
        // Dashboard: a bent panel with three dials before the driver. They lie back, towards where he looks from.
        shape.Join(kit.Extruded(Outline.Of((0f, 0f), (0.05f, 0f), (0.3f, 0.12f), (0.3f, 0.26f), (0.1f, 0.27f), (0.03f, 0.2f))
            .Rounded(0.02f, 2), 1.76f, Metals.Leather, 0.006f)
            .Turn(0f, -90f, 0f).Move(0.88f, 2.21f, 0.62f)
            .Paint(Metals.Aluminium, (_, normal) => normal.Z < -0.5f)); // bright below, where it is dark, and dull above, where it would dazzle
        Shape dials = kit.Box(0.52f, 0.2f, 0.05f, Metals.Aluminium, 0.01f).Move(0f, 0f, 0.03f);
        for (int dial = -1; dial <= 1; dial++)
            dials.Join(Dial(kit, dial == 0 ? 0.085f : 0.062f, dial + 1).Move(dial * 0.165f, dial == 0 ? 0.01f : 0f, 0f));
        shape.Join(dials.Turn(DashboardLean).Move(Dials));
        if (kit.HasTrinkets) AddControls(kit, shape);
        if (hasTunnel)
            shape.Join(kit.Extruded(Outline.Of((-0.27f, 0f), (0.27f, 0f), (0.26f, 0.26f), (0.16f, 0.38f), (-0.16f, 0.38f), (-0.26f, 0.26f))
                .Rounded(0.07f, kit.Count(3)), 0.66f, Metals.Leather, 0.008f).Move(0f, Floor, 0.3f));
        if (kit.Level < 2)
        {
            shape.Join(kit.Turned(Outline.Line((0f, 0f), (0.05f, 0.01f), (0.055f, 0.03f), (0.055f, 0.3f), (0.03f, 0.35f), (0.018f, 0.36f),
                (0.018f, 0.4f), (0f, 0.4f)), Metals.Red)
                .Turn(-90f, 0f, 0f).Move(0.55f, Floor, -0.42f)); // the extinguisher that the rules ask for
            shape.Join(kit.Plate(Label.Fire, 0.09f, new Vector3(0.55f, Floor + 0.19f, -0.362f), Vector3.UnitZ, Vector3.UnitY),
                kit.Turned(Outline.Box(0.008f, 0.03f).Move(0.056f, 0f), Metals.Chrome)
                .Upright().Move(0.55f, Floor + 0.1f, -0.42f), kit.Box(0.02f, 0.02f, 0.09f, Metals.Black, 0.004f).Move(0.55f, Floor + 0.41f, -0.39f));
            shape.Join(kit.Rod(new Vector3(0f, 2.0f, 0.9f), SteeringWheelHub - new Vector3(0f, 0.01f, -0.02f), 0.022f, Metals.Black)); // steering column
        }

        var cockpit = new Part("Cockpit", shape: shape);
        cockpit.Add("SeatMount", new Vector3(0f, Floor, -0.12f));
        if (kit.Level < 2) cockpit.Children.Add(new Part("Cage", shape: Cage(kit)) { Layer = LayerTable.ThirdPersonOnly }); // it holds the roof
        cockpit.Add("SteeringMount", SteeringWheelHub, Rotations.Euler(0f, 90f, 0f) * Rotations.Euler(0f, 0f, 40f));
        cockpit.Add("GearstickPivot", new Vector3(0.36f, Floor + 0.05f, 0.16f));
        foreach (var (name, x) in ((string, float)[])[("Clutch", -0.37f), ("Brake", 0.34f), ("Accelerator", 0.48f)])
        {
            // A pedal hangs from its pivot and turns about the pivot's z axis, which lies across the truck.
            Vector3 place = new(x, Floor + 0.36f, 0.86f);
            Quaternion across = Rotations.Euler(0f, 90f, 0f);
            Shape pedal = kit.Box(0.014f, 0.28f, 0.02f, Metals.Steel).Move(0f, -0.14f, 0f)
                .Join(kit.Box(0.02f, 0.1f, 0.07f, Metals.Rubber).Turn(0f, 0f, -25f).Move(0.01f, -0.28f, 0f));
            if (kit.Level == 1) shape.Join(pedal.Turn(across).Move(place)); // from afar nobody sees it pressed
            var pivot = cockpit.Add(name + "Pivot", place, across, kit.IsFinest ? pedal : null);
            pivot.Add(name + "Target", new Vector3(0.03f, -0.28f, 0f), Rotations.Euler(0f, -90f, 0f));
        }
        cockpit.Add("TransitionTarget", new Vector3(0.41f, Floor + 0.1f, 0.66f));
        cockpit.Add("HeadTarget", new Vector3(0f, 2.7f, 6f));
        return cockpit;
    }

    /// <summary>A row of guarded switches with their names, a lamp that tells when to change gear, and a radio that nobody hears.</summary>
    private static void AddControls(ModelKit kit, Shape shape)
    {
        Quaternion lean = Rotations.Euler(-14f, 0f, 0f);
        Shape panel = kit.Box(0.4f, 0.13f, 0.03f, Metals.Carbon, 0.006f)
            .Join(kit.Plate(Label.Switches, 0.34f, new(0f, -0.035f, -0.018f), -Vector3.UnitZ, Vector3.UnitY));
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 0.085f;
            panel.Join(kit.Box(0.034f, 0.04f, 0.012f, i == 3 ? Metals.Red : Metals.Black, 0.003f).Move(x, 0.03f, -0.018f),
                kit.Rod(new(x, 0.03f, -0.02f), new(x, 0.046f, -0.05f), 0.006f, Metals.Chrome));
        }
        shape.Join(panel.Turn(lean).Move(0.54f, 2.38f, 0.61f));
        shape.Join(kit.Box(0.3f, 0.09f, 0.03f, Metals.Black, 0.006f).Join(kit.Box(0.16f, 0.045f, 0.01f, Metals.Glass, 0f).Move(0f, 0f, -0.016f),
            kit.Drum(0.017f, 0.02f, Metals.Chrome, 0.003f).Turn(0f, 180f, 0f).Move(0.115f, 0f, -0.012f),
            kit.Drum(0.017f, 0.02f, Metals.Chrome, 0.003f).Turn(0f, 180f, 0f).Move(-0.115f, 0f, -0.012f))
            .Turn(lean).Move(-0.54f, 2.36f, 0.61f));
        for (int lamp = 0; lamp < 5; lamp++) // in the corner of the dials
            shape.Join(kit.Drum(0.009f, 0.012f, lamp < 2 ? Metals.Yellow : lamp < 4 ? Metals.AmberLamp : Metals.RedLamp, 0.002f).Turn(0f, 180f, 0f)
                .Move(0.15f + lamp * 0.022f, 0.086f, 0.006f).Turn(DashboardLean).Move(Dials));
    }

    /// <summary>The bars that keep the roof up when the truck lies on it.</summary>
    private static Shape Cage(ModelKit kit)
    {
        Vector3[] half =
        [
            new(0.84f, Floor, 0.86f), new(0.86f, 2.46f, 0.82f), new(0.7f, 3.05f, 0.33f), new(0.7f, 3.05f, -0.36f), new(0.86f, 2.46f, -0.5f),
                new(0.84f, Floor, -0.5f),
        ];
        (int, int)[] tubes = [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (1, 4)];
        int count = half.Length;
        var joints = half.Concat(half.Select(joint => joint with { X = -joint.X })).ToArray();
        Shape cage = kit.Frame(joints, tubes.Concat(tubes.Select(tube => (tube.Item1 + count, tube.Item2 + count)))
            .Concat([(2, 2 + count), (3, 3 + count), (4, 4 + count), (3, 5 + count)]).ToArray(), 0.024f, Metals.Frame);
        return !kit.HasTrinkets ? cage : cage.Join( // with foam round the bars beside the head
            kit.Rod(new Vector3(0.846f, 2.52f, -0.477f), new Vector3(0.716f, 2.99f, -0.374f), 0.044f, Metals.Loud).BothSides(),
            kit.Rod(new Vector3(-0.5f, 3.05f, -0.36f), new Vector3(0.5f, 3.05f, -0.36f), 0.042f, Metals.Black));
    }

    /// <summary>A gauge that looks towards -z, its face taken from the dials on the sheet.</summary>
    private static Shape Dial(ModelKit kit, float radius, int face)
    {
        int sides = kit.Level == 1 ? 16 : 0; // the driver has them before his eyes
        var ring = kit.Turned(Outline.Of((radius * 0.95f, -0.012f), (radius * 1.12f, -0.012f), (radius * 1.12f, 0.012f),
            (radius * 0.95f, 0.012f)), Metals.Chrome, sides);
        var disc = kit.Turned(Outline.Line((0f, 0f), (radius * 0.97f, 0f), (radius * 0.97f, 0.008f), (0f, 0.008f)), Metals.Dials, sides).Move(0f, 0f, -0.004f);
        foreach (var front in disc.Faces)
            front.Uvs = Array.ConvertAll(front.Corners, corner =>
                GearPictures.OnDial(face, new Vector2(disc.Points[corner].X, disc.Points[corner].Y) / radius));
        return ring.Join(disc);
    }

    /// <param name="grade">A plain bucket, one with bolsters and belts, or a shell that holds the head too.</param>
    public static Part Seat(ModelKit kit, int grade)
    {
        Finish shell = grade > 1 ? Metals.Carbon : Metals.Black, bolsters = grade switch { 0 => Metals.Leather, 1 => Metals.Red, _ => Metals.Yellow };
        float high = grade == 0 ? 0.54f : 0.62f;
        int rolls = kit.Level == 2 ? 1 : 5;
        Shape back = kit.Box(0.42f, high + 0.04f, 0.03f, shell, 0.012f).Move(0f, high / 2f, -0.06f),
            shape = kit.Box(0.44f, 0.03f, 0.46f, shell, 0.012f).Move(0f, 0.165f, 0.02f);
        for (int roll = 0; roll < rolls; roll++) // stitched across
            back.Join(kit.Box(0.36f, high / rolls - 0.004f, 0.1f, Metals.Leather, 0.026f).Move(0f, high * (roll + 0.5f) / rolls, 0f));
        for (int roll = 0; roll < (rolls + 1) / 2; roll++)
            shape.Join(kit.Box(0.4f, 0.085f, 0.88f / (rolls + 1) - 0.004f, Metals.Leather, 0.026f)
                .Move(0f, 0.22f, 0.02f + (roll - (rolls - 1) / 4f) * 0.88f / (rolls + 1)));
        if (kit.Level < 2)
        {
            shape.Join(kit.Box(0.04f, 0.15f, 0.42f, Metals.Steel, 0.006f).Move(0.17f, 0.075f, 0f).BothSides(),
                kit.Rod(new(-0.2f, 0.1f, 0.2f), new(0.2f, 0.1f, 0.2f), 0.012f, Metals.Chrome));
            if (grade > 0) AddBolsters(kit, shape, back, shell, bolsters, high, hasHeadRest: grade > 1);
        }
        var seat = new Part("Seat", shape: shape.Join(back.Turn(-12f, 0f, 0f).Move(0f, 0.255f, -0.19f)));
        seat.Add("DriverMount", new Vector3(0f, 0.27f, -0.08f));
        foreach (int side in (int[])[-1, 1])
        {
            string name = side < 0 ? "Left" : "Right";
            seat.Add("ElbowHint" + name, new Vector3(side * 0.55f, 0.5f, 0.1f));
            seat.Add("KneeHint" + name, new Vector3(side * 0.25f, 0.75f, 0.7f));
        }
        return seat;
    }

    /// <summary>What holds a driver in a hard landing: sides, head rest, and belts that meet in one buckle.</summary>
    private static void AddBolsters(ModelKit kit, Shape shape, Shape back, Finish shell, Finish bolsters, float high, bool hasHeadRest)
    {
        var wing = kit.Profile(Outline.Of((-0.07f, 0f), (0.1f, 0f), (0.15f, 0.14f), (0.1f, 0.34f), (0.08f, high - 0.12f), (0.11f, high - 0.02f),
            (-0.07f, high + 0.02f)).Rounded(0.04f, kit.Count(2)), 0.026f, shell, 0.008f)
            .Move(0.215f, 0f, 0f).Join(kit.Box(0.05f, 0.24f, 0.14f, bolsters, 0.022f).Move(0.186f, 0.16f, 0.045f),
                kit.Box(0.05f, 0.14f, 0.1f, bolsters, 0.022f).Move(0.186f, high - 0.1f, 0.03f));
        if (hasHeadRest) wing.Join(kit.Profile(Outline.Of((-0.05f, 0f), (0.1f, 0.02f), (0.2f, 0.06f), (0.19f, 0.17f), (-0.05f, 0.2f)).Rounded(0.03f,
            kit.Count(2)), 0.026f, shell, 0.008f).Move(0.165f, high + 0.01f, 0f),
            kit.Box(0.03f, 0.12f, 0.17f, bolsters, 0.014f).Move(0.142f, high + 0.11f, 0.08f));
        wing.Join(kit.Box(0.052f, high - 0.08f, 0.007f, Metals.Webbing, 0f).Turn(0f, 0f, -3f).Move(0.085f, high / 2f + 0.05f, 0.055f),
            kit.Box(0.06f, 0.03f, 0.012f, Metals.Chrome, 0.003f).Move(0.082f, 0.3f, 0.058f));
        back.Join(wing.BothSides(), kit.Box(0.26f, 0.2f, 0.03f, shell, 0.012f).Move(0f, high + 0.1f, -0.055f),
            kit.Box(0.22f, 0.16f, 0.07f, Metals.Leather, 0.026f).Move(0f, high + 0.1f, -0.01f));
        shape.Join(kit.Box(0.05f, 0.13f, 0.42f, bolsters, 0.024f).Turn(0f, 0f, -12f).Move(0.222f, 0.24f, 0.02f).BothSides(),
            kit.Box(0.16f, 0.052f, 0.007f, Metals.Webbing, 0f).Turn(-62f, 0f, 14f).Move(0.11f, 0.275f, -0.06f).BothSides(),
            kit.Drum(0.036f, 0.018f, Metals.Chrome, 0.004f).Upright().Move(0f, 0.268f, -0.04f),
            kit.Box(0.022f, 0.012f, 0.06f, Metals.Red, 0.004f).Move(0f, 0.289f, -0.03f));
    }

    /// <summary>The rim stands across the x axis, about which the base turns.</summary>
    public static Part SteeringWheel(ModelKit kit)
    {
        const float radius = 0.17f;
        int sides = kit.Level switch { 0 => 28, 1 => 20, _ => 8 };
        var rim = kit.Swept(Outline.Circle(0.014f, kit.Level == 0 ? 8 : 4), new Route(Enumerable.Range(0, sides).Select(i =>
            new Vector3(0f, MathF.Cos(i * MathF.Tau / sides) * radius, MathF.Sin(i * MathF.Tau / sides) * radius)), isClosed: true),
                Metals.Leather, up: Vector3.UnitX);
        for (int spoke = 0; spoke < 3; spoke++)
            rim.Join(kit.Box(0.006f, radius, 0.026f, Metals.Aluminium, 0.002f).Move(0f, radius / 2f, 0f).Turn(90f + spoke * 90f, 0f, 0f));
        rim.Join(kit.Drum(0.035f, 0.03f, Metals.Loud).Turn(0f, 90f, 0f).Move(-0.015f, 0f, 0f));
        if (kit.HasTrinkets) // a mark at the top, the collar by which the wheel comes off, and a button on either spoke
            rim.Join(kit.Box(0.034f, 0.034f, 0.026f, Metals.Yellow, 0.01f).Move(0f, radius, 0f),
                kit.Drum(0.046f, 0.02f, Metals.BlueFitting).Turn(0f, 90f, 0f).Move(-0.045f, 0f, 0f),
                kit.Bolts(0.006f, Metals.Chrome, Vector3.UnitX, [.. Outline.Circle(0.025f, 6).Points.Select(point => new Vector3(0.015f, point.Y, point.X))]),
                kit.Drum(0.011f, 0.014f, Metals.Red, 0.003f).Turn(0f, 90f, 0f).Move(0.003f, 0f, 0.075f),
                kit.Drum(0.011f, 0.014f, Metals.Yellow, 0.003f).Turn(0f, 90f, 0f).Move(0.003f, 0f, -0.075f));
        var wheel = new Part("SteeringWheel");
        var turning = wheel.Add("wheelBase", shape: rim);
        foreach (var (hand, side) in ((string, float)[])[("left", -1f), ("right", 1f)])
            // Hands start at a quarter to three and pass these places when they reach round.
            foreach (var (grip, degrees) in ((string, float)[])
                [("IkTarget", 90f), ("IkTarget2Bezier1", 70f), ("IkTarget2Bezier2", 50f), ("IkTarget2Bezier3", 30f), ("IkTarget3", 10f),
                    ("IkTarget4", 120f), ("IkTarget5", 150f)])
            {
                var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
                turning.Add(hand + grip, new Vector3(0f, cos * radius, side * sin * radius), Rotations.Euler(side * degrees, 0f, 0f));
            }
        return wheel;
    }

    /// <param name="grade">A bare rod, one with a ball or a cross bar, or a blade with a grip.</param>
    /// <param name="isOnTunnel">It leans on the gearbox; otherwise it needs a case of its own for the cables.</param>
    public static Part Gearstick(ModelKit kit, int grade, bool isOnTunnel)
    {
        Vector3 top = new(0f, 0.4f, -0.03f);
        var shape = grade > 2
            ? kit.Box(0.012f, top.Y, 0.04f, Metals.OfStage(grade)).Move(top / 2f).Join(kit.Box(0.036f, 0.12f, 0.052f, Metals.Rubber, 0.012f).Move(top))
            : kit.Rod(default, top, 0.009f, grade == 0 ? Metals.Rusty : Metals.Chrome);
        if (grade == 1) shape.Join(kit.Ball(0.03f, Metals.Loud).Move(top));
        if (grade == 2) shape.Join(kit.Box(0.12f, 0.035f, 0.035f, Metals.Red, 0.01f).Move(top));
        shape.Join(isOnTunnel
            ? kit.Turned(Outline.Line((0f, -0.05f), (0.08f, -0.05f), (0.05f, 0.01f), (0.015f, 0.05f), (0f, 0.05f)), Metals.Rubber).Upright()
            : kit.Box(0.1f, 0.2f, 0.22f, Metals.Aluminium, 0.012f).Move(0f, 0.05f, 0f));
        return new Part("Gearstick", shape: shape);
    }
}
