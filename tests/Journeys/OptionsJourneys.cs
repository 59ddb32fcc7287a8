/*
 * Changes options through the menus and checks them in two places: in Saves, which holds the
 * settings, and in what the running game does with them, such as Quality, the music volume or the
 * camera. A restart then shows whether a change was written to disk. Several tests look for the
 * opposite, that a preset from the command line, a discarded benchmark or a hasty key press leaves
 * nothing behind. Saves and Quality are static, so they are read afresh after each restart.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class OptionsJourneys : GarageJourney
{
    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    public void OptionsTakeEffectAndAreSaved(string device)
    {
        StartInHub();
        // Sets the starting point for the units row: from Metric, one step to the right has to end
        // at Imperial, which Check expects. If the row began at Imperial, the step would lead away
        // from it.
        Saves.GeneralSettings.SettingsState = UnitSettingsState.Metric;
        Play(
            $"""
            choose Options
            use {device}
            focus options_units
            right
            choose nextTab
            focus options_invert_y_menu
            right
            choose nextTab
            focus options_grass
            right
            focus options_post_processing_motion_blur
            submit
            choose nextTab
            focus options_music
            left
            left
            """
        );
        Assert.Equal(0.8f, Saves.AudioSettings.MusicVolume, 0.001f);
        // The volume in the settings could be right while the player still uses the old one, so
        // the running audio is asked as well.
        var audio = new GlobalHolder<GameGlobals>().Global.Audio;
        Assert.Equal(0.8f, audio.MusicVolume, 0.001f);
        var player = Screen<OptionsAudioMenuUI>().trackSelection;
        // Next, next, previous: with songs A to C and A playing, this gives B, C, B. The first and
        // third must match and two names must differ, so buttons that do nothing fail as well.
        string[] songs = [Press(player.nextTrackButton), Press(player.nextTrackButton), Press(player.prevTrackButton)];
        Assert.Equal((songs[0], 2), (songs[2], songs.Distinct().Count()));

        Play("choose doneButton", "wait phase GarageEntry", "wait 2");
        // The camera is given two seconds to settle first. Otherwise its own movement after the
        // menu closes could pass for the effect of the stick.
        float height = EyeHeight();
        Play("pad plug", "pad axis righty -1", "wait 0.3", "pad axis righty 0", "wait 1");
        Assert.True(EyeHeight() < height - 0.1f, "Inverted, a stick that is pushed up lowers the camera.");
        Check();
        CheckFigures();
        // Check runs on both sides of the restart: before it to show that the options are in
        // force, after it to show that they were saved.
        Restart();
        Check();

        // Calls the click handler directly instead of choosing the control by name, then waits
        // half a second before it asks for the track name. A button without a handler throws here.
        string Press(UiButton button)
        {
            Do(() => button.Clicked!());
            Play("wait 0.5");
            return audio.GetCurrentTrackName();
        }

        // Takes the first active camera that draws to no target of its own and clears to the sky,
        // which leaves out cameras for textures and overlays. First throws if there is none.
        static float EyeHeight() =>
            SceneObject
                .FindAll<SceneCamera>()
                .First(static camera => camera is { ActiveAndEnabled: true, Target: null, Clear: CameraClear.Sky })
                .Placement.Position.Y;

        // Changing single quality options must turn the preset into Custom. The vegetation
        // distance is read from Quality, so it also shows that the grass option has reached the
        // renderer's settings.
        static void Check()
        {
            var quality = Saves.QualitySettings;
            Assert.Equal(
                (QualityPreset.Custom, GrassDensity.None, true),
                (quality.Preset, quality.GrassDensity, quality.PostProcessingMotionBlur)
            );
            Assert.Equal(18f, Quality.VegetationDistance);
            Assert.Equal(
                (DistanceUnitSystem.Imperial, true),
                (Saves.GeneralSettings.Distance, Saves.ControlsSettings.InvertYAxis)
            );
            Assert.Equal(0.8f, Saves.AudioSettings.MusicVolume, 0.001f);
        }
    }

    /// <summary>
    /// The text picks the place from which the game is closed. The garage case matches neither
    /// comparison below and so runs just the common steps.
    /// </summary>
    [Theory]
    [InlineData("in the garage")]
    [InlineData("in a pause")]
    [InlineData("during a benchmark")]
    public void OptionsAreSavedWhenTheGameIsClosed(string place)
    {
        StartInHub();
        if (place == "in a pause")
        {
            Play(
                "choose SingleEventButton",
                "choose selectButton",
                "choose practiceIcon",
                "wait 1",
                "choose selectButton",
                "patience 300",
                "wait phase Practice",
                "choose InGameControls.pause",
                "wait screen PauseMenu"
            );
        }
        Play("choose Options");
        Saves.GeneralSettings.SettingsState = UnitSettingsState.Metric;
        Play(
            "use keys",
            "focus options_units",
            "right",
            "choose nextTab",
            "focus options_sensitivity",
            "right",
            "focus options_invert_y_menu",
            "right",
            "choose nextTab",
            "focus options_grass",
            "right"
        );
        // Read back after the presses instead of being written as constants, so the test holds
        // whatever size a step on these rows has.
        float sensitivity = Saves.ControlsSettings.SteeringSensitivity;
        var grass = Saves.QualitySettings.GrassDensity;
        // A benchmark puts the quality settings on trial, so they must be gone after the restart.
        // Units and controls are not part of the trial and must be kept in all three cases.
        bool isTriedOut = place == "during a benchmark";
        if (isTriedOut)
        {
            Play("choose benchmark", "wait mode GameModeBenchmark");
            Assert.Equal("mi", Language.GetTranslation(Units.Distance.FromMeters(1f).MajorName.Short));
        }
        // No done button has been pressed up to here, so closing the game is what has to save the
        // options.
        Restart();
        Assert.Equal(
            (DistanceUnitSystem.Imperial, true, sensitivity),
            (
                Saves.GeneralSettings.Distance,
                Saves.ControlsSettings.InvertYAxis,
                Saves.ControlsSettings.SteeringSensitivity
            )
        );
        // Both sides are truth values. In the garage and in a pause the saved pair must equal
        // Custom and the chosen grass; after a benchmark it must differ.
        Assert.Equal(
            !isTriedOut,
            (QualityPreset.Custom, grass) == (Saves.QualitySettings.Preset, Saves.QualitySettings.GrassDensity)
        );
    }

    // Low has no smoothed edges, and showing that must not count as a change by the player.
    [Fact]
    public void APresetSticksAndSoDoTheDefaults()
    {
        StartInHub();
        Play(
            "choose Options",
            "choose graphicsButton",
            "choose options_quality_preset",
            "choose doneButton",
            "wait phase GarageEntry"
        );
        // The preset is what is stored, while samples and shader level are what it leads to. Low
        // has to give 0 and 250, the defaults further down 2 and 1000.
        Assert.Equal((QualityPreset.Low, 0, 250), (Saves.QualitySettings.Preset, Quality.Samples, Quality.ShaderLevel));

        Play("choose Options", "wait screen OptionsGeneralMenu", "choose graphicsButton");
        Play("choose restoreDefaults", "choose doneButton", "wait phase GarageEntry");
        Assert.Equal(
            (QualityPreset.Automatic, 2, 1000),
            (Saves.QualitySettings.Preset, Quality.Samples, Quality.ShaderLevel)
        );
    }

    [Fact]
    public void TheCommandLinePresetAppliesToOneRunOnly()
    {
        StartInHub();
        Restart("--quality", "low");
        // The preset from the command line shows up in Saves itself, so an ordinary save could
        // carry it to disk. The reload and the save that follow try to make that happen.
        Assert.Equal((QualityPreset.Low, 250), (Saves.QualitySettings.Preset, Quality.ShaderLevel));
        new GlobalHolder<GameGlobals>().Global.OnOptionsReloaded(); // as a restored backup does
        Assert.Equal(250, Quality.ShaderLevel);
        Saves.SaveQualitySettings(Saves.QualitySettings); // as any option does that stands on the same page
        // Started without arguments, so a Low found here could only have come from the save.
        Restart();
        Assert.Equal((QualityPreset.Automatic, 1000), (Saves.QualitySettings.Preset, Quality.ShaderLevel));
    }

    // The first row changes the language.
    [Fact]
    public void PressesTooManyOnTheWayToTheOptionsChangeNothing()
    {
        // One press takes a quarter of a second, with the key down for 0.05 of it. Three in a row
        // arrive while the options are still opening.
        const string Hurried = "key down Return\nwait 0.05\nkey up Return\nwait 0.2";
        StartInHub();
        Play("use keys", "focus Options", Hurried, Hurried, Hurried, "wait 1");
        Assert.Equal(SystemLanguage.English, Saves.GeneralSettings.CurrentLanguage);
        // The same press after a pause does change the language. This shows that the focus was on
        // that row, and that the three earlier presses were ignored and did not just miss it.
        Play(Hurried);
        Assert.Equal(SystemLanguage.French, Saves.GeneralSettings.CurrentLanguage);
    }

    // Rows that the list has scrolled out of sight lie over the way out.
    [Fact]
    public void EscapeLeavesAScrolledOptionsPage()
    {
        StartInHub();
        Play(
            "choose Options",
            "choose graphicsButton",
            "use keys",
            "down",
            "wait 0.5",
            "back",
            "wait phase GarageEntry"
        );
    }

    [Fact]
    public void TheMasterOptionSwitchesAllPostProcessingEffects()
    {
        StartInHub();
        // One step to the right has to turn the effects on together and the next one off together,
        // so a single effect that lags behind fails one of the two checks.
        Play("choose Options", "choose graphicsButton", "use keys", "focus options_post_processing", "right");
        Assert.All(Effects(), Assert.True);
        Play("right");
        Assert.All(Effects(), Assert.False);

        // Builds a new array at each call, so the second check sees the values after the second
        // press.
        static bool[] Effects()
        {
            var quality = Saves.QualitySettings;
            return
            [
                quality.PostProcessingBloom,
                quality.PostProcessingMotionBlur,
                quality.PostProcessingColorGrading,
                quality.PostProcessingEyeAdaption,
            ];
        }
    }

    [Fact]
    public void ABenchmarkTriesSettingsThatCanBeDiscarded()
    {
        StartInHub();
        Play(
            "choose Options",
            "choose graphicsButton",
            "choose options_quality_preset",
            "choose benchmark",
            "wait mode GameModeBenchmark"
        );
        // The shader level of Low proves that the trial is really running with the new preset.
        // Without this, the discard below could pass by having nothing to undo.
        Assert.Equal(250, Quality.ShaderLevel);
        Play("choose discardButton", "wait phase GarageEntry");
        Assert.Equal((QualityPreset.Automatic, 1000), (Saves.QualitySettings.Preset, Quality.ShaderLevel));
    }

    [Fact]
    public void BackLeadsOutOfTheCreditsAndThenOutOfTheOptions()
    {
        StartInHub();
        // Each back must lead up one level. The garage phase alone would not prove that the menu
        // has closed, hence the last wait.
        Play(
            """
            choose Options
            use pad
            choose credits
            wait screen Credits
            back
            wait screen OptionsGeneralMenu
            back
            wait phase GarageEntry
            wait gone OptionsMenu
            """
        );
    }

    [Fact]
    public void APlayerWithoutALanguageIsAskedOnce()
    {
        StartInHub();
        // Saved before the game quits, so that the next start finds no language on disk and has to
        // ask.
        Saves.GeneralSettings.CurrentLanguage = SystemLanguage.Unknown;
        Saves.SaveGeneralSettings();
        Quit();
        Start();
        Play("choose No log", "wait phase LanguageSelect", "mouse move 640 360");
        // Ten clicks spread over three seconds, at the place where the mouse was put. The language
        // phase must still be there afterwards, so none of them may choose a language by accident.
        for (int i = 0; i < 10; i++)
            Play("mouse click left", "wait 0.3"); // to get past the logos
        Play("wait phase LanguageSelect", "choose German", "wait phase GarageEntry");
        Restart();
        Assert.Equal(SystemLanguage.German, Saves.GeneralSettings.CurrentLanguage);
    }
}
