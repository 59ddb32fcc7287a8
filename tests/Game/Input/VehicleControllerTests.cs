/*
 * Checks pedals, steering, handbrake and respawns under the keyboard, gamepad, wheel and tilt
 * controllers. Scripted events are followed by frames in which the controller writes its values
 * into FakeTruck, and the test reads them back from there. Steps runs frames of 0.02 seconds, 50
 * to the second, and the expected steering values are counted in such steps. Respawning is barred
 * for a while at the start, which is why some tests let time pass first.
 */
using System;
using System.Linq;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Drives with real device events, along the whole way from the key to the truck.</summary>
public sealed class VehicleControllerTests : HeadlessTest
{
    private sealed class FakeTruck : VehicleController.ITarget
    {
        public int Respawns;

        public float Accelerator { get; set; }
        public float Brake { get; set; }
        public float Steering { get; set; }
        public float Clutch { get; set; }
        public float Handbrake { get; set; }
        /// <summary>
        /// One second, or 50 steps. The tests wait 60 steps or more when a respawn has to be
        /// possible again.
        /// </summary>
        public float RespawnTimeout => 1f;

        public void ForceGear(int gear) { }

        public void Respawn() => Respawns++;
    }

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no test sees the values
    /// another one left behind.
    /// </summary>
    private readonly FakeTruck truck = new();

