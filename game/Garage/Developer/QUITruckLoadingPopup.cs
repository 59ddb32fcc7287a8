using JUXFramework;

namespace FOZ;

/// <summary>Keeps everything from being pressed while the developer menu builds a truck.</summary>
public class QUITruckLoadingPopup() : PopupDialogMenu<QUITruckLoadingPopupUI>(AssetPath)
{
    public const string AssetPath = "UI/QUITruckLoadingPopup";
}
