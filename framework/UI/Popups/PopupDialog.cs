namespace JUXFramework;

/// <summary>A message with one button. What the button does is left to derived dialogs.</summary>
public class PopupDialog : MessagePopupDialogMenu<PopupDialogUI>
{
    public const string AssetPath = "UI/PopupDialog";

    public PopupDialog(LanguageKey messageKey, LanguageKey buttonTextKey)
        : base(AssetPath, messageKey) => Set(UI.buttonText, buttonTextKey);
}
