/*
 * Maps the left and right mouse buttons to Button0 and Button1. These are different controls from
 * the Action1 and Action2 of the keyboard and the wheel, so this profile doesn't turn a click into
 * a confirm or cancel button.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class MouseProfile : DeviceProfile
{
    public MouseProfile()
    {
        Name = "Mouse";
        DeviceClass = InputDeviceClass.Mouse;
        SupportedPlatforms = ["Windows", "OSX", "Android", "iOS"];
        ButtonMappings =
        [
            new()
            {
                Handle = "Left Click",
                Target = InputControl.Button0,
                Source = new MouseButtonSource(MouseControl.LeftButton),
            },
            new()
            {
                Handle = "Right Click",
                Target = InputControl.Button1,
                Source = new MouseButtonSource(MouseControl.RightButton),
            },
        ];
    }
}
