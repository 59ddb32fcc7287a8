/*
 * Asks whether to leave a career or championship; the flag picks the question, and the "no" button
 * means going on.
 */
namespace FOZ;

public sealed class CareerLeaveDialog : ConfirmDialog
{
    public CareerLeaveDialog(bool isChampionship, IListener listener)
        : base(
            isChampionship ? "career_leave_championship_mainmenu" : "career_leave_mainmenu",
            "menu_continue",
            "menu_leave"
        )
    {
        UI.noButton.Clicked += listener.Continue;
        UI.yesButton.Clicked += listener.Leave;
    }

    public interface IListener
    {
        void Continue();
        void Leave();
    }
}
