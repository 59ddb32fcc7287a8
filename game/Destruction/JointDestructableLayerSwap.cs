using EngineLayer;

namespace FOZ;

/// <summary>
/// Lets axles pass through a piece that has been hit or has come off, because it would wedge under them.
/// </summary>
public class JointDestructableLayerSwap : Component
{
    public Collider attachedCollider = null!;

    protected override void OnJointTorn(float force) => Swap();

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Other.SceneObject.Layer != GameLayers.T4mLayer)
            Swap();
    }

    private void Swap()
    {
        attachedCollider.SceneObject.Layer = LayerTable.DestructableIgnoreAxle;
        Destroy(this);
    }
}
