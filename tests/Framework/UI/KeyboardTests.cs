/*
 * Opens the on-screen keyboard from a text field and checks what typing, closing and switching
 * devices do to the field. The constructor builds and selects that field, so the first A of a test
 * opens the keyboard instead of typing. Typed text gathers in the preview and reaches the field
 * when the keyboard closes, which AssertClosedWith checks together with the field being enabled
 * and selected again. The last test stands apart and covers a label that shrinks its text.
 */
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The on-screen keyboard, operated with a pad. It opens on "q".</summary>
public sealed class KeyboardTests : ScreenTest, MainMenuController.IListener
{
    private readonly AdvancedTextField field;
    private int backs;

    public KeyboardTests()
    {
        field = Screen.Field("Name your truck");
        field.Rect.At(TextAlign.TopLeft, 20f, 20f, 300f, 92f);
        EngineLoop.Frame(0.01);
        field.Select();
    }

    /// <summary>
    /// Searched for at each use, so it is null before opening and after closing; Preview may be
    /// read only while the keyboard is open.
    /// </summary>
    private static OnScreenKeyboardUI? Keyboard => SceneObject.FindFirst<OnScreenKeyboardUI>();
    private static string Preview => Keyboard!.PreviewField.Text;

    Task MainMenuController.IListener.Back()
    {
        backs++;
        return Task.CompletedTask;
    }

    private void AssertClosedWith(string text)
    {
        Assert.Null(Keyboard);
        Assert.Equal((text, true, true), (field.Text, field.Enabled, field.IsSelected));
    }

    /// <summary>
    /// X toggles caps lock, Y the page, L and R move the caret, B deletes before it and S closes.
    /// In "abcd" with "LB" the caret steps to before d, so c goes.
    /// </summary>
    [Theory]
    [InlineData("", "", "")] // the press that opens it types nothing
    [InlineData("", "XA X>A", "Qw")]
    [InlineData("", "X YA YA", "+Q")] // caps lock outlasts the other page
    [InlineData("", "YX vv>>A", "É")]
    [InlineData("abcd", "LB", "abd")]
    [InlineData("ab", "LLLB A RRR A", "qabq")] // the caret stops at both ends
    [InlineData("a😀", "LA RB", "aq")] // half a character is never left
    [InlineData("", ">>B L R X X Y Y A", "e")] // no shortcut takes the current key along
    [InlineData("", "<<^^A", "1")]
    [InlineData("Name your truck", "", "Name your truck")] // what the field suggests stays,
    [InlineData("Name your truck", "A", "q")] // or makes way for the player's own
    [InlineData("a", ">>>>vvv A ^A", "a b")] // from the wide space bar, back up the same column
    [InlineData("a", ">>>>vvv <A ^A", "aè")] // along the lowest row to the other page
    [InlineData("ab", ">>>>>>>>>>A", "a")] // a command can be walked to as well
    public void TextCanBeTypedWithAPad(string before, string buttons, string after)
    {
        field.Text = before;
        Pad("A");
        Assert.False(field.Enabled);
        Pad(buttons);
        Assert.Equal(before, field.Text);
        Pad("S");
        AssertClosedWith(after);
    }

    [Theory]
    [InlineData(SystemLanguage.Russian, "ёж", "ёж")]
    [InlineData(SystemLanguage.Arabic, "شبح", "شبح")]
    [InlineData(SystemLanguage.Hebrew, "שד 7", "שד 7")]
    [InlineData(SystemLanguage.Thai, "ที่", "ที่")]
    [InlineData(SystemLanguage.Korean, "ㄱㅗㅏㅇㅣㄹ ㅇㅓㅂㅅㅇㅓ", "과일 없어")]
    [InlineData(SystemLanguage.Korean, "ㅇㅏㄴㅈㅏㄱㅏㄱㅅㅏ", "안자각사")] // a last letter moves on to the next syllable, also where no font has both
    [InlineData(SystemLanguage.Japanese, "maddohoggu kyou shinnbunn", "まっどほっぐ きょう しんぶん")]
    public void TheKeyboardHasTheLettersOfThePlayersLanguage(SystemLanguage language, string keys, string text)
    {
        Language.Current = language;
        // Counts finished characters, not key presses: thirteen Korean keys give the five
        // characters of the first Korean text, under a limit of six.
        field.Limit = text.Length + 1; // a letter that joins another one needs no room
        Pad("A");
        // Single fails on a missing key and on a doubled one, so a layout needs exactly one key
        // for each of these letters.
        foreach (char letter in keys)
            Click(Keyboard!.Keys.Single(key => key.Typed == letter).Rect);
        Assert.Equal(text, Preview);
        Assert.False(Keyboard!.PreviewField.View!.LacksGlyphs);
    }

