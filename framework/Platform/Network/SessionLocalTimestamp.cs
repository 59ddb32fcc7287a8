using System;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>A moment that is recorded at once and converted to true time later, once that is known.</summary>
public readonly struct SessionLocalTimestamp
{
    private readonly long systemTicks;

    private SessionLocalTimestamp(long systemTicks) => this.systemTicks = systemTicks;

    public static SessionLocalTimestamp Create => new(NetworkTimeSync.Uptime);

    public Task<DateTime> ResolveRealTimeUtc(CancellationToken cancellationToken = default) =>
        NetworkTimeSync.ResolveTimeUtc(systemTicks, cancellationToken);

    public async Task<Timestamp> GetTimestamp(CancellationToken cancellationToken = default) =>
        new(await ResolveRealTimeUtc(cancellationToken));
}
