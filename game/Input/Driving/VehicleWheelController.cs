/*
 * Adds two analog controls to the steering actions and inherits the rest, pedals included, from
 * the pad controller. Wheel steering therefore passes through the same rate limit and sensitivity
 * setting instead of reaching the vehicle directly.
 */
using EngineLayer;

namespace FOZ;

/// <summary>For keys, pads and wheels alike.</summary>
public sealed class VehicleWheelController : VehicleGamepadController
{
    public VehicleWheelController(
        bool enabled,
        IVehicleTarget vehicleTarget,
        IRespawnTarget respawnTarget,
        ISettings settings
    )
        : base(enabled, vehicleTarget, respawnTarget, settings)
    {
        actionSet.SteerLeft.AddBinding(InputControl.Analog0);
        actionSet.SteerRight.AddBinding(InputControl.Analog1);
    }

    /// <summary>
    /// Without settings from the caller, the default ones decide the steering speed.
    /// </summary>
    public VehicleWheelController(bool enabled, IVehicleTarget vehicleTarget, IRespawnTarget respawnTarget)
        : this(enabled, vehicleTarget, respawnTarget, new DefaultVehicleControlSettings()) { }

    public VehicleWheelController(bool enabled, ITarget target, ISettings settings)
        : this(enabled, target, target, settings) { }

    public VehicleWheelController(bool enabled, ITarget target)
        : this(enabled, target, new DefaultVehicleControlSettings()) { }
}