    [Fact]
    public void TheKeyboardShowsTheFieldsQuestionAsItsTitle()
    {
        field.Question = "popup_name_truck";
        Pad("A");
        Assert.Equal(Language.GetTranslation("popup_name_truck"), Keyboard!.Title.Text);
    }

    [Fact]
    public void TheDoneKeyClosesTheKeyboardWhichCanBeReopened()
    {
        // Opens, types q, then goes one row down and ten keys to the right, onto the key that
        // finishes. Reopening starts on q again, hence "qq".
        Pad("A A v>>>>>>>>>> A");
        AssertClosedWith("q");
        Pad("A A S");
        AssertClosedWith("qq");
    }

    [Theory]
    [InlineData("pad press start", true)]
    [InlineData("key press Return", false)] // players with a real keyboard go on typing
    public void FinishingByPadMovesTheFocusToTheSubmitButton(string end, bool goesOn)
    {
        var done = Screen.Button("Done").At(TextAlign.Bottom, 0f, 20f, 300f, 92f);
        field.TakenBy = done;
        // Ties the button to the text: while the field is empty the button cannot take the focus,
        // and closing leaves the field selected.
        field.ValueChanged += text => done.Interactable = text.Length > 0;
        done.Interactable = false;
        Pad("A S");
        AssertClosedWith("");
        Pad("A A");
        Play(end);
        Assert.Equal(("q", goesOn), (field.Text, done.IsSelected));
        Assert.Equal(!goesOn, field.IsSelected);
    }

    [Fact]
    public void RapidPadPressesDoNotOpenTheKeyboard()
    {
        field.SceneObject.AddComponent<HeldBack>().onlyFromPads = true;
        // The six presses span 1.25 seconds, longer than the 0.75 that suffices afterwards, so
        // presses during the wait have to prolong it.
        for (int i = 0; i < 6; i++)
        {
            Pad("A");
            EngineLoop.Advance(0.25f);
        }
        Assert.Null(Keyboard);
        EngineLoop.Advance(0.5f);
        Pad("A");
        Assert.Equal("", Preview);
    }

    [Fact]
    public void OnlyAPadOpensTheKeyboard()
    {
        InputManagerInitializer.InitializeController();
        Pad("X"); // the pad was in use before
        Play("touch down 1 " + At(field.Rect), "touch up 1 " + At(field.Rect));
        Pad("X");
        Click(field.Rect);
        Play("text Ann", "key press Return", "key press Return");
        Assert.Null(Keyboard);
        Assert.True(field.IsFocused);

        Pad("A");
        Assert.Equal("Ann", Preview);
    }

    /// <summary>
    /// A limit of 0 means none. With 5, "abcd" takes one q and refuses the second; a whole number
    /// refuses q and takes the 1 above it.
    /// </summary>
    [Theory]
    [InlineData(5, FieldContent.Any, "abcd", "AA", "abcdq")]
    [InlineData(0, FieldContent.WholeNumber, "", "A ^A", "1")]
    [InlineData(0, FieldContent.Any, "", "A YA", "q")] // the field's own check refuses "+"
    public void TheKeyboardObeysTheFieldsRules(
        int limit,
        FieldContent content,
        string before,
        string buttons,
        string after
    )
    {
        field.Limit = limit;
        field.Content = content;
        field.Text = before;
        field.SceneObject.AddComponent<InputValidator>();
        Pad("A" + buttons + "S");
        AssertClosedWith(after);
    }

    [Fact]
    public void APasswordStaysHidden()
    {
        field.Content = FieldContent.Password;
        field.Text = "abc";
        Pad("A");
        Assert.Equal("•••", Keyboard!.PreviewField.View!.Text);
    }

    [Fact]
    public void OverlappingButtonPressesAreAllTyped()
    {
        Pad("A");
        // Keys act when pressed, not when let go: q is typed although the pad has moved on before
        // south is released, and start closes while south is still down.
        Play("pad down south", "pad press dpad_right", "pad up south"); // moves on before letting go
        Play("pad down west", "pad down south", "pad up west", "pad down start", "pad up south", "pad up start");
        AssertClosedWith("qW");
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(0f)]
    public void HoldingDeleteKeepsDeleting(float timeScale)
    {
        Clock.TimeScale = timeScale;
        field.Text = "0123456789";
        Pad("A");
        Play("pad down east");
        // Holding for 0.65 seconds deletes 9, 8 and 7, also with the time scale at 0, so the
        // repeat must not run on scaled time; the second after the release deletes nothing.
        EngineLoop.Advance(0.65f);
        Play("pad up east");
        EngineLoop.Advance(1f);
        Pad("A");
        Assert.Equal("0123456q", Preview);
    }

