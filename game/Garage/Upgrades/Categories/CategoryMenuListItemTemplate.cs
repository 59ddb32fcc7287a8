/*
 * Builds the tile's layout and fills the UI fields that CategoryMenuListItem uses, with a sample
 * for display.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CategoryMenuListItemTemplate()
    : ScreenTemplate<CategoryMenuListItemUI>(CategoryMenuListItem.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample() => new CategoryMenuListItem(ShopSamples.Categories(ShopSamples.Truck())[0], null);

    protected override void Build(RectPlacement screen, CategoryMenuListItemUI ui)
    {
        var strip = screen.ModelTile(ui, stripHeight: 76f);
        ui.label = strip.Heading("", 56f, TextAlign.Center);
        // Hidden from the start, because only ShowNote turns it on.
        ui.subLabel = screen
            .Label("", 32f, TextAlign.Top, ThemeColors.Cash)
            .Along(TextAlign.Top, 80f, inset: 22f, ends: 30f)
            .Hidden();
        // CategoryMenuListItem hands this to LoadWhenDrawn, so it must be set.
        ui.renderChecker = OnWillRenderListener.AddTo(screen);
    }
}
