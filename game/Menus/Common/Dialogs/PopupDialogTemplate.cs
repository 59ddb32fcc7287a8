/*
 * Builds the popup with a single answer for PopupDialog.AssetPath. The caption of the button is
 * kept in a field of its own, so its words can be set without a search.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PopupDialogTemplate() : ScreenTemplate<PopupDialogUI>(PopupDialog.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new InfoPopupDialog("tip_repair", "menu_ok");

    protected override void Build(RectPlacement screen, PopupDialogUI ui)
    {
        var dialog = screen.Dialog();
        ui.message = dialog.Message();
        ui.continueButton = dialog.Answers().Answer<BackButton>("Continue"); // the only answer is also the way back
        ui.buttonText = ui.continueButton.Caption();
    }
}
