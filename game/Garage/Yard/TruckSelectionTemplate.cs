/*
 * Lays out the yard's screen in code and stores in TrucksUI the parts that TruckSelection drives.
 * AssetPath ties the two together. Build has to run before TruckSelection's constructor, which
 * reads these parts at once. Sample makes a filled screen by the same calls that an owner would
 * use.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class TruckSelectionTemplate() : ScreenTemplate<TrucksUI>(TruckSelection.AssetPath)
{
    public override IMenu Sample()
    {
        Truck[] stock = TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: false);
        Truck[] trucks = [.. stock, .. stock, .. stock, .. TruckGenerator.CreateProTrucks([])]; // no yard has more
        var menu = new TruckSelection(
            Nobody<TruckSelection.IListener>(),
            trucks,
            new BubbleSelect.BubbleStyling(tint: Colors.orange),
            isSubbed: false
        );
        menu.OfferExitAndOptions();
        menu.SetTruckPrice(14_350);
        menu.SetTruckIndex(1);
        // Build leaves the delivery row hidden, so without this the time set next would not be
        // seen.
        menu.EnableTimer(true);
        menu.UpdateTimer(new TimeSpan(2, 41, 7));
        return menu;
    }

    protected override void Build(RectPlacement screen, TrucksUI ui)
    {
        screen.Shade(TextAlign.Top, 360f);
        screen.Shade(TextAlign.Bottom, 360f);
        screen.Header("menu_truck_yard");

        // TruckSelection.EnableTimer reaches this row as the timer's parent. Wrapping the timer in
        // another element would make it switch that one instead and leave the row hidden.
        var delivery = screen
            .Row("Delivery", 18f)
            .Aligned(TextAlign.Left)
            .At(TextAlign.TopLeft, Theme.Margin + 44f, 250f, 900f, 60f)
            .Hidden();
        delivery.Icon(Icon.Clock, 42f);
        ui.DeliveryText = delivery.Label("", 40f).OneLine();
        ui.Timer = delivery.Heading("", 52f).Sized(142f, 60f);
        ui.TimerUnderline = ui.Timer.Rect.Image("Underline").Along(TextAlign.Bottom, 3f);
        // Kept in the UI because TruckSelection gives the underline this colour for subscribers,
        // to match the badge.
        ui.SubColour = ThemeColors.Cash;
        ui.SubText = delivery.Badge(ui.SubColour);
        ui.SubArea = ui.SubText.Placement.Parent!.SceneObject;

        ui.AdPanelContainer = screen.Piece("Advert").At(TextAlign.TopLeft, Theme.Margin, 350f, 620f, 190f);
        // The group is the container's own object, so hiding it also hides the advert panel that
        // TruckSelection puts inside.
        ui.RewardAdGroup = ui.AdPanelContainer.SceneObject;
        ui.LoadingIcon = screen.Spinner(140f).Hidden().SceneObject;
        ui.Bubbles = screen.Dots().At(TextAlign.Bottom, 0f, 80f, 800f, 48f);

        var tag = screen
            .Column("Price tag", padding: new Edges(44f, 0f))
            .Fitted(width: true)
            .At(TextAlign.BottomRight, Theme.Margin, 212f, 0f, 0f);
        tag.Panel("Plate", leans: true).Loose();
        ui.Price = tag.Price(116f);
        // The price must have been made by now, since the button is given it here.
        ui.BuyButton = screen.MainButton("Buy").HeldBack(ui.Price);
        var footer = screen.Footer();
        ui.BackButton = footer.Back();
        ui.OptionsButton = footer.HintButton("menu_options", ActionableType.Options, EngineLayer.Key.Tab);
        ui.OptionsButton.SceneObject.SetActive(false);
        footer.SelectHint();
    }
}
