using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PlatformTests : HeadlessTest
{
    [Theory]
    [InlineData(326f, 1920)]
    [InlineData(0f, 1920)]
    [InlineData(652f, 960)]
    [InlineData(2000f, 480)]
    public void HighDensityScreensUseALowerResolution(float dotsPerInch, int width)
    {
        Resolution[] choices = [new(1920, 1080, 60), new(1440, 810, 60), new(960, 540, 60), new(480, 270, 60)];
        Assert.Equal(width, PlatformBase.ChooseResolution(choices, dotsPerInch).width);
    }

    [Theory]
    [InlineData(false, 59)]
    [InlineData(true, 60)]
    public void EachScreenSizeIsOfferedOnce(bool preferHighRates, int rate)
    {
        Resolution[] modes = [new(1280, 720, 60), new(1920, 1080, 59), new(1920, 1080, 60), new(1280, 720, 50)];
        Assert.Equal(
            [new(1920, 1080, rate), new(1280, 720, 60)],
            PlatformBase.DistinctResolutions(modes, preferHighRates)
        );
    }

    [Fact]
    public void ADesktopIsAPlatformOfItsOwn()
    {
        Assert.True(
            Platform.Current == Platform.SteamLinux
                || Platform.Current == Platform.SteamWindows
                || Platform.Current == Platform.SteamOSX
        );
        Assert.NotEmpty(Platform.Current.AvailableResolutions);
        Assert.False(Platform.Current.SupportsAdditionalControlType(ControlType.Wheel));
        Assert.Equal(DistanceUnitSystem.Metric, PlatformBase.GetRegion("us").DistanceUnits);
        Assert.Equal("unknown", PlatformBase.GetRegion("??").NativeName);
    }

    [Fact]
    public void PlatformValuesFallBackToTheDefault()
    {
        var value = new PerPlatform<float>(0, 5, 0, 0, 7.5f);
        Assert.Equal(
            ["default", "GooglePlay", "Steam (Windows)", "Steam (Linux)", "Steam (OSX Universal)"],
            value.Values.Keys
        );
        Assert.Equal(7.5f, value);
        Assert.Equal(1f, new PerPlatform<float>(1, 1000, 100, 0, 0));

        string text = Json.Minify(value);
        Assert.StartsWith("{\"default\":0.0,", text);
        Assert.Equal(7.5f, Json.Deserialize<PerPlatform<float>>(text)!.Value);

        var clone = (PerPlatform<float>)value.Clone();
        clone.Values.Clear();
        Assert.Equal("Steam", value.Key.Split(' ').First());
    }
}
