namespace FOZ;

/// <summary>Asks before a change to another area drops a colour that was not bought.</summary>
public class PaintColorRevertDialog : ConfirmDialog
{
    public PaintColorRevertDialog(IListener listener, int newChannel)
        : base("paint_color_change_revert", "menu_go_back", "menu_understood")
    {
        UI.noButton.Clicked += listener.Cancel;
        UI.yesButton.Clicked += () => listener.ChangeChannel(newChannel);
    }

    public interface IListener
    {
        void Cancel();
        void ChangeChannel(int channel);
    }
}
