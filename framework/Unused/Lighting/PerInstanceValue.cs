using EngineLayer;

namespace JUXFramework.Rendering;

/// <summary>Gives one renderer a shader value of its own, so that it can share its material with others.</summary>
public abstract class PerInstanceValue : Component
{
    private static readonly RendererValues propertyBlock = new();

    protected override void OnCreated() => Apply();

    /// <summary>Reads the renderer's values, changes one and writes them back.</summary>
    protected void Apply()
    {
        if (GetComponent<MeshRenderer>() is not { } renderer)
            return;
        renderer.GetValues(propertyBlock);
        SetValue(propertyBlock);
        renderer.SetValues(propertyBlock);
    }

    protected abstract void SetValue(RendererValues values);
}
