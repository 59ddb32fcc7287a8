namespace EngineLayer;

// The sources that profiles are made of. They all read the state of this moment, which devices then pass on to the
// clocks.

public sealed class KeySource(Key key) : IControlSource
{
    public float GetValue(InputDevice device) => GetState(device) ? 1f : 0f;

    public bool GetState(InputDevice device) => Devices.IsHeldNow(key);
}

public sealed class MouseButtonSource(MouseControl button) : IControlSource
{
    public float GetValue(InputDevice device) => GetState(device) ? 1f : 0f;

    public bool GetState(InputDevice device) => Devices.IsHeldNow(button);
}

/// <summary>A button by its number on the device.</summary>
public sealed class JoystickButtonSource(int number) : IControlSource
{
    public float GetValue(InputDevice device) => GetState(device) ? 1f : 0f;

    public bool GetState(InputDevice device) => device.IsJoystickButtonHeld(number);
}

/// <summary>An axis by its number on the device, from -1 to 1.</summary>
public sealed class JoystickAxisSource(int number) : IControlSource
{
    public int Number => number;

    public float GetValue(InputDevice device) => device.JoystickAxis(number);

    public bool GetState(InputDevice device) => GetValue(device) != 0f;
}
