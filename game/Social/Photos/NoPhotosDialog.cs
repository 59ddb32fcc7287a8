using JUXFramework;

namespace FOZ;

public sealed class NoPhotosDialog : PopupDialog
{
    /// <param name="reason">Why there are no photos, or null when the player just hasn't taken any yet.</param>
    public NoPhotosDialog(LanguageKey? reason, IListener listener)
        : base(reason ?? new LanguageKey(null, ""), "menu_continue")
    {
        if (reason is null)
            PhotoHint.AddTo(UI.message);
        UI.continueButton.Clicked += () => listener.OnContinue(this);
    }

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
