namespace FOZ;

/// <summary>Asks a new player whether to be shown around.</summary>
public class TutorialSkipDialog : ConfirmDialog
{
    public TutorialSkipDialog(IListener listener)
        : base("skip_or_take_tutorial", "menu_skip_tutorial", "menu_take_tutorial")
    {
        if (UI.noButton is BackButton skip)
            skip.HeldBack().IgnoresBackKey = true; // the tutorial is offered only once
        UI.noButton.Clicked += listener.Skip;
        UI.yesButton.Clicked += listener.TakeTutorial;
    }

    public interface IListener
    {
        void Skip();
        void TakeTutorial();
    }
}
