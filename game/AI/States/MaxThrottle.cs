using FOZ;

namespace VehicleStates;

/// <summary>Flat out, but with half the throttle while the nose is up.</summary>
public sealed class MaxThrottle(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : StraightControl(truck, racingLine, traits, state)
{
    public override float GetScore() => Straightness(traits.FullThrottleMinDot, 1f);

    protected override float CalculateAccelerator() =>
        base.CalculateAccelerator() * (truck.AllFrontWheelAirbourne ? 0.5f : 1f);
}
