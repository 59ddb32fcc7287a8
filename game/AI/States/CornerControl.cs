/*
 * Shares the steering of cornering states and offers them BendAlignment as a measure of the bend
 * ahead.
 */
using System;
using FOZ;

namespace VehicleStates;

/// <summary>Steers far into a bend, and a little less while the truck slides.</summary>
public abstract class CornerControl(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private const float LOOK_AHEAD_MULTIPLIER = 1.1f,
        STEERING_DAMPING = 0.2f;

    protected float BendAlignment => AlignmentWith(PointAhead(GetDistanceLookAhead() * LOOK_AHEAD_MULTIPLIER));

    /// <summary>
    /// Damping is strongest when sliding sideways: a velocityDot of 1 or -1 leaves the steering
    /// whole, 0.5 gives 0.9 of it, and 0 gives 0.8.
    /// </summary>
    protected override float CalculateSteering() =>
        CalculateSteeringInternal(GetDistanceLookAhead())
        * (1f - (1f - MathF.Abs(state.velocityDot)) * STEERING_DAMPING);
}
