/*
 * Creates the gearbox's actions on the step clock, which suits GearboxController, as that reads
 * them in FixedUpdate. No binding is added here.
 */
using EngineLayer;

namespace FOZ;

public sealed class GearboxControllerActionSet : ActionSet
{
    public InputAction FrontLock { get; set; }
    public InputAction RearLock { get; set; }
    public InputAction FourWheelDriveToggle { get; set; }
    /// <summary>
    /// GearUp and GearDown shift from the present mode, while the GearMode actions each ask for one
    /// mode directly.
    /// </summary>
    public InputAction GearUp { get; set; }
    public InputAction GearDown { get; set; }
    public InputAction GearModeLow { get; set; }
    public InputAction GearModeDrive { get; set; }
    public InputAction GearModeHigh { get; set; }

    public GearboxControllerActionSet()
        : base(InputClock.Step)
    {
        FrontLock = CreateAction("FrontLock");
        RearLock = CreateAction("RearLock");
        // Differs from the property's name, since an identifier can't begin with a digit.
        FourWheelDriveToggle = CreateAction("4WD");
        GearUp = CreateAction("GearUp");
        GearDown = CreateAction("GearDown");
        GearModeLow = CreateAction("GearModeLow");
        GearModeDrive = CreateAction("GearModeDrive");
        GearModeHigh = CreateAction("GearModeHigh");
    }
}
