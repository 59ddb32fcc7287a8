using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>Steers a truck along a racing line, as fast as a good driver.</summary>
public sealed class RouteDriver : Component
{
    private const float Reach = 2.5f; // metres from the middle of the truck to its nose

    public RacingLine Line = null!;

    private VehicleTruck truck = null!;

    /// <summary>The sample of the line that the truck is heading for.</summary>
    public int Next { get; private set; }

    public bool IsDone => Next >= Line.InterpolatedPoints.Length;

    protected override void OnStarted() => truck = GetComponent<VehicleTruck>()!;

    protected override void OnStep()
    {
        var controls = truck.Controls;
        if (IsDone)
        {
            controls.Accelerator = 0f;
            controls.Brake = 1f;
            controls.Steering = 0f;
            return;
        }
        var point = Line.InterpolatedPoints[Next];
        float speed = point.GoodSpeed;
        Vector3 way = point.Position - Placement.Position with { Y = 0f };
        if (way.Length() < point.LookAhead + Reach)
            Next++;
        float turn = Vectors.AngleSigned(Placement.Forward with { Y = 0f }, way, Vector3.UnitY);
        controls.Handbrake = 0f;
        controls.Steering = Numbers.Clamp(turn / 25f, -1f, 1f);
        controls.Accelerator = Numbers.Clamp01((speed - truck.Speed) * 0.6f);
        controls.Brake = Numbers.Clamp01((truck.Speed - speed - 2f) * 0.3f);
    }
}
