/*
 * Gives the tutorial's workshop steps a shared, locked starting point. EnableCategories shuts the
 * tiles, and a derived step then opens what it needs through categoryMenu and queues its notes on
 * guide. A chosen category goes through OnSelectItem to one handler per category. The handlers and
 * OnBack throw by default, so whatever a step opens it must also handle.
 */
using System;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases.Tutorial;

/// <summary>The workshop with all its tiles shut. Each step opens the one thing that it is about.</summary>
public abstract class UpgradesCategorySelectionTutorial(
    Truck truck,
    UpgradeCategoryType defaultCategorySelection,
    IPhaseData data,
    IPhaseOwner owner
) : UpgradesCategorySelectionBase(truck, (int)defaultCategorySelection, data, owner), SkipTutorialMenu.IListener
{
    /// <summary>
    /// Field initializers run before the base constructor, so Companion already has a guide if the
    /// base asks for it during construction.
    /// </summary>
    private protected readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public void OnSkipTutorial() => End(new SkippedTutorial());

    /// <summary>
    /// Steps open tiles after this has run; running it again would shut them.
    /// </summary>
    protected override void EnableCategories()
    {
        // The menu needs a tile for every enum value, because EnableCategory looks the tile up by
        // key and throws if it is missing.
        foreach (var category in Enum.GetValues<UpgradeCategoryType>())
            categoryMenu.EnableCategory(category, false, 1f);
        categoryMenu.HideNote(); // it would give reasons for the shut tiles that are not true
    }

    /// <summary>
    /// A step that leaves the back button on must override this, as UpgradeCategoryMysteryBox does.
    /// </summary>
    protected override Task OnBack() => throw new NotSupportedException();

    /// <summary>
    /// Moving over the tiles has no effect here; the guide's notes do the explaining.
    /// </summary>
    protected override void OnPreviewItem(UpgradeCategoryType category) { }

    protected override void OnSelectItem(UpgradeCategoryType category)
    {
        // A value without a case is ignored. A new category therefore needs both a case and a
        // handler.
        switch (category)
        {
            case UpgradeCategoryType.BuyTruck:
                BuyTruckSelected();
                break;
            case UpgradeCategoryType.Decals:
                DecalsSelected();
                break;
            case UpgradeCategoryType.Paint:
                PaintSelected();
                break;
            case UpgradeCategoryType.Panels:
                PanelsSelected();
                break;
            case UpgradeCategoryType.Parts:
                PartsSelected();
                break;
            case UpgradeCategoryType.Repairs:
                RepairSelected();
                break;
            case UpgradeCategoryType.SellTruck:
                SellTruckSelected();
                break;
            case UpgradeCategoryType.Setup:
                SetupSelected();
                break;
            case UpgradeCategoryType.Tools:
                ToolsSelected();
                break;
            case UpgradeCategoryType.UpgradeGarage:
                UpgradeGarageSelected();
                break;
        }
    }

    /// <summary>
    /// This and the handlers below throw until a step overrides them. UpgradeCategoryParts, for
    /// one, opens Parts and overrides PartsSelected only.
    /// </summary>
    protected virtual void BuyTruckSelected() => throw new NotSupportedException();

    protected virtual void DecalsSelected() => throw new NotSupportedException();

    protected virtual void PaintSelected() => throw new NotSupportedException();

    protected virtual void PanelsSelected() => throw new NotSupportedException();

    protected virtual void PartsSelected() => throw new NotSupportedException();

    protected virtual void RepairSelected() => throw new NotSupportedException();

    protected virtual void SellTruckSelected() => throw new NotSupportedException();

    protected virtual void SetupSelected() => throw new NotSupportedException();

    protected virtual void ToolsSelected() => throw new NotSupportedException();

    protected virtual void UpgradeGarageSelected() => throw new NotSupportedException();
}
