/*
 * Turns one happening in the game into the analytics records that belong to it, and raises them at
 * once through the service it extends. Nothing here changes the profile: balances are only
 * reported, so callers must have paid or charged the cash before they call. The other part of the
 * class handles finished events.
 */
using System.Collections.Generic;
using FOZ.Analytics.Events;
using JUXFramework;
using JUXFramework.Analytics;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>Events of the game that make several records, or need some working out.</summary>
public static partial class AnalyticsExtensions
{
    /// <summary>The name of the game's one currency.</summary>
    public const string Currency = "Cash";

    public static AnalyticLoadContext StartGameMode(this AnalyticsService analytics, IGameMode mode) =>
        new(analytics, mode);

    public static void RaiseSell(
        this AnalyticsService analytics,
        IPurchasable purchasable,
        string itemKey,
        int sellValue,
        long profileCash
    )
    {
        // A sale counts both as income and as a sale, with the same value and balance in both
        // records.
        analytics.Raise(new EarnCurrency(sellValue, profileCash, Currency));
        analytics.Raise(new InGameSell(purchasable, itemKey, sellValue, profileCash));
    }

    public static void RaiseMysterBox(this AnalyticsService analytics, IReward reward, string boxType, long profileCash)
    {
        // Other rewards have a value too, but only cash counts as earned currency.
        if (reward is MysteryBox.CashReward)
            analytics.Raise(new EarnCurrency(reward.Value, profileCash, Currency));
        analytics.Raise(new MysteryBoxOpened(reward, boxType));
    }

    /// <summary>Records the end of the profile's current career.</summary>
    /// <param name="player">Null when the truck of the career has been sold.</param>
    public static void RaiseCareerCompletion(
        this AnalyticsService analytics,
        Profile profile,
        CompetitorData? player,
        int champReward,
        bool willUnlockNext
    )
    {
        // Without a current career the key is empty, as LevelUp takes a string that isn't null.
        if (willUnlockNext)
            analytics.Raise(new LevelUp(profile.CurrentCareer?.Info.Key ?? ""));
        if (champReward > 0)
            analytics.Raise(new EarnCurrency(champReward, profile.Cash, Currency));
        // Raised in every case, even with no reward and no player. It reads CurrentCareer, so call
        // this before the profile moves on to another career.
        analytics.Raise(new CareerComplete(profile.CurrentCareer, player, champReward));
    }

    public static void RaiseTruckUpgraded(
        this AnalyticsService analytics,
        IEnumerable<ModifiedPart>? modifiedParts,
        Profile profile
    )
    {
        // A null list counts as empty and raises nothing.
        foreach (ModifiedPart change in modifiedParts ?? [])
            analytics.Raise(new TruckUpgraded(change, profile));
    }

    public static void RaiseTruckAdjustments(
        this AnalyticsService analytics,
        IEnumerable<KeyValuePair<PartData, IAdjustable>> adjustments,
        Profile profile
    )
    {
        // The part in the key isn't needed, since the setting itself knows the type of part it
        // affects.
        foreach (var (_, setting) in adjustments)
            analytics.Raise(new TruckAdjusted(setting, profile));
    }

    public static void RaiseDecalsRemoved(this AnalyticsService analytics, IEnumerable<DecalPlacement> decals)
    {
        // One record per placement, so a decal used twice is reported twice.
        foreach (DecalPlacement decal in decals)
            analytics.Raise(new DecalRemoved(decal.Info.Key));
    }
}
