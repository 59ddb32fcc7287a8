using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// The top of the workshop: what to do to the truck. Its hooks first run before a derived constructor's body.
/// </summary>
public abstract class UpgradesCategorySelectionBase : GaragePhase, UpgradeCategoryMenu.IListener
{
    protected readonly UpgradeCategoryMenu categoryMenu;

    /// <summary>The selected truck, if the player has any.</summary>
    protected readonly Truck? truck;

    protected UpgradesCategorySelectionBase(Truck? truck, int scrollIndex, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.truck = truck;
        categoryMenu = new UpgradeCategoryMenu(UpgradeCategoryMenu.AllCategories(profile.Garage), this, profile.Garage);
        EnableCategories();
        categoryMenu.MoveTo(scrollIndex);
        categoryMenu.SetActive(true);
    }

    public Task Back() => OnBack();

    public void SelectItem(UpgradeCategoryType category) => OnSelectItem(category);

    public void PreviewItem(UpgradeCategoryType category, int index) => OnPreviewItem(category);

    public override void OnShow() => categoryMenu.SetActive(true);

    public override void OnHide() => categoryMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        categoryMenu.Destroy();
    }

    protected abstract void EnableCategories();

    protected abstract Task OnBack();

    protected abstract void OnSelectItem(UpgradeCategoryType category);

    protected abstract void OnPreviewItem(UpgradeCategoryType category);

    /// <summary>The record for when the player has gone back.</summary>
    public sealed class Done : PhaseData;

    public sealed class CategorySelected(UpgradeCategoryType category) : ReturnData<UpgradeCategoryType>(category);
}
