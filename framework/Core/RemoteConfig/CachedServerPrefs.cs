using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>Server values that are also kept for the next run, which has them before it has fetched any.</summary>
public class CachedServerPrefs : UrlServerPrefs
{
    private readonly string valuesKey,
        timeKey;
    private IReadOnlyDictionary<string, object?>? cachedVariables;

    public CachedServerPrefs(string url)
        : base(url)
    {
        (valuesKey, timeKey) = ("cached_server_prefs_" + url, "cached_server_prefs_update_time" + url);
        if (
            !long.TryParse(
                Preferences.GetText(timeKey),
                NumberStyles.None,
                CultureInfo.InvariantCulture,
                out long ticks
            )
        )
            return;
        LastUpdateTime = new DateTime(ticks);
        if (Preferences.GetText(valuesKey) is { Length: > 0 } json)
            cachedVariables = GetVariablesFromJson(json);
    }

    /// <summary>When the cached values were fetched, in UTC.</summary>
    public DateTime LastUpdateTime { get; private set; }

    /// <summary>Gets a variable. Cached values are returned as text.</summary>
    public override bool TryGetVariable(string key, [NotNullWhen(true)] out object? serverValue)
    {
        if (cachedVariables is null || !cachedVariables.TryGetValue(key, out object? value))
            return base.TryGetVariable(key, out serverValue);
        serverValue = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        return true;
    }

    public override async Task<bool> Fetch(TimeSpan timeout)
    {
        if (!await base.Fetch(timeout))
            return false;
        cachedVariables = ServerValues;
        LastUpdateTime = DateTime.UtcNow;
        Preferences.Set(valuesKey, Json.Serialize(cachedVariables));
        Preferences.Set(timeKey, LastUpdateTime.Ticks.ToString(CultureInfo.InvariantCulture));
        return true;
    }
}
