using System;
using System.Numerics;
using Jitter2.LinearMath;

namespace EngineLayer;

// Forces are gathered and act in the next step of the world. Until then every velocity reads as it was, so it doesn't
// matter which wheel pushes first.
public sealed partial class PhysicsBody
{
    private Vector3 force,
        torque; // over the whole step
    private Vector3 velocityChange,
        spinChange; // when it begins
    private bool isPushed;

    /// <exception cref="ArgumentException">The amount is not finite.</exception>
    public void AddForce(Vector3 amount, ForceKind kind = ForceKind.Force)
    {
        Check(amount);
        if (!BeginPush())
            return;
        if (kind == ForceKind.Force)
            force += amount;
        else
            velocityChange += kind == ForceKind.Impulse ? amount / mass : amount;
    }

    /// <summary>Adds a force at a point of the world, which also turns the body.</summary>
    public void AddForceAt(Vector3 amount, Vector3 point, ForceKind kind = ForceKind.Force)
    {
        if (!BeginPush())
            return;
        AddForce(amount, kind);
        Vector3 turning = Vector3.Cross(point - rigid!.Position.ToVector(), amount);
        // A change of speed at a point means the impulse that gives it to the whole body.
        if (kind == ForceKind.VelocityChange)
            AddTorque(turning * mass, ForceKind.Impulse);
        else
            AddTorque(turning, kind);
    }

    /// <summary>Adds a force along the body's own axes.</summary>
    public void AddLocalForce(Vector3 amount, ForceKind kind = ForceKind.Force) =>
        AddForce(Placement.Direction(amount), kind);

    /// <exception cref="ArgumentException">The amount is not finite.</exception>
    public void AddTorque(Vector3 amount, ForceKind kind = ForceKind.Force)
    {
        Check(amount);
        if (!BeginPush())
            return;
        if (kind == ForceKind.Force)
            torque += amount;
        else
            spinChange += kind == ForceKind.Impulse ? Turned(amount) : amount;
    }

    /// <summary>Called within the world's step, at the beginning of each of its parts.</summary>
    internal void ApplyForces(float seconds, bool isFirst)
    {
        ref var data = ref rigid!.Data;
        Vector3 push = force * seconds,
            turn = Turned(torque * seconds);
        Vector3 change = push / mass;
        if (isFirst)
            (change, turn) = (change + velocityChange, turn + spinChange);
        // Movement along frozen axes is dropped.
        if ((frozen & FrozenAxes.MoveX) != 0)
            change.X = 0f;
        if ((frozen & FrozenAxes.MoveY) != 0)
            change.Y = 0f;
        if ((frozen & FrozenAxes.MoveZ) != 0)
            change.Z = 0f;
        if ((frozen & FrozenAxes.TurnX) != 0)
            turn.X = 0f;
        if ((frozen & FrozenAxes.TurnY) != 0)
            turn.Y = 0f;
        if ((frozen & FrozenAxes.TurnZ) != 0)
            turn.Z = 0f;
        data.Velocity += change.ToJitter();
        data.AngularVelocity += turn.ToJitter();
    }

    internal void ClearForces()
    {
        force = Vector3.Zero;
        torque = Vector3.Zero;
        velocityChange = Vector3.Zero;
        spinChange = Vector3.Zero;
        isPushed = false;
    }

    // One NaN would spread by touch from body to body, and then end the game from within the library.
    private void Check(Vector3 value)
    {
        if (!float.IsFinite(value.X + value.Y + value.Z))
            throw new ArgumentException($"The body of \"{Name}\" can't take {value}.", nameof(value));
    }

    private Vector3 Turned(Vector3 angularImpulse) =>
        JVector.Transform(angularImpulse.ToJitter(), rigid!.Data.InverseInertiaWorld).ToVector();

    private bool BeginPush()
    {
        if (!IsInWorld || isKinematic)
            return false;
        if (isPushed)
            return true;
        isPushed = true;
        PhysicsWorld.Pushed.Add(this);
        _ = Current; // a new place or mass counts from here on
        WakeUp();
        return true;
    }
}
