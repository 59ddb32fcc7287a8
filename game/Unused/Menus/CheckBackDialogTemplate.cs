/*
 * Builds the popup of CheckBackDialog, a message with one back button below it. Both references
 * must be assigned here, because the dialog's constructor uses them at once.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CheckBackDialogTemplate()
    : ScreenTemplate<CheckBackDialogUI>(CheckBackDialog.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() =>
        new CheckBackDialog("tip_crates", Nobody<WaitForSecondsRealtimeCheckBackDialogListener>());

    protected override void Build(RectPlacement screen, CheckBackDialogUI ui)
    {
        var dialog = screen.Dialog();
        ui.message = dialog.Message();
        ui.backButton = dialog.Answers().Answer<BackButton>("Back");
    }
}
