/*
 * Lays out the corner mark as a plate with a spinner and an empty text, which CloudSaveSpinner
 * fills from a key.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CloudSaveSpinnerTemplate()
    : ScreenTemplate<CloudSaveSpinnerMenuUI>(CloudSaveSpinner.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Notification;

    public override IMenu Sample() => new CloudSaveSpinner("syncing");

    protected override void Build(RectPlacement screen, CloudSaveSpinnerMenuUI ui)
    {
        var plate = screen
            .Shape("Plate", ThemeColors.Panel, Theme.Slant)
            .At(TextAlign.BottomRight, Theme.Margin, 10f, 420f, 64f)
            .Rect;
        ui.spinner = plate.Spinner(44f).At(TextAlign.Left, 28f, 0f, 44f, 44f);
        // The spinner ends at 28 + 44 = 72, so a left edge of 92 keeps 20 between them.
        ui.SpinnerText = plate.Label("", 36f).Fill(left: 92f, right: 24f);
    }
}
