/*
 * Shows the displays of a run, the pause menu and the loading screen, and compares their whole
 * text with what a player should read. A test sets values on the display, advances the engine and
 * passes the expected lines to ScreenReader.Expect. Values stay on a display from one step to the
 * next, so each expected text depends on the calls before it and the steps can't be reordered.
 * Touch controls are tested through a nested listener that tells which controls are held.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

// The displays over the picture during a run.
public sealed partial class EventScreenTests
{
    [Fact]
    public void TheFreestyleDisplayShowsTricksAndBonusTime()
    {
        var hud = new FreestyleModeHUD(trickThreshold: 0.75f);
        hud.SetActive(true);
        // The freestyle clock is given in seconds and counts down: 74.3 s reads 01:14.30.
        hud.SetTime(74.3f);
        hud.SetPosition(4, 12);
        hud.SetScoreToBeat(412_900);
        hud.SetTotal(386_450);
        hud.SetTrick(48_215, "Air", new TrickStatus("trick_air", "0.#").Show(23.4f, "m"), 3, forcePunch: true);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            01:14.30
            BIG AIR 23.4m
            ×3 | 48,215
            Pos
            4/12
            Next: 412,900
            386,450
            Fill it with tricks: +30 s
            """
        );
        Graphic panic = SceneObject.FindFirst<FreestyleModeHUDUI>()!.panicGlow;
        Assert.False(panic.Enabled);
        // The expected text below has a leading * on the lines that look different during bonus
        // time; it goes away when bonus time ends.
        hud.SetBonusTime(true);
        hud.RegisterTrickSuccessful(fadeTime: 0.5f);
        // Twice the fade time, so the trick must be gone completely and not just be fainter.
        EngineLoop.Advance(1f);
        Assert.Equal(0f, SceneObject.FindFirst<FreestyleModeHUDUI>()!.trickGroup.Alpha);
        // A multiplier of 1 is left out, so the points stand alone without a ×.
        hud.SetTrick(215, "Backflip", "trick_backflip", 1, forcePunch: true);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            *Time
            *01:14.30
            Past the mark: +30 s are yours
            BACKFLIP
            *215
            Pos
            *4/12
            Next: 412,900
            *386,450
            """
        );
        hud.SetBonusTime(false);
        // The lost trick shows its last points with a minus, 215 here. The total stays at 386,450,
        // since only SetTotal changes it in this test.
        hud.RegisterTrickFailed(3f);
        // Null means that there is nobody left to beat, which the display words as being in the
        // lead.
        hud.SetScoreToBeat(null);
        hud.SetPosition(1, 12);
        // The glow must follow the time at once: it is checked before the engine runs on.
        hud.SetTime(9.4f);
        Assert.True(panic.Enabled, "The time is nearly up.");
        EngineLoop.Advance(0.5f);
        ScreenReader.Expect(
            """
            Time
            00:09.40
            COMBO LOST
            -215
            Pos
            1/12
            In the lead
            386,450
            -Below the mark: -30 s
            """
        );
        // The banked points take the place of the lost combo, which would otherwise have stayed up
        // for 3 s.
        hud.ShowBanked(1234);
        hud.Announce("event_finish");
        EngineLoop.Advance(0.5f);
        ScreenReader.Expect(
            """
            Time
            00:09.40
            ++1,234
            Finish
            Pos
            1/12
            In the lead
            386,450
            -Below the mark: -30 s
            """
        );
        // Long enough for the banked points, the announcement and the note about the lost bonus to
        // run out. The general hint about bonus time then returns.
        EngineLoop.Advance(4f);
        ScreenReader.Expect(
            """
            Time
            00:09.40
            Pos
            1/12
            In the lead
            386,450
            Fill it with tricks: +30 s
            """
        );
        // The shown name comes from the language key and not from the word before it: Air is
        // passed, yet BACKFLIP appears.
        hud.SetTrick(1060, "Air", "trick_backflip", 2, forcePunch: true);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            00:09.40
            BACKFLIP
            ×2 | 1,060
            Pos
            1/12
            In the lead
            386,450
            Fill it with tricks: +30 s
            """
        );
        hud.Destroy();
    }

    [Fact]
    public void MudAndRaceDisplaysShowPlaceAndPenalties()
    {
        var hud = new MudBoggingModeHUD();
        hud.SetActive(true);
        hud.SetTime(41.7f);
        hud.SetPosition(6, 12);
        hud.SetTotal(180);
        hud.SetTimeBonus(1.8f);
        hud.SetTrick(30, "Gate", "event_mudbogging_gates_passed", 3, forcePunch: true);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            00:41.70
            Gates passed
            ×3 | 30
            Pos
            6/12
            Score (time bonus ×1.8)
            180
            """
        );
        // The message rounds 1.628 to 1.63 s. It replaces the gates and their points, while the
        // total of 180 is untouched.
        hud.SetPenaltyTime("event_off_track", 1.628f);
        hud.SetTimeBonus(1.7f);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            00:41.70
            OFF TRACK +1.63 s
            0
            Pos
            6/12
            Score (time bonus ×1.7)
            180
            +01.63
            """
        );
        // The message names the whole penalty, 2.25 + 1.628 = 3.878 s, but only the new 2.25 s are
        // added to the sum below. Counting the part already paid again would give 5.51 instead of
        // 3.88 s.
        hud.SetPenaltyTime("event_time_penalty", 2.25f, alreadyPaid: 1.628f);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            00:41.70
            SHORTCUT +3.88 s
            0
            Pos
            6/12
            Score (time bonus ×1.7)
            180
            +03.88
            """
        );
        hud.Destroy();

        var race = new DragModeHUD(2);
        race.SetActive(true);
        race.SetTime(12.34f);
        race.SetPosition(1, 2);
        // The gap is positive for the leader and negative for the truck behind.
        race.SetDistance(14f);
        race.SetFalseStart(2f);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            00:12.34
            +02.00
            Pos
            1/2
            GAP (m)
            ++14
            FALSE START +2.00 s
            """
        );
        race.SetPosition(2, 2);
        race.SetDistance(-23f);
        // The time off the track counts while it is still running: 2 + 0.75 s, then 0.878 s more
        // make 3.628 s. The message gives 0.75 + 0.878 = 1.63 s, the share of this one mistake.
        race.SetOffTrackTime(0.75f);
        race.SetPenalty("event_off_track", 0.878f, alreadyPaid: 0.75f);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            00:12.34
            +03.63
            Pos
            2/2
            GAP (m)
            --23
            OFF TRACK +1.63 s
            """
        );
        // Takes over the message line from the penalty; the penalty sum itself stays.
        race.ShowOutOfTheRace();
        race.SetTimerPanic(true); // the opponent has finished
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Time
            -00:12.34
            +03.63
            Pos
            2/2
            GAP (m)
            --23
            OUT OF THE RACE
            """
        );
        race.SetTimerPanic(false);
        race.SetReactionTime(ReactionTime.Good, 0.123f);
        // After four seconds the message line is empty again, with neither the verdict on the
        // start nor the earlier message left.
        EngineLoop.Advance(4f);
        ScreenReader.Expect(
            """
            Time
            00:12.34
            +03.63
            Pos
            2/2
            GAP (m)
            --23
            """
        );
        race.Destroy();
    }

    [Fact]
    public void ThePauseMenuListsItsOptionsAndTheControls()
    {
        // Nothing is pressed here, so the menu needs no real listener. An icon is read as its name
        // in brackets, followed by the label of the button.
        var pause = new PauseMenu(ScreenTemplate.Nobody<PauseMenu.IListener>());
        pause.SetActive(true);
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            Paused
            [Play] | Resume
            [Restart] | Retry
            [Flag] | End run
            [Gear] | Options
            [Camera] | Photos
            [Pencil] | Feedback
            [Garage] | Back to garage
            Controls
            W | Throttle
            S | Brake, reverse
            A  D | Steer
            SHIFT | Handbrake
            R | Back on your wheels
            C | Change camera
            ESC | Resume | ENTER | Select
            """
        );
        pause.Destroy();
    }

    [Fact]
    public void EachTouchButtonOperatesItsOwnControl()
    {
        var touch = new Touch();
        var settings = new ControlsSettings(new ControlsSettingsData());
        settings.ControlType = ControlType.Touch;
        // One object listens to both the event buttons and the driving buttons, so Held sees them
        // all together.
        var controls = new InGameControls(settings, touch, touch);
        controls.SetActive(true);
        var shown = SceneObject.FindFirst<InGameControlsUI>()!;
        foreach (
            var (button, control) in ((ButtonExtended, string)[])
                [
                    (shown.pause, "Pause"),
                    (shown.cameraSwitch, "CameraSwitch"),
                    (shown.takeScreenshot, "TakeScreenshot"),
                    (shown.respawn, "Respawn"),
                    (shown.accel, "Accel"),
                    (shown.brake, "Brake"),
                ]
        )
        {
            button.Value = 1f;
            // Held lists all the pressed controls, so equality also proves that no other control
            // reacted and that the one before was let go.
            Assert.Equal(control, touch.Held);
            button.Value = 0f;
        }
        // Steering is one control with two outputs: the sign of X picks the side, and 0 in between
        // must release Left before Right is pressed.
        foreach (var (side, control) in ((float, string)[])[(-1f, "Left"), (0f, ""), (1f, "Right")])
        {
            shown.leftRight.onValueChanged!(new Vector2(side, 0f));
            Assert.Equal(control, touch.Held);
        }
        EngineLoop.Advance(0.5f);
        ScreenReader.Expect(
            """
            [Camera] | [Eye] | [Pause]
            [Up]
            [Down]
            [Restart]
            [Left] | [Right]
            """
        );
        // With the keyboard the pedals, the steering and the respawn button disappear, while
        // camera, photo and pause stay. The controls get the changed settings through SetSettings.
        settings.ControlType = ControlType.Keyboard;
        controls.SetSettings(settings);
        controls.ShowDrivingHints();
        EngineLoop.Advance(1f);
        ScreenReader.Expect(
            """
            [Camera] | [Eye] | [Pause]
            W | Throttle
            S | Brake, reverse
            A  D | Steer
            SHIFT | Handbrake
            """
        );
        EngineLoop.Advance(6f);
        Assert.Equal(0f, shown.drivingHints.Alpha); // the player has read them
        controls.Destroy();
    }

    [Fact]
    public void TheArrowPointsToWhereTheCourseGoesOn()
    {
        var hud = new ArrowHUD();
        hud.ShowArrow(true);
        foreach (
            var (place, degrees) in ((Vector3, float)[])
                [(new(10f, 3f, 0f), 90f), (new(-10f, 0f, 0f), -90f), (new(5f, 0f, 5f), 45f)]
        )
        {
            // The first place also lies 3 higher than the player, yet the arrow must point exactly
            // right: height doesn't count.
            hud.SetArrowTarget(place, Vector3.Zero, Vector3.UnitZ);
            EngineLoop.Advance(3f);
            Vector3 tip = SceneObject.FindFirst<ArrowHUDUI>()!.arrowTransform.Up;
            // With X before Y the angle is measured from straight up and grows to the right, so 0
            // means ahead and -90 left.
            Assert.Equal(degrees, MathF.Atan2(tip.X, tip.Y) * Numbers.RadiansToDegrees, 1f);
        }
        hud.Destroy();
    }

    [Fact]
    public void TheLoadingScreenShowsATipAndProgress()
    {
        var load = Progress.CreateTracker("Load");
        // Names the tip by its key, so that the expected text is the same on each run.
        var screen = new LoadingScreen(load, dontDestroyOnLoad: false, Info.ByKey<TipInfo>("tip_repair"));
        screen.SetActive(true);
        foreach (float share in (float[])[0.25f, 0.75f])
        {
            load.Progress = share;
            EngineLoop.Advance(0.5f);
            // Compared without a tolerance, which works because 0.25 and 0.75 are exact in binary
            // and the bar has reached its value after half a second.
            Assert.Equal(share, SceneObject.FindFirst<LoadingScreenUI>()!.loadingBar.Progress);
        }
        ScreenReader.Expect(
            """
            [titleLogo]
            Tip
            Worn parts slow you down. Repair them between events.
            [Tyre]
            """
        );
        screen.Destroy();
    }

    /// <summary>
    /// Stands in for the game as receiver of touch input. Held finds the controls by reflection, so
    /// a new BindingSourceValue property is included without further changes. It filters by type
    /// before reading any value; otherwise it would read itself and never return.
    /// </summary>
    private sealed class Touch
        : EventTouchController.IEventTouchControllerListener,
            VehicleTouchController.IEventTouchControllerListener
    {
        /// <summary>
        /// The property names are what Held returns, so renaming one means changing the strings in
        /// the test as well.
        /// </summary>
        public BindingSourceValue Pause { get; } = new();
        public BindingSourceValue CameraSwitch { get; } = new();
        public BindingSourceValue TakeScreenshot { get; } = new();
        public BindingSourceValue Accel { get; } = new();
        public BindingSourceValue Brake { get; } = new();
        public BindingSourceValue Left { get; } = new();
        public BindingSourceValue Right { get; } = new();
        public BindingSourceValue Respawn { get; } = new();

        /// <summary>The names of the controls that are pressed.</summary>
        public string Held =>
            string.Join(
                ' ',
                GetType()
                    .GetProperties()
                    .Where(member => member.PropertyType == typeof(BindingSourceValue))
                    .Where(member => ((BindingSourceValue)member.GetValue(this)!).Value > 0f)
                    .Select(member => member.Name)
            );
    }
}
