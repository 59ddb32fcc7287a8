using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.Analytics;

/// <summary>
/// Keeps a log of what happens in the game, one line of JSON for each event. It stays on the player's machine. Use it
/// on the main thread only.
/// </summary>
public sealed class Analytics : IDisposable
{
    private readonly AnalyticsLog log = new(Folders.Below(Folders.Data, "analytics.jsonl"));
    private readonly Guid sessionId = Guid.NewGuid();

    public Analytics()
    {
        Raise(new SessionStart());
        Raise(new UserDevices());
    }

    public void Screen(string? name, string screenClass) => Raise(new ScreenView(name, screenClass));

    /// <summary>Records an event without waiting for it to be written.</summary>
    public void Raise(Analytic analytic)
    {
        Bug.Breadcrumb(analytic.Name, analytic, Bug.BreadcrumbType.State);
        if (Platform.Current.AnalyticsEnabled && Privacy.HasAgreed)
            AsyncErrorHandling.WrapErrors(Record(analytic));
    }

    /// <summary>Waits until all raised events have been written.</summary>
    public void Flush() => log.Flush();

    /// <summary>Called at the end of the game, once its window is hidden, since a slow disk may take long.</summary>
    public void Dispose() => Flush();

    private async Task Record(Analytic analytic)
    {
        // Don't wait for the true time: without a network it never comes, and the log would stay empty.
        long timestamp = NetworkTimeSync.IsSynced ? await SessionLocalTimestamp.Create.GetTimestamp() : Timestamp.Now;
        var record = new Dictionary<string, object?>
        {
            ["name"] = analytic.Name,
            ["analyticid"] = Guid.NewGuid(),
            ["analyticversion"] = Version.Application.Revision,
            ["sessionid"] = sessionId,
            ["userid"] = ZorvID.ID,
            ["timestamp"] = timestamp,
        };
        foreach (var (key, value) in analytic)
            record.TryAdd(key, value);
        log.Add(() => JsonLikeText.Write(record));
    }
}
