/*
 * Lists the ten tiles of the upgrade menu, each made by Tile from a number, a key and the category
 * that it stands for.
 */
using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The tiles of the garage's upgrade menu. A category's number is its place in the row.</summary>
internal sealed class UpgradeMenu : IRecordTable
{
    /// <summary>
    /// The numbers must follow the order of the row, so a tile put in the middle moves up the
    /// numbers of those behind it.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            Tile(1, "menu_buytruck", UpgradeCategoryType.BuyTruck),
            Tile(2, "menu_upgradegarage", UpgradeCategoryType.UpgradeGarage),
            Tile(3, "menu_parts", UpgradeCategoryType.Parts),
            Tile(4, "menu_panels", UpgradeCategoryType.Panels),
            Tile(5, "menu_decals", UpgradeCategoryType.Decals),
            Tile(6, "menu_paint", UpgradeCategoryType.Paint),
            Tile(7, "menu_repairs", UpgradeCategoryType.Repairs),
            Tile(8, "menu_tools", UpgradeCategoryType.Tools),
            Tile(9, "menu_setup", UpgradeCategoryType.Setup),
            Tile(10, "menu_selltruck", UpgradeCategoryType.SellTruck),
        ];

    /// <summary>
    /// The key is also the icon's name, so a renamed key needs an icon of the same name.
    /// </summary>
    private static UpgradeCategoryInfo Tile(int id, string key, UpgradeCategoryType category) =>
        new()
        {
            Id = id,
            Key = key,
            Category = category,
            IconName = key,
        };
}
