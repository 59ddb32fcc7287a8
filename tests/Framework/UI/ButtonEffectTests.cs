/*
 * Plays mouse and touch input on special buttons and checks their values, scales, states and
 * pictures. Add puts a button of the wanted type on the screen and writes its name to the shared
 * list when it is clicked; the dots report their index to the same list. After an input, tests
 * advance the engine so that animations can finish before the result is read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Buttons with an unusual look or behaviour.</summary>
public sealed class ButtonEffectTests : UiTest
{
    private readonly List<string> heard = [];

    [Theory]
    [InlineData("mouse move ", "mouse down left", "mouse up left")]
    [InlineData("touch move 1 ", "touch down 1 ", "touch up 1 ")]
    public void AFingerThatSlidesAlongARowOfKeysPressesEachOnce(string move, string down, string up)
    {
        ButtonSwipe[] keys = Array.ConvertAll([-200f, 0f, 200f], x => Add<ButtonSwipe>($"{x}", x));
        string first = At(keys[0].Rect),
            last = At(keys[2].Rect);
        // A mouse has to be over the key before its button goes down, while a touch brings its own
        // position. Acts that end in a space are those that still need one.
        if (move.StartsWith("mouse", StringComparison.Ordinal))
            Play(move + first);
        Play(down.EndsWith(' ') ? down + first : down, move + At(keys[1].Rect), move + last);
        // The keys are 180 wide and 200 apart, so the finger crosses a gap and just one key is
        // down at a time. The first key is left before the release and is never heard.
        Assert.Equal([0f, 0f, 1f], keys.Select(key => key.Value));
        Play(up.EndsWith(' ') ? up + last : up);
        Assert.Equal(0f, keys[2].Value);
        Assert.Equal(["0", "200"], heard); // releasing the last one is not another press
    }

    /// <summary>Expects a resting scale of 2 and a growth of 20 %.</summary>
    [Fact]
    public void AButtonGrowsWhileItIsLitAndHalfAsMuchWhileItIsHeld()
    {
        var button = Add<ButtonSelectGrow>("Go", 0f);
        button.Navigation.Mode = NavigationMode.None;
        button.scaleFactor = 1.2f;
        var scales = new List<float>();
        foreach (
            string act in (string[])
                ["mouse move " + At(button.Rect), "mouse down left", "mouse up left", "mouse move 5 5"]
        )
        {
            Play(act);
            // Half a second lets the growth settle. Lit gives 2 * 1.2 = 2.4, held gives 2 * 1.1 =
            // 2.2, and after the pointer has left the scale returns to 2.
            EngineLoop.Advance(0.5f);
            scales.Add(MathF.Round(button.Rect.LocalScale.X, 3));
        }
        Assert.Equal([2.4f, 2.2f, 2.4f, 2f], scales);
    }

    [Fact]
    public void ASimulatedPressFlashesForHalfASecondEvenInAPause()
    {
        var button = Add<ButtonFlash>("Go", 0f);
        Clock.TimeScale = 0f;
        button.SimulatePress();
        // The checks at 0.4 and 0.6 seconds enclose the half second. With a time scale of 0 the
        // flash would never end if it followed game time.
        EngineLoop.Advance(0.4f);
        Assert.Equal(SelectableState.Pressed, button.State);
        EngineLoop.Advance(0.2f);
        Assert.Equal(SelectableState.Normal, button.State);
        button.Select();
        Assert.Equal(SelectableState.Normal, button.State); // only a pointer highlights it
        Assert.Empty(heard);
        Clock.TimeScale = 1f;
    }

    /// <summary>The dots measure 10 by 10, are 60 apart, and react to clicks up to 25 away.</summary>
    [Theory]
    [InlineData(0f, "1")]
    [InlineData(24f, "1")]
    [InlineData(40f, "2")]
    [InlineData(88f, "2")]
    [InlineData(-110f, "")]
    public void AClickNearSmallDotsHitsTheNearest(float x, string dot)
    {
        // Switches off the usual hit test, so that the answer comes from the raycaster that knows
        // the padding.
        Screen.GetComponent<CanvasHitTester>()!.Enabled = false;
        Screen.SceneObject.AddComponent<ButtonCollider2DRaycaster>();
        var dots = Screen
            .Piece("Dots")
            .At(TextAlign.Center, 0f, 0f, 130f, 10f)
            .SceneObject.AddComponent<BubbleSelectCollider2D>();
        (dots.width, dots.height, dots.Spacing) = (10f, 10f, 50f);
        dots.colliderPaddingHorizontal = dots.colliderPaddingVertical = 25f;
        dots.SetBubbleCount(3);
        dots.OnBubbleClicked += index => heard.Add($"{index}");
        EngineLoop.Frame(0.01);
        Play("mouse move " + At(dots.Rect, x / 2f), "mouse click left"); // a pixel is two units wide
        Assert.Equal(dot, string.Join(' ', heard));
    }

    [Fact]
    public void AToggleShowsADifferentPictureForOnAndOff()
    {
        var toggle = Screen
            .Piece("Toggle")
            .At(TextAlign.Center, 0f, 0f, 100f, 100f)
            .SceneObject.AddComponent<ToggleSwap>();
        toggle.TargetGraphic = toggle.Rect.Shape("Off", Color.White);
        toggle.CheckMark = toggle.Rect.Shape("On", Color.White);
        // Going back to false covers the change in both directions. The wait lets a fade finish,
        // so the visible picture must be fully opaque.
        foreach (bool isOn in (bool[])[false, true, false])
        {
            toggle.IsOn = isOn;
            EngineLoop.Advance(0.3f);
            Assert.Equal((isOn, !isOn), (toggle.CheckMark.Enabled, toggle.TargetGraphic.Enabled));
            Assert.Equal(1f, (isOn ? toggle.CheckMark : toggle.TargetGraphic).Tint.a);
        }
    }

    private T Add<T>(string name, float x)
        where T : ButtonExtended, new()
    {
        var shape = Screen.Shape(name, Color.White);
        shape.Rect.At(TextAlign.Center, x, 0f, 90f, 90f);
        // Doubles the size on screen to 180 and gives the growth test a resting scale that isn't
        // 1.
        shape.Rect.LocalScale = new Vector3(2f);
        shape.IsTarget = true;
        var button = shape.SceneObject.AddComponent<T>();
        button.Clicked += () => heard.Add(name);
        // Lets the new button go through a frame before input reaches it.
        EngineLoop.Frame(0.01);
        return button;
    }
}
