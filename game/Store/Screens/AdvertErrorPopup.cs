/*
 * Shows the adverts_error text with one button, whose click passes the popup to the listener as
 * sender.
 */
using JUXFramework;

namespace FOZ;

public sealed class AdvertErrorPopup : PopupDialog
{
    public AdvertErrorPopup(IListener listener)
        : base("adverts_error", "menu_ok") => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
