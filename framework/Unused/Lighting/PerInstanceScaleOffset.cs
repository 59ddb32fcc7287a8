using System.Numerics;
using EngineLayer;

namespace JUXFramework.Rendering;

public class PerInstanceScaleOffset : PerInstanceValue
{
    [Stored]
    private Vector4 _scaleOffset = new(1f, 1f, 0f, 0f);

    /// <summary>How often the textures repeat along x and y, then how far they are moved.</summary>
    public Vector4 scaleOffset
    {
        get => _scaleOffset;
        set
        {
            _scaleOffset = value;
            Apply();
        }
    }

    protected override void SetValue(RendererValues values) => values.SetVector("_Instance_ST", scaleOffset);
}
