/*
 * Shows one advert at a time and turns its outcome into a call on the listener. Both kinds pass
 * through Show, whose isShowing flag keeps IsReady false until the platform's task ends.
 * Interstitials also keep a cooldown, which reward adverts ignore.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.IoC;

namespace JUXFramework;

/// <param name="platform">The advertising service, or null where there are no adverts.</param>
public sealed class Advert(IAdvertPlatform? platform) : IAdvert
{
    private bool isShowing;
    /// <summary>
    /// In seconds of Clock.RealTime. With a cooldown of 60, an interstitial that ends at 100 holds
    /// back the next until 160; a failed one leaves this unchanged.
    /// </summary>
    private double nextInterstitial;

    public bool CanShowInterstitial => IsReady && Clock.RealTime >= nextInterstitial;
    public bool IsRewardAdsSupported => platform is not null;
    public bool CanShowRewardAd => IsReady;

    private bool IsReady => !isShowing && platform is { IsReady: true };

    public void ShowInterstitial(IAdvertInterstitialAdListener listener) =>
        AsyncErrorHandling.WrapErrors(RunInterstitial(listener));

    public async Task WaitForRewardAd(TimeSpan timeout)
    {
        double end = Clock.RealTime + timeout.TotalSeconds;
        // Looks once a frame. Without a platform it ends at once, as waiting could not help.
        while (IsRewardAdsSupported && !CanShowRewardAd && Clock.RealTime < end)
            await MainThread.NextFrame();
    }

    public async Task ShowRewardAd(IAdvertRewardAdListener listener)
    {
        var outcome = CanShowRewardAd ? await Show(isRewarded: true) : IAdvertPlatform.Outcome.Failed;
        // Failed, which also stands for nothing being ready, reaches the listener as
        // OnReward(false), not as a cancellation.
        if (outcome == IAdvertPlatform.Outcome.Skipped)
            listener.OnCancelled();
        else
            listener.OnReward(outcome == IAdvertPlatform.Outcome.Watched);
    }

    public async Task<bool> WaitForAndShowRewardAd(IAdvertRewardAdListener listener, TimeSpan timeout)
    {
        await WaitForRewardAd(timeout);
        // The wait ends the same way on success and on timeout, so readiness is checked again.
        if (!CanShowRewardAd)
            return false;
        await ShowRewardAd(listener);
        return true;
    }

    private async Task RunInterstitial(IAdvertInterstitialAdListener listener)
    {
        if (!CanShowInterstitial || await Show(isRewarded: false) == IAdvertPlatform.Outcome.Failed)
        {
            listener.OnAdFailed();
            return;
        }
        if (Context.Current.IsBound<IRemoteConfigAdvertZorvAds>())
            nextInterstitial =
                Clock.RealTime + Context.Current.Get<IRemoteConfigAdvertZorvAds>().ZorvAdsInterstitialCooldown;
        listener.OnAdClosed();
    }

    private async Task<IAdvertPlatform.Outcome> Show(bool isRewarded)
    {
        // Callers check readiness first, which also rules out a null platform. The finally block
        // clears the flag even if the platform throws; otherwise no advert could follow.
        isShowing = true;
        try
        {
            return await platform!.Show(isRewarded);
        }
        finally
        {
            isShowing = false;
        }
    }
}
