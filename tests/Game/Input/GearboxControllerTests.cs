/*
 * Checks that keys, pad buttons and on-screen switches reach a gearbox as commands, and that
 * holding one sends its command just once. The nested Gearbox takes the truck's place and writes
 * down each command as text, so a test can compare whole lists, with their order and repeats.
 * Input comes from scripted device events or from values set on the controller, and the engine
 * loop is then advanced so that the controller can act on it.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class GearboxControllerTests : HeadlessTest
{
    private sealed class Gearbox : GearboxController.IGearboxTarget
    {
        public readonly List<string> Commands = [];

        public TruckPhysicsController.GearMode GearMode => TruckPhysicsController.GearMode.Drive;
        public bool FourWheelDriveEnabled => false;

        public void Toggle4WD() => Commands.Add("4WD");

        public void ToggleFrontLock() => Commands.Add("front");

        public void ToggleRearLock() => Commands.Add("rear");

        public void SetGearMode(TruckPhysicsController.GearMode mode) => Commands.Add(mode.ToString());

        public void GearModeUp() => Commands.Add("up");

        public void GearModeDown() => Commands.Add("down");
    }

    [Theory]
    [InlineData("key down LeftShift", "up")]
    [InlineData("key down RightControl", "down")]
    [InlineData("key down Digit1", "front")]
    [InlineData("key down Digit2", "4WD")]
    [InlineData("key down Digit3", "rear")]
    [InlineData("pad down right_shoulder", "up")]
    [InlineData("pad down left_shoulder", "down")]
    [InlineData("pad down dpad_up", "front")]
    [InlineData("pad down dpad_down", "rear")]
    [InlineData("pad down dpad_left", "4WD")]
    [InlineData("pad down dpad_right", "4WD")]
    public void AHeldButtonSendsOneCommandUnlessTheGameIsPaused(string press, string command)
    {
        var gearbox = new Gearbox();
        var controller = new GearboxWheelController(false, gearbox); // off, and still at work
        DeviceScript.Send("pad plug");
        EngineLoop.Advance(0.1f);
        DeviceScript.Send(press);
        EngineLoop.Advance(0.5f);
        // The button has been down for half a second by now, yet the list must hold one entry: a
        // command belongs to the press, not to the frames it lasts.
        Assert.Equal([command], gearbox.Commands);

        // Turns "key down Digit1" into "key up Digit1", so that the press below counts as a new
        // one.
        DeviceScript.Send(press.Replace("down ", "up "));
        Clock.TimeScale = 0f;
        EngineLoop.Advance(0.1f);
        DeviceScript.Send(press);
        EngineLoop.Advance(0.1f);
        Clock.TimeScale = 1f;
        // The button pressed during the pause is still down when time runs again, and its command
        // must not be made up for. The on-screen switch proves that the controller does work
        // again, so that the missing command means something.
        controller.GearModeLow.Value = 1f;
        EngineLoop.Advance(0.1f);
        Assert.Equal([command, "Low"], gearbox.Commands);
    }

    [Fact]
    public void EachOnScreenGearboxSwitchSendsItsOwnCommand()
    {
        var gearbox = new Gearbox();
        var controller = new GearboxTouchController(true, gearbox);
        BindingSourceValue[] switches =
        [
            controller.GearModeLow,
            controller.GearModeDrive,
            controller.GearModeHigh,
            controller.FrontLock,
            controller.RearLock,
            controller.FourWheelDrive,
        ];
        EngineLoop.Advance(0.1f);
        Assert.Equal(["Low", "Drive", "High", "front", "rear", "4WD"], switches.Select(Press));

        string Press(BindingSourceValue one)
        {
            gearbox.Commands.Clear();
            // The switch stays at 1 while the next ones are tried. If it repeated itself, the next
            // result would read "Low+Drive" instead of "Drive".
            one.Value = 1f;
            EngineLoop.Advance(0.1f);
            return string.Join('+', gearbox.Commands);
        }
    }
}
