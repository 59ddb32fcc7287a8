using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>Turbochargers, coolers and the hoses between them: what a V8 wears for more breath, or instead of its supercharger.</summary>
public static class BoostModels
{
    private static readonly Vector3 turbo = new(0.36f, 0.06f, 0.44f); // the right one, from the middle of the crankshaft

    public static Part Turbocharger(ModelKit kit)
    {
        // The snail's house grows along its turn and ends in the outlet.
        int steps = kit.Count(18, 6);
        var scroll = new Route([.. Enumerable.Range(0, steps + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * 0.95f * i / steps);
            float radius = 0.062f + 0.022f * i / steps;
            return new Vector3(cos * radius, sin * radius, 0f);
        }), new Vector3(0.09f, 0.03f, 0f), new Vector3(0.09f, 0.16f, 0f)]);
        var one = kit.Swept(Outline.Circle(0.045f, kit.Level == 0 ? 10 : 5), scroll, Metals.Aluminium, t => 0.45f + 0.55f * t,
            Vector3.UnitZ);
        one.Join(kit.Turned(Outline.Line((0f, -0.17f), (0.05f, -0.17f), (0.075f, -0.13f), (0.075f, -0.08f), (0.04f, -0.06f),
            (0.04f, -0.02f), (0.062f, 0f), (0.062f, 0.05f), (0.05f, 0.08f), (0.055f, 0.1f),
            (0.046f, 0.1f), (0.03f, 0.04f), (0f, 0.05f)), Metals.HotSteel));
        one.Move(turbo);
        return new Part("Turbocharger", shape: one.BothSides());
    }

    /// <summary>From both turbochargers up to the hat.</summary>
    public static Part TurboPiping(ModelKit kit)
    {
        var pipe = kit.Swept(Outline.Circle(0.04f, kit.Level == 0 ? 12 : 5),
            Route.Bent(0.09f, kit.Count(5), turbo + new Vector3(0.09f, 0.15f, 0f), new Vector3(0.45f, 0.42f, 0.44f),
            new Vector3(0.4f, 0.74f, 0.36f), new Vector3(0.1f, 0.76f, 0.06f)), Metals.Chrome);
        if (kit.HasTrinkets)
            pipe.Join(kit.Turned(Outline.Box(0.008f, 0.05f).Move(0.044f, 0f), Metals.BlueFitting)
                .Place(new Vector3(0.45f, 0.34f, 0.44f), Vector3.UnitY, Vector3.UnitZ));
        return new Part("TurboPiping", shape: pipe.BothSides());
    }

    public static Part Intercooler(ModelKit kit) => new("Intercooler", shape: kit.Box(0.9f, 0.2f, 0.07f, Metals.Mesh, 0f)
        .Join(kit.Box(0.09f, 0.22f, 0.09f, Metals.Aluminium, 0.02f).Move(0.48f, 0f, 0f).BothSides(),
            kit.Drum(0.035f, 0.12f, Metals.Aluminium).Turn(0f, 180f, 0f).Move(0.48f, 0.04f, -0.02f).BothSides()));

    /// <summary>From the intercooler back along the frame to the engine.</summary>
    public static Part IntercoolerHose(ModelKit kit) => new("IntercoolerHose", shape: Hose(kit, 0.034f,
        new Vector3(0.48f, 0.04f, -0.1f), new Vector3(0.5f, 0.06f, -0.3f), new Vector3(0.45f, 0.2f, -0.46f),
            new Vector3(0.44f, 0.3f, -0.5f)).BothSides());

    /// <summary>Warm water in at the top, cool water out below.</summary>
    public static Part RadiatorHose(ModelKit kit) => new("RadiatorHose", shape: Hose(kit, 0.022f,
            new Vector3(-0.3f, 0.2f, -0.02f), new Vector3(-0.28f, 0.2f, -0.2f), new Vector3(-0.14f, 0.14f, -0.34f),
                new Vector3(-0.1f, 0.1f, -0.46f))
        .Join(Hose(kit, 0.022f, new Vector3(0.3f, -0.2f, -0.02f), new Vector3(0.3f, -0.2f, -0.2f), new Vector3(0.18f, -0.14f, -0.36f),
            new Vector3(0.14f, -0.08f, -0.46f))));

    private static Shape Hose(ModelKit kit, float radius, params ReadOnlySpan<Vector3> points) =>
        kit.Tube(Route.Smooth(kit.Count(6), points), radius, Metals.Rubber);
}
