using EngineLayer;

namespace FOZ;

public class GearboxGamepadController : GearboxKeyboardController
{
    public GearboxGamepadController(bool enabled, IGearboxTarget target) : base(enabled, target)
    {
        actionSet.GearUp.AddDefaultBinding(InputControl.RightBumper);
        actionSet.GearDown.AddDefaultBinding(InputControl.LeftBumper);
        actionSet.FrontLock.AddDefaultBinding(InputControl.DPadUp);
        actionSet.RearLock.AddDefaultBinding(InputControl.DPadDown);
        actionSet.FourWheelDriveToggle.AddDefaultBinding(InputControl.DPadLeft);
        actionSet.FourWheelDriveToggle.AddDefaultBinding(InputControl.DPadRight);
    }
}
