/*
 * Sends pad commands under WindowedTest and checks that they reach the menu direction and the
 * choice.
 */
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WindowInputTests : WindowedTest
{
    [Fact]
    public void ScriptedPadsReachAWindowWithoutFocus()
    {
        DeviceScript.Send("pad plug");
        EngineLoop.Frame(0.02);
        DeviceScript.Send("pad down south");
        DeviceScript.Send("pad axis leftx 1");
        EngineLoop.Frame(0.02);
        Assert.Equal((Vector2.UnitX, true), (Devices.MenuDirection, Devices.IsChoosing));
        // South stays down, so this checks the direction alone: a centred stick must bring it back
        // to zero.
        DeviceScript.Send("pad axis leftx 0");
        EngineLoop.Frame(0.02);
        Assert.Equal(Vector2.Zero, Devices.MenuDirection);
    }
}
