/*
 * Creates the named driving actions without any triggers; each controller class then adds its own
 * bindings to them in its constructor.
 */
using EngineLayer;

namespace FOZ;

/// <summary>All actions of a driver. The controllers add what triggers them.</summary>
public sealed class VehicleControllerActionSet : ActionSet
{
    public InputAction Accelerate { get; set; }
    public InputAction Brake { get; set; }
    public InputAction Clutch { get; set; }
    public InputAction SteerLeft { get; set; }
    public InputAction SteerRight { get; set; }
    public InputAxis SteerAxis { get; set; }
    public InputAction Handbrake { get; set; }
    public InputAction Respawn { get; set; }

    /// <summary>
    /// The controllers read the set in FixedUpdate, hence the step clock.
    /// </summary>
    public VehicleControllerActionSet()
        : base(InputClock.Step)
    {
        Accelerate = CreateAction("Accelerate");
        Brake = CreateAction("Brake");
        Clutch = CreateAction("Clutch");
        SteerLeft = CreateAction("SteerLeft");
        SteerRight = CreateAction("SteerRight");
        // The axis is built from the two actions, so they must be created first. Left is the
        // negative end, as vehicle targets expect.
        SteerAxis = CreateAxis(SteerLeft, SteerRight);
        Handbrake = CreateAction("HandBrake");
        Respawn = CreateAction("Respawn");
    }
}
