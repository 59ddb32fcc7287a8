/*
 * Runs the truck yard as a tutorial step, with shopping shut until three notes have been read. The
 * base constructor builds the yard, then this one locks it, queues the notes and starts them.
 * Going on from the last note unlocks the yard and points at the arrows and the buy button. Buying
 * itself stays with the base class.
 */
using JUXFramework;
using static FOZ.TextBoxMode;
using static JUXFramework.RectTransformAnchor;

namespace FOZ.Phases.Tutorial;

/// <summary>The yard, locked until it has been explained.</summary>
public class BarnFind : TruckPurchaseYard, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    protected override ICompanion Companion => guide;

    public BarnFind(
        Truck[] purchasableTrucks,
        OfflineTimedEvent timedEvent,
        IPhaseData data,
        IListener actions,
        IPhaseOwner owner,
        ILoadedTruckData? preloadedTruck
    )
        : base(
            purchasableTrucks,
            timedEvent,
            isTutorial: true,
            firstTimePurchase: true,
            startPurchaseImmediately: false,
            canExit: false,
            garageWasUpgraded: false,
            data,
            actions,
            owner,
            preloadedTruck
        )
    {
        EnableShopping(false);
        guide.Explain("tutorial_barn_find_explanation", BottomLeft, Mini, 1.5f);
        guide.Explain("tutorial_barn_find_arrows", BottomLeft, Mini, 1.5f);
        guide.Explain("tutorial_barn_find_buy", BottomLeft, Mini, 1.5f, then: () =>
        {
            EnableShopping(true);
            yardTrucksMenu.HighlightBuyButton();
            guide.Ping([.. truckSwapArrows.PingArrows(), .. yardTrucksMenu.PingBuy()]);
        });
        guide.NextDialog();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    // While the player types the truck's name, the back key does no more than with any other truck.
    protected override void CompleteTransaction(IPurchasable product)
    {
        // Hidden and cleared before the base call, so no note or pointer lies over what the
        // purchase shows next.
        guide.Show(false);
        guide.Ping();
        base.CompleteTransaction(product);
    }

    /// <summary>
    /// Switches buying, the menu and both arrows together, so that the player can't get ahead of
    /// the notes.
    /// </summary>
    private void EnableShopping(bool enabled)
    {
        yardTrucksMenu.SetInteractable(enabled); // its dots lead to other trucks too
        yardTrucksMenu.EnableBuy(enabled);
        truckSwapArrows.EnableLeft(enabled);
        truckSwapArrows.EnableRight(enabled);
    }
}
