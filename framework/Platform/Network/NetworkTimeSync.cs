using System;
using System.Diagnostics;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.Network;

namespace JUXFramework;

/// <summary>
/// The true time, whatever the device's clock is set to. It is fetched once per run; without a network, code that needs
/// it waits while the game goes on. Anyone between here and the servers can forge it, so no reward depends on it.
/// </summary>
public static class NetworkTimeSync
{
    private static readonly object m_syncRoot = new();
    private static readonly HttpClient http = new() { Timeout = TimeSpan.FromSeconds(10) };
    private static string[] m_ntpServers = [];
    private static string[] m_webServers = [];
    private static int ntpPort = NetworkTimeProtocolQuery.NTP_UDP_PORT;
    private static Task<bool>? runningPass; // shared by all callers that wait
    private static bool m_synced;
    private static long m_offset; // from uptime to UTC

    /// <summary>A clock that never jumps, in ticks of 100 ns.</summary>
    public static long Uptime => Stopwatch.GetElapsedTime(0).Ticks;

    public static bool IsSynced
    {
        get
        {
            lock (m_syncRoot)
                return m_synced;
        }
    }

    public static Task<DateTime> UtcNow(CancellationToken cancellationToken = default) =>
        ResolveTimeUtc(Uptime, cancellationToken);

    /// <summary>
    /// The true time at which <see cref="Uptime"/> had a value, even one from before the true time was known. Waits
    /// until it is known.
    /// </summary>
    public static async Task<DateTime> ResolveTimeUtc(long systemTicks, CancellationToken cancellationToken = default)
    {
        while (!await RequestTime(cancellationToken))
            await MainThread.Delay(1000, cancellationToken);
        lock (m_syncRoot)
            return new DateTime(systemTicks + m_offset, DateTimeKind.Utc);
    }

    /// <summary>Start-up step; nobody waits for it.</summary>
    public static void Initialize() =>
        Initialize(
            AssetStore.Load<NetworkTimeSources>("Configs/" + typeof(NetworkTimeSources).FullName)
                ?? new NetworkTimeSources()
        );

    internal static void Initialize(NetworkTimeSources sources, int port = NetworkTimeProtocolQuery.NTP_UDP_PORT)
    {
        lock (m_syncRoot)
        {
            m_ntpServers = sources.ntpServers;
            m_webServers = sources.webServers;
            ntpPort = port;
            m_synced = false;
            runningPass = null;
        }
        _ = RequestTime(CancellationToken.None);
    }

    private static Task<bool> RequestTime(CancellationToken cancellationToken)
    {
        lock (m_syncRoot)
        {
            if (m_synced)
                return Task.FromResult(true);
            if (runningPass is null or { IsCompleted: true })
                runningPass = Task.Run(AskAll);
            return runningPass.WaitAsync(cancellationToken);
        }
    }

    private static bool AskAll()
    {
        foreach (string server in m_ntpServers)
            if (TryAskTimeServer(server))
                return true;
        foreach (string url in m_webServers)
            if (TryAskWebServer(url))
                return true;
        return false;
    }

    private static bool TryAskTimeServer(string server)
    {
        try
        {
            var query = new NetworkTimeProtocolQuery(server) { Port = ntpPort };
            // A server that doesn't know the time itself answers with the epoch.
            return query.TryGetTime(out DateTime time, out long uptime)
                && time != NetworkTimeProtocolQuery.EPOCH
                && SetSynced(time, uptime);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            // Only a note for bug reports, not an error: many people play without a network.
            Bug.Breadcrumb("No time from " + server, "Type", exception.GetType().Name, "Message", exception.Message);
            return false;
        }
    }

    private static bool TryAskWebServer(string url)
    {
        try
        {
            using HttpResponseMessage response = http.Send(
                new HttpRequestMessage(HttpMethod.Get, url),
                HttpCompletionOption.ResponseHeadersRead
            );
            long uptime = Uptime;
            return response.EnsureSuccessStatusCode().Headers.Date is { } date && SetSynced(date.UtcDateTime, uptime);
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            // A missing network is not worth reporting.
            return false;
        }
    }

    private static bool SetSynced(DateTime serverTimeUtc, long uptime)
    {
        lock (m_syncRoot)
            (m_offset, m_synced) = (serverTimeUtc.Ticks - uptime, true);
        return true;
    }
}
