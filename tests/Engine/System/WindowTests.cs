using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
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
    [InlineData("HUP", 1)]
    [InlineData("INT", 2)]
    [InlineData("TERM", 15)]
    public void SignalsQuitTheGameInGoodOrder(string signal, int number)
    {
        if (OperatingSystem.IsWindows()) // it has no such program
            return;
        if (IsIgnored(number)) // as is INT in the background of a script, and HUP under nohup
            return;
        Process.Start("kill", ["-" + signal, Environment.ProcessId.ToString()]).WaitForExit();
        while (!EngineLoop.IsQuitting)
            EngineLoop.Frame(1.0 / 60.0);
    }

    private static bool IsIgnored(int signal)
    {
        const string Label = "SigIgn:";
        string mask = File.ReadLines("/proc/self/status")
            .First(static line => line.StartsWith(Label, StringComparison.Ordinal))[Label.Length..];
        return (Convert.ToUInt64(mask.Trim(), 16) >> (signal - 1) & 1) == 1;
    }
}
