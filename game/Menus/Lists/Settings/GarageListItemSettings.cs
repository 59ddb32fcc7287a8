/*
 * Finds the garage's picture by its unique name in the atlas, which
 * UpgradeCategoryListItemSettings reads too, and carries the garage itself as payload.
 */
using JUXFramework;

namespace FOZ;

public class GarageListItemSettings(
    GarageData garage,
    LanguageKey displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction
)
    : ListItemAtlasSpriteSettings(
        garage.Info.UniqueName,
        Atlas,
        displayKey,
        displayState,
        restriction,
        garage.Info,
        garage
    )
{
    public const string Atlas = "Sprites/garageIcons";

    public int price { get; } = garage.Info.Price;
}
