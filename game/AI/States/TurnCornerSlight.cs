/*
 * Scores gentle bends by how far the way bends, and drives them on a fixed throttle scaled by the
 * driver's trait.
 */
using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Takes a gentle bend at half throttle.</summary>
public sealed class TurnCornerSlight(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : CornerControl(truck, racingLine, traits, state)
{
    private const float CORNERING_THROTTLE = 0.5f;

    public override float GetScore()
    {
        float alignment = BendAlignment;
        // The score is highest just above the threshold and 0 at or below it. With 0.8, an
        // alignment of 0.9 gives 0.5.
        return alignment > traits.SlightCornerMinDot
            ? 1f - Numbers.InverseLerp(traits.SlightCornerMinDot, 1f, alignment)
            : 0f;
    }

    protected override float CalculateAccelerator() => CORNERING_THROTTLE * traits.CorneringThrottleModifier;
}
