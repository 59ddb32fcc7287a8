/*
 * Reads one fixed control from the device passed to each call; the inherited GetState counts a
 * value other than 0 as pressed.
 */
namespace EngineLayer;

/// <summary>A control of whatever device the player uses.</summary>
public class DeviceBindingSource(InputControl control) : BindingSource
{
    /// <summary>
    /// Sources of the same type are equal when this name matches.
    /// </summary>
    public override string Name { get; } = control.ToString();
    public override string DeviceName => "Controller";
    public override InputDeviceClass DeviceClass => InputDeviceClass.Controller;
    public override BindingSourceType BindingSourceType => BindingSourceType.Device;

    public override float GetValue(InputDevice device) => device.GetValue(control);
}