    [Fact]
    public void DeletingWithThePadDoesNotCloseTheMenu()
    {
        _ = new MainMenuController(true, this);
        // B is used up by the open keyboard, deleting the q, and goes to the menu only once the
        // keyboard is closed.
        Pad("A A B S");
        Assert.Equal(0, backs);
        Pad("B");
        Assert.Equal(1, backs);
    }

    [Fact]
    public void TypingContinuesOnOtherDevicesWhenThePadIsUnplugged()
    {
        Pad("A A");
        Play("pad unplug", "key press B", "text b", "key press Escape");
        Click(Keyboard!.Keys.Single(key => key.Name == "z").Rect);
        Play("mouse move 5 5", "mouse click left", "text !"); // beside everything
        Play("pad plug");
        // The click made z the current key, so one step to the right gives x.
        Pad(">A");
        Play("key press Return");
        AssertClosedWith("qbz!x");
    }

    [Theory]
    [InlineData("pad press start", "key press Shift")]
    [InlineData("key press Return")]
    public void TypingOnARealKeyboardContinuesAfterThePadsText(params string[] way)
    {
        Pad("A A");
        Play([.. way, "text b"]);
        AssertClosedWith("qb");
    }

    [Fact]
    public void TheFieldKeepsItsTextWhenTheKeyboardIsDestroyed()
    {
        Pad("A A");
        EngineObject.Destroy(Keyboard!.SceneObject);
        EngineLoop.Frame(0.01);
        AssertClosedWith("q");
    }

    [Fact]
    public void TheKeyboardClosesWhenItsFieldIsDestroyed()
    {
        Pad("A");
        EngineObject.Destroy(field.SceneObject);
        EngineLoop.Advance(0.1f);
        Assert.Null(Keyboard);
        Assert.Null(Actionables.GetCurrentActionable(ActionableType.Options));
    }

    [Fact]
    public void EachPadPromptSitsOnItsKeyAndOneKeyIsHighlighted()
    {
        Pad("A >v B");
        EngineLoop.Advance(1f);
        var ui = Keyboard!;
        UiButton[] keys = [ui.BackSpace, ui.Enter, ui.CapsLock, ui.Symbols, ui.Left, ui.Right];
        var icons = ui.GetComponentsInChildren<ControllerIcon>().Select(icon => icon.SceneObject.Rect!.GetWorldRect());
        // Compares in order: icon i must have both corners inside keys[i], and Single fails if an
        // icon lies on two keys or on none.
        Assert.Equal(
            keys,
            icons.Select(icon =>
                keys.Single(key => key.Rect.ContainsScreenPoint(icon.Min) && key.Rect.ContainsScreenPoint(icon.Max))
            )
        );
        // The group may list a button more than once, which would trip Single without Distinct.
        // The moves > and v led from q over w to s.
        Assert.Equal(
            "s",
            ui.ControllerGroup.buttons.Distinct().Single(key => key.TargetGraphic!.Color == ThemeColors.Accent).Name
        );
        Assert.DoesNotContain(ui.GetComponentsInChildren<UiText>(), text => text.Text.Contains("#NoKey#"));

        // An open keyboard left alone for a second must not allocate a byte on this thread, so
        // code that runs in each frame may not create objects.
        long before = System.GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(1f);
        Assert.Equal(0, System.GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void TheMouseSelectsAKeyOnlyWhenItMoves()
    {
        Play("mouse move 640 360");
        Pad("A A");
        // The resting pointer did not take the selection, so A typed q; moving onto m does take
        // it.
        Play("mouse move " + At(Keyboard!.Keys.Single(key => key.Name == "m").Rect));
        Pad("A S");
        AssertClosedWith("qm");
    }

    [Theory]
    [InlineData(20, 20f)]
    [InlineData(5, 40f)]
    [InlineData(0, 40f)]
    public void ALongTextShrinks(int length, float size)
    {
        // Above the limit the size is 40 * 10 / length, so 20 characters give 20. Starting with
        // forty characters shows that the size is taken from the first value and not from a
        // shrunken one.
        var label = Screen.Label(new string('x', 40), 40f);
        label.SceneObject.AddComponent<TextLimiter>().characterLimit = 10;
        EngineLoop.Frame(0.01);
        label.Text = new string('x', length);
        EngineLoop.Frame(0.01);
        Assert.Equal(size, label.FontSize);
    }
}
