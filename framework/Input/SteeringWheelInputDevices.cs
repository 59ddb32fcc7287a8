using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>The wheels that players can choose by name.</summary>
public static class SteeringWheelInputDevices
{
    private static readonly string[] supportedWheels = ["FGT Rumble 3-in-1"];
    private static readonly InputDevice[] genericDevices = [new(new GenericSteeringWheelProfile("Generic 1"))];

    /// <summary>The attached wheels, then the generic ones.</summary>
    public static InputDevice[] GetDevices() =>
        [.. Devices.Attached.Where(static device => supportedWheels.Contains(device.Name)), .. genericDevices];

    /// <summary>The wheel with that name, or the first generic one if there is none.</summary>
    public static InputDevice GetDevice(string name) =>
        GetDevices().FirstOrDefault(device => device.Name == name, genericDevices[0]);

    public static string[] GetDeviceNames() => [.. GetDevices().Select(static device => device.Name)];
}
