/*
 * Gives a renderer its own _Instance_LightmapHeight, 0.5 by default.
 */
using EngineLayer;

namespace JUXFramework.Rendering;

public class PerInstanceLightmapHeight : PerInstanceValue
{
    [Stored]
    private float _lightmapHeight = 0.5f;

    public float lightmapHeight
    {
        get => _lightmapHeight;
        set
        {
            // Must come before Apply, since SetValue reads the property.
            _lightmapHeight = value;
            Apply();
        }
    }

    protected override void SetValue(RendererValues values) =>
        values.SetFloat("_Instance_LightmapHeight", lightmapHeight);
}
