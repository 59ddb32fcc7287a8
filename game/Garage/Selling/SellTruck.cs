/*
 * Leads the player from the offers for one truck to its sale. SellTruckMenu shows the current
 * offer, and NextOffer replaces it, with an advert first where one is needed. Selling hides the
 * menu, warns about a career in progress if there is one, and then asks for confirmation at a
 * fixed price. Only the confirmation dialog's Sell changes the profile. The phase ends with Back,
 * SoldTruck or SwappedTruck, which tells the owner what happened.
 */
using System;
using System.Collections;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Shows what buyers offer for the selected truck, and sells it.</summary>
public class SellTruck
    : GaragePhase,
        SellTruckConfirmationDialog.IListener,
        SellTruckMenu.IListener,
        IAdvertRewardAdListener,
        AdvertsOfflinePopup.IListener,
        AdvertErrorPopup.IListener,
        SellTruckCareerCancellationDialog.IListener,
        TruckSwap.IListener
{
    private const string RewardAdPlacement = "truck_refresh";

    private readonly Truck truck;
    private readonly TruckSellOffers offers;
    private readonly bool hasCareerProgress;
    private readonly Func<long, int>? priceOfNextTruck;
    private readonly IListener listener;
    private readonly TruckSwap? truckSwapArrows;
    private readonly SellTruckMenu sellTruckMenu;
    private int cachedOfferPrice; // the price in the question, which the player then gets
    private SellTruckConfirmationDialog? sellTruckConfirmationDialog;
    private SellTruckCareerCancellationDialog? careerCancelDialog;
    private AdvertsOfflinePopup? adsOfflineDialog;
    private AdvertErrorPopup? errorDialog;

    /// <param name="hasCareerProgress">Whether the truck has begun a career, which would end with the sale.</param>
    /// <param name="priceOfNextTruck">
    /// For the last truck: returns the least that another one costs, for the cash that the player has then.
    /// </param>
    public SellTruck(
        Truck truck,
        bool hasCareerProgress,
        TruckSellOffers offers,
        Func<long, int>? priceOfNextTruck,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(data, owner)
    {
        this.truck = truck;
        this.offers = offers;
        this.hasCareerProgress = hasCareerProgress;
        this.priceOfNextTruck = priceOfNextTruck;
        this.listener = listener;
        // With a single truck there is nothing to swap to, so the field stays null and its uses
        // must allow for that.
        if (profile.Trucks.Count > 1)
            truckSwapArrows = new TruckSwap(this, verticalOffset: 0f);
        sellTruckMenu = new SellTruckMenu(Store.IsAdsRemoved || !Adverts.CanShowInterstitial, truck.TruckName, this);
        truckSwapArrows?.SetActive(true);
        ShowOffers();
    }

    public interface IListener
    {
        /// <summary>
        /// Called after a sale. The profile has the money and no longer the truck, but none of it is saved yet.
        /// </summary>
        /// <param name="index">The slot that the truck stood in.</param>
        void OnTruckSold(Truck truck, int index);

        void OnNextOfferSelected();
        void OnSwapTruck(int index);
    }

    /// <summary>
    /// Worked out anew on each read, so the answer can change while NextOffer is waiting.
    /// </summary>
    private bool NeedsAdvert => !Store.IsAdsRemoved && Adverts.IsRewardAdsSupported;

    public void OnLeft() => StepTruck(1);

    public void OnRight() => StepTruck(-1);

    public async Task NextOffer()
    {
        if (NeedsAdvert)
            await Adverts.WaitForRewardAd(TimeSpan.FromSeconds(3));
        // The phase may have been destroyed during the wait, and the menu with it.
        if (sellTruckMenu.IsDestroyed)
            return;

        // An advert that is ready is shown, and the offer then comes through OnReward. If none is
        // needed, or none is ready although the network is reachable, the next offer is free. Only
        // a player who is offline and needs an advert gets the popup.
        if (NeedsAdvert && Adverts.CanShowRewardAd)
            await Adverts.ShowRewardAd(this);
        else if (!NeedsAdvert || Desktop.IsNetworkReachable)
            TakeNextOffer();
        else
            _ = (adsOfflineDialog ??= new AdvertsOfflinePopup(this)).Show();
        // Reached after each of the three branches, so it reports the request and not that the
        // offer has changed.
        listener.OnNextOfferSelected();
    }

    public void OnReward(bool success)
    {
        if (success)
            TakeNextOffer();
        else
            (errorDialog = new AdvertErrorPopup(this)).Show();
        if (!Adverts.IsRewardAdsSupported)
            sellTruckMenu.SetAdsAvailable(false);
        Analytics.Raise(new RewardAd(RewardAdPlacement, success));
    }

    public void OnCancelled() =>
        AsyncErrorHandling.WrapErrors(Adverts.ShowAvailability(sellTruckMenu, sellTruckMenu.SetAdsAvailable));

    public void ConfirmSell()
    {
        // Accepting the end of the career sells nothing yet. The question about the price still
        // follows.
        careerCancelDialog.SafeDestroy();
        ShowConfirmation();
    }

    public override void OnShow()
    {
        truckSwapArrows?.SetActive(true);
        // A question that was open when the phase was hidden comes back in place of the offers.
        if (sellTruckConfirmationDialog == null)
            ShowOffers();
        else
            sellTruckConfirmationDialog.Show();
        sellTruckMenu.ShowAdsPanel(NeedsAdvert);
    }

    public override void OnHide()
    {
        truckSwapArrows?.SetActive(false);
        sellTruckMenu.SetActive(false);
        if (sellTruckConfirmationDialog != null)
            sellTruckConfirmationDialog.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        truckSwapArrows.SafeDestroy();
        sellTruckConfirmationDialog.SafeDestroy();
        careerCancelDialog.SafeDestroy();
        sellTruckMenu.Destroy();
        errorDialog.SafeDestroy();
        adsOfflineDialog.SafeDestroy();
    }

    /// <summary>
    /// Explicit, because the nested class Back already takes the name.
    /// </summary>
    Task SellTruckMenu.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    /// <summary>
    /// Both the menu and the confirmation dialog have a Sell in their listeners. This one only
    /// starts the questions, and the dialog's carries out the sale.
    /// </summary>
    void SellTruckMenu.IListener.Sell()
    {
        truckSwapArrows?.SetActive(false);
        StartCoroutine(AskWhetherToSell());
    }

    void SellTruckCareerCancellationDialog.IListener.Cancel()
    {
        careerCancelDialog.SafeDestroy();
        truckSwapArrows?.SetActive(true);
        ShowOffers();
    }

    void SellTruckConfirmationDialog.IListener.Cancel()
    {
        truckSwapArrows?.SetActive(true);
        StartCoroutine(ReturnToOffers(sellTruckConfirmationDialog!));
    }

    void SellTruckConfirmationDialog.IListener.Sell()
    {
        // The slot must be read before Remove, after which the truck is no longer in the list.
        int slot = profile.Trucks.IndexOf(truck);
        // Pays the price that the question showed, not whatever the offers hold by now.
        profile.AddCash((Cash)cachedOfferPrice);
        profile.Remove(truck);
        listener.OnTruckSold(truck, slot);
        ThemeSounds.Play(ThemeSounds.Buy);
        profile.Statistics.AddSoldTruck();
        Achievements.CheckTakeMeToYourDealer(profile.Statistics.TrucksSold);
        Analytics.RaiseSell(truck, truck.Info.Key, cachedOfferPrice, profile.Cash);
        // Comes after AddSoldTruck, so that the new count is saved.
        database.SaveStatistics();
        End(new SoldTruck());
    }

    /// <summary>
    /// A new error popup is made for each failure, so the old one can go. The offline popup below
    /// is kept for the next time and only hidden.
    /// </summary>
    void AdvertErrorPopup.IListener.OnContinue(PopupDialog sender) => sender.Destroy();

    void AdvertsOfflinePopup.IListener.OnContinue(PopupDialog sender) => sender.Hide();

    private void StepTruck(int step)
    {
        // PosMod wraps round both ends: with three trucks, 2 + 1 gives 0 and 0 - 1 gives 2. If the
        // result is the same truck, nothing is swapped.
        int selected = profile.Trucks.SelectedIndex,
            next = Maths.PosMod(selected + step, profile.Trucks.Count);
        if (next == selected)
            return;
        // The listener comes before End, because SwappedTruck tells the owner that another truck
        // is already selected.
        listener.OnSwapTruck(next);
        End(new SwappedTruck());
    }

    private void ShowOffers()
    {
        sellTruckMenu.Show();
        sellTruckMenu.SetOfferPrice(offers.GetCurrentOffer());
        if (NeedsAdvert && !Desktop.IsNetworkReachable)
            sellTruckMenu.SetOffline();
    }

    private void TakeNextOffer()
    {
        offers.NextOffer();
        sellTruckMenu.SetOfferPrice(offers.GetCurrentOffer());
    }

    private void ShowConfirmation()
    {
        // Fixed before the dialog is built, so that the question, the sum for the next truck and
        // the payment agree. With 1000 in cash and an offer of 500, priceOfNextTruck gets 1500.
        cachedOfferPrice = offers.GetCurrentOffer();
        sellTruckConfirmationDialog.SafeDestroy();
        sellTruckConfirmationDialog = new SellTruckConfirmationDialog(
            truck.TruckName,
            cachedOfferPrice,
            priceOfNextTruck?.Invoke(profile.Cash + cachedOfferPrice),
            this
        );
        sellTruckConfirmationDialog.Show();
    }

    private IEnumerator AskWhetherToSell()
    {
        // Waits for the menu to hide before a dialog opens.
        yield return sellTruckMenu.Hide();
        if (!hasCareerProgress)
        {
            ShowConfirmation();
            yield break;
        }
        careerCancelDialog.SafeDestroy();
        careerCancelDialog = new SellTruckCareerCancellationDialog(this);
        careerCancelDialog.Show();
    }

    private IEnumerator ReturnToOffers(SellTruckConfirmationDialog question)
    {
        // The dialog comes as a parameter, so the one that was hidden is destroyed even if the
        // field holds another by then.
        yield return question.Hide();
        question.Destroy();
        ShowOffers();
    }

    public sealed class Back : PhaseData;

    public sealed class SoldTruck : PhaseData;

    /// <summary>The record for when the garage has already selected another truck.</summary>
    public sealed class SwappedTruck : PhaseData;
}
