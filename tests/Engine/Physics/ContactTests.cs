/*
 * Checks what a body is told about touching things, and how the solver treats overlaps, fast
 * bodies and garbage. A test builds colliders and bodies with the inherited helpers, hangs a
 * Listener on the side to be heard, moves time on with Steps and reads the listener's log. The log
 * gets "begin", "stay" and "end" for solid contacts and "in" and "out" for triggers, in order of
 * arrival. Listeners go on before the first step, or the opening call would be missed. Breaker and
 * Pusher act from inside the engine's own calls instead of recording.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ContactTests : PhysicsTest
{
    /// <summary>
    /// Follows one contact through landing, rest, sleep and take-off. The same box is dropped with
    /// and without continuous detection, and both sides are listened to, because velocity and
    /// normal must come out mirrored.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AContactReportsSpeedAndImpulse(bool isContinuous)
    {
        var floor = MakeFloor();
        var floorSide = floor.SceneObject.AddComponent<Listener>();
        var body = MakeBody<BoxCollider>(new Vector3(0f, 2f, 0f));
        body.Mass = 50f;
        body.IsContinuous = isContinuous;
        var ownSide = body.SceneObject.AddComponent<Listener>();
        while (ownSide.Calls.Count == 0)
            Steps(1);
        Assert.Equal(["begin"], ownSide.Calls);
        Assert.Equal(["begin"], floorSide.Calls);

        // Fallen 1.5 m: 5.4 m/s, all of it taken by the floor.
        Assert.Equal(floor, ownSide.Last.Other);
        // The velocity is that of the other side as seen from the listener: 0 - (-5.4) = 5.4 for
        // the box, and the reverse for the floor.
        Assert.Equal(5.4f, ownSide.Last.RelativeVelocity.Y, 0.3f);
        Assert.Equal(-5.4f, floorSide.Last.RelativeVelocity.Y, 0.3f);
        // Continuous detection brakes the body in two steps.
        if (!isContinuous)
            Assert.Equal(50f * 5.4f, ownSide.Last.Impulse, 50f * 0.5f);
        // The normal points out of the other collider towards the listener, so it is up for the
        // box and down for the floor.
        Assert.Equal(1f, ownSide.Last.Normal.Y, 0.01f);
        Assert.Equal(-1f, floorSide.Last.Normal.Y, 0.01f);

        // Long enough to settle but short enough that the box is still awake and being told
        // "stay".
        Steps(50);
        Assert.Equal("stay", ownSide.Calls[^1]);
        Assert.Equal(50f * 9.81f * Clock.StepLength, ownSide.Last.Impulse, 0.5f); // its weight
        Assert.Single(body.TouchingNow);
        Steps(100);
        Assert.True(body.IsAsleep);
        Assert.Single(body.TouchingNow);
        int calls = ownSide.Calls.Count;
        // Setting a velocity has to wake the sleeping body, otherwise it would stay on the floor
        // and "end" would not come.
        body.Velocity = new Vector3(0f, 3f, 0f);
        Steps(5);
        Assert.Equal("end", ownSide.Calls[^1]);
        // One call is the "end" itself; the other leaves room for a last "stay" before the box has
        // left the floor.
        Assert.InRange(ownSide.Calls.Count, calls + 1, calls + 2); // no calls while it slept
        Assert.Empty(body.TouchingNow);
    }

    /// <summary>
    /// The ball's lowest point starts 0.9 m under the floor's surface. At 3 m/s it needs about 0.3
    /// s to get out, and with float.MaxValue the body's limit has no effect, yet the speed must
    /// still stay within 12 m/s.
    /// </summary>
    [Theory]
    [InlineData(float.MaxValue, 5f, 12f)]
    [InlineData(3f, 2.8f, 3.1f)]
    public void AnOverlappingBodyIsPushedOutNoFasterThanItsLimit(float limit, float least, float most)
    {
        MakeFloor();
        var body = MakeBody<SphereCollider>(new Vector3(0f, -0.4f, 0f), static ball => ball.Radius = 0.5f);
        body.MaxPushOutSpeed = limit;
        float fastest = 0f;
        for (int i = 0; i < 100; i++)
        {
            float before = body.Placement.Position.Y;
            Steps(1);
            // Speed is taken from the distance covered in a step, so a shift of position counts
            // even if Velocity doesn't show it.
            fastest = MathF.Max(fastest, (body.Placement.Position.Y - before) / Clock.StepLength);
        }
        Assert.InRange(fastest, least, most);
        // Resting height equals the radius: the ball came out fully and was not thrown off.
        Assert.Equal(0.5f, body.Placement.Position.Y, 0.02f);
    }

    // Each body is stopped half a metre in front of the other: the dented point must not lie in the air.
    [Fact]
    public void CollidingFastBodiesAreEachHitOnTheirOwnSurface()
    {
        // The two unit boxes start with 9.6 m between their faces and close at 40 m/s, so the gap
        // shrinks by far more in a step than a slow contact would allow.
        var sides = Array.ConvertAll([-1f, 1f], side =>
        {
            var body = MakeBody<BoxCollider>(new Vector3(side * 5.3f, 0f, 0f));
            body.HasGravity = false;
            body.IsContinuous = true;
            body.Velocity = new Vector3(side * -20f, 0f, 0f);
            return body.SceneObject.AddComponent<Listener>();
        });
        while (sides[0].Calls.Count == 0)
            Steps(1);
        // In a body's own space the struck face lies at 0.5 on X, whichever side it is on. Both
        // listeners must have been called by now, since an unset point would give 0.
        Assert.All(sides, side => Assert.Equal(0.5f, MathF.Abs(side.PointOnIt.X), 0.1f));
    }

    [Fact]
    public void SeveralShapesMakeOneContact()
    {
        MakeFloor();
        var body = MakeBody<BoxCollider>(new Vector3(0f, 0.5f, 0f));
        // The second box is 2 m to the side on the same body, so both rest on the floor without
        // touching one another.
        body.SceneObject.AddComponent<BoxCollider>().Center = new Vector3(2f, 0f, 0f);
        var listener = body.SceneObject.AddComponent<Listener>();
        Steps(3);
        Assert.Single(listener.Calls, "begin");
        Assert.Single(body.TouchingNow);
        // A collider may give several points, so the set counts distinct colliders: two shapes,
        // gathered in the one contact.
        Assert.Equal(2, new HashSet<Collider>(OwnColliders(body.TouchingNow[0])).Count);

        static IEnumerable<Collider> OwnColliders(Contact contact)
        {
            foreach (var point in contact.Points)
                yield return point.Own;
        }
    }

    /// <summary>
    /// Covers the ways a touching collider can go away. The last column says whether the listener
    /// hears of it: after destruction no closing call comes, and the log still ends with the call
    /// from before.
    /// </summary>
    [Theory]
    [InlineData("disabled", true)]
    [InlineData("deactivated", true)]
    [InlineData("moved", true)]
    [InlineData("other layer", true)]
    [InlineData("destroyed", false)]
    public void AContactEndsWhenTheOtherColliderIsDisabledOrMoved(string how, bool isTold)
    {
        foreach (bool isTrigger in new[] { false, true })
        {
            var other = Make<BoxCollider>(Vector3.Zero, box => box.IsTrigger = isTrigger);
            // A solid box carries the body at height 1, face on face. A trigger carries nothing,
            // so there the body hangs half inside it with gravity off.
            var body = MakeBody<BoxCollider>(new Vector3(0f, isTrigger ? 0.5f : 1f, 0f));
            // Kept apart because the collider may be destroyed before the clean-up below. In that
            // case the object is destroyed a second time, which DestroyNow has to accept.
            var ground = other.SceneObject;
            body.HasGravity = !isTrigger;
            var listener = body.SceneObject.AddComponent<Listener>();
            Steps(100);
            Assert.Equal(isTrigger ? "in" : "stay", listener.Calls[^1]);
            switch (how)
            {
                case "disabled":
                    other.Enabled = false;
                    break;
                case "deactivated":
                    other.SceneObject.SetActive(false);
                    break;
                case "moved":
                    other.Placement.Position = new Vector3(50f, 0f, 0f);
                    break;
                case "other layer":
                    other.SceneObject.Layer = LayerTable.Sky;
                    break;
                case "destroyed":
                    EngineObject.Destroy(other.SceneObject);
                    break;
            }
            Steps(2);
            Assert.Equal(
                isTold
                    ? isTrigger
                        ? "out"
                        : "end"
                    : isTrigger
                        ? "in"
                        : "stay",
                listener.Calls[^1]
            );
            // Both objects go at once, so that the second pass finds the origin empty.
            EngineObject.DestroyNow(body.SceneObject);
            EngineObject.DestroyNow(ground);
        }
    }

    [Fact]
    public void TriggersNoticeBodiesButNotStaticColliders()
    {
        var gate = Make<BoxCollider>(new Vector3(0f, 0f, 5f), box => box.IsTrigger = true, LayerTable.IgnoreRaycast);
        var listener = gate.SceneObject.AddComponent<Listener>();
        // Reaches from x = 0.45 into the gate, whose side is at 0.5, but leaves the passing ball
        // of radius 0.4 a gap of 0.05 m. It overlaps from the start and must not be reported.
        Make<BoxCollider>(new Vector3(0.95f, 0f, 5f), layer: LayerTable.Vehicle);
        var truck = MakeBody<SphereCollider>(Vector3.Zero, ball => ball.Radius = 0.4f, LayerTable.Vehicle);
        var sensor = Make<SphereCollider>(
            Vector3.Zero,
            ball => (ball.IsTrigger, ball.Radius) = (true, 0.2f),
            LayerTable.Vehicle
        );
        // As a child of the truck the sensor travels with it and is reported separately, which is
        // why the full log holds two "in" and two "out".
        sensor.Placement.SetParent(truck.Placement);
        var loose = MakeBody<SphereCollider>(new Vector3(0f, 0f, 5f), layer: LayerTable.Piece); // on a layer that gates don't feel
        (truck.HasGravity, loose.HasGravity) = (false, false);
        truck.Velocity = new Vector3(0f, 0f, 10f);
        Steps(10);
        Assert.Empty(listener.Calls);
        // At 0.2 m a step the truck is now at 4.2 m: the ball reaches 4.6 and is past the gate's
        // face at 4.5, the sensor reaches 4.4 and is not.
        Steps(11);
        Assert.Equal(["in"], listener.Calls); // the ball itself at 4.1 m, its small sensor a little later
        Steps(3);
        Assert.Equal(["in", "in"], listener.Calls);
        Steps(100);
        Assert.Equal(["in", "in", "out", "out"], listener.Calls);
    }

    [Fact]
    public void ABodyCanBeDestroyedInItsOwnContactCall()
    {
        MakeFloor();
        var bodies = new List<PhysicsBody>();
        // The boxes are stacked face to face, so contacts arise between them as well as with the
        // floor, and bodies vanish while the engine is still handing out calls.
        for (int i = 0; i < 10; i++)
        {
            bodies.Add(MakeBody<BoxCollider>(new Vector3(0f, 1f + i, 0f)));
            bodies[^1].SceneObject.AddComponent<Breaker>();
        }
        Steps(200);
        foreach (var body in bodies)
            Assert.True(body == null);
    }

    [Fact]
    public void APhysicsStepMakesNoGarbage()
    {
        Make<MeshCollider>(Vector3.Zero, mesh => mesh.Mesh = MakeGrid(60, (x, z) => MathF.Sin(x * 0.3f) * 0.5f));
        for (int i = 0; i < 60; i++)
        {
            // The division i / 8 is a whole-number one and makes layers 1 m apart. Box 59 gets
            // (-0.5, 9, -0.5), straight above box 3 at height 2, so no two boxes share a place.
            var body = MakeBody<BoxCollider>(new Vector3(i % 8 * 1.5f - 5f, 2f + i / 8, i % 7 * 1.5f - 5f));
            (body.MaySleep, body.Interpolate) = (false, i % 2 == 0);
            body.SceneObject.AddComponent<Pusher>();
        }
        Make<BoxCollider>(Vector3.Zero, box => (box.IsTrigger, box.Size) = (true, new Vector3(6f)));
        // Warms up first, so that one-time allocations such as growing buffers fall before the
        // count.
        Steps(400);
        // Counts this thread's allocations alone; work on other threads would not show up here.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            EngineLoop.Frame(1f / 60f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private sealed class Listener : Component
    {
        public readonly List<string> Calls = [];
        /// <summary>
        /// Set by begin and stay but not by end, so after a contact is over it still holds the
        /// values of the last touching step.
        /// </summary>
        public (Collider Other, Vector3 RelativeVelocity, float Impulse, Vector3 Normal) Last;
        public Vector3 PointOnIt; // in its own space

        protected override void OnContactBegin(Contact contact) => Note("begin", contact);

        protected override void OnContactStay(Contact contact) => Note("stay", contact);

        protected override void OnContactEnd(Contact contact) => Calls.Add("end");

        protected override void OnTriggerBegin(Collider other) => Calls.Add("in");

        protected override void OnTriggerEnd(Collider other) => Calls.Add("out");

        private void Note(string call, Contact contact)
        {
            Calls.Add(call);
            Last = (contact.Other, contact.RelativeVelocity, contact.Impulse, contact.Points[0].Normal);
            // Converted during the call, while the placement still matches the contact; later the
            // body will have moved on.
            PointOnIt = Placement.InversePoint(contact.Points[0].Position);
        }
    }

    private sealed class Breaker : Component
    {
        protected override void OnContactBegin(Contact contact) => Destroy(SceneObject);
    }

    /// <summary>
    /// Puts a raycast and an off-centre force into the measured steps, so that these calls are held
    /// to zero garbage too.
    /// </summary>
    private sealed class Pusher : Component
    {
        private PhysicsBody body = null!;

        protected override void OnStarted() => body = GetComponent<PhysicsBody>()!;

        protected override void OnStep()
        {
            PhysicsWorld.Raycast(new Ray(Placement.Position, -Vector3.UnitY), 5f, out _);
            body.AddForceAt(new Vector3(1f, 0f, 0f), Placement.Position + Vector3.UnitY);
        }
    }
}
