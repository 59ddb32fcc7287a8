using System.Collections.Generic;

namespace FOZ.Content.Records;

/// <summary>The tiles of the garage's upgrade menu.</summary>
internal sealed class UpgradeMenu : IRecordTable
{
    public IEnumerable<Info> Records =>
    [
        Tile(1, "menu_parts", UpgradeCategoryType.Parts),
        Tile(2, "menu_panels", UpgradeCategoryType.Panels),
        Tile(3, "menu_paint", UpgradeCategoryType.Paint),
        Tile(4, "menu_decals", UpgradeCategoryType.Decals),
        Tile(5, "menu_setup", UpgradeCategoryType.Setup),
        Tile(6, "menu_repairs", UpgradeCategoryType.Repairs),
        Tile(7, "menu_tools", UpgradeCategoryType.Tools),
        Tile(8, "menu_upgradegarage", UpgradeCategoryType.UpgradeGarage),
        Tile(9, "menu_buytruck", UpgradeCategoryType.BuyTruck),
        Tile(10, "menu_selltruck", UpgradeCategoryType.SellTruck),
    ];

    private static UpgradeCategoryInfo Tile(int id, string key, UpgradeCategoryType category) => new() { Id = id, Key = key, Category = category, IconName = key };
}
