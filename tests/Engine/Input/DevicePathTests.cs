/*
 * Plays input through text commands and checks what the engine's input layer makes of it. A test
 * passes lines such as "key down Space" to DeviceScript.Send, lets EngineLoop.Frame or Advance
 * take them in, and then reads Devices or the actions of a TestSet. The order matters: a command
 * shows in the results after the loop has run, and commands sent without a frame between them
 * arrive together. Small components count or add up input inside the step and frame callbacks, so
 * that both clocks can be compared.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Devices as players use them: through the platform's own events and a virtual joystick.</summary>
public sealed class DevicePathTests : HeadlessTest
{
    /// <summary>
    /// Binds pad, keyboard and mouse controls to the same few actions, so a test can switch devices
    /// and still read one result.
    /// </summary>
    private sealed class TestSet : ActionSet
    {
        public readonly InputAction Fire,
            Left,
            Right;
        public readonly InputAxis Steer;

        public TestSet(InputClock clock)
            : base(clock)
        {
            Fire = CreateAction("Fire");
            Fire.AddBinding(InputControl.Action1);
            Fire.AddBinding(InputControl.Start);
            Fire.AddBinding(InputControl.Menu);
            Fire.AddBinding(Key.Space);
            Fire.AddBinding(MouseControl.LeftButton);
            Left = CreateAction("Left");
            Left.AddBinding(InputControl.LeftStickLeft);
            Left.AddBinding(Key.A);
            Right = CreateAction("Right");
            Right.AddBinding(InputControl.LeftStickRight);
            Right.AddBinding(Key.D);
            // Left pulls the value towards -1 and Right towards 1, so both held fully give 0.
            Steer = CreateAxis(Left, Right);
        }
    }

    /// <summary>Counts presses where controllers read them.</summary>
    private sealed class PressCounter : Component
    {
        /// <summary>
        /// One set for each clock. Each is read in the callback that belongs to its clock: Steps in
        /// OnInputTick, Frames in OnFrame.
        /// </summary>
        public readonly TestSet Steps = new(InputClock.Step),
            Frames = new(InputClock.Frame);
        /// <summary>
        /// RawPresses counts Space straight from the device, past the action bindings, so it stays
        /// lower than the others when pads or the mouse are used.
        /// </summary>
        public int StepPresses,
            FramePresses,
            RawPresses,
            Releases;

        protected override void OnInputTick()
        {
            if (Steps.Fire.WasPressed)
                StepPresses++;
            if (Steps.Fire.WasReleased)
                Releases++;
            if (Devices.WentDown(Key.Space))
                RawPresses++;
        }

        protected override void OnFrame()
        {
            if (Frames.Fire.WasPressed)
                FramePresses++;
        }
    }

    private static PressCounter NewCounter() => new SceneObject("Counter").AddComponent<PressCounter>();

    /// <summary>
    /// StepPresses must reach 40 at a time scale of 0 too, so OnInputTick has to run even while
    /// game time stands still.
    /// </summary>
    [Theory]
    [InlineData(30, 1f)]
    [InlineData(60, 1f)]
    [InlineData(144, 1f)]
    [InlineData(144, 0f)] // a paused game still has a menu
    public void EveryPressFiresOnceInEachClock(int framesPerSecond, float timeScale)
    {
        var counter = NewCounter();
        EngineLoop.Frame(0.02);
        Clock.TimeScale = timeScale;
        DeviceScript.Send("pad plug");
        // Used in turn over 40 rounds, so each way comes up ten times.
        string[] ways = ["key press Space", "pad press south", "pad press start", "mouse click left"];
        for (int i = 0; i < 40; i++)
        {
            DeviceScript.Send(ways[i % ways.Length]);
            // Gives each press about a tenth of a second: 3 frames at 30 per second, 6 at 60, and
            // 14 at 144, as the division drops the remainder.
            for (int frame = 0; frame < framesPerSecond / 10; frame++)
                EngineLoop.Frame(1.0 / framesPerSecond);
        }
        // All 40 presses reach the Fire action in both clocks and are released again, but Space is
        // just one way in four, hence 10 raw presses.
        Assert.Equal(
            (40, 40, 10, 40),
            (counter.StepPresses, counter.FramePresses, counter.RawPresses, counter.Releases)
        );
    }

    [Theory]
    [InlineData("key press Space")]
    [InlineData("pad press south")]
    [InlineData("pad axis leftx 0.5")]
    [InlineData("pad axis leftx 0.25", false)] // a very worn stick at rest
    [InlineData("mouse click left", false)]
    public void KeysAndPadsHideThePointerUntilTheMouseMoves(string use, bool isHidden = true)
    {
        DeviceScript.Send("pad plug");
        // The mouse moves first, so that the pointer is known to be visible before the device
        // under test is used.
        DeviceScript.Send("mouse move 100 100");
        EngineLoop.Frame(0.02);
        DeviceScript.Send(use);
        EngineLoop.Frame(0.02);
        Assert.Equal(isHidden, Devices.IsPointerHidden);
        // A move of a single unit has to be enough to bring the pointer back.
        DeviceScript.Send("mouse move 101 100");
        EngineLoop.Frame(0.02);
        Assert.False(Devices.IsPointerHidden);
    }

    [Fact]
    public void TwoPressesWithinOneLongFrameCountAsTwo()
    {
        var counter = NewCounter();
        EngineLoop.Frame(0.02);
        DeviceScript.Send("key down Space");
        EngineLoop.Frame(0.02);
        // The key is held both before and after this pair of events, so comparing the held state
        // from frame to frame would miss the second press. The edges themselves have to be
        // counted, which makes 1 + 1 = 2 presses.
        DeviceScript.Send("key up Space");
        DeviceScript.Send("key down Space");
        EngineLoop.Frame(0.08);
        Assert.Equal(2, counter.StepPresses);
    }

    [Theory]
    [InlineData("LeftAlt", false)]
    [InlineData("LeftShift", true)]
    public void AltEnterDoesNotCountAsEnter(string modifier, bool chooses)
    {
        // The modifier is never released, so it is held for both Enter keys.
        DeviceScript.Send("key down " + modifier);
        foreach (string key in (string[])["Return", "KeypadEnter"])
        {
            DeviceScript.Send("key down " + key);
            EngineLoop.Frame(0.02);
            // The script and the Key enum share these names, so one string both sends the key and
            // looks it up.
            Assert.Equal(chooses, Devices.IsDown(Enum.Parse<Key>(key)));
            DeviceScript.Send("key up " + key);
            EngineLoop.Frame(0.02);
        }
    }

    [Fact]
    public void UnpluggingAPadReleasesItsButtonsAndRaisesEvents()
    {
        var counter = NewCounter();
        var announced = new List<string>();
        // The prefixes keep three kinds of event apart in one list: + for attached, - for detached
        // and ! for a change of the active device.
        void OnAttached(InputDevice device) => announced.Add("+" + device.Name);
        void OnDetached(InputDevice device) => announced.Add("-" + device.Name);
        void OnActive(InputDevice device) => announced.Add("!" + device.Name);
        EngineLoop.Frame(0.02);
        // Subscribing after the first frame keeps anything raised during that frame out of the
        // list.
        Devices.DeviceAttached += OnAttached;
        Devices.DeviceDetached += OnDetached;
        Devices.ActiveDeviceChanged += OnActive;
        // The events are static and would keep calling these handlers after the test, so they are
        // removed even when an assertion fails.
        try
        {
            DeviceScript.Send("pad plug Mud Pad");
            DeviceScript.Send("pad down south");
            EngineLoop.Frame(0.02);
            var first = Devices.Active;
            Assert.Equal(InputDeviceClass.Controller, first.DeviceClass);
            Assert.True(counter.Steps.Fire.IsPressed);

            // No "pad up" is sent. The release counted below must come from the unplugging alone.
            DeviceScript.Send("pad unplug");
            EngineLoop.Frame(0.02);
            Assert.False(counter.Steps.Fire.IsPressed);
            Assert.Equal(1, counter.Releases);
            Assert.Same(Devices.None, Devices.Active);

            DeviceScript.Send("pad plug Mud Pad");
            EngineLoop.Frame(0.02);
            DeviceScript.Send("pad press south");
            EngineLoop.Frame(0.02);
            Assert.Equal(2, counter.StepPresses);
            // The same name plugged in again gets a new Id, so an Id stands for one connection and
            // not for a model of pad.
            Assert.NotEqual(first.Id, Devices.Active.Id);
            // There is no ! entry between the - and the second +: falling back to Devices.None
            // does not raise ActiveDeviceChanged.
            Assert.Equal(["+Mud Pad", "!Mud Pad", "-Mud Pad", "+Mud Pad", "!Mud Pad"], announced);
        }
        finally
        {
            Devices.DeviceAttached -= OnAttached;
            Devices.DeviceDetached -= OnDetached;
            Devices.ActiveDeviceChanged -= OnActive;
        }
    }

    /// <summary>
    /// The dead zone works on the stick's whole deflection, not on each axis. The diagonal 0.72,
    /// 0.72 has a length of about 1.02 and is cut to 1, which leaves 0.72 / 1.02 = 0.71 on each
    /// axis. With 0.2, -0.9 the small sideways part survives, though alone it would be close to
    /// rest.
    /// </summary>
    [Fact]
    public void SticksRestAtZeroAndReachFullTravelAtAnyAngle()
    {
        DeviceScript.Send("pad plug");
        var set = new TestSet(InputClock.Step);
        (float X, float Y, float Least, float Most)[] cases =
        [
            (0.1f, 0.1f, 0f, 0f), // a worn stick at rest
            (-0.97f, 0f, -1f, -1f),
            (0.5f, 0f, 0.43f, 0.45f),
            (0.2f, -0.9f, 0.15f, 0.25f), // nearly upwards, yet still a little to the right
            (0.72f, 0.72f, 0.7f, 0.72f),
        ];
        foreach (var (x, y, least, most) in cases)
        {
            // Invariant formatting keeps the decimal point, whatever the culture of the machine
            // that runs the test.
            DeviceScript.Send(FormattableString.Invariant($"pad axis leftx {x}"));
            // Both axes are sent in each round, so no deflection is left over from the case
            // before.
            DeviceScript.Send(FormattableString.Invariant($"pad axis lefty {y}"));
            EngineLoop.Frame(0.02);
            Assert.InRange(set.Steer.Value, least, most);
            // True for all cases but the first: a stick at rest must not count as the device last
            // used.
            Assert.Equal(x > 0.1f || x < 0f, set.Steer.LastInputType == BindingSourceType.Device);
        }
    }

    // Otherwise the garage would turn by itself, and the truck pull aside.
    [Theory]
    [InlineData("mouse click right")]
    [InlineData("key press Space")]
    [InlineData("mouse move 100 100")] // nothing was pressed since the start
    public void ADriftingStickCountsOnlyOnceItIsPushed(string use)
    {
        DeviceScript.Send("pad plug");
        var set = new TestSet(InputClock.Step);
        // Sent after the plugging, so that something other than the pad was used last, or, with
        // the mouse move, nothing was pressed at all.
        DeviceScript.Send(use);
        EngineLoop.Frame(0.02);
        (float X, float Least, float Most)[] cases =
        [
            (0.25f, 0f, 0f),
            (0.6f, 0.5f, 0.6f),
            (0.25f, 0.1f, 0.15f), // a gentle turn by a player who holds the pad
        ];
        // The order of the cases is the point. The same 0.25 reads 0 before the stick has been
        // pushed to 0.6, and 0.1 to 0.15 afterwards.
        foreach (var (x, least, most) in cases)
        {
            DeviceScript.Send(FormattableString.Invariant($"pad axis leftx {x}"));
            EngineLoop.Frame(0.02);
            Assert.InRange(set.Steer.Value, least, most);
        }
    }

    [Fact]
    public void AGentleTurnCountsWhileATriggerIsHeldEvenAfterAKey()
    {
        DeviceScript.Send("pad plug");
        var set = new TestSet(InputClock.Step);
        // The trigger goes to 1 and is never let go, while the stick is pushed once and returns to
        // the centre.
        foreach (string use in (string[])["axis right_trigger 1", "axis leftx 0.6", "axis leftx 0"])
        {
            DeviceScript.Send("pad " + use);
            EngineLoop.Frame(0.02);
        }
        // A key press would normally make a slight tilt count as drift again. The trigger that is
        // still held shows that the pad is in the player's hands, so 0.25 must go on steering.
        DeviceScript.Send("key press F10"); // a photo
        EngineLoop.Frame(0.02);
        DeviceScript.Send("pad axis leftx 0.25");
        EngineLoop.Frame(0.02);
        Assert.InRange(set.Steer.Value, 0.1f, 0.15f);
    }

    [Fact]
    public void TriggersRestAtZeroAndGoToOne()
    {
        DeviceScript.Send("pad plug");
        EngineLoop.Frame(0.02);
        Assert.Equal(0f, Devices.Active.GetValue(InputControl.LeftTrigger)); // or the brake would be half pressed, and no race would ever end
        foreach (float press in (float[])[1f, 0.5f, 0f])
        {
            DeviceScript.Send(FormattableString.Invariant($"pad axis right_trigger {press}"));
            EngineLoop.Frame(0.02);
            // The reading may fall short of the real travel by up to 0.07, but never exceed it. At
            // 0 this means that nothing above zero may remain.
            Assert.InRange(Devices.Active.GetValue(InputControl.RightTrigger), press - 0.07f, press);
        }
    }

    [Fact]
    public void AHeldStickIsNotMaskedByOtherDevicesAndOppositeKeysCancel()
    {
        DeviceScript.Send("pad plug");
        var set = new TestSet(InputClock.Step);
        // The stick is not moved again after this, so its value has to outlast the mouse click
        // without a new pad event.
        DeviceScript.Send("pad axis leftx 0.5");
        DeviceScript.Send("mouse click right");
        EngineLoop.Frame(0.02);
        Assert.InRange(set.Steer.Value, 0.4f, 0.5f);
        DeviceScript.Send("key down A");
        EngineLoop.Frame(0.02);
        // The stick still points right at 0.5, which alone reads about 0.44. The key replaces it:
        // adding the two would give about -0.56 instead of -1.
        Assert.Equal((-1f, BindingSourceType.Key), (set.Steer.Value, set.LastInputType));
        // A is still down, so left and right now pull equally: 1 - 1 = 0.
        DeviceScript.Send("key down D");
        EngineLoop.Frame(0.02);
        Assert.Equal(0f, set.Steer.Value);
    }

    [Fact]
    public void AKeyHeldWhenAnActionSetOpensIsNotANewPress()
    {
        var old = new TestSet(InputClock.Step);
        EngineLoop.Frame(0.02);
        // The key goes down while this set is disabled, so the set cannot have seen the press
        // itself.
        old.Enabled = false;
        DeviceScript.Send("key down Space");
        EngineLoop.Frame(0.02);
        Assert.False(old.Fire.IsPressed);
        old.Enabled = true;
        var opened = new TestSet(InputClock.Step); // by that same press
        // Several frames are checked, since a false press might also turn up later than the first
        // one. The key must read as held, but not as newly pressed.
        for (int i = 0; i < 3; i++)
        {
            EngineLoop.Frame(0.02);
            Assert.True(old.Fire.IsPressed && opened.Fire.IsPressed);
            Assert.False(old.Fire.WasPressed || opened.Fire.WasPressed);
        }
        // A release followed by a fresh press does count, for the set enabled again as well as for
        // the new one.
        DeviceScript.Send("key up Space");
        DeviceScript.Send("key down Space");
        EngineLoop.Frame(0.04);
        Assert.True(old.Fire.WasPressed && opened.Fire.WasPressed);
    }

    /// <summary>
    /// Describes a wheel whose pedal rests at one end of its axis and whose steering is split into
    /// two controls, one for each side.
    /// </summary>
    private sealed class RumbleWheel : DeviceProfile
    {
        public RumbleWheel()
        {
            Name = "Rumble Wheel";
            DeviceClass = InputDeviceClass.Controller;
            // Matched as a part of the device's name: the test plugs in "ACME Rumble Wheel" and
            // still expects this profile.
            JoystickNames = ["Rumble Wheel"];
            (LowerDeadZone, UpperDeadZone) = (0.05f, 0.95f);
            ButtonMappings = [new() { Source = new JoystickButtonSource(1), Target = InputControl.Action1 }];
            AnalogMappings =
            [
                new()
                {
                    // The range runs backwards: 1 is a released pedal and gives 0, while -1 gives
                    // 1. An axis that has not reported yet reads 0, which would come out as 0.5,
                    // so that first zero is ignored.
                    Source = new JoystickAxisSource(2),
                    Target = InputControl.RightTrigger,
                    SourceRange = (1f, -1f),
                    IgnoreInitialZero = true,
                },
                new()
                {
                    Source = new JoystickAxisSource(0),
                    Target = InputControl.Analog0,
                    SourceRange = (0f, -1f),
                },
                new()
                {
                    Source = new JoystickAxisSource(0),
                    Target = InputControl.Analog1,
                    SourceRange = (0f, 1f),
                },
            ];
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the profile comes after the wheel
    public void AProfileTakesOverItsWheelWhateverTheMakersName(bool pluggedFirst)
    {
        // Registered either before the wheel is plugged in or after a frame has already attached
        // it. Both orders must end with the profile in charge.
        if (!pluggedFirst)
            Devices.Register(new RumbleWheel());
        DeviceScript.Send("wheel plug ACME Rumble Wheel");
        EngineLoop.Frame(0.02);
        if (pluggedFirst)
            Devices.Register(new RumbleWheel());
        EngineLoop.Frame(0.02);
        // The device goes by the profile's name, not the maker's, and Single makes sure that it is
        // not listed twice.
        var wheel = Assert.Single(Devices.Attached, d => d.Name == "Rumble Wheel");
        Assert.Equal(0f, wheel.GetValue(InputControl.RightTrigger)); // not half pressed before it first moves

        (int Axis, float Position, InputControl Control, float Value)[] cases =
        [
            (2, 1f, InputControl.RightTrigger, 0f),
            (2, -1f, InputControl.RightTrigger, 1f),
            (0, -0.5f, InputControl.Analog0, 0.5f),
            (0, -0.5f, InputControl.Analog1, 0f),
            (0, 0.97f, InputControl.Analog1, 1f),
        ];
        // Axis 0 at -0.5 is checked against both halves: Analog0 takes it and Analog1 stays at 0.
        // The dead zones of 0.05 and 0.95 leave the middle alone, (0.5 - 0.05) / 0.9 = 0.5, and
        // lift 0.97 to 1.
        foreach (var (axis, position, control, value) in cases)
        {
            DeviceScript.Send(FormattableString.Invariant($"wheel axis {axis} {position}"));
            EngineLoop.Frame(0.02);
            Assert.Equal(value, wheel.GetValue(control), 0.001f);
        }
    }

    [Fact]
    public void AnUnknownWheelSteersAndWorksMenus()
    {
        DeviceScript.Send("wheel plug Something New");
        EngineLoop.Frame(0.02);
        // The cross is a set of bits. 1 is up, as the end of the test shows, so 5 = 1 + 4 holds up
        // and down together. The two pedals sit at opposite ends, -1 for fully pressed and 1 for
        // released.
        foreach (string turn in new[] { "axis 0 -0.5", "axis 2 -1", "axis 3 1", "cross 5", "down 0" })
            DeviceScript.Send("wheel " + turn);
        EngineLoop.Frame(0.02);
        Assert.Equal(0.5f, Devices.Any.GetValue(InputControl.Analog0), 0.02f);
        Assert.Equal(
            (1f, 0f),
            (Devices.Any.GetValue(InputControl.RightTrigger), Devices.Any.GetValue(InputControl.LeftTrigger))
        );
        Assert.Equal((Vector2.Zero, true), (Devices.MenuDirection, Devices.IsChoosing)); // up and down at once
        DeviceScript.Send("wheel cross 1");
        EngineLoop.Frame(0.02);
        // Button 0 is still down, yet IsChoosing is false again: it reports the moment of the
        // press, not the holding.
        Assert.Equal((Vector2.UnitY, false), (Devices.MenuDirection, Devices.IsChoosing));
    }

    /// <summary>
    /// Adds up the same movement once per step and once per frame. Neither clock may lose a part of
    /// it or count it twice.
    /// </summary>
    private sealed class MouseReader : Component
    {
        public float StepSum,
            FrameSum;

        protected override void OnStep() => StepSum += Devices.MouseMovement.X;

        protected override void OnFrame() => FrameSum += Devices.MouseMovement.X;
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void MouseMovementAddsUpTheSameInBothClocks(int framesPerSecond)
    {
        DeviceScript.Send("mouse move 0 0");
        // Taken in before the reader exists, so the jump to the starting position is in neither
        // sum.
        EngineLoop.Frame(0.04);
        var reader = new SceneObject("Reader").AddComponent<MouseReader>();
        for (int i = 1; i <= framesPerSecond; i++)
        {
            DeviceScript.Send($"mouse move {i * 3} 100");
            EngineLoop.Frame(1.0 / framesPerSecond);
        }
        // At 144 frames per second a frame can pass without a step. This last one lets the steps
        // catch up with the final movement.
        EngineLoop.Frame(0.02);
        Assert.Equal((framesPerSecond * 3f, framesPerSecond * 3f), (reader.StepSum, reader.FrameSum));
        Assert.Equal(new Vector2(framesPerSecond * 3f, 100f), Devices.MousePosition);
    }

    [Fact]
    public void ATapWithinOneFrameStillBeginsAndEnds()
    {
        DeviceScript.Send("touch down 7 100 50");
        DeviceScript.Send("touch up 7 100 50");
        DeviceScript.Send("touch down 8 300 50");
        var seen = new List<string>();
        for (int i = 0; i < 3; i++)
        {
            EngineLoop.Frame(1.0 / 60);
            seen.Add(string.Join(' ', Devices.Touches.Select(t => $"{t.Finger}{t.Phase}{t.Position.X}")));
        }
        // Each entry is finger, phase and X. The first tap begins and ends in separate frames,
        // though both events came at once. The script's 7 and 8 are not passed on: the first
        // finger was up before the second came down, so 0 was free again and both get it.
        Assert.Equal(["0Began100 0Began300", "0Ended100 0Stationary300", "0Stationary300"], seen);
    }

    // When buttons are released in another window, nobody tells the game.
    [Fact]
    public void LeavingTheWindowReleasesButtonsAndTouches()
    {
        var counter = NewCounter();
        EngineLoop.Frame(0.02);
        // Neither the button nor the finger is lifted by the script, so leaving the window has to
        // end both.
        foreach (string line in (string[])["mouse down left", "touch down 1 100 50", "window leave", "window return"])
        {
            DeviceScript.Send(line);
            EngineLoop.Advance(0.1f);
        }
        Assert.Equal(
            (false, false, 1),
            (Devices.IsDown(MouseControl.LeftButton), counter.Steps.Fire.IsPressed, counter.Releases)
        );
        Assert.Empty(Devices.Touches);

        // Or the player has held on to them all the time.
        foreach (
            string line in (string[])["touch move 1 200 50", "touch up 1 200 50", "mouse up left", "mouse click left"]
        )
            DeviceScript.Send(line);
        // The late "mouse up left" must not count as another release. Leaving the window made one
        // and the click makes the second, as it makes the second press.
        EngineLoop.Advance(0.1f);
        Assert.Equal((2, 2), (counter.StepPresses, counter.Releases));
    }

    [Fact]
    public void APadWithAMotionSensorCanBeTilted()
    {
        Assert.Equal(Vector3.Zero, Devices.Acceleration);
        DeviceScript.Send("pad plug");
        EngineLoop.Frame(0.02);
        _ = Devices.Acceleration; // wakes the sensor
        // Sent after the read above, because the sensor has to be awake to report a tilt.
        DeviceScript.Send("pad tilt 0.25 -0.9 0.1");
        EngineLoop.Frame(0.02);
        Assert.True(Vector3.Distance(new(0.25f, -0.9f, 0.1f), Devices.Acceleration) < 0.0001f);
    }

    [Fact]
    public void InputScriptsPlayOnTimeAndReportMistakes()
    {
        var counter = NewCounter();
        DeviceScript
            .Parse(
                """
                # a comment
                0.1 key down Space
                0.3 key up Space
                0.3 text  Field Hand
                """
            )
            .Play();
        // The clock stands at 0.08 here, before the key goes down at 0.1, and at 0.18 after the
        // next advance, before it comes up at 0.3.
        EngineLoop.Advance(0.08f);
        Assert.False(counter.Frames.Fire.IsPressed);
        EngineLoop.Advance(0.1f);
        Assert.True(counter.Frames.Fire.IsPressed);
        // All is true for an empty list, so the loop also passes over frames in which nothing was
        // typed, as well as entries without text.
        while (Devices.Typed.All(t => t.Text.Length == 0))
            EngineLoop.Frame(1.0 / 60);
        // The extra space after the command is dropped, while the one inside the text stays.
        Assert.Equal("Field Hand", Devices.Typed[^1].Text);

        // "pad press south" is well formed, but no pad is plugged in here. Each message must quote
        // the line that failed.
        foreach (string wrong in new[] { "key down Nonsense", "pad press south", "mouse", "jump" })
            Assert.Contains(wrong, Assert.Throws<FormatException>(() => DeviceScript.Send(wrong)).Message);
        // Lines are counted from 1, and the second one lacks its time.
        Assert.Contains(
            "Line 2",
            Assert.Throws<FormatException>(() => DeviceScript.Parse("1 quit\nkey down A")).Message
        );
    }

    [Fact]
    public void EitherShiftIsShift()
    {
        bool[] seen = new bool[4];
        // In a script, plain Shift presses the left key, so after RightShift comes up one Shift is
        // still held, until LeftShift is released.
        string[] events = ["down RightShift", "down Shift", "up RightShift", "up LeftShift"];
        for (int i = 0; i < events.Length; i++)
        {
            DeviceScript.Send("key " + events[i]);
            EngineLoop.Frame(0.02);
            seen[i] = Devices.IsDown(Key.Shift);
        }
        Assert.Equal([true, true, true, false], seen);
    }

    /// <summary>
    /// Looks like a binding to the B key, but throws whenever its value is read.
    /// </summary>
    private sealed class BrokenSource() : KeyBindingSource(Key.B)
    {
        public override float GetValue(InputDevice device) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void ABrokenBindingStopsOnlyItsOwnSet()
    {
        var broken = new TestSet(InputClock.Step);
        // The exception must neither leave EngineLoop.Frame nor keep the set created after this
        // one from being updated.
        broken.Fire.AddBinding(new BrokenSource());
        var sound = new TestSet(InputClock.Step);
        EngineLoop.Frame(0.02);
        DeviceScript.Send("key down Space");
        EngineLoop.Frame(0.02);
        Assert.True(sound.Fire.WasPressed);
    }

    [Fact]
    public void ReadingInputMakesNoGarbage()
    {
        var counter = NewCounter();
        DeviceScript.Send("pad plug");
        DeviceScript.Send("pad axis leftx 0.7");
        // Parsed in advance, so that the memory used for parsing stays out of the measurement.
        Action[] keys =
        [
            DeviceScript.ParseEvent("key down W"),
            DeviceScript.ParseEvent("key up W"),
            DeviceScript.ParseEvent("pad press south"),
        ];
        PlayKeys(); // the first ones are compiled
        // Counts this thread alone, so work on other threads cannot disturb the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        PlayKeys();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void PlayKeys()
        {
            foreach (var key in keys)
            {
                key();
                EngineLoop.Advance(0.2f);
            }
        }
        // Shows that the held stick was really being read, and that the zero above was not
        // measured on idle input.
        Assert.True(counter.Steps.Steer.Value > 0.5f);
    }
}
