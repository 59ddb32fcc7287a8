using EngineLayer;
using JUXFramework;
using static JUXFramework.RectTransformAnchor;
using static FOZ.TextBoxMode;

namespace FOZ.Phases.Tutorial;

/// <summary>The yard, locked until it has been explained.</summary>
public class BarnFind : TruckPurchaseYard, SkipTutorialMenu.IListener
{
    private readonly TutorialGuide guide = new();

    public BarnFind(Truck[] purchasableTrucks, OfflineTimedEvent timedEvent, IPhaseData data, IListener actions, IPhaseOwner owner,
        ILoadedTruckData? preloadedTruck) : base(purchasableTrucks, timedEvent, isTutorial: true, firstTimePurchase: true,
        startPurchaseImmediately: false, canExit: false, garageWasUpgraded: false, data, actions, owner, preloadedTruck)
    {
        EnableShopping(false);
        guide.Explain("tutorial_barn_find_explanation", Top, Mini, 1.5f);
        guide.Explain("tutorial_barn_find_arrows", Top, Mini, 1.5f, () => guide.Ping(truckSwapArrows.PingArrows()));
        guide.Explain("tutorial_barn_find_buy", Top, Mini, 1.5f, () => guide.Ping(yardTrucksMenu.PingBuy()), then: () =>
        {
            EnableShopping(true);
            yardTrucksMenu.HighlightBuyButton();
        });
        guide.NextDialog();
    }

    public void OnSkipTutorial() => End(new SkippedTutorial());

    public override void OnShow()
    {
        base.OnShow();
        guide.Show(true);
    }

    public override void OnHide()
    {
        base.OnHide();
        guide.Show(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        guide.Destroy();
    }

    private void EnableShopping(bool enabled)
    {
        yardTrucksMenu.SetInteractable(enabled); // its dots lead to other trucks too
        yardTrucksMenu.EnableBuy(enabled);
        truckSwapArrows.EnableLeft(enabled);
        truckSwapArrows.EnableRight(enabled);
    }
}
