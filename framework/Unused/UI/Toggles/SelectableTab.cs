using EngineLayer;

namespace JUXFramework;

/// <summary>A tab that, once pressed, keeps a sprite of its own when the focus moves on.</summary>
public class SelectableTab : Selectable
{
    public Sprite? selectedSprite;

    private bool active;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        active = true;
    }

    public override void OnDeselect(UiEvent e)
    {
        base.OnDeselect(e);
        if (TargetGraphic is UiImage image)
            image.OverrideSprite = active ? selectedSprite : null;
    }
}
