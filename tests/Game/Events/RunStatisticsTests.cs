/*
 * Checks the totals that run statistics reach while a posed truck is taken through scripted
 * frames. For most tests the class itself plays the environment and the input controller: a test
 * sets its fields, advances the engine loop, and the statistics read the fields back through the
 * interfaces. Track binds statistics to the truck and switches them on, so it has to run before
 * the frames that are to count. The test of broken objects feeds break events to a LevelController
 * instead.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Stats;
using Xunit;

namespace FOZ.UnitTests;

public sealed class RunStatisticsTests : HeadlessTest, Stat.IEnvironment, Stat.IInputController
{
    private readonly PosedTruck truck;
    /// <summary>
    /// What is reported for the current frame, not a running total: a value left standing would be
    /// added again in the next frame.
    /// </summary>
    private int caravans,
        cones;
    private bool accelerates,
        brakes,
        resets;

    public RunStatisticsTests() => truck = new SceneObject().AddComponent<PosedTruck>();

    [Fact]
    public void JumpStatisticsMeasureLengthNotHeight()
    {
        // One second level, one rising, one level again. While rising the speed is the root of
        // 7.5² + 10², or 12.5, so the distance is 10 + 12.5 + 10 = 32.5. AirTime takes just the
        // level part of the flight, 10.
        TrackedStatistics run = Track(new AirTime(truck, this, this), new DistanceTravelled(truck, this, this));
        truck.Velocity = new Vector3(0f, 0f, 10f);
        EngineLoop.Advance(1f);
        truck.Pose("");
        truck.Velocity = new Vector3(0f, 7.5f, 10f);
        EngineLoop.Advance(1f);
        truck.Pose("0123");
        truck.Velocity = new Vector3(0f, 0f, 10f);
        EngineLoop.Advance(1f);
        Assert.Equal(10f, run.GetStatTotal<AirTime>(), 0.5f);
        Assert.Equal(32.5f, run.GetStatTotal<DistanceTravelled>(), 0.5f);
    }

    /// <summary>The numbers are frames of a tenth of a second each.</summary>
    [Fact]
    public void EachRunStatisticCountsWhatItIsNamedAfter()
    {
        TrackedStatistics run = Track(
            new Acceleration(truck, this, this),
            new Braking(truck, this, this),
            new Resets(truck, this, this),
            new CaravansSmashed(truck, this, this),
            new ConesToppled(truck, this, this),
            new WheelsLost(truck, this, this),
            new Stats.Damage(truck, this, this),
            new TimeInMud(truck, this, this),
            new TimeInWater(truck, this, this)
        );
        // Input is counted by the frame and not by the press: braking in the adjacent frames 3 and
        // 4 counts twice, and frame 8 makes it 3.
        for (int frame = 0; frame < 30; frame++)
        {
            (accelerates, brakes, resets) = (frame is 3 or 5, frame is 3 or 4 or 8, frame is 2 or 6 or 9 or 12);
            // Gives 1 in frame 7 and 5 in frame 11, 6 together; the cones get 3 + 4 = 7.
            caravans = frame is 7 or 11 ? frame - 6 : 0;
            cones = frame is 13 or 14 ? frame - 10 : 0;
            // Lost wheels and broken pieces are standing states, so the totals end at the last
            // state, 3 and 8, and not at a sum over the frames.
            truck.Lost =
                frame < 10 ? ""
                : frame < 20 ? "1"
                : "123";
            truck.Pieces =
                frame < 5 ? 0
                : frame < 15 ? 5
                : 8;
            (truck.InMud, truck.InWater) = (frame is >= 4 and < 14, frame is >= 9 and < 21);
            EngineLoop.Frame(0.1);
        }
        Assert.Equal(
            (2f, 3f, 4f),
            (run.GetStatTotal<Acceleration>(), run.GetStatTotal<Braking>(), run.GetStatTotal<Resets>())
        );
        Assert.Equal((6f, 7f), (run.GetStatTotal<CaravansSmashed>(), run.GetStatTotal<ConesToppled>()));
        Assert.Equal((3f, 8f), (run.GetStatTotal<WheelsLost>(), run.GetStatTotal<Stats.Damage>()));
        // Mud lasts from frame 4 to 13, ten frames; water from 9 to 20, twelve.
        Assert.Equal(1f, run.GetStatTotal<TimeInMud>(), 0.01f);
        Assert.Equal(1.2f, run.GetStatTotal<TimeInWater>(), 0.01f);
    }

    [Fact]
    public void PiecesBrokenInEarlierRunsAreNotCounted()
    {
        // Set before Track, so these 4 are the starting point: later 6 - 4 = 2 are counted.
        truck.Pieces = 4;
        TrackedStatistics run = Track(new Stats.Damage(truck, this, this));
        EngineLoop.Advance(0.1f);
        Assert.Equal(0f, run.GetStatTotal<Stats.Damage>());
        truck.Pieces = 6;
        EngineLoop.Advance(0.1f);
        Assert.Equal(2f, run.GetStatTotal<Stats.Damage>());
    }

    [Fact]
    public void EachBrokenObjectIsCountedOnceAndByItsKind()
    {
        var level = new LevelController(null!);
        var caravan = Make<DestructableCaravan>();
        var joint = Make<JointDestructible>();
        var cone = Make<DestructableCone>();
        // The second round hits the same three objects again and must add nothing.
        for (int hit = 0; hit < 2; hit++)
        {
            DestructableCaravan.OnCaravanBreak.Invoke(caravan, 3);
            JointDestructible.OnJointBreak.Invoke(joint, Vector3.Zero);
            Destructable.OnCollision.Invoke(cone, default!);
        }
        Assert.Equal(
            (2, 1, 1, 0),
            (level.GetDidDestroy(), level.GetDidDestroyCaravan(), level.GetConesToppled(), level.GetDidDestroyFence())
        );
        // The counts hold for a frame and are back at zero after the next advance.
        EngineLoop.Advance(0.1f);
        Assert.Equal(0, level.GetDidDestroy());
        level.Destroy();

        static T Make<T>()
            where T : Component, new() => new SceneObject(active: false).AddComponent<T>();
    }

    int Stat.IEnvironment.GetDidDestroy() => 0;

    int Stat.IEnvironment.GetDidDestroyFence() => 0;

    int Stat.IEnvironment.GetDidDestroyCaravan() => caravans;

    int Stat.IEnvironment.GetConesToppled() => cones;

    bool Stat.IInputController.GetDidAccelerate() => accelerates;

    bool Stat.IInputController.GetDidBrake() => brakes;

    bool Stat.IInputController.GetDidReset() => resets;

    private TrackedStatistics Track(params Stat[] stats) =>
        new(truck, Array.ConvertAll(stats, stat => new TrackedStatistics.StatBind(stat, null))) { Enabled = true };
}
