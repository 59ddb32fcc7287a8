/*
 * Builds the tree of parts for a truck's chassis: the tube frame is the shape of the root, and
 * below it hang empty parts that mark mounting places, the rods, and the transfer box.
 * PickupLayout gives its points for the front right corner, and factors of 1 or -1 in x and z
 * carry them to the other corners. Rods and shafts are modelled along z from their origin, so
 * Rotations.Look can aim them and the distance between their ends sets their length. The frame's
 * ears use the same layout points as the rods, which keeps the two together.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>A welded pipe frame with the points where everything else is mounted, and the rods that lead to the axles.</summary>
public static class ChassisModel
{
    /// <summary>
    /// Heights of the upper and lower rails. The shock towers and the mounts have heights of their
    /// own and do not follow a change here.
    /// </summary>
    private const float Upper = 1.62f, Lower = 1.08f;

    /// <summary>
    /// Add returns the new child, so the tree is built by adding to what came back. The mounts have
    /// a place and sometimes a rotation, but no shape.
    /// </summary>
    public static Part Make(ModelKit kit)
    {
        var chassis = new Part("Chassis", shape: Frame(kit));
        var mounts = chassis.Add("Mounts");
        mounts.Add("Battery", new Vector3(-0.3f, 1.7f, -1.0f));
        mounts.Add("Engine", PickupLayout.Engine);
        mounts.Add("Fuel_Tank", new Vector3(0f, 1.72f, -2.05f));
        mounts.Add("Radiator", new Vector3(0f, 2.08f, 2.2f));
        mounts.Add("Intercooler", new Vector3(0f, 1.78f, 2.36f));
        mounts.Add("Cockpit");
        mounts.Add("BullBar", new Vector3(0f, 1.9f, 2.78f));
        foreach (var (name, side, end) in ((string, int, int)[])
            [("Front_Left", -1, 1), ("Front_Right", 1, 1), ("Rear_Left", -1, -1), ("Rear_Right", 1, -1)])
        {
            // Multiplying by the signs mirrors the point: Rear_Left, for example, has -1 and -1,
            // which turns both x and z around and keeps the height.
            Vector3 top = PickupLayout.ShockTop * new Vector3(side, 1f, end),
                bottom = PickupLayout.ShockBottom * new Vector3(side, 1f, end);
            // The mount looks down along the shock. The outward direction serves as the second
            // axis, since the world's up would lie close to the shock's own line.
            mounts.Add(name + "_Suspension", top, Rotations.Look(bottom - top, new Vector3(side, 0f, 0f)));
        }
        // The parent looks to the right, so that its x runs to the rear: the joints of the axles are reckoned in it.
        var axles = mounts.Add("Axles", rotation: Rotations.Euler(0f, 90f, 0f));
        // Under a parent turned by 90 degrees, -AxleZ in x comes out as AxleZ ahead in the
        // chassis. The axle's own -90 cancels the parent's turn, so it looks forwards; the rear
        // one adds up to 180 and looks back.
        axles.Add("Axle_Front", new Vector3(-PickupLayout.AxleZ, PickupLayout.AxleHeight, 0f), Rotations.Euler(0f, -90f, 0f));
        axles.Add("Axle_Rear", new Vector3(PickupLayout.AxleZ, PickupLayout.AxleHeight, 0f), Rotations.Euler(0f, 90f, 0f));

        AddRods(kit, chassis);
        var box = chassis.Add("TransferBox", PickupLayout.TransferBox, shape: TransferBox(kit));
        box.Add("FrontConnector", new Vector3(0f, 0f, 0.2f), shape: Yoke(kit));
        box.Add("RearConnector", new Vector3(0f, 0f, -0.2f), Rotations.Look(-Vector3.UnitZ), Yoke(kit));
        return chassis;
    }

    /// <summary>
    /// Adds four link rods and one drive shaft for each axle.
    /// </summary>
    private static void AddRods(ModelKit kit, Part chassis)
    {
        Vector3 axle = new(0f, PickupLayout.AxleHeight, PickupLayout.AxleZ);
        foreach (int end in (int[])[1, -1])
        {
            string name = end > 0 ? "Front" : "Rear";
            foreach (int side in (int[])[-1, 1])
                foreach (bool isTop in (bool[])[true, false])
                {
                    var flip = new Vector3(side, 1f, end);
                    Vector3 from = (isTop ? PickupLayout.RodTopChassis : PickupLayout.RodBottomChassis) * flip;
                    // The axle's points are offsets from its middle, so they are added before the
                    // flip; that way the axle's own z changes sign too.
                    Vector3 to = (axle + (isTop ? PickupLayout.RodTopAxle : PickupLayout.RodBottomAxle)) * flip;
                    chassis.Add($"{name}{(side < 0 ? "Left" : "Right")}{(isTop ? "Top" : "Bottom")}Rod", from, Rotations.Look(to - from),
                        LinkRod(kit, Vector3.Distance(from, to), isTop ? 0.026f : 0.032f));
                }
            // The transfer box is not mirrored, only left by its front or rear end. At 0.26 the
            // shaft's joint sits between the ears of the yoke, which stands at 0.2 and has ears
            // from 0.015 to 0.085. The pinion keeps its x for both axles.
            Vector3 output = PickupLayout.TransferBox + new Vector3(0f, 0f, 0.26f * end),
                pinion = (axle + PickupLayout.PinionOnAxle) * new Vector3(1f, 1f, end);
            chassis.Add(name + "DriveRod", output, Rotations.Look(pinion - output), DriveShaft(kit, Vector3.Distance(output, pinion)));
        }
    }

    private static Shape Frame(ModelKit kit)
    {
        // The right half; each joint has a twin on the left.
        Vector3[] joints =
        [
            new(0.42f, Lower, 0.78f), new(0.42f, Lower, -0.78f), new(0.46f, Upper, 2.42f), new(0.46f, Upper, 0.95f),
                new(0.46f, Upper, 0f), new(0.46f, Upper, -0.95f),
            new(0.46f, Upper, -2.42f), new(0.6f, 2.12f, 1.6f), new(0.6f, 2.12f, 2f), new(0.46f, Upper, 1.38f), new(0.46f, Upper, 2.2f),
            new(0.6f, 2.12f, -1.6f), new(0.6f, 2.12f, -2f), new(0.46f, Upper, -1.38f), new(0.46f, Upper, -2.2f), new(0.34f, 1.36f, 0.6f),
                new(0.34f, 1.36f, -0.6f),
        ];
        (int, int)[] tubes =
        [
            (0, 1), (2, 6), (0, 3), (0, 4), (1, 4), (1, 5), (0, 9), (1, 13), // rails and the zigzag between them
            (9, 7), (10, 8), (7, 8), (13, 11), (14, 12), (11, 12),           // shock towers
        ];
        // A joint's twin has its number plus this count, so joint 4 on the right is 21 on the
        // left. The tubes name joints by their place in the list: new ones belong at its end.
        int count = joints.Length;
        var all = joints.Concat(joints.Select(joint => joint with { X = -joint.X })).ToArray();
        var both = new List<(int, int)>(tubes);
        both.AddRange(tubes.Select(tube => (tube.Item1 + count, tube.Item2 + count)));
        foreach (int joint in (int[])[0, 1, 2, 3, 5, 6, 7, 8, 11, 12]) both.Add((joint, joint + count)); // across
        // Single diagonals from right to left, which have no mirrored twin: one between the lower
        // rails and one in each shock bay.
        both.AddRange([(0, 1 + count), (9, 10 + count), (13, 14 + count)]);
        var shape = kit.Frame(all, both.ToArray(), 0.032f, Metals.Frame);

        // The coarsest form ends here, with the bare tubes.
        if (kit.Level == 2) return shape;
        // Ears that hold the rods and the shocks.
        var ears = new Shape();
        foreach (int end in (int[])[1, -1])
        {
            var flip = new Vector3(1f, 1f, end);
            // A pair of plates holds each rod's end. Their inner faces are 0.036 from the middle,
            // which clears the rod's eye of 0.022, and the pin reaches 0.052, just past their
            // outer faces at 0.048.
            foreach (var at in (Vector3[])[PickupLayout.RodTopChassis, PickupLayout.RodBottomChassis])
                foreach (float side in (float[])[-0.042f, 0.042f])
                    ears.Join(kit.Box(0.012f, 0.11f, 0.13f, Metals.Frame).Move(at * flip + new Vector3(side, 0f, -0.02f * end)));
            ears.Join(kit.Rod(new Vector3(0.3f, 1.36f, 0.57f * end), new Vector3(0.44f, 1.4f, 0.57f * end), 0.028f, Metals.Frame));
            foreach (float z in (float[])[-0.17f, 0.17f])
                foreach (float side in (float[])[-0.055f, 0.055f])
                    ears.Join(kit.Box(0.012f, 0.12f, 0.08f, Metals.Frame)
                        .Move((PickupLayout.ShockTop + new Vector3(side, 0.02f, z)) * flip));
        }
        // The ears are mirrored before they join, because the frame already has both halves.
        shape.Join(ears.BothSides());
        shape.Join(kit.Rod(new Vector3(-0.34f, 1.36f, 0.57f), new Vector3(0.34f, 1.36f, 0.57f), 0.028f, Metals.Frame));
        shape.Join(kit.Rod(new Vector3(-0.34f, 1.36f, -0.57f), new Vector3(0.34f, 1.36f, -0.57f), 0.028f, Metals.Frame));
        // A plate under the transfer box takes the knocks.
        return shape.Join(kit.Extruded(Outline.Of((-0.4f, 0f), (0.4f, 0f), (0.36f, 0.02f), (-0.36f, 0.02f)), 1.3f, Metals.Aluminium,
            0.004f).Move(0f, Lower - 0.055f, -0.65f));
    }

    /// <summary>
    /// A bar with a joint at either end, at z = 0 and z = length. The thick part runs from 0.15 to
    /// length - 0.15, so the rod must be longer than 0.3.
    /// </summary>
    private static Shape LinkRod(ModelKit kit, float length, float radius)
    {
        var shape = kit.Turned(Outline.Line((0f, 0.07f), (0.012f, 0.07f), (0.015f, 0.13f), (radius, 0.15f), (radius, length - 0.15f),
            (0.015f, length - 0.13f),
            (0.012f, length - 0.07f), (0f, length - 0.07f)), Metals.Aluminium);
        if (kit.Level == 2) return shape;
        // The eye is turned across the rod and moved back by half its length. The steel shank
        // reaches 0.09 inwards, past the bar's start at 0.07, so the two overlap.
        foreach (float end in (float[])[0f, length])
            shape.Join(kit.Drum(0.044f, 0.044f, Metals.Steel, 0f).Turn(0f, 90f, 0f).Move(-0.022f, 0f, end))
                .Join(kit.Rod(new Vector3(0f, 0f, end), new Vector3(0f, 0f, end == 0f ? 0.09f : length - 0.09f), 0.016f, Metals.Steel))
                .Join(kit.Rod(new Vector3(-0.052f, 0f, end), new Vector3(0.052f, 0f, end), 0.014f, Metals.Chrome));
        return shape;
    }

    /// <summary>
    /// A thick sleeve up to 0.6 of the length, and a thinner tube from there on. The ends stay 0.02
    /// away from the joints, just clear of the crosses, whose bars are 0.017 to either side.
    /// </summary>
    private static Shape DriveShaft(ModelKit kit, float length) =>
        kit.Turned(Outline.Line((0f, 0.02f), (0.03f, 0.02f), (0.03f, 0.07f), (0.052f, 0.1f), (0.052f, length * 0.6f),
            (0.042f, length * 0.62f), (0.042f, length - 0.1f), (0.03f, length - 0.07f), (0.03f, length - 0.02f), (0f, length - 0.02f)),
                Metals.Steel)
        .Join(Cross(kit)).Join(Cross(kit).Move(0f, 0f, length));

    private static Shape Cross(ModelKit kit) => kit.Box(0.13f, 0.034f, 0.034f, Metals.Iron)
        .Join(kit.Box(0.034f, 0.13f, 0.034f, Metals.Iron));

    /// <summary>
    /// A disc with two ears that stand ahead of it along z and begin inside its thickness, so they
    /// are firmly joined.
    /// </summary>
    private static Shape Yoke(ModelKit kit) => kit.Drum(0.07f, 0.03f, Metals.Steel)
        .Join(kit.Box(0.02f, 0.05f, 0.07f, Metals.Steel).Move(0.05f, 0f, 0.05f))
        .Join(kit.Box(0.02f, 0.05f, 0.07f, Metals.Steel).Move(-0.05f, 0f, 0.05f));

    /// <summary>
    /// Housing and shaft are both moved back by half their length to lie centred on the origin. The
    /// shaft ends at 0.2 to front and rear, where Make puts the yokes. The ribs are 0.27 deep
    /// against the housing's 0.24 and so stand out by 0.015 at each end.
    /// </summary>
    private static Shape TransferBox(ModelKit kit)
    {
        var shape = kit.Extruded(Outline.Of((-0.17f, -0.09f), (0.17f, -0.09f), (0.2f, 0.02f), (0.15f, 0.2f), (0f, 0.26f), (-0.13f, 0.2f),
            (-0.2f, 0.02f)).Rounded(0.05f, kit.Steps(0.05f)),
            0.24f, Metals.Aluminium, 0.012f).Move(0f, 0f, -0.12f);
        shape.Join(kit.Drum(0.09f, 0.4f, Metals.Iron, 0.01f).Move(0f, 0f, -0.2f));
        if (kit.HasTrinkets)
            for (int rib = -2; rib <= 2; rib++) shape.Join(kit.Box(0.012f, 0.22f, 0.27f, Metals.Aluminium).Move(rib * 0.055f, 0.05f, 0f));
        return shape;
    }
}
