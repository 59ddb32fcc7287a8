/*
 * Shows a notice with one button and hands its press, with the popup itself as sender, to the
 * listener's OnContinue.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Says that the yard has new trucks.</summary>
public class TruckRefreshPopup : PopupDialog
{
    public TruckRefreshPopup(IListener listener)
        : base("trucks_new_arrivals", "menu_ok") => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
