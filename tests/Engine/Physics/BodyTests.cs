/*
 * Checks the rigid body simulation against results that can be worked out by hand: rest heights,
 * sliding distances, impulses, springs and turns. Tests build bodies and ground with the helpers
 * of PhysicsTest, then advance with Steps, StepNow or, where the shown placement matters,
 * EngineLoop.Frame. A step lasts 0.02 s, so Steps(50) is one second. Forces gather until the next
 * step, while placing an object by code acts on the physics at once. Spring and Witness are
 * components that work from inside a step.
 */
using System;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BodyTests : PhysicsTest
{
    [Theory]
    [InlineData("box", "box", 0.5f)]
    [InlineData("sphere", "box", 0.5f)]
    [InlineData("capsule", "box", 1f)]
    [InlineData("hull", "box", 0.5f)]
    [InlineData("box", "terrain", 0.5f)]
    [InlineData("sphere", "terrain", 0.5f)]
    [InlineData("capsule", "terrain", 1f)]
    [InlineData("hull", "terrain", 0.5f)]
    [InlineData("sphere", "mirrored terrain", 0.5f)]
    [InlineData("box", "mesh", 0.5f)]
    [InlineData("sphere", "mesh", 0.5f)]
    [InlineData("hull", "mesh", 0.5f)]
    [InlineData("box", "sphere", 0.5f)]
    public void ADroppedBodyRestsOnTheGround(string shape, string ground, float restHeight)
    {
        // Each kind of ground has its top at height 0, so restHeight is simply the distance from a
        // body's centre to its underside.
        switch (ground)
        {
            case "box":
                MakeFloor();
                break;
            case "terrain":
                Make<MeshCollider>(Vector3.Zero, mesh => mesh.Mesh = MakeGrid(40, (_, _) => 0f));
                break;
            case "mirrored terrain":
                // The negative X scale turns the winding of the triangles round; their upper side
                // must still carry the sphere.
                Make<MeshCollider>(Vector3.Zero, mesh => mesh.Mesh = MakeGrid(40, (_, _) => 0f)).Placement.LocalScale =
                    new Vector3(-1f, 1f, 1f);
                break;
            case "mesh":
                Make<MeshCollider>(new Vector3(0f, -1f, 0f), mesh =>
                    mesh.Mesh = MakeBoxMesh(new Vector3(30f, 2f, 30f))
                );
                break;
            case "sphere":
                // The body lands 0.36 m beside the top of the sphere, where the surface is only
                // about 1.3 mm lower, well inside the tolerance.
                Make<SphereCollider>(new Vector3(0f, -50f, 0f), sphere => sphere.Radius = 50f);
                break;
        }
        var start = new Vector3(0.3f, 3f, 0.2f);
        // "hull" falls to the last case: a mesh of a unit cube on a moving body.
        var body = shape switch
        {
            "box" => MakeBody<BoxCollider>(start),
            "sphere" => MakeBody<SphereCollider>(start),
            "capsule" => MakeBody<CapsuleCollider>(start),
            _ => MakeBody<MeshCollider>(start, mesh => mesh.Mesh = MakeBoxMesh(Vector3.One)),
        };
        // Five seconds; the fall of 2.5 m takes about 0.7 s of them, and the rest is for settling.
        Steps(250);
        Assert.Equal(restHeight, body.Placement.Position.Y, 0.02f);
        Assert.True(body.Velocity.Length() < 0.01f, $"still moves at {body.Velocity}");
    }

    [Theory]
    [InlineData(25f, true)]
    [InlineData(40f, false)]
    public void FrictionHoldsABoxOnlyOnGentleSlopes(float degrees, bool holds)
    {
        // With a friction of 0.6 a box holds as long as the tangent of the slope is smaller: 0.47
        // at 25 degrees, 0.84 at 40.
        var slope = Rotations.Euler(-degrees, 0f, 0f);
        foreach (bool isMesh in new[] { false, true })
        {
            // The mesh slope is built 50 m to the side, clear of the box slope that still stands
            // from the first round.
            var side = new Vector3(isMesh ? 50f : 0f, 0f, 0f);
            Collider floor = isMesh
                ? Make<MeshCollider>(side, mesh => mesh.Mesh = MakeGrid(40, (_, _) => 0f))
                : Make<BoxCollider>(side, box =>
                    (box.Size, box.Center) = (new Vector3(40f, 1f, 40f), new Vector3(0f, -0.5f, 0f))
                );
            floor.Placement.Rotation = slope;
            // Half a metre along the slope's normal puts the box right on the surface, so no fall
            // disturbs the measured way.
            var body = MakeBody<BoxCollider>(side + slope.Rotate(new Vector3(0.3f, 0.5f, 0.3f)));
            body.Placement.Rotation = slope;
            Vector3 start = body.Placement.Position;
            Steps(100);
            float way = Vector3.Distance(start, body.Placement.Position);
            if (holds)
                Assert.True(way < 0.02f, $"slid {way} m, on a mesh: {isMesh}");
            else
            {
                // Two seconds of g (sin - 0.6 cos).
                float expected =
                    0.5f
                    * 9.81f
                    * (
                        MathF.Sin(degrees * Numbers.DegreesToRadians)
                        - 0.6f * MathF.Cos(degrees * Numbers.DegreesToRadians)
                    )
                    * 4f;
                Assert.Equal(expected, way, expected * 0.1f);
            }
        }
    }

    // A fast small body moves six times its own length in a step.
    [Theory]
    [InlineData(10f)]
    [InlineData(60f)]
    public void TerrainStopsASmallFastBody(float speed)
    {
        // Hills between -0.3 and 0.3 m, so that the body meets tilted triangles and not just level
        // ones.
        Make<MeshCollider>(Vector3.Zero, mesh =>
            mesh.Mesh = MakeGrid(40, (x, z) => 0.3f * MathF.Sin(x * 0.6f) * MathF.Cos(z * 0.5f))
        );
        var body = MakeBody<BoxCollider>(new Vector3(1.3f, 6f, 2.2f), box => box.Size = new Vector3(0.2f));
        body.Velocity = new Vector3(0f, -speed, 0f);
        Steps(500);
        // Below -0.3 it would have gone through the ground. The upper limit is the highest hill
        // plus room for the half size of the box in any tilt.
        Assert.InRange(body.Placement.Position.Y, -0.3f, 0.5f);
    }

    // Edges between the triangles of even ground must not be felt.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoxSlidesSmoothlyOverTriangles(bool isTerrain)
    {
        var mesh = MakeGrid(120, (_, _) => 0f);
        // Six indices are two triangles. Without them the mesh has to be handled as loose
        // triangles, although the ground under the box is the same.
        if (!isTerrain)
            mesh.Triangles = mesh.Triangles[..^6]; // no longer an even grid
        Make<MeshCollider>(Vector3.Zero, ground => (ground.Mesh, ground.Friction) = (mesh, 0f));
        var body = MakeBody<BoxCollider>(new Vector3(0.3f, 0.5f, -50f), box =>
            (box.Size, box.Friction) = (new Vector3(2f, 1f, 5f), 0f)
        );
        body.Velocity = new Vector3(1f, 0f, 20f);
        // Four seconds at 20 m/s lead over 80 m of triangle edges. The height is compared after
        // each step, because a short hop would be over by the end.
        for (int i = 0; i < 200; i++)
        {
            Steps(1);
            Assert.Equal(0.5f, body.Placement.Position.Y, 0.01f);
        }
        Assert.True(Vector3.Distance(new Vector3(1f, 0f, 20f), body.Velocity) < 0.05f, $"now moves at {body.Velocity}");
    }

    [Theory]
    [InlineData(5f, 25f, false)]
    [InlineData(0.2f, 60f, true)]
    public void AWallMadeOfTrianglesStopsWhatHitsIt(float length, float speed, bool isContinuous)
    {
        MakeFloor(friction: 0f);
        // The near face stands at 9.85. The long box moves 0.5 m per step and can be caught by
        // overlap, but the small one moves 1.2 m, four times the wall's thickness, and needs
        // IsContinuous.
        Make<MeshCollider>(new Vector3(0f, 1f, 10f), wall => wall.Mesh = MakeBoxMesh(new Vector3(20f, 6f, 0.3f)));
        var body = MakeBody<BoxCollider>(new Vector3(0f, 0.5f, 0f), box =>
            (box.Size, box.Friction) = (new Vector3(length * 0.4f, 1f, length), 0f)
        );
        body.Velocity = new Vector3(0f, 0f, speed);
        body.IsContinuous = isContinuous;
        Steps(100);
        // The centre has to stay half a length short of the wall's middle, and past 5, so the body
        // did come near and wasn't thrown far back.
        Assert.InRange(body.Placement.Position.Z, 5f, 10f - length * 0.5f);
    }

    [Fact]
    public void ForcesActInTheNextStepAndNotBefore()
    {
        var body = MakeBody<BoxCollider>(Vector3.Zero);
        body.Mass = 10f;
        body.HasGravity = false;
        // Drag would take a little off the turning and spoil the exact comparison.
        body.AngularDrag = 0f;
        // A force counts for the time of a step, 100 N / 10 kg * 0.02 s = 0.2 m/s; an impulse is
        // divided by the mass, 5 / 10 = 0.5 m/s; a velocity change is taken as it is.
        body.AddForce(new Vector3(100f, 0f, 0f));
        body.AddForce(new Vector3(0f, 0f, 5f), ForceKind.Impulse);
        body.AddForce(new Vector3(0f, 3f, 0f), ForceKind.VelocityChange);
        // A cube of 1 m and 10 kg has 10/6 kg m².
        body.AddForceAt(new Vector3(0f, 0f, 10f), new Vector3(0.5f, 0f, 0f), ForceKind.Impulse);
        Assert.Equal(Vector3.Zero, body.Velocity);
        PhysicsWorld.StepNow();
        // Z adds up both impulses, 0.5 + 10 / 10 = 1.5. The second also turns the body: half a
        // metre of lever times 10 is 5, and 5 / (10/6) = 3 rad/s about -Y.
        Assert.True(Vector3.Distance(new Vector3(0.2f, 3f, 1.5f), body.Velocity) < 1e-4f, $"{body.Velocity}");
        Assert.True(
            Vector3.Distance(new Vector3(0f, -3f, 0f), body.AngularVelocity) < 1e-3f,
            $"{body.AngularVelocity}"
        );
        PhysicsWorld.StepNow();
        Assert.Equal(0.2f, body.Velocity.X, 1e-4f); // used up
    }

    // A weight that hangs on a damped spring, as a truck does: stiff dampers must not shake it.
    [Fact]
    public void ASprungBodyStandsStill()
    {
        var body = MakeBody<BoxCollider>(new Vector3(0f, 1f, 0f));
        body.Mass = 500f;
        // A sleeping body would stand still whatever the spring did, so sleep is ruled out.
        body.MaySleep = false;
        var spring = body.SceneObject.AddComponent<Spring>();
        (spring.Stiffness, spring.Damping) = (60000f, 20000f);
        Steps(300);
        Assert.True(body.Velocity.Length() < 1e-4f, $"still moves at {body.Velocity}");
        // The spring gives way until it carries the weight: 4905 N / 60000 N/m is about 0.08 m
        // below its height of 1 m.
        Assert.Equal(1f - 500f * 9.81f / 60000f, body.Placement.Position.Y, 1e-3f);
    }

    [Fact]
    public void TheCentreOfMassDecidesHowABodyTurns()
    {
        // Two boxes of 1 and 3 m³: the centre lies at three quarters of the way, the object's own place at one end.
        var owner = new SceneObject("Hammer", active: false);
        // The object is still inactive, so mass and centre are found only when both colliders are
        // in place.
        owner.AddComponent<BoxCollider>();
        var head = owner.AddComponent<BoxCollider>();
        head.Size = new Vector3(1f, 1f, 3f);
        head.Center = new Vector3(4f, 0f, 0f);
        var body = owner.AddComponent<PhysicsBody>();
        body.HasGravity = false;
        body.AngularDrag = 0f;
        owner.SetActive(true);
        // Weighted by volume: (1 * 0 + 3 * 4) / 4 = 3.
        Assert.True(Vectors.Same(new Vector3(3f, 0f, 0f), body.CentreOfMass), $"{body.CentreOfMass}");

        // A centre set by hand replaces the computed one, and the turn must then go round it.
        body.CentreOfMass = new Vector3(2f, 0f, 0f);
        // Pi radians a second for 50 steps, one second, is half a turn. The object's place goes
        // from 0 round the centre at 2 to 4.
        body.AngularVelocity = new Vector3(0f, MathF.PI, 0f);
        Steps(50);
        // Half a turn about the centre brings the object to its other side.
        Assert.True(
            Vector3.Distance(new Vector3(4f, 0f, 0f), owner.Placement.Position) < 0.02f,
            $"{owner.Placement.Position}"
        );
        Assert.True(
            Vector3.Distance(new Vector3(2f, 0f, 0f), body.WorldCentreOfMass) < 1e-3f,
            $"{body.WorldCentreOfMass}"
        );
    }

    [Fact]
    public void TheSimulationIsDeterministic()
    {
        // Both runs must give the same bits, so the sums are compared without a tolerance.
        // StartEngine clears the world in between; otherwise the second run would meet the bodies
        // of the first.
        Vector3 first = Run();
        StartEngine();
        Assert.Equal(first, Run());

        static Vector3 Run()
        {
            Make<MeshCollider>(Vector3.Zero, mesh =>
                mesh.Mesh = MakeGrid(40, (x, z) => MathF.Sin(x * 0.6f) * MathF.Cos(z * 0.5f))
            );
            var sum = Vector3.Zero;
            var bodies = new PhysicsBody[40];
            for (int i = 0; i < bodies.Length; i++)
            {
                // Boxes and spheres in turn, stacked closely above each other, so that they
                // collide and the order of contacts matters.
                bodies[i] =
                    i % 2 == 0
                        ? MakeBody<BoxCollider>(new Vector3(i % 3, 2f + i, i % 5))
                        : MakeBody<SphereCollider>(new Vector3(i % 5, 2f + i, i % 3));
            }
            Steps(300);
            foreach (var body in bodies)
                sum += body.Placement.Position + body.Velocity;
            return sum;
        }
    }

    [Fact]
    public void PlacingAnObjectMovesItsBodyAtOnce()
    {
        MakeFloor();
        var body = MakeBody<BoxCollider>(new Vector3(0f, 0.5f, 0f));
        // Long enough for the body to fall asleep, so that the move below also has to wake it.
        Steps(200);
        Assert.True(body.IsAsleep);
        body.Placement.Position = new Vector3(20f, 5f, 0f);
        Assert.True(PhysicsWorld.Raycast(new Ray(new Vector3(20f, 10f, 0f), -Vector3.UnitY), 20f, out var hit));
        // No step has run since the move, yet the ray finds the box in its new place: from 10 down
        // to its top at 5.5.
        Assert.Equal(4.5f, hit.Distance, 1e-4f);
        Steps(200);
        Assert.Equal(0.5f, body.Placement.Position.Y, 0.02f); // it has woken and fallen again
    }

    [Fact]
    public void InterpolationSmoothsFramesButNotPhysicsSteps()
    {
        var body = MakeBody<BoxCollider>(Vector3.Zero);
        body.HasGravity = false;
        body.Interpolate = true;
        body.Velocity = new Vector3(0f, 0f, 10f);
        var below = new SceneObject("Below");
        // The child reads the place shown to frames, so it must glide along with the interpolated
        // body.
        below.Placement.SetParent(body.Placement, keepWorldPlacement: false);
        var witness = body.SceneObject.AddComponent<Witness>();
        float last = 0f;
        for (int i = 0; i < 60; i++)
        {
            EngineLoop.Frame(1f / 60f);
            float z = below.Placement.Position.Z;
            // Interpolation needs finished steps to blend between, so the first three frames are
            // left out. From then on each frame shows 10 / 60 m, although a step moves the body by
            // 0.2 m and some frames contain none.
            if (i > 2)
                Assert.Equal(10f / 60f, z - last, 1e-3f); // as even as the frames, though steps aren't
            last = z;
        }
        // Inside a step the true place is seen and not the blended one. OnStep runs before the
        // body moves, so step n sees n - 1 moves of 0.2 m.
        Assert.Equal((witness.StepsSeen - 1) * 0.2f, witness.PlaceInStep, 1e-3f);
    }

    [Fact]
    public void ABodyThatOnlyCreepsIsShownAtRestButNeverFarFromWhereItIs()
    {
        var body = MakeBody<BoxCollider>(Vector3.Zero);
        (body.HasGravity, body.MaySleep, body.Interpolate) = (false, false, true);
        // At 0.1 mm/s the 200 frames add up to only a third of a millimetre, which must not show.
        body.Velocity = new Vector3(0f, 0f, 0.0001f);
        Steps(50);
        Vector3 shown = body.Placement.Position;
        for (int i = 0; i < 200; i++)
        {
            EngineLoop.Frame(1f / 60f);
            Assert.Equal(shown, body.Placement.Position);
        }
        // Forty seconds of creeping add up to 4 mm. The shown place may lag behind by about 1 mm,
        // then it has to catch up.
        for (int i = 0; i < 20; i++)
        {
            Steps(100);
            Assert.Equal(body.WorldCentreOfMass.Z, body.Placement.Position.Z, 0.0011f);
        }
        // 0.3 mm is less than the lag allowed for creeping, but a place set by code has to be
        // taken exactly.
        Vector3 asked = body.Placement.Position + new Vector3(0.0003f, 0f, 0f);
        body.Placement.Position = asked;
        Steps(1);
        Assert.Equal(asked.X, body.Placement.Position.X, 0.00001f);
    }

    [Fact]
    public void APieceOfATruckNeverJumpsWhenItIsHungOnOrTornOff()
    {
        var place = new Vector3(0f, 3f, 0f);
        PhysicsBody truck = MakeFloating(Vector3.Zero);
        // The truck already has a history of steps when the piece arrives, so their interpolation
        // starts from different states.
        Steps(50);
        PhysicsBody piece = MakeFloating(place);
        piece.Placement.SetParent(truck.Placement);
        Steps(1);
        // SetParent keeps the world placement, and the step after it must not shift the piece by
        // the smallest amount.
        Assert.Equal(place, piece.Placement.Position);

        truck.Velocity = piece.Velocity = new Vector3(0f, 0f, 10f);
        Steps(50);
        for (int i = 0; i < 20; i++)
        {
            float last = piece.Placement.Position.Z;
            // Frames of 8 ms don't fit the 20 ms steps, so a fault in blending would show as an
            // uneven way: 10 m/s gives 0.08 m per frame.
            EngineLoop.Frame(0.008);
            Assert.Equal(0.08f, piece.Placement.Position.Z - last, 0.001f);
            // Torn off after the tenth frame; the remaining ten check that the piece glides on
            // evenly.
            if (i == 9)
                piece.Placement.SetParent(null);
        }

        PhysicsBody MakeFloating(Vector3 at)
        {
            var body = MakeBody<BoxCollider>(at);
            (body.HasGravity, body.MaySleep, body.Interpolate) = (false, false, true);
            return body;
        }
    }

    [Fact]
    public void ADisabledColliderLetsItsLoadFall()
    {
        var table = Make<BoxCollider>(new Vector3(0f, 5f, 0f));
        MakeFloor();
        var body = MakeBody<BoxCollider>(new Vector3(0f, 6f, 0f));
        Steps(200);
        // The box has to be asleep here, or the test wouldn't show that losing its support wakes
        // it.
        Assert.True(body.IsAsleep);
        table.Enabled = false;
        // Two seconds; the fall of 5 m from the table to the floor takes about one.
        Steps(100);
        Assert.Equal(0.5f, body.Placement.Position.Y, 0.02f);
    }

    [Fact]
    public void AKinematicBodyPushesAndCarries()
    {
        var lift = MakeBody<BoxCollider>(new Vector3(0f, -0.5f, 0f), box => box.Size = new Vector3(10f, 1f, 10f));
        lift.IsKinematic = true;
        var load = MakeBody<BoxCollider>(new Vector3(0f, 0.5f, 0f));
        // A kinematic body follows its velocity whatever lies on it: 2 s at 1 m/s lift it from
        // -0.5 to 1.5.
        lift.Velocity = new Vector3(1f, 1f, 0f);
        Steps(100);
        Assert.Equal(1.5f, lift.Placement.Position.Y, 1e-3f);
        Assert.Equal(2.5f, load.Placement.Position.Y, 0.02f);
        // The sideways motion reaches the load only through friction, so it may lag a little, and
        // the tolerance is wider.
        Assert.Equal(2f, load.Placement.Position.X, 0.2f);
    }

    [Fact]
    public void OnlyKinematicChildBodiesFollowTheirParent()
    {
        var parent = MakeBody<BoxCollider>(Vector3.Zero);
        var free = MakeBody<BoxCollider>(new Vector3(5f, 0f, 0f));
        var carried = MakeBody<BoxCollider>(new Vector3(-5f, 0f, 0f));
        carried.IsKinematic = true;
        foreach (var body in new[] { parent, free, carried })
            body.HasGravity = false;
        free.Placement.SetParent(parent.Placement);
        carried.Placement.SetParent(parent.Placement);
        parent.Velocity = new Vector3(0f, 0f, 2f);
        Steps(50);
        Assert.Equal(2f, parent.Placement.Position.Z, 1e-3f);
        // The body decides about its own place: a child that isn't kinematic stays behind when its
        // parent is moved by the simulation.
        Assert.Equal(0f, free.Placement.Position.Z, 1e-3f);
        Assert.Equal(2f, carried.Placement.Position.Z, 1e-3f);
        // The ray goes down where the carried body should now be, to show that its collider moved
        // as well as its placement.
        Assert.True(PhysicsWorld.Raycast(new Ray(new Vector3(-5f, 5f, 2f), -Vector3.UnitY), 9f, out var hit));
        Assert.Equal(carried, hit.Body);

        // The whole tree goes along when code moves it.
        parent.Placement.Position = new Vector3(0f, 50f, 0f);
        Steps(1);
        // Placing the parent by code is different from simulated motion: here the free body is
        // taken along too.
        Assert.Equal(50f, free.Placement.Position.Y, 1e-3f);
    }

    [Fact]
    public void AMeshColliderWorksWhenItsMeshIsSetLater()
    {
        var ground = new SceneObject("Ground").AddComponent<MeshCollider>();
        // Without a mesh the collider must answer a ray with a miss and not fail.
        Assert.False(ground.Raycast(new Ray(Vector3.UnitY, -Vector3.UnitY), 5f, out _));
        ground.Mesh = MakeGrid(4000 / 100, (_, _) => 0f);
        // Scaled after the mesh was set, so the collider has to follow both changes. The body
        // lands at 15 and 9 in the mesh's own measure.
        ground.Placement.LocalScale = new Vector3(100f, 1f, 100f); // a very large one
        var body = MakeBody<BoxCollider>(new Vector3(1500f, 1f, 900f));
        Steps(100);
        Assert.Equal(0.5f, body.Placement.Position.Y, 0.02f);
    }

    private sealed class Spring : Component
    {
        public float Stiffness,
            Damping;

        /// <summary>
        /// Pulls towards a height of 1 m and brakes vertical speed. A force lasts for one step
        /// only, so it is added anew in each.
        /// </summary>
        protected override void OnStep()
        {
            var body = GetComponent<PhysicsBody>()!;
            body.AddForce(new Vector3(0f, (1f - Placement.Position.Y) * Stiffness - body.Velocity.Y * Damping, 0f));
        }
    }

    private sealed class Witness : Component
    {
        public int StepsSeen;
        public float PlaceInStep;

        /// <summary>
        /// Notes the place first and then counts the step, which the comparison in the test relies
        /// on.
        /// </summary>
        protected override void OnStep()
        {
            PlaceInStep = Placement.Position.Z;
            StepsSeen++;
        }
    }

    [Fact]
    public void ABodyRejectsNaNValuesAndKeepsWorking()
    {
        MakeFloor();
        var body = MakeBody<CapsuleCollider>(new Vector3(0f, 1f, 0f));
        var notANumber = new Vector3(0f, float.NaN, 0f);
        // Each call has to refuse the value at once; a NaN that got into the state would spread
        // through later steps.
        Assert.Throws<ArgumentException>(() => body.AddForce(notANumber));
        Assert.Throws<ArgumentException>(() => body.AddTorque(notANumber));
        Assert.Throws<ArgumentException>(() => body.Velocity = notANumber);
        Assert.Throws<ArgumentException>(() => body.AngularVelocity = notANumber);
        Steps(100);
        // Resting at the capsule's half height of 1 m shows that nothing of the refused values was
        // kept.
        Assert.Equal(1f, body.Placement.Position.Y, 0.02f);
    }
}
