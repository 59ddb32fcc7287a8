using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>Steers a test truck from place to place, each with the speed it should have there.</summary>
public sealed class RouteDriver : Component
{
    /// <summary>All ways of the first arena: the big jump, the cut hillside, ridges, scrap cars, mud, pond and heap.</summary>
    public static readonly (float X, float Z, float Speed)[] Homestead =
    [
        (0f, -20f, 25f), (0f, 7f, 25f), (0f, 45f, 18f), (6f, 58f, 12f), (21f, 66f, 13f), (34f, 60f, 12f), (38f, 40f, 10f), (37.5f, 4f, 9f), (38f, -8f, 9f),
        (38f, -42f, 8f), (24f, -56f, 9f), (0f, -60f, 9f), (-22f, -54f, 9f), (-34f, -44f, 9f), (-37f, -24f, 10f), (-44f, -6f, 9f), (-45f, 16f, 8f),
        (-40f, 34f, 8f), (-26f, 49f, 11f), (-8f, 60f, 9f), (10f, 60f, 9f),
    ];

    public (float X, float Z, float Speed)[] Route = [];

    private TestTruck truck = null!;

    /// <summary>The place it is on its way to.</summary>
    public int Next { get; private set; }

    public bool IsDone => Next >= Route.Length;

    protected override void OnStarted() => truck = GetComponent<TestTruck>()!;

    protected override void OnStep()
    {
        var controls = truck.Controller;
        if (IsDone)
        {
            (controls.Throttle, controls.Brake, controls.Steering) = (0f, 1f, 0f);
            return;
        }
        var (x, z, speed) = Route[Next];
        Vector3 way = new Vector3(x, 0f, z) - Placement.Position with { Y = 0f };
        if (way.Length() < 6f) Next++;
        float turn = Vectors.AngleSigned(Placement.Forward with { Y = 0f }, way, Vector3.UnitY);
        controls.Handbrake = 0f;
        controls.Steering = Numbers.Clamp(turn / 25f, -1f, 1f);
        controls.Throttle = Numbers.Clamp01((speed - truck.Speed) * 0.6f);
        controls.Brake = Numbers.Clamp01((truck.Speed - speed - 2f) * 0.3f);
        if (controls.GetOnGround()) return;
        // In the air, spinning wheels lift the nose and braked ones lower it.
        float noseDown = Numbers.DeltaAngle(0f, Placement.EulerAngles.X);
        (controls.Throttle, controls.Brake) = (noseDown > 4f ? 1f : 0f, noseDown < -12f ? 1f : 0f);
    }
}
