/*
 * Builds the chassis as one tree of named parts: a single merged frame shape at the root, and
 * below it mount points, link rods, drive shafts, a transfer box and two view points. Make runs
 * the steps in turn, and the private methods either return a shape to merge or hang children on
 * the part they are given. Most positions come from TruckLayout, so frame, rods and mounts agree
 * only while they read the same values. The front lies towards +z and the right side towards +x;
 * most pieces are drawn once there and then mirrored. Detail falls as kit.Level rises, and level 2
 * is the plainest.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>A frame with the points where everything else is mounted, and the rods that lead to the axles.</summary>
public static class ChassisModel
{
    /// <summary>The place of the bonnet camera, in front of the engine. Its height depends on the body.</summary>
    public static readonly Vector3 BonnetView = new(0f, 2.8f, 1.96f);

    /// <summary>
    /// Heights of the upper rails and of the lower beams. Both frames and the cradle measure from
    /// these, but the shock towers and the cross rod in Brackets use plain numbers and do not
    /// follow a change.
    /// </summary>
    private const float Upper = 1.62f,
        Lower = 1.08f;
    private const float Eye = 0.03f; // what the game leaves free at either end of a link rod

    private static readonly Finish frame = Metals.Channels[0],
        brackets = Metals.Channels[1],
        rods = Metals.Channels[2],
        shafts = Metals.Channels[3];

    /// <param name="stage">Two beams, a welded pipe frame, or one that is braced all over.</param>
    public static Part Make(ModelKit kit, int stage, ChassisType orientation, BlockMount mount)
    {
        // Stage 0 gives the beams, stage 1 the plain pipe frame, and anything from 2 up the braced
        // one.
        var shape = stage == 0 ? Ladder(kit) : PipeFrame(kit, isBraced: stage > 1);
        // Join adds to the shape it is called on, which is why its result can be dropped here. At
        // level 2 the ears and the engine cradle are left out.
        if (kit.Level < 2)
            shape.Join(Brackets(kit), Cradle(kit, orientation, mount));
        var chassis = new Part("Chassis", shape: shape);
        AddMounts(chassis.Add("Mounts"), orientation);
        AddRods(kit, chassis);
        AddTransferBox(kit, chassis, orientation);
        chassis.Add("FirstPersonView", new(0f, 3.2f, 0.25f), Rotations.Euler(11f, 0f, 0f)); // high enough to see over the tallest scoop
        chassis.Add("BonnetView", BonnetView, Rotations.Euler(6f, 0f, 0f));
        return chassis;
    }

    private static void AddMounts(Part mounts, ChassisType orientation)
    {
        // Any orientation but Front counts as an engine at the rear.
        bool isFront = orientation == ChassisType.Front;
        Vector3 engine = TruckLayout.EngineAt(orientation);
        var turn = Rotations.Euler(0f, isFront ? 0f : 180f, 0f); // the gearbox always points to the middle of the truck
        mounts.Add("Engine", engine, turn);
        // The offset is turned together with the engine, so at half a turn a radiator 0.5 ahead of
        // the engine would come to lie 0.5 behind it.
        mounts.Add("Radiator", engine + turn.Rotate(TruckLayout.RadiatorFromEngine), turn);
        mounts.Add("Intercooler", engine + turn.Rotate(TruckLayout.IntercoolerFromEngine(orientation)), turn);
        // The tank goes to the end of the truck that the engine leaves free.
        mounts.Add("Fuel_Tank", isFront ? new(0f, 1.945f, -1.2f) : new(0f, Upper + 0.04f, 1.3f));
        mounts.Add("Battery", new(-0.3f, 1.75f, isFront ? -0.95f : 2.2f));
        mounts.Add("Cockpit");
        mounts.Add("BullBar", new(0f, 1.9f, 2.78f));
        foreach (
            var (name, side, end) in ((string, int, int)[])
                [("Front_Left", -1, 1), ("Front_Right", 1, 1), ("Rear_Left", -1, -1), ("Rear_Right", 1, -1)]
        )
        {
            // TruckLayout describes the front right corner; the signs carry it to the others.
            // Rear_Left, for example, multiplies by (-1, 1, -1), and height is untouched.
            Vector3 flip = new(side, 1f, end),
                top = TruckLayout.ShockTop * flip;
            // The mount looks down along the shock. The x axis serves as the up hint, because the
            // y axis would lie too close to that direction to settle the roll.
            mounts.Add(name + "_Suspension", top, Rotations.Look(TruckLayout.ShockBottom * flip - top, Vector3.UnitX));
        }
        // This quarter turn lays the local x axis along the truck, with local -x pointing to the
        // front. That is why Axle_Front has a negative x. The turns add up: the front axle ends at
        // 90 - 90 = 0 degrees, the rear one at 90 + 90 = 180.
        var axles = mounts.Add("Axles", rotation: Rotations.Euler(0f, 90f, 0f));
        axles.Add("Axle_Front", new(-TruckLayout.AxleZ, TruckLayout.AxleHeight, 0f), Rotations.Euler(0f, -90f, 0f));
        axles.Add("Axle_Rear", new(TruckLayout.AxleZ, TruckLayout.AxleHeight, 0f), Rotations.Euler(0f, 90f, 0f));
    }

    /// <summary>Two beams with rungs, and hangers that reach down to the rods.</summary>
    private static Shape Ladder(ModelKit kit)
    {
        // Only the right side is drawn until BothSides mirrors it, so nothing that crosses the
        // middle may be joined to half.
        var half = kit.Box(0.08f, 0.17f, 4.9f, frame, 0.008f).Move(0.46f, Upper - 0.02f, 0f);
        half.Join(kit.Box(0.07f, 0.07f, 1.56f, frame).Move(0.42f, Lower, 0f));
        foreach (int end in (int[])[1, -1])
        {
            // Only z changes sign here, since left and right are settled later. Beam takes z as
            // its up hint, which works because none of these beams runs along z.
            var flip = new Vector3(1f, 1f, end);
            Shape Beam(Vector3 from, Vector3 to) =>
                kit.Swept(Outline.Box(0.062f, 0.075f), Route.Through(from * flip, to * flip), frame, up: Vector3.UnitZ);
            half.Join(
                Beam(new(0.42f, Lower, 0.72f), new(0.46f, Upper, 1.15f)),
                Beam(new(0.42f, Lower, 0.57f), new(0.46f, Upper, 0.57f))
            );
            // The two legs of a shock tower lean towards each other as they rise. The plate on top
            // is placed by AxleZ but the legs by plain numbers, so move them together.
            half.Join(
                Beam(new(0.47f, Upper, 1.5f), new(0.6f, 2.12f, 1.63f)),
                Beam(new(0.47f, Upper, 2.1f), new(0.6f, 2.12f, 1.97f))
            );
            half.Join(kit.Box(0.14f, 0.04f, 0.46f, frame).Move(0.6f, 2.13f, TruckLayout.AxleZ * end));
            // The switch for trinkets sits in the loop condition, so without them the loop ends
            // before its first turn. The rail's outer face is at 0.46 + 0.04 = 0.5, and 0.499
            // sinks each bolt slightly into it.
            for (int rivet = 0; kit.HasTrinkets && rivet < 6; rivet++)
                half.Join(
                    kit.Bolt(0.014f, Metals.Rusty)
                        .Turn(0f, 90f, 0f)
                        .Move(0.499f, Upper - 0.02f, (0.25f + rivet * 0.42f) * end)
                );
        }
        var shape = half.BothSides();
        // Rungs span both sides and so come after the mirroring. Their ends at 0.43 lie inside the
        // rails, which begin at 0.42.
        foreach (float z in (float[])[-2.38f, -0.95f, 0.95f, 2.38f])
            shape.Join(kit.Box(0.86f, 0.1f, 0.08f, frame).Move(0f, Upper - 0.02f, z));
        foreach (float z in (float[])[-0.72f, 0f, 0.72f])
            shape.Join(kit.Box(0.8f, 0.05f, 0.1f, frame).Move(0f, Lower - 0.02f, z));
        return shape;
    }

    private static Shape PipeFrame(ModelKit kit, bool isBraced)
    {
        // The right half; each joint has a twin on the left.
        Vector3[] joints =
        [
            new(0.42f, Lower, 0.78f),
            new(0.42f, Lower, -0.78f),
            new(0.46f, Upper, 2.42f),
            new(0.46f, Upper, 0.95f),
            new(0.46f, Upper, 0f),
            new(0.46f, Upper, -0.95f),
            new(0.46f, Upper, -2.42f),
            new(0.6f, 2.12f, 1.6f),
            new(0.6f, 2.12f, 2f),
            new(0.46f, Upper, 1.38f),
            new(0.46f, Upper, 2.2f),
            new(0.6f, 2.12f, -1.6f),
            new(0.6f, 2.12f, -2f),
            new(0.46f, Upper, -1.38f),
            new(0.46f, Upper, -2.2f),
        ];
        // Tubes name joints by their index above, so a new joint belongs at the end of the list.
        // The single tube (2, 6) is the whole upper rail: joints 3, 4, 5, 9, 10, 13 and 14 lie on
        // its line and need no pieces between them.
        List<(int From, int To)> tubes =
        [
            (0, 1),
            (2, 6),
            (0, 3),
            (0, 4),
            (1, 4),
            (1, 5),
            (0, 9),
            (1, 13), // rails and the zigzag between them
            (9, 7),
            (10, 8),
            (7, 8),
            (13, 11),
            (14, 12),
            (11, 12), // shock towers
        ];
        if (isBraced) // outriggers carry a bar below each door
        {
            // The new joints get the indices 15 and 16, which the tubes below rely on.
            joints = [.. joints, new(0.9f, 1.5f, 0.62f), new(0.9f, 1.5f, -0.62f)];
            tubes.AddRange([(15, 16), (15, 0), (16, 1)]);
            if (kit.Level < 2)
                tubes.AddRange([(15, 3), (16, 5), (15, 4), (16, 4)]);
        }
        // Read this only after the outriggers are in. The left twin of joint i is i + count: joint
        // 2 pairs with 17 in the plain frame and with 19 in the braced one.
        int count = joints.Length;
        // The inner list is filled before AddRange starts, because a list may not grow while it is
        // being enumerated. Tubes that cross the middle must wait until after this step, or their
        // shifted copies would point past the last joint.
        tubes.AddRange([.. tubes.Select(tube => (tube.From + count, tube.To + count))]);
        foreach (int joint in (int[])[0, 1, 2, 3, 5, 6])
            tubes.Add((joint, joint + count)); // across
        // One diagonal each for the belly and for the feet of the front and rear shock towers.
        if (kit.Level < 2)
            tubes.AddRange([(0, 1 + count), (9, 10 + count), (13, 14 + count)]);
        // The mirrored joints follow in the same order as the right ones, which is what makes i +
        // count hold.
        var shape = kit.Frame(
            [.. joints, .. joints.Select(joint => joint with { X = -joint.X })],
            [.. tubes],
            0.032f,
            frame
        );
        // A plate under the transfer box takes the knocks.
        return kit.Level == 2
            ? shape
            : shape.Join(
                kit.Profile(
                        Outline.Of(
                            (-0.65f, 0f),
                            (0.65f, 0f),
                            (0.8f, 0.07f),
                            (0.79f, 0.085f),
                            (0.645f, 0.016f),
                            (-0.645f, 0.016f),
                            (-0.79f, 0.085f),
                            (-0.8f, 0.07f)
                        ),
                        0.74f,
                        Metals.Aluminium
                    )
                    .Move(0f, Lower - 0.07f, 0f)
            );
    }

    /// <summary>Ears that hold the rods and the shocks.</summary>
    private static Shape Brackets(ModelKit kit)
    {
        var corner = new Shape();
        // The offsets 0.042 and 0.055 come back in the Move calls below; change each in both
        // places.
        float forRods = kit.WidthInPair(0.012f, 0.042f),
            forShocks = kit.WidthInPair(0.012f, 0.055f);
        foreach (float side in kit.SidesOfPair())
        {
            foreach (var at in (Vector3[])[TruckLayout.RodTopChassis, TruckLayout.RodBottomChassis])
                corner.Join(
                    kit.Box(forRods, 0.11f, 0.13f, brackets, 0f).Move(at + new Vector3(side * 0.042f, 0f, -0.02f))
                );
            foreach (float z in (float[])[-ShockModel.Spread, ShockModel.Spread])
                corner.Join(
                    kit.Box(forShocks, 0.12f, 0.08f, brackets, 0f)
                        .Move(TruckLayout.ShockTop + new Vector3(side * 0.055f, 0.02f, z))
                );
        }
        // The cross rod already spans both sides, so it joins after BothSides but before the copy
        // for the rear.
        var end = corner
            .BothSides()
            .Join(kit.Rod(new(-0.45f, 1.36f, 0.57f), new(0.45f, 1.36f, 0.57f), 0.028f, brackets));
        // The copy is made before Join adds to end, so the rear gets exactly the front set,
        // mirrored in z.
        return end.Join(end.Clone().Scale(1f, 1f, -1f));
    }

    /// <summary>Mount A stands on two rubber feet, mount B is bolted to a plate. Two stays hold the radiator.</summary>
    private static Shape Cradle(ModelKit kit, ChassisType orientation, BlockMount mount)
    {
        Vector3 engine = TruckLayout.EngineAt(orientation);
        float way = orientation == ChassisType.Front ? 1f : -1f,
            z = engine.Z + 0.2f * way,
            low = engine.Y - 0.1f;
        // This repeats the radiator offset used in AddMounts, with way turning it to the rear, so
        // that the stays meet the radiator wherever it is mounted.
        Vector3 foot =
            engine + TruckLayout.RadiatorFromEngine * new Vector3(1f, 1f, way) + new Vector3(0.27f, -0.21f, 0f);
        // Any mount other than A gets the plate. Feet, plate and stays are all drawn on the right
        // and mirrored at the end.
        return (
            mount == BlockMount.A
                ? kit.Rod(new(0.46f, Upper, z), new(0.19f, low, z), 0.026f, brackets)
                    .Join(kit.Drum(0.045f, 0.08f, Metals.Rubber).Turn(0f, 90f, 0f).Move(0.13f, low, z))
                : kit.Extruded(
                        Outline.Of(
                            (0.12f, low - 0.03f),
                            (0.4f, Upper),
                            (0.48f, Upper),
                            (0.48f, Upper + 0.07f),
                            (0.14f, low + 0.1f)
                        ),
                        0.016f,
                        Metals.Aluminium,
                        0.003f
                    )
                    .Move(0f, 0f, z)
        )
            .Join(kit.Rod(foot, new(0.46f, Upper, foot.Z), 0.018f, brackets))
            .BothSides();
    }

    private static void AddRods(ModelKit kit, Part chassis)
    {
        Vector3 axle = new(0f, TruckLayout.AxleHeight, TruckLayout.AxleZ);
        // Without trinkets the connectors carry no shape, yet Add still creates them under the
        // same names and in the same places.
        Shape? eye = kit.HasTrinkets ? RodEye(kit) : null,
            yoke = kit.HasTrinkets ? Yoke(kit) : null;
        foreach (
            var (height, onChassis, onAxle, radius) in ((string, Vector3, Vector3, float)[])
                [
                    ("Top", TruckLayout.RodTopChassis, axle + TruckLayout.RodTopAxle, 0.026f),
                    ("Bottom", TruckLayout.RodBottomChassis, axle + TruckLayout.RodBottomAxle, 0.032f),
                ]
        )
        {
            // Mirroring keeps lengths, so one rod shape serves all four corners. With 0.8 between
            // the ends it runs from 0.03 to 0.77. The finest outline needs at least 0.3 between
            // them, or its two necks would overlap.
            float end = Vector3.Distance(onChassis, onAxle) - Eye;
            var rod = kit.Turned(
                kit.IsFinest
                    ? Outline.Line(
                        (0f, Eye),
                        (0.015f, Eye),
                        (0.015f, 0.13f),
                        (radius, 0.15f),
                        (radius, end - 0.12f),
                        (0.015f, end - 0.1f),
                        (0.015f, end),
                        (0f, end)
                    )
                    : Outline.Line((0f, Eye), (radius, Eye), (radius, end), (0f, end)),
                rods
            );
            foreach (
                var (corner, flip) in ((string, Vector3)[])
                    [("FL", new(-1f, 1f, 1f)), ("FR", Vector3.One), ("RL", new(-1f, 1f, -1f)), ("RR", new(1f, 1f, -1f))]
            )
                Add($"LinkRod{corner}{height}", onChassis * flip, onAxle * flip, rod, eye, eye);
        }
        // The output lies 0.03 beyond the drum of the transfer box, which ends at 0.21, and the
        // yoke reaches back by that 0.03 to meet it.
        Vector3 output = TruckLayout.TransferBox + new Vector3(0f, 0f, 0.24f),
            pinion = axle + TruckLayout.PinionOnAxle,
            toRear = new(1f, 1f, -1f);
        var shaft = Shaft(kit, Vector3.Distance(output, pinion), 0.052f);
        Add("DriveTrainFront", output, pinion, shaft, yoke, null);
        Add("DriveTrainRear", output * toRear, pinion * toRear, shaft, yoke, null);

        // The anchor looks at its target, so a rod shape must be drawn along +z from 0. The target
        // connector sits at the full distance and is turned round, which lets the same eye shape
        // point its stem back into the rod.
        void Add(string name, Vector3 from, Vector3 to, Shape rod, Shape? nearEnd, Shape? farEnd)
        {
            var anchor = chassis.Add(name, from, Rotations.Look(to - from)).Add("anchorConnector", shape: nearEnd);
            anchor.Add("rod", shape: rod);
            anchor.Add(
                "targetConnector",
                new(0f, 0f, Vector3.Distance(from, to)),
                Rotations.Euler(0f, 180f, 0f),
                farEnd
            );
        }
    }

    /// <summary>
    /// The stem is thicker than the neck of the finest rod and reaches over its start, which hides
    /// the joint. The pin runs to 0.056 on either side, past the ears at 0.042.
    /// </summary>
    private static Shape RodEye(ModelKit kit) =>
        kit.Drum(0.042f, 0.044f, Metals.Steel, 0f)
            .Turn(0f, 90f, 0f)
            .Move(-0.022f, 0f, 0f)
            .Join(
                kit.Rod(default, new(0f, 0f, 0.1f), 0.018f, Metals.Steel),
                kit.Rod(new(-0.056f, 0f, 0f), new(0.056f, 0f, 0f), 0.014f, Metals.Chrome)
            );

    /// <summary>Two tubes that slide in one another, from 0 to the length.</summary>
    private static Shape Shaft(ModelKit kit, float length, float radius) =>
        kit.Turned(
            Outline.Line(
                (0f, 0f),
                (0.03f, 0f),
                (0.03f, length * 0.08f),
                (radius, length * 0.11f),
                (radius, length * 0.6f),
                (radius * 0.8f, length * 0.62f),
                (radius * 0.8f, length * 0.9f),
                (0.03f, length * 0.93f),
                (0.03f, length),
                (0f, length)
            ),
            shafts
        );

    private static Shape Yoke(ModelKit kit) =>
        kit.Drum(0.062f, 0.025f, Metals.Iron, 0f)
            .Move(0f, 0f, -0.03f)
            .Join(kit.Box(0.02f, 0.05f, 0.07f, Metals.Iron, 0f).Move(0.045f, 0f, 0.025f).BothSides());

    /// <summary>Takes the power in at the top and sends it to both axles below.</summary>
    private static void AddTransferBox(ModelKit kit, Part chassis, ChassisType orientation)
    {
        // Height of the input above the outputs. The housing and all three connectors use it, so
        // they rise together.
        const float input = 0.36f;
        var shape = kit.Extruded(
                Outline
                    .Of(
                        (-0.15f, -0.1f),
                        (0.15f, -0.1f),
                        (0.17f, 0.06f),
                        (0.1f, input + 0.1f),
                        (-0.1f, input + 0.1f),
                        (-0.17f, 0.06f)
                    )
                    .Rounded(0.07f, kit.Steps(0.07f)),
                0.22f,
                Metals.Aluminium,
                0.012f
            )
            .Move(0f, 0f, -0.11f);
        shape.Join(kit.Drum(0.085f, 0.42f, Metals.Iron, 0.01f).Move(0f, 0f, -0.21f));
        // The ribs shrink from 0.35 to 0.26 as they climb, in step with the housing, and stand out
        // a little on both sides.
        for (int rib = 0; kit.HasTrinkets && rib < 4; rib++)
            shape.Join(
                kit.Box(0.35f - rib * 0.03f, 0.012f, 0.18f, Metals.Aluminium, 0f).Move(0f, 0.08f + rib * 0.08f, 0f)
            );

        // The game moves the front connector to the gearbox and fits the shaft in between.
        float way = orientation == ChassisType.Front ? 1f : -1f;
        Quaternion outwards = Rotations.Look(Vector3.UnitZ * way),
            inwards = Rotations.Look(Vector3.UnitZ * -way);
        Shape yoke = kit.Level < 2 ? Yoke(kit) : kit.Drum(0.05f, 0.06f, Metals.Iron);
        var box = chassis.Add("TransferBox", TruckLayout.TransferBox, shape: shape);
        box.Add("RearConnector", new(0f, input, 0.14f * way), outwards, yoke);
        // The shaft is shifted by half its length so that its part sits at its middle: 0.35 is
        // halfway between the connectors at 0.14 and 0.56.
        box.Add("Driveshaft", new(0f, input, 0.35f * way), inwards, Shaft(kit, 0.3f, 0.04f).Move(0f, 0f, -0.15f));
        box.Add("FrontConnector", new(0f, input, 0.56f * way), inwards, yoke);
    }
}
