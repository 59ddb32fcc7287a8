using EngineLayer;
using JUXFramework;

/// <summary>On once when the fifth finger comes down.</summary>
public sealed class PhoneToggleDebugMenuSource() : CustomBindingSource("PhoneToggleDebugMenu")
{
    private const int Fingers = 5;

    private int lastTouchCount;
    private ulong checkedAt = ulong.MaxValue;
    private bool isOn;

    public override string DeviceName => "Phone";
    public override BindingSourceType BindingSourceType => BindingSourceType.Device;

    public override float GetValue(InputDevice device) => GetState(device) ? 1f : 0f;

    // An action reads the value and then the state, and both must agree.
    public override bool GetState(InputDevice device)
    {
        if (checkedAt == Devices.UpdateTick)
            return isOn;
        checkedAt = Devices.UpdateTick;
        isOn = Devices.Touches.Count == Fingers && lastTouchCount < Fingers;
        lastTouchCount = Devices.Touches.Count;
        return isOn;
    }
}
