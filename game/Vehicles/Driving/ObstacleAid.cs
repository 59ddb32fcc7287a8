using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Gets a truck past an obstacle that holds it. One that meets an edge with a wheel or a corner of its bumper would stay
/// there: its own engine presses it against the edge, and turns its nose towards the obstacle. So the nose is pushed
/// back, and to the side that it is steered to, until the truck gets past. If only the rear axle is caught, the whole
/// truck is pushed. A slope that is too steep for the truck holds it, too.
/// </summary>
internal sealed class ObstacleAid(
    Placement truck,
    PhysicsBody chassis,
    PhysicsBody frontAxle,
    PhysicsBody rearAxle,
    Wheel left,
    Wheel right
)
{
    private const float HeldSpeed = 3f, // metres a second; wheels that spin against a wall shake the truck
        SecondsToPushOff = 0.5f; // the crash is over by then
    private const float InTheWay = 0.5f; // the sine of a wall's angle to the truck; along flatter ones it slides
    private const float Upright = 0.3f, // the sine of the angle by which a wall may lean
        UprightEnd = 0.4f; // the same for the end of a ramp, which leans back by as much as the ramp rises
    private const float Square = 0.9f; // the sine of a wall's angle to a truck that hangs before it
    private const float LeastImpulse = 100f, // newton seconds in a step; a tenth of what the engine can do
        ShovingSpeed = 0.5f; // metres a second
    private const float TyreReach = 0.1f; // metres
    private const float HighestNose = 0.6f, // its sine; a truck that has reared up further only needs to come down
        HoldingDown = 2f; // strong trucks rear up at walls, where their front wheels steer nothing
    private const float PushOffForce = 60_000f, // newtons, both to the side and back
        SteeringGain = 2f; // half the lock gets all of it
    private const float StandingSpeed = 1f, // metres a second; wheels that spin on a slope shake the truck, too
        ClimbingSpeed = 0.5f, // forwards
        SecondsToGiveUp = 1f, // a truck that can climb has gained speed by then
        ClimbingNose = 0.4f; // its sine
    private const float AsideHeight = 0.5f; // metres above the axle; lower down, a push to the side tips the truck over

    // A truck that leans away from the push would tip over, and one whose tail rises would leap. Between these limits,
    // the push fades.
    private const float UsualLean = 0.45f, // its sine
        MostLean = 0.7f;
    private const float UsualRise = 0.5f, // metres a second
        QuickestRise = 1f;

    private float heldFor, // seconds
        stoodFor;

    [Flags]
    private enum Obstacle
    {
        None = 0,
        Wall = 1, // or anything else that wheels can't climb
        Slope = 2,
    }

    /// <summary>
    /// What pushes the truck off an obstacle in this step, in newtons and newton metres about its centre of mass. Zero if
    /// nothing does.
    /// </summary>
    public (Vector3 Force, Vector3 Torque) Push { get; private set; }

    /// <summary>To be called in every physics step.</summary>
    /// <param name="isDriving">Whether the truck should go forwards, and has both axles to do so.</param>
    /// <param name="isFlatOut">Whether it has full throttle. With less, it may climb as slowly as its driver likes.</param>
    public void PushOff(bool isDriving, bool isFlatOut)
    {
        Obstacle front = Obstacle.None,
            rear = Obstacle.None;
        bool isAtSlope = false;
        bool canSteer = !left.broken || !right.broken;
        float squaredSpeed = chassis.Velocity.LengthSquared();
        if (isDriving && canSteer && truck.Up.Y > RolloverAid.LyingUp && squaredSpeed < HeldSpeed * HeldSpeed)
        {
            front = Feel(chassis) | Feel(frontAxle) | Feel(left) | Feel(right);
            rear = Feel(rearAxle);
            isAtSlope =
                isFlatOut
                && ((front | rear).HasFlag(Obstacle.Slope) || truck.Forward.Y > ClimbingNose)
                && squaredSpeed < StandingSpeed * StandingSpeed
                && Vector3.Dot(chassis.Velocity, truck.Forward) < ClimbingSpeed;
        }
        bool cannotClimb = Lasts(ref stoodFor, isAtSlope, SecondsToGiveUp);
        bool isHeldAhead = cannotClimb || front.HasFlag(Obstacle.Wall);
        bool isHeld = isHeldAhead || rear.HasFlag(Obstacle.Wall);
        Push = default;
        if (Lasts(ref heldFor, isHeld, SecondsToPushOff) && left.steering != 0f)
            PushBackAndAside(isHeldAhead, cannotClimb);
    }

    // The time runs back instead of starting anew: a truck that bounces off is soon there again.
    private static bool Lasts(ref float seconds, bool isSo, float enough)
    {
        seconds = Numbers.Clamp(seconds + (isSo ? Clock.StepLength : -Clock.StepLength), 0f, 2f * enough);
        return isSo && seconds >= enough;
    }

    private void PushBackAndAside(bool isHeldAhead, bool cannotClimb)
    {
        float side = Numbers.Clamp(left.steering * SteeringGain, -1f, 1f),
            nose = MathF.Max(truck.Forward.Y, 0f),
            lean = truck.Right.Y * MathF.Sign(side),
            down = cannotClimb ? 0f : nose * HoldingDown; // on a slope, it would only give the tyres more grip
        float share = nose < HighestNose || cannotClimb
                ? Numbers.InverseLerp(QuickestRise, UsualRise, rearAxle.Velocity.Y)
                : 0f,
            sideShare = share * Numbers.InverseLerp(MostLean, UsualLean, lean);
        // Over the ground and straight down: along its own axes, a truck that hangs askew would be lifted and turned.
        Vector3 ahead = truck.Forward.FlattenAndNormalize();
        Vector3 aside = Vector3.Cross(Vector3.UnitY, ahead) * (side * sideShare),
            back = (ahead * share + Vector3.UnitY * down) * -MathF.Abs(side);
        // As low as the wheels pull: higher up, the push back would rear the truck up.
        Vector3 point = frontAxle.WorldCentreOfMass;
        if (!isHeldAhead)
            point = (point + rearAxle.WorldCentreOfMass) / 2f;
        Vector3 arm = point - chassis.WorldCentreOfMass;
        Vector3 turning = Vector3.Cross(arm, back) + Vector3.Cross(arm + truck.Up * AsideHeight, aside);
        Push = ((back + aside) * PushOffForce, turning * PushOffForce);
        chassis.AddForce(Push.Force);
        chassis.AddTorque(Push.Torque);
    }

    // What stands in the way of a body.
    private Obstacle Feel(PhysicsBody body)
    {
        var felt = Obstacle.None;
        var contacts = body.TouchingNow;
        for (int i = 0; i < contacts.Count; i++)
        {
            if (!contacts[i].Other.Exists())
                continue;
            if (contacts[i].OtherBody is { } thing && GivesWay(thing, contacts[i].Impulse))
                continue;
            bool isGround = contacts[i].Other.SceneObject.Layer == LayerTable.T4m;
            var points = contacts[i].Points;
            for (int point = 0; point < points.Count; point++)
            {
                Vector3 normal = points[point].Normal;
                if (Vector3.Dot(normal, truck.Forward) <= -InTheWay)
                    felt |= isGround && IsSlope(normal, contacts[i].Other) ? Obstacle.Slope : Obstacle.Wall;
            }
        }
        return felt;
    }

    // Loose things do, unless they are jammed between the truck and a wall. Heavy ones are shoved along, also up a slope.
    private bool GivesWay(PhysicsBody thing, float impulse) =>
        impulse < LeastImpulse || Vector3.Dot(thing.Velocity, truck.Forward) > ShovingSpeed;

    // Tyres have no colliders: the only things that hold them are ground, too, such as the sides of a container.
    private Obstacle Feel(Wheel wheel) =>
        !wheel.broken
        && PhysicsWorld.Raycast(
            new Ray(wheel.Placement.Position, truck.Forward),
            wheel.radius + TyreReach,
            out var hit,
            1 << LayerTable.T4m
        )
        && !IsSlope(hit.Normal, hit.Collider)
        && Vector3.Dot(hit.Normal, truck.Forward) < -InTheWay
            ? Obstacle.Wall
            : Obstacle.None;

    // Wheels climb slopes, however steep. But what leans as far as the nose hangs down is a wall to the truck.
    private bool IsSlope(Vector3 normal, Collider ground) =>
        MathF.Abs(normal.Y) > (ground is BoxCollider ? UprightEnd : Upright)
        && (truck.Forward.Y > -Upright || Vector3.Dot(normal, truck.Forward) > -Square);
}
