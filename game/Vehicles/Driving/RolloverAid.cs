using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Gets a truck that has rolled over back onto its wheels. One that lies on its side or roof is rocked back by its
/// steering: over the nearer side, or the one steered to. One that stands on its tail or nose is tipped over to that
/// side.
/// </summary>
internal sealed class RolloverAid(Placement truck, PhysicsBody chassis)
{
    /// <summary>A truck lies on its side or roof while its up vector is no higher than this.</summary>
    public const float LyingUp = 0.65f;

    private const float QuickestRoll = 2.2f; // radians a second
    private const float OnEnd = 0.75f; // the sine of its nose, whether that points up or down
    private const float RestSpeed = 4f, // metres a second
        RollingSpeed = 7f,
        SecondsToRest = 0.5f; // longer than a jumping truck is slow at its highest point
    private const float RollingTorque = 260_000f; // newton metres: enough to lift it over its own tyres

    private float lyingFor; // seconds

    /// <summary>To be called in every physics step.</summary>
    /// <param name="steering">-1 left .. 1 right.</param>
    public void Step(float steering)
    {
        float fastest = lyingFor > SecondsToRest ? RollingSpeed : RestSpeed;
        bool isLying = truck.Up.Y < LyingUp && chassis.Velocity.LengthSquared() < fastest * fastest;
        lyingFor = isLying ? lyingFor + Clock.StepLength : 0f;
        if (lyingFor < SecondsToRest || steering == 0f)
            return;

        bool isOnEnd = MathF.Abs(truck.Forward.Y) > OnEnd; // rocked, it would turn like a top
        float lean = truck.Right.Y;
        Vector3 axis = isOnEnd
            ? truck.Up * MathF.Sign(steering * truck.Forward.Y) // on its nose, it falls the other way round
            : truck.Forward * -MathF.Sign(MathF.Abs(lean) > 0.3f ? lean : steering);
        float rate = Vector3.Dot(chassis.AngularVelocity, axis);
        chassis.AddTorque(axis * (RollingTorque * Numbers.Clamp(1f - rate / QuickestRoll, -1f, 1f)));
    }
}
