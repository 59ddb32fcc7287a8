using JUXFramework;

namespace FOZ;

/// <summary>Says what went wrong. Without a listener it destroys itself when its button is pressed.</summary>
public class ErrorPopup : PopupDialog
{
    /// <param name="message">The text itself, which is not translated.</param>
    public ErrorPopup(string message)
        : this(new LanguageKey(null, message)) { }

    public ErrorPopup(LanguageKey messageKey)
        : base(messageKey, "menu_ok") => UI.continueButton.Clicked += Destroy;

    public ErrorPopup(IListener listener, string messageKey)
        : base(messageKey, "menu_ok") => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
