using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// Holds an axle under its chassis, the connected body: it slides along the chassis' up axis on a spring, and may roll
/// about the forward axis. All values can be changed while driving.
/// </summary>
public sealed class AxleLink : BodyLink
{
    // Two half springs this far left and right of the middle keep the chassis upright; a single one lets it fall to the
    // stop.
    private const float HalfTrack = 0.9f;
    private const float MostRoll = 25f;

    [Stored]
    private float limit = 0.5f;

    private PointOnLine line = null!;
    private HingeAngle roll = null!;
    private JVector ownArm,
        otherArm; // from the centres of mass to the anchors, in the bodies' own axes

    /// <summary>How far the axle may slide from its anchor, up and down alike; in metres.</summary>
    public float Limit
    {
        get => limit;
        set
        {
            limit = value;
            PlaceAnchors();
        }
    }

    /// <summary>
    /// Where the spring is at rest. The greater y, the higher the chassis stands above the axle; x and z don't count.
    /// </summary>
    [field: Stored]
    public Vector3 TargetPosition { get; set; }

    /// <summary>The stiffness of the spring in N/m.</summary>
    [field: Stored]
    public float Spring { get; set; }

    /// <summary>The damping in N s/m.</summary>
    [field: Stored]
    public float Damper { get; set; }

    /// <summary>The most that spring and damper push together, in newtons.</summary>
    [field: Stored]
    public float MaximumForce { get; set; } = float.PositiveInfinity;

    // Only kept for code that copies a link's settings: an axle always moves as described above.
    [field: Stored]
    public LinkMotion XMotion { get; set; }

    [field: Stored]
    public LinkMotion YMotion { get; set; } = LinkMotion.Limited;

    [field: Stored]
    public LinkMotion ZMotion { get; set; }

    [field: Stored]
    public LinkMotion AngularXMotion { get; set; }

    [field: Stored]
    public LinkMotion AngularYMotion { get; set; }

    [field: Stored]
    public LinkMotion AngularZMotion { get; set; } = LinkMotion.Limited;

    private protected override (JVector Pull, JVector Twist) Impulses => (line.Impulse, roll.Impulse);

    private protected override void Make()
    {
        line = Add<PointOnLine>(Other, Own);
        roll = Add<HingeAngle>(Other, Own);
        roll.Initialize(
            JVector.Transform(JVector.UnitZ, Other.Orientation),
            AngularLimit.FromDegree(-MostRoll, MostRoll)
        );
        roll.Softness = 0f;
        roll.Bias = Bias;
        roll.LimitSoftness = 0f;
        roll.LimitBias = LimitBias;
    }

    private protected override void Place()
    {
        JVector own = OwnPoint.ToJitter(),
            other = OtherPoint.ToJitter();
        line.Initialize(
            JVector.Transform(JVector.UnitY, Other.Orientation),
            other,
            own,
            new LinearLimit(-limit, limit)
        );
        line.Softness = 0f;
        line.Bias = Bias;
        line.LimitSoftness = 0f;
        line.LimitBias = LimitBias;
        ownArm = JVector.ConjugatedTransform(own - Own.Position, Own.Orientation);
        otherArm = JVector.ConjugatedTransform(other - Other.Position, Other.Orientation);
    }

    internal override void BeforePart(float seconds)
    {
        PushSide(-HalfTrack, seconds);
        PushSide(HalfTrack, seconds);
    }

    private void PushSide(float side, float seconds)
    {
        RigidBody axle = Own,
            chassis = Other;
        JVector up = JVector.Transform(JVector.UnitY, chassis.Orientation);
        JVector toAxle = JVector.Transform(ownArm + new JVector(side, 0f, 0f), axle.Orientation);
        JVector toChassis = JVector.Transform(otherArm + new JVector(side, 0f, 0f), chassis.Orientation);
        JVector point = axle.Position + toAxle;

        float height = JVector.Dot(point - chassis.Position - toChassis, up);
        float speed = JVector.Dot(axle.VelocityAt(point) - chassis.VelocityAt(point), up);
        float force = (-TargetPosition.Y - height) * Spring - speed * Damper;
        JVector impulse = up * (Numbers.Clamp(force, -MaximumForce, MaximumForce) * 0.5f * seconds);
        axle.Push(impulse, point);
        chassis.Push(-impulse, point);
    }
}
