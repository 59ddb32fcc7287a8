/*
 * Asks before a stage is restarted or career progress is cleared, and passes the answer to the
 * listener.
 */
namespace FOZ;

public sealed class CareerClearProgressDialog : ConfirmDialog
{
    public CareerClearProgressDialog(bool isRestartingStage, IListener listener)
        : base(isRestartingStage ? "career_restart_confirm" : "career_clear_progress", "menu_no", "menu_yes")
    {
        // No has the focus, so a hasty press clears nothing.
        UI.noButton.TakesFocus().Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.ClearCareer;
    }

    public interface IListener
    {
        void Cancel();
        void ClearCareer();
    }
}
