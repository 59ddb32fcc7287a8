using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Keeps off the pedals in the air, and lands with the wheels nearly straight.</summary>
public sealed class Airbourne(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private const float REQUIRED_AIR_TIME = 0.3f;

    private float airTime;

    public override float GetScore()
    {
        airTime = truck.AnyWheelGrounded ? 0f : airTime + Clock.Delta;
        return airTime > REQUIRED_AIR_TIME ? 1f : 0f;
    }

    protected override float CalculateAccelerator() => 0f;

    protected override float CalculateSteering() => 0.5f * base.CalculateSteering();
}
