/*
 * Gives a renderer its own _InstanceColor; the setter stores the colour before Apply, which reads
 * it back through SetValue.
 */
using EngineLayer;

namespace JUXFramework.Rendering;

public class PerInstanceColor : PerInstanceValue
{
    [Stored]
    private Color _color = Color.Grey;

    public Color color
    {
        get => _color;
        set
        {
            _color = value;
            Apply();
        }
    }

    protected override void SetValue(RendererValues values) => values.SetColor("_InstanceColor", color);
}
