using JUXFramework;

namespace FOZ;

/// <summary>Blocks all input while the developer menu builds a truck.</summary>
public class QUITruckLoadingPopup() : PopupDialogMenu<QUITruckLoadingPopupUI>(AssetPath)
{
    public const string AssetPath = "UI/QUITruckLoadingPopup";
}
