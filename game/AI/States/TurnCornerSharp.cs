/*
 * Scores a bend by its sharpness and by how little the truck slides, then crawls through it on
 * light throttle with a pulsing brake. The pulse timer moves only when CalculateBrake is called,
 * and it carries over from one bend to the next.
 */
using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Brakes in pulses for a bend that is too tight for its speed.</summary>
public sealed class TurnCornerSharp(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : CornerControl(truck, racingLine, traits, state)
{
    private const float CORNERING_THROTTLE = 0.2f,
        CORNERING_HANDBRAKE_MIN = 0.8f,
        CORNERING_HANDBRAKE_MAX = 1f,
        DRIFT_MIN_DOT = 0.8f;
    private const float MAX_HANDBRAKE_TIME = 1.2f,
        HANDBRAKE_TIMEOUT = 0.2f; // seconds on, seconds off
    private const float MIN_HANDBRAKE_VELOCITY = 1f,
        MAX_HANDBRAKE_VELOCITY = 6f,
        MIN_REQUIRED_VELOCITY = 6f;
    private const int FirstGear = 2;

    private readonly float ALIGNMENT_WEIGHT = 0.8f * traits.DriftVsAlignmentModifier;
    private float handbrakeTime;

    public override float GetScore()
    {
        if (Speed <= MIN_REQUIRED_VELOCITY)
            return 0f;
        // Sharpness is 0 on a straight and 1 at SharpCornerMinDot. With that at 0.5, an alignment
        // of 0.75 gives 0.5.
        float sharpness = 1f - Numbers.InverseLerp(traits.SharpCornerMinDot, 1f, BendAlignment);
        return Numbers.Clamp01(
            ALIGNMENT_WEIGHT * sharpness
                + (1f - ALIGNMENT_WEIGHT) * Numbers.InverseLerp(DRIFT_MIN_DOT, 1f, state.velocityDot)
        );
    }

    protected override float CalculateAccelerator() => CORNERING_THROTTLE * traits.CorneringThrottleModifier;

    protected override float CalculateBrake()
    {
        handbrakeTime += Clock.Delta;
        // Going negative starts the pause: the brake stays off until the timer has climbed from
        // -0.2 back to 0.
        if (handbrakeTime > MAX_HANDBRAKE_TIME)
            handbrakeTime = -HANDBRAKE_TIMEOUT;
        // At a level speed of 3.5 haste is 0.5, which brakes at 0.9.
        float haste = Numbers.InverseLerp(MIN_HANDBRAKE_VELOCITY, MAX_HANDBRAKE_VELOCITY, LevelSpeed);
        return handbrakeTime < 0f ? 0f : Numbers.Lerp(CORNERING_HANDBRAKE_MIN, CORNERING_HANDBRAKE_MAX, haste);
    }

    protected override float CalculateSteering()
    {
        SetGear(FirstGear);
        return base.CalculateSteering();
    }
}
