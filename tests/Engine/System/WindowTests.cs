using System;
using System.Diagnostics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WindowTests : WindowedTest
{
    [Fact]
    public void FillDesktopLeavesRoomForTheFrameAndKeepsTheAspectRatio()
    {
        Window.FillDesktop();
        var display = DeviceInfo.NativeMode;
        Assert.InRange(Window.Height, 0.8f * display.Height, 0.95f * display.Height);
        Assert.Equal((float)display.Width / display.Height, (float)Window.Width / Window.Height, 0.01f);
    }

    /// <summary>
    /// A signal that nobody handles would end the tests here, as it would the game, with nothing saved.
    /// </summary>
    [Theory]
    [InlineData("INT")]
    [InlineData("TERM")]
    [InlineData("HUP")]
    public void SignalsQuitTheGameInGoodOrder(string signal)
    {
        if (OperatingSystem.IsWindows())
            return; // it has no such program
        Process.Start("kill", ["-" + signal, Environment.ProcessId.ToString()]).WaitForExit();
        while (!EngineLoop.IsQuitting)
            EngineLoop.Frame(1.0 / 60.0);
    }
}
