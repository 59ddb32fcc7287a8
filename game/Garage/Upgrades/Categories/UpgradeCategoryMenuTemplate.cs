/*
 * Builds the screen of the upgrade category menu and a filled example of it. Build lays out the
 * shelf, its arrows, the header's note and the footer, and stores in the UI's fields the pieces
 * that the menu needs later. Sample makes a menu from the first GarageInfo without a real
 * listener, with one tile shut and another selected, so that both looks can be seen.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class UpgradeCategoryMenuTemplate()
    : ScreenTemplate<UpgradeCategoryMenuUI>(UpgradeCategoryMenu.AssetPath)
{
    public override IMenu Sample()
    {
        var garage = new GarageData(Info.ByType<GarageInfo>().First());
        var menu = new UpgradeCategoryMenu(
            UpgradeCategoryMenu.AllCategories(garage),
            Nobody<UpgradeCategoryMenu.IListener>(),
            garage
        );
        menu.EnableCategory(UpgradeCategoryType.Decals, false, 0.4f);
        menu.MoveTo(UpgradeCategoryType.Parts);
        return menu;
    }

    protected override void Build(RectPlacement screen, UpgradeCategoryMenuUI ui)
    {
        var list = ui.scrollRect = screen.Shelf();
        list.reachesEnds = false;
        list.clickToSelect = false; // a click opens any tile
        list.followsPointer = true;
        (ui.leftButton, ui.rightButton) = list.Arrows(inset: 20f);
        list.viewport.Fill(left: 136f, right: 136f);
        ui.scrollLayout = list.content.GetComponent<LayoutRow>()!;
        ui.foleySFX = ThemeSounds.Button;
        ui.note = screen.Header("menu_upgrades").Note;

        var footer = screen.Footer();
        ui.backButton = footer.Back();
        footer.SelectHint();
    }
}
