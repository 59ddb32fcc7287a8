/*
 * Binds the keys for driving and sets how fast the steering follows them. The shorter constructors
 * all end in the first one, so the bindings are added once whichever is called. The base class
 * calls CalculateSteering in each physics step while the controller is on.
 */
using EngineLayer;

namespace FOZ;

public class VehicleKeyboardController : VehicleController
{
    /// <summary>
    /// At sensitivity 0.5, steering further to the same side moves at 2 * 0.3 * 2.5 = 1.5 per
    /// second. Derived classes use it for keys as well.
    /// </summary>
    protected const float KEYBOARD_STEERING_MODIFIER = 2.5f;

    public VehicleKeyboardController(
        bool enabled,
        IVehicleTarget vehicleTarget,
        IRespawnTarget respawnTarget,
        ISettings settings
    )
        : base(enabled, vehicleTarget, respawnTarget, settings)
    {
        actionSet.Accelerate.AddBinding(Key.UpArrow);
        actionSet.Accelerate.AddBinding(Key.W);
        actionSet.Brake.AddBinding(Key.DownArrow);
        actionSet.Brake.AddBinding(Key.S);
        actionSet.SteerLeft.AddBinding(Key.LeftArrow);
        actionSet.SteerLeft.AddBinding(Key.A);
        actionSet.SteerRight.AddBinding(Key.RightArrow);
        actionSet.SteerRight.AddBinding(Key.D);
        actionSet.Handbrake.AddBinding(Key.Shift);
        actionSet.Respawn.AddBinding(Key.R);
    }

    public VehicleKeyboardController(bool enabled, IVehicleTarget vehicleTarget, IRespawnTarget respawnTarget)
        : this(enabled, vehicleTarget, respawnTarget, new DefaultVehicleControlSettings()) { }

    public VehicleKeyboardController(bool enabled, ITarget target, ISettings settings)
        : this(enabled, target, target, settings) { }

    public VehicleKeyboardController(bool enabled, ITarget target)
        : this(enabled, target, new DefaultVehicleControlSettings()) { }

    protected override float CalculateSteering() => GetSensitiveSteering(KEYBOARD_STEERING_MODIFIER);
}
