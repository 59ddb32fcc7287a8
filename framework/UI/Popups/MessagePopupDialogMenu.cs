namespace JUXFramework;

/// <summary>A popup with a message.</summary>
public class MessagePopupDialogMenu<T> : PopupDialogMenu<T>
    where T : MessagePopupDialogUI
{
    public MessagePopupDialogMenu(string path, LanguageKey messageKey)
        : base(path) => Set(UI.message, messageKey);
}

/// <inheritdoc/>
public class MessagePopupDialogMenu(string path, LanguageKey messageKey)
    : MessagePopupDialogMenu<MessagePopupDialogUI>(path, messageKey);
