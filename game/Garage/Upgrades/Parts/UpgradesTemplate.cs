/*
 * Builds the widgets of the part shop and makes a sample menu to show them with. Build fills the
 * UpgradesUI fields that Upgrades later writes to and listens on. Sample makes the calls that
 * otherwise fall to the menu's user, since the menu does not describe its selection by itself.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class UpgradesTemplate() : ScreenTemplate<UpgradesUI>(Upgrades.AssetPath)
{
    public override IMenu Sample()
    {
        Truck truck = ShopSamples.Truck();
        var offers = new PartOffers(truck, typeof(BlockData), typeof(BlockData), new Seed(3));
        // The same index is given to SetScrollPosition below, so that the details describe the
        // selected entry. It must hold a part, not the null entry.
        PartData shown = offers.Parts[1]!;
        var menu = new Upgrades(
            offers.Describe(null, new DecalTextureCache()),
            truck.Block!.Info.GetStat(),
            null,
            Nobody<Upgrades.IListener>()
        );
        menu.SetScrollPosition(1, immediate: true);
        menu.UpdateInfo(shown, shown.Info.GetStat(), shown.Wear, null);
        menu.SetCurrentPurchaseable(true, updateButtons: true);
        return menu;
    }

    protected override void Build(RectPlacement screen, UpgradesUI ui)
    {
        // UpdateInfo picks among these three for wear, and between good and bad for the stat
        // change.
        ui.goodColour = ThemeColors.Good;
        ui.neutralColour = ThemeColors.Cash;
        ui.badColour = ThemeColors.Bad;
        screen.Shelf(ui);
        ui.title = screen.Header().Title;

        var details = screen.Details();
        ui.infoGroup = details.SceneObject.AddComponent<UiGroup>();
        ui.partName = details.Heading("", 72f).Sized(0f, 84f);
        ui.description = details.Label("", 38f, color: ThemeColors.Quiet);
        ui.leftStatValue = details.Fact("upgrades_change", 42f).Value;
        ui.wear = details.Fact("repairs_wear", 42f).Value;
        details.Rule();
        var state = details.Row("State").Aligned(TextAlign.Left).Sized(0f, 92f);
        // Price, owned and equipped share one row because Upgrades shows at most one of them at a
        // time.
        ui.price = state.Price(84f);
        ui.ownText = state.Badge(ThemeColors.Text, 46f);
        ui.equippedText = state.Badge(ThemeColors.Good, 46f);
        ui.obstacle = details.Label("", 36f, color: ThemeColors.Cash).Hidden();

        ui.buyButton = screen.Deed("Buy", ui.Scroll).HeldBack(ui.partName, ui.price);
        ui.installButton = screen.Deed("Install", ui.Scroll);
        ui.repairButton = screen.Deed("Repair", ui.Scroll).HeldBack(); // "Buy" was here a moment ago
    }
}
