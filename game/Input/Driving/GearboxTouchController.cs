/*
 * Lets buttons on the screen work the gearbox through the same actions as other devices. A screen
 * gets the controller as its listener interface and writes into one of six values. Each value is
 * wrapped in a programmatic binding on one action, so the code that reads the actions needn't know
 * about the screen.
 */
using JUXFramework;

namespace FOZ;

/// <summary>The buttons on the screen write into the values that the listener shows.</summary>
public class GearboxTouchController : GearboxController, GearboxTouchController.IGearboxTouchControllerListener
{
    /// <summary>
    /// Field initializers run before the base constructor, so these values exist by the time the
    /// constructor below binds them.
    /// </summary>
    private readonly BindingSourceValue gearModeLowBinding = new(),
        gearModeDriveBinding = new(),
        gearModeHighBinding = new(),
        frontLockBinding = new(),
        rearLockBinding = new(),
        fourWheelDriveBinding = new();

    public BindingSourceValue GearModeHigh => gearModeHighBinding;
    public BindingSourceValue GearModeDrive => gearModeDriveBinding;
    public BindingSourceValue GearModeLow => gearModeLowBinding;
    public BindingSourceValue FrontLock => frontLockBinding;
    public BindingSourceValue RearLock => rearLockBinding;
    /// <summary>
    /// Bound to the toggle action: a screen writes a press here, not whether four-wheel drive is
    /// on.
    /// </summary>
    public BindingSourceValue FourWheelDrive => fourWheelDriveBinding;

    public GearboxTouchController(bool enabled, IGearboxTarget target)
        : base(enabled, target)
    {
        actionSet.FrontLock.AddBinding(new BindingSourceProgrammatic(frontLockBinding, "FrontLockProgramatic"));
        actionSet.RearLock.AddBinding(new BindingSourceProgrammatic(rearLockBinding, "RearLockProgramatic"));
        actionSet.FourWheelDriveToggle.AddBinding(
            new BindingSourceProgrammatic(fourWheelDriveBinding, "4WDProgramatic")
        );
        actionSet.GearModeLow.AddBinding(new BindingSourceProgrammatic(gearModeLowBinding, "GearModeLowProgramatic"));
        actionSet.GearModeDrive.AddBinding(
            new BindingSourceProgrammatic(gearModeDriveBinding, "GearModeDriveProgramatic")
        );
        actionSet.GearModeHigh.AddBinding(
            new BindingSourceProgrammatic(gearModeHighBinding, "GearModeHighProgramatic")
        );
    }

    /// <summary>
    /// The properties have no setters: a screen changes what is inside a value but can't swap the
    /// object, which would cut it off from its binding.
    /// </summary>
    public interface IGearboxTouchControllerListener
    {
        BindingSourceValue GearModeHigh { get; }
        BindingSourceValue GearModeDrive { get; }
        BindingSourceValue GearModeLow { get; }
        BindingSourceValue FrontLock { get; }
        BindingSourceValue RearLock { get; }
        BindingSourceValue FourWheelDrive { get; }
    }
}
