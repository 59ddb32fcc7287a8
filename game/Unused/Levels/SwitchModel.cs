using EngineLayer;

namespace FOZ;

/// <summary>Shows a cheap model until something comes near, and then for good the one that can be broken.</summary>
public class SwitchModel : Component
{
    public SceneObject simpleModel = null!,
        destructibleModel = null!;
    private BoxCollider boxCol = null!;

    protected override void OnCreated() => boxCol = GetComponent<BoxCollider>()!;

    protected override void OnTriggerBegin(Collider other)
    {
        simpleModel.SetActive(false);
        destructibleModel.SetActive(true);
        boxCol.Enabled = false;
    }
}
