/*
 * Passes a click on the continue button to its listener, with itself as sender so that the
 * listener can hide it.
 */
using JUXFramework;

namespace FOZ;

public sealed class MysteryboxNoTruckPopup : PopupDialog
{
    public MysteryboxNoTruckPopup(IListener listener)
        : base("mysterybox_no_truck", "menu_continue") => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
