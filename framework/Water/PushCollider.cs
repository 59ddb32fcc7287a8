using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>A trigger on a moving body that knows whether it is in water.</summary>
public abstract class PushCollider : Component, IPushCollider
{
    protected Water? water;
    protected PhysicsBody rigidbody = null!;

    private readonly List<Collider> boxes = new(4); // the boxes of that water that it is in, since water may have several
    private IPushCollisionListener? listener;

    public bool InWater => water.Exists();

    /// <summary>How far it is below the surface, in metres, up to the depth of the water.</summary>
    public float Depth => water.Exists() ? Numbers.Clamp(water.Placement.Position.Y - Height, 0f, water.maxDepth) : 0f;

    protected virtual float Height => Placement.Position.Y;

    public virtual void SetListener(IPushCollisionListener? listener) => this.listener = listener;

    protected override void OnCreated()
    {
        SceneObject.Layer = LayerTable.Push;
        rigidbody = GetComponentInParents<PhysicsBody>()!;
    }

    protected override void OnTriggerBegin(Collider other)
    {
        var entered = other.GetComponentInParents<Water>();
        if (!entered.Exists())
            return;
        if (entered != water)
        {
            LeaveWater(); // listeners count entries and exits, and would never get back to 0
            water = entered;
            listener?.OnPushEnter(this, entered, rigidbody);
        }
        if (!boxes.Contains(other))
            boxes.Add(other);
    }

    protected override void OnTriggerEnd(Collider other)
    {
        if (boxes.Remove(other) && boxes.Count == 0)
            LeaveWater();
    }

    protected virtual void LeaveWater()
    {
        if (InWater)
            listener?.OnPushExit(this);
        water = null;
        boxes.Clear();
    }
}
