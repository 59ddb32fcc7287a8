/*
 * Drives the crate list screen around one piece of state, the selected crate in currentCrateType.
 * When the owned crates may have changed, UpdateBoxes gives the menu a new list, the menu reports
 * its selection to OnCrateSelected, and that resets the timer, buttons and advert panel. OpenCrate
 * checks for a truck and an advert before OnOpen creates the MysteryBoxes, whose NextCrate and
 * ContextAction results arrive in OnEnd. Adverts and the store are awaited, and the screen may be
 * gone by then, so the code checks IsDestroyed before it touches the menu again.
 */
using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using FOZ.MysteryBox;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Shows the player's crates. Ends with <see cref="Back"/>. When a prize is to be used at once, it ends without data
/// instead, and passes that request to the garage itself.
/// </summary>
public class MysteryBoxInfo
    : GaragePhase,
        MysteryBoxDetailsMenu.IListener,
        IAdvertRewardAdListener,
        MysteryboxNoTruckPopup.IListener,
        AdvertsOfflinePopup.IListener
{
    public const string RewardAdPlacement = "mysterybox_open";

    protected readonly MysteryBoxDetailsMenu mysteryBoxDetails;
    protected readonly MysteryBoxes.IListener boxListener;
    protected readonly IPhaseData phaseData;
    protected CrateInfo currentCrateType;
    /// <summary>
    /// Lets a subclass drop the advert before opening. It does not hide the advert panel, which
    /// depends on AdvertApplies and ownership alone.
    /// </summary>
    protected bool shouldShowAds = true;
    private readonly IListener listener;
    private readonly IPhaseOwner gamemodeOwner;
    private readonly OfflineTimedEvent timedEvent;
    private readonly bool canApplyDecals;
    private PopupDialog? noTruckDialog,
        adsOfflineDialog;
    /// <summary>
    /// Belongs to the latest countdown and is null until the first one starts. It is replaced, not
    /// reused, because a cancelled source can't be reset to run again.
    /// </summary>
    private CancellationTokenSource? countdownCancellation;

    /// <param name="timedEvent">Drops the free crates.</param>
    /// <param name="iapListener">Not used, because the store deals with packs itself.</param>
    public MysteryBoxInfo(
        OfflineTimedEvent timedEvent,
        bool canApplyDecals,
        IPhaseData data,
        IAPPhase.IListener iapListener,
        MysteryBoxes.IListener boxListener,
        IListener listener,
        IPhaseOwner owner,
        IPhaseOwner gamemodeOwner
    )
        : base(data, owner)
    {
        this.timedEvent = timedEvent;
        this.canApplyDecals = canApplyDecals;
        this.boxListener = boxListener;
        this.listener = listener;
        this.gamemodeOwner = gamemodeOwner;
        phaseData = data;
        // This calls the virtual CountOwned before a subclass's constructor body has run, so an
        // override must not rely on fields set there.
        CrateListItemSettings[] crates = ListCrates();
        // At least one crate must be listed, or this index throws. A crate that is AlwaysVisible
        // guarantees that even for a player who owns none.
        currentCrateType = crates[0].Crate;
        mysteryBoxDetails = new MysteryBoxDetailsMenu(crates, this, profile.IsSubbed);
        mysteryBoxDetails.SetActive(true);
        mysteryBoxDetails.MoveTo(0, immediate: true);
    }

    public interface IListener
    {
        void OnClose();
    }

    private bool IsAirFreight => currentCrateType.Key == MysteryBoxDetailsMenu.AirFreightKey;
    /// <summary>
    /// Adverts concern the air freight crate only, so for any other crate OpenCrate goes straight
    /// to OnOpen.
    /// </summary>
    private bool AdvertApplies => IsAirFreight && !Store.IsAdsRemoved && Adverts.IsRewardAdsSupported;

    public override void OnShow()
    {
        // Crates may have been gained or used while the phase was hidden, so the list is rebuilt
        // before the screen appears.
        UpdateBoxes();
        mysteryBoxDetails.SetActive(true);
        if (noTruckDialog != null)
            noTruckDialog.Show();
    }

    public override void OnHide()
    {
        mysteryBoxDetails.SetActive(false);
        if (noTruckDialog != null)
            noTruckDialog.Hide();
    }

    public override void OnDestroy()
    {
        // Cancelled before the menu is destroyed, so that a countdown which then reports its stop
        // finds its token cancelled and leaves the menu alone.
        countdownCancellation?.Cancel();
        base.OnDestroy();
        mysteryBoxDetails.Destroy();
        noTruckDialog?.Destroy();
        adsOfflineDialog?.Destroy();
        listener.OnClose();
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        // The next crate is of the type still selected. It goes directly to OnOpen, without the
        // truck and advert steps of OpenCrate.
        if (data is MysteryBoxes.NextCrate)
            OnOpen();
        if (data is not MysteryBoxes.ContextAction)
            return;
        End();
        // The request goes to gamemodeOwner, not to the owner of this phase, which only sees an
        // end without data.
        gamemodeOwner.OnEnd(this, data);
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (QUI.Button("Add AirFreight Crate"))
        {
            profile.AddCrate(Info.ByKey<CrateInfo>(MysteryBoxDetailsMenu.AirFreightKey), 1);
            UpdateBoxes();
        }
        if (!QUI.Button("Consume All Boxes"))
            return;
        foreach (CrateInfo crate in Info.ByType<CrateInfo>())
            profile.Remove(crate, profile.Crates[crate]);
        UpdateBoxes();
    }

    public void OnAirFreightCrateAdded() => UpdateBoxes();

    /// <summary>
    /// Runs for a click and also after each UpdateBoxes, so it must give the same result when
    /// called again for the same crate. It works out everything from the profile and the crate
    /// type, and starts by clearing what the previous selection left behind.
    /// </summary>
    public virtual void OnCrateSelected(CrateInfo crateType)
    {
        if (mysteryBoxDetails.IsDestroyed)
            return;
        currentCrateType = crateType;
        bool isOwned = profile.Crates[crateType] > 0;
        mysteryBoxDetails.SetCrateAvailability(isOwned);
        mysteryBoxDetails.EnableTimer(false);
        // Without this, each refresh of the list would leave one more countdown writing to the
        // same timer.
        countdownCancellation?.Cancel();

        // The order matters: a full stock of air freight crates gets no countdown, and air freight
        // never reaches the purchase case, even if it is Purchasable.
        if (IsAirFreight && profile.HasMaxAirFreightCrates())
            mysteryBoxDetails.EnableMaxedOutTimer();
        else if (IsAirFreight)
            StartCountdown();
        else if (crateType.Purchasable)
            mysteryBoxDetails.EnablePurchaseButton();
        else
            mysteryBoxDetails.DisableAllContextButtons();

        // The requirement ignores ownership, but the panel doesn't: with no air freight crate
        // owned, an advert can be required while the panel stays hidden.
        mysteryBoxDetails.SetAdRequired(shouldShowAds && AdvertApplies);
        mysteryBoxDetails.ShowAdsPanel(AdvertApplies && isOwned);
    }

    /// <summary>
    /// The truck check comes first, so nobody watches an advert for a crate that then can't be
    /// opened. After an advert, the crate is opened by OnReward and not here.
    /// </summary>
    public async Task OpenCrate()
    {
        if (profile.Trucks.Selected is null)
        {
            noTruckDialog = new MysteryboxNoTruckPopup(this);
            _ = noTruckDialog.Show();
        }
        else if (shouldShowAds && AdvertApplies)
            await ShowAdvert();
        else
            OnOpen();
    }

    public void ExtraCratesSelected() => AsyncErrorHandling.WrapErrors(OfferPacks());

    public void OnReward(bool success)
    {
        // The reward arrives after the advert, when the screen may be gone. The event below is
        // raised either way, so failed adverts are counted too.
        if (success && !mysteryBoxDetails.IsDestroyed)
            OnOpen();
        Analytics.Raise(new RewardAd(RewardAdPlacement, success));
    }

    public void OnCancelled() => AsyncErrorHandling.WrapErrors(FollowAdverts());

    public void OnContinue(PopupDialog sender) => sender.Destroy();

    Task MysteryBoxDetailsMenu.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    /// <summary>
    /// StartCrate runs first, as an argument, and its result is what the new MysteryBoxes works on.
    /// A subclass can replace this step for all three callers: OpenCrate, OnReward and OnEnd.
    /// </summary>
    protected virtual void OnOpen() =>
        _ = new MysteryBoxes(
            profile.StartCrate(currentCrateType),
            currentCrateType,
            canApplyDecals,
            phaseData,
            boxListener,
            this
        );

    /// <summary>
    /// An override changes which crates are listed and the number beside them, but not the
    /// ownership test in OnCrateSelected, which reads the profile itself.
    /// </summary>
    protected virtual int CountOwned(CrateInfo crate) => profile.Crates[crate];

    private CrateListItemSettings[] ListCrates() =>
        [
            .. Info.ByType<CrateInfo>()
                .Where(crate => crate.AlwaysVisible || CountOwned(crate) > 0)
                .Select(crate => new CrateListItemSettings(crate, CountOwned(crate), crate)),
        ];

    // The screen reports its selection again, which brings the rest up to date.
    private void UpdateBoxes()
    {
        if (!mysteryBoxDetails.IsDestroyed)
            mysteryBoxDetails.Update(ListCrates());
    }

    private void StartCountdown()
    {
        countdownCancellation = new CancellationTokenSource();
        // Kept in a local so that OnStopped tests the token of its own countdown, even after the
        // field holds the source of a newer one.
        CancellationToken token = countdownCancellation.Token;
        mysteryBoxDetails.EnableTimer(true);
        AsyncErrorHandling.WrapErrors(timedEvent.Countdown(mysteryBoxDetails.UpdateTimer, OnStopped, OnDropDue, token));

        // A countdown that this phase has given up must not write over what the screen shows now.
        void OnStopped()
        {
            if (!token.IsCancellationRequested)
                mysteryBoxDetails.EnableUnavailableTimer();
        }

        void OnDropDue()
        {
            mysteryBoxDetails.EnableWaitingTimer();
            // The new list leads back to OnCrateSelected, which starts the next countdown, or
            // shows the maxed out timer if the drop filled the stock.
            UpdateBoxes();
        }
    }

    private async Task ShowAdvert()
    {
        // Gives an advert up to three seconds to load. The player may leave meanwhile, hence the
        // check that follows.
        await Adverts.WaitForRewardAd(TimeSpan.FromSeconds(3));
        if (mysteryBoxDetails.IsDestroyed)
            return;
        if (Adverts.CanShowRewardAd)
            await Adverts.ShowRewardAd(this);
        else if (!Desktop.IsNetworkReachable)
            await (adsOfflineDialog = new AdvertsOfflinePopup(this)).Show();
    }

    private async Task FollowAdverts()
    {
        if (!mysteryBoxDetails.IsDestroyed)
            mysteryBoxDetails.SetAdsAvailable(Adverts.CanShowRewardAd);
        // Destruction of the screen also ends the wait; otherwise it would go on for as long as no
        // advert turned up.
        await Wait.Until(() => mysteryBoxDetails.IsDestroyed || Adverts.CanShowRewardAd);
        if (!mysteryBoxDetails.IsDestroyed)
            mysteryBoxDetails.SetAdsAvailable(true);
    }

    private async Task OfferPacks()
    {
        await Store.ShowIAPMenu();
        // Packs bought in the store may have added crates, and UpdateBoxes copes with a screen
        // that was closed meanwhile.
        UpdateBoxes();
    }

    public sealed class Back : PhaseData;
}
