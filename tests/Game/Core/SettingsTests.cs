/*
 * Checks how settings objects are made from saved data, compared with copies and turned back into
 * data, and which defaults and control types are offered to a player. These tests need no running
 * game, only an engine frame where a device is plugged in.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SettingsTests : HeadlessTest
{
    [Fact]
    public void SettingsDetectChangesAgainstACopy()
    {
        var audio = AudioSettings.CrateFromData(new AudioSettingsData { AutoId = 7, ProfileID = 3 });
        // The copy is taken before any change and stays as it was, so HasChanged can tell a real
        // difference from a value that was merely set again.
        var oldAudio = audio.Clone();
        audio.MusicVolume = 1f; // as before
        Assert.False(audio.HasChanged(oldAudio));
        audio.MusicVolume = 0.4f;
        Assert.True(audio.HasChanged(oldAudio));
        // The identifiers from the saved data must survive an edit of the volume, so that saving
        // updates the same record.
        Assert.Equal(
            (7, 3L, 0.4f),
            (audio.GetData().Single().AutoId, audio.GetData().Single().ProfileID, audio.GetData().Single().MusicVolume)
        );

        var controls = ControlsSettings.CreateFromData(new ControlsSettingsData { SteeringWheelProfile = "Generic 1" });
        var oldControls = controls.Clone();
        Assert.False(controls.HasChanged(oldControls));
        controls.ControlType = ControlType.Tilt;
        Assert.True(controls.HasChanged(oldControls));
        Assert.Equal(ControlType.Tilt, controls.GetData().Single().ControlType);
    }

    [Theory]
    [InlineData(0f, 0.3f)]
    [InlineData(0.4f, 0.4f)]
    public void SavedSteeringIsAtLeastAsFastAsTheOptionsShow(float saved, float loaded)
    {
        // The lower bound is applied while loading: a saved 0 becomes 0.3, while 0.4 is above it
        // and stays.
        var controls = ControlsSettings.CreateFromData(new ControlsSettingsData { SteeringSensitivity = saved });
        Assert.Equal(loaded, controls.SteeringSensitivity);
    }

    [Fact]
    public void TheUnitsOptionOfNewPlayersMatchesTheirRegion()
    {
        (Region Home, UnitSettingsState Shown)[] players =
        [
            (new RegionUS("US"), UnitSettingsState.Imperial),
            (new RegionGlobal("DE"), UnitSettingsState.Metric),
            (new RegionGB("GB"), UnitSettingsState.Mixed),
        ];
        Assert.All(players, static player =>
            Assert.Equal(player.Shown, GeneralSettingsData.Factory.StateOf(player.Home))
        );
    }

    // The chips are listed with the names of presets that were made for phones.
    [Fact]
    public void AWeakGraphicsChipShowsTheSunsShadowsAndSmoothMotionAllTheSame() =>
        Assert.All(
            (GraphicsProfile<QualitySettingsData>[])
                [new GraphicsProfileMobileMedium(), new GraphicsProfileMobileHigh()],
            static profile =>
            {
                // Builds the settings that the automatic preset would give for this profile,
                // without applying them to the engine.
                var data = QualitySettings.MakeAutomatic(profile);
                Assert.Equal((60, ShadowsType.Realtime), (data.TargetRefreshRate, data.ShadowType));
            }
        );

    [Fact]
    public void AGamepadIsOfferedOnlyWhileConnected()
    {
        // The same object is asked before and after the pad is plugged in, so the list must
        // reflect the devices of the moment.
        var controls = new ControlsSettings(new ControlsSettingsData());
        Assert.Empty(ControlsExtensions.AdditionalAvailableControlTypes(controls));
        DeviceScript.Send("pad plug");
        // The device event takes effect only when a frame is run.
        EngineLoop.Frame(0.02);
        Assert.Equal([ControlType.Controller], ControlsExtensions.AdditionalAvailableControlTypes(controls));
    }
}
