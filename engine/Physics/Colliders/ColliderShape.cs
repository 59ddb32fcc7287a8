using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// A convex collider as the physics library sees it. The shape lives in the space of its body, whose origin is the
/// centre of mass; the pose says where in that space the collider's object is.
/// </summary>
internal abstract class ColliderShape(Collider collider, ShapeMass mass) : RigidBodyShape
{
    private protected JVector position;
    private protected JQuaternion rotation = JQuaternion.Identity;

    public readonly Collider Collider = collider;

    /// <summary>The mass at unit density, in the space of the collider's object.</summary>
    public readonly ShapeMass Mass = mass;

    public abstract bool IsSphere { get; }

    /// <summary>The radius of a ball round its centre that lies within the shape; 0 if it isn't known.</summary>
    public abstract float InnerRadius { get; }

    /// <summary>Update the tree after changing the pose of a shape that is in the world.</summary>
    public void SetPose(Vector3 newPosition, Quaternion newRotation) =>
        (position, rotation) = (newPosition.ToJitter(), newRotation.ToJitter());

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        Vector3 from = JVector.ConjugatedTransform(origin - position, rotation).ToVector();
        Vector3 along = JVector.ConjugatedTransform(direction, rotation).ToVector();
        if (!Collider.RaycastShape(from, along, PhysicsWorld.RayLimit, out var hit))
        {
            normal = JVector.Zero;
            lambda = 0f;
            return false;
        }
        Collider.LastHit = hit;
        normal = JVector.Transform(hit.Normal.ToJitter(), rotation);
        lambda = hit.Distance;
        return true;
    }
}
