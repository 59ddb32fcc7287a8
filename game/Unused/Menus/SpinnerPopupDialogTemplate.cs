/*
 * Builds a popup with a message above a spinner and no answer buttons.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class SpinnerPopupDialogTemplate()
    : ScreenTemplate<SpinnerPopupDialogUI>(SpinnerPopupDialogMenu.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new SpinnerPopupDialogMenu("menu_loading");

    protected override void Build(RectPlacement screen, SpinnerPopupDialogUI ui)
    {
        var dialog = screen.Dialog(1100f);
        ui.message = dialog.Message();
        // The piece is as high as the spinner, 120, so the spinner has its full space below the
        // message.
        ui.spinner = dialog.Piece("Waiting").Sized(0f, 120f).Spinner(120f);
    }
}
