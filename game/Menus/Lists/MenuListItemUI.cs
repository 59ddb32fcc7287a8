/*
 * Holds the tile's slots that ShopLayout.ModelTile assigns; they are null until then.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class MenuListItemUI : UI
{
    public GameObjectDisplayPanel DisplayPanel { get; set; } = null!;

    public RectPlacement OverlayAnchor { get; set; } = null!;
}
