/*
 * Tests how mouse, touch, keyboard and pad reach the controls of a screen: buttons, popups,
 * sliders, lists, text fields and toggles. Play feeds in device events written as text lines, At
 * turns a rectangle into the coordinates such a line needs, and Click presses a place. The
 * constructor gives each test a column of three buttons that add their names to heard when
 * clicked, so that list shows which presses got through and in what order. New or moved controls
 * need a frame before their rectangles can be aimed at, which is why many tests run
 * EngineLoop.Frame after building something.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class InteractionTests : UiTest
{
    /// <summary>
    /// Filled by click handlers only, so an empty list proves that no press got through.
    /// </summary>
    private readonly List<string> heard = [];
    private readonly UiButton[] buttons;

    public InteractionTests()
    {
        var column = Screen.Column("Column").At(TextAlign.Center, 0f, 0f, 600f, 600f);
        buttons = new[] { "First", "Second", "Third" }
            .Select(name =>
            {
                var button = column.Button(name);
                button.Clicked += () => heard.Add(name);
                return button;
            })
            .ToArray();
        // Lays out the column, so that the buttons have their places before a test aims at them.
        EngineLoop.Frame(0.01);
    }

    [Fact]
    public void ButtonsCanBePressedWithEveryDevice()
    {
        Click(buttons[1].Rect);
        Play("touch down 0 " + At(buttons[2].Rect), "touch up 0 " + At(buttons[2].Rect));
        // The touch left the focus on Third, so two steps up lead to First. From there one step
        // down on the pad leads to Second.
        Play("key press UpArrow", "key press UpArrow", "key press Return");
        Play("pad plug", "pad press dpad_down", "pad press south");
        Assert.Equal(["Second", "Third", "First", "Second"], heard);
    }

    [Theory]
    [InlineData(CanvasMode.Camera)]
    [InlineData(CanvasMode.World)]
    public void ScreensInTheWorldAreClickedWhereTheyAppear(CanvasMode mode)
    {
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.Placement.SetPose(new Vector3(30f, 5f, -8f), Rotations.Euler(10f, 70f, 0f));
        var canvas = Screen.GetComponent<Canvas>()!;
        canvas.Mode = mode;
        canvas.Camera = camera;
        // In Camera mode the canvas hangs 4 units in front of the camera and moves with it, so
        // only World mode needs a pose of its own below.
        canvas.PlaneDistance = 4f;
        if (mode == CanvasMode.World)
        {
            // One canvas unit would otherwise be one world unit. At this scale 1000 of them span 2
            // units, which fits into the view from 6 units away.
            Screen.LocalScale = new Vector3(0.002f);
            Screen.Position = camera.ViewportToWorld(new Vector3(0.4f, 0.6f, 6f));
            // Turned 30 degrees away from the camera, so a click is only right if it is cast onto
            // the slanted plane.
            Screen.Rotation = camera.Placement.Rotation * Rotations.Euler(0f, 30f, 0f);
        }
        EngineLoop.Frame(0.01);
        Vector3 seen = camera.WorldToScreen(buttons[1].Rect.Position);
        // The invariant culture keeps a decimal point in the event line, even where the system
        // writes a comma.
        Play(System.FormattableString.Invariant($"mouse move {seen.X} {seen.Y}"), "mouse click left");
        Assert.Equal(["Second"], heard);
        if (mode == CanvasMode.Camera)
            Assert.Equal(640f, camera.WorldToScreen(Screen.Position).X, 0.5f);
    }

    [Fact]
    public void TheDeveloperOverlayBlocksClicksOnTheGameBelow()
    {
        DevOverlay.Visible = true;
        try
        {
            var panel = Screen.GetComponent<Canvas>()!.SceneObject.AddComponent<DevPanel>();
            // The point (640, 360) lies inside the panel's area, which spans 600 to 900 across and
            // 300 to 600 down. The panel must count the click and the buttons must not hear it.
            Play("mouse move 640 360", "mouse click left");
            Assert.Equal(1, panel.Clicks);
            Assert.Empty(heard);
        }
        finally
        {
            // Visible is static, so it would stay on for later tests if an assertion failed before
            // this.
            DevOverlay.Visible = false;
        }
    }

    private sealed class DevPanel : Component
    {
        public int Clicks { get; private set; }

        protected override void OnDevDraw()
        {
            DevOverlay.BeginArea(new Rect(600f, 300f, 300f, 300f));
            DevOverlay.Label("Above");
            if (DevOverlay.Button("Press me"))
                Clicks++;
            DevOverlay.EndArea();
        }
    }

    [Fact]
    public void APressReleasedElsewhereIsNotAClick()
    {
        // Press and release fall on different buttons, so neither is clicked. The second is still
        // highlighted, because the mouse now rests on it.
        Play(
            "mouse move " + At(buttons[0].Rect),
            "mouse down left",
            "mouse move " + At(buttons[1].Rect),
            "mouse up left"
        );
        Assert.Empty(heard);
        Assert.Equal(SelectableState.Highlighted, buttons[1].State);
    }

    [Fact]
    public void DisabledOrCoveredButtonsCannotBePressed()
    {
        buttons[0].Interactable = false;
        Click(buttons[0].Rect);
        // The group overrules its members: the second button's own Interactable is still true, yet
        // its State becomes Disabled.
        Screen.GetComponent<UiGroup>()!.Interactable = false;
        Click(buttons[1].Rect);
        Assert.Equal(SelectableState.Disabled, buttons[1].State);
        Screen.GetComponent<UiGroup>()!.Interactable = true;

        var popup = Theme.Popup("TITLE", "Message", ("YES", () => heard.Add("Yes")), ("NO", null));
        EngineLoop.Frame(0.01);
        Click(buttons[1].Rect);
        Play("key press Return", "key press Return"); // the click has taken the focus away; the first press only brings it back
        // None of the clicks so far may have reached a button of the screen, neither while it was
        // disabled nor while the popup covered it. "Yes" is left out because it comes from the
        // popup itself.
        Assert.Equal([], heard.Where(name => name != "Yes"));
        Assert.False(popup.Exists());
        // With the popup gone, the same click gets through. Only the last entry is compared, as
        // "Yes" stands before it.
        Click(buttons[1].Rect);
        Assert.Equal("Second", heard[^1]);
    }

    [Fact]
    public void APopupIsCancelledByPadAndGivesTheFocusBack()
    {
        // This focus is what the popup must give back when it closes.
        buttons[1].Select();
        Theme.Popup("TITLE", "Message", ("YES", () => heard.Add("Yes")), ("NO", () => heard.Add("No")));
        Play("pad plug", "pad press dpad_up");
        // Six presses 0.2 seconds apart are all ignored, the last about a second after the popup
        // opened. The one that counts comes after 0.8 seconds without a press: 0.2 from the last
        // round and 0.6 below.
        for (int i = 0; i < 6; i++)
        {
            Play("pad press east"); // meant for what was there before the popup
            EngineLoop.Advance(0.2f);
        }
        Assert.Empty(heard);
        EngineLoop.Advance(0.6f);
        Play("pad press east");
        Assert.Equal(["No"], heard);
        Assert.True(buttons[1].IsSelected);
    }

    [Fact]
    public void TheFocusFollowsTheMouseExceptWhileTyping()
    {
        Play("mouse move " + At(buttons[0].Rect), "key press DownArrow");
        Assert.True(buttons[1].IsSelected); // down from the button under the mouse
        var field = Screen.Field("Name");
        field.Rect.At(TextAlign.Top, 0f, 0f, 500f, 92f);
        EngineLoop.Frame(0.01);
        Click(field.Rect);
        // Hovering would select the third button, as it does elsewhere, but the field has the
        // focus for typing and must keep it.
        Play("mouse move " + At(buttons[2].Rect));
        Assert.True(field.IsFocused);
    }

    [Fact]
    public void ACustomInputModuleReplacesTheDefaultOne()
    {
        // The module sits on the same object as the event system and takes over from the default
        // one. Its Process handles no input, so the click below leads nowhere.
        var module = Events.SceneObject.AddComponent<SilentModule>();
        Click(buttons[0].Rect);
        Assert.Empty(heard);
        // Read after the click, since frames run for the click would count as well. Then 0.1
        // seconds make 6 frames at 60 a second, with one Process call in each.
        int before = module.Frames;
        EngineLoop.Advance(0.1f);
        Assert.Equal(before + 6, module.Frames);
    }

    private sealed class SilentModule : UiInputModule
    {
        public int Frames { get; private set; }

        public override void Process() => Frames++;
    }

    [Fact]
    public void TheFocusSkipsDisabledButtons()
    {
        buttons[1].Interactable = false;
        buttons[0].Select();
        Play("key press DownArrow");
        // One step down from First passes over the disabled Second and lands on Third. First must
        // also drop its selected look.
        Assert.True(buttons[2].IsSelected);
        Assert.Equal(SelectableState.Normal, buttons[0].State);
    }

    [Fact]
    public void AHeldKeyMovesOnceThenRepeats()
    {
        var moves = new SceneObject("Counter", isRect: true).AddComponent<MoveCounter>();
        // Moves go to the selected object, so the counter needs the focus to hear them.
        Events.Select(moves.SceneObject);
        Play("key down DownArrow");
        // After 0.4 seconds only the first move has happened. Another 0.5 seconds bring the
        // repeats, three to five of them, for a total of 4 to 6.
        EngineLoop.Advance(0.4f);
        Assert.Equal(1, moves.Count);
        EngineLoop.Advance(0.5f);
        Assert.InRange(moves.Count, 4, 6);
        Play("key up DownArrow");
    }

    [Fact]
    public void ComponentsAreToldWhenTheyScrollInOrOutOfView()
    {
        var list = Screen.List("List");
        ((RectPlacement)list.Placement).At(TextAlign.Left, 0f, 0f, 500f, 500f);
        SightCounter? last = null;
        // Twenty rows of 100 in a list 500 high: the last one starts far below the visible part,
        // and the loop leaves it in last.
        for (int i = 0; i < 20; i++)
            last = list.Content!.Shape("Row", Color.White)
                .Rect.Sized(0f, 100f)
                .SceneObject.AddComponent<SightCounter>();
        EngineLoop.Frame(0.01);
        Assert.Equal((0, 0), (last!.Came, last.Left));
        // Zero is the end of the list and One its beginning. So the last row comes into view here
        // and leaves it again two lines on, which makes one call of each kind.
        list.NormalizedPosition = Vector2.Zero;
        EngineLoop.Frame(0.01);
        list.NormalizedPosition = Vector2.One;
        EngineLoop.Frame(0.01);
        Assert.Equal((1, 1), (last.Came, last.Left));
        list.NormalizedPosition = Vector2.Zero;
        EngineLoop.Frame(0.01);
        // Hiding the graphic counts as leaving the view, too. No frame runs before the assertion,
        // so the call must come at once.
        last.GetComponent<Graphic>()!.Enabled = false;
        Assert.Equal((2, 2), (last.Came, last.Left));
    }

    private sealed class SightCounter : Component
    {
        public int Came { get; private set; }
        public int Left { get; private set; }

        protected override void OnSeen() => Came++;

        protected override void OnUnseen() => Left++;
    }

    private sealed class MoveCounter : Component, IMoveHandler
    {
        public int Count { get; private set; }

        public void OnMove(MoveEvent move) => Count++;
    }

    [Fact]
    public void ASliderFollowsTheDragAndReportsOnlyChanges()
    {
        var slider = Screen.Pressable<UiSlider>("Volume", out var look).At(TextAlign.Top, 0f, 0f, 900f, 92f);
        slider.Rect.Piece("Track").At(TextAlign.Right, 190f, 0f, 310f, 20f).Track(slider, look);
        slider.Min = 0f;
        slider.Max = 10f;
        slider.IsWhole = true;
        // Sets the start without raising ValueChanged. The handler would otherwise hear of values
        // that no player chose.
        slider.SetSilently(5f);
        var values = new List<float>();
        slider.ValueChanged += values.Add;
        EngineLoop.Frame(0.01);
        var track = (RectPlacement)slider.HandleRect!.Parent!;
        // The canvas has two units to a pixel here, so half the width in units is the whole width
        // in pixels.
        float width = track.Rect.Width * 0.5f; // in pixels
        // The handle starts in the middle, at 5. A fifth of the track is 2 of the 10 steps, which
        // gives 7. The next move, to 0.21, would be 7.1 and rounds to 7 again, so nothing more is
        // reported.
        Play(
            "mouse move " + At(slider.HandleRect),
            "mouse down left",
            "mouse move " + At(track, width * 0.2f),
            "mouse move " + At(track, width * 0.21f),
            "mouse up left"
        );
        Assert.Equal([7f], values);
        // The 3 is missing from values because it was set silently. The key then takes one whole
        // step, from 3 to 2.
        slider.SetSilently(3f);
        Play("key press LeftArrow");
        Assert.Equal([7f, 2f], values);
    }

    [Fact]
    public void AListScrollsByDragAndToTheSelectedRow()
    {
        var list = Screen.List("List");
        ((RectPlacement)list.Placement).At(TextAlign.Left, 0f, 0f, 500f, 500f);
        var rows = Enumerable
            .Range(0, 20)
            .Select(i =>
            {
                var row = list.Content!.Button("Row " + i);
                row.Clicked += () => heard.Add("Row");
                return row;
            })
            .ToArray();
        EngineLoop.Frame(0.01);
        Assert.Equal(1f, list.NormalizedPosition.Y, 0.01f);

        Play("touch down 0 " + At(rows[2].Rect), "touch move 0 100 500", "touch move 0 100 600", "touch up 0 100 600");
        // The finger went up the screen and the content went with it, showing rows further down.
        Assert.True(list.Content!.AnchoredPosition.Y > 100f);
        Assert.Empty(heard); // the drag was not meant for the row

        // Selecting a row out of sight scrolls it into view within the second that follows. For
        // the last row that means the end of the list, position 0.
        rows[19].Select();
        EngineLoop.Advance(1f);
        Assert.Equal(0f, list.NormalizedPosition.Y, 0.02f);

        Play("mouse move " + At(rows[19].Rect)); // the mouse stays there
        // Six steps up from row 19 lead to row 13. The list scrolls under the resting mouse
        // meanwhile, and the rows passing below it must not take the focus.
        for (int i = 0; i < 6; i++)
            Play("key press UpArrow");
        EngineLoop.Advance(1f);
        Assert.True(rows[13].IsSelected);
        // The list scrolls back only as far as row 13 needs: off the end, but not beyond the
        // middle.
        Assert.InRange(list.NormalizedPosition.Y, 0.05f, 0.5f);
    }

    [Fact]
    public void TheMouseMovesTheFocusOnAnIdleScreen()
    {
        buttons[0].Select();
        // A second without input lets the screen come to rest. The move after it must still be
        // noticed.
        EngineLoop.Advance(1f);
        Play("mouse move " + At(buttons[1].Rect));
        Assert.True(buttons[1].IsSelected);
    }

    [Fact]
    public void ATextFieldAppliesItsLimitAndValidation()
    {
        var field = Screen.Field("Name");
        field.Rect.At(TextAlign.Top, 0f, 0f, 500f, 92f);
        field.Limit = 6;
        // Returning '\0' drops a character, so "maxe" becomes "MAE". The separate accent goes
        // through unchanged.
        field.Validate = (text, at, c) => c == 'x' ? '\0' : char.ToUpperInvariant(c);
        string? submitted = null;
        field.Submitted += text => submitted = text;
        EngineLoop.Frame(0.01);
        Play("text lost"); // nobody listens yet
        Click(field.Rect);
        // The left arrow steps over E and its accent together, so "b" lands before the E and
        // Backspace takes it out again. The limit counts the accent as a character of its own: M,
        // A, E and the accent make four, which leaves room for only 1 and 2 out of "12345".
        Play(
            "text maxe\u0301",
            "key press LeftArrow",
            "text b",
            "key press Backspace",
            "key press End",
            "text 12345",
            "key press Return"
        );
        Assert.Equal("MAE\u030112", submitted);
        Assert.True(field.IsFocused); // until the screen that wanted the text closes
    }

    /// <summary>
    /// A line that ends in a space gets the field's place added below. The mouse needs none, as
    /// Click has already left it there.
    /// </summary>
    [Theory]
    [InlineData("mouse click left")]
    [InlineData("touch down 0 ", "touch up 0 ")]
    public void TwoQuickClicksOrTapsSelectTheText(params string[] click)
    {
        var field = Screen.Field("Name");
        field.Rect.At(TextAlign.Top, 0f, 0f, 500f, 92f);
        EngineLoop.Frame(0.01);
        string place = At(field.Rect);
        Click(field.Rect);
        Play("text abc");
        // Keeps the click that gave the field its focus from counting as the first of the two.
        EngineLoop.Advance(1f);
        for (int i = 0; i < 2; i++)
            Play([.. click.Select(line => line.EndsWith(' ') ? line + place : line)]);
        // Typing replaces the selection, so "d" alone remains only if all of "abc" was selected.
        Play("text d");
        Assert.Equal("d", field.Text);
    }

    [Fact]
    public void TheCaretFollowsArrowsAndPointerInHebrew()
    {
        var field = Screen.Field("Name");
        field.Rect.At(TextAlign.Top, 0f, 0f, 500f, 92f);
        EngineLoop.Frame(0.01);
        Click(field.Rect);
        // Hebrew runs to the left, so the right arrow goes back one letter and "1" lands before
        // the last one.
        Play("text אבג", "key press RightArrow", "text 1"); // the end is at the left
        Assert.Equal("אב1ג", field.Text);
        // Home is at the right end. The left arrow then goes forward past the first letter, and
        // "2" follows it.
        Play("key press Home", "key press LeftArrow", "text 2");
        Assert.Equal("א2ב1ג", field.Text);
        EngineLoop.Advance(1f); // or two clicks would be a double click
        // Far left is the end of the text, where "3" is added. The click on the right further down
        // puts "4" at the start.
        Play("mouse move " + At(field.Rect, -116f), "mouse click left", "text 3");
        EngineLoop.Advance(1f);
        Play("mouse move " + At(field.Rect, 100f), "mouse click left", "text 4");
        Assert.Equal("4א2ב1ג3", field.Text);
    }

    [Theory]
    [InlineData("abc", -116f, 116f)]
    [InlineData("abc", 116f, -116f)]
    [InlineData("אבג", 116f, -116f)]
    public void ADragSelectsTextFromWhereItBegan(string word, float from, float to)
    {
        var field = Screen.Field("Name");
        field.Rect.At(TextAlign.Top, 0f, 0f, 500f, 92f);
        EngineLoop.Frame(0.01);
        Click(field.Rect);
        // The arrow moves the caret between the last two letters. A selection that began at the
        // caret and not where the mouse went down would leave letters behind, and "d" would not
        // stand alone.
        Play("text " + word, "key press LeftArrow");
        EngineLoop.Advance(1f);
        Play(
            "mouse move " + At(field.Rect, from),
            "mouse down left",
            "mouse move " + At(field.Rect, to),
            "mouse up left",
            "text d"
        );
        Assert.Equal("d", field.Text);
    }

    [Fact]
    public void ACopiedControlWorksIndependently()
    {
        var toggle = Screen.Pressable<UiToggle>("Toggle", out _).At(TextAlign.Top, 0f, 0f, 600f, 92f);
        toggle.Rect.Label("Original");
        toggle.CheckMark = toggle.Rect.Icon(Icon.Check);
        // The copy's CheckMark must point to the copy's own icon. If it still pointed to the first
        // toggle's, the tints checked below would come out wrong.
        var copy = toggle.SceneObject.Copy(Screen).GetComponent<UiToggle>()!;
        copy.Rect.At(TextAlign.Top, 0f, 200f, 600f, 92f);
        EngineLoop.Frame(0.01);
        Click(copy.Rect);
        // Gives the check mark time to fade in fully before its alpha is compared with 1.
        EngineLoop.Advance(0.3f);
        Assert.True(copy.IsOn);
        Assert.False(toggle.IsOn);
        Assert.Equal("Original", copy.GetComponentInChildren<UiText>()!.Text);
        Assert.Equal(1f, copy.CheckMark!.Tint.a);
        Assert.Equal(0f, toggle.CheckMark!.Tint.a);
    }

    [Fact]
    public void AScreenAtRestAndAChangingNumberLeaveNoGarbage()
    {
        Screen.Field("Name");
        foreach (string row in (string[])["One", "Two", "Three"])
            Screen.List("List").Content!.Button(row).With(Icon.Truck);
        Theme.Popup("TITLE", "Message", ("YES", null), ("NO", null));
        var speed = Screen.Heading("000");
        Play("mouse move " + At(buttons[0].Rect));
        EngineLoop.Advance(1f);
        System.Span<char> digits = stackalloc char[8];
        long before = 0;
        // The first 100 frames warm up and are not measured. The other 200 show a different number
        // each time and must not allocate a single byte on this thread.
        for (int i = 0; i < 300; i++)
        {
            if (i == 100)
                before = System.GC.GetAllocatedBytesForCurrentThread(); // all digits have been seen by now
            (i * 7 % 1000).TryFormat(digits, out int length);
            // Passes the digits as a span from the stack, because making a string for each number
            // would itself be garbage.
            speed.SetText(digits[..length]);
            EngineLoop.Frame(1.0 / 60.0);
        }
        Assert.Equal(0, System.GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
