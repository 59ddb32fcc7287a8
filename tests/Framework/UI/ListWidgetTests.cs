/*
 * Plays touches on a swipe zone and drives a carousel, its collapse helper, its item transition
 * and a looping panel over time. SwipeZone and Letters build their objects and run a frame, so
 * that places are known before a test uses them. Swipe tests send points in pixels and read the
 * steps from a recording listener; the others compare names and positions after frames have
 * passed.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Widgets that move around and inside lists.</summary>
public sealed class ListWidgetTests : UiTest
{
    private static readonly string[] letters = ["a", "b", "c", "d", "e", "f", "g", "h"];

    [Theory]
    [InlineData(-60, 0, "Right")] // the view goes against the finger
    [InlineData(60, 0, "Left")]
    [InlineData(0, 60, "Down")]
    [InlineData(0, -60, "Up")]
    [InlineData(-30, 0, "")]
    [InlineData(-120, 0, "Right Right")]
    public void ASwipeTurnsThePage(int x, int y, string steps)
    {
        var (centre, heard) = SwipeZone();
        // Twelve small moves add up to (x, y), so the zone has to sum them: with a threshold of 40
        // pixels, 30 gives nothing, 60 one step and 120 two.
        Play([
            "touch down 1 " + Point(centre),
            .. Enumerable.Range(1, 12).Select(i => "touch move 1 " + Point(centre + new Vector2(x, y) * (i / 12f))),
        ]);
        // Checked before the finger lifts, as steps are reported during the swipe.
        Assert.Equal(steps, string.Join(' ', heard));
        Play("touch up 1 " + Point(centre + new Vector2(x, y)));
    }

    [Fact]
    public void AFingerThatLeftThePageMustBeLiftedFirst()
    {
        var (centre, heard) = SwipeZone();
        // The zone reaches 100 pixels up and down from its centre, so 150 is outside.
        Vector2 outside = centre + new Vector2(0f, 150f),
            back = centre - new Vector2(60f, 0f);
        Play(
            "touch down 1 " + Point(centre),
            "touch move 1 " + Point(outside),
            "touch move 1 " + Point(centre),
            "touch move 1 " + Point(back)
        );
        Assert.Empty(heard);
        // After a fresh touch, 60 pixels to the right count again; the two moves to the same point
        // give one step between them.
        Play(
            "touch up 1 " + Point(back),
            "touch down 1 " + Point(back),
            "touch move 1 " + Point(centre),
            "touch move 1 " + Point(centre)
        );
        Assert.Equal(["Left"], heard);
    }

    /// <summary>
    /// left and right count items next to the pivot: from d, 2 and 1 take away b, c and e. Counts
    /// past an end take what there is.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 1, "d", "adfgh", "d")]
    [InlineData(3, 2, 1, "c", "adfgh", "d")] // it went into the one that stays
    [InlineData(3, 2, 1, "g", "adfgh", "g")]
    [InlineData(3, 2, 1, "a", "adfgh", "a")]
    [InlineData(0, 3, 2, "a", "adefgh", "a")] // nothing is left of the first
    [InlineData(7, 1, 3, "h", "abcdefh", "h")]
    public void CollapsingAListKeepsTheSelectedItemInView(
        int pivot,
        int left,
        int right,
        string selected,
        string remaining,
        string expected
    )
    {
        var list = Letters();
        list.MoveTo(Array.IndexOf(letters, selected), immediate: true);
        bool isOver = false;
        new ListCollapseUtility(list.content, list, pivot, left, right, 0f, () => isOver = true).CollapseList(0.2f);
        // Longer than the 0.2 seconds of the collapse, so by now the callback has run and the list
        // is enabled.
        EngineLoop.Advance(0.5f);
        Assert.True(isOver && list.Enabled);
        Assert.Equal(
            (remaining, expected),
            (string.Concat(list.content.Children.Select(static item => item.Name)), list.GetCurrentItem()!.Name)
        );
        Assert.Equal(list.viewport.GetScreenCentre().X, list.GetCurrentItem()!.GetScreenCentre().X, tolerance: 1f);
    }

    [Fact]
    public void OnlyTheItemInTheMiddleRises()
    {
        var list = Letters();
        // Adds a picture to each item, which becomes its last child; Children[^1] below relies on
        // that.
        foreach (var item in list.content.Children)
            ItemBarTransition.Create(
                item,
                ((RectPlacement)item).Piece("Picture"),
                Vector3.Zero,
                Vector3.UnitY * 50f,
                Vector3.One,
                2f
            );
        list.ForceUpdate();
        // The second round also shows that item 3 sinks back once 4 is in the middle.
        foreach (int index in (ReadOnlySpan<int>)[3, 4])
        {
            list.MoveTo(index, immediate: true);
            EngineLoop.Frame(0.02);
            var heights = list.content.Children.Select(static item => MathF.Round(item.Children[^1].LocalPosition.Y));
            Assert.Equal(Enumerable.Range(0, letters.Length).Select(i => i == index ? 50f : 0f), heights);
        }
    }

    [Theory]
    [InlineData(1000f)]
    [InlineData(-1000f)]
    public void ALoopingPanelReentersFromTheOppositeSide(float speed)
    {
        RectPlacement view = Screen.Piece("View").At(TextAlign.Center, 0f, 0f, 400f, 600f),
            panel = view.Piece("Panel").At(TextAlign.Center, 0f, 0f, 400f, 200f);
        var loop = panel.SceneObject.AddComponent<ScrollLoop>();
        loop.viewport = view;
        loop.moveSpeed = speed;
        // The panel enters from out of sight, not from the centre it was placed at: from -400 it
        // reaches 0 after 0.4 seconds and 400 after 0.8, and at 0.9 it rests at -400. A negative
        // speed mirrors this.
        loop.delayTime = 0.2f;
        // The panel needs 0.8 seconds to pass through, and rests out of sight for 0.2 more.
        foreach (var (seconds, height) in ((float, float)[])[(0.4f, 0f), (0.5f, -400f), (0.5f, 0f)])
        {
            for (int i = 0; i < seconds * 100f; i++)
                EngineLoop.Frame(0.01);
            Assert.Equal(height * MathF.Sign(speed), panel.RectSeenFrom(view).Center.Y, tolerance: 45f);
        }
    }

    /// <summary>
    /// Invariant, since a decimal comma of the local culture would change the played text.
    /// </summary>
    private static string Point(Vector2 point) => FormattableString.Invariant($"{point.X:0.##} {point.Y:0.##}");

    private (Vector2 Centre, List<string> Heard) SwipeZone()
    {
        var area = Screen.Image("Zone").At(TextAlign.Center, 0f, 0f, 800f, 400f); // 400 x 200 pixels
        area.IsTarget = true;
        // Thresholds are percentages of the zone: 10 of 400 and 20 of 200.
        var zone = area.SceneObject.AddComponent<SwipeInputZone>();
        (zone.horizontal, zone.vertical) = (true, true);
        (zone.horizontalThreshold, zone.verticalThreshold) = (10f, 20f); // 40 pixels each way
        var listener = new Listener();
        zone.RegisterListener(listener);
        EngineLoop.Frame(0.02);
        // The list is the listener's own and goes on filling after the return.
        return (zone.SceneObject.Rect!.GetScreenCentre(), listener.Heard);
    }

    private ScrollRectSnapTransition Letters()
    {
        var list = Screen.Carousel().At(TextAlign.Center, 0f, 0f, 1600f, 600f);
        foreach (string letter in letters)
            list.content.Piece(letter).Entry(400f);
        EngineLoop.Frame(0.02);
        return list;
    }

    private sealed class Listener : SwipeInputZone.IListener
    {
        public List<string> Heard { get; } = [];

        public void Up() => Heard.Add("Up");

        public void Down() => Heard.Add("Down");

        public void Left() => Heard.Add("Left");

        public void Right() => Heard.Add("Right");
    }
}
