using JUXFramework;

namespace FOZ;

/// <summary>The last question before a truck is gone for good.</summary>
public class SellTruckConfirmationDialog : PopupDialogMenu<SellTruckConfirmationDialogUI>
{
    public const string AssetPath = "UI/SellTruckConfirmationDialog";

    /// <param name="replacementPrice">The least that the next truck costs, or null for a player who has others.</param>
    public SellTruckConfirmationDialog(string truckName, int price, int? replacementPrice, IListener listener)
        : base(AssetPath)
    {
        UI.cancelButton.Clicked += listener.Cancel;
        UI.sellButton.Clicked += listener.Sell;
        if (replacementPrice is not { } least)
            Set(UI.message, "popup_sell_confirmation");
        else
            Set(UI.message, "popup_sell_last_truck", new LanguageKey("game_money_highlighted", least));
        UI.truckName.Text = truckName;
        UI.price.Text = $"<sprite name=money>{price:N0}";
        SetText(UI.cancelButton, "menu_cancel");
        SetText(UI.sellButton, "menu_sell_truck");
    }

    public interface IListener
    {
        void Cancel();
        void Sell();
    }
}
