using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class VehicleTiltController : VehicleTouchController
{
    private const float FullTilt = 0.5f,
        DeadZone = 0.1f; // in g

    public VehicleTiltController(
        bool enabled,
        IVehicleTarget vehicleTarget,
        IRespawnTarget respawnTarget,
        ISettings settings
    )
        : base(enabled, vehicleTarget, respawnTarget, settings)
    {
        actionSet.SteerLeft.AddBinding(new TiltBinding(FullTilt, DeadZone, TiltBinding.TiltDirection.Left, "LeftTilt"));
        actionSet.SteerRight.AddBinding(
            new TiltBinding(FullTilt, DeadZone, TiltBinding.TiltDirection.Right, "RightTilt")
        );
    }

    /// <summary>Steers by the buttons on the screen alone: the self-test modes run without a tilted device.</summary>
    public VehicleTiltController(bool enabled, ITarget target, ISettings settings)
        : base(enabled, target, target, settings) { }

    // The player's hands are already as smooth as it gets.
    protected override float CalculateSteering() =>
        actionSet.SteerAxis.LastInputType == BindingSourceType.Other
            ? actionSet.SteerAxis.Value
            : base.CalculateSteering();
}
