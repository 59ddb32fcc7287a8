/*
 * Plays pad, mouse, wheel and touch input to a snapping list and checks which item it settles on
 * and which items were pressed. Make comes first in each test: it builds a horizontal carousel or
 * vertical rows, and has each entry add its index to the shared list of presses. AssertRestsOn
 * then lets the movement run out before it compares the selection, the focus and what is in view.
 * A press and a selection are thus checked separately, since many gestures may cause only the
 * latter.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SnappingListTests : ScreenTest
{
    private readonly List<int> pressed = [];
    private ScrollRectSnap list = null!;

    /// <summary>
    /// Covers a single item, a few and many. Three rows fit into the height of the list and ten do
    /// not, which decides whether there is anything to scroll.
    /// </summary>
    public static TheoryData<bool, int> Lists =>
        new()
        {
            { true, 1 },
            { true, 3 },
            { true, 10 },
            { true, 60 },
            { false, 1 },
            { false, 3 },
            { false, 10 },
            { false, 60 },
        };

    [Theory]
    [MemberData(nameof(Lists))]
    public void APadReachesBothEndsOfAListAndConfirmsOnce(bool horizontal, int count)
    {
        Make(horizontal, count);
        // Two presses more than there are items: the surplus must neither wrap around nor be saved
        // up, or the way back would not end on item 0.
        Pad(new string(horizontal ? '>' : 'v', count + 2));
        AssertRestsOn(count - 1);
        Pad("A");
        Assert.Equal([count - 1], pressed);
        Pad(new string(horizontal ? '<' : '^', count + 2));
        AssertRestsOn(0);
    }

    [Fact]
    public void TheFirstPictureOfAScreenShowsTheSelectionWhereItStays()
    {
        // Being new, the list has neither settled nor got the focus, so the position after a
        // single frame can be compared with the final one.
        Make(horizontal: true, 7, isNew: true, new SceneObject("New screen", isRect: true).Screen());
        list.Rect.Fill();
        list.MoveTo(3, immediate: true);
        EngineLoop.Frame(1.0 / 60.0);
        Vector2 first = Item(3).GetScreenCentre();
        Rest();
        Assert.Equal(first, Item(3).GetScreenCentre());
    }

    [Theory]
    [MemberData(nameof(Lists))]
    public void TheMouseWheelScrollsToTheLastItem(bool horizontal, int count)
    {
        Make(horizontal, count);
        Play("mouse move " + At(list.viewport), "mouse scroll -1");
        // One notch moves a carousel by exactly one item; a lone item stays selected.
        if (horizontal)
            AssertRestsOn(Math.Min(1, count - 1));
        Play([.. Enumerable.Repeat("mouse scroll -1", count)]);
        Rest();
        Assert.True(IsInView(count - 1));
        AssertRestsOn(list.SelectedIndex);

        // Notches beyond the end are not saved up.
        Vector2 end = list.content.AnchoredPosition;
        Play("mouse scroll 1");
        Rest();
        // One notch back must move the content at once if there is room to move: from two items on
        // in a carousel, which centres its selection, but only with ten or more rows.
        Assert.Equal(count >= (horizontal ? 2 : 10), end != list.content.AnchoredPosition);
    }

    [Theory]
    [MemberData(nameof(Lists))]
    public void ADragPressesNothingAndEndsOnAnItem(bool horizontal, int count)
    {
        Make(horizontal, count);
        // Ten steps add up to 300 pixels to the left or 150 upwards, enough to push the first item
        // of a long list out of view.
        Vector2 from = list.viewport.GetScreenCentre(),
            step = horizontal ? new(-30f, 0f) : new(0f, 15f);
        string Point(int steps) => FormattableString.Invariant($"{from.X + step.X * steps} {from.Y + step.Y * steps}");
        Play([
            "touch down 1 " + Point(0),
            .. Enumerable.Range(1, 10).Select(i => "touch move 1 " + Point(i)),
            "touch up 1 " + Point(10),
        ]);
        Rest();
        // The finger is lifted over the list, but after a drag that is not a click.
        Assert.Empty(pressed);
        AssertRestsOn(list.SelectedIndex);
        if (count >= 10)
            Assert.False(IsInView(0));
    }

    [Fact]
    public void AClickBringsANeighbourForwardAndTheNextPressesIt()
    {
        Make(horizontal: true, 10);
        Click(Item(1));
        // In a carousel, the first click on a neighbour only brings it to the middle; it takes a
        // second click to press it.
        AssertRestsOn(1);
        Assert.Empty(pressed);
        Assert.Equal(list.viewport.GetScreenCentre().X, Item(1).GetScreenCentre().X, tolerance: 1f);
        Click(Item(1));
        Assert.Equal([1], pressed);
    }

    [Fact]
    public void AClickOnARowPressesItAtOnce()
    {
        Make(horizontal: false, 10);
        Click(Item(2));
        Assert.Equal([2], pressed);
        AssertRestsOn(2);
    }

    // The row lights up under the pointer, and keys must not change another one.
    [Fact]
    public void TheMouseSelectsARowAlsoWhileTheListScrolls()
    {
        Make(horizontal: false, 20);
        // The position of row 4 is worked out before Play starts, so the pointer goes to where the
        // row was before the notch.
        Play("mouse move " + At(list.viewport), "mouse scroll -1", "mouse move " + At(Item(4)));
        AssertRestsOn(4);
    }

    [Fact]
    public void EveryNotchOfTheWheelCountsDespiteAnUnsteadyMouse()
    {
        Make(horizontal: true, 10);
        list.followsPointer = true;
        Play("mouse move " + At(list.viewport));
        // The pointer jitters by one pixel between notches. With followsPointer on, such a move
        // must not set the selection back to the item under the pointer, or fewer than eight
        // notches would count.
        for (int notch = 0; notch < 8; notch++)
            Play("mouse scroll -1", "mouse move " + At(list.viewport, shiftX: notch % 2));
        AssertRestsOn(8);
    }

    /// <summary>Like the tiles of the workshop in a very wide window.</summary>
    [Fact]
    public void TheMouseSelectsEveryItemOfAListThatFits()
    {
        Make(horizontal: true, 3);
        list.followsPointer = true;
        list.CenterAndLock();
        // Item 0 is selected at first, so going from 2 down to 0 makes each move a real change.
        // There is no waiting, as the selection must follow at once.
        for (int i = 2; i >= 0; i--)
        {
            Play("mouse move " + At(Item(i)));
            Assert.Equal(i, list.SelectedIndex);
        }
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(3f)]
    public void AFlickRunsOutSoftlyWhileTheMouseMovesOn(float step)
    {
        Make(horizontal: false, 60);
        Vector2 pointer = list.viewport.GetScreenCentre();
        // The three moves with the button held add up to a drag of 120 pixels, which leaves the
        // list with speed on release.
        Play(Move(0f), "mouse down left", Move(40f), Move(40f), Move(40f), "mouse up left");
        float speed = list.velocity.Y;
        for (int i = 0; i < 10; i++)
        {
            Play(Move(step));
            // The speed may neither turn round nor jump, whether the free pointer rests or moves 3
            // pixels per step.
            Assert.InRange(list.velocity.Y, 0f, 1.2f * speed);
        }

        // Adds to the captured pointer, so each call continues from the last and the order of the
        // calls matters.
        string Move(float up) => FormattableString.Invariant($"mouse move {pointer.X} {pointer.Y += up}");
    }

    // Behind an arrow lies an item that is out of sight.
    [Fact]
    public void ArrowsReachBothEndsDespiteAnUnsteadyMouse()
    {
        Make(horizontal: true, 7);
        (list.followsPointer, list.reachesEnds) = (true, false);
        // Leaves 136 at either side for the arrows, so an item lies behind them without being
        // visible.
        list.viewport.Fill(left: 136f, right: 136f);
        var (left, right) = list.Arrows(inset: 20f);
        left.Clicked += () => list.MoveLeft();
        right.Clicked += () => list.MoveRight();
        foreach (var (arrow, end) in new[] { (right, 6), (left, 0) })
        {
            for (int i = 0; i < 6; i++)
            {
                Click(arrow.Rect);
                Rest();
                // A small move on the arrow must not select the hidden item behind it. Six clicks
                // lead from 0 to 6, and six more lead back.
                Play("mouse move " + At(arrow.Rect, shiftX: 2f));
            }
            AssertRestsOn(end);
        }
    }

    [Fact]
    public void HiddenAndOutOfRangeItemsAreSkipped()
    {
        Make(horizontal: true, 10);
        Item(1).SceneObject.SetActive(false);
        list.SetConstraintLimits(0, 3);
        list.Constrained = true;
        // Item 1 is inactive, so one press goes from 0 to 2. Three more presses stop at the upper
        // limit, 3.
        Pad(">");
        AssertRestsOn(2);
        Pad(">>>");
        AssertRestsOn(3);
    }

    [Fact]
    public void TheSelectionStaysOnAnItemWhenTheListShrinks()
    {
        Make(horizontal: true, 10);
        list.MoveTo(9, immediate: true);
        // The indices stay valid during the loop because Destroy does not remove the children at
        // once. Four items remain, so the selection falls back from 9 to 3.
        for (int i = 4; i < 10; i++)
            EngineObject.Destroy(Item(i).SceneObject);
        AssertRestsOn(3);
    }

    [Fact]
    public void AListKeepsItsSelectionWhenOneOfItsNewItemsGetsTheFocus()
    {
        Make(horizontal: true, 5, isNew: true);
        Events.Select(Item(1).SceneObject); // as when another screen closes in the frame in which the list opens
        AssertRestsOn(0);
        Assert.Equal(list.SceneObject, Events.Selected);
    }

    [Theory]
    [InlineData(true, "<", ">")]
    [InlineData(false, "^", "v")]
    public void OnlyTheLastItemLeadsOutOfTheList(bool horizontal, string back, string on)
    {
        Screen.Button("Before").At(TextAlign.TopLeft, 20f, 20f, 200f, 90f);
        var after = Screen.Button("After").At(TextAlign.BottomRight, 20f, 20f, 200f, 90f);
        Make(horizontal, 3);
        // Going back from the first item stays in the list. Of the three presses onwards, two
        // reach the last item and the third moves to the button after it.
        Pad(back + back);
        Assert.Equal(list.SceneObject, Events.Selected);
        Pad(on + on + on);
        Assert.Equal(after.SceneObject, Events.Selected);
    }

    [Fact]
    public void AnEmptyListIgnoresAllInput()
    {
        Make(horizontal: true, 0);
        Pad("<>A");
        Click(list.viewport);
        Play("mouse scroll 1");
        Assert.Null(list.GetCurrentItem());
    }

    /// <summary>
    /// Runs 2.5 seconds at 60 frames per second, enough for scrolling and snapping to end.
    /// </summary>
    private static void Rest()
    {
        for (int frame = 0; frame < 150; frame++)
            EngineLoop.Frame(1.0 / 60.0);
    }

    private void Make(bool horizontal, int count, bool isNew = false, RectPlacement? screen = null)
    {
        screen ??= Screen;
        list = (horizontal ? screen.Carousel() : screen.Rows()).At(TextAlign.Center, 0f, 0f, 1600f, 600f);
        // A foreach variable is new in each round, so each handler keeps its own index; the
        // counter of a for loop would be shared by them all.
        foreach (int i in Enumerable.Range(0, count))
        {
            UiButton button = horizontal ? list.content.Piece("Item").Entry(400f) : list.content.Button("Item");
            button.Clicked += () => pressed.Add(i);
        }

        // A new list is left without any frames or focus, for tests of what happens in its first
        // frame.
        if (isNew)
            return;
        Rest();
        list.Select();
        Events.Select(list.SceneObject);
    }

    /// <summary>
    /// Counts inactive children too, so hiding an item does not shift the indices of the others.
    /// </summary>
    private RectPlacement Item(int index) => (RectPlacement)list.content.Children[index];

    /// <summary>
    /// Only the centre has to be visible; an item cut off at the edge still counts as in view.
    /// </summary>
    private bool IsInView(int index) => list.viewport.ContainsScreenPoint(Item(index).GetScreenCentre());

    private void AssertRestsOn(int index)
    {
        Rest();
        Assert.Equal((index, true, true), (list.SelectedIndex, list.IsFocused, IsInView(index)));
    }
}
