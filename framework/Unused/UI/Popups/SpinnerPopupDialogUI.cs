/*
 * Adds to the message dialog the spinner that SpinnerPopupDialogMenu switches on and off.
 */
namespace JUXFramework;

public class SpinnerPopupDialogUI : MessagePopupDialogUI
{
    public UISpinner spinner = null!;
}
