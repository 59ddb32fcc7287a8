using EngineLayer;

namespace JUXFramework;

/// <summary>A trigger on a moving body that knows whether it is in water.</summary>
public abstract class PushCollider : Component, IPushCollider
{
    protected Water? water;
    protected PhysicsBody rigidbody = null!;

    private IPushCollisionListener? listener;

    public bool InWater => water.Exists();
    public float Depth => water.Exists() ? water.GetDepthAtPosition(Placement.Position) : 0f;

    public virtual void SetListener(IPushCollisionListener? listener) => this.listener = listener;

    protected override void OnCreated()
    {
        SceneObject.Layer = LayerTable.Push;
        rigidbody = GetComponentInParents<PhysicsBody>()!;
    }

    protected override void OnTriggerBegin(Collider other)
    {
        var entered = other.GetComponentInParents<Water>();
        if (!entered.Exists() || entered == water) return;
        water = entered;
        listener?.OnPushEnter(this, entered, rigidbody);
    }

    protected override void OnTriggerEnd(Collider other)
    {
        // A truck that is put back has left already when its trigger notices. Listeners count, and must not hear it twice.
        if (InWater) listener?.OnPushExit(this);
        water = null;
    }
}
