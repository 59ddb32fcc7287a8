/*
 * Names the upgrade menu's categories; UpgradeCategoryInfo writes their numbers, so renumbering
 * changes what existing records mean.
 */
namespace FOZ;

public enum UpgradeCategoryType
{
    BuyTruck = 0,
    UpgradeGarage = 1,
    Parts = 2,
    Panels = 3,
    Decals = 4,
    Paint = 5,
    Repairs = 6,
    Tools = 7,
    Setup = 8,
    SellTruck = 9,
}
