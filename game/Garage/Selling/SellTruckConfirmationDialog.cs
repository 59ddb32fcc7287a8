using JUXFramework;

namespace FOZ;

/// <summary>The last question before a truck is gone for good.</summary>
public class SellTruckConfirmationDialog : PopupDialogMenu<SellTruckConfirmationDialogUI>
{
    public const string AssetPath = "UI/SellTruckConfirmationDialog";

    public SellTruckConfirmationDialog(string truckName, int price, IListener listener) : base(AssetPath)
    {
        UI.cancelButton.Clicked += listener.Cancel;
        UI.sellButton.Clicked += listener.Sell;
        Set(UI.message, "popup_sell_confirmation");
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
