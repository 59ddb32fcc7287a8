/*
 * Feeds scripted pad, touch and mouse events, or values set in code, to binding sources and checks
 * what their actions add up to. Watch puts the sources into a TestSet, one action for each, and a
 * Sums component adds the action values on each input tick. A test then sends events, lets frames
 * pass and compares the sums, so input that is lost or counted twice shows up as a wrong total.
 * Only the tilt test calls its binding directly.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BindingSourceTests : HeadlessTest
{
    private sealed class TestSet : ActionSet
    {
        public readonly InputAction[] Sides;

        public TestSet(InputClock clock, params BindingSource[] sources)
            : base(clock)
        {
            // Action i belongs to source i, which is why the sums can be compared by position in
            // the order the sources were passed.
            Sides = [.. sources.Select((_, i) => CreateAction("Side" + i))];
            for (int i = 0; i < sources.Length; i++)
                Sides[i].AddBinding(sources[i]);
        }
    }

    /// <summary>Adds up the values of a set whenever its controllers would read them.</summary>
    private sealed class Sums : Component
    {
        /// <summary>
        /// Watch must fill this and Values before the first tick, and Values needs one place for
        /// each side.
        /// </summary>
        public TestSet Set = null!;
        public float[] Values = [];

        protected override void OnInputTick()
        {
            for (int i = 0; i < Set.Sides.Length; i++)
                Values[i] += Set.Sides[i].Value;
        }
    }

    /// <summary>
    /// No frame runs between adding the component and filling its fields, so OnInputTick doesn't
    /// meet the empty set.
    /// </summary>
    private static Sums Watch(params BindingSource[] sources)
    {
        var sums = new SceneObject("Sums").AddComponent<Sums>();
        sums.Set = new TestSet(InputClock.Step, sources);
        sums.Values = new float[sources.Length];
        return sums;
    }

    /// <summary>
    /// With a full tilt of 0.5 a pull of 0.1 gives 0.1 / 0.5 = 0.2, and 0.7 would give 1.4 but is
    /// held at 1. A pull to the other side gives 0 rather than a negative value.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 0f, 0.05f)] // inside the dead zone: as it is
    [InlineData(0.1f, 0f, 0.2f)]
    [InlineData(0.7f, 0f, 1f)]
    [InlineData(-0.25f, -0.5f, 0f)]
    [InlineData(0f, 0f, 0f)]
    public void TiltingSteersOnlyToThatSide(float pull, float left, float right)
    {
        Assert.Equal(left, new TiltBinding(0.5f, 0.1f, TiltBinding.TiltDirection.Left, "L").Scale(pull), 4);
        Assert.Equal(right, new TiltBinding(0.5f, 0.1f, TiltBinding.TiltDirection.Right, "R").Scale(pull), 4);
    }

    [Fact]
    public void BothBumpersOrFiveFingersOpenTheDebugMenu()
    {
        var menu = Watch(
            new ControllerToggleDebugMenuSource(InputControl.LeftBumper, InputControl.RightBumper),
            new PhoneToggleDebugMenuSource()
        );
        Send("pad plug");
        Send("pad down left_shoulder");
        for (int finger = 1; finger < 5; finger++)
            Send($"touch down {finger} {finger}00 100");
        // One bumper and four fingers are each one short, so neither source may have reported
        // anything yet.
        Assert.Equal([0f, 0f], menu.Values);
        Send("pad down right_shoulder");
        Assert.True(menu.Values[0] > 0f);
        Send("touch down 5 500 100");
        EngineLoop.Advance(1f);
        // The fingers stay down for a whole second, yet the total is 1: holding them counts once,
        // not again on each tick.
        Assert.Equal(1f, menu.Values[1]);

        static void Send(string text)
        {
            DeviceScript.Send(text);
            EngineLoop.Advance(0.1f);
        }
    }

    // Between two steps there may be several frames or none: nothing may get lost or count twice, nor may a drag begin
    // with a jump.
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void DragsAddUpToTheDistanceMoved(int framesPerSecond)
    {
        var mouse = Watch(
            new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.NegativeX),
            new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.PositiveX),
            new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.NegativeY),
            new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.PositiveY)
        );
        var finger = Watch(
            new TouchDragBinding(MouseControl.NegativeX),
            new TouchDragBinding(MouseControl.PositiveX),
            new TouchDragBinding(MouseControl.NegativeY),
            new TouchDragBinding(MouseControl.PositiveY),
            new TouchDragScreenBinding(MouseControl.PositiveX)
        );

        // Each event gets a frame of its own, whose length depends on the frame rate under test.
        void Send(string text)
        {
            DeviceScript.Send(text);
            EngineLoop.Frame(1.0 / framesPerSecond);
        }
        // Eight frames, 0.27 seconds at 30 a second and 0.06 at 144, give the input ticks time to
        // take up what the frames before have brought.
        void Rest()
        {
            for (int i = 0; i < 8; i++)
                EngineLoop.Frame(1.0 / framesPerSecond);
        }
        // Moves the mouse while no button is down, which must not count as dragging.
        Send("mouse move 300 300");
        Rest();
        Send("mouse down left");
        Send("touch down 1 300 300");
        Rest();
        // Goes from (300, 300) to (400, 340) in 20 small moves, and then back to (340, 310) in
        // one. That makes 100 and -60 across, 40 and -30 along Y, each direction kept in its own
        // sum.
        for (int i = 1; i <= 20; i++)
        {
            Send($"mouse move {300 + 5 * i} {300 + 2 * i}");
            Send($"touch move 1 {300 + 5 * i} {300 + 2 * i}");
        }
        Rest();
        Send("mouse move 340 310");
        Send("touch move 1 340 310");
        Rest();
        Send("mouse up left");
        Send("touch up 1 340 310");
        // A far move after the release: if the drag hadn't ended, the sums would be off by
        // hundreds.
        Send("mouse move 900 600");
        Rest();
        AssertClose([-60f, 100f, 40f, -30f], mouse.Values); // a mouse's negative Y looks up
        // The last binding measures in window widths instead of pixels.
        AssertClose([-60f, 100f, -30f, 40f, 100f / Window.Width], finger.Values);
    }

    /// <summary>
    /// A change of 100 pixels in the distance gives 0.4 and one of -50 gives -0.2, so a pixel
    /// counts 0.004. The binding with movingIn true takes the growing distance, the other the
    /// shrinking one. Both fingers also move right, but the drag binding must stay at 0 while two
    /// are down.
    /// </summary>
    [Fact]
    public void TwoFingersPinchAndDontDrag()
    {
        var sums = Watch(
            new TouchPinchBinding(movingIn: true),
            new TouchPinchBinding(movingIn: false),
            new TouchDragBinding(MouseControl.PositiveX)
        );
        void Send(string text)
        {
            DeviceScript.Send(text);
            EngineLoop.Frame(0.02);
            EngineLoop.Frame(0.02);
        }
        Send("touch down 1 300 300");
        Send("touch down 2 400 300");
        Send("touch move 2 500 300"); // 100 pixels apart become 200
        Send("touch move 1 350 300"); // then 150
        Send("touch up 1 350 300");
        Send("touch up 2 500 300");
        AssertClose([0.4f, -0.2f, 0f], sums.Values);
    }

    /// <summary>
    /// Both sources read the same value object, and reading it for one action must not use it up
    /// for the other.
    /// </summary>
    [Fact]
    public void AProgrammaticValueDrivesEveryActionBoundToIt()
    {
        var value = new BindingSourceValue();
        var sums = Watch(new BindingSourceProgrammatic(value, "One"), new BindingSourceProgrammatic(value, "Two"));
        EngineLoop.Frame(0.02);
        value.Value = 0.5f;
        EngineLoop.Frame(0.02);
        AssertClose([0.5f, 0.5f], sums.Values);
        Assert.True(sums.Set.Sides[0].IsPressed);
        Assert.Equal(BindingSourceType.Other, sums.Set.LastInputType);
    }

    // Both ends of a quick click on a button of the screen come between two frames.
    [Fact]
    public void AClickWithinOneFrameStillTriggersItsActionsOnce()
    {
        var value = new BindingSourceValue();
        var sums = Watch(new BindingSourceProgrammatic(value, "One"), new BindingSourceProgrammatic(value, "Two"));
        EngineLoop.Frame(0.02);
        (value.Value, value.Value) = (1f, 0f);
        // The first frame has to deliver the 1 although the value is 0 again by then, and the
        // other two must add nothing.
        for (int frame = 0; frame < 3; frame++)
            EngineLoop.Frame(0.02);
        AssertClose([1f, 1f], sums.Values);
    }

    private static void AssertClose(float[] expected, float[] actual)
    {
        // Checked first, because the loop covers only the expected values and would miss extra
        // sums.
        Assert.Equal(expected.Length, actual.Length);
        for (int i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], actual[i], 0.01f);
    }
}
