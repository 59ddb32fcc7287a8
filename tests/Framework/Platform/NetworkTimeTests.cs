using System;
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;
using JUXFramework.Network;
using Xunit;

namespace FOZ.UnitTests;

public sealed class NetworkTimeTests : HeadlessTest
{
    private static readonly DateTime serverTime = new(2026, 5, 6, 7, 8, 9, 500, DateTimeKind.Utc);

    [Theory]
    [InlineData(0u, 0u, 48, "1900-01-01 00:00:00.000")]
    [InlineData(1u, 1u << 31, 48, "1900-01-01 00:00:01.500")]
    [InlineData(0u, uint.MaxValue, 48, "1900-01-01 00:00:00.999")]
    [InlineData(5u, 0u, 40, null)] // too short to hold a time
    public void TheTimeIsReadFromTheServersReply(uint seconds, uint fraction, int length, string? expected)
    {
        using var server = new TimeServer(seconds, fraction, length);
        var query = new NetworkTimeProtocolQuery(System.Net.IPAddress.Loopback)
        {
            Port = server.Port,
            ReceiveTimeout = 120_000, // a busy machine may take long to answer
        };
        Assert.Equal(expected is not null, query.TryGetTime(out DateTime time, out long uptime));
        Assert.Equal(
            expected ?? "0001-01-01 00:00:00.000",
            time.ToString("yyyy-MM-dd HH:mm:ss.fff", System.Globalization.CultureInfo.InvariantCulture)
        );
        Assert.Equal(expected is null, uptime == -1);
    }

    [Fact]
    public void ATimestampResolvesOnceNetworkTimeIsKnown()
    {
        var silent = new NetworkTimeSources { ntpServers = [], webServers = [] };
        NetworkTimeSync.Initialize(silent);
        var stamp = SessionLocalTimestamp.Create;
        Task<DateTime> resolved = stamp.ResolveRealTimeUtc();
        using var cancelling = new CancellationTokenSource();
        Task<DateTime> cancelled = stamp.ResolveRealTimeUtc(cancelling.Token);
        Thread.Sleep(300);
        Assert.False(resolved.IsCompleted);
        cancelling.Cancel();
        Assert.ThrowsAny<OperationCanceledException>(() =>
        {
            RunUntilDone(cancelled);
        });

        TimeSpan since = serverTime - NetworkTimeProtocolQuery.EPOCH;
        using var server = new TimeServer((uint)since.TotalSeconds, 1u << 31, 48);
        NetworkTimeSync.Initialize(
            new NetworkTimeSources { ntpServers = ["no such host", "127.0.0.1"], webServers = [] },
            server.Port
        );
        TimeSpan early = serverTime - RunUntilDone(resolved);
        Assert.InRange(early.TotalSeconds, 0.25, 60);
        Assert.True(NetworkTimeSync.IsSynced);
        Assert.Equal(1, server.Requests);
    }

    /// <summary>Answers every request on a port of its own.</summary>
    private sealed class TimeServer : IDisposable
    {
        // No UdpClient: one that is disposed between two requests throws a NullReferenceException, which ends the test
        // host.
        private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);

        public TimeServer(uint seconds, uint fraction, int length)
        {
            socket.Bind(new IPEndPoint(System.Net.IPAddress.Loopback, 0));
            byte[] reply = new byte[48],
                request = new byte[64];
            BinaryPrimitives.WriteUInt32BigEndian(reply.AsSpan(40), seconds);
            BinaryPrimitives.WriteUInt32BigEndian(reply.AsSpan(44), fraction);
            new Thread(() =>
            {
                try
                {
                    while (true)
                    {
                        EndPoint sender = new IPEndPoint(System.Net.IPAddress.Any, 0);
                        if (socket.ReceiveFrom(request, ref sender) != 48 || request[0] != 0x1B)
                            continue;
                        Requests++;
                        socket.SendTo(reply, length, SocketFlags.None, sender);
                    }
                }
                catch (Exception exception) when (exception is SocketException or ObjectDisposedException) { }
            })
            {
                IsBackground = true,
            }.Start();
        }

        public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;
        public int Requests { get; private set; }

        public void Dispose() => socket.Dispose();
    }
}
