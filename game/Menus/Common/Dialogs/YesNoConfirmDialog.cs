using System;
using JUXFramework;

namespace FOZ;

/// <summary>Stays open after an answer, until its owner removes it.</summary>
public class YesNoConfirmDialog : ConfirmDialog
{
    public YesNoConfirmDialog(LanguageKey messageKey, IListener listener) : base(messageKey, "menu_no", "menu_yes")
    {
        UI.noButton.Clicked += () => listener.No(this);
        UI.yesButton.Clicked += () => listener.Yes(this);
    }

    public YesNoConfirmDialog(LanguageKey messageKey, Action onNo, Action onYes) : this(messageKey, "menu_no", "menu_yes", onNo, onYes) { }

    public YesNoConfirmDialog(LanguageKey messageKey, LanguageKey noKey, LanguageKey yesKey, Action onCancel, Action onConfirm)
        : base(messageKey, noKey, yesKey)
    {
        UI.noButton.Clicked += onCancel;
        UI.yesButton.Clicked += onConfirm;
    }

    public interface IListener
    {
        void No(YesNoConfirmDialog sender);

        void Yes(YesNoConfirmDialog sender);
    }
}
