/*
 * Keeps the stock of the yard up to date. UpdateTimer starts a countdown, and when that runs out
 * the player is told by a popup, whose OnContinue ends the phase. A reward for an advert ends it
 * at once through OnReward. Both ways end with RefreshTruckData, and the countdown belongs to a
 * token that the next UpdateTimer or OnDestroy cancels.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

// New trucks come at fixed times of day, or for an advert. The yard then ends, and is opened again with them.
public partial class TruckPurchaseYard
{
    private const string RewardAdPlacement = "truck_refresh";

    private CancellationTokenSource? countdownCancellation;
    private bool isStockRenewed;

    public void UpdateTimer(OfflineTimedEvent timedEvent)
    {
        // Stops the running countdown first, so that two never drive the same timer. This happens
        // even when no timer may be shown.
        countdownCancellation?.Cancel();
        if (!canShowTimer)
            return;
        countdownCancellation = new CancellationTokenSource();
        AsyncErrorHandling.WrapErrors(StartCountdown(timedEvent, countdownCancellation.Token));
    }

    public Task OnAdRefresh() => Adverts.WaitForAndShowRewardAd(this, TimeSpan.FromSeconds(3));

    public void OnContinue(PopupDialog sender)
    {
        sender.Hide();
        End(new RefreshTruckData(forcedRefresh: false, forceReloadGarageOnEnd));
    }

    public void OnReward(bool success)
    {
        // The advert can end after a purchase has begun or the phase was cancelled. Ending the
        // phase then would take away the truck being paid for, so only the analytics event is
        // raised.
        if (success && !isPurchasing && !CancellationToken.IsCancellationRequested)
        {
            End(new RefreshTruckData(forcedRefresh: true, forceReloadGarageOnEnd));
            listener.OnTrucksRefreshed();
        }
        Analytics.Raise(new RewardAd(RewardAdPlacement, success));
    }

    public void OnCancelled() => AsyncErrorHandling.WrapErrors(RefreshAdAvailability());

    private async Task StartCountdown(OfflineTimedEvent timedEvent, CancellationToken token)
    {
        await MainThread.NextFrame(); // the countdown before this one hides the timer as it ends
        // Another UpdateTimer or OnDestroy may have cancelled this countdown during the frame, and
        // the timer must not be switched on for it.
        if (token.IsCancellationRequested)
            return;
        yardTrucksMenu.EnableTimer(true);
        await timedEvent.Countdown(yardTrucksMenu.UpdateTimer, HideTimer, OnStockRenewed, token);
    }

    private void HideTimer()
    {
        // The countdown can end after OnDestroy has destroyed the menu.
        if (!yardTrucksMenu.IsDestroyed)
            yardTrucksMenu.EnableTimer(false);
    }

    private void OnStockRenewed()
    {
        // Stays set until the phase ends, so ShowBrowsing brings up the popup each time the player
        // returns to browsing.
        isStockRenewed = true;
        listener.OnTrucksRefreshed();
        if (isBrowsing && !isPurchasing)
            truckRefreshNotification.Show(); // otherwise it appears once the player is back
    }

    private Task RefreshAdAvailability() => Adverts.ShowAvailability(yardTrucksMenu, yardTrucksMenu.SetAdsAvailable);
}
