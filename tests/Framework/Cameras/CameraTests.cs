using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.UnitTests.Engine;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.CameraWork;

public sealed class CameraTests : HeadlessTest
{
    private readonly List<string> log = [];

    [Fact]
    public void ATransitionEndsAtItsTargetWhichThenTakesOver()
    {
        var cameras = Director(out var near, out var far);
        cameras.TransitionTo(far, new LerpTransition(1f));
        EngineLoop.Advance(0.5f);
        Assert.InRange(cameras.position.X, 4f, 6f);
        Assert.Same(near, cameras.Current);
        EngineLoop.Advance(0.6f);
        Assert.False(cameras.IsTransitioning);
        Assert.Same(far, cameras.Current);
        Assert.Equal(["deselect near", "select near", "end near", "deselect near", "select far"], log);
    }

    [Fact]
    public void ASecondTransitionGoesOnFromWhereTheCameraIsAndACutDropsIt()
    {
        var cameras = Director(out var near, out var far);
        cameras.TransitionTo(far, new LerpTransition(1f));
        EngineLoop.Advance(0.5f);
        float x = cameras.position.X;
        cameras.TransitionTo(near, new LerpTransition(1f));
        EngineLoop.Frame(0.01);
        Assert.InRange(cameras.position.X, x - 0.2f, x);
        cameras.Select(far);
        Assert.Equal(10f, cameras.position.X, 3);
        EngineLoop.Advance(2f);
        Assert.Same(far, cameras.Current);
    }

    [Fact]
    public void ACameraThatWasLeftByATransitionLooksFromItsOwnPlaceAgain()
    {
        var target = new SceneObject("target").Placement;
        target.Position = new Vector3(0f, 0f, 10f);
        var cameras = Director(out _, out var far);
        var watching = new CameraLookAt("watching", target, 4f);
        cameras.Add(watching);
        cameras.Select(watching);
        cameras.TransitionTo(far, new LerpTransition(0.5f));
        EngineLoop.Advance(1f);
        cameras.Select(watching);
        Assert.True(Vector3.Distance(Vector3.UnitZ, watching.Forward) < 0.001f);
    }

    [Fact]
    public void APanCutsFromMoveToMoveAndEndsOnTheLast()
    {
        static Placement At(float x)
        {
            var place = new SceneObject().Placement;
            place.Position = new Vector3(x, 0f, 0f);
            return place;
        }
        var pan = new CameraPan("Pan", [new(At(0f), At(10f), 2f, 30f), new(At(100f), At(120f), 2f, 50f)]);
        var cameras = new Cameras(pan);
        foreach (var (seconds, x, lens, isDone) in ((float, float, float, bool)[])[(1f, 5f, 30f, false), (2f, 110f, 50f, false), (1.1f, 120f, 50f, true)])
        {
            EngineLoop.Advance(seconds);
            Assert.Equal(x, cameras.position.X, 0.3f);
            Assert.Equal((lens, isDone), (cameras.fieldOfView, pan.IsDone));
        }
    }

    [Fact]
    public void TheOrbitKeepsItsDistanceOnTheShorterWay()
    {
        var cameras = Director(out _, out var far);
        var pivot = new SceneObject("pivot").Placement;
        var north = new CameraStatic("north", new Vector3(0f, 0f, 10f), Quaternion.Identity, 60f);
        cameras.Add(north);
        cameras.Select(far);
        cameras.TransitionTo(north, new RadialOrbitTransition(pivot, 1f));
        for (int i = 0; i < 50; i++)
        {
            EngineLoop.Frame(0.02);
            Assert.Equal(10f, cameras.position.Length(), 2);
            Assert.True(cameras.position.X > -0.01f && cameras.position.Z > -0.01f);
        }
    }

