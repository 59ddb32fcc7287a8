/*
 * Checks the helpers for placing, fading, blocking and navigating screen elements by building
 * small screens in code and reading back the results. Elements hang below the Screen that UiTest
 * supplies, or below a second canvas with a higher order where one screen must cover another.
 * Changes take effect as the engine loop is driven by hand, so tests advance it between setting
 * something up and asking about it. Timings, positions and sizes are chosen so that the expected
 * values can be worked out on paper.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ScreenHelperTests : UiTest
{
    /// <summary>
    /// Exposes the members that IBlockable asks for by passing on what UiButton has. The canvas is
    /// also looked up among inactive parents, so it is found while a screen is switched off.
    /// </summary>
    private sealed class Choice : UiButton, IBlockable
    {
        public Navigation navigation => Navigation;
        public RectPlacement rectTransform => Rect;
        public Canvas canvas => SceneObject.GetComponentInParents<Canvas>(includeInactive: true)!;
    }

    /// <summary>
    /// Creates a child whose position counts from the middle of its parent, with y upwards. It is
    /// centred first, because size and position are then set relative to those anchors.
    /// </summary>
    private static RectPlacement Element(
        RectPlacement parent,
        float x = 0f,
        float y = 0f,
        float width = 200f,
        float height = 100f
    )
    {
        var rect = new SceneObject("element", isRect: true).Rect!;
        rect.AffixToAndCenter(parent);
        rect.SizeDelta = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        return rect;
    }

    /// <summary>
    /// The image gives the button something a pointer ray can hit; Element alone creates a bare
    /// rectangle.
    /// </summary>
    private static Choice Button(RectPlacement parent, float x, float y)
    {
        RectPlacement rect = Element(parent, x, y);
        rect.SceneObject.AddComponent<UiImage>();
        return rect.SceneObject.AddComponent<Choice>();
    }

    /// <summary>
    /// Makes a separate root canvas instead of a child of Screen, so that its order alone decides
    /// what it covers. Its own hit tester lets its graphics take part in raycasts.
    /// </summary>
    private RectPlacement SecondScreen(int order)
    {
        var canvas = new SceneObject("popup", isRect: true).AddComponent<Canvas>();
        canvas.Order = order;
        canvas.SceneObject.AddComponent<CanvasHitTester>();
        return canvas.Rect;
    }

    [Fact]
    public void ElementsAreFittedIntoTheirParents()
    {
        RectPlacement parent = Element(Screen, width: 1000f, height: 500f),
            child = Element(parent);
        // Negative margins shrink the child: 1000 by 500 less 20 on each of the four sides leaves
        // 960 by 460.
        child.AffixToAndFill(parent, -20f, -20f, -20f, -20f);
        Assert.Equal(new Vector2(960f, 460f), child.Rect.Size);
        // The order is left, right, top, bottom, and positive values point outwards. Left 10 and
        // bottom 40 therefore become an OffsetMin of (-10, -40), right 20 and top 30 an OffsetMax
        // of (20, 30).
        child.SetOffsets(10f, 20f, 30f, 40f);
        Assert.Equal((new Vector2(-10f, -40f), new Vector2(20f, 30f)), (child.OffsetMin, child.OffsetMax));

        child.AffixToAndCenter(parent);
        // With a turned rectangle, moving the pivot to a corner has to be made up for along the
        // rotated axes, or the world bounds would shift.
        child.LocalRotation = Rotations.Euler(0f, 0f, 30f);
        Rect before = child.GetWorldRect();
        child.SetPivot(Vector2.Zero);
        Assert.True(
            Vector2.Distance(before.Min, child.GetWorldRect().Min) < 0.01f
                && Vector2.Distance(before.Max, child.GetWorldRect().Max) < 0.01f
        );
    }

    [Theory]
    [InlineData(1f, 1f, RectTransformAnchor.TopRight)]
    [InlineData(0f, 0.5f, RectTransformAnchor.Left)]
    [InlineData(0.5f, 0f, RectTransformAnchor.Bottom)]
    [InlineData(0.3f, 0.7f, RectTransformAnchor.Center)] // none of the nine
    public void AnchorsAreRecognised(float x, float y, RectTransformAnchor expected)
    {
        RectPlacement child = Element(Element(Screen, width: 640f, height: 360f));
        // Both anchors share one point, which alone decides the result; the anchored position set
        // next must not influence it.
        child.AnchorMin = child.AnchorMax = new Vector2(x, y);
        child.AnchoredPosition = new Vector2(5f, -7f);
        Assert.Equal(expected, child.GetAnchor());
        // The inverse mirrors both axes, so Left at (0, 0.5) gives (1, 0.5). The last row is left
        // out because its point, (0.3, 0.7), is not the one Center stands for.
        if (expected != RectTransformAnchor.Center)
            Assert.Equal(Vector2.One - new Vector2(x, y), expected.GetInverseAnchor());
    }

    [Fact]
    public void DisabledButtonsAreDimmedWithTheirLabels()
    {
        Choice button = Button(Screen, 0f, 0f);
        button.TargetGraphic = button.GetComponent<UiImage>();
        var text = Element(button.Rect).SceneObject.AddComponent<UiText>();
        // The second argument is the alpha of the graphic when enabled. Disabling multiplies by
        // 0.4, which gives 0.5 * 0.4 = 0.2 for the image and 1 * 0.4 = 0.4 for the label.
        button.FullyEnabled(false, 0.5f);
        Assert.Equal(
            (0.2f, 0.4f, false),
            (button.TargetGraphic!.Alpha, text.Alpha, button.IsEnabledActiveAndInteractable())
        );
        button.FullyEnabled(true, 0.5f);
        Assert.Equal(
            (0.5f, 1f, true),
            (button.TargetGraphic!.Alpha, text.Alpha, button.IsEnabledActiveAndInteractable())
        );
    }

    /// <summary>
    /// With the time scale at zero, a fade that counted game time would never leave its starting
    /// value.
    /// </summary>
    [Fact]
    public void FadesGoOnInAPause()
    {
        Clock.TimeScale = 0f;
        var group = Screen.SceneObject.AddComponent<UiGroup>();
        group.alphaPulse(0.1f, 0f, 0.5f, Ease.Linear, 1f);
        // The pulse falls to 0 in 0.1 s and rises to 0.5 in another 0.1 s. After 0.12 s it is 0.02
        // s into the rise, at about 0.1; the range leaves room for the length of a frame.
        EngineLoop.Advance(0.12f);
        Assert.InRange(group.Alpha, 0f, 0.2f);
        EngineLoop.Advance(0.15f);
        Assert.Equal(0.5f, group.Alpha);
        // Jumps to 0 at once and runs back to the alpha the group had before the call, here 0.5.
        group.alphaFrom(0.1f, 0f, Ease.Linear);
        Assert.Equal(0f, group.Alpha);
        EngineLoop.Advance(0.15f);
        Assert.Equal(0.5f, group.Alpha);
        Clock.TimeScale = 1f;
    }

    [Fact]
    public void ColourTweensWorkOnACopy()
    {
        // The colours are passed as values, so the result has to be read from the Target of the
        // run.
        TweenRun there = Color.Black.colorTo(0.2f, Color.Red, Ease.Linear),
            back = Color.Red.alphaFrom(0.4f, 0f, Ease.Linear);
        // After 0.1 s the first tween is halfway through its 0.2 s, the second a quarter through
        // its 0.4 s.
        EngineLoop.Frame(0.1);
        Assert.Equal((new Color(0.5f, 0f, 0f), Color.Red.WithAlpha(0.25f)), ((Color)there.Target, (Color)back.Target));
    }

    [Fact]
    public void TheStoppingPositionOfAListIsPredicted()
    {
        var view = Element(Screen).SceneObject.AddComponent<UiScrollView>();
        // Without limits to the movement, only the deceleration decides where the content stops.
        view.Movement = ScrollMovement.Unrestricted;
        view.Content = Element(view.SceneObject.Rect!, height: 5000f);
        Assert.Equal(view.Content.AnchoredPosition, view.PredictStoppingPosition());
        view.Velocity = new Vector2(0f, 900f);
        Vector2 predicted = view.PredictStoppingPosition();
        // Eight seconds are enough for the content to come to rest. The comparison rounds to whole
        // units, since stepping frame by frame differs slightly from the prediction.
        for (int i = 0; i < 400; i++)
            EngineLoop.Frame(0.02);
        Assert.Equal(predicted.Y, view.Content.AnchoredPosition.Y, 0);
        view.Velocity = new Vector2(0f, 900f);
        // At a rate of 1 the speed does not drop, so no stopping point exists and the current
        // position is returned.
        view.DecelerationRate = 1f;
        Assert.Equal(view.Content.AnchoredPosition, view.PredictStoppingPosition()); // it never rests
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void InputIsDisabledUntilTheLastTaskEnds(bool firstEndsFirst)
    {
        TaskCompletionSource first = new(),
            second = new();
        // A task that is already complete must not switch input off, not even until the next
        // frame.
        Events.DisableUntilTaskCompletes(Task.CompletedTask);
        Assert.True(Events.Enabled);
        Events.DisableUntilTaskCompletes(first.Task);
        // Two tasks overlap, and the first to end fails. A failure counts as an end, but input
        // stays off until the other task has ended too, whichever was added first.
        Events.DisableUntilTaskCompletes(second.Task);
        (firstEndsFirst ? first : second).SetException(new TimeoutException());
        EngineLoop.Advance(0.1f);
        Assert.False(Events.Enabled);
        (firstEndsFirst ? second : first).SetResult();
        EngineLoop.Advance(0.1f);
        Assert.True(Events.Enabled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // fails after it has waited for something
    public void AFailingClickHandlerIsLogged(bool atOnce)
    {
        var answer = new TaskCompletionSource();
        // The task either has failed before it is handed over or fails while being waited for;
        // both ways must log the error once and give input back.
        if (atOnce)
            answer.SetException(new TimeoutException("the button"));
        var logged = new List<string>();
        EngineLog.MessageLogged += Note;
        Events.DisableUntilTaskCompletes(answer.Task);
        if (!atOnce)
            answer.SetException(new TimeoutException("the button"));
        EngineLoop.Advance(0.1f);
        // Unsubscribed before the assertions, so that a failing one does not leave the handler
        // attached.
        EngineLog.MessageLogged -= Note;
        Assert.Equal(["TimeoutException: the button"], logged);
        Assert.True(Events.Enabled);

        void Note(LogKind kind, string message, string trace)
        {
            if (kind >= LogKind.Error)
                logged.Add(message);
        }
    }

    [Fact]
    public void APopupBlocksTheButtonsBelowIt()
    {
        Choice button = Button(Screen, 0f, 0f);
        Element(button.Rect).SceneObject.AddComponent<UiImage>(); // its own label doesn't cover it
        EngineLoop.Frame(0.02);
        Assert.False(button.IsBlocked(true));

        RectPlacement popup = SecondScreen(order: 100);
        var panel = Element(popup).SceneObject.AddComponent<UiImage>();
        // A frame has to pass after each change before rays see the new state of the canvases.
        EngineLoop.Frame(0.02);
        Assert.True(button.IsBlocked(true));
        Assert.Equal(
            (panel, 100),
            (
                GraphicsUtility.Raycast(button.Rect.Position).graphic,
                GraphicsUtility.Raycast(button.Rect.Position).sortingOrder
            )
        );

        // A group that lets the pointer through makes its graphics transparent to the check,
        // although the panel is still drawn on top.
        popup.SceneObject.AddComponent<UiGroup>().BlocksPointer = false;
        EngineLoop.Frame(0.02);
        Assert.False(button.IsBlocked(true));
        // The argument decides whether a button without navigation counts as blocked: true takes
        // navigation into account, false asks only whether the button is covered or switched off.
        button.SetNavigationMode(NavigationMode.None);
        Assert.Equal((true, false), (button.IsBlocked(true), button.IsBlocked(false)));
        button.canvas.Enabled = false;
        Assert.True(button.IsBlocked(false));
    }

    [Fact]
    public void ItemsScrolledOutOfViewCanStillBeReached()
    {
        RectPlacement window = Element(Screen, height: 300f);
        window.SceneObject.AddComponent<UiClip>();
        // The window shows 150 units above and below its middle. The second button spans -450 to
        // -350, so it is clipped completely, but must still be found for a list to scroll to it.
        Choice shown = Button(window, 0f, 0f),
            hidden = Button(window, 0f, -400f);
        EngineLoop.Frame(0.02);
        Assert.Same(hidden, shown.FindSelectableUnblocked(new Vector2(0f, -1f)));
    }

    [Fact]
    public void ButtonsOnACameraCanvasAreNotTakenForBlocked()
    {
        var canvas = Screen.GetComponent<Canvas>()!;
        canvas.Mode = CanvasMode.Camera;
        canvas.Camera = new SceneObject("camera").AddComponent<SceneCamera>();
        // Placed away from the middle, where a wrong conversion between canvas and screen would
        // not cancel out.
        Choice button = Button(Screen, -500f, -300f);
        EngineLoop.Frame(0.02);
        Assert.False(button.IsBlocked(true));
    }

    [Fact]
    public void ARaycastHitsTheGraphicOnTheTopmostScreen()
    {
        Graphic Image(RectPlacement parent) => Element(parent).SceneObject.AddComponent<UiImage>();
        Graphic back = Image(Screen),
            front = Image(Screen),
            popup = Image(SecondScreen(order: 100));
        EngineLoop.Frame(0.02);
        // Neither the order of the list nor a null entry matters: the canvas order comes first,
        // then the later sibling within one canvas. Graphics not listed are ignored, so the next
        // call finds front although popup covers it.
        Assert.Same(popup, GraphicsUtility.Raycast(back.Rect.Position, [back, popup, null, front]).graphic);
        Assert.Same(front, GraphicsUtility.Raycast(back.Rect.Position, [front, back]).graphic);
        Assert.False(GraphicsUtility.Raycast(Vector3.Zero, [front, back]).isValid);
    }

    [Fact]
    public void APadMovesTheFocusToTheNearestControlAhead()
    {
        Choice start = Button(Screen, 0f, 0f),
            below = Button(Screen, 0f, -150f),
            farBelow = Button(Screen, 0f, -300f);
        Choice aside = Button(Screen, 260f, -120f),
            left = Button(Screen, -900f, 40f);
        EngineLoop.Frame(0.02);
        Assert.Same(below, start.FindSelectableUnblocked(new Vector2(0f, -1f)));
        Assert.Same(left, start.FindSelectableUnblocked(new Vector2(-1f, 0f)));
        Assert.Same(aside, start.FindSelectableUnblocked(new Vector2(1f, 0f)));
        // The left button lies 40 above the middle of start but below its upper edge at 50, and
        // does not count as lying above it.
        Assert.Null(start.FindSelectableUnblocked(new Vector2(0f, 1f)));

        // Covers the nearest button from a higher screen. The search then passes over it to the
        // next one below, instead of ending without a result.
        Element(SecondScreen(order: 100), 0f, -75f, 50f, 25f).SceneObject.AddComponent<UiImage>();
        EngineLoop.Frame(0.02);
        Assert.Same(farBelow, start.FindSelectableUnblocked(new Vector2(0f, -1f)));
    }

    /// <summary>
    /// Writes down the calls it receives, with the text of the field at that moment, so that their
    /// order and timing can be compared as one list.
    /// </summary>
    private sealed class Keyboard(AdvancedTextField field, string title, List<string> heard)
        : VirtualTextInputPlatform(field, title)
    {
        public override void OnClick() => heard.Add("click " + title);

        public override void OnSelect() => heard.Add("select " + field.Text);

        public override void OnSubmit() { }

        public override void OnCancel() { }

        public override void OnDeselect() => heard.Add("leave " + field.Text);
    }

    [Fact]
    public void TextFieldsSupportTabAndNotifyVirtualKeyboards()
    {
        AdvancedTextField Field(float y)
        {
            RectPlacement rect = Element(Screen, 0f, y);
            rect.SceneObject.AddComponent<UiImage>();
            return rect.SceneObject.AddComponent<AdvancedTextField>();
        }
        var heard = new List<string>();
        AdvancedTextField name = Field(200f),
            town = Field(-200f);
        name.Placeholder = Element(name.Rect).SceneObject.AddComponent<UiText>();
        ((UiText)name.Placeholder).Text = "Your name";
        town.OnSubmitText += text => heard.Add("submit " + text);
        using var helper = new Keyboard(name, "Your name", heard);
        Click(name.Rect);
        // The placeholder goes as soon as the field has the focus, before anything is typed.
        Assert.False(name.Placeholder.SceneObject.Active);
        // Tab leads from the upper field to the lower one, which makes the first report its text
        // on leaving; Return then submits the second.
        Play("text Ann", "key press Tab", "text Ayr", "key press Return");
        Assert.Equal(("Ann", "Ayr"), (name.Text, town.Text));
        Assert.True(name.Placeholder.SceneObject.Active);
        // Destroyed while the helper is still attached, which must not add another call to the
        // list.
        EngineObject.DestroyNow(name.SceneObject);
        Assert.Equal(["select ", "click Your name", "leave Ann", "submit Ayr"], heard);
        Assert.Throws<ArgumentNullException>(() => new VirtualTextInput(name, ""));
    }

    /// <summary>
    /// Return, Escape or a detour over the pad must leave the field ready for typing, and none of
    /// these keys may end up in its text.
    /// </summary>
    [Theory]
    [InlineData("key press Return")]
    [InlineData("key press Escape")]
    [InlineData("pad plug", "pad press dpad_left", "key press Shift")]
    public void AFieldWithTheFocusCanAlwaysBeTypedInto(params string[] before)
    {
        var field = Element(Screen).SceneObject.AddComponent<AdvancedTextField>();
        field.Select();
        Play([.. before, "text Mud"]);
        Assert.Equal("Mud", field.Text);
    }
}
