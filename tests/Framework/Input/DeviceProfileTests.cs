/*
 * Checks how plugged wheels, the keyboard, the mouse and touch appear as input devices. The
 * constructor sets up the controllers before each test, and Send passes one scripted event and
 * runs a frame so that the device state takes it up. The tests then read the controls through
 * Devices.Any or ask for device names.
 */
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DeviceProfileTests : HeadlessTest
{
    private const string Wheel = "FGT Rumble 3-in-1";

    /// <summary>
    /// xUnit makes a new instance for each test case, so this runs before each of them.
    /// </summary>
    public DeviceProfileTests() => InputManagerInitializer.InitializeController();

    private static void Send(string text)
    {
        DeviceScript.Send(text);
        EngineLoop.Frame(0.02);
    }

    [Fact]
    public void AKnownWheelSteersAndItsPedalsStartReleased()
    {
        Send("wheel plug " + Wheel);
        // No axis has moved yet. The pedals must read 0 here, not a value worked out from an axis
        // resting at its middle.
        Assert.Equal(
            (0f, 0f),
            (Devices.Any.GetValue(InputControl.RightTrigger), Devices.Any.GetValue(InputControl.LeftTrigger))
        );
        // The negative half of axis 0 arrives as a positive value on Analog0, while Analog1 stays
        // at 0.
        Send("wheel axis 0 -0.5");
        Assert.Equal(0.5f, Devices.Any.GetValue(InputControl.Analog0), 0.001f);
        Assert.Equal(0f, Devices.Any.GetValue(InputControl.Analog1));
        // The pedal's axis runs backwards: 1 is released and gives 0, -1 is fully pressed and
        // gives 1.
        Send("wheel axis 2 1");
        Assert.Equal(0f, Devices.Any.GetValue(InputControl.RightTrigger));
        Send("wheel axis 2 -1");
        Assert.Equal(
            (1f, 0f),
            (Devices.Any.GetValue(InputControl.RightTrigger), Devices.Any.GetValue(InputControl.LeftTrigger))
        );
    }

    /// <summary>
    /// Names are compared with their case, so the third wheel isn't known. Asking for a wheel that
    /// isn't there gives the generic one instead of null.
    /// </summary>
    [Theory]
    [InlineData("", "Generic 1", "Generic 1")]
    [InlineData(Wheel, Wheel + "|Generic 1", Wheel)]
    [InlineData("fgt rumble 3-in-1", "Generic 1", "Generic 1")]
    public void OnlyKnownWheelsAreOffered(string plugged, string names, string chosen)
    {
        if (plugged.Length > 0)
            Send("wheel plug " + plugged);
        Assert.Equal(names, string.Join('|', SteeringWheelInputDevices.GetDeviceNames()));
        Assert.Equal(chosen, SteeringWheelInputDevices.GetDevice(Wheel).Name);
    }

    [Theory]
    [InlineData("key down Return", "Keyboard", InputControl.Action1)]
    [InlineData("mouse down right", "Mouse", InputControl.Button1)]
    [InlineData("touch down 1 100 100", "Touch", InputControl.None)]
    public void KeyboardMouseAndTouchCountAsDevices(string action, string device, InputControl control)
    {
        EngineLoop.Frame(0.02);
        DeviceScript.Send(action);
        EngineLoop.Advance(0.1f);
        Assert.True(Devices.Any.IsPressed(control));
        Assert.Equal(device, Devices.Active.Name);
    }
}
