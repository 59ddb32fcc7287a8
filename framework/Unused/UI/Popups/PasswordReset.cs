/*
 * An input dialog with fixed text keys for an e-mail reset; the caller supplies only the listener.
 */
namespace JUXFramework;

public class PasswordReset(InputDialog.IListener listener)
    : InputDialog(listener, "popup_email_reset", "popup_enter_email", "menu_continue", "menu_back");
