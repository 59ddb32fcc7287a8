/*
 * Tours the ten workshop tiles in five notes and then lets the player press Parts. The constructor
 * locks the menu, queues a greeting, the tour and a closing request, and starts the queue after
 * two seconds. Each note points at its tiles as it appears. Choosing Parts reaches PartsSelected,
 * which ends the phase.
 */
using System;
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>A tour of the workshop, which ends at the parts.</summary>
public class UpgradeCategoryParts : UpgradesCategorySelectionTutorial
{
    // Neighbours on the screen share a note: one for each would be more than anybody reads.
    private static readonly (LanguageKey Message, UpgradeCategoryType[] Tiles)[] tour =
    [
        (
            Two("tutorial_categories_buy_truck", "tutorial_categories_upgrade_garage"),
            [UpgradeCategoryType.BuyTruck, UpgradeCategoryType.UpgradeGarage]
        ),
        (
            Two("tutorial_categories_parts", "tutorial_categories_panels"),
            [UpgradeCategoryType.Parts, UpgradeCategoryType.Panels]
        ),
        ("tutorial_categories_paint_decals", [UpgradeCategoryType.Paint, UpgradeCategoryType.Decals]),
        (
            Two("tutorial_categories_repair", "tutorial_categories_tools"),
            [UpgradeCategoryType.Repairs, UpgradeCategoryType.Tools]
        ),
        (
            Two("tutorial_categories_setup", "tutorial_categories_sell_truck"),
            [UpgradeCategoryType.Setup, UpgradeCategoryType.SellTruck]
        ),
    ];

    public UpgradeCategoryParts(Truck truck, IPhaseData data, IPhaseOwner owner)
        : base(truck, UpgradeCategoryType.BuyTruck, data, owner)
    {
        // Back must stay off, since this step keeps the inherited OnBack, which throws.
        categoryMenu.EnableBack(false);
        categoryMenu.SetInteractable(false);
        guide.Explain(new("tutorial_upgrades_menu", truck.TruckName), TopRight, Normal, 1.5f, button: "menu_ok");
        foreach (var (message, tiles) in tour)
            guide.Explain(message, TopRight, Normal, 1f, () => PointAt(tiles));
        guide.Ask(
            Two(new("tutorial_upgrade_truck", truck.TruckName), "tutorial_upgrade_select_upgrades"),
            TopRight,
            Normal,
            () =>
            {
                // Only Parts opens. The other tiles stay shut from EnableCategories, so a press on
                // one plays the error sound and does not reach its throwing handler.
                categoryMenu.SetInteractable(true);
                categoryMenu.EnableCategory(UpgradeCategoryType.Parts, true, 0.4f);
                PointAt([UpgradeCategoryType.Parts]);
            }
        );
        // Run as the phase's own coroutine. All the notes are queued by the time it shows the
        // first.
        StartCoroutine(guide.BeginAfter(2f));
    }

    protected override void PartsSelected() => End();

    /// <summary>
    /// Joins two messages into one note by passing both as arguments to a shared text.
    /// </summary>
    private static LanguageKey Two(LanguageKey first, LanguageKey second) => new("tutorial_two_notes", first, second);

    /// <summary>
    /// Pings all the given tiles but scrolls to the first, so the array must not be empty.
    /// </summary>
    private void PointAt(UpgradeCategoryType[] tiles)
    {
        guide.Ping(Array.ConvertAll(tiles, categoryMenu.Ping));
        categoryMenu.MoveTo(tiles[0]);
    }
}
