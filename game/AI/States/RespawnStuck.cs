using System.Numerics;
using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Asks to be put back on the line when the truck has got nowhere for too long.</summary>
public sealed class RespawnStuck(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private const float RESPAWN_TIMEOUT = 4f,
        ShakingRoom = 1f; // metres

    private Vector3 stuckAt;
    private float stuckTime;

    public override float GetScore()
    {
        // A truck that is hooked to another one shakes, perhaps with all wheels off the ground, so its place is checked
        // and not its speed.
        Vector3 place = truck.Placement.Position;
        stuckTime += Clock.Delta;
        if (Vector3.Distance(place, stuckAt) > ShakingRoom + traits.StuckVelocityRespawn * stuckTime)
            (stuckAt, stuckTime) = (place, 0f);
        if (stuckTime <= traits.MaximumStuckTimeRespawn || tracking.GetRespawnTime() <= RESPAWN_TIMEOUT)
            return 0f;
        stuckTime = 0f;
        return 1f;
    }

    protected override float CalculateAccelerator() => 0f;

    protected override float CalculateBrake() => 1f;

    protected override float CalculateSteering() => 0f;

    protected override bool CalculateRespawn() => true;
}
