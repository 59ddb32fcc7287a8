using JUXFramework;

namespace FOZ;

/// <summary>Says that the garage is full, and offers a bigger one if there is any.</summary>
public class PurchaseYardNoSpaceMenu : PopupDialogMenu<PurchaseYardNoSpaceMenuUI>
{
    public const string AssetPath = "UI/PurchaseYardNoSpaceMenu";

    public PurchaseYardNoSpaceMenu(IListener listener, bool garageMaxLevel)
        : base(AssetPath)
    {
        UI.upgradeButton.Clicked += listener.Upgrade;
        UI.cancelButton.Clicked += listener.CancelPurchase;
        Set(
            UI.upgradeText,
            garageMaxLevel ? "popup_no_space_for_truck_purchase_max_garage" : "popup_no_space_for_truck_purchase"
        );
        SetText(UI.upgradeButton, "popup_upgrade_garage");
        SetText(UI.cancelButton, "popup_cancel_purchase");
        UI.upgradeButton.SceneObject.SetActive(!garageMaxLevel);
    }

    /// <summary>
    /// Says that the player can't pay for the room and the truck, before they pay for the room alone.
    /// </summary>
    public void RefuseBoth(int price)
    {
        Set(UI.upgradeText, "popup_no_space_cannot_pay", new LanguageKey("game_money_highlighted", price));
        UI.upgradeButton.SceneObject.SetActive(false);
    }

    public interface IListener
    {
        void Upgrade();
        void CancelPurchase();
    }
}
