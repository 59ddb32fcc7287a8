/*
 * Switches a lamp by enabling its lit picture, which covers an unlit one that stays in place. A
 * lamp starts dark.
 */
using EngineLayer;

namespace FOZ;

/// <summary>One lamp of the start lights.</summary>
public class DragLightComponent : GameMenu<DragLightUI>
{
    public const string AssetPath = "UI/Components/DragLightComponent";

    public DragLightComponent(Sprite spriteWhenOn)
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        UI.lights.Sprite = spriteWhenOn;
        On(false);
    }

    public void On(bool isOn) => UI.lights.Enabled = isOn;
}
