/*
 * Drives buttons with mouse, keyboard, pad and touch and checks which events they raise, in what
 * order and how often. Add places a button that writes "click" to the shared list, and Note makes
 * asynchronous handlers that write to the same list, so a single comparison shows the whole
 * sequence. Pointer positions are pixels, and the layout uses two units per pixel. The last test
 * covers the order and indices of IndexedSet.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ButtonTests : ScreenTest
{
    private readonly List<string> heard = [];

    private T Add<T>(float y = 0f)
        where T : ButtonExtended, new()
    {
        var button = Screen.Button<T>("Go");
        button.Rect.At(TextAlign.Center, 0f, y, 400f, 100f);
        button.Clicked += () => heard.Add("click");
        EngineLoop.Frame(0.01);
        return button;
    }

    /// <summary>
    /// The same task is returned on each call, so once it has failed, later presses get the failed
    /// task at once.
    /// </summary>
    private Func<Task> Note(string what, Task work) =>
        () =>
        {
            heard.Add(what);
            return work;
        };

    [Theory]
    [InlineData("mouse click left", true)]
    [InlineData("key press Return", true)]
    [InlineData("pad press south", true)]
    [InlineData("mouse click right", false)]
    public void ButtonsIgnorePressesUntilTheFirstOneIsFinished(string press, bool counts)
    {
        var button = Add<ButtonExtended>();
        var work = new TaskCompletionSource();
        button.onClickAsync += Note("first", Task.CompletedTask).Invoke;
        button.onClickAsync += Note("second", work.Task).Invoke;
        // The second press comes while the second handler's task is still open, so it must leave
        // no trace in the list.
        Play("mouse move " + At(button.Rect), press, press);
        Assert.Equal(counts ? ["click", "first", "second"] : [], heard);

        // A failed handler has to free the button just as a finished one does: the next press adds
        // three more entries, which makes six.
        work.SetException(new TimeoutException());
        EngineLoop.Advance(0.1f);
        Play(press);
        Assert.Equal(counts ? 6 : 0, heard.Count);
    }

    [Fact]
    public void AHeldButtonRepeatsFasterAndFaster()
    {
        var button = Add<ButtonExtended>();
        button.repeatable = true;
        Play("mouse move " + At(button.Rect), "mouse down left");
        EngineLoop.Advance(0.25f);
        Assert.Single(heard);
        // Passes the slow start, so that the count below measures the final speed.
        EngineLoop.Advance(1.25f);
        heard.Clear();
        EngineLoop.Advance(2f);
        Assert.InRange(heard.Count, 17, 20); // ten a second, as whole frames allow

        heard.Clear();
        Play("mouse up left");
        EngineLoop.Advance(1f);
        Assert.Empty(heard);
    }

    [Fact]
    public void ReleasingOutsideAButtonIsNotAClick()
    {
        var button = Add<ButtonExtended>();
        button.onValueChanged += value => heard.Add($"{value}");
        Play("mouse move " + At(button.Rect), "mouse down left", "mouse move 5 5", "mouse up left");
        // The list also receives clicks, so this proves both that the value went up and down and
        // that no click came.
        Assert.Equal(["1", "0"], heard);
        Assert.Null(Events.Selected);
    }

    [Fact]
    public void ACoveredButtonCannotBePressedOrNavigatedTo()
    {
        ButtonExtended top = Add<ButtonExtended>(200f),
            covered = Add<ButtonExtended>(),
            bottom = Add<ButtonExtended>(-200f);
        // The cover lies on a screen with a higher order. It measures 50 by 50 against the
        // button's 400 by 100, so hiding the middle is enough.
        new SceneObject("Other", isRect: true).Screen(order: 5).Panel("Cover").At(TextAlign.Center, 0f, 0f, 50f, 50f);
        EngineLoop.Frame(0.01);
        Assert.Same(bottom, top.FindSelectableOnDirection(MoveDirection.Down));
        // Selecting it from code goes round the navigation, and the press must still be refused.
        covered.Select();
        Pad("A");
        Assert.Empty(heard);
    }

    [Fact]
    public void ADraggedButtonStaysInItsBoundsAndDoesNotClick()
    {
        var button = Add<ButtonDraggable>();
        button.GetComponent<ButtonLook>()!.Enabled = false; // keeps its size
        button.viewportBounds = new Rect(0f, 0f, 0.75f, 1f);
        button.onClickAsync += Note("work", Task.CompletedTask).Invoke;
        Play("mouse move 660 360", "mouse down left", "mouse move 700 400");
        // The pointer took hold 20 pixels right of the centre and keeps that distance: at 700 the
        // centre is at 680.
        Assert.Equal(0f, Vector2.Distance(new Vector2(680f, 400f), button.Rect.GetScreenCentre()), 0.01f);
        Play("mouse move 1270 2");
        // The button is 200 by 50 pixels. Its right edge stops at 0.75 * 1280 = 960, which puts
        // the centre at 860, and its lower edge stops at 0, which puts it at 25.
        Assert.Equal(0f, Vector2.Distance(new Vector2(860f, 25f), button.Rect.GetScreenCentre()), 0.01f);
        // Goes back before the release, so that what prevents the click is the drag and not a
        // release outside.
        Play("mouse move 660 360", "mouse up left");
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData(false, new[] { 0.5f, -1f, 0f, 0.5f })]
    [InlineData(true, new[] { 0.5f, -1f, 0f })] // a finger that slides in from elsewhere doesn't steer
    public void TheTouchPadSteersByTheFingersPosition(bool requireDownState, float[] told)
    {
        Screen.SceneObject.AddComponent<RectTransformRaycaster>();
        var area = Screen.Piece("Steering").At(TextAlign.Center, 0f, 0f, 400f, 200f);
        var pad = area.SceneObject.AddComponent<ButtonDPad>();
        pad.left = area.Shape("Left", Color.White);
        pad.right = area.Shape("Right", Color.White);
        pad.requireDownState = requireDownState;
        var values = new List<float>();
        pad.onValueChanged += axis => values.Add(MathF.Round(axis.X, 1));

        // The area reaches 100 pixels to each side of 640, so 690 gives 0.5 and 541 gives -0.99,
        // rounded to -1. Lifting the finger adds the 0.
        Play("touch down 1 690 360", "touch move 1 541 360");
        EngineLoop.Advance(0.3f);
        Assert.Equal((0.2f, 1f), (MathF.Round(pad.left.Tint.a, 3), pad.right.Tint.a));
        // The second finger goes down outside the area and slides in, which steers only when
        // requireDownState is false.
        Play("touch up 1 541 360", "touch down 2 100 100", "touch move 2 690 360");
        Assert.Equal(told, values);

        pad.interactable = false;
        EngineLoop.Frame(0.01);
        // The disabled colour must be there after one frame, while the way back to the normal
        // colour is given time to fade.
        Assert.Equal(pad.disabledColor, pad.left.Tint);
        pad.interactable = true;
        EngineLoop.Advance(0.3f);
        Assert.Equal(pad.offColor, pad.left.Tint);
    }

    [Fact]
    public void EachButtonEventPlaysItsSound()
    {
        var button = Add<ButtonExtended>();
        button.SceneObject.GetOrAddComponent<UIButtonSound>().SoundCache = new ButtonSoundCache
        {
            OnClick = "c",
            OnPointerEnter = "in",
            OnPointerUp = "up",
        };
        var missed = new List<string>(); // none of them is loaded
        // Takes the first text between quotes, the name of the sound; a message without quotes
        // adds nothing.
        void Note(Bug.BreadcrumbRecord crumb) => missed.AddRange(crumb.Message.Split('"').Skip(1).Take(1));
        Bug.OnBreadcrumb += Note;
        try
        {
            Click(button.Rect);
        }
        finally
        {
            Bug.OnBreadcrumb -= Note;
        }
        Assert.Equal(["in", "up", "c"], missed);
    }

    [Fact]
    public void AnIndexedSetKnowsTheIndexOfEachItem()
    {
        IndexedSet<int> set = [1, 2, 3, 2, 4, 6];
        set.Remove(1);
        // The second 2 was not added, and the last item, 6, moved into the gap left by 1.
        Assert.Equal([6, 2, 3, 4], set);
        // Removes 6 and 4, which leaves 3 and 2. After 0 is added, 9 takes the place of 3, so the
        // lookups of 3 and 6 must both give -1.
        set.RemoveAll(number => number > 3); // what moves into a gap is looked at too
        set.Add(0);
        set[0] = 9;
        set.Sort((a, b) => a - b);
        Assert.Equal([0, 2, 9], set);
        Assert.Equal([0, 1, 2, -1, -1], ((int[])[0, 2, 9, 3, 6]).Select(set.IndexOf));
    }
}
