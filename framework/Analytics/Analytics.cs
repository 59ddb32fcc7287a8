using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.Analytics;

/// <summary>Keeps a log of what happens in the game, one line of JSON for each event. It stays on the player's machine. For the main thread.</summary>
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

    /// <summary>Returns at once.</summary>
    public void Raise(Analytic analytic)
    {
        Bug.Breadcrumb(analytic.Name, analytic, Bug.BreadcrumbType.State);
        if (Platform.Current.AnalyticsEnabled && Privacy.HasAgreed) AsyncErrorHandling.WrapErrors(Record(analytic));
    }

    /// <summary>Waits until all that was raised has been written.</summary>
    public void Flush() => log.Flush();

    /// <summary>At the end of the game, when its window is no longer seen: a disk may need long.</summary>
    public void Dispose() => Flush();

    private async Task Record(Analytic analytic)
    {
        // The true time is not waited for: without a network it never comes, and the log would stay empty.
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
        foreach (var (key, value) in analytic) record.TryAdd(key, value);
        log.Add(() => JsonLikeText.Write(record));
    }
}
