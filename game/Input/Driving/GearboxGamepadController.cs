/*
 * Adds pad buttons to the gear, lock and four-wheel-drive actions that the base classes have
 * already bound to the screen and the keyboard, so all three kinds of input trigger the same
 * actions.
 */
using EngineLayer;

namespace FOZ;

public class GearboxGamepadController : GearboxKeyboardController
{
    public GearboxGamepadController(bool enabled, IGearboxTarget target)
        : base(enabled, target)
    {
        actionSet.GearUp.AddBinding(InputControl.RightBumper);
        actionSet.GearDown.AddBinding(InputControl.LeftBumper);
        actionSet.FrontLock.AddBinding(InputControl.DPadUp);
        actionSet.RearLock.AddBinding(InputControl.DPadDown);
        // Left and right on the pad both trigger the one toggle, so neither direction stands for
        // on or off.
        actionSet.FourWheelDriveToggle.AddBinding(InputControl.DPadLeft);
        actionSet.FourWheelDriveToggle.AddBinding(InputControl.DPadRight);
    }
}
