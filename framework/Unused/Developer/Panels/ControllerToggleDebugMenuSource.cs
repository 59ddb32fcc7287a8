using EngineLayer;
using JUXFramework;

/// <summary>On while all of its buttons are held.</summary>
public sealed class ControllerToggleDebugMenuSource(params InputControl[] buttons)
    : CustomBindingSource("ControllerToggleDebugMenu")
{
    public override string DeviceName => "Controller";
    public override InputDeviceClass DeviceClass => InputDeviceClass.Controller;
    public override BindingSourceType BindingSourceType => BindingSourceType.Device;

    public override float GetValue(InputDevice device) => GetState(device) ? 1f : 0f;

    public override bool GetState(InputDevice device)
    {
        foreach (InputControl button in buttons)
            if (!device.IsPressed(button))
                return false;
        return true;
    }
}
