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
}
