/*
 * Reads one key as 1 or 0 through Devices, whichever device is passed in, and takes its name from
 * the enum.
 */
namespace EngineLayer;

public class KeyBindingSource(Key key) : BindingSource
{
    public override string Name { get; } = key.ToString();
    public override string DeviceName => "Keyboard";
    public override InputDeviceClass DeviceClass => InputDeviceClass.Keyboard;
    public override BindingSourceType BindingSourceType => BindingSourceType.Key;

    public override float GetValue(InputDevice device) => Devices.IsDown(key) ? 1f : 0f;
}
