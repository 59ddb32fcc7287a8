/*
 * Builds the popup that asks for the final yes to a sale, and supplies a sample of it with made-up
 * values. Build leaves the texts of the name and the price empty, because the dialog's constructor
 * writes them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class SellTruckConfirmationTemplate()
    : ScreenTemplate<SellTruckConfirmationDialogUI>(SellTruckConfirmationDialog.AssetPath, ScreenKind.Popup)
{
    /// <summary>
    /// With a replacement price of 14,000 the sample shows the message for a player's last truck;
    /// null would show the plain one.
    /// </summary>
    public override IMenu Sample() =>
        new SellTruckConfirmationDialog(
            "Mulekick",
            12_500,
            replacementPrice: 14_000,
            Nobody<SellTruckConfirmationDialog.IListener>()
        );

    protected override void Build(RectPlacement screen, SellTruckConfirmationDialogUI ui)
    {
        var dialog = screen.Dialog();
        ui.truckName = dialog.Heading("", 104f, TextAlign.Center).Sized(0f, 110f);
        ui.truckName.Plain = true;
        ui.message = dialog.Message(52f);
        ui.price = dialog.Heading("", 104f, TextAlign.Center, ThemeColors.Cash).Sized(0f, 120f);
        ui.price.Capitals = false;
        var answers = dialog.Answers();
        ui.cancelButton = answers.Answer<BackButton>("Cancel").TakesFocus(); // one press too many must not cost the truck
        ui.sellButton = answers.Answer("Sell").HeldBack();
    }
}
