namespace JUXFramework;

/// <summary>The adverts' settings in remote config.</summary>
public interface IRemoteConfigAdvertZorvAds
{
    /// <summary>Seconds from one advert that fills the screen to the next.</summary>
    int ZorvAdsInterstitialCooldown { get; }
}
