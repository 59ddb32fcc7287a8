/*
 * Lays out the dialog for a full garage: a picture, a message, and the answers to cancel or
 * upgrade. PurchaseYardNoSpaceMenu later sets the texts and may hide the upgrade button.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PurchaseYardNoSpaceTemplate()
    : ScreenTemplate<PurchaseYardNoSpaceMenuUI>(PurchaseYardNoSpaceMenu.AssetPath, ScreenKind.Popup)
{
    /// <summary>
    /// Below the highest level both answers show, so the sample covers the whole layout.
    /// </summary>
    public override IMenu Sample() =>
        new PurchaseYardNoSpaceMenu(Nobody<PurchaseYardNoSpaceMenu.IListener>(), garageMaxLevel: false);

    protected override void Build(RectPlacement screen, PurchaseYardNoSpaceMenuUI ui)
    {
        var dialog = screen.Dialog();
        dialog.Piece("Picture").Sized(0f, 150f).Icon(Icon.Garage, 150f, ThemeColors.Accent);
        ui.upgradeText = dialog.Message();
        var answers = dialog.Answers();
        ui.cancelButton = answers.Answer<BackButton>("Cancel");
        ui.upgradeButton = answers.Answer("Upgrade").TakesFocus();
    }
}
