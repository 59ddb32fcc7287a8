using System.Collections.Generic;
using FOZ.Analytics.Events;
using JUXFramework;
using JUXFramework.Analytics;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>Happenings of the game that make several records, or need some working out.</summary>
public static partial class AnalyticsExtensions
{
    /// <summary>The name of the game's one currency.</summary>
    public const string Currency = "Cash";

    public static AnalyticLoadContext StartGameMode(this AnalyticsService analytics, IGameMode mode) => new(analytics, mode);

    public static void RaiseSell(this AnalyticsService analytics, IPurchasable purchasable, string itemKey, int sellValue, long profileCash)
    {
        analytics.Raise(new EarnCurrency(sellValue, profileCash, Currency));
        analytics.Raise(new InGameSell(purchasable, itemKey, sellValue, profileCash));
    }

    public static void RaiseDecalsRemoved(this AnalyticsService analytics, IEnumerable<DecalPlacement> decals)
    {
        foreach (DecalPlacement decal in decals) analytics.Raise(new DecalRemoved(decal.Info.Key));
    }
}
