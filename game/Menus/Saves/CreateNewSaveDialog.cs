/*
 * Asks before a new game is begun and hands the answer to its listener; SaveSelect destroys the
 * dialog after either answer.
 */
namespace FOZ;

public class CreateNewSaveDialog : ConfirmDialog
{
    public CreateNewSaveDialog(IListener listener)
        : base("popup_create_new_save", "menu_cancel", "menu_yes")
    {
        UI.noButton.Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.ConfirmNew;
        UI.noButton.TakesFocus(); // one press too many must not do this
    }

    public interface IListener
    {
        void ConfirmNew();
        void Cancel();
    }
}
