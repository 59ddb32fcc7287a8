/*
 * Builds the screen on which a player sees an offer for a truck. Build creates the offer box, the
 * space for the advert panel and the buttons, and stores them in the UI object, from which
 * SellTruckMenu takes them. The texts for name, offer and price start out empty here and are
 * written by the menu.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Its menu is a popup, but comes without the frosted glass, so that the player gets a last look at the truck.
/// </summary>
internal sealed class SellTruckTemplate() : ScreenTemplate<SellTruckMenuUI>(SellTruckMenu.AssetPath)
{
    /// <summary>
    /// The menu's constructor sets the price to 0, so the sample has to set 11,250 afterwards.
    /// </summary>
    public override IMenu Sample()
    {
        var menu = new SellTruckMenu(adsRemoved: true, "Mulekick", Nobody<SellTruckMenu.IListener>());
        menu.SetOfferPrice(11_250);
        return menu;
    }

    protected override void Build(RectPlacement screen, SellTruckMenuUI ui)
    {
        screen.Shade(TextAlign.Top, 360f);
        screen.Header("menu_sell_truck");

        var offer = screen.Box("Offer", 4f, leans: true).At(TextAlign.TopRight, Theme.Margin, 88f, 760f, 340f);
        ui.TopOfferContainer = offer.Piece("Top").Sized(0f, 90f);
        ui.TruckName = ui.TopOfferContainer.Heading("", 76f);
        ui.TruckName.Plain = true;
        ui.OfferText = offer.Label("", 42f, color: ThemeColors.Quiet).Sized(0f, 54f);
        ui.BottomOfferContainer = offer.Column("Bottom");
        ui.Price = ui.BottomOfferContainer.Price(116f);
        // Sits on the offer box and not on the whole screen, so a new offer moves only what lies
        // in the box.
        ui.OfferAnimator = offer.SceneObject.AddComponent<StateAnimator>();
        ui.OfferAnimator.Plan = NewOffer();

        ui.AdPanelContainer = screen
            .Piece("Next offer")
            .At(TextAlign.BottomRight, Theme.Margin - 20f, 220f, 620f, 190f);
        ui.SellButton = screen.MainButton("Sell");
        var footer = screen.Footer();
        ui.BackButton = footer.Back();
        footer.SelectHint();
        ui.SceneObject.AddComponent<StateAnimator>().Plan = ThemeMotions.Popup(fadesIn: false);
    }

    /// <summary>
    /// A plan of two states: it rests until the trigger comes, then plays a punch on "Bottom", the
    /// name Build gives to the column that holds the price.
    /// </summary>
    private static StatePlan NewOffer() =>
        new(
            "Offer",
            [new(SellTruckMenu.NewOfferTrigger, ParameterKind.Trigger)],
            new MotionLayer(new MotionState("Rest"), new MotionState("New", ThemeMotions.Punch("Bottom", 0.25f, 1.15f)))
            {
                Transitions = [new(null, "New", Conditions: new MotionCondition(SellTruckMenu.NewOfferTrigger))],
            }
        );
}
