using System;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>All single values of remote config that the game reads, each with its default.</summary>
public static class FirebaseServerPrefsPropertyExtensions
{
    private static readonly TimeSpan[] threeTimesADay = [new(5, 0, 0), new(13, 0, 0), new(21, 0, 0)];

    // Times of day.
    public static TimeSpan[] GetPartsRefreshTimes(this FirebaseServerPrefs prefs) => prefs.DeserializeJsonOrDefault("event_parts_refresh", threeTimesADay);
    public static TimeSpan[] GetTruckOfferRefreshTimes(this FirebaseServerPrefs prefs) => prefs.DeserializeJsonOrDefault("event_offer_refresh", threeTimesADay);

    // Empty when there is no such page.
    public static string GetIPServicesURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("ip_services_url");
    public static string GetMoreGamesURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("more_games_url");
    public static string GetPrivacyURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("privacy_url");
    public static string GetRateGamesURL(this FirebaseServerPrefs prefs) => prefs.GetAddress("rate_game_url");

    // Seconds.
    public static float GetUploadTimeLimit(this FirebaseServerPrefs prefs) => prefs.Get("upload_time_limit", 60f);
    public static float GetSecondsBetweenAutosaves(this FirebaseServerPrefs prefs) => prefs.Get("seconds_between_autosaves", 300f);
    public static float GetAutosaveDelay(this FirebaseServerPrefs prefs) => prefs.Get("autosave_delay", 20f);
    public static int GetZorvAdsInterstitialCooldown(this FirebaseServerPrefs prefs) => prefs.Get("zorv_ads_cooldown", 60);

    // Shares of the price of what is repaired.
    public static float GetBodyRepairCostMultiplier(this FirebaseServerPrefs prefs) => prefs.Get("body_repair_cost_multiplier", 0.05f);
    public static float GetPartRepairCostMultiplier(this FirebaseServerPrefs prefs) => prefs.Get("part_repair_cost_multiplier", 0.1f);

    private static T[] DeserializeJsonOrDefault<T>(this FirebaseServerPrefs prefs, string key, T[] defaultValue)
    {
        if (!prefs.TryGet(key, out string? json) || !Json.IsValidJson(json)) return defaultValue;
        if (Json.TryDeserialize(json, out T[]? value, out var error) && value is not null) return value;
        if (error is not null) Bug.Breadcrumb(error);
        return defaultValue;
    }

    // Screens open these in a browser, so nothing but web pages may come from outside.
    private static string GetAddress(this FirebaseServerPrefs prefs, string key) =>
        prefs.TryGet(key, out string? text) && Uri.TryCreate(text, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp) ? address.AbsoluteUri : "";
}
