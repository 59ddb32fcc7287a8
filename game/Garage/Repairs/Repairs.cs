/*
 * Runs one repair from the menu to the payment. The constructor hands the wearable parts to a
 * RepairManager and opens a RepairMenu, which reports back to this phase. Cash goes through Repair
 * and CompleteTransaction, an advert through AdRepair and OnReward, and both ways meet in
 * RepairParts. That method repairs, raises the analytics event, calls OnRepair and then tells the
 * listener. A subclass can override OnRepair to put off the end of the phase, which otherwise
 * comes at once.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Takes the wear off some parts of a truck, for cash or for an advert.</summary>
public class Repairs : GaragePhase, RepairMenu.IListener, IAdvertRewardAdListener, AdvertErrorPopup.IListener
{
    private const string RewardAdPlacement = "repair_free";

    protected readonly RepairManager repairManager;
    protected readonly RepairMenu repairMenu;

    private readonly IListener listener;
    private readonly Truck truck;
    private AdvertErrorPopup? errorDialog;

    /// <param name="repairDiscount">The share of the price that is taken off.</param>
    public Repairs(
        PartData[] parts,
        float repairDiscount,
        Truck truck,
        string garageName,
        bool isTutorial,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        this.listener = listener;
        this.truck = truck;
        repairManager = new RepairManager(
            parts.Where(static part => part is IWearable),
            truck,
            profile,
            repairDiscount,
            limitByPlayerCash: true
        );
        repairMenu = new RepairMenu(repairManager, truck.TruckName, garageName, isTutorial, this);
        repairMenu.SetAdsAvailable(Adverts.IsRewardAdsSupported);
        OfferAdvert();
        repairMenu.SetActive(true);
    }

    public Task Cancel() => OnCancel();

    // The click doesn't wait for the store, which may have something to say that must be answered.
    public virtual Task Repair()
    {
        // The advert is withdrawn while the purchase runs, so that the same repair isn't also
        // started that way. OfferAdvert brings it back if the transaction fails.
        repairMenu.EnableAdRepair(false);
        // The price is fixed here, and CompleteTransaction books this same figure instead of
        // asking the manager again.
        AsyncErrorHandling.WrapErrors(Purchase(new CashPurchaseData(repairManager.TotalDiscountedRepairCost)));
        return Task.CompletedTask;
    }

    public virtual Task AdRepair() => Adverts.WaitForAndShowRewardAd(this, TimeSpan.FromSeconds(3));

    public virtual void OnReward(bool success)
    {
        // Without the reward the parts stay worn and the phase goes on. The event below is raised
        // either way.
        if (success)
            RepairParts(byAdvert: true);
        else
            (errorDialog = new AdvertErrorPopup(this)).Show();
        Analytics.Raise(new RewardAd(RewardAdPlacement, success));
    }

    public void OnCancelled() =>
        AsyncErrorHandling.WrapErrors(Adverts.ShowAvailability(repairMenu, repairMenu.SetAdsAvailable));

    public void OnContinue(PopupDialog sender) => sender.SafeDestroy();

    public override void OnShow() => repairMenu.SetActive(true);

    public override void OnHide() => repairMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        repairMenu.Destroy();
        errorDialog.SafeDestroy();
    }

    protected override void CompleteTransaction(IPurchasable product)
    {
        // Any other product repairs nothing, so the phase stays open and only the advert offer is
        // restored.
        if (product is not CashPurchaseData purchase)
        {
            OfferAdvert();
            return;
        }

        // Booked before the achievement check, which reads the new total.
        profile.Statistics.AddRepairExpenditure(purchase.Price);
        Achievements.CheckGreaseMonkey(profile.Statistics.TotalRepairExpenditure);
        RepairParts(byAdvert: false);
    }

    protected override void OnTransactionFailed(IPurchasable product) => OfferAdvert();

    /// <summary>Called when the parts have been repaired.</summary>
    protected virtual void OnRepair() => End();

    protected virtual Task OnCancel()
    {
        End();
        return Task.CompletedTask;
    }

    private void OfferAdvert() => repairMenu.EnableAdRepair(Adverts.IsRewardAdsSupported);

    private void RepairParts(bool byAdvert)
    {
        // Must be read before the repair, since the event reports the wear that the truck had
        // until then.
        float wearBefore = truck.GetOverallWear();
        repairManager.RepairAllParts();
        Analytics.Raise(new Repair(repairManager, truck, wearBefore, byAdvert, profile));
        // Unless overridden, this ends the phase before the listener hears of the repair, so the
        // truck and the manager must stay usable after End.
        OnRepair();
        listener.OnRepair(truck, repairManager.GetParts());
    }

    public interface IListener
    {
        /// <summary>Called after a repair. The listener must save the truck.</summary>
        void OnRepair(Truck truck, PartData[] partDatas);
    }
}
