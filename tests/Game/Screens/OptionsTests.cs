/*
 * Runs the options of the game and of the garage as a whole and operates them through their
 * buttons. The first test edits the saved settings directly, leaves through the done button and
 * reads the lines that ChangeRecorder has put into a shared list; a restart then shows what was
 * saved. The other tests look at titles, hints and graphics on screen. What a click causes may
 * come in a later frame, so the local helpers that click advance the engine afterwards.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The options as a whole: their tabs, and what becomes of a change.</summary>
public sealed class OptionsTests : GameTest
{
    [Fact]
    public void EachChangedOptionsPageIsReportedOnceAndSaved()
    {
        ScreenStage.Prepare();
        var told = new List<string>();
        var options = new OptionsGame(Globals, ScreenTemplate.Nobody<Options.IListener>(), new ChangeRecorder(told));
        Saves.ControlsSettings.SteeringWheelProfile = "Generic 1"; // controls without a wheel always count as changed
        (Saves.ControlsSettings.SteeringSensitivity, Saves.AudioSettings.MusicVolume) = (0.25f, 0.5f);
        Saves.GeneralSettings.Power = PowerUnitSystem.Metric;
        Saves.QualitySettings.DrawDistance = 0.5f;
        // Gets the starting values reported, which makes them the old values of the next report.
        // Clearing the list then drops these first lines.
        Leave();
        told.Clear();
        // Each action touches one page, and the list isn't cleared between them, so a page that is
        // reported twice or along with another would add a line to the expected four.
        Action[] changes =
        [
            () => Saves.ControlsSettings.SteeringSensitivity = 0.75f,
            () => Saves.AudioSettings.MusicVolume = 0.125f,
            () => Saves.GeneralSettings.Power = PowerUnitSystem.Imperial,
            () => Saves.QualitySettings.DrawDistance = 0.625f,
        ];
        foreach (var change in changes)
        {
            change();
            Leave();
            Leave(); // nothing is new by then
        }

        Assert.Equal(["controls 0.25 0.75", "audio 0.5 0.125", "general Metric Imperial", "graphics 0.5 0.625"], told);
        // The values in memory would be equal even if nothing had been stored, so they are
        // compared after a restart.
        Restart();
        Assert.Equal(
            (0.75f, 0.125f, PowerUnitSystem.Imperial, 0.625f),
            (
                Saves.ControlsSettings.SteeringSensitivity,
                Saves.AudioSettings.MusicVolume,
                Saves.GeneralSettings.Power,
                Saves.QualitySettings.DrawDistance
            )
        );

        void Leave()
        {
            // The click isn't awaited. For the last change the count is 0 before the click, must
            // still be 0 right after it and becomes 1 while the engine advances below.
            int before = told.Count(static line => line.StartsWith("graphics", StringComparison.Ordinal));
            ((OptionsMenu)options).rectTransform.GetComponentInChildren<OptionsMenuUI>()!.doneButton.onClickAsync!();
            // They may halt the game, so the pause menu must be on screen before.
            Assert.Equal(before, told.Count(static line => line.StartsWith("graphics", StringComparison.Ordinal)));
            EngineLoop.Advance(0.1f);
        }
    }

    [Fact]
    public void OptionTabsWrapAroundAndShowTheirPages()
    {
        ScreenStage.Prepare();
        var options = new OptionsGame(
            Globals,
            ScreenTemplate.Nobody<Options.IListener>(),
            ScreenTemplate.Nobody<IOptionsListener>()
        );
        options.Show(true);
        var bar = ((OptionsMenu)options).rectTransform.GetComponentInChildren<OptionsMenuUI>()!;
        // The tabs run General, Controls, Graphics, Sound. Four steps forward from General lead
        // back to it, and the first step back wraps to Sound.
        UiButton[] presses =
        [
            bar.nextTab,
            bar.nextTab,
            bar.nextTab,
            bar.nextTab,
            bar.previousTab,
            bar.previousTab,
            bar.controlsButton,
            bar.generalButton,
        ];
        Assert.Equal(
            ["Controls", "Graphics", "Sound", "General", "Sound", "Graphics", "Controls", "General"],
            presses.Select(Turn)
        );

        // Presses a button and names the page that it leads to. Single throws unless one page is
        // on an enabled canvas and one tab is lit. A page under the wrong tab gives a text such as
        // Sound below Graphics, which equals no expected one.
        string Turn(UiButton button)
        {
            button.Clicked!();
            EngineLoop.Advance(0.1f);
            string page = SceneObject
                .FindAll<OptionsPageUI>()
                .Single(static page => page.GetComponentInParents<Canvas>() is { ActiveAndEnabled: true })
                .title.Text;
            ButtonToggle lit = new[]
            {
                bar.generalButton,
                bar.controlsButton,
                bar.graphicsButton,
                bar.audioButton,
            }.Single(static tab => tab.Selected);
            return page == lit.Caption().Text ? page : $"{page} below {lit.Caption().Text}";
        }
    }

    /// <summary>Otherwise, the bare garage flashes up between the screen that was open and the options.</summary>
    [Fact]
    public void TheOptionsDimTheGarageFromTheFirstPicture()
    {
        ScreenStage.Prepare();
        var options = new OptionsGarage(
            Globals,
            ScreenTemplate.Nobody<Options.IListener>(),
            ScreenTemplate.Nobody<IOptionsListener>()
        );
        options.Show(true);
        // One frame only, as a longer wait would also let a blur pass that comes late.
        EngineLoop.Frame(1.0 / 60.0);
        var drawn = ((OptionsMenu)options).canvas!.Graphics;
        Assert.Contains(drawn, static graphic => graphic is UiBlur);
    }

    [Fact]
    public void TheFooterHintMatchesWhatTheSelectedRowDoes()
    {
        ScreenStage.Prepare();
        var options = new OptionsGame(
            Globals,
            ScreenTemplate.Nobody<Options.IListener>(),
            ScreenTemplate.Nobody<IOptionsListener>()
        );
        options.Show(true);
        EngineLoop.Advance(1f);
        var list = SceneObject.FindAll<ScrollRectSnap>().Single(static list => list.IsReachable);
        string[] shown = [Language.GetTranslation("options_hint_change"), Language.GetTranslation("menu_select")];
        var opened = new List<string>();
        // Index comes before the filter, so hidden rows are counted too. MoveTo gets the position
        // among all children; counting just the active ones would select a wrong row after a
        // hidden one.
        foreach (var (index, row) in list.content.Children.Index().Where(static row => row.Item.SceneObject.Active))
        {
            list.MoveTo(index, immediate: true);
            EngineLoop.Advance(0.1f);
            if (Hint() == shown[1])
                opened.Add(row.Name);
        }

        Assert.Equal(["options_upload", "options_restore", "options_credits"], opened);

        // The buttons of the music player stand beside the rows.
        ((OptionsMenu)options).rectTransform.GetComponentInChildren<OptionsMenuUI>()!.audioButton.Clicked!();
        EngineLoop.Advance(0.1f);
        Assert.Equal(shown[0], Hint());
        SceneObject.FindFirst<OptionsMenuTrackSelection>()!.nextTrackButton.Select();
        EngineLoop.Advance(0.1f);
        Assert.Equal(shown[1], Hint());

        // Exactly one of the two hints must be among the texts of the menu; both at once or
        // neither makes Single throw.
        string Hint() =>
            ((OptionsMenu)options)
                .rectTransform.GetComponentsInChildren<UiText>()
                .Select(static text => text.Text)
                .Single(shown.Contains);
    }

    /// <summary>
    /// Adds one line for each report to the list that it is given, with one setting standing for
    /// its whole page.
    /// </summary>
    private sealed class ChangeRecorder(List<string> told) : IOptionsListener
    {
        public void OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral) =>
            Note("general", oldGeneral.Power, newGeneral.Power);

        public void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave) =>
            Note("graphics", oldQuality.DrawDistance, newQuality.DrawDistance);

        public void OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls) =>
            Note("controls", oldControls.SteeringSensitivity, newControls.SteeringSensitivity);

        public void OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio) =>
            Note("audio", oldAudio.MusicVolume, newAudio.MusicVolume);

        /// <summary>
        /// IFormattable accepts both floats and enums, and the invariant culture keeps 0.25 from
        /// becoming 0,25.
        /// </summary>
        private void Note(string page, IFormattable before, IFormattable now) =>
            told.Add(FormattableString.Invariant($"{page} {before} {now}"));
    }
}
