/*
 * Plays scripted mouse, touch, key and pad input against a button held back by its price, and
 * records what gets bought. Presses that follow each other quickly must buy nothing, while one
 * after a pause of 0.7 seconds must count. The tests also cover what starts the wait anew: a
 * changed price, clicks elsewhere, a message on top and a new screen.
 */
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>A button that spends cash, below its price, on a screen that the player has reached by hammering.</summary>
public sealed class HeldBackTests : UiTest
{
    private readonly UiText price;
    private readonly UiButton buy;
    /// <summary>
    /// Gets the price shown at each click, followed by a space, so "100 " means exactly one
    /// purchase at 100.
    /// </summary>
    private string bought = "";

    public HeldBackTests()
    {
        Events.SceneObject.AddComponent<GameInputModule>();
        Play("pad plug");
        price = Screen.Label("100").At(TextAlign.Top, 0f, 0f, 400f, 90f);
        // The button lies in the centre, where the scripts point with 640 360. Passing the price
        // makes a change of its text hold the button back again.
        buy = Screen.Button("Buy").At(TextAlign.Center, 0f, 0f, 400f, 90f).HeldBack(price);
        buy.Clicked += () => bought += price.Text + " ";
    }

    [Theory]
    [InlineData("mouse move 640 360\nmouse click left", 0.2f)]
    [InlineData("mouse move 640 360\nmouse click left", 0.5f)]
    [InlineData("touch down 1 640 360\ntouch up 1 640 360", 0.2f)]
    [InlineData("touch down 1 640 360\ntouch up 1 640 360", 0.2f, "touch down 2 100 100")] // a second finger stays there
    [InlineData("key press Return", 0.5f)]
    [InlineData("key press KeypadEnter", 0.2f)]
    [InlineData("pad press south", 0.2f)]
    public void RapidPressesBuyNothingUntilThePlayerPauses(
        string press,
        float pause,
        string before = "mouse move 640 360"
    )
    {
        Play(before);
        Hammer();
        Assert.Equal("", bought);
        EngineLoop.Advance(0.7f);
        // The first press buys after the pause, and quick ones after it may buy too, so only the
        // beginning is compared.
        Hammer(); // the first of these was meant
        Assert.StartsWith("100 ", bought, System.StringComparison.Ordinal);

        bought = "";
        // Stands for the next offer. Presses still meant for the old price must not pay the new
        // one.
        price.Text = "900";
        Hammer();
        Assert.Equal("", bought);
        EngineLoop.Advance(0.7f);
        Press();
        Assert.Equal("900 ", bought);

        void Hammer()
        {
            for (int i = 0; i < 6; i++)
            {
                Press();
                EngineLoop.Advance(pause);
            }
        }

        void Press()
        {
            // Keys and the pad act on the selected button, unlike the mouse and touch, which need
            // a position.
            buy.Select();
            Play(press.Split('\n'));
        }
    }

    [Fact]
    public void ClicksNearbyOrAMessageOnTopAlsoHoldTheButtonBack()
    {
        for (int i = 0; i < 6; i++)
        {
            Play("mouse move 100 100", "mouse click left");
            EngineLoop.Advance(0.3f);
        }
        // This click comes 0.3 seconds after the last one beside the button, which is too soon.
        Play("mouse move 640 360", "mouse click left");
        Assert.Equal("", bought);

        EngineLoop.Advance(0.7f);
        var message = new SceneObject("Message", isRect: true).Screen(ScreenOrder.Popup);
        message.Panel("Panel");
        // The message stays for longer than the usual pause, so the wait has to start when it goes
        // and not when it came.
        EngineLoop.Advance(1f);
        EngineObject.DestroyNow(message.SceneObject);
        Play("mouse click left");
        Assert.Equal("", bought);
        EngineLoop.Advance(0.7f);
        Play("mouse click left");
        Assert.Equal("100 ", bought);
    }

    [Fact]
    public void AClickForThePreviousScreenChangesNoRowOfAList()
    {
        var list = Screen.Piece("List").At(TextAlign.Top, 0f, 0f, 800f, 400f).Rows();
        // One component on the list holds back all the rows in it, including this one, which is
        // added later.
        list.SceneObject.AddComponent<HeldBack>();
        var row = list.content.ButtonRow("options_credits");
        int opened = 0;
        row.Clicked += () => opened++;
        EngineLoop.Advance(0.3f);
        Click(row.Rect);
        Assert.Equal(0, opened);
        EngineLoop.Advance(0.7f);
        Click(row.Rect);
        Assert.Equal(1, opened);
    }

    [Theory]
    [InlineData("mouse click left")]
    [InlineData("key press Return")]
    [InlineData("pad press south")]
    public void RapidPressesInLongFramesBuyNothing(string press)
    {
        buy.Select();
        DeviceScript.Send("mouse move 640 360");
        for (int i = 0; i < 30; i++)
        {
            // Three presses fall between two frames. Each frame lasts as long as a sufficient
            // pause, but the presses never stopped, so its length must not count as one.
            if (i % 3 == 0)
                EngineLoop.Frame(0.7);
            DeviceScript.Send(press);
        }
        Assert.Equal("", bought);
    }

    // Where each frame takes half a second, players must not have to wait for many of them.
    [Fact]
    public void ADeliberatePressBuysImmediatelyOnASlowMachine()
    {
        DeviceScript.Send("mouse move 640 360");
        // Two seconds pass in only four frames, and the click then gets just two more to take
        // effect.
        for (int i = 0; i < 4; i++)
            EngineLoop.Frame(0.5);
        DeviceScript.Send("mouse click left");
        for (int i = 0; i < 2; i++)
            EngineLoop.Frame(0.5);
        Assert.Equal("100 ", bought);
    }
}
