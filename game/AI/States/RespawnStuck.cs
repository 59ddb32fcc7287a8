using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Asks to be put back on the line when the truck has stood for too long.</summary>
public sealed class RespawnStuck(VehicleTruck truck, RacingLine racingLine, DriverTraitInfo traits, IVehicleStateInfo state)
    : ControlBase(truck, racingLine, traits, state)
{
    private const float RESPAWN_TIMEOUT = 4f;

    private float stuckTime;

    public override float GetScore()
    {
        stuckTime = truck.AnyWheelGrounded && Speed < traits.StuckVelocityRespawn ? stuckTime + Clock.Delta : 0f;
        if (stuckTime <= traits.MaximumStuckTimeRespawn || tracking.GetRespawnTime() <= RESPAWN_TIMEOUT) return 0f;
        stuckTime = 0f;
        return 1f;
    }

    protected override float CalculateAccelerator() => 0f;
    protected override float CalculateBrake() => 1f;
    protected override float CalculateSteering() => 0f;
    protected override bool CalculateRespawn() => true;
}
