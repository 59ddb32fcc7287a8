/*
 * Tests the link between pad buttons and controls on a screen with two buttons, back and buy, and
 * the pointer's clicks and hovering there. The constructor makes the icon pictures, adds the input
 * module and places the buttons. Add ties a control to an action and registers it with Actionables
 * under this test as owner. Tests then send device events through the engine loop, or ask
 * Actionables directly which control an action would press. Dispose takes the registered actions
 * out again.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Pictures;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The pictures of a pad's buttons beside controls, and clicks that take their time.</summary>
public sealed class PromptTests : UiTest, IActionable
{
    private sealed class SlowButton : UiButton, IPointerAsyncClickHandler, IBlockable
    {
        /// <summary>
        /// Null means that a click leaves nothing to wait for; a task keeps the button busy until
        /// it completes.
        /// </summary>
        public Task? Work;
        public int Clicks;

        public Navigation navigation => Navigation;
        public RectPlacement rectTransform => Rect;
        public Canvas canvas => GetComponentInParents<Canvas>()!;

        public Task? OnPointerClickAsync(PointerEvent eventData)
        {
            Clicks++;
            return Work;
        }
    }

    private sealed class HoverCounter : Component, IPointerHoverHandler
    {
        public int Hovers;

        public void OnPointerHover(PointerEvent eventData) => Hovers++;
    }

    private readonly SlowButton back,
        buy;

    public PromptTests()
    {
        // The icons have to be made before a test asks for them; HasIcon and GetIcon depend on
        // these pictures.
        Assert.Equal(5, new Workshop(Folders.Packages, [.. new ControllerIcons().Tasks]).Make());
        Events.SceneObject.AddComponent<CustomStandaloneInputModule>();
        back = Screen.Button<SlowButton>("Back");
        back.Rect.At(TextAlign.Center, 0f, 0f, 300f, 100f);
        buy = Screen.Button<SlowButton>("Buy");
        buy.Rect.At(TextAlign.Left, 100f, 0f, 300f, 100f);
        // Lets the new controls go through one frame before a test clicks on them.
        EngineLoop.Frame(0.01);
    }

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    string IActionable.Name => "Shop";

    IEnumerable<Actionable> IActionable.GetActionables() => [];

    /// <summary>
    /// Accepts any object, so a test may register and select whatever control it likes under this
    /// owner.
    /// </summary>
    bool IActionable.OwnsObject(SceneObject gameObject) => true;

    public override void Dispose()
    {
        // Done before the base class tears down, while the controls of these actions still exist.
        Actionables.RemoveActions(this);
        base.Dispose();
    }

    private Actionable Add(Selectable control, ActionableType action, int priority = 0, bool onlyWhenSelected = false)
    {
        var attribute = new ActionableAttribute(action, priority: priority, onlyShowOnObjectSelect: onlyWhenSelected);
        var actionable = control.ToActionable(
            this,
            attribute,
            Screen.SceneObject.GetComponentInParents<Canvas>()!,
            forceCanvasRefresh: true
        );
        Actionables.AddAction(actionable);
        return actionable;
    }

    /// <summary>
    /// An icon is a component somewhere below the control, so a control whose prompt is gone has
    /// none.
    /// </summary>
    private static bool HasIcon(Selectable control) =>
        control.SceneObject.GetComponentsInChildren<ControllerIcon>().Any();

    [Fact]
    public void ButtonsIgnoreClicksWhileAnotherIsStillWorking()
    {
        // The task stays open until SetResult, so the back button is still working when buy is
        // clicked, and that click is dropped rather than kept for later: buy ends with 1 click,
        // not 2.
        var work = new TaskCompletionSource();
        back.Work = work.Task;
        Click(back.Rect);
        Click(buy.Rect);
        Assert.Equal((1, 0), (back.Clicks, buy.Clicks));
        work.SetResult();
        // Gives the waiting code a frame to notice that the task is done; only then are clicks
        // taken again.
        EngineLoop.Frame(0.01);
        Click(buy.Rect);
        Assert.Equal((1, 1), (back.Clicks, buy.Clicks));
    }

    [Fact]
    public void AMotionlessPointerStillHovers()
    {
        var panel = Screen.Panel("Panel").At(TextAlign.Right, 100f, 0f, 300f, 100f);
        var counter = panel.SceneObject.AddComponent<HoverCounter>();
        EngineLoop.Frame(0.01);
        Play("mouse move " + At(panel));
        // Counted from here because the move itself may already have caused hovers. The two frames
        // after it bring no input, and each must add exactly one.
        int before = counter.Hovers;
        EngineLoop.Frame(0.01);
        EngineLoop.Frame(0.01);
        Assert.Equal(before + 2, counter.Hovers);
    }

    [Fact]
    public void IconsShowWhileAPadIsInUse()
    {
        Add(back, ActionableType.Cancel);
        Add(buy, ActionableType.Action3, onlyWhenSelected: true);
        DeviceScript.Send("pad plug");
        // It takes input from the pad, not just plugging it in, to make it the device in use.
        Play("pad press south", "pad press dpad_up");
        Assert.True(HasIcon(back));
        // Icons follow the control's state while the pad stays in use: disabling the button
        // removes its icon and enabling brings it back.
        back.FullyEnabled(false);
        Assert.False(HasIcon(back));
        back.FullyEnabled(true);
        Assert.True(HasIcon(back));
        // Keys make the keyboard the device in use, so the prompts go.
        Play("key press A", "key press Escape");
        Assert.False(HasIcon(back));
    }

    // A missing picture would also keep the prompts after it from changing.
    [Fact]
    public void EveryPadStyleHasAllButtonIcons()
    {
        foreach (var style in System.Enum.GetValues<InputDeviceStyle>())
        {
            var icons = Actionables.GetDeviceIconSet(new InputDevice(new PadOfStyle(style)))!;
            // Two styles have no pictures of their own and get the set for None; the others must
            // get a set of their own style.
            Assert.Equal(
                style is InputDeviceStyle.PlayStation2 or InputDeviceStyle.Nintendo ? InputDeviceStyle.None : style,
                icons.Style
            );
            foreach (var action in System.Enum.GetValues<ActionableType>())
                if (action != ActionableType.None)
                    Assert.Equal(128f, icons.GetIcon(action).Size.X);
        }
    }

    private sealed class PadOfStyle : DeviceProfile
    {
        public PadOfStyle(InputDeviceStyle style) => DeviceStyle = style;
    }

    /// <summary>
    /// Priority 2 wins over 1, but only while its control can be used; then the next one takes
    /// over. An action nobody registered gives null.
    /// </summary>
    [Fact]
    public void APadButtonPressesTheHighestPriorityUsableControl()
    {
        Add(back, ActionableType.Action3, priority: 2);
        Add(buy, ActionableType.Action3, priority: 1);
        Assert.Equal(back, Actionables.GetCurrentActionable(ActionableType.Action3));
        back.Interactable = false;
        Assert.Equal(buy, Actionables.GetCurrentActionable(ActionableType.Action3));
        Assert.Null(Actionables.GetCurrentActionable(ActionableType.Action4));

        // Another screen covers it.
        var other = new SceneObject("Other", isRect: true).Screen(order: 5);
        other.Panel("Cover");
        // The covering screen counts only after a frame has passed.
        EngineLoop.Frame(0.01);
        Assert.Null(Actionables.GetCurrentActionable(ActionableType.Action3));
    }

    // A long frame brings several presses at once.
    [Theory]
    [InlineData(PressEffect.Screen, 1, 0)]
    [InlineData(PressEffect.Value, 2, 1)]
    public void PadPressesAfterAScreenChangeInTheSameFrameAreIgnored(PressEffect effect, int buys, int ways)
    {
        Add(back, ActionableType.Action4);
        // West presses Action3, which is buy, and north presses Action4, which is back.
        Add(buy, ActionableType.Action3);
        (buy.Effect, back.Effect) = (effect, effect);
        Play("pad plug", "pad press dpad_up");
        // All three presses are queued before a frame runs. If buy changes the screen, the first
        // press takes effect and the other two are dropped, giving 1 and 0. If it only changes a
        // value, all three count, giving 2 and 1.
        foreach (string line in (string[])["pad press west", "pad press west", "pad press north"])
            DeviceScript.Send(line);
        EngineLoop.Frame(0.5);
        // More frames pass so that a press that was merely delayed would still be counted and fail
        // the test.
        EngineLoop.Advance(0.1f);
        Assert.Equal((buys, ways), (buy.Clicks, back.Clicks));
    }

    /// <summary>
    /// The back button is selected last, but the state stored for this owner still names buy,
    /// because back is registered for Cancel. The stored state is a path that ends in the object's
    /// name, and clearing it leaves null.
    /// </summary>
    [Fact]
    public void TheBackButtonIsNotRememberedAsTheSelection()
    {
        Add(back, ActionableType.Cancel);
        Actionables.UpdateCurrentSelection(buy.SceneObject);
        Actionables.UpdateCurrentSelection(back.SceneObject);
        Actionables.SetUIState(this);
        Assert.EndsWith("/" + buy.SceneObject.Name, Actionables.StateOf(this));
        Actionables.ClearSelectionState(this);
        Assert.Null(Actionables.StateOf(this));
    }
}
