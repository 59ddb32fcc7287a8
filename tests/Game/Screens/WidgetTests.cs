/*
 * Tries single controls, dialogs and hints with scripted input from gamepad, keyboard, mouse and
 * touch. The constructor prepares a stage with an empty screen and a plugged-in pad; the tests add
 * widgets to that screen or open dialogs of their own. Send passes on input and then runs a few
 * frames, Pass runs frames alone, and Focus selects a control. Results are read from callbacks
 * that count or record, or from the state, texts and colours of the widgets. Time is simulated, so
 * the pauses are part of what is tested.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using AsyncTweens;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;
using Key = EngineLayer.Key;

namespace FOZ.UnitTests;

public sealed class WidgetTests : GameTest
{
    private readonly RectPlacement screen;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each one starts with its own screen. The
    /// pad is also plugged in for tests that go on to use another device.
    /// </summary>
    public WidgetTests()
    {
        ScreenStage.Prepare();
        screen = new SceneObject("Screen", isRect: true).Screen();
        Send("pad plug");
    }

    [Fact]
    public void APressTogglesATabOnceButNotUnderAPopup()
    {
        var tab = screen.Row("Tabs").Tab("Tab");
        int clicks = 0;
        tab.Clicked += () => clicks++;
        Focus(tab);
        Send("pad press south");
        Assert.Equal((true, 1), (tab.Selected, clicks));

        new PopupDialog("menu_loading", "menu_yes").Show();
        Pass(1f);
        // Called directly, since a press on the pad goes to whatever has the focus. The tab itself
        // has to refuse it while it is covered.
        tab.OnSubmit(new UiEvent());
        Assert.Equal((true, 1), (tab.Selected, clicks));
    }

    // The screen that was there before may still be rolling off when the dialog comes.
    [Theory]
    [InlineData(0f)]
    [InlineData(0.6f)]
    public void TheFirstPressOnTheLostSavesDialogOpensTheBackups(float coveredShare)
    {
        // Covers the right part of the screen: a share of 0.6 puts its left edge at 0.4, and a
        // share of 0 leaves it without any width.
        var cover = new SceneObject("Leaving", isRect: true).Screen(ScreenOrder.Loading).Shape("Cover", Color.White);
        cover.IsTarget = true;
        cover.Rect.AnchorMin = new Vector2(1f - coveredShare, 0f);
        cover.Rect.AnchorMax = Vector2.One;
        // Answers are appended, so a second one would make the text longer and fail the
        // comparison.
        string pressed = "";
        var dialog = new DatabaseLoadFailureMenu(new LossListener(answer => pressed += answer));
        dialog.SetLoss("trucks");
        dialog.Show();
        Pass(1f);
        EngineObject.DestroyNow(cover.SceneObject);
        Pass(1f);
        Send("pad press south");
        Assert.Equal(nameof(DatabaseLoadFailureMenu.IListener.LoadBackup), pressed);
    }

    // The garage, for example, comes below a message about the saves.
    [Fact]
    public void ClosingAMessageFocusesTheScreensFirstButton()
    {
        var popup = new PopupDialog("menu_loading", "menu_yes");
        popup.Show();
        Pass(1f);
        popup.SetActive(false); // for one frame it doesn't cover what has only just come
        int presses = 0;
        Open("Garage", ScreenOrder.Screen)
            .Button("Single event")
            .At(TextAlign.Left, 60f, 0f, 400f, 90f)
            .TakesFocus()
            .Clicked += () => presses++;
        // This button is on another screen and, unlike the one in the garage, isn't told to take
        // the focus. The press must not end up here.
        Open("Icons", ScreenOrder.Overlay).Button("Crates").At(TextAlign.TopRight, 60f, 60f, 300f, 90f);
        EngineLoop.Frame(0.02);
        popup.SetActive(true);
        Pass(1f);
        popup.Destroy();
        Pass(1f);
        Send("pad press south");
        Assert.Equal(1, presses);

        static RectPlacement Open(string name, int order)
        {
            var opened = new SceneObject(name, isRect: true).Screen(order);
            opened.SceneObject.AddComponent<FOZ.ControlFocus>();
            return opened;
        }
    }

    [Fact]
    public void LeftAndRightChangeTheValuesOfListRows()
    {
        var list = screen.Rows().Fill();
        // The starting values are set without invoking, and the callbacks are attached after them,
        // so what the test is told comes from the presses alone.
        list.SceneObject.SetActive(false); // as in a template, rows wake when they are whole
        var choice = list.content.ListRow();
        var slider = list.content.SliderRow();
        var toggle = list.content.ToggleRow();
        list.SceneObject.SetActive(true);
        (int Choice, float Slider, bool Toggle) told = default;
        choice.ListItems = [new("Low", 10), new("Middle", 20), new("High", 30)];
        choice.SetValue(10, invoke: false);
        slider.SetSliderValue(0.5f, invoke: false);
        toggle.ToggleState(false, invoke: false);
        choice.onValueChanged = value => told.Choice = value;
        // Rounding removes the small error of float steps, so that the result can be compared with
        // 0.6.
        slider.onValueChanged = value => told.Slider = MathF.Round(value, 2);
        toggle.onToggle = value => told.Toggle = value;
        Focus(list);
        // The step to the left wraps from Low to High and reports 30, which is the item's value
        // and not its position. The slider then goes from 0.5 to 0.6, and the toggle turns on.
        foreach (string way in (string[])["left", "down", "right", "down", "right"])
            Send("pad press dpad_" + way);
        Assert.Equal((30, 0.6f, true), told);
    }

    // Keys change the row that has the focus, which must also be the only one that is lit.
    [Fact]
    public void ASliderTakesTheFocusToItsRowAndKeepsItThere()
    {
        var list = screen.Rows().Fill();
        list.SceneObject.SetActive(false);
        var toggle = list.content.ToggleRow();
        var slider = list.content.SliderRow();
        list.SceneObject.SetActive(true);
        Focus(list);
        Pass(0.1f);
        Assert.Equal((true, false), Lit());
        DeviceScript.Send("mouse move " + At(slider.slider.Rect));
        Send("mouse down left"); // in the frame in which the mouse arrives
        Assert.Equal((false, true), Lit());
        // Drags over the toggle with the button held. Neither this nor the release there may take
        // the light from the slider.
        Send("mouse move " + At(toggle.displayText.Rect));
        Assert.Equal((false, true), Lit());
        Send("mouse up left");
        Assert.Equal((false, true), Lit());

        (bool, bool) Lit() => (IsLit(toggle), IsLit(slider));

        static bool IsLit(OptionsMenuRowComponent row) => row.TargetGraphic!.Color == ThemeColors.Accent;

        // The invariant culture writes a decimal point, whatever the machine's own culture would
        // use in the script.
        static string At(RectPlacement rect)
        {
            Vector2 middle = rect.GetScreenCentre();
            return string.Create(CultureInfo.InvariantCulture, $"{middle.X} {middle.Y}");
        }
    }

    // The row's value is dark, so it can only be read while the row is lit.
    [Fact]
    public void ARowStaysLitWhileItsArrowsAreClicked()
    {
        var list = screen.Rows().Fill();
        list.SceneObject.SetActive(false);
        var row = list.content.ListRow();
        list.SceneObject.SetActive(true);
        row.ListItems = [new("Low", 0), new("High", 1)];
        row.onValueChanged = static _ => { };
        Pass(0.1f);
        Vector2 arrow = row.rightArrowButton!.Rect.GetScreenCentre();
        Send(string.Create(CultureInfo.InvariantCulture, $"mouse move {arrow.X} {arrow.Y}"));
        // The pointer stays on the arrow for both clicks. With two items, the second click wraps
        // from High back to Low.
        foreach (string value in (string[])["High", "Low"])
        {
            Send("mouse down left");
            Send("mouse up left");
            Pass(0.5f);
            Assert.Equal(
                (value, ThemeColors.TextOnAccent, ThemeColors.Accent),
                (row.listText.Text, row.listText.Color, row.TargetGraphic!.Color)
            );
        }
    }

    [Theory]
    [InlineData("key press F1", "ENTER ESC SHIFT")]
    [InlineData("touch down 1 5 5", "SHIFT")] // the truck can't be driven by finger
    [InlineData("pad press left_stick", "")]
    public void KeyHintsAreShownOnlyToKeyboardUsers(string use, string keys)
    {
        // Only the third hint is made with isOnlyWay. It stays for touch, while ENTER and ESC go;
        // the pad hides all three.
        var footer = screen.Footer();
        footer.SelectHint();
        footer.Back();
        footer.Hint("controls_handbrake", ActionableType.RightBumper, [Key.Shift], isOnlyWay: true);
        string[] caps = ["ENTER", "ESC", "SHIFT"];
        Send("touch down 2 5 5"); // hides them
        Assert.Equal("SHIFT", Seen());
        Send("touch up 2 5 5");
        Send(use);
        Assert.Equal(keys, Seen());

        // Intersect keeps the order of the footer's texts and drops duplicates, so the result
        // doesn't follow the order in caps.
        string Seen() =>
            string.Join(
                ' ',
                screen.GetComponentsInChildren<UiText>().Where(IsSeen).Select(text => text.Text).Intersect(caps)
            );

        // A text is hidden if it or one of its ancestors has a group with an alpha of exactly 0.
        // Places without a group don't hide it, and neither does a group that is half faded.
        static bool IsSeen(UiText text) =>
            text
                .Placement.Traverse(place => place.Parent)
                .All(place => place.GetComponent<UiGroup>() is not { Alpha: 0f });
    }

    // A list that comes to rest shows the button for its new item when most of the frame is over.
    [Fact]
    public void AButtonThatAppearsLateInAFrameShowsItsKeyAtOnce()
    {
        SceneObject deeds = screen.Piece("Deeds").SceneObject;
        deeds.SetActive(false);
        var button = deeds.Rect!.Deed("Buy");
        screen.SceneObject.AddComponent<LateShelf>().deeds = deeds;
        // A single frame, in whose late step LateShelf shows the button. No later frame could add
        // a missing key before the check.
        EngineLoop.Frame(0.02);
        Assert.Contains("ENTER", button.GetComponentsInChildren<UiText>().Select(text => text.Text));
    }

    [Fact]
    public void KeyHintsFollowTheCurrentKeyboardLayout()
    {
        var button = screen.Footer().HintButton("controls_steer", ActionableType.None, Key.Q);
        Pass(0.1f);
        Assert.Contains("Q", Prints());
        // From here on, the Q key prints an A. The caption must follow what is printed, while the
        // button still answers to the key Q that it was made with.
        Send("key print Q A");
        Assert.Contains("A", Prints());
        int presses = 0;
        button.Clicked += () => presses++;
        Send("key press Q");
        Assert.Equal(1, presses);

        string[] Prints() => [.. button.GetComponentsInChildren<UiText>().Select(text => text.Text)];
    }

    [Theory]
    [InlineData("pad press east")]
    [InlineData("key press Escape")]
    public void BackAnswersOnlyTheTopmostQuestion(string press)
    {
        var answers = new List<string>();
        foreach (string name in (string[])["lower", "upper"])
        {
            // The first callback is the answer no, which is what Back gives. The names in the list
            // tell which of the two dialogs has answered.
            new YesNoConfirmDialog(
                "menu_loading",
                () => answers.Add(name + " no"),
                () => answers.Add(name + " yes")
            ).Show();
            Pass(1f);
        }

        Send(press);
        Assert.Equal(["upper no"], answers);
    }

    // Somebody hurries to the garage, and the question comes in between.
    [Theory]
    [InlineData("pad press east")]
    [InlineData("key press Escape")]
    public void RapidPressesOfBackDoNotAnswerAQuestion(string press)
    {
        int answers = 0;
        new YesNoConfirmDialog("records_lost_restore", () => answers++, () => { }).Show();
        // Send lasts a tenth of a second, so the presses go on for 1.5 s without a longer gap.
        // None of them may answer, neither early nor late in the run.
        for (int i = 0; i < 15; i++)
            Send(press);
        Assert.Equal(0, answers);
        // After this pause without input, a single press must count again.
        Pass(0.7f);
        Send(press);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void AQuestionReopenedWhileClosingStaysOpen()
    {
        int answers = 0;
        var question = new YesNoConfirmDialog("menu_loading", () => answers++, () => { });
        question.Show();
        Pass(1f);
        question.Hide();
        // Three frames, to catch the dialog while it is closing. The two seconds after it is shown
        // again leave time for a leftover of that closing to remove it, in which case Escape would
        // find no question.
        Pass(0.05f);
        question.Show();
        Pass(2f);
        Send("key press Escape");
        Assert.Equal(1, answers);
    }

    [Fact]
    public void AWaitingMessageIsReplacedByANewerOne()
    {
        var dropdown = new NotificationDropdown();
        dropdown.Popup("menu_loading", progress: false, animate: true);
        Pass(1f);
        // No frame runs between these two calls, so both come while the first message is up. The
        // later one must take the place of the waiting one and not queue behind it.
        dropdown.Popup("menu_no", progress: false, animate: true);
        dropdown.Popup("menu_yes", progress: false, animate: true);
        Pass(2f);
        Assert.Equal(
            Language.GetTranslation("menu_yes"),
            dropdown.rectTransform.GetComponentInChildren<UiText>()!.Text
        );
    }

    [Fact]
    public void AMessageDisappearsBeforeTheNextOneIsShown()
    {
        var dropdown = new NotificationDropdown();
        dropdown.Popup("menu_loading", progress: false, animate: true);
        Pass(1f);
        dropdown.Hide();
        Pass(0.1f); // it is still leaving
        dropdown.Popup("menu_yes", progress: false, animate: true);
        // Now 0.15 s have passed since Hide, and the old text must still stand: the new one may
        // not be put into a message that is on its way out.
        Pass(0.05f);
        Assert.Equal(Language.GetTranslation("menu_loading"), Shown());
        Pass(0.5f);
        Assert.Equal(Language.GetTranslation("menu_yes"), Shown());

        string Shown() => dropdown.rectTransform.GetComponentInChildren<UiText>()!.Text;
    }

    [Fact]
    public void AnArrowThatLeadsNowhereIsDimAlsoUnderThePointer()
    {
        var list = screen.Carousel().At(TextAlign.Center, 0f, 0f, 1200f, 400f);
        var (left, right) = list.Arrows();
        foreach (string name in (string[])["First", "Last"])
            list.content.Button(name).Sized(500f, 300f);
        Pass(0.1f);
        list.MoveTo(0, immediate: true);
        // No frame runs between a move and its check, so the arrows have to follow the position at
        // once.
        Assert.Equal((true, false), (IsDim(left), IsDim(right)));
        list.MoveRight();
        Assert.Equal((false, true), (IsDim(left), IsDim(right)));
        // At this point left can be used and right can't. IsDim looks at the alpha of the group,
        // whereas this compares the colour of the buttons themselves.
        Assert.NotEqual(ColorUnderPointer(left), ColorUnderPointer(right));

        static bool IsDim(UiButton arrow) => arrow.GetComponent<UiGroup>()!.Alpha < 1f;

        // Moves the mouse onto the arrow and waits half a second, so that the colour is read after
        // its change and not during it.
        Color ColorUnderPointer(UiButton arrow)
        {
            Vector2 middle = arrow.Rect.GetScreenCentre();
            Send(string.Create(CultureInfo.InvariantCulture, $"mouse move {middle.X} {middle.Y}"));
            Pass(0.5f);
            return arrow.TargetGraphic!.Color;
        }
    }

    [Fact]
    public void TheFirstTouchPressesAButtonThatMovesAsHintsDisappear()
    {
        var footer = screen.Footer();
        footer.SelectHint();
        BackButton back = footer.Back();
        int presses = 0;
        back.Clicked += () => presses++;
        Pass(0.5f);
        // Measured before the touch, because the hints then vanish and the button moves to the
        // left. The finger goes up at the old place, and that must still count as a press.
        Vector2 before = back.Rect.GetScreenCentre();
        string place = string.Create(CultureInfo.InvariantCulture, $"{before.X} {before.Y}");
        Send("touch down 1 " + place);
        Send("touch up 1 " + place);
        Assert.Equal(1, presses);
        // Makes sure that the button has moved at all; otherwise the press above would prove
        // nothing.
        Assert.True(back.Rect.GetScreenCentre().X < before.X, "Fingers need no hints.");
    }

    // A player who clicks to get past the logos may still be clicking when the page of languages opens.
    [Theory]
    [InlineData(1.5f, "641 361", "")] // a hand that clicks is not quite still
    [InlineData(1.5f, "660 360", nameof(SystemLanguage.Russian))]
    [InlineData(4f, "640 360", nameof(SystemLanguage.Russian))] // the player has waited for the page
    public void ClicksThatAreLeftOverFromTheLogosChooseNoLanguage(float pause, string place, string expected)
    {
        string chosen = "";
        var listener = new LanguageListener(language => chosen += language);
        Send("mouse move 640 360");
        Pass(4f);
        Send("mouse click left");
        // The pause is roughly the time between the two clicks. With 1.5 no frame runs here and
        // the page opens at once; with 4 it opens 2.5 s later. The remaining 1.5 s pass with the
        // page open.
        Pass(pause - 1.5f);
        new LanguageSelectMenu(GeneralSettings.SupportedLanguages, listener).SetActive(true);
        Pass(1.5f);
        Send("mouse move " + place);
        // After 1.5 s, a click one pixel away chooses nothing, while one 20 pixels away counts.
        // After 4 s, even the same place counts.
        Send("mouse click left");
        Assert.Equal(expected, chosen);
    }

    [Fact]
    public void AClickOnANotePressesNothingBelowIt()
    {
        int presses = 0;
        // The button is under the pointer for both clicks and just the note goes in between, so 0
        // and then 1 shows that the note has taken the first click.
        screen.Button("Exit").At(TextAlign.Center, 0f, 0f, 2400f, 1300f).Clicked += () => presses++;
        var note = new TutorialInfoDialog("tutorial_mystery_box", RectTransformAnchor.Center, TextBoxMode.Mini);
        note.SetActive(true);
        Pass(0.5f);
        Send("mouse move 640 360");
        Send("mouse click left");
        Assert.Equal(0, presses);
        note.Destroy();
        Send("mouse click left");
        Assert.Equal(1, presses);
    }

    [Fact]
    public void ATextFieldAcceptsTypingOnceSelectedByArrowKeys()
    {
        Send("pad unplug");
        var button = screen.Button("Back").At(TextAlign.Top, 0f, 100f, 400f, 90f);
        var field = screen.Field("").At(TextAlign.Top, 0f, 400f, 400f, 90f);
        Focus(button);
        // The up arrow must leave the field although text is being typed, and coming back must
        // keep what is there: ab and then c give abc.
        foreach (
            string step in (string[])
                ["key press DownArrow", "text ab", "key press UpArrow", "key press DownArrow", "text c"]
        )
            Send(step);
        Assert.Equal("abc", field.Text);
    }

    /// <summary>
    /// Hundredths are cut off and not rounded: 83,456 ms are 1 min 23.456 s and end in .45.
    /// Rounding 5,999,999 ms up would give 100 minutes, one digit more than the expected text has.
    /// </summary>
    [Theory]
    [InlineData(83_456, true, "01:23.45")]
    [InlineData(83_456, false, "83.45")]
    [InlineData(5_999_999, true, "99:59.99")]
    public void TheTimerShowsItsTime(long milliseconds, bool showsMinutes, string expected)
    {
        var timer = screen.Timer(showsMinutes: showsMinutes);
        timer.MilliSeconds = milliseconds;
        // The offset of a cell is its index in this string of signs, so 10 is the colon and 11 the
        // point. Inactive cells are left out.
        Assert.Equal(
            expected,
            string.Concat(
                timer
                    .Glyphs.Where(static cell => cell.SceneObject.Active)
                    .Select(static cell => "0123456789:.+-"[(int)cell.Offset])
            )
        );
    }

    [Fact]
    public void ATweenPassesHalfwayAndEndsAtItsTarget()
    {
        var piece = screen.Piece("Piece");
        var tween = Tween.Full(Tween.AnchoredPosition, piece, Vector2.Zero, new Vector2(100f, 0f), 1f);
        Pass(0.5f);
        Assert.InRange(piece.AnchoredPosition.X, 45f, 55f);
        // Together with the half second before, 1.1 s have passed. The tween of 1 s must be over
        // and stand at exactly 100, not beyond it.
        Pass(0.6f);
        Assert.Equal((true, 100f), (tween.IsCompletedSuccessfully, piece.AnchoredPosition.X));
    }

    /// <summary>
    /// Rounds up to whole frames: 0.05 s are 3 frames and 0.01 s would be 1, while zero or less
    /// runs none. Each frame counts as a sixtieth of a second, however long it really takes.
    /// </summary>
    private static void Pass(float seconds)
    {
        for (int frame = 0; frame < seconds * 60f; frame++)
            EngineLoop.Frame(1.0 / 60.0);
    }

    /// <summary>
    /// The six frames let the widgets act on the input. They also count in the timing of tests that
    /// send several inputs in a row.
    /// </summary>
    private static void Send(string text)
    {
        DeviceScript.Send(text);
        Pass(0.1f);
    }

    /// <summary>
    /// Gives new widgets a few frames before one is selected. No frame follows the selection, so
    /// tests let time pass or send input before they check its effect.
    /// </summary>
    private static void Focus(Selectable control)
    {
        Pass(0.1f);
        UiEvents.Current!.Select(control.SceneObject);
    }

    /// <summary>
    /// Turns its object on in the late step of a frame. The field starts as null, so it has to be
    /// set before the first frame runs.
    /// </summary>
    private sealed class LateShelf : Component
    {
        public SceneObject deeds = null!;

        protected override void OnLateFrame() => deeds.SetActive(true);
    }

    private sealed class LanguageListener(Action<SystemLanguage> choose) : LanguageSelectMenu.IListener
    {
        public void OnLanguageSelected(SystemLanguage language) => choose(language);
    }

    /// <summary>
    /// Each method passes on its own name, so the test can tell which answer the dialog has given.
    /// </summary>
    private sealed class LossListener(Action<string> answer) : DatabaseLoadFailureMenu.IListener
    {
        public void ReportAndClose() => answer(nameof(ReportAndClose));

        public void LoadBackup() => answer(nameof(LoadBackup));

        public void GoOn() => answer(nameof(GoOn));
    }
}
