using System;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>A question that stays open after the answer, until its owner removes it.</summary>
public class YesNoConfirmDialog : ConfirmDialog
{
    // Here yes loses something for good, so it must not have the focus: one press too many would do it.
    private static readonly string[] losses =
    [
        "menu_quit_unsaved",
        "menu_quit_reason",
        "menu_quit_tutorial",
        "menu_confirm_skip_tutorial",
        "remote_save_restore_confirm",
        "remote_save_loss",
        "event_main_menu_confirmation",
        "event_leave_tournament_confirmation",
        "event_retry_tournament_confirmation",
        "event_give_up_race_confirmation",
    ];

    public YesNoConfirmDialog(LanguageKey messageKey, IListener listener)
        : this(messageKey, "menu_no", "menu_yes")
    {
        UI.noButton.Clicked += () => listener.No(this);
        UI.yesButton.Clicked += () => listener.Yes(this);
    }

    public YesNoConfirmDialog(LanguageKey messageKey, Action onNo, Action onYes)
        : this(messageKey, "menu_no", "menu_yes", onNo, onYes) { }

    public YesNoConfirmDialog(
        LanguageKey messageKey,
        LanguageKey noKey,
        LanguageKey yesKey,
        Action onCancel,
        Action onConfirm
    )
        : this(messageKey, noKey, yesKey)
    {
        UI.noButton.Clicked += onCancel;
        UI.yesButton.Clicked += onConfirm;
    }

    private YesNoConfirmDialog(LanguageKey messageKey, LanguageKey noKey, LanguageKey yesKey)
        : base(messageKey, noKey, yesKey)
    {
        if (losses.Contains(messageKey.key))
            BeginAtNo();
        if (messageKey.key == "records_lost_restore")
            UI.noButton.HeldBack(); // the game asks only once
    }

    /// <summary>Gives the focus to no, so that one press too many does nothing.</summary>
    public void BeginAtNo() => UI.noButton.TakesFocus();

    public interface IListener
    {
        void No(YesNoConfirmDialog sender);

        void Yes(YesNoConfirmDialog sender);
    }
}
