using JUXFramework;

namespace FOZ;

public sealed class NoPhotosDialog : PopupDialog
{
    public NoPhotosDialog(LanguageKey reason, IListener listener) : base(reason, "menu_continue") =>
        UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
