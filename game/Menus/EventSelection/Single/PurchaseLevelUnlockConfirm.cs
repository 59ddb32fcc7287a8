/*
 * Asks whether to unlock a level at the given price, worded differently for subscribers, and
 * passes the answer to its listener, which is expected to close the dialog.
 */
using JUXFramework;

namespace FOZ;

public sealed class PurchaseLevelUnlockConfirm : ConfirmDialog
{
    public PurchaseLevelUnlockConfirm(int price, IListener listener, bool subscriber)
        : base(
            new LanguageKey(subscriber ? "sub_purchase_level_unlock" : "purchase_level_unlock_prompt", price),
            "menu_no",
            "menu_yes"
        )
    {
        // Focus starts on the refusal, so a hasty press does not buy.
        UI.noButton.TakesFocus().Clicked += listener.Cancel;
        UI.yesButton.Clicked += listener.Buy;
    }

    public interface IListener
    {
        void Buy();
        void Cancel();
    }
}
