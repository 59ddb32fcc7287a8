/*
 * Holds the widgets that the template's Build creates and that UpgradeMenuListItem fills from its
 * settings.
 */
using EngineLayer;

namespace FOZ;

public class UpgradeMenuListItemUI : MenuListItemUI
{
    public UiText priceText = null!,
        restrictionLabel = null!;
    public RectPlacement restrictionLabelArea = null!;
    public OnWillRenderListener renderChecker = null!;

    /// <summary>Marks the part that is fitted.</summary>
    public SceneObject background = null!;
}
