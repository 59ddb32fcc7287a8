using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>
/// Drives at the speed that the line asks for. It fits the better, the straighter the way ahead and the less the truck
/// slides.
/// </summary>
public abstract class StraightControl(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private readonly float ALIGNMENT_WEIGHT = 0.8f * traits.DriftVsAlignmentModifier;
    private readonly float DRIFT_MIN_DOT = 0.9f * traits.DriftMinModifier,
        DRIFT_MAX_DOT = traits.DriftMaxModifier;

    protected override float CalculateAccelerator() => Numbers.Clamp01(state.closestNode.TargetSpeed / 3.6f - Speed);

    protected float GetLookAheadDot() => AlignmentWith(PointAhead(GetDistanceLookAhead() * 1.5f));

    protected float Straightness(float leastAlignment, float fullAlignment) =>
        ALIGNMENT_WEIGHT * Numbers.InverseLerp(leastAlignment, fullAlignment, GetLookAheadDot())
        + (1f - ALIGNMENT_WEIGHT) * Numbers.InverseLerp(DRIFT_MIN_DOT, DRIFT_MAX_DOT, state.velocityDot);
}
