/*
 * Checks what drags, sticks, fingers and keys do to decals, the paint colour wheel and the camera,
 * and when a lost pad is reported. The constructor, which xUnit runs anew for each test case, puts
 * up the panel, plugs in a pad and parks the mouse beside the panel. A test then makes a
 * controller with the recorder as its target, plays device events and reads the recorder by call
 * name. Sums keep growing until Take empties the recorder, so a test calls Take wherever earlier
 * input must not count.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Decals and cameras, moved by hand beside a screen with a panel in its middle.</summary>
public sealed class GestureTests : UiTest
{
    private const string Beside = "100 100";

    private readonly RecordedCalls calls = new();
    private readonly string onPanel;

    public GestureTests()
    {
        var panel = Screen.Panel("Panel").At(TextAlign.Center, 0f, 0f, 600f, 300f);
        EngineLoop.Frame(0.01);
        onPanel = At(panel);
        DeviceScript.Send("pad plug");
        Play("mouse move " + Beside);
    }

    [Theory]
    [InlineData(GestureMode.Camera, "")]
    [InlineData(GestureMode.Move, "move")]
    [InlineData(GestureMode.Rotate, "turn by drag")]
    [InlineData(GestureMode.RotateStepped, "turn by drag")]
    [InlineData(GestureMode.Scale, "scale by drag")]
    public void DragsMoveTurnOrScaleADecalAccordingToTheMode(GestureMode mode, string call)
    {
        var controller = DecalController.GetController(ControlType.Keyboard, true, calls);
        controller.ControllerMode = mode;
        Play("mouse down left", "mouse move 130 80", "mouse up left");
        // The drag goes from 100 100 to 130 80, which is 30 to the right and -20 in y; the
        // pointer's distance must arrive unscaled.
        Assert.Equal(call == "" ? Vector2.Zero : new Vector2(30f, -20f), calls.Sum(call));
        calls.Take();

        // The mouse is dragged all the way back while the controller is off, and not even a call
        // with a zero distance may come through.
        controller.IsEnabled = false;
        Play("mouse down left", "mouse move 100 100", "mouse up left");
        Assert.Equal("", calls.Take());
    }

    [Fact]
    public void DragsOverAPanelDoNotMoveADecalButAGamepadDoes()
    {
        var controller = DecalController.GetController(ControlType.Controller, true, calls);
        controller.ControllerMode = GestureMode.Move;
        Play("mouse move " + onPanel);
        calls.Take();
        Play("mouse down left", "mouse move 650 365", "mouse up left");
        Assert.Equal("", calls.Take());
        Play("pad axis leftx 1");
        // This is the average of one call, so it doesn't matter how many frames Play has run. A
        // window 720 high gives 4 for each call. Sum has to stand to the left of Take, because
        // operands are evaluated from left to right and Take empties the list. Splitting at spaces
        // counts the calls only because "move" is a single word.
        Assert.Equal(Window.Height / 180f, calls.Sum("move").X / calls.Take().Split(' ').Length, 3);
    }

    [Fact]
    public void CirclingAStickRotatesTheDecalWithIt()
    {
        var controller = DecalController.GetController(ControlType.Controller, true, calls);
        controller.ControllerMode = GestureMode.Rotate;
        // Counter-clockwise by a quarter, in small pieces; down is positive on a pad.
        for (int degrees = 0; degrees <= 90; degrees += 5)
        {
            // SinCos returns the sine first, hence y before x. The stick starts at the right (1,
            // 0) and ends at the top, which the pad reports as (0, -1).
            var (y, x) = MathF.SinCos(float.DegreesToRadians(degrees));
            // The invariant culture keeps the decimal point a point, whatever the language of the
            // machine that runs the test.
            DeviceScript.Send(FormattableString.Invariant($"pad axis leftx {x}"));
            DeviceScript.Send(FormattableString.Invariant($"pad axis lefty {-y}"));
            EngineLoop.Frame(0.02);
        }
        // Nineteen stick positions make 18 turns of 5 degrees, 90 together. The range still
        // accepts 85, so one of these small turns may go missing, but not two.
        Assert.InRange(calls.Sum("turn").X, 84f, 91f);
    }

    [Fact]
    public void PushingAStickUpRaisesOrEnlargesTheDecal()
    {
        var controller = DecalController.GetController(ControlType.Controller, true, calls);
        controller.ControllerMode = GestureMode.Move;
        Play("pad axis lefty -1"); // on a pad, down is positive
        Assert.True(calls.Sum("move").Y > 0f);
        controller.ControllerMode = GestureMode.Scale;
        Play("pad axis lefty -1");
        Assert.True(calls.Sum("scale").X > 0f);
        calls.Take();
        // The opposite push must shrink the decal. The list was emptied just before, or the
        // earlier enlargement would be part of this sum.
        Play("pad axis lefty 1");
        Assert.True(calls.Sum("scale").X < 0f);
    }

    [Fact]
    public void AVeryWornStickMovesNothingWhileThePadIsInUse()
    {
        DecalController.GetController(ControlType.Controller, true, calls).ControllerMode = GestureMode.Move;
        _ = new PaintColorWheelController(true, calls, 1f);
        _ = CameraController.GetController(
            ControlType.Controller,
            true,
            useLeftStick: false,
            invertYAxis: false,
            calls
        );
        // The decal and the colour wheel both record their main movement as "move", so that sum
        // covers the two of them; "other" is the wheel's second stick and "camera" the camera.
        string[] movements = ["move", "other", "camera"];
        // A deflection of 0.3 has to be taken for wear and ignored, while 0.5 below has to count,
        // so the limit for these controllers must lie between the two.
        Play("pad press south", "pad axis leftx 0.3", "pad axis rightx 0.3");
        Assert.All(movements, call => Assert.Equal(Vector2.Zero, calls.Sum(call)));
        Play("pad axis leftx 0.5", "pad axis rightx 0.5");
        Assert.All(movements, call => Assert.NotEqual(0f, calls.Sum(call).X));
    }

    [Fact]
    public void AFingerMovesAndScalesADecal()
    {
        var controller = DecalController.GetController(ControlType.Touch, true, calls);
        controller.ControllerMode = GestureMode.Move;
        Play("mouse move " + onPanel, "touch down 1 100 100"); // the mouse's place doesn't matter
        Play("touch move 1 140 110", "touch up 1 140 110");
        // From 100 100 to 140 110 is 40 and 10. The mouse rests on the panel all the while, which
        // must not hold back a finger that is beside it.
        Assert.Equal(new Vector2(40f, 10f), calls.Sum("move"));
        controller.ControllerMode = GestureMode.Scale;
        calls.Take();
        Play("touch down 1 100 100", "touch move 1 75 110");
        // The finger goes from 100 to 75 in x and from 100 to 110 in y. Lifting it before the
        // change of mode made this a drag of its own.
        Assert.Equal(new Vector2(-25f, 10f), calls.Sum("scale by drag"));
    }

    [Theory]
    [InlineData(0f, 1f)]
    [InlineData(0.5f, 6f)]
    [InlineData(1f, 11f)]
    public void TheColourWheelFollowsTheMenuSensitivity(float setting, float speed)
    {
        _ = new PaintColorWheelController(true, calls, setting);
        EngineLoop.Frame(0.02);
        DeviceScript.Send("pad axis leftx -1");
        DeviceScript.Send("pad axis righty -1");
        // Exactly one frame runs between the stick events and the reading, so the sums are the
        // distance of a single frame. With more frames they would be multiples of it.
        EngineLoop.Frame(0.02);
        // Left on the left stick stays negative in x, whereas up on the right stick, -1 on the
        // pad, comes out positive in y.
        Assert.Equal((new Vector2(-speed, 0f), new Vector2(0f, speed)), (calls.Sum("move"), calls.Sum("other")));
    }

    [Fact]
    public void KeysReachTheColourWheelAndTheSliderBesideIt()
    {
        _ = new PaintColorWheelController(true, calls, 0f);
        Play("key down RightArrow", "key up RightArrow");
        Assert.True(calls.Sum("move").X > 0f && calls.Sum("other") == Vector2.Zero);
        Play("key down D", "key up D");
        Assert.True(calls.Sum("other").X > 0f);
        // Without this the steps to the right from the D key would be added to those of the A key,
        // and the sign would tell nothing.
        calls.Take();
        Play("key down A", "key up A");
        Assert.True(calls.Sum("other").X < 0f && calls.Sum("move") == Vector2.Zero);
    }

    // An orbit of the garage must take the same time on every display.
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void AStickTurnsTheCameraEquallyFastAtAnyFrameRate(int framesPerSecond)
    {
        _ = CameraController.GetController(ControlType.Wheel, true, useLeftStick: false, invertYAxis: true, calls);
        Play("pad axis righty -1");
        // Drops what was recorded while Play moved the stick, so that just the second that follows
        // is measured.
        calls.Take();
        for (int i = 0; i < framesPerSecond; i++)
            EngineLoop.Frame(1.0 / framesPerSecond);
        // One second must add up to 27. At 30 frames that is 0.9 a frame and at 144 it is 0.1875,
        // so the controller has to scale its movement by the length of the frame.
        Assert.Equal(0.45f * 60f, calls.Sum("camera").Y, 0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DragsSticksAndFingersTurnTheCameraTheRightWay(bool isInverted)
    {
        _ = CameraController.GetController(ControlType.Touch, true, useLeftStick: false, isInverted, calls);
        Assert.Equal("-1 0 0", Read("pad axis rightx 1", "pad axis rightx 0"));
        // Only the stick's vertical direction follows the setting; the drags below have the same
        // expected signs in both cases.
        Assert.Equal(isInverted ? "0 -1 0" : "0 1 0", Read("pad axis righty 1", "pad axis righty 0"));
        foreach (
            var (down, move, up) in (ReadOnlySpan<(string, string, string)>)
                [
                    ("mouse down left", "mouse move", "mouse up left"),
                    ("touch down 1 100 100", "touch move 1", "touch up 1 100 100"),
                ]
        )
        {
            Assert.Equal("1 0 0", Read(down, move + " 200 100", up));
            // Takes the mouse back to the common starting point, so that the vertical drag has no
            // horizontal part. This happens outside Read and is not counted.
            Play("mouse move " + Beside);
            Assert.Equal("0 1 0", Read(down, move + " 100 200", up));
            Play("mouse move " + Beside);
        }

        Assert.Equal("0 0 1", Read("mouse scroll 1"));
        Assert.Equal("0 0 -1", Read("mouse scroll -1"));

        string Read(params string[] events)
        {
            // Each reading starts from an empty list and keeps only the signs of the sums: x and y
            // of the camera, then the zoom.
            calls.Take();
            Play(events);
            var camera = calls.Sum("camera");
            var zoom = calls.Sum("zoom");
            return $"{MathF.Sign(camera.X)} {MathF.Sign(camera.Y)} {MathF.Sign(zoom.X)}";
        }
    }

    [Fact]
    public void AMouseDragFromAPanelLeavesTheCameraAlone()
    {
        _ = CameraController.GetController(ControlType.Keyboard, true, useLeftStick: false, invertYAxis: false, calls);
        // What counts is where the button went down. The pointer has left the panel by the end,
        // but a drag that began there goes on belonging to it.
        Play("mouse move " + onPanel, "mouse down left", "mouse move 200 200", "mouse move 100 100");
        Assert.Equal(Vector2.Zero, calls.Sum("camera"));
        // Only a new press, now beside the panel, may turn the camera.
        Play("mouse up left", "mouse down left", "mouse move 164 100");
        Assert.True(calls.Sum("camera").X > 1f);
    }

    [Fact]
    public void AFingerDragFromAPanelLeavesTheCameraAlone()
    {
        _ = CameraController.GetController(ControlType.Touch, true, useLeftStick: false, invertYAxis: false, calls);
        Play("touch down 1 " + onPanel, "touch move 1 200 200", "touch move 1 100 100");
        Assert.Equal(Vector2.Zero, calls.Sum("camera"));
        Play("touch up 1 100 100", "touch down 1 100 100", "touch move 1 164 100"); // a twentieth of the screen
        // At this rate a drag across the whole width would add up to 50.
        Assert.Equal(2.5f, calls.Sum("camera").X, 0.01f);
    }

    [Fact]
    public void SwitchingTheCameraStickTakesEffectImmediately()
    {
        // The cast is needed to reach ChangeInputSticks, which switches the stick of a controller
        // that is already running.
        var controller = (CameraGamePadController)
            CameraController.GetController(ControlType.Controller, true, false, false, calls);
        Play("mouse scroll 2");
        Assert.Equal(2f, calls.Sum("zoom").X);
        calls.Take();
        Play("pad axis leftx 1");
        // The camera listens to the right stick at first, so the left one does nothing, even at
        // its end.
        Assert.Equal(Vector2.Zero, calls.Sum("camera"));
        controller.ChangeInputSticks(useLeftStick: true);
        Play("pad axis leftx 0.9");
        Assert.True(calls.Sum("camera").X < 0f);
        controller.Destroy();
        calls.Take();
        Play("pad axis leftx 1");
        Assert.Equal("", calls.Take());
    }

    [Fact]
    public void MovingDecalsAndCamerasMakesNoGarbage()
    {
        Events.SceneObject.AddComponent<GameInputModule>();
        _ = CameraController.GetController(ControlType.Touch, true, false, false, calls);
        DecalController.GetController(ControlType.Touch, true, calls).ControllerMode = GestureMode.Move;
        _ = new EventController(true, calls);
        _ = new PaintColorWheelController(true, calls, 0.5f);
        // The mouse button and both sticks stay held, so that there is input to work on during the
        // whole measurement.
        Play("mouse down left", "pad axis leftx 1", "pad axis rightx 1");
        // The first second lets everything that is allocated once, on first use, be allocated
        // before the count begins. The calls of both seconds have to fit into the recorder's list,
        // which would otherwise allocate when it grows.
        EngineLoop.Advance(1f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(1f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void ALostPadIsReportedOnceAndFoundAgain()
    {
        var manager = new DeviceManager(calls);
        // Using the pad makes it the active device. The names recorded on the way are thrown away.
        Play("pad press south");
        calls.Take();
        Play("wheel plug", "wheel unplug"); // never used
        Assert.Equal("", calls.Take());
        Play("pad unplug");
        Assert.Equal("lost", calls.Take());
        // A different pad must not pass for the lost one, and as it was never used, its own loss
        // isn't reported either.
        Play("pad plug Another Pad", "pad unplug");
        Assert.Equal("", calls.Take());
        Play("pad plug");
        Assert.Equal("found", calls.Take());
        // Both events are sent before any frame runs, so a pad that is gone for less than a frame
        // must not be reported as lost. The key press may record other names, which is why only
        // "lost" is looked for.
        DeviceScript.Send("pad unplug");
        DeviceScript.Send("pad plug");
        Play("key press A");
        Assert.DoesNotContain("lost", calls.Take());
        manager.Destroy();
        Play("pad press south", "pad unplug");
        Assert.Equal("", calls.Take());
    }
}
