/*
 * Lists the control types that the platform supports as additional ones, leaving out the
 * controller unless one is attached. Attached devices are looked up at each call, so the list can
 * change between calls.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public static class ControlsExtensions
{
    /// <summary>What players can choose beside the usual controls of their platform.</summary>
    public static ControlType[] AdditionalAvailableControlTypes(ControlsSettings controls) =>
        [
            .. GetAll
                .Enums<ControlType>()
                .Where(static type =>
                    Platform.Current.SupportsAdditionalControlType(type)
                    && (type != ControlType.Controller || ControllerIsConnected())
                ),
        ];

    public static bool ControllerIsConnected() =>
        Devices.Attached.Any(static device => device.DeviceClass == InputDeviceClass.Controller);
}
