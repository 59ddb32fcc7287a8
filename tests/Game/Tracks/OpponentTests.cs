/*
 * Simulates a computer-driven truck on a hairpin course and checks how it starts, brakes,
 * reverses, jumps, respawns and stops. A test shapes the course or poses the truck, builds a
 * referee for its progress tracker and a driver on that tracker, and lets Trial.Drive run until a
 * condition holds or the time is up. The truck, the line, the reports heard and the penalties are
 * inherited and shared by what a test creates. After a change to the nodes, RegenerateTrack must
 * run before the referee and the driver are built.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>How the computer drives a truck.</summary>
public sealed class OpponentTests : HairpinTest
{
    [Theory]
    [InlineData(0f, 0f, 0)]
    [InlineData(180f, 0f, 0)] // facing the wrong way
    [InlineData(0f, 180f, 1)] // on its roof
    public void AnOpponentReachesTheFinishFromAnyStartingPose(float heading, float roll, int respawns)
    {
        // The manager is not kept in a variable, but it reports to this test, and its "finish" in
        // Heard is what ends the drive below.
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), 1, this);
        var driver = MakeDriver(StartReferee().Tracker);
        Trial.Drive(1f, () => { });
        Assert.InRange(Trial.Position.Length(), 0f, 0.5f); // it waits until it is switched on
        // Rolled by 180 degrees, the truck hangs below its origin, so that case starts 3.4 m up;
        // the other two start at height 0.
        Trial.Truck.Placement.SetPose(Vector3.UnitY * (roll > 0f ? 3.4f : 0f), Rotations.Euler(0f, heading, roll));
        driver.IsEnabled = true;
        Assert.True(
            Trial.Drive(60f, () => { }, () => Heard.Contains("finish")),
            $"It is at {Trial.Position}, in {driver.CurrentState}."
        );
        Assert.Equal(respawns, driver.RespawnCount);
    }

    [Theory]
    [InlineData(50f)]
    [InlineData(-50f)]
    public void AnOpponentReversingFromAWallTurnsTowardsTheCourse(float heading)
    {
        var driver = MakeDriver(StartReferee().Tracker);
        Trial.Truck.RespawnFlat(
            new Vector3(0f, 0f, 20f),
            Rotations.About(Vector3.UnitY, heading).Rotate(Vector3.UnitZ)
        );
        var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
        wall.Size = new Vector3(12f, 8f, 1f);
        // The wall copies the truck's rotation, so it stands square across its nose for either
        // heading.
        wall.Placement.SetPose(Trial.Position + Trial.Truck.Placement.Forward * 5f, Trial.Truck.Placement.Rotation);
        driver.IsEnabled = true;
        Assert.True(
            Trial.Drive(15f, () => { }, () => driver.CurrentState is VehicleStates.Reverse),
            $"He is in {driver.CurrentState}."
        );
        // The course runs along +Z here, so Forward.Z tells how well the truck is aligned with it:
        // cos 50° = 0.64 as placed, 1 when straight. It is read as the reverse begins, so that
        // turning on the way to the wall does not count.
        float before = Trial.Truck.Placement.Forward.Z;
        Trial.Drive(10f, () => { }, () => driver.CurrentState is not VehicleStates.Reverse);
        Assert.InRange(Trial.Truck.Placement.Forward.Z, before + 0.1f, 1f);
    }

    [Fact]
    public void AnOpponentPushedAheadReturnsWithoutAPenalty()
    {
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), 1, this);
        TrackReferee referee = StartReferee();
        // Built here and not by MakeDriver, because this driver also needs the Referee, which
        // MakeDriver leaves unset.
        var driver = new AIVehicleController(
            Trial.Truck,
            TestTrucks.Middling(),
            Line,
            referee.Tracker,
            Info.ByType<DriverTraitInfo>().First()
        )
        {
            Referee = referee,
            IsEnabled = true,
        };
        Assert.True(Trial.Drive(20f, () => { }, () => Trial.Position.Z > 65f));
        // This is on the way back, 4 m beside its line at x = 30, with the bend left out. Driving
        // on from here would be a shortcut; the single respawn expected below undoes it, so no
        // penalty may follow.
        Trial.Truck.RespawnFlat(new Vector3(26f, 0f, 65f), -Vector3.UnitZ);
        Assert.True(
            Trial.Drive(60f, () => { }, () => Heard.Contains("finish")),
            $"It is at {Trial.Position}, in {driver.CurrentState}."
        );
        Assert.Equal((1, 0f), (driver.RespawnCount, Penalties));
    }

    /// <summary>The track itself allows any speed.</summary>
    [Fact]
    public void AnOpponentBrakesForTheHairpin()
    {
        foreach (var node in Line.Nodes)
            node.normalizedTargetSpeed = 1f;
        // With 1 as the target speed of all nodes the track no longer slows anyone down, so any
        // braking must come from the driver's own view of the bend.
        Line.RegenerateTrack();
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), 1, this);
        _ = MakeDriver(StartReferee().Tracker, isEnabled: true);
        float fastest = 0f,
            widest = 0f;
        Assert.True(
            Trial.Drive(
                60f,
                () =>
                {
                    fastest = MathF.Max(fastest, Trial.Speed);
                    // Height is removed so that only the sideways distance from the line counts,
                    // not the ride height of the truck.
                    widest = MathF.Max(
                        widest,
                        (Line.GetClosestPoint(Trial.Position).Position - Trial.Position).RemoveY().Length()
                    );
                },
                () => Heard.Contains("finish")
            )
        );
        // The lower bound matters as much as the upper one: a driver that crept along the whole
        // course would stay on the track too, but would fail here.
        Assert.InRange(fastest, 15f, 40f);
        Assert.InRange(widest, 0f, 5f); // up to the edge of the track
        Assert.InRange(Trial.Seconds, 10f, 18f);
    }

    [Fact]
    public void AStuckOpponentIsPutBackOnTheTrack()
    {
        TrackProgressTracker tracker = StartReferee().Tracker;
        // With all axes frozen the truck cannot move whatever the driver does, so only a respawn
        // can be the outcome.
        Trial.Truck.rigidbody.Frozen = FrozenAxes.All;
        var driver = MakeDriver(tracker, isEnabled: true);
        Assert.True(Trial.Drive(6f, () => { }, () => driver.RespawnCount > 0));
    }

    /// <summary>The opponent fails in the middle of a jump, which leads from 50 to 100 m.</summary>
    [Fact]
    public void AnOpponentThatFailsAJumpTwiceIsPlacedBeyondIt()
    {
        Line.Nodes[1].isJumpStart = Line.Nodes[2].isJumpEnd = true;
        Line.RegenerateTrack();
        TrackProgressTracker tracker = StartReferee().Tracker;
        var driver = MakeDriver(tracker, isEnabled: true);
        // ConvertAll serves as a loop that runs in order. The three attempts share one driver, so
        // its RespawnCount must go from 1 to 3, and time is the count expected after each attempt.
        bool[] isBehind = Array.ConvertAll([1, 2, 3], time =>
        {
            Trial.Truck.Placement.SetPose(new Vector3(0f, 3.4f, 75f), Rotations.Euler(0f, 0f, 180f));
            // The tracker must be set back to 75 m by hand, because the attempt before has left it
            // where the truck was respawned.
            tracker.MoveTo(75f);
            Assert.True(Trial.Drive(3f, () => { }, () => driver.RespawnCount == time));
            // Read at once after the respawn, before the truck can drive on and pass 100 m by
            // itself.
            float progress = tracker.CurrentProgress;
            Trial.Drive(0.5f, () => { }); // on its wheels again
            return progress > 100f;
        });
        // Only the second failure leads beyond the jump. The third is treated like a first one
        // again, so the count of failures starts afresh after a placement beyond it.
        Assert.Equal([false, true, false], isBehind);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOpponentStuckAstrideAWallIsPutBackSooner(bool isAstride)
    {
        var driver = MakeDriver(StartReferee().Tracker);
        Trial.Drive(5f, () => Trial.Truck.Hold(handbrake: 1f)); // some time after the truck was set down
        driver.IsEnabled = true;
        Trial.Truck.rigidbody.Frozen = FrozenAxes.All;
        // The wall is 2 m high with its centre 1 m above the truck's position, so it rises from
        // there right through the body.
        if (isAstride)
            Trial.AddWall(Trial.Position + Vector3.UnitY, new Vector3(4f, 2f, 0.2f));
        Assert.True(Trial.Drive(10f, () => { }, () => driver.RespawnCount > 0));
        // Seconds must cover the last Drive alone: with the 5 s of waiting included, it could
        // never be below 3.08.
        Assert.Equal(isAstride, Trial.Seconds < 3.08f);
    }

    [Theory]
    [InlineData(50f, true)]
    [InlineData(-50f, true)]
    [InlineData(0f, false)]
    public void AnOpponentBrakesWhenApproachingAJumpAtAnAngle(float heading, bool brakes)
    {
        Line.Nodes[1].isJumpStart = Line.Nodes[2].isJumpEnd = true;
        Line.RegenerateTrack();
        TrackProgressTracker tracker = StartReferee().Tracker;
        Trial.Truck.RespawnFlat(
            new Vector3(0f, 0f, 48f),
            Rotations.About(Vector3.UnitY, heading).Rotate(Vector3.UnitZ)
        );
        Trial.Truck.SetRolling(8f);
        tracker.MoveTo(48f);
        AIVehicleController driver = MakeDriver(tracker, isEnabled: true);
        // At 8 m/s the truck covers at most 0.8 m in this time, so it is still short of the jump
        // at 50 m when its state is read.
        Trial.Drive(0.1f, () => { });
        Assert.Equal(brakes, driver.CurrentState is VehicleStates.ApproachingJumpAtBadAngle);
        Assert.Equal(brakes, Trial.Truck.Controls.Brake > 0f);
    }

    /// <summary>The opponent drives 220 m, some of them through mud.</summary>
    [Theory]
    [InlineData(false, 24f)]
    [InlineData(false, 32f)]
    [InlineData(true, 24f)]
    [InlineData(true, 30f)]
    public void AnOpponentFinishesCloseToItsTargetTime(bool isStrip, float seconds)
    {
        Line.Nodes = Array.ConvertAll([0f, 110f, 220f, 300f], z => new TrackNode(new Vector3(0f, 0f, z), 5f, 5f)
        {
            lookAheadDistance = 8f,
        });
        // The end nodes have a neighbour on one side only, so the clamped index lets them stand in
        // for the other: node 0 uses 0 and 1, node 3 uses 2 and 3.
        for (int i = 0; i < 4; i++)
            Line.Nodes[i]
                .CalculateTangents(Line.Nodes[Math.Max(i - 1, 0)].position, Line.Nodes[Math.Min(i + 1, 3)].position);
        Line.Nodes[2].isFinishLine = true;
        Line.RegenerateTrack();
        Trial.AddMud(120f, 50);
        _ = new CheckpointManager(Line, Trial.Truck, new Timer(0f), 1, this);
        var clock = new Timer(200f);
        _ = new AIVehicleController(
            Trial.Truck,
            TestTrucks.Middling(),
            Line,
            StartReferee().Tracker,
            Info.ByType<DriverTraitInfo>().First()
        )
        {
            Pace = new Pace(Line, clock, seconds, isStrip),
            IsEnabled = true,
        };
        // The pace is measured on this clock and not on the manager's timer, so it must start
        // together with the drive.
        clock.Start();
        Assert.True(Trial.Drive(60f, () => { }, () => Heard.Contains("finish")));
        // For a target of 24 s this allows 22.1 to 25.9 s.
        Assert.InRange(Trial.Seconds / seconds, 0.92f, 1.08f);
    }

    /// <summary>A track that reaches 12 m to one side of its line, and 3 to the other.</summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(-1f)]
    public void AnOpponentKeepsToItsSideOfAWideTrack(float side)
    {
        foreach (var node in Line.Nodes)
            (node.leftDist, node.rightDist) = side > 0f ? (3f, 12f) : (12f, 3f);
        Line.RegenerateTrack();
        TrackProgressTracker tracker = StartReferee().Tracker;
        // The first run is on the wide side, where 6 m is still on the track, and the second on
        // the narrow side, where the track ends at 3 m. Both point 3 degrees away from the line.
        float[] steering = Array.ConvertAll([side, -side], aside =>
        {
            Trial.Truck.RespawnFlat(
                new Vector3(6f * aside, 0f, 20f),
                Rotations.About(Vector3.UnitY, 3f * aside).Rotate(Vector3.UnitZ)
            );
            tracker.MoveTo(20f);
            var driver = MakeDriver(tracker, isEnabled: true);
            Trial.Drive(0.1f, () => { });
            // The driver must go before the next one is made, or two of them would steer the same
            // truck. The controls keep its last input.
            driver.Destroy();
            return Trial.Truck.Controls.Steering * -aside; // back to the line
        });
        Assert.InRange(steering[0], 0f, 0.5f * steering[1]);
    }

    [Theory]
    [InlineData(25f)]
    [InlineData(-25f)]
    public void AnOpponentLevelsItsTruckInTheAir(float noseUp)
    {
        var driver = MakeDriver(StartReferee().Tracker);
        float[] pitches = Array.ConvertAll([false, true], isHelped =>
        {
            driver.IsEnabled = isHelped;
            Trial.Truck.RespawnFlat(new Vector3(0f, 12f, 0f), Vector3.UnitZ);
            // RespawnFlat sets the truck level, so the pitch has to be applied after it.
            Trial.Truck.Placement.Rotation = Rotations.Euler(-noseUp, 0f, 0f);
            Trial.Drive(1.2f, () => { });
            return Trial.Pitch;
        });
        Assert.True(
            MathF.Abs(pitches[1]) < MathF.Abs(pitches[0]) - 2f,
            $"By itself it comes to {pitches[0]} degrees, with his help to {pitches[1]}."
        );
    }

    /// <summary>The line ends 10 m ahead of the truck, and the wall stands behind its end.</summary>
    [Theory]
    [InlineData(8f, 45f)]
    [InlineData(22f, 90f)]
    public void AFinishedOpponentRollsStraightOnAndStopsBeforeAWall(float speed, float wall)
    {
        TrackProgressTracker tracker = StartReferee().Tracker;
        Trial.Truck.RespawnFlat(new Vector3(30f, 0f, 10f), -Vector3.UnitZ);
        // The tracker is told that 10 m of line are left, which matches the truck's place at z =
        // 10 on a line that ends at z = 0.
        tracker.MoveTo(Line.Path.Length - 10f);
        Trial.AddWall(new Vector3(30f, 2f, 10f - wall), new Vector3(20f, 4f, 1f));
        Trial.Truck.SetRolling(speed);
        Trial.Truck.Hold(throttle: 0.5f);
        MakeDriver(tracker, isEnabled: true).OnCompleteRace();
        float hardest = 0f,
            before = Trial.Speed;
        // The right side is evaluated first, so before still holds the speed of the previous step,
        // and hardest becomes the greatest loss of speed in one step.
        Trial.Drive(12f, () => (hardest, before) = (MathF.Max(hardest, before - Trial.Speed), Trial.Speed));
        // The truck starts at z = 10 and drives towards -Z, so 10 - Z is the distance rolled: 25
        // to 40 m with the wall at 45, 70 to 85 m with it at 90.
        Assert.InRange(10f - Trial.Position.Z, wall - 20f, wall - 5f);
        Assert.InRange(Trial.Position.X, 28f, 32f);
        Assert.InRange(Trial.Truck.Placement.Forward.Z, -1f, -0.95f);
        Assert.InRange(Trial.Speed, 0f, 0.1f);
        Assert.InRange(hardest, 0f, 0.3f); // metres a second, in one step
    }

    [Fact]
    public void AFinishedOpponentStopsBeforeATruckInItsWay()
    {
        TrackProgressTracker tracker = StartReferee().Tracker;
        VehicleTruck other = TestTrucks.Make(TestTrucks.Middling(), new Vector3(0f, 0f, 60f), heading: 90f);
        Trial.Truck.RespawnFlat(Vector3.Zero, Vector3.UnitZ);
        Trial.Truck.SetRolling(20f);
        Trial.Truck.Hold(throttle: 0.5f);
        MakeDriver(tracker, isEnabled: true).OnCompleteRace();
        Trial.Drive(6f, () => { });
        Assert.InRange(Trial.Position.Z, 25f, 55f);
        // The other truck must still be where it was put, so a stop caused by pushing into it
        // would fail.
        Assert.InRange(other.Placement.Position.Z, 59f, 61f);
    }

    private AIVehicleController MakeDriver(TrackProgressTracker tracker, bool isEnabled = false) =>
        new(Trial.Truck, TestTrucks.Middling(), Line, tracker, Info.ByType<DriverTraitInfo>().First())
        {
            IsEnabled = isEnabled,
        };
}
