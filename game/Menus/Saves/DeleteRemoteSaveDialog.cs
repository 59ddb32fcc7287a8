/*
 * Asks before a backup is deleted and hands the answer to its listener; SaveSelect destroys the
 * dialog before the deletion starts.
 */
namespace FOZ;

public class DeleteRemoteSaveDialog : ConfirmDialog
{
    public DeleteRemoteSaveDialog(IListener listener)
        : base("popup_delete_remote", "menu_cancel", "menu_yes")
    {
        UI.noButton.Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.ConfirmDelete;
        UI.noButton.TakesFocus(); // one press too many must not do this
    }

    public interface IListener
    {
        void ConfirmDelete();
        void Cancel();
    }
}
