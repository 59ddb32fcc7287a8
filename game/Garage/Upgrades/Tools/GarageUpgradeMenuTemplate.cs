/*
 * Lays out the garage shelf by creating each control and storing it in the UI object that
 * GarageUpgradeMenu works with. Sample builds the real menu from garage infos, so a preview runs
 * through the same constructor and SetState as the game.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class GarageUpgradeMenuTemplate() : ScreenTemplate<GarageUpgradeMenuUI>(GarageUpgradeMenu.AssetPath)
{
    public override IMenu Sample()
    {
        DisplayState[] states = [DisplayState.Owned, DisplayState.None, DisplayState.Locked];
        // Zip stops at the shorter list, so there are three garages at most: the first owned, the
        // second for sale, the third locked.
        var garages = Info.ByType<GarageInfo>()
            .Zip(states, static (info, state) =>
                new GarageListItemSettings(new GarageData(info), info.Key, state, null)
            )
            .ToArray();
        var menu = new GarageUpgradeMenu(garages, null, Nobody<GarageUpgradeMenu.IListener>());
        // Index 1 is the garage for sale, the one state with both price and button. At least two
        // garage infos must exist, or garages[1] throws.
        menu.TrySelectIndex(1);
        menu.SetState(garages[1]);
        return menu;
    }

    protected override void Build(RectPlacement screen, GarageUpgradeMenuUI ui)
    {
        ui.back = screen.Shelf(ui).Back();
        screen.Header("menu_upgradegarage");

        var details = screen.Details();
        ui.nameText = details.Heading("", 72f).Sized(0f, 84f);
        ui.bays = details.Fact("garages_bays", 42f).Value;
        details.Label("", 38f, color: ThemeColors.Quiet).Says("garages_note");
        details.Rule();
        var state = details.Row("State").Aligned(TextAlign.Left).Sized(0f, 92f);
        ui.priceText = state.Price(84f);
        ui.ownedText = state.Badge(ThemeColors.Good, 46f);
        ui.obstacle = details.Label("", 36f, color: ThemeColors.Cash).Says("garages_locked").Hidden();
        ui.select = screen.Deed("Upgrade", ui.ScrollRect).HeldBack(ui.priceText);
    }
}
