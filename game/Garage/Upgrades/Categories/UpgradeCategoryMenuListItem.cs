using EngineLayer;
using JUXFramework;

namespace FOZ;

public class UpgradeCategoryMenuListItem : SpriteListItem<UpgradeCategoryListItemSettings>
{
    public UpgradeCategoryMenuListItem(UpgradeCategoryListItemSettings settings)
        : base(settings)
    {
        Category = settings.GetPayload<UpgradeCategoryData>()!.Info.Category;
        Button = UI.GetComponent<ButtonExtended>()!;
        UI.Name = Category.ToString();
    }

    public UpgradeCategoryType Category { get; }

    public ButtonExtended Button { get; }

    /// <summary>
    /// Whether the tile can be opened. One that is shut can still have the focus, so that the player learns why.
    /// </summary>
    public bool IsOpen { get; private set; } = true;

    public RectPlacement Picture => UI.OverlayAnchor;

    public void Enable(bool enabled, float disableAlpha)
    {
        IsOpen = enabled;
        UI.Image.Alpha = UI.Label.Alpha = enabled ? 1f : disableAlpha * 0.7f;
    }
}
