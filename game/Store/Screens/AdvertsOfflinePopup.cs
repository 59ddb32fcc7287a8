/*
 * Shows the adverts_offline text with one button, whose click passes the popup to the listener as
 * sender.
 */
using JUXFramework;

namespace FOZ;

public sealed class AdvertsOfflinePopup : PopupDialog
{
    public AdvertsOfflinePopup(IListener listener)
        : base("adverts_offline", "menu_ok") => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
