/*
 * Checks the links that hold bodies together: the fixed link, the hinge and the axle's spring
 * link. A test joins bodies, steps the world and compares the result with a value worked out by
 * hand, usually from weight, spring strength or turning speed. Fifty steps make up one second,
 * which the expected angles and distances rely on. MakeTruck builds the chassis with two sprung
 * axles that the last three tests share, and Witness records the force with which a link tore.
 */
using System;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LinkTests : PhysicsTest
{
    /// <summary>
    /// The body weighs 1000 * 9.81 = 9810 N, which lies between the two break forces. With no
    /// connected body the link holds it to a fixed place in the world.
    /// </summary>
    [Theory]
    [InlineData(9000f, true)]
    [InlineData(11000f, false)]
    public void ALinkTearsUnderTooMuchWeight(float breakForce, bool tears)
    {
        var body = MakeBody<BoxCollider>(new Vector3(0f, 10f, 0f));
        body.Mass = 1000f;
        var link = body.SceneObject.AddComponent<FixedLink>();
        link.Anchor = new Vector3(0f, 1f, 0f);
        link.BreakForce = breakForce;
        var witness = body.SceneObject.AddComponent<Witness>();
        Steps(60);
        // A torn link is destroyed, and a destroyed component compares equal to null.
        Assert.Equal(tears, link == null);
        Assert.Equal(tears ? 9810f : 0f, witness.TornForce, 400f);
        if (!tears)
            Assert.Equal(10f, body.Placement.Position.Y, 0.005f);
        else
            Assert.True(body.Placement.Position.Y < 6f);
    }

    [Fact]
    public void AHingeTurnsAboutItsAxisUpToItsLimits()
    {
        var frame = MakeBody<BoxCollider>(Vector3.Zero);
        frame.IsKinematic = true;
        var door = MakeBody<BoxCollider>(new Vector3(1f, 0f, 0f), box => box.Size = new Vector3(1f, 2f, 0.1f));
        door.HasGravity = false;
        door.AngularDrag = 0f;
        door.MaySleep = false;
        var hinge = door.SceneObject.AddComponent<HingeLink>();
        hinge.ConnectedBody = frame;
        // Puts the pivot at x = 0.5, where the door's edge meets the frame's face.
        hinge.Anchor = new Vector3(-0.5f, 0f, 0f);
        hinge.Limits = (-30f, 90f);
        Steps(1);
        door.AngularVelocity = new Vector3(0f, 1f, 0f); // to the right about up
        // The door's centre is 0.5 m from the pivot, so it has to move at 0.5 m/s for the pivot
        // itself to stand still. With spin alone the link would have to correct the motion, and
        // the angle below would be off.
        door.Velocity = Vector3.Cross(door.AngularVelocity, new Vector3(0.5f, 0f, 0f));
        Steps(50);
        // One second at 1 rad/s is 1 rad, or 57.3 degrees.
        Assert.Equal(57.3f, hinge.Angle, 2f);
        Assert.Equal(57.3f, door.Placement.EulerAngles.Y, 2f);
        float widest = 0f;
        // Another second would bring the door to 115 degrees, so it must meet the 90 degree limit
        // on the way.
        for (int i = 0; i < 50; i++)
        {
            Steps(1);
            widest = MathF.Max(widest, hinge.Angle);
        }
        Assert.Equal(90f, widest, 1f);

        // The hinge still knows which way is straight after the door was off for a while.
        float before = hinge.Angle;
        door.SceneObject.SetActive(false);
        Steps(5);
        door.SceneObject.SetActive(true);
        Steps(5);
        // The door must also come back at rest: at its old 1 rad/s the five steps would turn it by
        // 5.7 degrees.
        Assert.Equal(before, hinge.Angle, 0.1f);
    }

    [Fact]
    public void ADoorFliesBackFromItsLimit()
    {
        var door = MakeBody<BoxCollider>(Vector3.Zero);
        door.HasGravity = false;
        door.AngularDrag = 0f;
        var hinge = door.SceneObject.AddComponent<HingeLink>();
        hinge.Limits = (-20f, 20f);
        hinge.Bounce = 0.5f;
        Steps(1);
        door.AngularVelocity = new Vector3(0f, 4f, 0f);
        // At 4 rad/s the limit of 20 degrees is reached in the fifth step. The door returns with
        // half its speed, and ten steps are too few for it to get to the opposite limit.
        Steps(10);
        Assert.Equal(-2f, door.AngularVelocity.Y, 0.2f);
    }

    // This happens to a loose bonnet while another truck is set down.
    [Fact]
    public void ADoorHeldAtItsHingeLimitSwingsOnAfterRelease()
    {
        var door = MakeBody<BoxCollider>(Vector3.Zero);
        door.HasGravity = false;
        door.AngularDrag = 0f;
        var hinge = door.SceneObject.AddComponent<HingeLink>();
        hinge.Limits = (-20f, 20f);
        hinge.Bounce = 0.5f;
        Steps(1);
        door.AngularVelocity = new Vector3(0f, 0.5f, 0f);
        // Turns 0.57 degrees a step and stops just short of the limit, after some 34 steps. The
        // cap of 50 ends the loop even if the angle is not reached.
        for (int i = 0; i < 50 && hinge.Angle < 19.1f; i++)
            Steps(1);
        // Still the full speed, so the bounce has not happened yet.
        Assert.Equal(0.5f, door.AngularVelocity.Y, 0.01f);
        door.AngularVelocity = Vector3.Zero;
        // Held still right at the limit for two steps, the hinge has a body it can't turn.
        door.IsKinematic = true;
        Steps(2);
        Assert.Equal(Vector3.Zero, door.AngularVelocity);
        door.IsKinematic = false;
        door.AngularVelocity = new Vector3(0f, -0.5f, 0f);
        Steps(10);
        // The door was released with a speed away from the limit and must keep it; a bounce or
        // correction left over from before would change it.
        Assert.Equal(-0.5f, door.AngularVelocity.Y, 0.05f);
    }

    /// <summary>
    /// Three unit boxes overlap in a row. The outer two are linked to the middle one but not to one
    /// another, and they overlap by 0.2 m as well, so being joined through a third body must also
    /// keep them from pushing apart.
    /// </summary>
    [Fact]
    public void LinkedBodiesPassThroughEachOther()
    {
        var middle = MakeBody<BoxCollider>(Vector3.Zero);
        var left = MakeBody<BoxCollider>(new Vector3(-0.4f, 0f, 0f));
        var right = MakeBody<BoxCollider>(new Vector3(0.4f, 0f, 0f));
        foreach (var side in new[] { left, right })
            side.SceneObject.AddComponent<FixedLink>().ConnectedBody = middle;
        foreach (var body in new[] { left, middle, right })
            body.HasGravity = false;
        Steps(50);
        Assert.Equal(0.8f, Vector3.Distance(left.Placement.Position, right.Placement.Position), 1e-3f);
        // Once its link is gone the left box collides with the others again and is driven out.
        EngineObject.Destroy(left.GetComponent<FixedLink>());
        Steps(50);
        Assert.True(
            Vector3.Distance(left.Placement.Position, right.Placement.Position) > 1.5f,
            "still inside each other"
        );
    }

    [Fact]
    public void AChassisStandsOnItsAxles()
    {
        MakeFloor();
        var (chassis, front, rear) = MakeTruck(new Vector3(0f, 1.7f, 0f));
        Steps(250);
        // The truck may not sleep, so this low speed shows that the springs really settle.
        Assert.True(chassis.Velocity.Length() < 1e-3f, $"moves at {chassis.Velocity}");
        Assert.True(chassis.Placement.Up.Y > 0.999f, $"leans {chassis.Placement.EulerAngles}");
        float height = chassis.Placement.Position.Y;
        // Each axle's spring bears half the chassis weight: 3500 * 9.81 / 2 / 120000 = 0.143 m of
        // sag, giving a height of about 1.56 m.
        Assert.Equal(1.7f - 3500f * 9.81f / 2f / 120000f, height, 0.03f);

        // Moves the springs' rest point by 0.2 m. The load is unchanged and so is the sag, hence
        // the chassis rises by the same 0.2 m.
        front.TargetPosition = rear.TargetPosition = new Vector3(0f, 0.2f, 0f);
        Steps(250);
        Assert.Equal(height + 0.2f, chassis.Placement.Position.Y, 0.01f);
    }

    [Fact]
    public void ATruckSurvivesAWallAndALongFall()
    {
        MakeFloor();
        Make<BoxCollider>(new Vector3(0f, 2f, 20f), box => box.Size = new Vector3(20f, 4f, 1f));
        var (chassis, front, _) = MakeTruck(new Vector3(0f, 5f, 0f));
        chassis.Velocity = new Vector3(0f, 0f, 30f);
        // The axles need the chassis's speed too, otherwise the links would have to drag them up
        // to 30 m/s in the first step. The truck then meets the wall while still in the air.
        foreach (var axle in chassis.GetComponentsInChildren<PhysicsBody>())
            axle.Velocity = chassis.Velocity;
        Steps(400);
        Assert.True(chassis.Velocity.Length() < 0.05f, $"moves at {chassis.Velocity}");
        Assert.InRange(chassis.Placement.Position.Y, 0.5f, 2.5f);
        // The axle is still where it belongs.
        var place = chassis.Placement.InversePoint(front.Placement.Position);
        // Measured in the chassis's own space. Height is left out because the spring lets the axle
        // travel along it.
        Assert.True(MathF.Abs(place.X) < 0.05f && MathF.Abs(place.Z - 1.7f) < 0.05f, $"{place}");
    }

    [Fact]
    public void ACopiedTruckStandsOnItsOwnAxles()
    {
        MakeFloor();
        var (chassis, _, _) = MakeTruck(new Vector3(0f, 1.7f, 0f));
        var copy = chassis.SceneObject.Copy();
        copy.Placement.Position = new Vector3(10f, 1.7f, 0f);
        // With the first truck gone, a copied axle still linked to the old chassis would have
        // nothing to carry, and the copy would not stand at its normal height.
        EngineObject.Destroy(chassis.SceneObject);
        Steps(250);
        Assert.True(copy.Placement.Up.Y > 0.999f);
        Assert.Equal(1.55f, copy.Placement.Position.Y, 0.05f);
        Assert.Equal(10f, copy.Placement.Position.X, 0.05f);
    }

    /// <summary>A chassis on two axles, each with a pair of balls for wheels.</summary>
    private static (PhysicsBody Chassis, AxleLink Front, AxleLink Rear) MakeTruck(Vector3 position)
    {
        // Built switched off, so that no component starts before its masses, shapes and links are
        // set.
        var truck = new SceneObject("Truck", active: false) { Layer = LayerTable.Vehicle };
        truck.Placement.Position = position;
        truck.AddComponent<BoxCollider>().Size = new Vector3(2f, 0.8f, 5f);
        var chassis = truck.AddComponent<PhysicsBody>();
        chassis.Mass = 3500f;
        chassis.MaySleep = false;
        var links = new AxleLink[2];
        for (int i = 0; i < 2; i++)
        {
            var axle = new SceneObject("Axle", active: false) { Layer = LayerTable.Axle };
            axle.Placement.SetParent(truck.Placement, keepWorldPlacement: false);
            // The wheels' centres are 0.9 m below the chassis's, so at a height of 1.7 m the balls
            // of radius 0.8 just touch the floor. Their tops reach into the chassis box, so the
            // two must not collide.
            axle.Placement.LocalPosition = new Vector3(0f, -0.9f, i == 0 ? 1.7f : -1.7f);
            for (int side = -1; side <= 1; side += 2)
            {
                var wheel = axle.AddComponent<SphereCollider>();
                wheel.Radius = 0.8f;
                wheel.Center = new Vector3(side * 1.2f, 0f, 0f);
            }
            var body = axle.AddComponent<PhysicsBody>();
            body.Mass = 550f;
            // Set by hand, so the axle's resistance to turning does not depend on its two balls.
            body.Inertia = new Vector3(230f, 450f, 450f);
            body.MaySleep = false;
            links[i] = axle.AddComponent<AxleLink>();
            links[i].ConnectedBody = chassis;
            links[i].Spring = 120000f;
            links[i].Damper = 8000f;
            links[i].Limit = 0.5f;
            axle.SetActive(true);
        }
        // The truck comes last, when both axles are complete and linked.
        truck.SetActive(true);
        return (chassis, links[0], links[1]);
    }

    private sealed class Witness : Component
    {
        /// <summary>
        /// Stays 0 as long as no link tears, which the holding case relies on.
        /// </summary>
        public float TornForce;

        protected override void OnJointTorn(float force) => TornForce = force;
    }
}
