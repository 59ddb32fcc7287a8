/*
 * Builds the category screen: shelf, header with title and note, and select button.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CategoryMenuTemplate() : ScreenTemplate<CategoryUI>(CategoryMenu.AssetPath)
{
    public override IMenu Sample()
    {
        var menu = new CategoryMenu(
            [.. ShopSamples.Categories(ShopSamples.Truck())],
            null,
            Nobody<CategoryMenu.IListener>()
        );
        // Position 2 is the third entry, so the sample needs at least three.
        menu.SetScrollPosition(2, immediate: true);
        return menu;
    }

    protected override void Build(RectPlacement screen, CategoryUI ui)
    {
        screen.Shelf(ui);
        (ui.title, ui.note) = screen.Header();
        ui.selectButton = screen.Deed("Select");
    }
}
