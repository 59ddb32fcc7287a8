using System.Numerics;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Two shocks side by side for one wheel. The housing hangs on the chassis and looks along z at the pins, which stand on the axle
/// and look back.
/// </summary>
public static class ShockModel
{
    private const float Spread = 0.17f;

    public static Part Make(ModelKit kit, float length)
    {
        var housing = Both(Housing(kit, length));
        var shock = new Part("Suspension", shape: housing);
        shock.Add("pins", new Vector3(0f, 0f, length), EngineLayer.Rotations.Look(-Vector3.UnitZ), Both(Pin(kit, length)));
        return shock;
    }

    private static Shape Both(Shape one) => one.Clone().Move(Spread, 0f, 0f).Join(one.Clone().Move(-Spread, 0f, 0f));

    private static Shape Housing(ModelKit kit, float length)
    {
        float body = length * 0.56f;
        var shape = Eye(kit).Join(kit.Turned(Outline.Line((0f, 0.03f), (0.03f, 0.03f), (0.052f, 0.06f), (0.052f, body - 0.02f),
            (0.046f, body), (0f, body)), Metals.Chrome));
        shape.Join(kit.Turned(Outline.Line((0f, 0.1f), (0.088f, 0.1f), (0.092f, 0.108f), (0.092f, 0.122f), (0.06f, 0.135f), (0f, 0.135f)),
            Metals.BlueFitting));
        // The coil reaches down to the collar on the pin.
        float spring = length * 0.62f;
        shape.Join(kit.Level == 2
            ? kit.Drum(0.074f, spring, Metals.Loud).Move(0f, 0f, 0.13f)
            : kit.Swept(Outline.Circle(0.0125f, kit.Level == 0 ? 6 : 4), Route.Coil(0.076f, spring, 8, kit.Level == 0 ? 12 : 7),
                Metals.Loud).Move(0f, 0f, 0.135f));
        // A bottle of gas keeps the oil from foaming.
        shape.Join(kit.Drum(0.03f, 0.3f, Metals.Aluminium).Move(0f, 0.13f, 0.13f));
        if (kit.HasTrinkets)
            shape.Join(kit.Tube(Route.Smooth(5, new Vector3(0f, 0.02f, 0.045f), new Vector3(0f, 0.09f, 0.035f),
                new Vector3(0f, 0.13f, 0.08f), new Vector3(0f, 0.13f, 0.135f)), 0.01f, Metals.Rubber));
        return shape;
    }

    private static Shape Pin(ModelKit kit, float length) => Eye(kit)
        .Join(kit.Rod(new Vector3(0f, 0f, 0.02f), new Vector3(0f, 0f, length * 0.6f), 0.02f, Metals.Chrome))
        .Join(kit.Turned(Outline.Line((0f, 0.11f), (0.05f, 0.11f), (0.092f, 0.125f), (0.092f, 0.142f), (0f, 0.142f)), Metals.BlueFitting));

    private static Shape Eye(ModelKit kit) => kit.Drum(0.035f, 0.09f, Metals.Steel).Turn(0f, 90f, 0f).Move(-0.045f, 0f, 0f);
}
