/*
 * Shows why a deletion failed; its button calls OnContinue, with which SaveSelect ends the choice.
 */
using JUXFramework;

namespace FOZ;

public class SaveSelectErrorPopup : PopupDialog
{
    public SaveSelectErrorPopup(LanguageKey message, IListener listener)
        : base(message, "menu_ok") => UI.continueButton.Clicked += listener.OnContinue;

    public interface IListener
    {
        void OnContinue();
    }
}
