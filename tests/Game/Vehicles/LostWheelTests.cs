/*
 * Breaks wheels and axles off trucks and checks that they still drive, that they forget what a
 * lost wheel last touched, and that rebuilds, respawns and repairs cope with the loss. Nearly all
 * tests drive a Trial, whose Drive returns whether its end condition was met in time. Rebuilds and
 * repairs are tasks that go on while the engine runs, so RunUntilDone sees them through before the
 * result is checked. Some state is read through Tricks.IVehicleTarget, the truck as the tricks see
 * it.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>A truck that has lost a wheel or an axle while it was driving.</summary>
public sealed class LostWheelTests : GameTest
{
    /// <summary>
    /// Indexes for BreakWheel and WheelEntityAt. Axle 0 carries the first two and axle 1 the last
    /// two, so breaking axle 1 loses wheels 2 and 3.
    /// </summary>
    private const int FrontLeft = 0,
        FrontRight = 1,
        RearLeft = 2,
        RearRight = 3;

    [Fact]
    public void ATruckMissingAWheelStillDrivesJumpsAndScores()
    {
        var load = SceneList.Load("Homestead", default)!;
        RunUntil(() => load.Done);
        Assert.All([FrontLeft, FrontRight, RearLeft, RearRight], wheel =>
        {
            var jump = new Stunt(new Pose(19f, -32f, 0f), 18f, 3.2f, (truck, time) =>
            {
                // Only the call at time 0 breaks the wheel, so the run-up, the jump and the
                // landing are all done on three wheels.
                if (time == 0f)
                    truck.BreakWheel(wheel);
                Stunt.Cruise(truck, 0f, 18f);
            });
            var (log, score) = jump.Perform(TestTrucks.Middling());
            Assert.Equal("Air x1", log[0]);
            Assert.InRange(score, 2000, 30_000);
        });
    }

    [Theory]
    [InlineData(FrontLeft)]
    [InlineData(RearRight)]
    public void ALostWheelDoesNotKeepTheTruckInMudOrOnTheGround(int wheel)
    {
        using var trial = new Trial(TestTrucks.Middling());
        Tricks.IVehicleTarget target = trial.Truck;
        trial.AddMud(z: 2f, length: 30);
        trial.Drive(10f, () => trial.Truck.Hold(throttle: 1f), () => target.GetInMud() && trial.Position.Z > 10f);
        Assert.True(target.GetInMud());
        trial.Truck.BreakWheel(wheel);
        // The wheel comes off while in mud, and only then is the truck moved to clean ground. If
        // the lost wheel's last contact still counted, GetInMud would stay true here.
        trial.Truck.Respawn(new Vector3(0f, 0f, 100f), Vector3.UnitZ);
        trial.Drive(1f, () => trial.Truck.Hold());
        Assert.False(target.GetInMud());

        trial.Truck.Placement.Position += Vector3.UnitY * 30f;
        trial.Truck.ResetVelocity();
        // Half a second of falling covers about 2.5 of the 30 metres, so nothing can touch the
        // ground. The air time would lag behind if the lost wheel still counted as grounded.
        trial.Drive(0.5f, () => { });
        Assert.False(target.GetOnGround());
        Assert.InRange(trial.Truck.rigidbody.Velocity.Y, -10f, -8f); // twice the plain gravity, as any truck in the air
        Assert.Equal(0.5f, target.GetAirbourneTime(), 0.05f);
    }

    /// <summary>Whether a wheelie counts depends on how steep the ground is.</summary>
    [Fact]
    public void TheRampOnWhichAWheelCameOffIsForgotten()
    {
        using var trial = new Trial(TestTrucks.Starter());
        Tricks.IVehicleTarget truck = trial.Truck;
        trial.AddRamp([new(6f, 0f), new(26f, 8f)]);
        // The ramp rises 8 over 20, about 22 degrees, so 15 is passed only when the wheel is on
        // it. The assertion matters: without a slope to remember, the check at the end would prove
        // nothing.
        Assert.True(trial.Drive(6f, () => trial.HoldSpeed(6f), until: () => truck.GetGroundSlope(FrontLeft) > 15f));
        trial.Truck.BreakWheel(FrontLeft);
        trial.Truck.Placement.SetPose(new Vector3(0f, 1f, -20f), Quaternion.Identity);
        trial.Drive(1f, () => { });
        Assert.Equal(0f, truck.GetGroundSlope(FrontLeft), 1f);
    }

    [Theory]
    [InlineData(-1f)]
    [InlineData(1f)]
    public void LosingTheLeftOrRightFrontWheelAffectsTurningEqually(float steering)
    {
        float withoutLeft = Turned(FrontLeft, steering),
            withoutRight = Turned(FrontRight, steering);
        Assert.InRange(withoutLeft, 60f, 130f);
        Assert.InRange(withoutLeft / withoutRight, 0.75f, 1.33f);

        static float Turned(int lost, float steering)
        {
            using var trial = new Trial(TestTrucks.Middling());
            trial.Truck.BreakWheel(lost);
            trial.Truck.SetRolling(13f);
            float turned = 0f;
            trial.Drive(3f, () =>
            {
                trial.HoldSpeed(13f, steering);
                // Multiplying by the steering makes a turn to the steered side positive both ways:
                // a yaw rate of -40 at -1 counts as 40. The two losses can then be compared as a
                // ratio, whose limits 0.75 and 1.33 are each other's inverse.
                turned += trial.YawRate * steering * Clock.StepLength;
            });
            return turned;
        }
    }

    [Fact]
    public void ATruckWithoutAFrontAxleDoesNotStandOnItsTail()
    {
        using var trial = new Trial(TestTrucks.Pro());
        trial.Truck.SetRolling(10f);
        trial.Truck.BreakAxle(0);
        trial.Drive(6f, () =>
        {
            trial.Truck.Hold(throttle: 1f);
            Assert.InRange(trial.Pitch, -45f, 10f);
        });
    }

    // A truck is built anew during a run when the option for its detail is changed.
    [Fact]
    public void LostWheelsStayWhereTheyLieAfterARebuild()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Truck.SetRolling(15f);
        trial.Truck.BreakWheel(FrontLeft);
        trial.Truck.BreakAxle(1);
        trial.Drive(4f, () => trial.Truck.Hold());
        int[] lost = [FrontLeft, RearLeft, RearRight];
        Vector3[] before = Places();
        RunUntilDone(trial.Truck.Rebuild(1, default, Async.Priority.Immediate));
        EngineLoop.Advance(1f);
        Assert.All(Places().Zip(before), places =>
            Assert.InRange(Vector3.Distance(places.First, places.Second), 0f, 0.3f)
        );
        // Sorting by negated z puts the front pair first. The front axle is still there although
        // one of its wheels is gone, so only the last two shocks must point down, within about 0.8
        // degrees.
        Assert.Equal(
            [false, false, true, true],
            trial
                .Truck.GetComponentsInChildren<SuspensionEntity>()
                .OrderBy(shock => -trial.Truck.Placement.InversePoint(shock.transform.Position).Z)
                .Select(shock => Vector3.Dot(shock.transform.Forward, trial.Truck.Placement.Up) < -0.9999f)
        ); // those of the lost axle hang straight down

        Vector3[] Places() => Array.ConvertAll(lost, wheel =>
            {
                // Looks the wheel up on each call, because the rebuild may have replaced the model
                // that was seen before it.
                SceneObject model = trial.Truck.WheelEntityAt(wheel).SceneObject;
                Assert.True(model.ActiveInTree);
                return model.Placement.Position;
            });
    }

    // The finer look builds the whole truck anew, also while it lies there.
    [Fact]
    public void RespawningWorksAfterRebuildingATruckWithALostAxle()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Truck.SetRolling(15f);
        trial.Truck.BreakAxle(0);
        trial.Drive(3f, () => trial.Truck.Hold());
        trial.Truck.Respawn(new Vector3(0f, 0f, 200f), Vector3.UnitZ);
        RunUntilDone(trial.Truck.Rebuild(1, default, Async.Priority.Immediate));
        // The two respawns go to different places, so the distance below shows that the second one
        // worked and not just the first.
        Assert.True(trial.Truck.Respawn(new Vector3(0f, 0f, 100f), Vector3.UnitZ));
        Assert.InRange(Vector3.Distance(new Vector3(0f, 0f, 100f), trial.Position), 0f, 1f);
    }

    [Fact]
    public void ARepairPutsALostAxleBackInPlaceAfterARespawn()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Truck.SetRolling(15f);
        trial.Truck.BreakAxle(0);
        trial.Drive(3f, () => trial.Truck.Hold());
        RunUntilDone(trial.Truck.RespawnWaitForRigidbodyRestingPositions(new Vector3(0f, 0f, 100f), Vector3.UnitZ));
        RunUntilDone(trial.Truck.ResetAxleDamage(default, Async.Priority.Immediate));
        trial.Truck.Respawn();
        // The speed is checked at every step, so a truck that is thrown about by the axle's return
        // fails even if it is at rest again by the end.
        trial.Drive(1f, () => Assert.InRange(trial.Speed, 0f, 2f));
        Assert.InRange(trial.Truck.axles.frontAxle!.Placement.LocalPosition.Z, 1.7f, 1.9f);
    }

    // The repair takes some frames, in which the engine drives the new wheels already.
    [Fact]
    public void NewWheelsDoNotRaceAwayWhileTheTruckIsBeingRepaired()
    {
        using var trial = new Trial(TestTrucks.Middling());
        foreach (int wheel in (int[])[FrontLeft, FrontRight, RearLeft])
            trial.Truck.BreakWheel(wheel);
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        // Background priority spreads the repair over several frames. Finishing at once would
        // leave no frame in which the wheels could race, which is why at least 3 are demanded
        // below.
        var repair = trial.Truck.ResetAxleDamage(default, Async.Priority.Background);
        int frames = 0;
        for (; !repair.IsCompleted; frames++)
        {
            EngineLoop.Frame(Clock.StepLength);
            Assert.All(trial.Truck.axles.allWheels, wheel => Assert.InRange(wheel.angularVelocity, -100f, 100f));
        }
        RunUntilDone(repair);
        Assert.InRange(frames, 3, 1000);
    }

    // A repair destroys the lost wheels at once, before the next step finds out that the truck touches them no more.
    [Theory]
    [InlineData(0f)]
    [InlineData(1f)] // the truck is also helped past what holds it
    public void ATruckCanTouchSomethingThatIsDestroyed(float throttle)
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.AddBale(z: 5f, mass: 20_000f);
        PhysicsBody bale = SceneObject.FindAll<PhysicsBody>().Single(static body => body.Name == "Bale");
        PhysicsBody truck = trial.Truck.rigidbody;
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        // The truck has to be touching the bale at the moment it is destroyed, so the test waits
        // for a contact and fails if none comes.
        Assert.True(
            trial.Drive(
                3f,
                () => trial.Truck.Hold(throttle: 1f),
                () => truck.TouchingNow.Any(contact => contact.OtherBody == bale)
            )
        );

        string errors = "";
        EngineLog.MessageLogged += Note;
        EngineObject.DestroyNow(bale.SceneObject);
        trial.Drive(0.1f, () => trial.Truck.Hold(throttle));
        // Unhooked before the assertion, so that a failed check does not leave the handler on the
        // static event.
        EngineLog.MessageLogged -= Note;
        Assert.Equal("", errors);

        void Note(LogKind kind, string message, string stack) => errors += kind >= LogKind.Assert ? message : "";
    }

    [Fact]
    public void AirTimeIsTheSameForTheTruckAndItsWheels()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.Drive(10f, () => trial.HoldSpeed(10f));
        // Adds to the present velocity, so the truck keeps its forward speed. At twice plain
        // gravity a kick of 6 lasts some 0.6 seconds, so after 0.3 it is still in the air.
        trial.Truck.SetVelocity(trial.Truck.rigidbody.Velocity + Vector3.UnitY * 6f, Vector3.Zero);
        trial.Drive(0.3f, () => { });
        Assert.InRange(trial.Truck.GetAirbourneTime(), 0.1f, 0.32f);
        Assert.InRange(((Tricks.IVehicleTarget)trial.Truck).GetAirbourneTime(FrontLeft), 0.1f, 0.32f);
    }
}
