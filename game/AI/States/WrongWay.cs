/*
 * Scores by how far the look-ahead point lies behind: 1 straight behind, 0.5 at an alignment of
 * -0.5, and 0 abeam. Throttle is fixed at half.
 */
using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Turns round when the line lies behind the truck.</summary>
public sealed class WrongWay(VehicleTruck truck, RacingLine racingLine, DriverTraitInfo traits, IVehicleStateInfo state)
    : ControlBase(truck, racingLine, traits, state)
{
    public override float GetScore() =>
        1f - Numbers.InverseLerp(-1f, 0f, AlignmentWith(PointAhead(state.closestNode.LookAhead)));

    protected override float CalculateAccelerator() => 0.5f;
}
