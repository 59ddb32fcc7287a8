/*
 * Builds the layout of one shop tile and a sample of it. Build fills the UI's fields with the
 * price strip, the tick, the restriction band and the render listener; Sample shows the truck's
 * own block as a fitted part, with no restriction.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class UpgradeMenuListItemTemplate()
    : ScreenTemplate<UpgradeMenuListItemUI>(UpgradeMenuListItem.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample()
    {
        Truck truck = ShopSamples.Truck();
        return new UpgradeMenuListItem(
            new UpgradeListItemSettings(
                truck.Block!,
                truck,
                null,
                DisplayState.Equipped,
                null,
                Comparison.Larger,
                null
            ),
            null
        );
    }

    protected override void Build(RectPlacement screen, UpgradeMenuListItemUI ui)
    {
        var strip = screen.ModelTile(ui, stripHeight: 72f);
        ui.priceText = strip.Heading("", 52f, TextAlign.Center, ThemeColors.Cash);
        ui.background = screen.Tick();

        // The band is kept apart from its label because the item switches the whole band on and
        // off.
        ui.restrictionLabelArea = screen
            .Shape("Restriction", ThemeColors.Well)
            .Along(TextAlign.Top, 96f, inset: 90f, ends: 16f)
            .Rect;
        ui.restrictionLabel = ui.restrictionLabelArea.Label("", 32f, TextAlign.Center, ThemeColors.Cash).Fill(16f, 16f);
        // The item loads its model through this listener, so the field must be filled.
        ui.renderChecker = OnWillRenderListener.AddTo(screen);
    }
}
