using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Base of the things in a scene: vehicles, their parts, markers and breakable objects.</summary>
public class Entity : Component
{
    private static readonly int groundLayers = ~LayerTable.Mask(
        LayerTable.IgnoreRaycast,
        LayerTable.Axle,
        LayerTable.DestructableIgnoreAxle,
        LayerTable.Push
    );

    protected bool destroyed;

    /// <summary>The game time of the last <see cref="Place"/>; long ago if there was none.</summary>
    public float respawnTime = int.MinValue;

    public SceneObject gameObject => SceneObject;
    public Placement transform => Placement;

    /// <summary>
    /// The first T in the loaded scenes. If there is none, the result is null and the log has an error.
    /// </summary>
    public static T? First<T>()
        where T : class
    {
        var found = SceneObject.FindFirst<T>();
        if (found is null)
            EngineLog.Error($"Type of {typeof(T).FullName} could not be found in the active scene(s)");
        return found;
    }

    public virtual void SetActive(bool active) => gameObject.SetActive(active);

    /// <summary>Sets the velocity of all the entity's bodies, in metres and radians a second.</summary>
    public virtual void SetVelocity(Vector3 velocity, Vector3 angularVelocity)
    {
        foreach (var body in transform.Root.SceneObject.GetComponentsInChildren<PhysicsBody>())
            (body.Velocity, body.AngularVelocity) = (velocity, angularVelocity);
    }

    /// <summary>Hides what the entity shows, or shows it again.</summary>
    /// <param name="recursive">Whether that goes deeper than its direct children.</param>
    public virtual void Transparent(bool transparent, bool recursive)
    {
        foreach (var renderer in GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            if (recursive || renderer.SceneObject == gameObject || renderer.Placement.Parent == transform)
                renderer.Enabled = !transparent;
    }

    public virtual void Move(Vector3 position, Quaternion rotation) =>
        (transform.Position, transform.Rotation) = (position, rotation);

    /// <summary>
    /// Puts the entity on the ground below a point, at rest. False, and nothing changes, when there is no ground.
    /// </summary>
    public virtual bool Place(Vector3 position, Quaternion rotation)
    {
        if (
            !PhysicsWorld.Raycast(
                new Ray(position, -Vector3.UnitY),
                float.PositiveInfinity,
                out var ground,
                groundLayers
            )
        )
            return false;
        respawnTime = Clock.Time;
        SetVelocity(Vector3.Zero, Vector3.Zero);
        var root = transform.Root;
        var renderers = GetComponentsInChildren<MeshRenderer>();
        float lowest = renderers.Length == 0 ? 0f : renderers.GetBounds().Min.Y - root.Position.Y;
        root.Rotation = rotation;
        root.Position = ground.Point - Vector3.UnitY * lowest;
        return true;
    }

    /// <summary>Ends what the entity does, once. Its scene object stays.</summary>
    public void Destroy()
    {
        if (destroyed)
            return;
        destroyed = true;
        OnDestroyEntity();
    }

    protected virtual void OnDestroyEntity() => StopAllRoutines();

    protected sealed override void OnDestroyed() => Destroy();
}
