using System.Collections.Generic;

namespace EngineLayer;

/// <summary>How the buttons and axes of one kind of device become the controls that actions are bound to.</summary>
public class DeviceProfile
{
    public string Name { get; protected internal set; } = "";
    public virtual string Meta { get; protected internal set; } = "";
    public InputDeviceClass DeviceClass { get; protected internal set; }
    public InputDeviceStyle DeviceStyle { get; protected internal set; }

    /// <summary>The systems it was made for. For display only: a device that answers is used on every system.</summary>
    public IReadOnlyList<string> SupportedPlatforms { get; protected internal set; } = [];

    /// <summary>
    /// Exact names of the joysticks it is for. Without any it reads the machine's own keyboard, mouse or screen.
    /// </summary>
    public IReadOnlyList<string> JoystickNames { get; protected internal set; } = [];

    /// <summary>Analog controls read 0 below the lower dead zone, and their full value above the upper one.</summary>
    public float LowerDeadZone { get; protected internal set; }
    public float UpperDeadZone { get; protected internal set; } = 1f;

    public IReadOnlyList<ControlMapping> ButtonMappings { get; protected internal set; } = [];
    public IReadOnlyList<ControlMapping> AnalogMappings { get; protected internal set; } = [];
}
