/*
 * Tests which of several presses count when they arrive within one long frame or before a change
 * could be seen. DeviceScript.Send queues events without running a frame, and the next
 * EngineLoop.Frame handles all that has gathered. PlayAtOnce does both for a whole list of events,
 * while other tests send and step by themselves to place a press between two frames. The buttons
 * add their names to heard, and their Effect decides what may still follow a press in the same
 * frame.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>While something loads, all that a player presses within half a second comes in one frame.</summary>
public sealed class LongFrameTests : UiTest
{
    private readonly List<string> heard = [];
    private readonly Dictionary<string, UiButton> buttons;

    public LongFrameTests()
    {
        var column = Screen.Column("Column").At(TextAlign.Center, 0f, 0f, 600f, 800f);
        buttons = new[] { "Race", "Shop", "Next", "Louder" }.ToDictionary(
            name => name,
            UiButton (name) =>
            {
                var button = column.Button(name);
                button.Clicked += () => heard.Add(name);
                return button;
            }
        );
        // After a View button only the same button may be pressed again, and a Value button leaves
        // the others free. The two buttons without an Effect set here let nothing more through in
        // that frame.
        buttons["Next"].Effect = PressEffect.View;
        buttons["Louder"].Effect = PressEffect.Value;
        // Keyboard and pad events start from here, so one step down leads to Shop, two to Next and
        // three to Louder.
        buttons["Race"].Select();
        DeviceScript.Send("pad plug");
        EngineLoop.Frame(0.01);
        EngineLoop.Frame(0.01);
    }

    /// <summary>"@Shop" stands for a button's place.</summary>
    private void PlayAtOnce(string events)
    {
        foreach (string line in events.Split(", "))
        {
            string[] parts = line.Split('@');
            string place = parts.Length > 1 ? At(buttons[parts[1]].Rect) : "";
            // "click " is shorthand for two events, a move to the place and a click there.
            DeviceScript.Send(parts[0] == "click " ? "mouse move " + place : parts[0] + place);
            if (parts[0] == "click ")
                DeviceScript.Send("mouse click left");
        }
        // A single frame of half a second takes in all that was sent above.
        EngineLoop.Frame(0.5);
        EngineLoop.Advance(0.1f); // nothing comes later
    }

    [Theory]
    [InlineData("click @Race, mouse move @Shop", "Race")]
    [InlineData("mouse move @Race, mouse down left, mouse move @Shop, mouse up left", "")]
    [InlineData("mouse move @Race, mouse down left, window leave, window return, mouse up left", "")] // a message that came and went
    [InlineData("touch down 0 @Race, window leave, window return, touch up 0 @Race, click @Shop", "Shop")]
    [InlineData("click @Race, click @Shop", "Race")] // after the first click, the race would have begun
    [InlineData("click @Louder, click @Louder, click @Louder, click @Shop, click @Louder", "Louder Louder Louder Shop")]
    [InlineData("click @Next, click @Next, click @Shop, click @Next", "Next Next Next")] // nobody has seen yet what the shop sells now
    [InlineData("key press DownArrow, key press Return", "Shop")]
    [InlineData("key press DownArrow, key press DownArrow, key press Return", "Next")]
    [InlineData("key press Return, key press DownArrow, key press Return", "Race")]
    [InlineData(
        "key press DownArrow, key press DownArrow, key press DownArrow, key press KeypadEnter, key press UpArrow, key press Return",
        "Louder Next"
    )]
    [InlineData("pad press dpad_down, pad press south, pad press dpad_down, pad press south", "Shop")]
    [InlineData("pad axis lefty 1, pad axis lefty 0, pad press south", "Shop")]
    [InlineData("pad stick 0.72 0.69, pad stick 0.25 0.24, pad press south", "Race")] // to the right, where nothing is, and let go
    [InlineData("touch down 0 @Shop, touch up 0 @Shop, touch down 0 @Race, touch up 0 @Race", "Shop")]
    [InlineData("touch down 0 @Louder, touch up 0 @Louder, touch down 0 @Louder, touch up 0 @Louder", "Louder Louder")]
    [InlineData("key press Return, click @Shop, pad press south", "Race")] // whichever device comes after
    [InlineData("click @Shop, key press Return", "Shop")]
    public void EachPressActsOnWhatThePlayerSaw(string events, string pressed)
    {
        // For example, three steps down and KeypadEnter press Louder. As that is a Value button,
        // the step up and Return still count and press Next.
        PlayAtOnce(events);
        Assert.Equal(pressed, string.Join(' ', heard));
    }

    [Fact]
    public void MovesAfterAChoiceInTheSameFrameAreIgnored()
    {
        PlayAtOnce("key press Return, key press DownArrow");
        // Return has already chosen Race, so the step down in the same frame must leave the focus
        // there.
        Assert.True(buttons["Race"].IsSelected);
    }

    // The frame that makes a screen may be long, too: what was pressed meanwhile was meant for the one before.
    [Theory]
    [InlineData("key press Return")]
    [InlineData("pad press south")]
    [InlineData("key press DownArrow")]
    public void ANewScreenIgnoresPressesMadeBeforeItWasVisible(string press)
    {
        UiButton? yes = null;
        buttons["Race"].Clicked += () =>
        {
            var question = new SceneObject("Question", isRect: true).Screen(order: 5);
            yes = question.Button("Yes");
            yes.Rect.At(TextAlign.Center, 0f, 0f, 600f, 100f);
            question.Button("No").Rect.At(TextAlign.Center, 0f, 200f, 600f, 100f);
            yes.Clicked += () => heard.Add("Yes");
            // Gives the new screen a focus at once. A Return that slipped through would press Yes,
            // and a DownArrow would move on to No.
            yes.Select();
        };
        DeviceScript.Send("key press Return");
        EngineLoop.Frame(0.5);
        // Sent after the frame that built the question but before another has been shown, so the
        // player cannot have meant the new screen.
        DeviceScript.Send(press);
        EngineLoop.Frame(0.5);
        EngineLoop.Frame(0.01);
        Assert.Equal(["Race"], heard);
        Assert.True(yes!.IsSelected);
        // By now the question has been visible, and the same key works.
        Play("key press Return");
        Assert.Equal(["Race", "Yes"], heard);
    }

    // The frame that changes the picture may itself be long.
    [Theory]
    [InlineData("Next", "Shop", "Next")]
    [InlineData("Next", "Next", "Next Next")]
    [InlineData("Louder", "Shop", "Louder Shop")]
    [InlineData("Race", "Shop", "Race Shop")] // it led nowhere else after all
    public void AClickCannotChooseSomethingNotYetShown(string first, string second, string pressed)
    {
        // Unlike in PlayAtOnce, each click has a long frame of its own. Next changes the view, so
        // a click on Shop right after it is dropped, while a second one on Next still counts.
        foreach (string name in (string[])[first, second])
        {
            DeviceScript.Send("mouse move " + At(buttons[name].Rect));
            DeviceScript.Send("mouse click left");
            EngineLoop.Frame(0.5);
        }
        EngineLoop.Frame(0.5);
        Assert.Equal(pressed, string.Join(' ', heard));
        // Once the picture has settled, Shop can be clicked in each case, so the refusal was not
        // lasting.
        PlayAtOnce("click @Shop");
        Assert.Equal(pressed + " Shop", string.Join(' ', heard));
    }

    // The finer the display, the more pixels a finger may slip by without meaning a drag.
    [Theory]
    [InlineData(720, 8, true)]
    [InlineData(720, 13, false)]
    [InlineData(1440, 13, true)]
    [InlineData(1440, 40, false)]
    public void ATouchThatMovesTooFarIsADragNotATap(int linesOfDisplay, int pixels, bool isTap)
    {
        // NativeMode is static, hence the null target. Only the display's number of lines changes
        // here.
        typeof(DeviceInfo)
            .GetProperty(nameof(DeviceInfo.NativeMode))!
            .SetValue(null, new DisplayMode(2560, linesOfDisplay, 60f));
        var list = Screen.List("List");
        ((RectPlacement)list.Placement).At(TextAlign.Left, 0f, 0f, 500f, 500f);
        for (int i = 0; i < 20; i++)
            list.Content!.Button("Row").Clicked += () => heard.Add("Row");
        EngineLoop.Frame(0.01);
        foreach (string line in (string[])["down 0 100 400", $"move 0 100 {400 + pixels}", $"up 0 100 {400 + pixels}"])
            DeviceScript.Send("touch " + line);
        EngineLoop.Frame(0.5);
        // A tap presses exactly one row, and a drag presses none.
        Assert.Equal(isTap, heard.Count == 1);
    }
}
