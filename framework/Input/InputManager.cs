/*
 * Registers the four device profiles when the component is created and, until it is destroyed,
 * listens for devices that come and go. Both event handlers end in one method, which checks
 * LogsDebugInfo at each event.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>Tells the engine which devices the game knows.</summary>
public sealed class InputManager : Component
{
    public bool LogsDebugInfo { get; set; }

    protected override void OnCreated()
    {
        Devices.Register(new KeyboardProfile());
        Devices.Register(new MouseProfile());
        Devices.Register(new TouchProfile());
        Devices.Register(new FGTRumble3In1Profile());
        Devices.DeviceAttached += LogAttached;
        Devices.DeviceDetached += LogDetached;
    }

    protected override void OnDestroyed()
    {
        // The events are static, so a handler left on them would keep this component referenced.
        Devices.DeviceAttached -= LogAttached;
        Devices.DeviceDetached -= LogDetached;
    }

    private void LogAttached(InputDevice device) => Log(device, "attached");

    private void LogDetached(InputDevice device) => Log(device, "detached");

    private void Log(InputDevice device, string what)
    {
        if (LogsDebugInfo)
            EngineLog.Log($"{device.DeviceClass} \"{device.Name}\" {what}.");
    }
}
