/*
 * Asks before one decal is removed; no calls the listener's Cancel, yes its asynchronous Confirm,
 * which does the work.
 */
using System.Threading.Tasks;

namespace FOZ;

public class RemoveDecalDialog : ConfirmDialog
{
    public RemoveDecalDialog(IListener listener)
        : base("popup_remove_decal", "menu_no", "menu_yes")
    {
        UI.noButton.TakesFocus().Clicked += listener.Cancel;
        UI.yesButton.onClickAsync += listener.Confirm;
    }

    public interface IListener
    {
        void Cancel();
        Task Confirm();
    }
}