    [Fact]
    public void TheChaseCameraTurnsRoundOnlyAfterASecondOfReversing()
    {
        var truck = new SceneObject("truck");
        var body = truck.AddComponent<PhysicsBody>();
        body.HasGravity = false;
        var cameras = new Cameras(new CameraFollow("chase", body, 5f, 2f, 4f, 3f, 1.3f, false));
        body.Velocity = new Vector3(0f, 0f, -5f);
        EngineLoop.Advance(0.9f);
        Assert.True(cameras.position.Z < truck.Placement.Position.Z);
        EngineLoop.Advance(3f);
        Assert.True(cameras.position.Z > truck.Placement.Position.Z);
        body.Velocity = new Vector3(0f, 0f, 5f);
        EngineLoop.Advance(3f);
        Assert.True(cameras.position.Z < truck.Placement.Position.Z);
    }

    [Theory]
    [InlineData(-2.9f, 1)]
    [InlineData(-3.1f, -1)]
    public void TheSimpleChaseCameraTurnsRoundAtOnceButNotForRollingBackALittle(float speed, int looksAlong)
    {
        var truck = new SceneObject("truck");
        var body = truck.AddComponent<PhysicsBody>();
        body.HasGravity = false;
        var cameras = new Cameras(new CameraFollowSimple("simple", truck.Placement, 2f, 3f, 4f, 6f));
        body.Velocity = new Vector3(0f, 0f, speed);
        EngineLoop.Advance(2f);
        Assert.Equal(looksAlong, MathF.Sign(cameras.forward.Z));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFrozenChaseCameraTrailsItsTargetButDoesNotTurnWithIt(bool isSimple)
    {
        var truck = new SceneObject("truck").Placement;
        truck.Position = new Vector3(0f, 20f, 0f); // on a hill
        var simple = new CameraFollowSimple("simple", truck, 2f, 3f, 4f, 6f);
        var follow = new CameraFollow("follow", truck, 6f, 2f, 4f, 3f, 1.3f, false);
        var cameras = isSimple ? new Cameras(simple) : new Cameras(follow);
        simple.Frozen = follow.Frozen = true;
        for (int i = 0; i < 100; i++)
        {
            truck.Rotation = Rotations.Euler(0f, i * 9f, 0f);
            EngineLoop.Frame(0.02);
            Assert.InRange(Vector3.Distance(cameras.position, new Vector3(0f, 22f, -6f)), 0f, 0.1f);
        }

        for (int i = 0; i < 150; i++)
        {
            truck.Position += Vector3.UnitX * 0.2f;
            EngineLoop.Frame(0.02);
        }
        Assert.True(cameras.forward.X > 0.8f);
        Vector3 before = cameras.position;
        simple.Frozen = follow.Frozen = false;
        EngineLoop.Frame(0.02);
        Assert.InRange(Vector3.Distance(before, cameras.position), 0f, 0.8f); // it eases back
    }

    [Fact]
    public void ADirectorGoesOnceWithAllThatBelongsToIt()
    {
        var cameras = Director(out _, out _);
        cameras.Destroy();
        cameras.Destroy();
        EngineLoop.Frame(0.01);
        Assert.Null(SceneObject.FindFirst<SceneCamera>(includeInactive: true));
        Assert.True(cameras == null);
        Assert.Throws<InvalidOperationException>(() => cameras!.transform);
    }

    private Cameras Director(out Cameras.Behaviour near, out Cameras.Behaviour far)
    {
        near = new Probe("near", Vector3.Zero, log);
        far = new Probe("far", new Vector3(10f, 0f, 0f), log);
        return new Cameras(near, far);
    }

    private sealed class Probe : CameraStatic
    {
        private readonly List<string> log;
        public Probe(string name, Vector3 position, List<string> log) : base(name, position, Quaternion.Identity, 60f) => this.log = log;
        public override void OnSelect() => log.Add("select " + Name);
        public override void OnDeselect() => log.Add("deselect " + Name);
        public override void OnTransitionEnd() => log.Add("end " + Name);
    }
}
