/*
 * Checks that one press of a key, pad button, mouse button or finger has one effect in menus and
 * in the pause switch, at several frame rates and with time stopped. Small listeners take the
 * place of the game: PausableEvent swaps an event controller for a menu controller and back, and
 * Page notes its name when it is left. Send hands over a scripted event and then runs frames, or
 * none, so that a test decides which events fall into the same frame.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MenuControllerTests : HeadlessTest
{
    /// <summary>A minimal event with a pause menu.</summary>
    private sealed class PausableEvent : EventController.IEventTarget, MainMenuController.IListener
    {
        /// <summary>
        /// One action set serves every menu this event opens, so it outlives the menu controllers,
        /// which are made and destroyed with each pause.
        /// </summary>
        private readonly MainMenuActionSet menuActions = new();
        private readonly EventController controller;
        private MainMenuController? menu;

        public int Pauses,
            Resumes;

        public PausableEvent() => controller = new EventController(true, this);

        public void Pause()
        {
            Pauses++;
            Clock.TimeScale = 0f;
            // The two controllers take turns, since Escape means pause to one and back to the
            // other. If both listened, a single press could pause and resume at once.
            controller.IsEnabled = false;
            menu = new MainMenuController(true, this, menuActions);
        }

        public Task Back()
        {
            Resumes++;
            menu!.Destroy();
            Clock.TimeScale = 1f;
            controller.IsEnabled = true;
            return Task.CompletedTask;
        }

        public void SwitchCameras() { }

        public void TakeScreenshot() { }
    }

    private sealed class Page(string name, List<string> left) : MainMenuController.IListener
    {
        public MainMenuController? Below;
        /// <summary>
        /// The task that Back returns. While it is unfinished the page counts as still closing.
        /// </summary>
        public Task Result = Task.CompletedTask;
        public Action? OnLeave;

        public Task Back()
        {
            left.Add(name);
            OnLeave?.Invoke();
            // The page below is switched on in the middle of handling the press, which is the
            // moment when that same press could wrongly reach it too.
            if (Below is not null)
                Below.IsEnabled = true;
            return Result;
        }
    }

    public MenuControllerTests() => new SceneObject("Events").AddComponent<UiEvents>();

    /// <summary>
    /// With zero frames the event just waits, and shares the next frame with whatever is sent after
    /// it.
    /// </summary>
    private static void Send(string text, int frames = 4, double seconds = 0.02)
    {
        DeviceScript.Send(text);
        for (int i = 0; i < frames; i++)
            EngineLoop.Frame(seconds);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void EachPressEitherPausesOrResumes(int framesPerSecond)
    {
        var race = new PausableEvent();
        Send("pad plug");
        string[] ways =
        [
            "key press Escape",
            "key press Escape",
            "pad press start",
            "pad press east",
            "pad press start",
            "key press Escape",
        ];
        for (int i = 0; i < ways.Length * 5; i++)
        {
            // A tenth of a second passes for each press: 3, 6 or 14 frames.
            Send(ways[i % ways.Length], framesPerSecond / 10, 1.0 / framesPerSecond);
            // Even rounds pause and odd ones resume. After i = 0 the counts are (1, 0), after i =
            // 1 (1, 1) and after i = 2 (2, 1), so a press that did both or neither would be
            // noticed at once.
            Assert.Equal((i / 2 + 1, (i + 1) / 2), (race.Pauses, race.Resumes));
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void EachClickOrTapPressesAButtonOnceEvenWhilePaused(int framesPerSecond)
    {
        Theme.Register();
        UiEvents.Current!.SceneObject.AddComponent<CustomStandaloneInputModule>();
        var button = new SceneObject("Screen", isRect: true).Screen().Button("PAUSE");
        button.Rect.At(TextAlign.Center, 0f, 0f, 400f, 200f);
        int presses = 0;
        // Odd presses stop time and even ones start it again, so every second click is made while
        // the game stands still.
        button.Clicked += () => Clock.TimeScale = ++presses % 2 == 0 ? 1f : 0f;
        Send("mouse move 640 360");

        // The quick ones begin and end between two frames.
        string[][] ways =
        [
            ["mouse click left"],
            ["touch down 1 640 360", "touch up 1 640 360"],
            ["mouse down left", "mouse up left"],
        ];
        for (int i = 0; i < 24; i++)
        {
            // The first twelve rounds are the quick ones. Twelve is a multiple of both 2 and 3, so
            // each of the three ways is tried while paused and while running, at both speeds.
            bool isQuick = i < 12;
            foreach (string line in ways[i % ways.Length])
                Send(line, isQuick ? 0 : framesPerSecond / 10, 1.0 / framesPerSecond);
            for (int frame = 0; frame < framesPerSecond / 10; frame++)
                EngineLoop.Frame(1.0 / framesPerSecond);
            Assert.Equal(i + 1, presses);
        }
    }

    [Fact]
    public void OnePressOfBackLeavesOnlyOnePage()
    {
        var left = new List<string>();
        var actions = new MainMenuActionSet();
        var dialogPage = new Page("dialog", left);
        var dialog = new MainMenuController(true, dialogPage, actions); // first, so that it is also asked first in each tick
        dialogPage.Below = new MainMenuController(false, new Page("menu", left), actions);
        EngineLoop.Frame(0.02);
        Send("key press Escape");
        // Leaving the dialog has switched the menu on, but the press is used up and must not close
        // the menu as well.
        Assert.Equal(["dialog"], left);
        dialog.Destroy();
        Send("key press Escape");
        Assert.Equal(["dialog", "menu"], left);
    }

    [Theory]
    [InlineData("key press Return, key press Escape", "Buy")]
    [InlineData("key press Escape, key press Return", "menu")]
    [InlineData("key press B, key press Escape, key press B", "Buy")]
    [InlineData("pad press west, pad press east", "Buy")]
    [InlineData("pad press east, pad press west, key press B", "menu")]
    public void OnlyTheFirstOfTwoPressesInALongFrameCounts(string events, string expected)
    {
        Theme.Register();
        UiEvents.Current!.SceneObject.AddComponent<CustomStandaloneInputModule>();
        var buy = new SceneObject("Screen", isRect: true)
            .Screen()
            .Button<ButtonExtended>("BUY")
            .PressedBy(ActionableType.Action3, EngineLayer.Key.B);
        buy.Rect.At(TextAlign.Center, 0f, 0f, 400f, 200f);
        buy.Select();
        var pressed = new List<string>();
        buy.Clicked += () => pressed.Add("Buy");
        var actions = new MainMenuActionSet();
        var page = new Page("menu", pressed);
        var back = new MainMenuController(true, page, actions);
        // Leaving the page spends the press, so that the button cannot answer to another one from
        // the same frame.
        page.OnLeave = back.SpendPress;
        Send("pad plug", 20);
        // The pad is used once beforehand, so that the presses under test are not its very first
        // ones.
        if (events.StartsWith("pad", StringComparison.Ordinal))
            Send("pad press dpad_up");
        // No frame runs between these events, so all of them are found together in the one long
        // frame below, and their order is all that tells them apart.
        foreach (string line in events.Split(", "))
            DeviceScript.Send(line);
        EngineLoop.Frame(0.5);
        // Gives a second, late reaction time to show up before the list is compared.
        EngineLoop.Advance(0.2f);
        Assert.Equal([expected], pressed);
    }

    [Fact]
    public void BackIsIgnoredWhileAPageIsClosing()
    {
        var left = new List<string>();
        var leaving = new TaskCompletionSource();
        _ = new MainMenuController(true, new Page("menu", left) { Result = leaving.Task }, new MainMenuActionSet());
        EngineLoop.Frame(0.02);
        Send("key press Escape");
        // The task of the first Back is still open, so this press must be dropped, not saved up:
        // of the three presses only two may count.
        Send("key press Escape");
        Assert.Single(left);
        leaving.SetResult();
        Send("key press Escape");
        Assert.Equal(2, left.Count);
    }

    [Fact]
    public void PauseCameraAndScreenshotPressesRunInThatOrder()
    {
        var calls = new RecordedCalls();
        EventTouchController.IEventTouchControllerListener buttons = new EventTouchController(true, calls);
        Send("pad plug");
        // These two and the C key are seen together, as no frame runs in between. C is sent last
        // but expected second, so the order is the controller's own and not that of the input.
        buttons.TakeScreenshot.Value = buttons.Pause.Value = 1f;
        Send("key press C");
        Assert.Equal("pause cameras screenshot", calls.Take());
        // Released first, so that the F10 key alone is behind the next screenshot.
        buttons.TakeScreenshot.Value = buttons.Pause.Value = 0f;
        EngineLoop.Frame(0.02);
        Send("key press F10");
        Assert.Equal("screenshot", calls.Take());
    }
}
