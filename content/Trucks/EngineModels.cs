/*
 * Builds the parts of a V8 and its supplies as shapes joined from boxes, drums, turned profiles
 * and swept tubes. Each public method takes a ModelKit, returns one Part and, where others attach
 * to it, names the points for them. The methods don't call one another; engine parts fit because
 * they share the constants below and repeat some numbers by hand. The kit's Level runs from 0, the
 * finest, to 2, where details such as ports and the fan are left out. Join and Turn change the
 * shape they are called on, so the order of steps counts.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// A blown V8 and what hangs on it. All parts that the engine mount carries are measured from the middle of the crankshaft, z
/// forward, so that they fit one another without offsets.
/// </summary>
public static class EngineModels
{
    /// <summary>
    /// Ports lie 1.1 steps apart, which is 0.1375, and Block and Exhaust each work that out, so a
    /// change must be made in both. DeckHeight is measured along an upright bank: heads, rocker
    /// covers and exhaust ports are placed by it first and then turned by BankAngle.
    /// </summary>
    private const float BankAngle = 45f, CylinderStep = 0.125f, DeckHeight = 0.3f;

    private static readonly Vector3 BlowerFoot = new(0f, 0.34f, 0f), CarburetorFoot = new(0f, 0.59f, -0.02f),
        HatFoot = new(0f, 0.68f, -0.02f);

    public static Part Block(ModelKit kit)
    {
        var shape = kit.Extruded(Outline.Of((-0.13f, -0.14f), (0.13f, -0.14f), (0.16f, 0f), (0.29f, 0.16f), (0.16f, 0.29f), (0f, 0.18f),
            (-0.16f, 0.29f), (-0.29f, 0.16f), (-0.16f, 0f)),
            0.62f, Metals.Iron, 0.01f).Move(0f, 0f, -0.31f);
        // A head is built upright for the right bank, and its turn takes it from (0, 0.33) to
        // about (0.23, 0.23). The left one is mirrored first; with a turn alone, its ports would
        // face the valley instead of the outside.
        foreach (int side in (int[])[-1, 1])
        {
            var head = kit.Box(0.17f, 0.13f, 0.6f, Metals.Aluminium, 0.012f).Move(0f, DeckHeight + 0.03f, 0f);
            for (int cylinder = 0; kit.Level < 2 && cylinder < 4; cylinder++) // ports, and plugs with their leads
            {
                // Counts from the rear: cylinders 0 to 3 come to about z -0.206, -0.069, 0.069 and
                // 0.206.
                float z = (cylinder - 1.5f) * CylinderStep * 1.1f;
                head.Join(kit.Box(0.03f, 0.06f, 0.07f, Metals.Aluminium, 0.006f).Move(0.095f, DeckHeight + 0.03f, z));
                head.Join(kit.Tube(Route.Smooth(3, new Vector3(0.08f, DeckHeight - 0.02f, z + 0.05f),
                    new Vector3(0.15f, DeckHeight, z + 0.05f), new Vector3(0.13f, DeckHeight + 0.12f, z + 0.03f)), 0.007f, Metals.Red));
            }
            shape.Join((side > 0 ? head : head.Scale(-1f, 1f, 1f)).Turn(0f, 0f, -side * BankAngle));
        }
        // The valley carries the manifold that the supercharger stands on.
        shape.Join(kit.Extruded(Outline.Of((-0.12f, 0.14f), (0.12f, 0.14f), (0.16f, 0.34f), (-0.16f, 0.34f)), 0.5f, Metals.Aluminium,
            0.01f).Move(0f, 0f, -0.25f));
        // The supercharger's belt runs round the black drum. Supercharger repeats its position and
        // roughly its radius, so it has to follow when the drum is moved or resized.
        shape.Join(kit.Drum(0.085f, 0.035f, Metals.Black).Move(0f, 0f, 0.37f)).Join(kit.Drum(0.03f, 0.1f, Metals.Steel).Move(0f, 0f, 0.3f));
        shape.Join(kit.Drum(0.055f, 0.14f, Metals.Aluminium).Move(0.24f, 0.02f, 0.22f))
            .Join(kit.Drum(0.04f, 0.03f, Metals.Black).Move(0.24f, 0.02f, 0.37f)); // alternator
        var block = new Part("Block", shape: shape);
        block.Add("GearBoxMount", new Vector3(0f, -0.02f, -0.31f));
        // This is the top of the manifold, y 0.34, for a carburettor without a supercharger;
        // Supercharger offers a higher mount of the same name.
        block.Add("CarburetorMount", BlowerFoot);
        return block;
    }

    public static Part Rocker(ModelKit kit)
    {
        // The cover's foot is at 0.395, the top of the head in Block: its middle at 0.33 plus half
        // its height of 0.13.
        var cover = kit.Extruded(Outline.Of((-0.075f, 0f), (0.075f, 0f), (0.066f, 0.07f), (0.04f, 0.09f), (-0.04f, 0.09f),
            (-0.066f, 0.07f)), 0.58f, Metals.Red, 0.008f).Move(0f, DeckHeight + 0.095f, -0.29f);
        for (int rib = -2; kit.Level < 2 && rib <= 2; rib++) cover.Join(kit.Box(0.008f, 0.012f, 0.5f, Metals.Chrome, 0.002f)
            .Move(rib * 0.016f, DeckHeight + 0.186f, 0f));
        // The turn must come before BothSides; after it, both covers would lean to the right
        // together.
        cover.Turn(0f, 0f, -BankAngle);
        return new Part("Rocker", shape: cover.BothSides());
    }

    /// <summary>
    /// The outline is a side view: the turn points its x forward, and the move centres the width.
    /// The deep end thus lies at the rear, and the top meets the block's underside at -0.14.
    /// </summary>
    public static Part Sump(ModelKit kit) => new("Sump", shape: kit.Extruded(
        Outline.Of((-0.3f, -0.14f), (-0.28f, -0.3f), (0.04f, -0.3f), (0.12f, -0.2f), (0.3f, -0.2f), (0.3f, -0.14f)), 0.24f, Metals.Black,
            0.015f).Turn(0f, -90f, 0f).Move(0.12f, 0f, 0f));

    public static Part Gearbox(ModelKit kit)
    {
        // Each pair is a radius and a z, spun round the z axis. Zero is the flange against the
        // block, so the housing stretches back to -0.78, and the driveshaft's pivot sits 0.02
        // behind that.
        var shape = kit.Turned(Outline.Line((0f, -0.78f), (0.06f, -0.78f), (0.07f, -0.72f), (0.11f, -0.66f), (0.125f, -0.3f),
            (0.14f, -0.28f), (0.19f, -0.03f), (0.21f, -0.02f), (0.21f, 0f), (0f, 0f)), Metals.Aluminium);
        for (int rib = 0; kit.HasTrinkets && rib < 5; rib++) shape.Join(kit.Turned(Outline.Box(0.03f, 0.012f)
            .Move(0.128f, -0.36f - rib * 0.055f), Metals.Aluminium));
        shape.Join(kit.Box(0.24f, 0.05f, 0.34f, Metals.Steel).Move(0f, -0.13f, -0.45f));
        var gearbox = new Part("Gearbox", shape: shape);
        gearbox.Add("DriveshaftPivot", new Vector3(0f, 0f, -0.8f));
        return gearbox;
    }

    public static Part Supercharger(ModelKit kit)
    {
        // Unlike the carburettor, this is built where it stands, with the crankshaft as its
        // origin. The middle is at y 0.465, and the casing's top, 0.125 higher, comes to 0.59, the
        // height of CarburetorFoot.
        Vector3 middle = BlowerFoot + new Vector3(0f, 0.125f, 0f);
        var shape = kit.Extruded(Outline.Of((-0.17f, -0.12f), (0.17f, -0.12f), (0.19f, -0.02f), (0.17f, 0.1f), (0.1f, 0.125f),
            (-0.1f, 0.125f), (-0.17f, 0.1f), (-0.19f, -0.02f)).Rounded(0.05f, kit.Steps(0.05f)),
            0.5f, Metals.Aluminium, 0.01f).Move(middle - new Vector3(0f, 0f, 0.25f));
        for (int rib = 0; kit.Level < 2 && rib < 9; rib++)
            shape.Join(kit.Extruded(Outline.Of((-0.2f, -0.08f), (0.2f, -0.08f), (0.205f, -0.02f), (0.185f, 0.09f), (-0.185f, 0.09f),
                (-0.205f, -0.02f)), 0.012f, Metals.Aluminium).Move(middle + new Vector3(0f, 0f, -0.23f + rib * 0.055f)));
        shape.Join(kit.Box(0.36f, 0.27f, 0.03f, Metals.Chrome, 0.008f).Move(middle + new Vector3(0f, -0.01f, 0.265f)));
        // Both share one z, or the belt would run askew. It is laid 0.038 further on, the middle
        // of the upper wheel's groove from 0.008 to 0.068.
        Vector3 top = middle + new Vector3(0f, 0.02f, 0.35f), low = new(0f, 0f, 0.35f);
        shape.Join(kit.Drum(0.05f, 0.1f, Metals.Steel).Move(middle + new Vector3(0f, 0.02f, 0.27f)));
        shape.Join(kit.Turned(Outline.Line((0f, 0f), (0.105f, 0f), (0.105f, 0.008f), (0.092f, 0.008f), (0.092f, 0.068f), (0.105f, 0.068f),
            (0.105f, 0.076f), (0.03f, 0.076f), (0.025f, 0.09f), (0f, 0.09f)), Metals.Chrome).Move(top));
        shape.Join(Belt(kit, low + new Vector3(0f, 0f, 0.038f), 0.088f, top + new Vector3(0f, 0f, 0.038f), 0.095f));
        var part = new Part("Supercharger", shape: shape);
        part.Add("CarburetorMount", CarburetorFoot);
        return part;
    }

    /// <summary>A flat toothed belt round two wheels that stand above one another.</summary>
    private static Shape Belt(ModelKit kit, Vector3 low, float lowRadius, Vector3 high, float highRadius)
    {
        int steps = kit.Count(12, 4);
        var points = new List<Vector3>();
        // The lower arc goes from the left through the bottom to the right, the upper one from the
        // right over the top to the left. The straight runs need no points: one links the arcs,
        // and closing the route makes the other.
        for (int i = 0; i <= steps; i++) points.Add(low + Arm(180f + 180f * i / steps) * lowRadius);
        for (int i = 0; i <= steps; i++) points.Add(high + Arm(180f * i / steps) * highRadius);
        return kit.Swept(Outline.Box(0.058f, 0.012f), new Route(points, isClosed: true), Metals.Belt, up: Vector3.UnitX);

        static Vector3 Arm(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
            return new Vector3(cos, sin, 0f);
        }
    }

    /// <summary>Two four-barrel carburettors on the supercharger's back; measured from their own foot.</summary>
    public static Part Carburetor(ModelKit kit)
    {
        var shape = kit.Box(0.25f, 0.02f, 0.44f, Metals.Black).Move(0f, 0.01f, 0f);
        foreach (float z in (float[])[-0.11f, 0.11f])
        {
            shape.Join(kit.Box(0.16f, 0.06f, 0.16f, Metals.Copper, 0.008f).Move(0f, 0.05f, z));
            shape.Join(kit.Box(0.22f, 0.04f, 0.06f, Metals.Copper, 0.008f).Move(0f, 0.045f, z));
        }
        shape.Join(kit.Tube(Route.Bent(0.03f, 3, new Vector3(0.12f, 0.05f, 0.11f), new Vector3(0.17f, 0.05f, 0.11f),
            new Vector3(0.17f, 0.05f, -0.11f), new Vector3(0.12f, 0.05f, -0.11f)), 0.009f, Metals.Red));
        var part = new Part("Carburetor", shape: shape);
        // Both points are the same, 0.09 above the carburettor's foot, for a hat or a turbo's
        // intake.
        part.Add("BlowerMount", HatFoot - CarburetorFoot);
        part.Add("TurboIntakeMount", HatFoot - CarburetorFoot);
        return part;
    }

    /// <summary>The hat that catches air above the hood, with three flaps that follow the throttle.</summary>
    public static Part Blower(ModelKit kit)
    {
        const float half = 0.27f, mouth = 0.3f;
        // Side view, pulled across: low behind, high over the mouth.
        var hat = kit.Extruded(Outline.Of((-0.25f, 0f), (0.14f, 0f), (0.2f, 0.05f), (mouth - 0.03f, 0.06f), (mouth - 0.03f, 0.225f),
            (0.17f, 0.235f), (-0.05f, 0.2f), (-0.22f, 0.1f)).Rounded(0.04f, kit.Steps(0.06f)),
            half * 2f, Metals.Aluminium, 0.02f).Turn(0f, -90f, 0f).Move(half, 0f, 0f);
        // The mouth: a lip, darkness, and the flaps on their shaft.
        var lip = ModelKit.Window([new(half, 0.045f, mouth), new(half, 0.24f, mouth), new(-half, 0.24f, mouth),
            new(-half, 0.045f, mouth)], [0.022f, 0.022f, 0.022f, 0.022f], 0.05f, kit.Level == 2 ? 2 : 8, Metals.Chrome, Metals.Black);
        hat.Join(lip.Frame.Thicken(0.05f, 0.006f, 1)).Join(lip.Pane.Move(0f, 0f, -0.025f).Thicken(0.01f, 0.002f, 1));
        // This has to follow the joins, so that the lip and the pane lose their coordinates too.
        foreach (var face in hat.Faces) face.Uvs = null;
        var part = new Part("Blower", shape: hat);
        // Each flap is a part of its own, centred near its shaft, so it can turn without the hat.
        // Valve1 to Valve3 go from x -0.162 to 0.162.
        for (int flap = -1; flap <= 1; flap++)
            part.Add("Valve" + (flap + 2), new Vector3(flap * 0.162f, 0.142f, mouth - 0.018f), Rotations.Euler(28f, 0f, 0f),
                kit.Drum(0.072f, 0.006f, Metals.Red, 0.002f).Move(0f, 0f, -0.003f)
                    .Join(kit.Rod(new Vector3(-0.08f, 0f, 0.004f), new Vector3(0.08f, 0f, 0.004f), 0.006f, Metals.Chrome)));
        return part;
    }

    /// <summary>Eight short pipes that rise beside the hat and lean back.</summary>
    public static Part Exhaust(ModelKit kit)
    {
        var half = new Shape();
        // The outer face of a port in Block, turned with the right bank: (0.11, 0.33) becomes
        // about (0.31, 0.16).
        var port = Vector3.Transform(new Vector3(0.11f, DeckHeight + 0.03f, 0f), Rotations.Euler(0f, 0f, -BankAngle));
        var ends = new List<Vector3>();
        int sides = kit.Level switch { 0 => 12, 1 => 6, _ => 4 };
        for (int cylinder = 0; cylinder < 4; cylinder++)
        {
            float z = (cylinder - 1.5f) * CylinderStep * 1.1f;
            Vector3 from = port + new Vector3(0f, 0f, z), end = new(0.56f, 0.98f + cylinder * 0.02f, z * 0.95f - 0.24f);
            var route = Route.Bent(0.1f, kit.Count(6), from, from + new Vector3(0.13f, -0.03f, 0f), new Vector3(0.42f, 0.46f, z),
                new Vector3(0.4f, 0.7f, z - 0.02f), end);
            half.Join(kit.Swept(Outline.Circle(0.03f, sides), route, Metals.HotSteel));
            // Noted before the level is checked, so that the coarsest model has its outlets too.
            ends.Add(end);
            if (kit.Level == 2) continue;
            // The mouth of a pipe is a dark hole with a thin wall.
            Vector3 way = Vectors.Normalise(end - new Vector3(0.4f, 0.7f, z - 0.02f));
            half.Join(kit.Turned(Outline.Line((0f, 0f), (0.031f, 0f), (0.031f, 0.03f), (0.026f, 0.03f), (0.025f, 0.008f), (0f, 0.008f)),
                Metals.HotSteel, sides).Place(end - way * 0.002f, way, Vector3.UnitZ));
            half.Join(kit.Turned(Outline.Line((0f, 0.009f), (0.0245f, 0.009f), (0f, 0.0095f)), Metals.Black, sides)
                .Place(end - way * 0.002f, way, Vector3.UnitZ));
        }
        var whole = new Part("Exhaust", shape: half.BothSides());
        // The ends were noted for the right side only, so the left ones are mirrored here as
        // BothSides mirrors the pipes. Number 1 is the rearmost.
        foreach (int side in (int[])[1, -1])
            foreach (var (end, i) in ends.Select((end, i) => (end, i)))
                whole.Add($"Outlet{(side > 0 ? "Right" : "Left")}{i + 1}", end * new Vector3(side, 1f, 1f),
                    Rotations.Look(new Vector3(side * 0.3f, 1f, -0.6f)));
        return whole;
    }

    public static Part Radiator(ModelKit kit)
    {
        var shape = kit.Box(0.84f, 0.46f, 0.06f, Metals.Mesh, 0f)
            .Join(kit.Box(0.06f, 0.5f, 0.09f, Metals.Aluminium, 0.01f).Move(0.44f, 0f, 0f).BothSides());
        shape.Join(kit.Turned(Outline.Box(0.012f, 0.06f).Move(0.21f, -0.06f), Metals.Black));
        var radiator = new Part("Radiator", shape: shape);
        var blades = ModelKit.Ring(kit.Box(0.05f, 0.13f, 0.006f, Metals.Plastic, 0f).Turn(0f, 30f, 0f).Move(0f, 0.12f, 0f), 7);
        // The coarsest radiator has no part named Fan, so whoever looks for it has to allow for
        // that.
        if (kit.Level == 2) return radiator;
        radiator.Add("Fan", new Vector3(0f, 0f, -0.06f), shape: blades.Join(kit.Drum(0.05f, 0.03f, Metals.Black).Move(0f, 0f, -0.015f)));
        return radiator;
    }

    public static Part Battery(ModelKit kit) => new("Battery", shape: kit.Box(0.18f, 0.2f, 0.28f, Metals.Black, 0.01f)
        .Join(kit.Drum(0.012f, 0.025f, Metals.Red).Turn(-90f, 0f, 0f).Move(-0.05f, 0.1f, 0.08f),
            kit.Drum(0.012f, 0.025f, Metals.Steel).Turn(-90f, 0f, 0f).Move(0.05f, 0.1f, 0.08f)));

    /// <summary>
    /// The tank is turned to lie along x. The bands need the same turn for themselves, as they are
    /// joined after the tank has had its own.
    /// </summary>
    public static Part FuelTank(ModelKit kit) => new("FuelTank", shape: kit.Turned(
        Outline.Line((0f, -0.36f), (0.1f, -0.355f), (0.15f, -0.31f), (0.15f, 0.31f), (0.1f, 0.355f), (0f, 0.36f)), Metals.Aluminium)
            .Turn(0f, 90f, 0f)
        .Join(kit.Turned(Outline.Box(0.01f, 0.03f).Move(0.153f, -0.2f), Metals.Black).Turn(0f, 90f, 0f),
            kit.Turned(Outline.Box(0.01f, 0.03f).Move(0.153f, 0.2f), Metals.Black).Turn(0f, 90f, 0f)));
}
