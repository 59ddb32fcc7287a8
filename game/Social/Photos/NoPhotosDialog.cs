using JUXFramework;

namespace FOZ;

public sealed class NoPhotosDialog : PopupDialog
{
    /// <param name="reason">Null when he has only taken none yet.</param>
    public NoPhotosDialog(LanguageKey? reason, IListener listener) : base(reason ?? new LanguageKey(null, ""), "menu_continue")
    {
        if (reason is null) PhotoHint.AddTo(UI.message);
        UI.continueButton.Clicked += () => listener.OnContinue(this);
    }

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
