using System;
using System.Linq;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>All single values of remote config that the game reads, each with its default.</summary>
public static class FirebaseServerPrefsPropertyExtensions
{
    private const int MinutesADay = 24 * 60;

    private static bool IsSubbed => Context.Current.Get<ISubscriptionStatus>().IsSubbed;

    // Times of day. Subscribers get new trucks and crates three times as often.
    public static TimeSpan[] GetStoreTrucksRefreshTime(this FirebaseServerPrefs prefs) =>
        IsSubbed
            ? prefs.DeserializeJsonOrDefault("event_truck_refresh_x3", TimesADay(3))
            : prefs.DeserializeJsonOrDefault("event_truck_refresh", TimesADay(1));

    public static TimeSpan[] GetCrateDropRefreshTimes(this FirebaseServerPrefs prefs) =>
        IsSubbed
            ? prefs.DeserializeJsonOrDefault("event_crate_drops_x3", TimesADay(9))
            : prefs.DeserializeJsonOrDefault("event_crate_drops", TimesADay(3));

    public static TimeSpan[] GetPartsRefreshTimes(this FirebaseServerPrefs prefs) =>
        prefs.DeserializeJsonOrDefault("event_parts_refresh", TimesADay(3));

    public static TimeSpan[] GetTruckOfferRefreshTimes(this FirebaseServerPrefs prefs) =>
        prefs.DeserializeJsonOrDefault("event_offer_refresh", TimesADay(3));

    // Addresses of web pages, empty when there is no such page.
    public static string GetIPServicesURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("ip_services_url");

    public static string GetMoreGamesURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("more_games_url");

    public static string GetPrivacyURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("privacy_url");

    public static string GetRateGamesURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("rate_game_url");

    // Seconds.
    public static float GetUploadTimeLimit(this FirebaseServerPrefs prefs) => prefs.Get("upload_time_limit", 60f);

    public static float GetSecondsBetweenAutosaves(this FirebaseServerPrefs prefs) =>
        prefs.Get("seconds_between_autosaves", 300f);

    public static float GetAutosaveDelay(this FirebaseServerPrefs prefs) => prefs.Get("autosave_delay", 20f);

    public static int GetZorvAdsInterstitialCooldown(this FirebaseServerPrefs prefs) =>
        prefs.Get("zorv_ads_cooldown", 60);

    // Shares of the price of what is repaired.
    public static float GetBodyRepairCostMultiplier(this FirebaseServerPrefs prefs) =>
        prefs.Get("body_repair_cost_multiplier", 0.05f);

    public static float GetPartRepairCostMultiplier(this FirebaseServerPrefs prefs) =>
        prefs.Get("part_repair_cost_multiplier", 0.1f);

    /// <summary>
    /// Does nothing. The servers that are asked for the time are set by
    /// <see cref="JUXFramework.Network.NetworkTimeSources"/>, not by remote config.
    /// </summary>
    public static void SetInternetTimeServers(this FirebaseServerPrefs prefs) { }

    public static IRemoteConfigAdvertZorvAds AsIRemoteConfigAdvertZorvAds(this FirebaseServerPrefs prefs) =>
        new RemoteConfigAdvertZorvAdsWrapper(prefs);

    // Evenly over the day, the earliest first; one of them is five in the morning.
    private static TimeSpan[] TimesADay(int count) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => TimeSpan.FromMinutes((5 * 60 + i * MinutesADay / count) % MinutesADay))
                .Order(),
        ];

    private static T[] DeserializeJsonOrDefault<T>(this FirebaseServerPrefs prefs, string key, T[] defaultValue)
    {
        if (!prefs.TryGet(key, out string? json) || !Json.IsValidJson(json))
            return defaultValue;
        if (Json.TryDeserialize(json, out T[]? value, out var error) && value is not null)
            return value;
        if (error is not null)
            Bug.Breadcrumb(error);
        return defaultValue;
    }

    // Screens open these in a browser, so nothing but web pages may come from outside.
    private static string GetAddress(this FirebaseServerPrefs prefs, string key) =>
        prefs.TryGet(key, out string? text)
        && Uri.TryCreate(text, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp)
            ? address.AbsoluteUri
            : "";

    public readonly struct RemoteConfigAdvertZorvAdsWrapper(FirebaseServerPrefs prefs) : IRemoteConfigAdvertZorvAds
    {
        public int ZorvAdsInterstitialCooldown => prefs.GetZorvAdsInterstitialCooldown();
    }
}
