/*
 * Asks whether to pay for repair and paint at one price, and hands the answer to the listener;
 * PaintWithRepair, as that listener, hides the dialog in both cases.
 */
using JUXFramework;

namespace FOZ;

public class PaintColorRepairDialog : ConfirmDialog
{
    /// <param name="repairCost">The cost of the repair and the paint together.</param>
    public PaintColorRepairDialog(IListener listener, int repairCost)
        : base(new LanguageKey("paint_color_repair", repairCost), "menu_cancel", "menu_yes")
    {
        UI.noButton.TakesFocus().Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.Accept;
    }

    public interface IListener
    {
        void Cancel();
        void Accept();
    }
}
