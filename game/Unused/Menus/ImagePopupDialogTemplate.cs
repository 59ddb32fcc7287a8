/*
 * Builds a popup with a picture and a single continue button, and assigns the references in its
 * UI.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ImagePopupDialogTemplate()
    : ScreenTemplate<ImagePopupDialogUI>(ImagePopupDialog.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new ImagePopupDialog(null, "menu_continue", Nobody<ImagePopupDialog.IListener>());

    protected override void Build(RectPlacement screen, ImagePopupDialogUI ui)
    {
        var dialog = screen.Dialog(1500f);
        // The camera icon is the picture that the dialog starts with.
        ui.picture = dialog.Image("Picture", ThemeIcons.Of(Icon.Camera)).Sized(0f, 745f);
        ui.continueButton = dialog.Answers().Answer<BackButton>("Continue");
        // The caption belongs to the button, so the button must be made first.
        ui.buttonText = ui.continueButton.Caption();
    }
}
