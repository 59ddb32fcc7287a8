using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A closed shell round one truck that the garage's cameras never leave.</summary>
public class DecalCameraRestrictorEntity : Entity
{
    private Collider? collider;

    public Collider RestrictorCollider => collider.Exists() ? collider : collider = GetComponent<Collider>()!;

    protected override void OnCreated() => gameObject.Layer = LayerTable.NoClip;
}
