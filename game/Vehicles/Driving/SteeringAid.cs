using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes a strong truck go where it is steered. A key knows only full lock, but at speed the tyres can use no more than
/// a tenth of it: so the lock shrinks with the speed, and a tail that swings out by itself is held. Slides that the
/// driver asks for, by the handbrake or by full lock, are left alone.
/// </summary>
internal sealed class SteeringAid(
    Placement truck,
    PhysicsBody chassis,
    PhysicsBody frontAxle,
    PhysicsBody rearAxle,
    Wheel left,
    Wheel right
)
{
    private const float WheelBase = 2f * MonsterTruckBase.AxleZ;
    private const float TyreGrip = 14f; // metres per second squared, of a truck that corners as hard as it can
    private const float SlipDegrees = 4f; // tyres pull sideways only at an angle to their path
    private const float LeastSpeed = 5f; // below it nothing needs help
    private const float HoldingTorque = 50_000f; // newton metres for each radian a second too much

    private const float LyingUp = 0.65f,
        QuickestRoll = 2.2f; // the up vector's height; radians a second
    private const float OnEnd = 0.75f; // the sine of its nose, whether that points up or down
    private const float RestSpeed = 4f,
        RollingSpeed = 7f,
        SecondsToRest = 0.5f; // longer than a jumping truck is slow at its highest point
    private const float RollingTorque = 260_000f; // newton metres: enough to lift it over its own tyres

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

    private float lyingFor, // seconds
        heldFor,
        stoodFor;
    private bool isHeldAhead,
        isHeldBehind, // by its rear axle
        isAtSlope;

    /// <summary>
    /// What pushes the truck off an obstacle in this step, in newtons and newton metres about its centre of mass. Zero if
    /// nothing does.
    /// </summary>
    public (Vector3 Force, Vector3 Torque) Push { get; private set; }

    /// <summary>A front wheel that still steers, or null if both are lost and the truck goes where it slides.</summary>
    private Wheel? SteeredWheel =>
        !left.broken ? left
        : !right.broken ? right
        : null;

    /// <param name="holdsTail">Whether the truck should turn no faster than its front wheels ask for.</param>
    public void Step(bool holdsTail)
    {
        Vector3 way = truck.InverseDirection(frontAxle.Velocity);
        float speed = way.Z;
        left.steeringShare = right.steeringShare = speed > LeastSpeed ? UsefulShare(way) : 1f;
        if (!holdsTail || speed < LeastSpeed || SteeredWheel is not { } wheel)
            return;

        float most = TyreGrip / speed;
        float asked = Numbers.Clamp(
            speed * MathF.Tan(wheel.hubAngle * Numbers.DegreesToRadians) / WheelBase,
            -most,
            most
        );
        float rate = Vector3.Dot(chassis.AngularVelocity, truck.Up);
        chassis.AddTorque(truck.Up * ((asked - rate) * HoldingTorque));
    }

    /// <summary>
    /// A truck that has come to lie on its side or roof is rocked back by its steering: over the nearer side, or the
    /// one steered to. One that stands on its tail or nose is tipped over to that side.
    /// </summary>
    public void RollBack()
    {
        float fastest = lyingFor > SecondsToRest ? RollingSpeed : RestSpeed;
        bool isLying = truck.Up.Y < LyingUp && chassis.Velocity.LengthSquared() < fastest * fastest;
        lyingFor = isLying ? lyingFor + Clock.StepLength : 0f;
        if (lyingFor < SecondsToRest || left.steering == 0f)
            return;

        bool isOnEnd = MathF.Abs(truck.Forward.Y) > OnEnd; // rocked, it would turn like a top
        float lean = truck.Right.Y;
        Vector3 axis = isOnEnd
            ? truck.Up * MathF.Sign(left.steering * truck.Forward.Y) // on its nose, it falls the other way round
            : truck.Forward * -MathF.Sign(MathF.Abs(lean) > 0.3f ? lean : left.steering);
        float rate = Vector3.Dot(chassis.AngularVelocity, axis);
        chassis.AddTorque(axis * (RollingTorque * Numbers.Clamp(1f - rate / QuickestRoll, -1f, 1f)));
    }

    /// <summary>
    /// A truck that meets an edge with one wheel or a corner of its bumper would be held there: its own engine presses
    /// it against the edge, and turns its nose towards the obstacle. So the nose is pushed back, and to the side that it
    /// is steered to, until the truck gets past. If only the rear axle is caught, the whole truck is pushed. A slope that
    /// is too steep for the truck holds it, too.
    /// </summary>
    /// <param name="isDriving">Whether the truck should go forwards, and has both axles to do so.</param>
    /// <param name="isFlatOut">Whether it has full throttle. With less, it may climb as slowly as its driver likes.</param>
    public void PushOff(bool isDriving, bool isFlatOut)
    {
        isHeldAhead = isHeldBehind = isAtSlope = false;
        float squaredSpeed = chassis.Velocity.LengthSquared();
        if (isDriving && SteeredWheel is not null && truck.Up.Y > LyingUp && squaredSpeed < HeldSpeed * HeldSpeed)
        {
            Feel(chassis, ref isHeldAhead);
            Feel(frontAxle, ref isHeldAhead);
            Feel(left);
            Feel(right);
            Feel(rearAxle, ref isHeldBehind);
            isAtSlope =
                isFlatOut
                && (isAtSlope || truck.Forward.Y > ClimbingNose)
                && squaredSpeed < StandingSpeed * StandingSpeed
                && Vector3.Dot(chassis.Velocity, truck.Forward) < ClimbingSpeed;
        }
        bool cannotClimb = Lasts(ref stoodFor, isAtSlope, SecondsToGiveUp);
        isHeldAhead |= cannotClimb;
        bool isHeld = isHeldAhead || isHeldBehind;
        Push = default;
        if (!Lasts(ref heldFor, isHeld, SecondsToPushOff) || left.steering == 0f)
            return;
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

    // The time runs back instead of starting anew: a truck that bounces off is soon there again.
    private static bool Lasts(ref float seconds, bool isSo, float enough)
    {
        seconds = Numbers.Clamp(seconds + (isSo ? Clock.StepLength : -Clock.StepLength), 0f, 2f * enough);
        return isSo && seconds >= enough;
    }

    // Notes whether something solid stands in the way of a body.
    private void Feel(PhysicsBody body, ref bool isHeld)
    {
        var contacts = body.TouchingNow;
        for (int i = 0; i < contacts.Count; i++)
        {
            if (contacts[i].OtherBody is { } thing && GivesWay(thing, contacts[i].Impulse))
                continue;
            bool isGround = contacts[i].Other.SceneObject.Layer == LayerTable.T4m;
            var points = contacts[i].Points;
            for (int point = 0; point < points.Count; point++)
            {
                Vector3 normal = points[point].Normal;
                if (Vector3.Dot(normal, truck.Forward) > -InTheWay)
                    continue;
                if (isGround && IsSlope(normal, contacts[i].Other))
                    isAtSlope = true;
                else
                    isHeld = true;
            }
        }
    }

    // Loose things do, unless they are jammed between the truck and a wall. Heavy ones are shoved along, also up a slope.
    private bool GivesWay(PhysicsBody thing, float impulse) =>
        impulse < LeastImpulse || Vector3.Dot(thing.Velocity, truck.Forward) > ShovingSpeed;

    // Tyres have no colliders: the only things that hold them are ground, too, such as the sides of a container.
    private void Feel(Wheel wheel) =>
        isHeldAhead |=
            !wheel.broken
            && PhysicsWorld.Raycast(
                new Ray(wheel.Placement.Position, truck.Forward),
                wheel.radius + TyreReach,
                out var hit,
                1 << LayerTable.T4m
            )
            && !IsSlope(hit.Normal, hit.Collider)
            && Vector3.Dot(hit.Normal, truck.Forward) < -InTheWay;

    // Wheels climb slopes, however steep. But what leans as far as the nose hangs down is a wall to the truck.
    private bool IsSlope(Vector3 normal, Collider ground) =>
        MathF.Abs(normal.Y) > (ground is BoxCollider ? UprightEnd : Upright)
        && (truck.Forward.Y > -Upright || Vector3.Dot(normal, truck.Forward) > -Square);

    // The share of full lock for the tightest bend that the tyres can hold, plus what it takes to countersteer in a
    // slide.
    private float UsefulShare(Vector3 way)
    {
        float degrees = SlipDegrees + MathF.Atan(WheelBase * TyreGrip / (way.Z * way.Z)) * Numbers.RadiansToDegrees;
        if (way.X * left.steering > 0f)
            degrees += MathF.Atan2(MathF.Abs(way.X), way.Z) * Numbers.RadiansToDegrees;
        return MathF.Min(degrees / left.maxSteeringAngle, 1f);
    }
}
