/*
 * Asks before all decals are removed, and leaves the outcome to its listener: no calls Cancel, yes
 * the asynchronous Confirm.
 */
using System.Threading.Tasks;

namespace FOZ;

public class RemoveAllDecalsDialog : ConfirmDialog
{
    public RemoveAllDecalsDialog(IListener listener)
        : base("popup_remove_all_decals", "menu_no", "menu_yes")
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
