/*
 * Builds one axle as a tree of parts: the housing at the root, empty points where rods, shocks and
 * drive shaft attach, and a hub on each side that carries a wheel point. Make takes the attachment
 * points from PickupLayout, and Housing reads the same values for its brackets, so metal and
 * joints move together. Both shapes are gathered by Join and Place, which alter the shape they are
 * called on; their results are often dropped.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>A planetary axle with its steering. The rear axle is the same one turned round.</summary>
public static class AxleModel
{
    public static Part Make(ModelKit kit)
    {
        var axle = new Part("Axle", shape: Housing(kit));
        axle.Add("LinkRodRightTop", PickupLayout.RodTopAxle);
        axle.Add("LinkRodRightBottom", PickupLayout.RodBottomAxle);
        axle.Add("LinkRodLeftTop", PickupLayout.RodTopAxle * new Vector3(-1f, 1f, 1f));
        axle.Add("LinkRodLeftBottom", PickupLayout.RodBottomAxle * new Vector3(-1f, 1f, 1f));
        axle.Add("DriveTrain", PickupLayout.PinionOnAxle);
        // ShockBottom is measured from the truck, so the axle's own height and z are taken off to
        // get a place relative to the axle.
        Vector3 shock = PickupLayout.ShockBottom - new Vector3(0f, PickupLayout.AxleHeight, PickupLayout.AxleZ);
        axle.Add("RightSuspension", shock);
        axle.Add("LeftSuspension", shock * new Vector3(-1f, 1f, 1f));
        for (int side = -1; side <= 1; side += 2)
        {
            // The wheel points face away from the truck: along -x on the left, +x on the right.
            var outwards = Rotations.Look(new Vector3(side, 0f, 0f));
            var hub = axle.Add(side < 0 ? "LeftHub" : "RightHub", new Vector3(side * 0.83f, 0f, 0f), shape: Knuckle(kit, side));
            // The hub already stands 0.83 out, so only the rest is added here and the wheel ends
            // at WheelX from the middle.
            hub.Add(side < 0 ? "LeftWheelPoint" : "RightWheelPoint", new Vector3(side * (PickupLayout.WheelX - 0.83f), 0f, 0f), outwards);
        }
        return axle;
    }

    private static Shape Housing(ModelKit kit)
    {
        // Profiles are pairs of radius and distance along the turning axis. Place lays this one's
        // axis along x; the differential below is left unplaced, so its axis stays along z.
        var across = new Vector3(1f, 0f, 0f);
        // Thick in the middle, thin at the ends, like a casting.
        var shape = kit.Turned(Outline.Line((0f, -0.78f), (0.1f, -0.78f), (0.11f, -0.76f), (0.11f, -0.7f), (0.075f, -0.66f),
            (0.08f, -0.34f), (0.13f, -0.24f),
            (0.13f, 0.24f), (0.08f, 0.34f), (0.075f, 0.66f), (0.11f, 0.7f), (0.11f, 0.76f), (0.1f, 0.78f), (0f, 0.78f)), Metals.Frame)
                .Place(default, across, Vector3.UnitY);

        // The differential: a round belly, a bolted cover in front, the pinion behind.
        shape.Join(kit.Turned(Outline.Line((0f, -0.17f), (0.13f, -0.17f), (0.2f, -0.1f), (0.225f, 0f), (0.215f, 0.08f), (0.215f, 0.1f),
            (0.19f, 0.105f), (0.15f, 0.16f),
            (0.06f, 0.19f), (0f, 0.19f)), Metals.Frame));
        // The pinion starts at z -0.33 and is 0.2 long, so it ends at -0.13, inside the belly that
        // reaches back to -0.17.
        shape.Join(kit.Turned(Outline.Line((0f, 0f), (0.055f, 0f), (0.06f, 0.03f), (0.06f, 0.05f), (0.085f, 0.09f), (0.11f, 0.2f),
            (0f, 0.2f)), Metals.Iron).Move(0f, 0.06f, -0.33f));
        // The bolts sit on the sloping rim of the cover: at radius 0.2, between (0.215, 0.1) and
        // (0.19, 0.105), its surface is at z 0.103.
        if (kit.HasTrinkets) shape.Join(ModelKit.Ring(kit.Bolt(0.011f, Metals.Steel).Move(0.2f, 0f, 0.103f), 14));

        // Level 2 stops here, without brackets, truss or steering.
        if (kit.Level == 2) return shape;
        // Brackets for rods and shocks, a truss that keeps the tube straight.
        var half = new Shape();
        // Only one side is drawn into half; BothSides supplies the other.
        var bottom = PickupLayout.RodBottomAxle;
        var top = PickupLayout.RodTopAxle;
        // Two plates 0.08 apart, each 0.014 thick, leave about 0.066 between them for the end of a
        // rod.
        foreach (float side in (float[])[-0.04f, 0.04f])
        {
            half.Join(Plate(kit, bottom.X + side, (0.05f, 0.06f), (-0.05f, 0.09f), (-0.14f, -0.06f), (-0.13f, -0.14f), (-0.06f, -0.15f),
                (0.05f, -0.06f)));
            half.Join(Plate(kit, top.X + side, (0.06f, 0.02f), (0.02f, 0.23f), (-0.09f, 0.25f), (-0.1f, 0.16f), (-0.07f, 0.02f)));
        }
        float shockX = PickupLayout.ShockBottom.X;
        half.Join(kit.Box(0.2f, 0.03f, 0.52f, Metals.Frame).Move(shockX, 0.09f, 0f));
        foreach (float z in (float[])[-0.17f, 0.17f])
        {
            half.Join(kit.Box(0.016f, 0.1f, 0.08f, Metals.Frame).Move(shockX - 0.05f, 0.13f, z));
            half.Join(kit.Box(0.016f, 0.1f, 0.08f, Metals.Frame).Move(shockX + 0.05f, 0.13f, z));
        }
        half.Join(kit.Rod(new Vector3(0.62f, 0.09f, 0.03f), new Vector3(0.24f, 0.28f, 0.03f), 0.022f, Metals.Frame));
        shape.Join(half.BothSides());
        // This bar crosses the middle, so it is joined after the mirroring. It reaches x 0.25,
        // just past the struts' tops at 0.24, which closes the truss.
        shape.Join(kit.Rod(new Vector3(-0.25f, 0.28f, 0.03f), new Vector3(0.25f, 0.28f, 0.03f), 0.022f, Metals.Frame));

        // Steering: a ram behind the bar that joins the knuckles.
        shape.Join(kit.Rod(new Vector3(-0.8f, 0.02f, 0.27f), new Vector3(0.8f, 0.02f, 0.27f), 0.022f, Metals.Steel));
        // A drum grows from its starting point, so a length of 0.5 from x -0.25 is centred on the
        // axle.
        shape.Join(kit.Drum(0.042f, 0.5f, Metals.Black).Place(new Vector3(-0.25f, 0.13f, 0.24f), across, Vector3.UnitY));
        shape.Join(kit.Rod(new Vector3(-0.6f, 0.13f, 0.24f), new Vector3(0.6f, 0.13f, 0.24f), 0.016f, Metals.Chrome));
        return shape;
    }

    /// <summary>A flat bracket that stands upright across the axle, drawn from the side: forward, up.</summary>
    private static Shape Plate(ModelKit kit, float x, params (float Z, float Y)[] corners) =>
        kit.Extruded(Outline.Of(corners), 0.014f, Metals.Frame, 0.002f)
            .Place(new Vector3(x - 0.007f, 0f, 0f), Vector3.UnitX, Vector3.UnitY).Scale(1f, 1f, -1f);

    private static Shape Knuckle(ModelKit kit, int side)
    {
        // Drawn with z pointing outwards, for either side, until Place turns it.
        var shape = kit.Turned(Outline.Line((0f, -0.02f), (0.1f, -0.02f), (0.135f, 0.02f), (0.135f, 0.08f), (0.12f, 0.1f), (0.12f, 0.36f),
            (0.15f, 0.37f), (0.15f, 0.4f),
            (0.1f, 0.41f), (0.1f, 0.5f), (0f, 0.5f)), Metals.Iron);
        shape.Join(kit.Drum(0.24f, 0.022f, Metals.Steel).Move(0f, 0f, 0.13f)); // brake disc
        shape.Join(kit.Box(0.1f, 0.16f, 0.09f, Metals.Red, 0.012f).Move(0f, 0.2f, 0.14f));
        // Turned upright, the pin runs from y -0.15 to 0.15.
        shape.Join(kit.Drum(0.05f, 0.3f, Metals.Iron).Turn(-90f, 0f, 0f).Move(0f, -0.15f, 0.01f)); // kingpin
        shape.Place(default, new Vector3(side, 0f, 0f), Vector3.UnitY);
        // Joined after Place, so these numbers are in the axle's directions. With the hub at 0.83
        // the arm's centre comes to x 0.82, beside the steering bar's end at 0.8.
        return shape.Join(kit.Box(0.05f, 0.035f, 0.3f, Metals.Iron).Move(-side * 0.01f, 0.02f, 0.15f)); // steering arm
    }
}
