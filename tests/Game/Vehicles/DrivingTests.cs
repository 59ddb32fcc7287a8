/*
 * Drives trucks in simulated time and checks where they end up, how fast they are and whether they
 * stay upright. The tests on the proving ground mostly get their truck from Place and step the
 * engine themselves; the others build mud, walls, ramps or loads in a Trial, whose Drive runs an
 * action while time passes. The tests on steering away go in two stages: the truck must first be
 * held where the test expects it, and only then does it have to get free.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// What a truck must do on the proving ground. The limits are generous: they catch a broken truck, not a retuned one.
/// </summary>
public sealed class DrivingTests : GameTest
{
    [Theory]
    [InlineData(ProvingGround.Flat, 0f)]
    [InlineData(ProvingGround.Slope, 55f)] // 15 degrees
    public void AParkedTruckStandsStill(float x, float z)
    {
        var truck = Place(x, z);
        Assert.True(truck.Respawn());
        EngineLoop.Advance(5f);
        // The first five seconds let the truck settle, so only creep in the next five counts. The
        // speed is checked as well, because a truck that rocks to and fro could end up at the same
        // place.
        Vector3 position = truck.Placement.Position;
        EngineLoop.Advance(5f);
        Assert.InRange(Vector3.Distance(position, truck.Placement.Position), 0f, 0.02f);
        Assert.InRange(truck.rigidbody.Velocity.Length(), 0f, 0.02f);
    }

    [Fact]
    public void TheTruckShiftsUpAsItSpeedsUpAndDownAsItSlows()
    {
        var truck = Place(ProvingGround.Flat, 0f);
        truck.Hold(throttle: 1f);
        EngineLoop.Advance(6f);
        Assert.InRange(truck.CurrentGear, 4, 6);
        truck.Hold();
        // The time limit keeps a truck that never slows to 3 from hanging the test.
        for (float end = Clock.Time + 20f; truck.Speed > 3f && Clock.Time < end; )
            EngineLoop.Frame(0.02);
        Assert.Equal(2, truck.CurrentGear);
    }

    [Fact]
    public void AWheelWithoutGripDoesNotSpinMuchFasterThanTheOthers()
    {
        var truck = Place(ProvingGround.Flat, 0f);
        Wheel[] wheels = truck.axles.allWheels;
        // Only wheels 0 and 1 lose their grip, so comparing wheel 0 with wheel 2 sets a slipping
        // wheel against one with its normal tyre.
        wheels[0].tireMaterial = wheels[1].tireMaterial = new Vector2(0.01f);
        truck.Hold(throttle: 0.6f);
        EngineLoop.Advance(3f);
        Assert.InRange(wheels[0].angularVelocity - wheels[2].angularVelocity, 0f, 12f);
        Assert.InRange(truck.Speed, 5f, 30f);
    }

    [Fact]
    public void TheTruckLandsAFiveMetreDropOnItsWheelsAndDrivesOn()
    {
        var truck = Place(ProvingGround.Flat, 0f);
        // In the air trucks fall at about twice plain gravity, so 5 metres take some 0.7 seconds
        // and over three remain to come to rest.
        truck.Placement.Position += Vector3.UnitY * 5f;
        truck.SetRolling(12f);
        EngineLoop.Advance(4f);
        Assert.True(truck.Placement.Up.Y > 0.95f);
        truck.Hold(throttle: 1f);
        EngineLoop.Advance(2f);
        Assert.True(truck.Speed > 8f);
    }

    [Theory]
    [InlineData(8f)]
    [InlineData(16f)]
    [InlineData(24f)]
    public void FullSteeringTurnsTheTruckWithoutRollingItOver(float speed)
    {
        var truck = Place(ProvingGround.Flat, 0f);
        truck.SetRolling(speed);
        float turned = 0f;
        for (int step = 0; step < 45; step++)
        {
            truck.Hold(throttle: truck.Speed < speed ? 0.6f : 0.1f, steering: 1f);
            EngineLoop.Frame(0.02);
            // Sums the yaw of each 0.02 second step, 0.9 seconds in all, so no heading has to be
            // unwrapped at a full circle. The angle asked for shrinks with speed: 12.5 degrees at
            // 8, but only about 4.2 at 24.
            turned += truck.rigidbody.AngularVelocity.Y * 0.02f * Numbers.RadiansToDegrees;
            Assert.True(truck.Placement.Up.Y > 0.9f);
        }
        Assert.True(turned > 100f / speed, $"{turned:F0} degrees");
    }

    [Fact]
    public void TheTruckTakesTheJumpAndLandsOnItsWheels()
    {
        var truck = Place(ProvingGround.Jump, 0f);
        truck.Hold(throttle: 1f);
        float highest = 0f;
        for (float end = Clock.Time + 15f; truck.Placement.Position.Z < 200f && Clock.Time < end; )
        {
            EngineLoop.Frame(0.02);
            highest = MathF.Max(highest, truck.Placement.Position.Y);
        }
        Assert.True(highest > ProvingGround.JumpHeight + 0.5f);
        Assert.InRange(truck.Placement.Up.Y, 0.85f, 1f); // the throttle may hold it on its rear wheels
        Assert.True(truck.Speed > 15f);
    }

    [Fact]
    public void ALongSlideEndsAtTheSamePlaceAtAnyFrameRate()
    {
        Vector3 slow = Drive(25);
        Restart();
        // Both runs last four seconds, as 100 frames of 0.04 or 600 of about 0.0067. The slow one
        // must be finished before Restart, and the fast one starts after it, when this argument is
        // evaluated.
        Assert.InRange(Vector3.Distance(slow, Drive(150)), 0f, 0.3f);

        static Vector3 Drive(int framesASecond)
        {
            var truck = Place(ProvingGround.Flat, 0f);
            truck.SetRolling(12f);
            truck.Hold(throttle: 0.7f, steering: 1f);
            for (int frame = 0; frame < 4 * framesASecond; frame++)
                EngineLoop.Frame(1.0 / framesASecond);
            return truck.rigidbody.WorldCentreOfMass;
        }
    }

    [Fact]
    public void DrivingMakesNoGarbage()
    {
        var truck = Place(ProvingGround.Washboard, 0f);
        EngineLoop.Advance(3f);
        truck.Hold(throttle: 1f);
        EngineLoop.Advance(3f);
        // This counter only grows, whether or not a collection runs in between. It is read after
        // six seconds of running, so that what is allocated once at the start is not counted.
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(3f);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000); // a few sounds are started; one object a step would be thousands
    }

    [Fact]
    public void DrivingThroughMudDoesNotCountAsRepeatedLandings()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.AddMud(z: 5f, length: 80);
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        int landings = 0;
        // Counting starts after three seconds, which leaves out the start of the drive. The
        // position is checked too, since a truck that hardly moves would also land seldom.
        foreach (var wheel in trial.Truck.axles.allWheels)
            wheel.OnWheelCollision += (_, _, _) => landings++;
        trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f));
        Assert.InRange(trial.Position.Z, 20f, 85f);
        Assert.InRange(landings, 0, 12);
    }

    [Theory]
    [InlineData(0.4f)] // a wheel meets the edge of a container
    [InlineData(1.2f)] // the bumper
    [InlineData(20f)] // a wall across the way
    [InlineData(20f, LayerTable.Default, -0.5f, true)] // a gamepad's stick, half way
    [InlineData(1.2f, LayerTable.T4m)] // the corner of a deck, which only a tyre touches
    [InlineData(20f, LayerTable.T4m, -1f, false, 20f)] // the end of a ramp
    public void ATruckThatIsSteeredAwayGetsPastWhatHoldsIt(
        float overlap,
        int layer = LayerTable.Default,
        float steering = -1f,
        bool isPro = false,
        float leanDegrees = 0f
    )
    {
        const float HalfWidth = 1.9f;
        using var trial = new Trial(isPro ? TestTrucks.Pro() : TestTrucks.Middling());
        // The wall is 40 wide and centred 20 to the right of its left edge, which therefore lies
        // at HalfWidth - overlap: at 1.5 for an overlap of 0.4, so that it catches only the
        // truck's side, and at -18.1 for 20, which bars the way. Its near face is at z = 7.
        trial.AddWall(new Vector3(HalfWidth - overlap + 20f, 1.5f, 10f), new Vector3(40f, 3f, 6f), layer, leanDegrees);
        trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f));
        Vector3 before = trial.Position;
        // Shows that the wall did hold the truck; otherwise the second stage would prove nothing.
        Assert.InRange(before.Z, 3f, 9f);
        trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f, steering));
        Assert.InRange(Vector3.Distance(before, trial.Position), 8f, 60f);
    }

    [Fact]
    public void ATruckThatIsSteeredAwayGetsItsRearAxlePastWhatHoldsIt()
    {
        using var trial = new Trial(TestTrucks.Middling());
        // Reaches from x = 0.5 to 4.5 and is 0.9 high, so it lies under the right half of the
        // truck and stops the rear wheel, not the front one.
        trial.AddWall(new Vector3(2.5f, 0.45f, 0f), new Vector3(4f, 0.9f, 0.6f)); // between its axles
        trial.Drive(2f, () => trial.Truck.Hold(throttle: 1f));
        Assert.InRange(trial.Position.Z, 0f, 2f);
        trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f, steering: -1f));
        Assert.InRange(trial.Position.Length(), 8f, 60f);
    }

    [Fact]
    public void ATruckThatIsSteeredAwayGetsOffASlopeThatItCannotClimb()
    {
        using var trial = new Trial(TestTrucks.Starter());
        // Each point is a distance ahead and a height: 8 up over 5 along is about 58 degrees.
        trial.AddRamp([new(1.2f, 0f), new(6.2f, 8f), new(30f, 8f)]);
        trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f));
        Vector3 before = trial.Position;
        Assert.InRange(before.Z, -1f, 3f);
        trial.Drive(7f, () => trial.Truck.Hold(throttle: 1f, steering: -1f));
        Assert.InRange(Vector3.Distance(before, trial.Position), 3f, 60f);
    }

    [Theory]
    [InlineData(0.47f, 0.7f)] // a gamepad's trigger, not pulled all the way
    [InlineData(0.9f, 1f)] // as steep as the truck can climb
    public void ATruckThatSlowlyClimbsASlopeIsNotPushedBack(float slope, float throttle)
    {
        using var trial = new Trial(TestTrucks.Starter());
        // The slopes of 0.47 and 0.9 are about 25 and 42 degrees, and rise to 28.2 and 54 metres.
        trial.AddRamp([new(4f, 0f), new(64f, 60f * slope), new(90f, 60f * slope)]);
        trial.Drive(14f, () => trial.HoldSpeed(6f), until: () => trial.Position.Z > 12f);
        trial.Drive(2f, () => trial.Truck.Hold(handbrake: 1f));
        float before = trial.Position.Z;
        // The steering changes sides every half second, so the truck wavers but keeps its course
        // up the slope.
        trial.Drive(8f, () => trial.Truck.Hold(throttle, steering: trial.Seconds % 1f < 0.5f ? 0.2f : -0.2f));
        Assert.InRange(trial.Position.Z - before, 2f, 20f);
    }

    [Fact]
    public void ATruckThatIsSteeredAwayGetsOutOfAGapThatItHangsInNoseDown()
    {
        using var trial = new Trial(TestTrucks.Middling());
        // The bank drops almost upright from 2 metres between z = 14 and 14.2, just before the
        // scrap car. The nose falls into that gap, which the negative pitch below confirms.
        trial.AddRamp([new(5f, 0f), new(13f, 2f), new(14f, 2f), new(14.2f, 0f)]);
        trial.AddScrapCar(z: 17.2f, height: 2f, sideDegrees: 66f); // leans as the hull of a boat does
        trial.Drive(11f, () => trial.HoldSpeed(3f));
        Assert.InRange(trial.Pitch, -45f, -20f);
        Vector3 before = trial.Position;
        trial.Drive(4f, () => trial.Truck.Hold(throttle: 1f, steering: -1f));
        Assert.InRange(Vector3.Distance(before, trial.Position), 8f, 60f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATruckGetsOutFromBetweenABankAndAFenceWithoutALeap(bool isPro)
    {
        using var trial = new Trial(isPro ? TestTrucks.Pro() : TestTrucks.Middling());
        trial.AddRamp([new(5f, 0f), new(11f, 2f), new(12f, 2f), new(16f, 0f)]);
        trial.AddWall(new Vector3(0f, 3f, 20f), new Vector3(60f, 6f, 2f));
        trial.Drive(9f, () => trial.HoldSpeed(3f));
        PhysicsBody chassis = trial.Truck.rigidbody;
        // Follows the centre of mass, which does not rise merely because the truck tips about it.
        // Starting the maximum at this height keeps the measured leap from being negative.
        Vector3 before = chassis.WorldCentreOfMass;
        float highest = before.Y;
        trial.Drive(4f, () =>
        {
            trial.Truck.Hold(throttle: 1f, steering: -1f);
            highest = MathF.Max(highest, chassis.WorldCentreOfMass.Y);
        });
        Assert.InRange(highest - before.Y, 0f, 0.7f);
        Assert.InRange(Vector3.Distance(before, chassis.WorldCentreOfMass), 5f, 60f);
    }

    [Fact]
    public void ATruckThatShovesSomethingHeavyUpASlopeIsNotPushedBack()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddRamp([new(5f, 0f), new(27f, 6.3f), new(40f, 6.3f)]);
        trial.AddBale(z: 4.3f, mass: 1500f);
        int stepsPushed = 0;
        trial.Drive(8f, () =>
        {
            trial.Truck.Hold(throttle: 1f, steering: trial.Seconds % 2f < 1f ? 0.2f : -0.2f);
            // Counts the steps in which the truck is being pushed off; up to 40 are allowed, so a
            // short push does not fail the test.
            if (trial.Truck.IsPushedOff)
                stepsPushed++;
        });
        Assert.InRange(stepsPushed, 0, 40);
    }

    [Fact]
    public void AMinuteOfCrashesIsEnoughForTheWreckAchievements()
    {
        ProvingGround.Make();
        Truck record = TestTrucks.Middling();
        var truck = TestTrucks.Make(record, Vector3.Zero);
        for (int round = 0; round < 6; round++)
        {
            // The six rounds roll at 12 to 17 and hit the wall at -35, 0 and 35 degrees, twice
            // each. The damage is then read from the record the truck was made from.
            Abuse.Roll(truck, 12f + round);
            Abuse.HitWall(truck, 20f, angle: (round % 3 - 1) * 35f);
        }
        Assert.InRange(record.GetOverallBodyDamage(), Achievements.WreckedDamage, 1f);
    }

    private static VehicleTruck Place(float x, float z)
    {
        ProvingGround.Make();
        // The height is taken two metres ahead of the truck's origin. Where the ground rises
        // ahead, this starts the truck a little high, so that it drops onto its wheels instead of
        // starting with its nose in the ground.
        return TestTrucks.Make(TestTrucks.Middling(), new Vector3(x, ProvingGround.HeightAt(x, z + 2f), z));
    }
}
