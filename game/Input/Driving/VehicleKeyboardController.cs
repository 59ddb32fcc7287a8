using EngineLayer;

namespace FOZ;

public class VehicleKeyboardController : VehicleController
{
    protected const float KEYBOARD_STEERING_MODIFIER = 2.5f;

    public VehicleKeyboardController(bool enabled, IVehicleTarget vehicleTarget, IRespawnTarget respawnTarget, ISettings settings)
        : base(enabled, vehicleTarget, respawnTarget, settings)
    {
        actionSet.Accelerate.AddDefaultBinding(Key.UpArrow);
        actionSet.Accelerate.AddDefaultBinding(Key.W);
        actionSet.Brake.AddDefaultBinding(Key.DownArrow);
        actionSet.Brake.AddDefaultBinding(Key.S);
        actionSet.SteerLeft.AddDefaultBinding(Key.LeftArrow);
        actionSet.SteerLeft.AddDefaultBinding(Key.A);
        actionSet.SteerRight.AddDefaultBinding(Key.RightArrow);
        actionSet.SteerRight.AddDefaultBinding(Key.D);
        actionSet.Handbrake.AddDefaultBinding(Key.Shift);
        actionSet.Respawn.AddDefaultBinding(Key.R);
    }

    public VehicleKeyboardController(bool enabled, IVehicleTarget vehicleTarget, IRespawnTarget respawnTarget)
        : this(enabled, vehicleTarget, respawnTarget, new DefaultVehicleControlSettings()) { }

    public VehicleKeyboardController(bool enabled, ITarget target, ISettings settings) : this(enabled, target, target, settings) { }

    public VehicleKeyboardController(bool enabled, ITarget target) : this(enabled, target, new DefaultVehicleControlSettings()) { }

    protected override float CalculateSteering() => GetSensitiveSteering(KEYBOARD_STEERING_MODIFIER);
}
