/*
 * Follows a saved resolution from one display to the next. StartOn imitates a start on a given
 * display by replacing the modes that DeviceInfo reports and then loading the globals. The tests
 * choose a resolution or plant one in the save, start on further displays and look at the width
 * that is left at the end.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The size of the picture for players who start the game on one display after the other.</summary>
public sealed class ScreenResolutionTests : GameTest
{
    /// <summary>
    /// The first mode of each list is the display's native one, and each larger display also offers
    /// the modes of the smaller ones.
    /// </summary>
    private static readonly DisplayMode[] small = [new(1280, 720, 60f), new(1024, 576, 60f)];
    private static readonly DisplayMode[] large = [new(1920, 1080, 60f), .. small];
    private static readonly DisplayMode[] huge = [new(3840, 2160, 60f), .. large];

    [Theory]
    [InlineData(new int[0], 3840)]
    [InlineData(new[] { 1280 }, 1280)]
    [InlineData(new[] { 1280, 1920 }, 3840)] // back to the display's own
    public void OnlyAChosenResolutionIsKeptOnOtherDisplays(int[] choices, int width)
    {
        StartOn(large);
        // Single fails if the display does not offer exactly one mode of that width. With no
        // choices the loop does nothing and the default is what gets saved.
        foreach (int choice in choices)
            Saves.QualitySettings.ScreenResolution = Platform.Current.AvailableResolutions.Single(size =>
                size.width == choice
            );
        Saves.SaveQualitySettings(Saves.QualitySettings);
        foreach (var display in new[] { small, huge })
        {
            StartOn(display);
            Saves.QualitySettings.Preset = QualityPreset.Low;
            Saves.QualitySettings.DrawDistance = 0.75f; // which makes the player's record anew
            Saves.SaveQualitySettings(Saves.QualitySettings);
        }
        Assert.Equal(width, Saves.QualitySettings.ScreenResolution.width);
    }

    [Theory]
    [InlineData(1920, 1080, 60, 3840)]
    [InlineData(1270, 780, 60, 3840)] // the next display can't do it
    [InlineData(1280, 720, 50, 3840)] // nor this
    [InlineData(1280, 720, 60, 1280)]
    public void OldSavesKeepAResolutionOnlyIfItMayHaveBeenChosen(int width, int height, int rate, int later)
    {
        ((ISaveable<QualitySettingsData>)Saves.QualitySettings).GetData().Single().ScreenResolution = new Resolution(
            width,
            height,
            rate
        );
        // The resolution was put straight into the record, so no choice by the player went with
        // it, as in an old save.
        Saves.SaveQualitySettings(Saves.QualitySettings);
        foreach (var display in new[] { large, small, huge })
            StartOn(display);
        Assert.Equal(later, Saves.QualitySettings.ScreenResolution.width);
    }

    private void StartOn(DisplayMode[] modes)
    {
        // The saves must not be read yet, because loading them compares the resolution with
        // display modes that are only set below.
        Restart(loadsSaves: false);
        Set(nameof(DeviceInfo.NativeMode), modes[0]);
        Set(nameof(DeviceInfo.DisplayModes), modes);
        EngineQuality.SetsWindowAtStart = true;
        RunUntilDone(new GlobalHolder<GameGlobals>().LoadGlobals());

        static void Set(string name, object value) => typeof(DeviceInfo).GetProperty(name)!.SetValue(null, value);
    }
}
