/*
 * Builds the popup of ImageConfirmDialog, a picture with a no and a yes button below it. The yes
 * button is the one that takes the focus.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ImageConfirmDialogTemplate()
    : ScreenTemplate<ImageConfirmDialogUI>(ImageConfirmDialog.AssetPath, ScreenKind.Popup)
{
    /// <summary>
    /// The picture comes from a theme icon, so the sample needs no image of its own.
    /// </summary>
    public override IMenu Sample() =>
        new ImageConfirmDialog(
            ThemeIcons.Of(Icon.Star).Texture,
            "menu_no",
            "menu_yes",
            Nobody<ImageConfirmDialog.IListener>()
        );

    protected override void Build(RectPlacement screen, ImageConfirmDialogUI ui)
    {
        var dialog = screen.Dialog(1500f);
        ui.picture = dialog.Image("Picture").Sized(0f, 745f);
        var answers = dialog.Answers();
        ui.noButton = answers.Answer<BackButton>("No");
        ui.yesButton = answers.Answer("Yes").TakesFocus();
    }
}