    private static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            EngineLoop.Frame(0.02);
    }

    /// <summary>The controls to hold, and what the truck does meanwhile.</summary>
    private const string Held = """
        key down W: throttle
        key down UpArrow: throttle
        key down S: brake
        key down DownArrow: brake
        key down A: left
        key down LeftArrow: left
        key down D: right
        key down RightArrow: right
        key down LeftShift: handbrake
        key down R: reset
        pad axis right_trigger 1: throttle
        pad axis left_trigger 1: brake
        pad axis leftx -1: left
        pad axis leftx 1: right
        pad down south: throttle
        pad down east: brake
        pad down right_shoulder: handbrake
        pad down west: reset
        """;

    [Fact]
    public void EachKeyAndGamepadControlDoesItsOwnJob()
    {
        DeviceScript.Send("pad plug");
        _ = new VehicleGamepadController(true, truck, new DefaultVehicleControlSettings());
        Steps(60); // so early there is no reset
        foreach (string line in Held.Split('\n'))
        {
            string held = line.Split(": ")[0];
            truck.Respawns = 0;
            DeviceScript.Send(held);
            Steps(3);
            // The whole line is rebuilt and compared, so a control fails if it does nothing, does
            // the wrong job, or does a second one besides its own.
            Assert.Equal(line, $"{held}: {Read()}");
            // An axis is let go by replacing its last number, "pad axis leftx -1" becoming "pad
            // axis leftx 0", and a button by turning "down" into "up".
            DeviceScript.Send(
                held.StartsWith("pad axis", StringComparison.Ordinal)
                    ? held[..held.LastIndexOf(' ')] + " 0"
                    : held.Replace("down ", "up ")
            );
            // Long enough for the steering to return to the middle and for the respawn timeout to
            // pass, so that the next line starts from rest.
            Steps(60);
            truck.Respawns = 0;
            Assert.Equal("", Read());
        }

        string Read() =>
            string.Join(
                ' ',
                new (string Deed, bool IsDone)[]
                {
                    ("throttle", truck.Accelerator > 0f),
                    ("brake", truck.Brake > 0f),
                    ("left", truck.Steering < 0f),
                    ("right", truck.Steering > 0f),
                    ("handbrake", truck.Handbrake > 0f),
                    ("reset", truck.Respawns == 1),
                }
                    .Where(static each => each.IsDone)
                    .Select(static each => each.Deed)
            );
    }

    // The first step leaves the middle at the quick rate, the rest follow at the slow one.
    [Theory]
    [InlineData("key down D", 0.075f, 0.375f)]
    [InlineData("pad axis leftx 1", 0.135f, 0.675f)]
    public void SteeringFollowsAKeySlowerThanAStick(string press, float afterOne, float afterEleven)
    {
        DeviceScript.Send("pad plug");
        _ = new VehicleGamepadController(true, truck, new DefaultVehicleControlSettings());
        Steps(2);
        DeviceScript.Send(press);
        Steps(1);
        Assert.Equal(afterOne, truck.Steering, 4);
        Steps(10);
        // Ten steps at the slow rate come on top of the first one. For the key that is 0.075 + 10
        // * 0.03 = 0.375, for the stick 0.135 + 10 * 0.054 = 0.675; in both cases the first step
        // is 2.5 times as long as the others.
        Assert.Equal(afterEleven, truck.Steering, 4);
        Steps(100);
        // A hundred more steps would lead far beyond 1, so the value has to stop there exactly.
        Assert.Equal(1f, truck.Steering);
    }

    [Fact]
    public void SteeringMovesSmoothlyAcrossCentreToTheInput()
    {
        DeviceScript.Send("pad plug");
        _ = new VehicleWheelController(true, truck);
        DeviceScript.Send("pad axis leftx -1");
        Steps(100);
        Assert.Equal(-1f, truck.Steering);

        DeviceScript.Send("pad axis leftx 0.55");
        float largestStep = 0f,
            last = truck.Steering;
        for (int i = 0; i < 100; i++)
        {
            Steps(1);
            // The steering may pause but not swing back on its way from -1 to the new input.
            Assert.True(truck.Steering >= last);
            largestStep = MathF.Max(largestStep, truck.Steering - last);
            last = truck.Steering;
        }
        Assert.Equal(0.5f, truck.Steering, 2); // half way between the ends of the stick's dead zones
        // The upper limit is the quick step of a stick, 0.135, plus a little for rounding, so
        // nothing may jump, not even at the centre. The lower limit shows that it moved at all.
        Assert.InRange(largestStep, 0.01f, 0.1351f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void SteeringAndRespawnsAreTheSameAtAnyFrameRate(int framesPerSecond)
    {
        _ = new VehicleKeyboardController(true, truck);
        void Run(float seconds)
        {
            for (int i = 0; i < seconds * framesPerSecond; i++)
                EngineLoop.Frame(1.0 / framesPerSecond);
        }
        // Gets past the time at the start when a respawn is refused.
        Run(2f);
        for (int i = 0; i < 5; i++)
        {
            DeviceScript.Send("key press R");
            // Longer than the timeout of one second, so that each of the five presses has to
            // count.
            Run(1.5f);
        }
        Assert.Equal(5, truck.Respawns);
        DeviceScript.Send("key down A");
        Run(0.5f);
        // Half a second is 25 steps of 0.02: 0.075 + 24 * 0.03 = 0.795. One step less gives 0.765
        // and one more 0.825, both within the range.
        Assert.InRange(truck.Steering, -0.83f, -0.75f); // one step more or less
    }

    [Fact]
    public void RespawnsWaitForTheirTimeoutAndForANewPress()
    {
        var controller = new VehicleKeyboardController(true, truck);
        Steps(5);
        DeviceScript.Send("key press R"); // too early in the run
        Steps(60);
        // The time has come by now, but the early press must have been dropped and not kept
        // waiting.
        Assert.Equal(0, truck.Respawns);
        DeviceScript.Send("key down R");
        Steps(1);
        Assert.Equal((1, true, false), (truck.Respawns, controller.GetDidReset(), controller.CanRespawn));
        // Two seconds, twice the timeout, so it is only the missing new press that prevents
        // another respawn.
        Steps(100); // held
        DeviceScript.Send("key up R");
        Steps(1);
        Assert.Equal(1, truck.Respawns);
    }

    [Fact]
    public void APausedTruckStaysBrakedUntilThePlayerDrivesOn()
    {
        var controller = new VehicleKeyboardController(true, truck);
        Steps(1);
        Assert.Equal(0f, truck.Handbrake);
        DeviceScript.Send("key down W");
        DeviceScript.Send("key down A");
        Steps(5);
        float steering = truck.Steering;
        Assert.Equal(1f, truck.Accelerator);

        controller.ForceEnabled(false);
        Clock.TimeScale = 0f;
        Steps(5);
        // Forcing the controller off lets go of the throttle and pulls the handbrake, but leaves
        // the wheels turned as they were.
        Assert.Equal((0f, 1f, steering), (truck.Accelerator, truck.Handbrake, truck.Steering));
        DeviceScript.Send("key up W");
        DeviceScript.Send("key press R"); // meant for the menu
        Steps(2);

        controller.ForceEnabled(true);
        Clock.TimeScale = 1f;
        // Enough time for a respawn to be allowed again, so a press of R remembered from the menu
        // would show here.
        Steps(60);
        // The A key is still down, but steering alone does not release the handbrake; it takes a
        // pedal, as the S key shows next.
        Assert.Equal((1f, 0), (truck.Handbrake, truck.Respawns));
        DeviceScript.Send("key down S");
        Steps(1);
        Assert.Equal((0f, 1f), (truck.Handbrake, truck.Brake));
        controller.IsEnabled = false;
        // No step runs in between: switching off through IsEnabled acts at once and, unlike
        // ForceEnabled above, also straightens the wheels.
        Assert.Equal((0f, 1f, 0f), (truck.Brake, truck.Handbrake, truck.Steering));
    }

    [Theory]
    [InlineData("Return", "south", 1f, 0f)] // one press too many on the way to the lights is no false start
    [InlineData("Escape", "east", 0f, 1f)]
    public void MenuKeysDoNotDriveTheTruckButGamepadButtonsDo(string key, string button, float accelerator, float brake)
    {
        DeviceScript.Send("pad plug");
        _ = new VehicleWheelController(true, truck);
        DeviceScript.Send("key down " + key);
        Steps(2);
        Assert.Equal((0f, 0f), (truck.Accelerator, truck.Brake));
        // The key is let go first, so that the pedals below answer to the pad button alone.
        DeviceScript.Send("key up " + key);
        DeviceScript.Send("pad down " + button);
        Steps(2);
        Assert.Equal((accelerator, brake), (truck.Accelerator, truck.Brake));
    }

    [Fact]
    public void OnScreenButtonsSteerATiltedDeviceImmediately()
    {
        var controller = new VehicleTiltController(true, truck, truck, new DefaultVehicleControlSettings());
        // The on-screen buttons are reached through this interface.
        VehicleTouchController.IEventTouchControllerListener buttons = controller;
        Steps(1);
        buttons.Left.Value = 1f;
        buttons.Accel.Value = 0.5f;
        Steps(1);
        // The button goes to full lock within one step, where a key would have reached only
        // -0.075.
        Assert.Equal((-1f, 0.5f), (truck.Steering, truck.Accelerator));
        buttons.Left.Value = 0f;
        DeviceScript.Send("key down D");
        Steps(1);
        // One quick step of a key leads from -1 to -0.925; a jump to the new input would end far
        // outside the range.
        Assert.InRange(truck.Steering, -0.95f, -0.9f); // a key is followed step by step
    }

    [Fact]
    public void ControllersMakeNoGarbageAndStopDrivingOnceDestroyed()
    {
        var controller = new VehicleWheelController(true, truck);
        DeviceScript.Send("key down W");
        // Lets whatever is allocated only once happen before the count starts.
        Steps(50);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // FixedUpdate is called directly, so that the measurement covers the controller and not
        // the rest of the engine loop.
        for (int i = 0; i < 100; i++)
            controller.FixedUpdate();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        controller.Destroy();
        // A value the controller would not choose itself: W is still down, so a controller that
        // went on driving would overwrite it.
        truck.Accelerator = 0.3f;
        Steps(2);
        Assert.Equal(0.3f, truck.Accelerator);
    }
}
