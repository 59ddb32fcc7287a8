/*
 * Runs the phase that leads to adding or editing decals, and ends with an Add or Edit record to
 * say which. Without equipped panels both buttons are disabled and a warning is shown as well,
 * whose back button ends the phase just as the menu's does.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Offers to add a decal, or to edit those that the truck wears. Going back ends it without a record.
/// </summary>
public class DecalMenu
    : GameGlobalsPhase,
        DecalMainMenu.IListener,
        MaxDecalPopup.IListener,
        DecalNoPanelsPopup.IListener
{
    private readonly DecalMainMenu decalMenu;
    private readonly DecalNoPanelsPopup? noPanelsWarning;
    private readonly Truck truck;
    private readonly int maxDecalCount;
    private MaxDecalPopup? limitPopup;

    public DecalMenu(Truck truck, bool hasPanelsEquipped, IPhaseOwner owner, int maxDecalCount)
        : base(owner)
    {
        this.truck = truck;
        this.maxDecalCount = maxDecalCount;
        decalMenu = new DecalMainMenu(this);
        // Editing needs both panels and at least one decal, while adding needs only the panels.
        decalMenu.EnableEditButton(hasPanelsEquipped && DecalCount > 0);
        decalMenu.EnableAddButton(hasPanelsEquipped);
        decalMenu.SetCount(DecalCount, maxDecalCount);
        decalMenu.SetActive(true);
        if (hasPanelsEquipped)
            return;
        noPanelsWarning = new DecalNoPanelsPopup(this);
        noPanelsWarning.Show();
    }

    /// <summary>
    /// Read from the truck at each use; a truck without decal data counts as 0.
    /// </summary>
    private int DecalCount => truck.DecalData?.Decals.Count ?? 0;

    public void OnContinue(PopupDialog sender) => sender.Hide();

    public override void OnShow()
    {
        decalMenu.SetActive(true);
        // The warning exists only when no panels are equipped, and is shown and hidden together
        // with the menu.
        noPanelsWarning?.SetActive(true);
    }

    public override void OnHide()
    {
        decalMenu.SetActive(false);
        noPanelsWarning?.SetActive(false);
    }

    public override void OnDestroy()
    {
        decalMenu.Destroy();
        noPanelsWarning.SafeDestroy();
        limitPopup.SafeDestroy();
    }

    void DecalMainMenu.IListener.Add()
    {
        // With a maximum of 50, a count of 49 still allows one more, and 50 brings up the popup.
        // It is made at the first refusal and kept for later ones.
        if (DecalCount < maxDecalCount)
            End(new Add());
        else
            (limitPopup ??= new MaxDecalPopup("popup_max_decals", "menu_continue", this)).Show();
    }

    void DecalMainMenu.IListener.Edit() => End(new Edit());

    void DecalNoPanelsPopup.IListener.Back() => End();

    Task DecalMainMenu.IListener.Back()
    {
        End();
        return Task.CompletedTask;
    }

    public sealed class Add : PhaseData;

    public sealed class Edit : PhaseData;
}
