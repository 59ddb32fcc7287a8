/*
 * Gives every state the same frame: GetScore says how well it fits, and GetOutputs gathers the
 * five controls from its overrides. Truck, line and traits are set once in the constructor, so a
 * state serves one truck for life. EnterState does nothing unless a state overrides it.
 */
using System.Linq;
using EngineLayer;

namespace FOZ.AI;

/// <summary>One way of driving, and how well it fits just now.</summary>
public abstract class AIVehicleState
{
    protected readonly VehicleTruck truck;
    protected readonly RacingLine racingLine;
    protected readonly PhysicsBody body;
    protected readonly DriverTraitInfo traits;
    protected readonly Tricks.IVehicleTarget tracking;
    protected readonly float maxSteeringLock; // degrees

    protected AIVehicleState(VehicleTruck truck, RacingLine racingLine, DriverTraitInfo traits)
    {
        this.truck = truck;
        this.racingLine = racingLine;
        this.traits = traits;
        tracking = truck;
        body = truck.rigidbody;
        maxSteeringLock = GetMaxSteerLock();
    }

    /// <summary>0 when it doesn't fit at all; 1 when nothing else will do.</summary>
    public abstract float GetScore();

    public virtual void EnterState() { }

    public void GetOutputs(
        out float accelerator,
        out float brake,
        out float steering,
        out float handbrake,
        out bool respawn
    )
    {
        // The order matters to states that keep flags: EndRace looks for obstacles in
        // CalculateHandbrake, so its accelerator reacts only at the next call.
        accelerator = CalculateAccelerator();
        brake = CalculateBrake();
        steering = CalculateSteering();
        handbrake = CalculateHandbrake();
        respawn = CalculateRespawn();
    }

    protected abstract float CalculateAccelerator();
    protected abstract float CalculateBrake();
    protected abstract float CalculateSteering();
    protected abstract float CalculateHandbrake();
    protected abstract bool CalculateRespawn();

    protected void SetGear(int gear) => truck.CurrentGear = gear;

    /// <summary>
    /// The appended -1 keeps Max from throwing on a truck without wheels. Locks of 0 and 35 degrees
    /// give 35.
    /// </summary>
    private float GetMaxSteerLock() => truck.axles.allWheels.Select(wheel => wheel.maxSteeringAngle).Append(-1).Max();
}
