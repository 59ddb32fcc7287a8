/*
 * Warns that no panels are equipped, with a back button whose click goes to the listener;
 * DecalMenu then ends its phase.
 */
using JUXFramework;

namespace FOZ;

public class DecalNoPanelsPopup : PopupDialogMenu<DecalNoPanelsPopupUI>
{
    public const string AssetPath = "UI/DecalNoPanelsPopup";

    public DecalNoPanelsPopup(IListener listener)
        : base(AssetPath)
    {
        Set(UI.message, "popup_decal_no_panels_equipped");
        SetText(UI.back, "menu_back");
        UI.back.Clicked += listener.Back;
    }

    public interface IListener
    {
        void Back();
    }
}
