/*
 * Adds a pad to the keyboard controls and picks the steering rate by the kind of input used last.
 * The pedal and steering bindings join those of the base class on the same actions.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class VehicleGamepadController : VehicleKeyboardController
{
    /// <summary>
    /// Multiplies the change of one step. At sensitivity 0.5 the range is 0.3, so steering further
    /// to the same side moves at 2 * 0.3 * 4.5 = 2.7 per second.
    /// </summary>
    private const float GAMEPAD_STEERING_MODIFIER = 4.5f;

    public VehicleGamepadController(
        bool enabled,
        IVehicleTarget vehicleTarget,
        IRespawnTarget respawnTarget,
        ISettings settings
    )
        : base(enabled, vehicleTarget, respawnTarget, settings)
    {
        // Leaves out devices of the keyboard class, so that a key which counts as Action1 doesn't
        // press the throttle too.
        actionSet.Accelerate.AddBinding(
            new IgnoreByDeviceClass(InputControl.Action1, InputDeviceClass.Keyboard, "AccelerateNoKB")
        );
        actionSet.Accelerate.AddBinding(InputControl.RightTrigger);
        actionSet.Brake.AddBinding(
            new IgnoreByDeviceClass(InputControl.Action2, InputDeviceClass.Keyboard, "BrakeNoKB")
        );
        actionSet.Brake.AddBinding(InputControl.LeftTrigger);
        actionSet.SteerLeft.AddBinding(InputControl.LeftStickLeft);
        actionSet.SteerRight.AddBinding(InputControl.LeftStickRight);
        actionSet.Handbrake.AddBinding(InputControl.RightBumper);
        actionSet.Respawn.AddBinding(InputControl.Action3);
    }

    public VehicleGamepadController(bool enabled, ITarget target, ISettings settings)
        : this(enabled, target, target, settings) { }

    // A stick is moved by degrees, so the steering may follow it faster than a key.
    protected override float CalculateSteering() =>
        GetSensitiveSteering(
            actionSet.SteerAxis.LastInputType == BindingSourceType.Key
                ? KEYBOARD_STEERING_MODIFIER
                : GAMEPAD_STEERING_MODIFIER
        );
}
