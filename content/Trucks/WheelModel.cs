using System.Numerics;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>A deep steel rim with a bolted ring round its outer lip; z points away from the truck.</summary>
public static class WheelModel
{
    public static Part Make(ModelKit kit)
    {
        var shape = kit.Turned(kit.Level == 2
            ? Outline.Of((0.295f, -0.46f), (0.35f, -0.46f), (0.35f, 0.46f), (0.295f, 0.46f))
            : Outline.Of((0.295f, -0.455f), (0.31f, -0.472f), (0.352f, -0.472f), (0.356f, -0.455f), (0.328f, -0.42f),
                (0.328f, 0.42f), (0.356f, 0.455f), (0.352f, 0.472f), (0.31f, 0.472f), (0.295f, 0.455f), (0.285f, 0.3f), (0.285f, -0.3f)),
                    Metals.Black);

        // The ring that clamps the tyre, the one loud colour under the body.
        shape.Join(kit.Turned(Outline.Of((0.292f, 0.474f), (0.372f, 0.474f), (0.378f, 0.482f), (0.374f, 0.502f), (0.3f, 0.506f),
            (0.288f, 0.496f)), Metals.Loud));
        if (kit.HasTrinkets) shape.Join(ModelKit.Ring(kit.Bolt(0.0125f, Metals.Chrome).Move(0.338f, 0f, 0.5035f), 24));

        var wheel = new Part("Wheel", shape: shape.Join(Centre(kit).Move(0f, 0f, 0.1f)));
        wheel.Add("TyreMountPoint");
        return wheel;
    }

    /// <summary>Eight forked spokes round the planetary gear, which shows how strong this truck is.</summary>
    private static Shape Centre(ModelKit kit)
    {
        var spoke = kit.Extruded(Outline.Of((0.1f, -0.06f), (0.2f, -0.038f), (0.292f, -0.062f), (0.292f, 0.062f), (0.2f, 0.038f),
            (0.1f, 0.06f)),
            0.045f, Metals.Aluminium, 0.008f).Warp(point => point with { Z = point.Z + 0.1f + 0.55f * (0.292f - point.X) });
        var shape = ModelKit.Ring(spoke, kit.Level == 2 ? 4 : 8, 22.5f);
        shape.Join(kit.Turned(Outline.Line((0f, 0.02f), (0.286f, 0.02f), (0.286f, 0.05f), (0f, 0.05f)), Metals.Black));
        shape.Join(kit.Turned(Outline.Line((0f, 0.05f), (0.155f, 0.05f), (0.155f, 0.215f), (0.145f, 0.225f), (0.118f, 0.228f),
            (0.112f, 0.3f), (0.102f, 0.312f),
            (0.055f, 0.316f), (0.05f, 0.345f), (0.042f, 0.352f), (0f, 0.352f)), Metals.Chrome));
        if (kit.HasTrinkets)
        {
            shape.Join(ModelKit.Ring(kit.Bolt(0.011f, Metals.Steel).Move(0.133f, 0f, 0.2265f), 12));
            shape.Join(ModelKit.Ring(kit.Bolt(0.007f, Metals.Black).Move(0.08f, 0f, 0.3135f), 8));
        }
        return shape;
    }
}
