/*
 * Gives a trigger's shape a pose of its own, so that it can be found and tested without a rigid
 * body. The pose and the world box are worked out together, at construction and in Place, and the
 * tree of TriggerTracker finds the zone by that box. The overlap, ray and sweep tests then use the
 * exact shape at the stored pose.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>The shape of a trigger. It isn't part of the library's world, but of a tree of its own.</summary>
internal sealed class TriggerZone : IDynamicTreeProxy, IRayCastable, ISweepTestable
{
    private readonly ColliderShape shape;
    private JVector position;
    private JQuaternion rotation;

    public TriggerZone(Collider collider, ColliderShape shape)
    {
        Collider = collider;
        this.shape = shape;
        Compute(collider.Placement.Position, collider.Placement.Rotation);
    }

    public readonly Collider Collider;

    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => JVector.Zero;
    public JBoundingBox WorldBoundingBox { get; private set; }

    /// <summary>
    /// The zone must already be in the tree. The box has to be renewed before Update reads it, or
    /// queries would look for the zone in its old place.
    /// </summary>
    public void Place(Vector3 newPosition, Quaternion newRotation)
    {
        Compute(newPosition, newRotation);
        PhysicsWorld.Triggers.Tree.Update(this);
    }

    /// <summary>
    /// The other shape's pose comes from its rigid body, so it must be attached to one.
    /// </summary>
    public bool Overlaps(ColliderShape other) =>
        NarrowPhase.Overlap(shape, other, rotation, other.RigidBody!.Orientation, position, other.RigidBody.Position);

    public bool Overlaps(TriggerZone other) =>
        NarrowPhase.Overlap(shape, other.shape, rotation, other.rotation, position, other.position);

    public bool Overlaps(MeshProxy mesh) => mesh.Overlaps(shape, rotation, position, WorldBoundingBox);

    public bool Overlaps<T>(in T support, in JQuaternion orientation, in JVector place)
        where T : ISupportMappable => NarrowPhase.Overlap(support, shape, orientation, rotation, place, position);

    /// <summary>
    /// Turns the ray into the shape's space and the normal back. Rotation keeps lengths, so lambda
    /// holds in both spaces: for an unturned box at x = 10 with half width 1, a ray from 0 along +x
    /// starts at -10 locally and hits at 9.
    /// </summary>
    public bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        JVector from = JVector.ConjugatedTransform(origin - position, rotation);
        if (!shape.LocalRayCast(from, JVector.ConjugatedTransform(direction, rotation), out normal, out lambda))
            return false;
        normal = JVector.Transform(normal, rotation);
        return true;
    }

    public bool Sweep<T>(
        in T support,
        in JQuaternion orientation,
        in JVector place,
        in JVector sweep,
        out JVector pointA,
        out JVector pointB,
        out JVector normal,
        out float lambda
    )
        where T : ISupportMappable =>
        NarrowPhase.Sweep(
            support,
            shape,
            orientation,
            rotation,
            place,
            position,
            sweep,
            JVector.Zero,
            out pointA,
            out pointB,
            out normal,
            out lambda
        );

    private void Compute(Vector3 newPosition, Quaternion newRotation)
    {
        position = newPosition.ToJitter();
        // The ray test undoes the rotation by its conjugate, which is the inverse only at unit
        // length.
        rotation = Quaternion.Normalize(newRotation).ToJitter();
        shape.CalculateBoundingBox(rotation, position, out var box);
        WorldBoundingBox = box;
    }
}
