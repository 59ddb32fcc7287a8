/*
 * Takes over when the truck is on the ground, out of mud, faster than 5 m/s and badly aimed at a
 * sample inside a jump; steering stays that of ControlBase.
 */
using FOZ;

namespace VehicleStates;

/// <summary>Drags the brake to straighten up before a jump.</summary>
public sealed class ApproachingJumpAtBadAngle(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private const float TURNING_HANDBRAKE = 0.4f,
        BELOW_MAX_SPEED_THROTTLE = 1f,
        ABOVE_MAX_SPEED_THROTTLE = 0.5f,
        SlowEnough = 5f;

    public override float GetScore()
    {
        if (tracking.GetInMud() || !truck.AnyWheelGrounded || Speed <= SlowEnough)
            return 0f;
        // Checks halfway along the look-ahead: with 12 m, the sample nearest to 6 m ahead.
        int sample = racingLine.Path.GetClosestInterpolatedNodeIndex(
            state.currentProgress + GetDistanceLookAhead() * 0.5f
        );
        InterpolatedPoint ahead = racingLine.InterpolatedPoints[sample];
        return ahead.InsideJump && AlignmentWith(ahead) < traits.MaxBadJumpAngleDot ? 1f : 0f;
    }

    protected override float CalculateAccelerator() =>
        Speed > state.maxVelocity * 0.5f ? ABOVE_MAX_SPEED_THROTTLE : BELOW_MAX_SPEED_THROTTLE;

    /// <summary>
    /// Despite the constant's name this goes to the foot brake; the handbrake stays at 0.
    /// </summary>
    protected override float CalculateBrake() => TURNING_HANDBRAKE;
}
