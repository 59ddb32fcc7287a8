/*
 * Turns a camera towards its target by a share of the remaining angle each frame, and eases its
 * field of view towards one that depends on the distance. Update gets both goals from LookRotation
 * and WantedFieldOfView, while OnSelect faces the target at once. When a body is tracked, the view
 * aims ahead of the target by an amount that grows with the body's speed.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A camera that stands still and watches its target, optionally closing in with its lens as the target moves away.
/// </summary>
public class CameraLookAt : Cameras.Behaviour
{
    protected Placement? target;

    /// <summary>
    /// The shortest constructor leaves the three lens values at 0; a fieldOfViewDamping of 0 gives
    /// the lens a share of 0, so it stays as it is.
    /// </summary>
    public float damping,
        fieldOfViewStart,
        fieldOfViewEnd,
        fieldOfViewDamping;
    public float maxDistance = 5f;

    private float wantedFieldOfView;

    public CameraLookAt(string name, Placement target, float damping)
        : base(name)
    {
        this.target = target;
        this.damping = damping;
        LookAt(target);
    }

    public CameraLookAt(
        string name,
        Placement target,
        float damping,
        float fovStart,
        float fovEnd,
        float fovDistance,
        float fovDamping
    )
        : this(name, target, damping)
    {
        fieldOfViewStart = fovStart;
        fieldOfViewEnd = fovEnd;
        maxDistance = fovDistance;
        fieldOfViewDamping = fovDamping;
    }

    public CameraLookAt(
        string name,
        PhysicsBody targetRigidbody,
        float trackingLead,
        float damping,
        float fovStart,
        float fovEnd,
        float fovDistance,
        float fovDamping
    )
        : this(name, targetRigidbody.Placement, damping, fovStart, fovEnd, fovDistance, fovDamping)
    {
        // The body and the lead must be set before LookRotation is called, or the first view would
        // aim at the target itself instead of ahead of it.
        TrackRigidbody = targetRigidbody;
        TrackingLead = trackingLead;
        FieldOfView = WantedFieldOfView();
        Rotation = LookRotation();
    }

    /// <summary>Seconds that the view runs ahead of the tracked body.</summary>
    public float TrackingLead { get; set; }
    public PhysicsBody? TrackRigidbody { get; set; }

    public override void OnSelect() => LookAt(target);

    public override void Update(float timeDeltaTime)
    {
        // Without a target the pose and the lens stay as they are; the two helpers below rely on
        // this check.
        if (!target.Exists())
            return;
        Rotation = Rotations.Slerp(Rotation, LookRotation(), damping * timeDeltaTime);
        FieldOfView = Numbers.Lerp(FieldOfView, WantedFieldOfView(), Clock.Delta * fieldOfViewDamping);
    }

    private Quaternion LookRotation()
    {
        Vector3 point = target!.Position;
        // The lead runs along the target's forward axis, whatever way the body moves: at speed 20
        // with a lead of 0.5 the point lies 10 units ahead.
        if (TrackRigidbody.Exists())
            point += target.Forward * (TrackRigidbody.Velocity.Length() * TrackingLead);
        // A place that is not finite would spoil Rotation, and every later Slerp starts from
        // Rotation.
        return float.IsFinite(point.LengthSquared()) ? Rotations.Look(point - Position) : Quaternion.Identity;
    }

    private float WantedFieldOfView()
    {
        // With a maxDistance of 10 and a range of 20 to 60, distance 5 gives 30 and distance 8
        // gives 12, raised to 20. A maxDistance of 0 would divide by zero, so the last value is
        // kept.
        if (maxDistance != 0f)
            wantedFieldOfView = Numbers.Clamp(
                (maxDistance - Vector3.Distance(Position, target!.Position)) / maxDistance * fieldOfViewEnd,
                fieldOfViewStart,
                fieldOfViewEnd
            );
        return wantedFieldOfView;
    }
}
