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
internal sealed class SteeringAid(Placement truck, PhysicsBody chassis, PhysicsBody frontAxle, Wheel left, Wheel right)
{
    private const float WheelBase = 2f * MonsterTruckBase.AxleZ;
    private const float TyreGrip = 14f; // metres per second squared, of a truck that corners as hard as it can
    private const float SlipDegrees = 4f; // tyres pull sideways only at an angle to their path
    private const float LeastSpeed = 5f; // below it nothing needs help
    private const float HoldingTorque = 50_000f; // newton metres for each radian a second too much

    /// <summary>A front wheel that still steers, or null if both are lost and the truck goes where it slides.</summary>
    private Wheel? SteeredWheel =>
        !left.broken ? left
        : !right.broken ? right
        : null;

    /// <summary>To be called in every physics step.</summary>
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
