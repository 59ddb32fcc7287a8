/*
 * Asks a time server over UDP and returns its time together with the local uptime at which that
 * time held. The constructors reduce their input to a list of addresses that is neither empty nor
 * holds null. TryGetTime goes through the list and hands each address to TryAsk, which sends one
 * packet and waits for one reply, until an address answers. Set the timeouts before that call,
 * since each attempt copies them to its own socket.
 */
using System;
using System.Buffers.Binary;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using EngineLayer;
using NetAddress = System.Net.IPAddress;

namespace JUXFramework.Network;

/// <summary>Asks one time server (NTP) for the time. Blocks its thread, so don't use it on the main one.</summary>
public sealed class NetworkTimeProtocolQuery
{
    internal const int NTP_UDP_PORT = 123;
    private const int DEFAULT_TIMEOUT = 3000;
    /// <summary>
    /// Where the server's time of sending starts: four bytes of whole seconds, then four bytes of
    /// fraction.
    /// </summary>
    private const byte PACKET_REPLY_TIME_OFFSET = 40;
    private const int PacketSize = 48;
    private const byte ClientRequest = 0x1B; // version 3, client

    private readonly NetAddress[] addressList;
    private int m_sendTimeout = DEFAULT_TIMEOUT;
    private int m_receiveTimeout = DEFAULT_TIMEOUT;

    /// <param name="ipAddressList">The addresses of one server, tried in turn.</param>
    public NetworkTimeProtocolQuery(NetAddress[] ipAddressList)
    {
        ArgumentNullException.ThrowIfNull(ipAddressList);
        if (ipAddressList.Length == 0)
            throw new ArgumentException("Expected non-empty array.", nameof(ipAddressList));
        if (ipAddressList.Contains(null))
            throw new ArgumentException("One or more objects in the collection were null.", nameof(ipAddressList));
        // Keeps the caller's array itself, not a copy, and AddressList hands out the same one, so
        // later changes to it reach TryGetTime.
        addressList = ipAddressList;
    }

    public NetworkTimeProtocolQuery(NetAddress ip)
        : this([ip]) { }

    /// <summary>
    /// A host without addresses is refused by the main constructor.
    /// </summary>
    public NetworkTimeProtocolQuery(IPHostEntry host)
        : this(AddressesOf(host)) { }

    /// <summary>Looks the name up, which can take a while.</summary>
    public NetworkTimeProtocolQuery(string hostNameOrAddress)
        : this(Resolve(hostNameOrAddress)) { }

    /// <summary>The moment from which the protocol counts time.</summary>
    public static DateTime EPOCH { get; } = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public NetAddress[] AddressList => addressList;

    /// <summary>The time limit of each attempt in milliseconds; 0 and -1 mean no limit.</summary>
    public int SendTimeout
    {
        get => m_sendTimeout;
        set => m_sendTimeout = Checked(value);
    }
    public int ReceiveTimeout
    {
        get => m_receiveTimeout;
        set => m_receiveTimeout = Checked(value);
    }

    internal int Port { get; init; } = NTP_UDP_PORT;

    /// <param name="uptime">
    /// Reading of <see cref="NetworkTimeSync.Uptime"/> that belongs to the server's time; -1 when nobody answered.
    /// </param>
    public bool TryGetTime(out DateTime serverTimeUtc, out long uptime)
    {
        // The limits apply to each address, so the waits add up: two silent addresses with the
        // default 3000 ms take about 6 seconds.
        foreach (NetAddress address in addressList)
        {
            EngineLog.Note(
                $"NetworkTimeProtocolQuery.TryGetTime attempting to connect socket with ip address {address}."
            );
            if (TryAsk(address, out serverTimeUtc, out uptime))
                return true;
        }
        serverTimeUtc = default;
        uptime = -1;
        return false;
    }

    private bool TryAsk(NetAddress address, out DateTime serverTimeUtc, out long uptime)
    {
        serverTimeUtc = default;
        uptime = -1;
        Span<byte> packet = stackalloc byte[PacketSize];
        // Memory from stackalloc isn't guaranteed to be zero, and apart from the first byte the
        // request must be.
        packet.Clear();
        packet[0] = ClientRequest;
        using var socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            // Sends nothing over UDP: it fixes the peer, so that Receive takes packets from this
            // address and port only.
            socket.Connect(new IPEndPoint(address, Port));
            (socket.SendTimeout, socket.ReceiveTimeout) = (m_sendTimeout, m_receiveTimeout);
            long sent = NetworkTimeSync.Uptime;
            socket.Send(packet);
            if (socket.Receive(packet) < PacketSize)
                return false; // no answer that holds a time
            // Takes the middle of the round trip as the moment of the server's time, supposing
            // both ways took equally long: readings of 1000 and 1080 give 1040.
            uptime = sent + (NetworkTimeSync.Uptime - sent) / 2;
        }
        catch (SocketException)
        {
            // A timeout ends up here too. The uptime is still -1, and the caller goes on to the
            // next address.
            return false;
        }

        // The protocol sends the high byte first. The ulong keeps the multiplications by 1000
        // below from overflowing 32 bits.
        ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(packet[PACKET_REPLY_TIME_OFFSET..]);
        ulong fraction = BinaryPrimitives.ReadUInt32BigEndian(packet[(PACKET_REPLY_TIME_OFFSET + 4)..]);
        // The fraction counts in units of 1/2^32 second, so 0x80000000 * 1000 >> 32 gives 500 ms.
        // The result is UTC, like EPOCH.
        serverTimeUtc = EPOCH.AddMilliseconds(seconds * 1000 + (fraction * 1000 >> 32));
        return true;
    }

    /// <summary>
    /// Runs before the main constructor's body, so a null host must be caught here to be reported
    /// by name.
    /// </summary>
    private static NetAddress[] AddressesOf(IPHostEntry host)
    {
        ArgumentNullException.ThrowIfNull(host);
        return host.AddressList;
    }

    private static NetAddress[] Resolve(string hostNameOrAddress)
    {
        ArgumentNullException.ThrowIfNull(hostNameOrAddress);
        if (hostNameOrAddress.Length == 0)
            throw new ArgumentException("Expected non-empty string", nameof(hostNameOrAddress));
        // An address written as text is returned without a lookup. A name that can't be resolved
        // throws a SocketException out of the constructor.
        return Dns.GetHostAddresses(hostNameOrAddress);
    }

    private static int Checked(int value) =>
        value >= -1
            ? value
            : throw new ArgumentOutOfRangeException(
                nameof(value),
                value,
                "Expected a value greater than or equal to -1."
            );
}
