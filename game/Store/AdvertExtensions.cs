using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public static class AdvertExtensions
{
    /// <summary>
    /// Tells a screen whether an advert is ready, and again once one is, unless the screen has gone by then.
    /// </summary>
    public static async Task ShowAvailability(this IAdvert adverts, IMenu screen, Action<bool> setAvailable)
    {
        if (screen.IsDestroyed)
            return;
        setAvailable(adverts.CanShowRewardAd);
        await Wait.Until(() => adverts.CanShowRewardAd || screen.IsDestroyed);
        if (!screen.IsDestroyed)
            setAvailable(true);
    }
}
