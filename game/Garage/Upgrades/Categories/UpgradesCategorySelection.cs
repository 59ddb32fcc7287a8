/*
 * Decides which workshop categories are open for a truck, and turns the player's answer into the
 * record that ends the phase. The base constructor calls EnableCategories before it scrolls to the
 * remembered index; later choices arrive through OnSelectItem and OnBack.
 */
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Offers what can be done to the truck, and opens where the player was last.</summary>
public class UpgradesCategorySelection(Truck? truck, IPhaseData data, IPhaseOwner owner)
    : UpgradesCategorySelectionBase(truck, profile.LastUpgradeCategoryIndex, data, owner)
{
    private const float DisabledAlpha = 0.4f;

    /// <summary>
    /// Runs inside the base constructor, which has set truck and categoryMenu by then. Without a
    /// truck all these categories are shut: the patterns fail on null, and a null count or result
    /// compares as false.
    /// </summary>
    protected override void EnableCategories()
    {
        Enable(UpgradeCategoryType.Panels, truck is { Info.Customizable: true });
        Enable(UpgradeCategoryType.Parts, truck is not null);
        Enable(UpgradeCategoryType.Decals, truck is { Info.Customizable: true });
        Enable(UpgradeCategoryType.Paint, truck is not null && truck.GetEquippedColorables().Any());
        Enable(
            UpgradeCategoryType.Repairs,
            truck?.EquippedParts().Any(part => ShopLayout.ShowsWear(truck.GetPartOverallWear(part))) == true
        );
        Enable(UpgradeCategoryType.Setup, truck?.EquippedAdjustableCount() > 0);
        Enable(UpgradeCategoryType.SellTruck, truck is not null);

        void Enable(UpgradeCategoryType category, bool enabled) =>
            categoryMenu.EnableCategory(category, enabled, DisabledAlpha);
    }

    protected override Task OnBack()
    {
        End(new Done());
        return Task.CompletedTask;
    }

    protected override void OnSelectItem(UpgradeCategoryType category)
    {
        // Kept as the enum's number, which the next visit's constructor passes on as the scroll
        // index.
        profile.LastUpgradeCategoryIndex = (int)category;
        End(new CategorySelected(category));
    }

    protected override void OnPreviewItem(UpgradeCategoryType category) { }
}
