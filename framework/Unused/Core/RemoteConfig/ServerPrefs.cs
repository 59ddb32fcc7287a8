using System;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Base for further sources of remote config.</summary>
public abstract class ServerPrefs : IServerPrefs
{
    private const string LastFetchKey = "com.zorv.juxframework.serverprefs.lastcompletedfetch";

    /// <summary>When the last fetch was completed, kept from run to run; the year 1 if there was none.</summary>
    public DateTime LastCompletedFetch
    {
        get =>
            DateTime.TryParse(
                Preferences.GetText(LastFetchKey),
                CultureInfo.InvariantCulture,
                DateTimeStyles.RoundtripKind,
                out var time
            )
                ? time
                : default;
        set => Preferences.Set(LastFetchKey, value.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>Fetches the values; false if none came in time.</summary>
    public abstract Task<bool> Fetch(TimeSpan timeout);

    public abstract bool TryGet<T>(string key, [NotNullWhen(true)] out T? value);
    public abstract T Get<T>(string key, T defaultValue);
    public abstract object? Get(string key, object? defaultValue);
    public abstract Task<bool> IsReady();
}
