namespace FOZ;

/// <summary>Warns that a career ends with the truck that drives in it.</summary>
public class SellTruckCareerCancellationDialog : ConfirmDialog
{
    public SellTruckCareerCancellationDialog(IListener listener)
        : base("career_clear_progress_sell_truck", "menu_cancel", "menu_yes")
    {
        UI.noButton.TakesFocus().Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.ConfirmSell;
    }

    public interface IListener
    {
        void Cancel();
        void ConfirmSell();
    }
}
