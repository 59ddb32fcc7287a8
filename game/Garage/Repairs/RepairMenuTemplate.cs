/*
 * Builds the repair screen and stores the pieces that the menu works with in the fields of a
 * RepairMenuUI. Build lays out the bill from top to bottom, then the advert panel, the repair
 * button and the footer. Sample supplies a menu to try the layout with: a sample truck, a discount
 * of 0.12 and garage upgrades set to 7 and 15.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class RepairMenuTemplate() : ScreenTemplate<RepairMenuUI>(RepairMenu.AssetPath)
{
    public override IMenu Sample()
    {
        Truck truck = ShopSamples.Truck();
        // Only wearable parts go in, by the same filter that the Repairs phase uses.
        var manager = new RepairManager(
            truck.EquippedParts().Where(static part => part is IWearable),
            truck,
            Nobody<IWallet>(),
            0.12f,
            true
        );
        var menu = new RepairMenu(manager, truck.TruckName, "", isTutorial: false, Nobody<RepairMenu.IListener>());
        menu.SetGarageUpgrades(7, 15);
        return menu;
    }

    protected override void Build(RectPlacement screen, RepairMenuUI ui)
    {
        // The scales run opposite ways: a rising value turns from good to bad on the first, and
        // from quiet to good on the second.
        ui.wearGradient = new((0.2f, ThemeColors.Good), (0.5f, ThemeColors.Cash), (0.8f, ThemeColors.Bad));
        ui.toolGradient = new((0f, ThemeColors.Quiet), (0.3f, ThemeColors.Cash), (1f, ThemeColors.Good));
        screen.Shade();
        screen.Header("menu_repairs").Note.Says("repairs_note");

        var bill = ui.bill = screen.Box("Bill", 16f).At(TextAlign.TopLeft, Theme.Margin, 340f, 720f, 0f).Fitted();
        ui.repairPrecentage = bill.Fact("repairs_wear", 48f).Value;
        ui.condition = bill.Piece("Condition").Sized(0f, 30f).SceneObject.AddComponent<SegmentBar>();
        ui.condition.Slant = Theme.Slant;
        ui.condition.Segments = 25;
        ui.horsePowerChange = bill.Fact("repairs_power", 48f, ThemeColors.Good).Value;
        ui.toolText = bill.Label("", 38f, color: ThemeColors.Quiet);
        bill.Rule();
        var total = bill.Row("Total").Aligned(TextAlign.Left);
        total.Heading("", 72f).Says("repairs_total").Sized(1f, 0f, grows: true);
        ui.totalCost = total.Price(104f);

        ui.adPanelContainer = screen.Piece("Advert").At(TextAlign.BottomRight, Theme.Margin, 230f, 680f, 180f);
        // HeldBack takes the price label, so the bill has to be built before this button.
        ui.repairButton = screen.MainButton("Repair").HeldBack(ui.totalCost);
        var footer = screen.Footer();
        ui.cancelButton = footer.Back();
        ui.cancelButton.SetNavigationMode(NavigationMode.Automatic);
        footer.SelectHint();
    }
}
