/*
 * Drives the career screens as a player would: it builds real phases and dialogs, presses buttons
 * by control name and checks where each one leads. The test class is itself the owner and listener
 * of the phases it creates, so a phase that finishes hands its data to OnEnd, which keeps it in a
 * field for the assertions. Press submits a button and then runs the engine for a second, so that
 * the checks see a settled screen. The last test opens confirmation dialogs one after another and
 * reads which answer is selected.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Where the buttons of a career lead, and what players are asked before they lose any progress.</summary>
public sealed class CareerQuestionTests : GameTest, IPhaseOwner, EventTypeCareer.IListener
{
    /// <summary>
    /// Stays null until a phase ends, which lets a test prove that answering No has ended nothing.
    /// xUnit creates a new instance for each case, so no value carries over.
    /// </summary>
    private IData? end;

    private static CareerInfo[] Careers => [.. Info.ByType<CareerInfo>()];

    /// <summary>The second stage is under way, with one event driven.</summary>
    [Theory]
    [InlineData(0, "selectButton", "middle of another championship", 0)]
    [InlineData(1, "restartButton", "Start this championship again", 0)]
    [InlineData(1, "selectButton", null, 1)]
    public void CareerProgressIsLostOnlyAfterConfirmation(int stage, string button, string? question, int nextEvent)
    {
        Player.HighScores.Submit(Careers[0], 60f, 1, won: false);
        Truck truck = GiveTruck();
        Player.Trucks.Selected = truck;
        // The run stands at event 1 rather than 0, so that a kept run can be told from a restarted
        // one. The reference is held to show that No leaves this very object in place.
        var running = Player.CurrentCareer = new CareerData(Careers[1], new Seed(1), 11, truck)
        {
            CurrentEventIndex = 1,
        };
        // The test never scrolls through the stages; this index makes the screen open at the stage
        // of the case.
        Player.LastCareerIndex = stage;
        _ = new EventTypeCareer(Careers, Globals, this, this);
        EngineLoop.Advance(1f);
        // Stage 1 is the one under way, so a restart is offered there and not at stage 0.
        Assert.Equal(stage == 1, ShownScreens.FindControl("restartButton") != null);

        Press(button);
        if (question is not null)
        {
            Assert.True(ShownScreens.ShowsText(question));
            Press("noButton");
            Assert.Same(running, Player.CurrentCareer);
            // After a No the same button has to ask again; without a new dialog there would be no
            // yesButton and Press would throw.
            Press(button);
            Press("yesButton");
        }
        Assert.Equal(Careers[stage], Assert.IsType<EventTypeCareer.SelectCareer>(end).Info);
        // Stage 0 after Yes is a new run at event 0, a restart of stage 1 goes back from event 1
        // to 0, and selecting stage 1 without a question keeps event 1. The truck stays the same
        // in all three cases.
        Assert.Equal(
            (Careers[stage], nextEvent, truck.TruckID),
            (Player.CurrentCareer!.Info, Player.CurrentCareer.CurrentEventIndex, Player.CurrentCareer.PlayerTruckID)
        );
    }

    [Theory]
    [InlineData("continueButton", typeof(CareerUpgradePrompt.Continue))]
    [InlineData("repairsButton", typeof(CareerUpgradePrompt.Upgrades))]
    [InlineData("leaveButton", typeof(CareerUpgradePrompt.Leave))]
    public void BetweenTwoEventsEachButtonLeadsWhereItSays(string button, Type way)
    {
        _ = new CareerUpgradePrompt(inChampionship: true, Globals, this);
        EngineLoop.Advance(1f);
        Press(button);
        // Leaving is the one way that is confirmed first; the other two must have ended the phase
        // after a single press.
        if (way == typeof(CareerUpgradePrompt.Leave))
        {
            Assert.True(ShownScreens.ShowsText("pick up the championship later"));
            Press("noButton");
            Assert.Null(end);
            Press(button);
            Press("yesButton");
        }
        Assert.IsType(way, end);
    }

    /// <summary>Players who press once too often must not lose or spend anything.</summary>
    [Fact]
    public void ConfirmationsPreselectTheHarmlessAnswer()
    {
        ScreenStage.Prepare();
        // The loop reads the selected control, so a pad is plugged in and used before any dialog
        // is shown.
        DeviceScript.Send("pad plug");
        DeviceScript.Send("pad press left_stick");
        // The array is built in full before the loop starts, so all the dialogs exist before the
        // first is shown. Each string is compared with the name of the selected control.
        foreach (
            var (question, answer) in ((ConfirmDialog, string)[])
                [
                    (
                        new PurchaseLevelUnlockConfirm(
                            12_000,
                            ScreenTemplate.Nobody<PurchaseLevelUnlockConfirm.IListener>(),
                            subscriber: false
                        ),
                        "No"
                    ),
                    (
                        new CareerClearProgressDialog(
                            isRestartingStage: true,
                            ScreenTemplate.Nobody<CareerClearProgressDialog.IListener>()
                        ),
                        "No"
                    ),
                    (
                        new CareerSwitchTruckDialog(
                            "Mud Hen",
                            "Tin Lizard",
                            ScreenTemplate.Nobody<CareerSwitchTruckDialog.IListener>()
                        ),
                        "Switch"
                    ),
                    (new RemoveDecalDialog(ScreenTemplate.Nobody<RemoveDecalDialog.IListener>()), "No"),
                    (new RemoveAllDecalsDialog(ScreenTemplate.Nobody<RemoveAllDecalsDialog.IListener>()), "No"),
                    (Ask("menu_quit"), "Yes"),
                    (Ask("menu_quit_unsaved"), "No"),
                    (Ask(new LanguageKey("menu_quit_reason", "The disk is full.")), "No"),
                    (Ask("menu_quit_tutorial"), "No"),
                    (Ask("menu_confirm_skip_tutorial"), "No"),
                    (Ask("remote_save_restore_confirm"), "No"),
                    (Ask(new LanguageKey("remote_save_loss", "Photos")), "No"),
                    (Ask("event_end_run_confirmation"), "Yes"),
                    (Ask("event_main_menu_confirmation"), "No"),
                    (Ask("event_give_up_race_confirmation"), "No"),
                    (Ask("event_leave_tournament_confirmation"), "No"),
                    (Ask("event_retry_tournament_confirmation"), "No"),
                ]
        )
        {
            question.Show();
            EngineLoop.Advance(1f);
            Assert.Equal(answer, UiEvents.Current!.Selected!.Name);
            // The old dialog is removed and given half a second to go, so that the next selection
            // read belongs to the next dialog.
            question.Destroy();
            EngineLoop.Advance(0.5f);
        }

        static YesNoConfirmDialog Ask(LanguageKey question) =>
            new(question, ScreenTemplate.Nobody<YesNoConfirmDialog.IListener>());
    }

    void EventTypeCareer.IListener.OnCareerStageStarted(CareerData newCareer) { }

    void EventTypeCareer.IListener.OnCareerStageSelected(CareerInfo selectedCareer) { }

    /// <summary>
    /// Keeps only the latest result; a second phase ending in the same test would overwrite the
    /// first.
    /// </summary>
    void IPhaseOwner.OnEnd(IPhase sender, IData data) => end = data;

    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    /// <summary>
    /// Calls the button's submit handler directly, without pointer or selection. A control that
    /// isn't found gives null, and the call then throws, so a missing button fails the test.
    /// </summary>
    private static void Press(string control)
    {
        ((UiButton)ShownScreens.FindControl(control)!).OnSubmit(new UiEvent());
        EngineLoop.Advance(1f);
    }
}
