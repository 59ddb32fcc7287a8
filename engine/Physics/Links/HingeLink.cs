using System;
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>Lets a body turn about one axis, such as a door. Its angle is 0 as it hangs when it is linked.</summary>
public sealed class HingeLink : BodyLink
{
    // Below this, in radians a second, a door just stops.
    private const float SlowestBounce = 0.3f;

    [Stored]
    private Vector3 axis = Vector3.UnitY;

    [Stored]
    private float minAngle = -180f,
        maxAngle = 180f;

    private BallSocket socket = null!;
    private HingeAngle? hinge;
    private float lastSpeed;

    /// <summary>The axis in the object's space. A new one counts from the next time the link is made.</summary>
    public Vector3 Axis
    {
        get => axis;
        set
        {
            axis = value;
            Drop();
        }
    }

    /// <summary>How far the hinge opens, in degrees; -180 to 180 is all the way round.</summary>
    public (float Min, float Max) Limits
    {
        get => (minAngle, maxAngle);
        set
        {
            (minAngle, maxAngle) = value;
            if (hinge is { IsValid: true })
                hinge.Limit = LibraryLimit;
        }
    }

    /// <summary>How much of its speed the body keeps when it flies back from a limit, 0..1.</summary>
    [field: Stored]
    public float Bounce { get; set; }

    /// <summary>How far the hinge is open now, in degrees.</summary>
    public float Angle => hinge is { IsValid: true } ? (float)hinge.Angle.Degree : 0f;

    private protected override (JVector Pull, JVector Twist) Impulses => (socket.Impulse, hinge!.Impulse);

    private AngularLimit LibraryLimit =>
        minAngle <= -180f && maxAngle >= 180f ? AngularLimit.Full : AngularLimit.FromDegree(minAngle, maxAngle);

    private JVector WorldAxis => JVector.Transform(Vectors.Normalise(axis).ToJitter(), Own.Orientation);

    private protected override void Make()
    {
        socket = Add<BallSocket>(Other, Own);
        socket.Initialize(OwnPoint.ToJitter());
        (socket.Softness, socket.Bias) = (0f, Bias);
        hinge = Add<HingeAngle>(Other, Own);
        hinge.Initialize(WorldAxis, LibraryLimit);
        hinge.Softness = 0f;
        hinge.Bias = Bias;
        hinge.LimitSoftness = 0f;
        hinge.LimitBias = LimitBias;
    }

    private protected override void Place() =>
        (socket.Anchor1, socket.Anchor2) = (OtherPoint.ToJitter(), OwnPoint.ToJitter());

    internal override float FinishStep()
    {
        // A body that is being held has not been stopped by its limit, and no kick could move it.
        if (Bounce > 0f && Own.MotionType == MotionType.Dynamic)
            BounceBack();
        lastSpeed = TurningSpeed;
        return base.FinishStep();
    }

    private float TurningSpeed => JVector.Dot(Own.AngularVelocity - Other.AngularVelocity, WorldAxis);

    // The library only stops a body at its limit.
    private void BounceBack()
    {
        float angle = Angle,
            stopped = lastSpeed - TurningSpeed;
        bool isAtEnd =
            lastSpeed > SlowestBounce && angle > maxAngle - 1f || lastSpeed < -SlowestBounce && angle < minAngle + 1f;
        if (!isAtEnd || MathF.Abs(stopped) < MathF.Abs(lastSpeed) * 0.5f)
            return;
        JVector along = WorldAxis;
        float ease = JVector.Dot(along, JVector.Transform(along, Own.Data.InverseInertiaWorld) + Inverse(Other, along));
        JVector kick = along * (-lastSpeed * Bounce / ease);
        Own.AngularVelocity += JVector.Transform(kick, Own.Data.InverseInertiaWorld);
        if (Other.MotionType == MotionType.Dynamic)
            Other.AngularVelocity -= Inverse(Other, kick);
    }

    private static JVector Inverse(RigidBody body, JVector v) =>
        body.MotionType == MotionType.Dynamic ? JVector.Transform(v, body.Data.InverseInertiaWorld) : JVector.Zero;
}
