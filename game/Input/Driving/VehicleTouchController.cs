/*
 * Adds screen buttons for the pedals, the steering and the respawn to the keys and the pad. A
 * screen takes the controller as its listener interface and writes into the values. Programmatic
 * bindings carry these to the shared actions, which the base class reads in its physics step.
 * Clutch and handbrake get no screen value here.
 */
using JUXFramework;

namespace FOZ;

/// <summary>
/// Adds the buttons on the screen, which write into the values that <see cref="IEventTouchControllerListener"/> shows.
/// </summary>
public class VehicleTouchController : VehicleGamepadController, VehicleTouchController.IEventTouchControllerListener
{
    /// <summary>
    /// Created by field initializers, which run before any constructor body, so the bindings below
    /// never receive null.
    /// </summary>
    private readonly BindingSourceValue brakeBinding = new(),
        accelerateBinding = new(),
        leftSteerBinding = new(),
        rightSteerBinding = new(),
        respawnBinding = new();

    /// <summary>
    /// These are explicit implementations: code that holds the class type must convert it to the
    /// interface to reach the values.
    /// </summary>
    BindingSourceValue IEventTouchControllerListener.Accel => accelerateBinding;
    BindingSourceValue IEventTouchControllerListener.Brake => brakeBinding;
    BindingSourceValue IEventTouchControllerListener.Left => leftSteerBinding;
    BindingSourceValue IEventTouchControllerListener.Right => rightSteerBinding;
    BindingSourceValue IEventTouchControllerListener.Respawn => respawnBinding;

    public VehicleTouchController(
        bool enabled,
        IVehicleTarget vehicleTarget,
        IRespawnTarget respawnTarget,
        ISettings settings
    )
        : base(enabled, vehicleTarget, respawnTarget, settings)
    {
        actionSet.Accelerate.AddBinding(new BindingSourceProgrammatic(accelerateBinding, "AccelProgrammatic"));
        actionSet.Brake.AddBinding(new BindingSourceProgrammatic(brakeBinding, "BrakeProgrammatic"));
        actionSet.SteerLeft.AddBinding(new BindingSourceProgrammatic(leftSteerBinding, "LeftProgrammatic"));
        actionSet.SteerRight.AddBinding(new BindingSourceProgrammatic(rightSteerBinding, "RightProgrammatic"));
        actionSet.Respawn.AddBinding(new BindingSourceProgrammatic(respawnBinding, "RespawnProgrammatic"));
    }

    /// <summary>
    /// One object serves as both the vehicle and the respawn target.
    /// </summary>
    public VehicleTouchController(bool enabled, ITarget target, ISettings settings)
        : this(enabled, target, target, settings) { }

    /// <summary>
    /// Getters only, since a screen must write into the very objects that were bound; another
    /// object would have no effect on the actions.
    /// </summary>
    public interface IEventTouchControllerListener
    {
        BindingSourceValue Accel { get; }
        BindingSourceValue Brake { get; }
        BindingSourceValue Left { get; }
        BindingSourceValue Right { get; }
        BindingSourceValue Respawn { get; }
    }
}
