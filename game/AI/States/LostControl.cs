using FOZ;

namespace VehicleStates;

/// <summary>
/// Keeps its foot in while the truck bounces from corner to corner, as long as it points about the right way.
/// </summary>
public sealed class LostControl(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : StraightControl(truck, racingLine, traits, state)
{
    private const float ALIGNMENT_MIN_DOT = 0.8f,
        ALIGNMENT_MAX_DOT = 0.9f;

    public override float GetScore() =>
        truck.AnyFrontWheelAirbourne && truck.AnyRearWheelAirbourne && truck.AnyWheelGrounded
            ? Straightness(ALIGNMENT_MIN_DOT, ALIGNMENT_MAX_DOT)
            : 0f;
}
