using JUXFramework;

namespace FOZ;

public sealed class NoPhotosDialog : PopupDialog
{
    public NoPhotosDialog(IListener listener) : base("popup_no_photos", "menu_continue") =>
        UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
