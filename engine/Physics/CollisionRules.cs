using System;
using Jitter2.Collision;
using Jitter2.Dynamics;

namespace EngineLayer;

/// <summary>Says which colliders touch each other, and how slippery and bouncy a pair is.</summary>
internal sealed class CollisionRules : IBroadPhaseFilter
{
    /// <summary>
    /// Returns true to leave the pair to the library. Contacts with meshes of the fixed world are made here.
    /// </summary>
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        if (a is ColliderShape first && b is ColliderShape second)
            return MayTouch(first.Collider, second.Collider);
        if (a is MeshProxy)
            (a, b) = (b, a);
        if (
            a is ColliderShape { RigidBody.MotionType: MotionType.Dynamic } shape
            && b is MeshProxy mesh
            && MayTouch(shape.Collider, mesh.Collider)
        )
            mesh.Touch(shape);
        return false;
    }

    public static bool MayTouch(Collider a, Collider b) =>
        LayerTable.Touch(a.Layer, b.Layer) && (a.Body is null || b.Body is null || !a.Body.IsLinkedWith(b.Body));

    /// <summary>The library knows friction and bounce of bodies only; ours belong to colliders.</summary>
    public static void SetSurface(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (PhysicsWorld.ColliderOf(data.Key.Key1) is not { } a || PhysicsWorld.ColliderOf(data.Key.Key2) is not { } b)
            return;
        data.Friction = MathF.Sqrt(a.Friction * b.Friction);
        data.Restitution = (a.Bounce + b.Bounce) * 0.5f;
    }
}
