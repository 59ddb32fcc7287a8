/*
 * Hears from Advert how an interstitial ended; a failure starts no cooldown.
 */
namespace JUXFramework;

public interface IAdvertInterstitialAdListener
{
    void OnAdClosed();
    void OnAdFailed();
}
