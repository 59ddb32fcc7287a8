using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A control that does nothing while the player uses a device of one class. Return and Escape are also the keyboard's
/// first action buttons, for example, and must not drive.
/// </summary>
public sealed class IgnoreByDeviceClass(InputControl input, InputDeviceClass ignoredClass, string name)
    : CustomBindingSource(name)
{
    private bool IsIgnored => Devices.Active.DeviceClass == ignoredClass;

    public override float GetValue(InputDevice device) => IsIgnored ? 0f : device.GetValue(input);

    public override bool GetState(InputDevice device) => GetValue(device) > 0f;
}
