using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A tile of the workshop. The one for the garage shows the garage that the player has.</summary>
public class UpgradeCategoryListItemSettings(UpgradeCategoryData category, GarageData currentGarage)
    : ListItemAtlasSpriteSettings(
        category.Info.IconName,
        Atlas,
        category.Info.Key,
        DisplayState.Empty,
        null,
        category.Info,
        category
    )
{
    public const string Atlas = "Sprites/menu_category_items";

    private readonly bool isGarageUpgradeCategory = category.Info.Key == "menu_upgradegarage";

    public override Sprite? LoadSprite() =>
        isGarageUpgradeCategory
            ? SpriteAtlas.FromResource(GarageListItemSettings.Atlas)[currentGarage.Info.UniqueName]
            : base.LoadSprite();
}
