/*
 * Runs on three timers that GetScore advances, even while another state drives: slow time builds
 * up in stuckTime, which starts reverseTime, and timeout then holds off the next attempt.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ;
using JUXFramework;

namespace VehicleStates;

/// <summary>Backs out of a stall until the truck points along the track again.</summary>
public sealed class Reverse(VehicleTruck truck, RacingLine racingLine, DriverTraitInfo traits, IVehicleStateInfo state)
    : ControlBase(truck, racingLine, traits, state)
{
    private const float MIN_REVERSE_TIME = 0.8f,
        MAX_REVERSE_TIME = 3f,
        RESPAWN_TIMEOUT = 2f,
        REVERSE_TIMEOUT = 2f,
        ALIGNMENT_DOT = 0.9f;

    private float stuckTime;
    private float reverseTime, // seconds left of this reverse
        timeout; // seconds left until the next may begin

    public override float GetScore()
    {
        timeout = MathF.Max(timeout - Clock.Delta, 0f);
        reverseTime = MathF.Max(reverseTime - Clock.Delta, 0f);
        // Any step at sufficient speed, or during the timeout, starts the count again from 0.
        stuckTime = timeout == 0f && LevelSpeed < traits.StuckVelocityReverse ? stuckTime + Clock.Delta : 0f;
        if (stuckTime > traits.MaximumStuckTimeReverse)
            (reverseTime, stuckTime) = (MAX_REVERSE_TIME, 0f);
        if (tracking.GetRespawnTime() <= RESPAWN_TIMEOUT)
            return 0f;

        bool isAligned = Vector3.Dot(state.closestNode.Forward.FlattenAndNormalize(), Heading) >= ALIGNMENT_DOT;
        // The first 0.8 s, while more than 2.2 s are left, ignore alignment. After that it ends
        // once aligned, or after 3 s.
        if (reverseTime > MAX_REVERSE_TIME - MIN_REVERSE_TIME || (reverseTime > 0f && !isAligned))
        {
            // Renewed in each reversing step, so the 2 s only run down afterwards.
            timeout = REVERSE_TIMEOUT;
            return 1f;
        }
        reverseTime = 0f;
        return 0f;
    }

    protected override float CalculateAccelerator() => 0f;

    protected override float CalculateBrake() => 1f;

    /// <summary>
    /// Mirrored, because the nose swings the other way when the truck rolls backwards.
    /// </summary>
    protected override float CalculateSteering() => -base.CalculateSteering();
}
