/*
 * Passes a click on the continue button to its listener; MysteryBoxes then activates the box menu
 * and hides the popup.
 */
using JUXFramework;

namespace FOZ;

public sealed class MysteryboxTutorialPopup : PopupDialog
{
    public MysteryboxTutorialPopup(IListener listener)
        : base("mysterybox_tutorial", "menu_continue") => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
