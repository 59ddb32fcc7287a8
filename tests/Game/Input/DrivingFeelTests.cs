/*
 * Checks how the truck answers its controls by simulating whole drives and looking at where it
 * ends up and which way is up. The first two tests send key events to a keyboard controller and
 * advance the engine frame by frame. The others use a Trial, which has its own truck and walls and
 * calls a function that holds the controls while it runs. TurnWanted, Lane and Hold together form
 * the player of the lane test: where to go, how far to turn, and which key to press.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// A simulated player who looks a second ahead, is a fifth of a second late and only taps two keys changes lanes at
/// speed. The limits are generous: they catch steering that people would fight with, not a retuned truck.
/// </summary>
public sealed class DrivingFeelTests : GameTest
{
    /// <summary>
    /// At 0.02 s a frame, ten steps are the fifth of a second by which the player is late.
    /// </summary>
    private const int LateSteps = 10;

    [Theory]
    [InlineData("middling", 15f, 3f)]
    [InlineData("middling", 22f, 6f)]
    [InlineData("pro", 22f, 5f)]
    [InlineData("pro", 28f, 7f)] // left to itself, so strong a truck is thrown 13 m off
    [InlineData("middling", 15f, 4f, true)]
    [InlineData("pro", 22f, 8f, true)]
    public void KeysAreEnoughToChangeLanesAtSpeed(
        string kind,
        float speed,
        float farthestOff,
        bool hasSlowestSteering = false
    )
    {
        // Done before the controller is made, which gets the same settings object that the options
        // page changes.
        if (hasSlowestSteering)
            ChooseSlowestSteering();
        ProvingGround.Make();
        var truck = TestTrucks.Make(
            kind == "pro" ? TestTrucks.Pro() : TestTrucks.Middling(),
            new Vector3(0f, 0f, -30f)
        );
        _ = new VehicleKeyboardController(true, truck, Saves.ControlsSettings);
        EngineLoop.Advance(1f);
        truck.SetRolling(speed);

        Span<float> seen = stackalloc float[LateSteps];
        string held = "";
        float off = 0f;
        int step = 0;
        // Ends at 330 m or after 1500 steps, which is 30 s. From -30 m at 15 m/s the way takes
        // about 24 s, so only a truck that is stuck or far too slow runs out of steps.
        for (; truck.Placement.Position.Z < 330f && step < 1500; step++)
        {
            // The slot is read before it is overwritten, so it holds what was seen ten steps ago:
            // step 12 reads the angle that step 2 stored.
            float wanted = seen[step % LateSteps];
            seen[step % LateSteps] = TurnWanted(truck);
            // Keys change at most every fifth frame, ten times a second, and within 3 degrees of
            // the wanted direction neither is held.
            if (step % 5 == 0)
            {
                Hold(
                    ref held,
                    wanted > 3f ? "D"
                        : wanted < -3f ? "A"
                        : ""
                );
                DeviceScript.Send(truck.Speed < speed ? "key down W" : "key up W");
            }
            EngineLoop.Frame(0.02);
            Vector3 place = truck.Placement.Position;
            // Measures only where the truck should have settled, 50 m or more after each change of
            // lane at 60, 160 and 250 m.
            if (place.Z is > 115f and < 150f or > 215f and < 245f or > 300f)
                off = MathF.Max(off, MathF.Abs(place.X - Lane(place.Z)));
            // Allows a lean of about 26 degrees.
            Assert.True(truck.Placement.Up.Y > 0.9f);
        }
        Assert.True(step < 1500);
        Assert.InRange(off, 0f, farthestOff);
    }

    [Theory]
    [InlineData(90f)]
    [InlineData(-90f)]
    [InlineData(180f)]
    public void SteeringRightsATruckLyingOnItsSideOrRoof(float roll)
    {
        ProvingGround.Make();
        var truck = TestTrucks.Make(TestTrucks.Middling(), Vector3.Zero);
        _ = new VehicleKeyboardController(true, truck);
        truck.Placement.SetPose(Vector3.UnitY * 3f, Rotations.Euler(0f, 0f, roll));
        Wait(3f);
        // Makes sure that the truck really stayed down, tilted by more than about 72 degrees,
        // before steering gets the credit for righting it.
        Assert.True(truck.Placement.Up.Y < 0.3f);

        DeviceScript.Send("key down D");
        Wait(5f);
        DeviceScript.Send("key up D");
        Assert.True(truck.Placement.Up.Y > 0.9f);

        static void Wait(float seconds)
        {
            for (float time = 0f; time < seconds; time += Clock.StepLength)
                EngineLoop.Frame(Clock.StepLength);
        }
    }

    [Fact]
    public void SteeringTipsOverATruckThatStandsOnItsTail()
    {
        using var trial = new Trial(TestTrucks.Middling());
        // The wall is 6 m deep around z = 6, so its near face is at z = 3, just in front of the
        // truck.
        trial.AddWall(new Vector3(0f, 5f, 6f), new Vector3(40f, 10f, 6f));
        trial.Truck.Placement.SetPose(new Vector3(0f, 3f, 1.2f), Rotations.Euler(-75f, 0f, 0f));
        float onTail = 0f;
        trial.Drive(6f, () =>
        {
            trial.Truck.Hold(throttle: 1f, steering: 1f);
            // Counts the time in which the nose points up by more than about 44 degrees; it may be
            // at most 4 of the 6 seconds.
            if (trial.Truck.Placement.Forward.Y > 0.7f)
                onTail += Clock.StepLength;
        });
        Assert.InRange(onTail, 0f, 4f);
    }

    [Theory]
    [InlineData(-90f)]
    [InlineData(90f)]
    public void ATruckThatStandsOnItsTailOrNoseFallsToTheSideThatItIsSteeredTo(float pitch)
    {
        using var trial = new Trial(TestTrucks.Middling());
        // The near faces are at -1.6 and 1.6 m, which leaves a gap of 3.2 m.
        foreach (float z in (float[])[-4.6f, 4.6f]) // between these, it can't fall forwards or backwards
            trial.AddWall(new Vector3(0f, 5f, z), new Vector3(40f, 10f, 6f));
        trial.Truck.Placement.SetPose(Vector3.UnitY * 3.2f, Rotations.Euler(pitch, 0f, 0f));
        // A second without steering comes first, so that the fall to positive X is the work of the
        // steering.
        trial.Drive(1f, () => trial.Truck.Hold());
        trial.Drive(3f, () => trial.Truck.Hold(steering: 1f));
        Assert.InRange(trial.Position.X, 1f, 20f);
    }

    [Theory]
    [InlineData(7f, 8f, 10f, 17f)]
    [InlineData(1f, 15.5f, 60f, 3f)] // its engine would drive it up the fence
    public void ATruckThatIsInTheAirAtAFenceLandsOnItsWheels(float y, float z, float noseUp, float speed)
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.AddWall(new Vector3(0f, 10f, 20f), new Vector3(60f, 20f, 2f), ArenaFence.Layer);
        trial.Truck.Placement.SetPose(new Vector3(0f, y, z), Rotations.Euler(-noseUp, 0f, 0f));
        trial.Truck.SetVelocity(new Vector3(0f, 3f, speed), Vector3.Zero);
        trial.Drive(5f, () => trial.Truck.Hold(throttle: 1f));
        Assert.True(trial.IsUpright);
    }

    [Fact]
    public void NobodyTurnsBackATruckThatFallsOnItsSideAtAFence()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.AddWall(new Vector3(0f, 10f, 20f), new Vector3(60f, 20f, 2f), ArenaFence.Layer);
        // Lies on its side from the start. Full throttle must not bring it back on its wheels,
        // unlike the trucks that meet the fence nose up.
        trial.Truck.Placement.SetPose(new Vector3(0f, 2f, 17f), Rotations.Euler(0f, 90f, 90f));
        trial.Truck.SetVelocity(new Vector3(0f, -1f, 4f), Vector3.Zero);
        trial.Drive(5f, () => trial.Truck.Hold(throttle: 1f));
        Assert.False(trial.IsUpright);
    }

    [Theory]
    [InlineData(1.6f, false)] // as after crossing the crest of a bank at an angle
    [InlineData(3f, true)]
    public void OnlyATruckThatRollsFastGoesOverInTheAir(float rate, bool goesOver)
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Truck.Placement.SetPose(Vector3.UnitY * 4f, Quaternion.Identity);
        // The rate is in radians a second. At 1.6 the truck would pass 90 degrees in about a
        // second if nothing slowed the roll.
        trial.Truck.SetVelocity(new Vector3(0f, 5f, 15f), Vector3.UnitZ * rate);
        Assert.Equal(
            goesOver,
            trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f), () => trial.Truck.Placement.Up.Y < 0f)
        );
    }

    // As far as the slider in the options goes.
    private static void ChooseSlowestSteering()
    {
        ScreenStage.Prepare();
        var page = new OptionsControlsMenu(Saves.ControlsSettings);
        var slider = page
            .rectTransform.GetComponentsInChildren<OptionsMenuRowSlider>()
            .Single(static row => row.Name == "options_sensitivity");
        for (int step = 0; step < 10; step++)
            slider.MoveLeft();
        page.Destroy();
    }

    /// <summary>
    /// The X to drive at for a given Z: 0, then 9 from 60 m, -9 from 160 m, and 0 again beyond 250
    /// m. The middle change is the hardest, 18 m across.
    /// </summary>
    private static float Lane(float z) =>
        z is < 60f or > 250f ? 0f
        : z < 160f ? 9f
        : -9f;

    // The angle in degrees, less what the truck is already turning.
    private static float TurnWanted(VehicleTruck truck)
    {
        Vector3 place = truck.Placement.Position;
        // Looks 1.1 s ahead, but at least 5.5 m, so that a slow truck still has a direction to aim
        // at. At 22 m/s that is 24 m, so the first turn starts near z = 36.
        float ahead = place.Z + MathF.Max(truck.Speed, 5f) * 1.1f;
        Vector3 way = new(Lane(ahead) - place.X, 0f, ahead - place.Z);
        // Takes off the turn of the next 0.45 s at the present rate: 10 degrees wanted while
        // turning at 20 a second leaves 1, and the key is let go before the truck swings too far.
        return Vectors.AngleSigned(truck.Placement.Forward with { Y = 0f }, way, Vector3.UnitY)
            - float.RadiansToDegrees(truck.rigidbody.AngularVelocity.Y) * 0.45f;
    }

    /// <summary>
    /// Sends events only when the key changes, and releases the old key before pressing the new
    /// one, so A and D are never down together. An empty string means no key.
    /// </summary>
    private static void Hold(ref string held, string key)
    {
        if (held == key)
            return;
        if (held.Length > 0)
            DeviceScript.Send("key up " + held);
        if (key.Length > 0)
            DeviceScript.Send("key down " + key);
        held = key;
    }
}
