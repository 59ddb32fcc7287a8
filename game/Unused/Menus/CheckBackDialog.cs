using JUXFramework;

namespace FOZ;

/// <summary>A message with a single button, which leads back.</summary>
public class CheckBackDialog : PopupDialogMenu<CheckBackDialogUI>
{
    public const string AssetPath = "UI/CheckBackDialog";

    public CheckBackDialog(string key, WaitForSecondsRealtimeCheckBackDialogListener listener)
        : base(AssetPath)
    {
        UI.backButton.Clicked += listener.Back;
        Set(UI.message, key);
        SetText(UI.backButton, "menu_back");
    }
}
