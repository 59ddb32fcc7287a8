using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What steering does for a truck besides turning its front wheels: it keeps a strong one from spinning at speed, and
/// gets one that lies on its side or roof back onto its wheels.
/// </summary>
internal sealed class SteeringAid(Placement truck, PhysicsBody chassis, PhysicsBody frontAxle, Wheel left, Wheel right)
{
    /// <summary>A truck lies on its side or roof while its up vector is no higher than this.</summary>
    public const float LyingUp = 0.65f;

    private const float WheelBase = 2f * MonsterTruckBase.AxleZ;
    private const float TyreGrip = 14f; // metres per second squared, of a truck that corners as hard as it can
    private const float SlipDegrees = 4f; // tyres pull sideways only at an angle to their path
    private const float LeastSpeed = 5f; // below it nothing needs help
    private const float HoldingTorque = 50_000f; // newton metres for each radian a second too much

    private const float QuickestRoll = 2.2f; // radians a second
    private const float OnEnd = 0.75f; // the sine of its nose, whether that points up or down
    private const float RestSpeed = 4f,
        RollingSpeed = 7f,
        SecondsToRest = 0.5f; // longer than a jumping truck is slow at its highest point
    private const float RollingTorque = 260_000f; // newton metres: enough to lift it over its own tyres

    private float lyingFor; // seconds

    /// <summary>A front wheel that still steers, or null if both are lost and the truck goes where it slides.</summary>
    private Wheel? SteeredWheel =>
        !left.broken ? left
        : !right.broken ? right
        : null;

    /// <summary>
    /// Makes a strong truck go where it is steered. A key knows only full lock, but at speed the tyres can use no more
    /// than a tenth of it: so the lock shrinks with the speed, and a tail that swings out by itself is held. Slides that
    /// the driver asks for, by the handbrake or by full lock, are left alone.
    /// </summary>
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
