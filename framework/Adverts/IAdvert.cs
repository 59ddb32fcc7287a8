using System;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Shows adverts, where a platform has them. A listener always hears exactly one outcome.</summary>
public interface IAdvert
{
    bool CanShowInterstitial { get; }

    /// <summary>Whether the platform has reward adverts. If not, screens offer no adverts at all.</summary>
    bool IsRewardAdsSupported { get; }

    /// <summary>Whether reward adverts are supported and one is ready now.</summary>
    bool CanShowRewardAd { get; }

    void ShowInterstitial(IAdvertInterstitialAdListener listener);

    /// <summary>Ends when an advert is ready or the time is up.</summary>
    Task WaitForRewardAd(TimeSpan timeout);

    /// <summary>Ends when the advert has closed.</summary>
    Task ShowRewardAd(IAdvertRewardAdListener listener);

    /// <returns>Whether an advert was shown. If none was ready in time, the listener isn't called.</returns>
    Task<bool> WaitForAndShowRewardAd(IAdvertRewardAdListener listener, TimeSpan timeout);
}
