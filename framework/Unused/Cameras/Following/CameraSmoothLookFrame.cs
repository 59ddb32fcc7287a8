/*
 * Each Update eases the camera towards a spot on the line from the watched object through the
 * tracked body, beyond that body and raised by height, then turns it towards the watched object.
 * If either object is gone, the camera keeps its pose.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A camera that stands behind one object and looks past it at another, so that both are in the picture.
/// </summary>
public class CameraSmoothLookFrame(
    string name,
    PhysicsBody targetRigidbody,
    Placement otherTarget,
    float height,
    float distance,
    float trackingLead,
    float damping = 2f,
    float rotationDamping = 5f
) : Cameras.Behaviour(name)
{
    public PhysicsBody? trackRigidbody = targetRigidbody;
    public Placement? lookAtTarget = otherTarget;
    public float height = height,
        distance = distance,
        trackingLead = trackingLead,
        damping = damping,
        rotationDamping = rotationDamping;

    public override void Update(float timeDeltaTime)
    {
        if (!trackRigidbody.Exists() || !lookAtTarget.Exists())
            return;
        Vector3 from = trackRigidbody.Placement.Position;
        Vector3 away = Vectors.Normalise(from - lookAtTarget.Position);
        // The gap grows with speed: at 20 with a lead of 0.1 and a distance of 5, it is 7.
        Vector3 wanted =
            from + away * (trackRigidbody.Velocity.Length() * trackingLead + distance) + Vector3.UnitY * height;
        Position = Vectors.Lerp(Position, wanted, damping * timeDeltaTime);
        // Uses the Position just moved, so this must come after the step above.
        Rotation = Rotations.Slerp(
            Rotation,
            Rotations.Look(lookAtTarget.Position - Position),
            rotationDamping * timeDeltaTime
        );
    }
}
