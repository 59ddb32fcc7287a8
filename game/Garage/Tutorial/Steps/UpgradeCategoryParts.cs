using System;
using EngineLayer;
using JUXFramework;
using static JUXFramework.RectTransformAnchor;
using static FOZ.TextBoxMode;

namespace FOZ.Phases.Tutorial;

/// <summary>A tour of the workshop, which ends at the parts.</summary>
public class UpgradeCategoryParts : UpgradesCategorySelectionTutorial
{
    private static readonly (string Key, UpgradeCategoryType[] Tiles)[] tour =
    [
        ("tutorial_categories_buy_truck", [UpgradeCategoryType.BuyTruck]),
        ("tutorial_categories_upgrade_garage", [UpgradeCategoryType.UpgradeGarage]),
        ("tutorial_categories_parts", [UpgradeCategoryType.Parts]),
        ("tutorial_categories_panels", [UpgradeCategoryType.Panels]),
        ("tutorial_categories_paint_decals", [UpgradeCategoryType.Paint, UpgradeCategoryType.Decals]),
        ("tutorial_categories_repair", [UpgradeCategoryType.Repairs]),
        ("tutorial_categories_tools", [UpgradeCategoryType.Tools]),
        ("tutorial_categories_setup", [UpgradeCategoryType.Setup]),
        ("tutorial_categories_sell_truck", [UpgradeCategoryType.SellTruck]),
    ];

    public UpgradeCategoryParts(Truck truck, IPhaseData data, IPhaseOwner owner) : base(truck, UpgradeCategoryType.BuyTruck, data, owner)
    {
        categoryMenu.EnableBack(false);
        categoryMenu.SetInteractable(false);
        guide.Explain(new("tutorial_upgrades_menu", truck.TruckName), Top, Mini, 1.5f, button: "menu_ok");
        foreach (var (key, tiles) in tour) guide.Explain(key, Top, Mini, 1f, () => PointAt(tiles));
        guide.Explain(new("tutorial_upgrade_truck", truck.TruckName), Top, Mini, 1.5f, button: "menu_ok");
        guide.Ask("tutorial_upgrade_select_upgrades", Top, Mini, () =>
        {
            categoryMenu.SetInteractable(true);
            categoryMenu.EnableCategory(UpgradeCategoryType.Parts, true, 0.4f);
            PointAt([UpgradeCategoryType.Parts]);
        });
        StartCoroutine(guide.BeginAfter(2f));
    }

    protected override void PartsSelected() => End();

    private void PointAt(UpgradeCategoryType[] tiles)
    {
        guide.Ping(Array.ConvertAll(tiles, categoryMenu.Ping));
        categoryMenu.MoveTo(tiles[0]);
    }
}
