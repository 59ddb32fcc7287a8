/*
 * Lays out the tool shelf and stores its controls in the UI object that ToolsUpgradeMenu works
 * with. Sample makes the real menu and then sets by hand what ToolUpgrades would set in the game:
 * ownership, price and buttons.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ToolsUpgradeMenuTemplate() : ScreenTemplate<ToolsUpgradeMenuUI>(ToolsUpgradeMenu.AssetPath)
{
    public override IMenu Sample()
    {
        // The first four tools, at index 0 to 3, are available and later ones are not, so a
        // preview can show both kinds.
        var tools = Info.ByType<ToolUpgradeInfo>()
            .Select(static (tool, i) => new ToolUpgradeListItemSettings(new ToolUpgradeData(tool), i < 4))
            .ToArray();
        // The total of 0.018 appears as 1.8 percent.
        var menu = new ToolsUpgradeMenu(tools, null, 0.018f, Nobody<ToolsUpgradeMenu.IListener>());
        // Index 2 is read again below, so at least three tool infos must exist.
        menu.TrySelectIndex(2);
        menu.MarkOwned(0, true);
        menu.SetInfo(tools[2].Tool.Info.Name, owned: false, tools[2].Price);
        menu.EnableButtons(buyEnabled: true, upgradeEnabled: false);
        return menu;
    }

    protected override void Build(RectPlacement screen, ToolsUpgradeMenuUI ui)
    {
        ui.backButton = screen.Shelf(ui).Back();
        screen.Header("menu_tools");

        var details = screen.Details();
        ui.itemName = details.Heading("", 72f).Sized(0f, 84f);
        ui.toolDiscount = details.Fact("tools_saves", 42f, ThemeColors.Good).Value;
        ui.repairDiscount = details.Label("", 38f, color: ThemeColors.Quiet);
        details.Rule();
        var state = details.Row("State").Aligned(TextAlign.Left).Sized(0f, 92f);
        ui.price = state.Price(84f);
        ui.owned = state.Badge(ThemeColors.Good, 46f);
        // Starts out visible, unlike the obstacle of the garage shelf; EnableButtons decides
        // whether it stays.
        ui.obstacle = details.Label("", 36f, color: ThemeColors.Cash).Says("tools_needs_garage");

        ui.buyButton = screen.Deed("Buy", ui.ScrollRect).HeldBack(ui.itemName, ui.price);
        ui.upgradeButton = screen.Deed("Upgrade", ui.ScrollRect);
    }
}
