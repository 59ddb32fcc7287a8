namespace JUXFramework;

/// <summary>A dialog that says what the player is waiting for.</summary>
public class SpinnerPopupDialogMenu(LanguageKey messageKey)
    : MessagePopupDialogMenu<SpinnerPopupDialogUI>(AssetPath, messageKey)
{
    public const string AssetPath = "UI/SpinnerPopupDialog";

    public void EnableSpinner(bool enabled) => UI.spinner.SceneObject.SetActive(enabled);
}
