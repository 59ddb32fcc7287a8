/*
 * Scores 1 when three tests pass in turn: too slow with the throttle open for too long, a respawn
 * time above the timeout, and an obstacle between the axles. GetScore also runs the timer, adding
 * one frame's delta per call, so it must be called once a frame.
 */
using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Asks to be put back when the truck sits astride something, and the throttle gets it nowhere.</summary>
public sealed class StuckOnWall(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private const float RESPAWN_TIMEOUT = 3f;

    private static readonly int layermask = LayerTable.Mask(LayerTable.T4m, LayerTable.Default);

    private float stuckTime;

    public override float GetScore()
    {
        stuckTime = LevelSpeed < traits.StuckVelocityReverse && truck.Throttle > 0f ? stuckTime + Clock.Delta : 0f;
        if (stuckTime <= traits.MaximumStuckTimeWall || tracking.GetRespawnTime() <= RESPAWN_TIMEOUT)
            return 0f;
        Placement rear = truck.axles.rearAxle!.Placement,
            front = truck.axles.frontAxle!.Placement;
        if (!PhysicsWorld.Linecast(rear.Position, front.Position, out _, layermask))
            return 0f;
        // The count starts afresh, so the score is 1 for a single call and the next request waits
        // again.
        stuckTime = 0f;
        return 1f;
    }

    protected override float CalculateAccelerator() => 0f;

    protected override float CalculateSteering() => -base.CalculateSteering();

    protected override bool CalculateRespawn() => true;
}
