/*
 * Draws two buttons, one for an interstitial and one for a reward advert, and passes itself as the
 * listener. The listener methods are empty, so the outcome of an advert changes nothing in this
 * mode.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>
/// For developers: shows adverts from the quick overlay. Where the platform has none, a stand-in plays their part.
/// </summary>
public sealed class GameModeAdTest : GameGlobalsGameModePhase, IAdvertInterstitialAdListener, IAdvertRewardAdListener
{
    private readonly Advert standIn = new(new StandInAdvertPlatform());

    /// <summary>
    /// Chosen anew at each use. Support for reward adverts decides for interstitials as well.
    /// </summary>
    private IAdvert Adverts => Global.Adverts.IsRewardAdsSupported ? Global.Adverts : standIn;

    public override void Open()
    {
        base.Open();
        QUI.Show();
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (QUI.Button("Show interstitial"))
            Adverts.ShowInterstitial(this);
        // OnQUI can't await the advert, so the wrapper takes over the task and its errors.
        if (QUI.Button("show reward"))
            AsyncErrorHandling.WrapErrors(Adverts.ShowRewardAd(this));
    }

    public override void OnEnd(IPhase sender, IData data) =>
        throw new NotImplementedException("This mode has no phases.");

    public override void OnData(IPhase sender, IData data) =>
        throw new NotImplementedException("This mode has no phases.");

    public void OnAdClosed() { }

    public void OnAdFailed() { }

    public void OnReward(bool success) { }

    public void OnCancelled() { }
}
