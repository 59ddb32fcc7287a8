using System;
using System.Numerics;
using EngineLayer;
using FOZ.Stats;
using FOZ.UnitTests.Engine;
using FOZ.UnitTests.TrickWork;
using Xunit;

namespace FOZ.UnitTests.EventWork;

public sealed class RunStatisticsTests : HeadlessTest, Stat.IEnvironment, Stat.IInputController
{
    private readonly PosedTruck truck;

    public RunStatisticsTests() => truck = new SceneObject().AddComponent<PosedTruck>();

    [Fact]
    public void AJumpCountsByItsLengthAndNotByItsHeight()
    {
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

    [Fact]
    public void PiecesThatEarlierRunsHaveBrokenLooseDontCount()
    {
        truck.Pieces = 4;
        TrackedStatistics run = Track(new Stats.Damage(truck, this, this));
        EngineLoop.Advance(0.1f);
        Assert.Equal(0f, run.GetStatTotal<Stats.Damage>());
        truck.Pieces = 6;
        EngineLoop.Advance(0.1f);
        Assert.Equal(2f, run.GetStatTotal<Stats.Damage>());
    }

    [Fact]
    public void EachThingThatBreaksIsCountedOnceAndAsWhatItIs()
    {
        var level = new LevelController(null!);
        var (caravan, joint, cone) = (Make<DestructableCaravan>(), Make<JointDestructible>(), Make<DestructableCone>());
        for (int hit = 0; hit < 2; hit++)
        {
            DestructableCaravan.OnCaravanBreak.Invoke(caravan, 3);
            JointDestructible.OnJointBreak.Invoke(joint, Vector3.Zero);
            Destructable.OnCollision.Invoke(cone, default!);
        }
        Assert.Equal((2, 1, 1, 0), (level.GetDidDestroy(), level.GetDidDestroyCaravan(), level.GetConesToppled(), level.GetDidDestroyFence()));
        EngineLoop.Advance(0.1f);
        Assert.Equal(0, level.GetDidDestroy());
        level.Destroy();

        static T Make<T>() where T : Component, new() => new SceneObject(active: false).AddComponent<T>();
    }

    int Stat.IEnvironment.GetDidDestroy() => 0;
    int Stat.IEnvironment.GetDidDestroyFence() => 0;
    int Stat.IEnvironment.GetDidDestroyCaravan() => 0;
    int Stat.IEnvironment.GetConesToppled() => 0;
    bool Stat.IInputController.GetDidAccelerate() => false;
    bool Stat.IInputController.GetDidBrake() => false;
    bool Stat.IInputController.GetDidReset() => false;

    private TrackedStatistics Track(params Stat[] stats) =>
        new(truck, Array.ConvertAll(stats, stat => new TrackedStatistics.StatBind(stat, null))) { Enabled = true };
}
