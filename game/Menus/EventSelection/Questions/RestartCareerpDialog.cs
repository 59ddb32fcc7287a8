namespace FOZ;

/// <summary>Asks whether to restart a career whose truck has been sold.</summary>
public sealed class RestartCareerpDialog : ConfirmDialog
{
    public RestartCareerpDialog(IListener listener)
        : base("restart_career", "menu_no", "menu_yes")
    {
        UI.noButton.Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.RestartCareer;
    }

    public interface IListener
    {
        void Cancel();
        void RestartCareer();
    }
}
