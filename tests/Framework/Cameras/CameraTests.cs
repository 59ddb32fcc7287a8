/*
 * Checks how a Cameras object passes the view between camera behaviours, and where the behaviours
 * themselves settle. The tests build a small scene, step time by hand with EngineLoop.Advance (a
 * time in seconds) or EngineLoop.Frame (the length of one frame), and then read the state of the
 * Cameras or of a behaviour. The transition tests get two fixed cameras from Director, whose
 * callbacks go into a log held by the test instance. The settling tests build their cameras from a
 * table of factories instead.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CameraTests : HeadlessTest
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a test starts with an empty
    /// log and sees only its own callbacks.
    /// </summary>
    private readonly List<string> log = [];

    [Fact]
    public void ATransitionEndsAtItsTargetWhichThenTakesOver()
    {
        // The cameras stand at X = 0 and X = 10, so halfway through a one-second lerp X is near 5.
        // The old camera stays Current until the transition is over, which 0.5 + 0.6 = 1.1 seconds
        // makes certain.
        var cameras = Director(out var near, out var far);
        cameras.TransitionTo(far, new LerpTransition(1f));
        EngineLoop.Advance(0.5f);
        Assert.InRange(cameras.position.X, 4f, 6f);
        Assert.Same(near, cameras.Current);
        EngineLoop.Advance(0.6f);
        Assert.False(cameras.IsTransitioning);
        Assert.Same(far, cameras.Current);
        // The order is part of the contract: near is deselected and selected again when the
        // transition starts, and is told of the end before far takes over. The list is exact, so
        // making the Cameras must not log a select for near.
        Assert.Equal(["deselect near", "select near", "end near", "deselect near", "select far"], log);
    }

    [Fact]
    public void ASecondTransitionStartsWhereTheCameraIsAndACutEndsIt()
    {
        var cameras = Director(out var near, out var far);
        cameras.TransitionTo(far, new LerpTransition(1f));
        EngineLoop.Advance(0.5f);
        float x = cameras.position.X;
        // Starting the way back from x, about 5, moves the camera only about 0.05 in this short
        // frame. A start from either camera's own place would put X near 10 or 0, outside the
        // range.
        cameras.TransitionTo(near, new LerpTransition(1f));
        EngineLoop.Frame(0.01);
        Assert.InRange(cameras.position.X, x - 0.2f, x);
        // A cut shows at once, without a frame in between. The two seconds that follow are longer
        // than the abandoned transition, so they would reveal it if it still ran on and handed
        // over to near.
        cameras.Select(far);
        Assert.Equal(10f, cameras.position.X, 3);
        EngineLoop.Advance(2f);
        Assert.Same(far, cameras.Current);
    }

    [Fact]
    public void ACameraSelectedAgainLooksFromItsOwnPosition()
    {
        var target = new SceneObject("target").Placement;
        target.Position = new Vector3(0f, 0f, 10f);
        var cameras = Director(out _, out var far);
        var watching = new CameraLookAt("watching", target, 4f);
        cameras.Add(watching);
        cameras.Select(watching);
        // This carries the view to X = 10 before the cut back. Looking from there, the target at Z
        // = 10 would lie along (-0.707, 0, 0.707), which is far from the expected UnitZ.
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
        // The seconds are added to the same running pan, so the rows depend on their order. They
        // end at 1 s, halfway through the first move, at 3 s, halfway through the second, and at
        // 4.1 s, just past the end, where the last position and lens are held.
        foreach (
            var (seconds, x, lens, isDone) in ((float, float, float, bool)[])
                [(1f, 5f, 30f, false), (2f, 110f, 50f, false), (1.1f, 120f, 50f, true)]
        )
        {
            EngineLoop.Advance(seconds);
            Assert.Equal(x, cameras.position.X, 0.3f);
            Assert.Equal((lens, isDone), (cameras.fieldOfView, pan.IsDone));
        }
    }

    [Fact]
    public void AnOrbitTransitionKeepsItsDistanceAndTakesTheShorterWay()
    {
        var cameras = Director(out _, out var far);
        var pivot = new SceneObject("pivot").Placement;
        var north = new CameraStatic("north", new Vector3(0f, 0f, 10f), Quaternion.Identity, 60f);
        cameras.Add(north);
        cameras.Select(far);
        // The way from (10, 0, 0) to (0, 0, 10) is a quarter turn round the pivot. A straight line
        // would come as near as 7.07 halfway, and the long way round would make X or Z negative,
        // so the two checks in each frame rule out both.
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
        // The body drives itself from its velocity, so the checks compare the camera with the
        // truck's present Z and not with a fixed place. At 0.9 s of reversing the camera must
        // still be behind, and driving forwards again must bring it back there.
        body.Velocity = new Vector3(0f, 0f, -5f);
        EngineLoop.Advance(0.9f);
        Assert.True(cameras.position.Z < truck.Placement.Position.Z);
        EngineLoop.Advance(3f);
        Assert.True(cameras.position.Z > truck.Placement.Position.Z);
        body.Velocity = new Vector3(0f, 0f, 5f);
        EngineLoop.Advance(3f);
        Assert.True(cameras.position.Z < truck.Placement.Position.Z);
    }

    /// <summary>
    /// The two speeds lie just either side of 3 backwards. The expected number is the sign of the
    /// view's Z: 1 looks along the truck's nose, -1 looks the way it is reversing.
    /// </summary>
    [Theory]
    [InlineData(-2.9f, 1)]
    [InlineData(-3.1f, -1)]
    public void TheSimpleChaseCameraIgnoresSlowReversing(float speed, int looksAlong)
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
        // Both cameras are frozen so that the rest of the test need not know which is in use; only
        // the one given to Cameras is checked. It is done before the first frame, so no turning
        // comes in.
        simple.Frozen = follow.Frozen = true;
        for (int i = 0; i < 100; i++)
        {
            truck.Rotation = Rotations.Euler(0f, i * 9f, 0f);
            EngineLoop.Frame(0.02);
            // The place is 2 above and 6 behind the truck as it stood at first. It must hold while
            // the truck spins through more than two whole turns on the spot.
            Assert.InRange(Vector3.Distance(cameras.position, new Vector3(0f, 22f, -6f)), 0f, 0.1f);
        }

        for (int i = 0; i < 150; i++)
        {
            // Moving 0.2 in each of 150 frames takes the truck 30 along X. The frozen camera is
            // drawn after it and so comes to look mostly along X, although the truck's own
            // rotation no longer changes.
            truck.Position += Vector3.UnitX * 0.2f;
            EngineLoop.Frame(0.02);
        }
        Assert.True(cameras.forward.X > 0.8f);
        Vector3 before = cameras.position;
        // The truck was left at 99 × 9 = 891 degrees, which is 171 after two whole turns, so the
        // place behind it is metres from where the camera trailed. A limit of 0.8 for the first
        // frame therefore rules out a jump.
        simple.Frozen = follow.Frozen = false;
        EngineLoop.Frame(0.02);
        Assert.InRange(Vector3.Distance(before, cameras.position), 0f, 0.8f); // it eases back
    }

    /// <summary>
    /// Maps a case name to a factory and to the distance from the body at which that camera must
    /// come to rest. Factories are needed because the body exists only inside the test, and each
    /// frame rate wants a fresh camera. For the one that looks past the body, height 3 and distance
    /// 4 give √(9 + 16) = 5.
    /// </summary>
    private static readonly Dictionary<
        string,
        (Func<PhysicsBody, Placement, Cameras.Behaviour> Make, float Distance)
    > watching = new()
    {
        ["turns at once"] = ((body, _) => new CameraSmoothLook("", body.Placement, 3f, smooth: false), 10f),
        ["turns smoothly"] = ((body, _) => new CameraSmoothLook("", body.Placement, 3f, smooth: true), 10f),
        ["looks past one at another"] = (
            (body, other) => new CameraSmoothLookFrame("", body, other, height: 3f, distance: 4f, trackingLead: 1f),
            5f
        ),
        ["swings round"] = ((body, _) => new CameraPanOrbit("", body.Placement, 8f, 0f, 90f, 0f, 6f, 2f, null), 10f),
        ["goes to it"] = ((body, _) => new CameraRadialLookAt("", body.Placement, body.Placement.Position, 3f, 2f), 0f),
        ["is turned by the mouse"] = (
            (body, _) => new CameraMouseOrbit("", body.Placement, new StillMouse()) { maxDistance = 7f },
            7f
        ),
    };

    /// <summary>
    /// Only the names go to xUnit, because it can serialize strings and so list each case by
    /// itself; the test looks the factory up again by name.
    /// </summary>
    public static TheoryData<string> Watching => [.. watching.Keys];

    /// <summary>The body is 10 m ahead, and another object is 10 m behind it.</summary>
    [Theory]
    [MemberData(nameof(Watching))]
    public void EveryCameraSettlesAtItsDistanceWithTheTargetInView(string name)
    {
        var body = new SceneObject("body").AddComponent<PhysicsBody>();
        body.HasGravity = false;
        body.Placement.Position = new Vector3(0f, 0f, 10f);
        var other = new SceneObject("other").Placement;
        other.Position = new Vector3(0f, 0f, 20f);
        var (make, distance) = watching[name];
        // Both rates run for six seconds, as 24 long frames or 360 short ones, so smoothing that
        // depends on the frame length would settle differently.
        foreach (int rate in (int[])[4, 60]) // frames a second
        {
            var cameras = new Cameras(make(body, other));
            for (int frame = 0; frame < 6 * rate; frame++)
                EngineLoop.Frame(1.0 / rate);
            Vector3 way = body.Placement.Position - cameras.position;
            Assert.Equal(distance, way.Length(), 0.1f);
            // At distance 0 there is no direction to normalize. Otherwise 0.85 allows the target
            // about 32 degrees off the centre, and 1.001 leaves room for rounding.
            if (distance > 0f)
                Assert.InRange(Vector3.Dot(cameras.forward, Vector3.Normalize(way)), 0.85f, 1.001f);
            // Removes this camera before the next rate builds its own in the same scene.
            cameras.Destroy();
        }
    }

    [Fact]
    public void CamerasCanBeDestroyedTwiceAndLeaveNothingBehind()
    {
        var cameras = Director(out _, out _);
        cameras.Destroy();
        cameras.Destroy();
        EngineLoop.Frame(0.01);
        // Inactive objects are searched too, so a camera that was only switched off would still be
        // found.
        Assert.Null(SceneObject.FindFirst<SceneCamera>(includeInactive: true));
        // The variable still holds the object: the comparison reports a destroyed one as null.
        // That is why using it throws InvalidOperationException and not NullReferenceException.
        Assert.True(cameras == null);
        Assert.Throws<InvalidOperationException>(() => cameras!.transform);
    }

    /// <summary>
    /// The first camera given to Cameras is the one in use at the start, so tests begin at near.
    /// With the two 10 apart on X, the X of the view shows how far a transition has come.
    /// </summary>
    private Cameras Director(out Cameras.Behaviour near, out Cameras.Behaviour far)
    {
        near = new Probe("near", Vector3.Zero, log);
        far = new Probe("far", new Vector3(10f, 0f, 0f), log);
        return new Cameras(near, far);
    }

    /// <summary>
    /// Gives no movement, so the mouse orbit can come to rest at its own distance.
    /// </summary>
    private sealed class StillMouse : CameraMouseOrbit.IMouseOrbitInput
    {
        public Vector2 Axis => default;
    }

    private sealed class Probe : CameraStatic
    {
        private readonly List<string> log;

        /// <summary>
        /// The base constructor runs before log is set, so a callback made from there would find it
        /// null.
        /// </summary>
        public Probe(string name, Vector3 position, List<string> log)
            : base(name, position, Quaternion.Identity, 60f) => this.log = log;

        public override void OnSelect() => log.Add("select " + Name);

        public override void OnDeselect() => log.Add("deselect " + Name);

        public override void OnTransitionEnd() => log.Add("end " + Name);
    }
}
