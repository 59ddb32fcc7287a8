using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Measures entities and puts them in their places.</summary>
public static class EntityExtensions
{
    /// <summary>Destroys the entity with its scene object. Does nothing if it is gone already.</summary>
    public static void SafeDestroy(this Entity? e)
    {
        if (e != null)
            EngineObject.Destroy(e.SceneObject);
    }

    /// <summary>The bounds of the entity in the world, without its children.</summary>
    public static Bounds BoundsSelf(this Entity? e) =>
        Measurable(e).GetComponent<MeshRenderer>() is { } renderer ? renderer.Bounds : default;

    /// <summary>The bounds of the entity in the world, with all its children.</summary>
    /// <param name="enabledOnly">Whether to leave out hidden renderers, except for the first one.</param>
    public static Bounds Bounds(this Entity? e, bool enabledOnly)
    {
        MeshRenderer[] renderers = Measurable(e).GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        if (renderers.Length == 0)
            return default;
        Bounds bounds = renderers[0].Bounds;
        foreach (var renderer in renderers)
            if (renderer.Enabled || !enabledOnly)
                bounds.Encapsulate(renderer.Bounds);
        return bounds;
    }

    public static void SetRotation(this Entity e, float x, float y, float z) =>
        e.Placement.Rotation = Rotations.Euler(x, y, z);

    public static void SetParent(this Entity e, Placement? parent) => e.Placement.SetParent(parent);

    public static void SetParent(this Entity e, Entity parent) => e.SetParent(parent.Placement);

    public static void SetParent(this Entity e, SceneObject parent) => e.SetParent(parent.Placement);

    /// <summary>Only changes what differs, because any change rebuilds the colliders below the entity.</summary>
    public static void ParentAndZero(this Entity e, Placement? parent)
    {
        Placement own = e.Placement;
        if (own.Parent != parent)
            own.SetParent(parent);
        if (!Maths.Approximately(own.LocalPosition, Vector3.Zero))
            own.LocalPosition = Vector3.Zero;
        if (!Maths.Approximately(own.LocalRotation, Quaternion.Identity))
            own.LocalRotation = Quaternion.Identity;
    }

    public static void ParentAndZero(this Entity e, Entity parent) => e.ParentAndZero(parent.Placement);

    public static void ParentAndZero(this Entity e, SceneObject parent) => e.ParentAndZero(parent.Placement);

    public static void ParentAndPosition(this Entity e, Placement? parent, Placement position)
    {
        e.SetParent(parent);
        e.SetPositionRotation(position);
    }

    public static void SetPositionRotation(this Entity e, Placement target) =>
        e.Placement.SetPose(target.Position, target.Rotation);

    public static void SetPositionRotation(this Entity e, Entity target) => e.SetPositionRotation(target.Placement);

    public static void SetPositionRotation(this Entity e, SceneObject target) =>
        e.SetPositionRotation(target.Placement);

    private static Entity Measurable(Entity? e) =>
        e != null ? e : throw new ArgumentException("Trying to get bounds on a null Entity");
}
