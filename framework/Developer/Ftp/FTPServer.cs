using System;
using System.Collections.Generic;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using static JUXFramework.TcpListenerExtensions;
using LoginGuard = JUXFramework.LoginGuard;

namespace LibFTPServ;

/// <summary>
/// Serves a folder, and virtual files on top of it, to users who log in. All of it runs on worker threads.
/// </summary>
/// <param name="port">0 lets the system choose.</param>
public class FTPServer(int port)
{
    private const int Backlog = 20;

    private readonly List<FTPSession> FTPClients = [];
    private TcpListener? FTPListener;
    private Timer? DisconectInactive;

    public event FTPLogEventHandler? OnLogEvent;

    public bool IsRunning => FTPListener is not null;

    public int Port
    {
        get;
        set => field = WhileStopped(value, "Port");
    } = port;
    public int PassivePortMinimum
    {
        get;
        set => field = WhileStopped(value, "PassivePortMinum");
    } = 20000;
    public int PassivePortMaximum
    {
        get;
        set => field = WhileStopped(value, "PassivePortMaximum");
    } = 40000;
    public VFSManager VFS
    {
        get;
        set => field = WhileStopped(value, "VFS");
    } = new();

    /// <summary>The folder that users without one of their own see. If it is null, they see the whole device.</summary>
    public string? StartupDir { get; set; }

    /// <summary>The number of bytes after which a transfer pauses for a second. Below 1 there is no limit.</summary>
    public int DownloadSpeedLimit { get; set; } = -1;

    /// <inheritdoc cref="DownloadSpeedLimit"/>
    public int UploadSpeedLimit { get; set; } = -1;

    /// <summary>
    /// Seconds after which a silent client is dropped; transferred bytes count as a sign of life. Below 1 nobody is
    /// dropped.
    /// </summary>
    public int InactiveClientTimeOut
    {
        get;
        set
        {
            field = value;
            DisconectInactive?.Change(SweepInterval, SweepInterval);
        }
    } = 30;

    public UserManager Users { get; } = new();
    public List<IPAddress> BannedAdresses { get; } = [];

    /// <summary>Addresses that are served even if they are banned.</summary>
    public List<IPAddress> AcceptedAdresses { get; } = [];

    /// <summary>A folder below the root that no client can see or reach.</summary>
    internal string? HiddenFolder { get; set; }

    internal LoginGuard Logins { get; init; } = new();

    internal int ListeningPort => ((IPEndPoint)FTPListener!.LocalEndpoint).Port;

    private TimeSpan SweepInterval =>
        InactiveClientTimeOut > 0 ? TimeSpan.FromSeconds(InactiveClientTimeOut) : Timeout.InfiniteTimeSpan;

    private FTPSession[] Sessions
    {
        get
        {
            lock (FTPClients)
                return [.. FTPClients];
        }
    }

    /// <exception cref="SocketException">The port is taken.</exception>
    public void Start()
    {
        Stop();
        var listener = new TcpListener(IPAddress.Any, Port);
        listener.Start(Backlog);
        FTPListener = listener;
        DisconectInactive = new Timer(
            _ => DropIdle(TimeSpan.FromSeconds(InactiveClientTimeOut)),
            null,
            SweepInterval,
            SweepInterval
        );
        EngineLoop.Quitting += Stop;
        _ = Task.Run(() => listener.AcceptAll(NewFTPClientArrived));
    }

    /// <summary>Accepts no more clients. Those already connected stay.</summary>
    public void Stop()
    {
        EngineLoop.Quitting -= Stop;
        FTPListener?.Dispose();
        DisconectInactive?.Dispose();
        FTPListener = null;
        DisconectInactive = null;
    }

    protected virtual void Call_Log(FTPLogEventArgs e) => OnLogEvent?.Invoke(this, e);

    internal void Log(FTPLogEventArgs e) => Call_Log(e);

    internal void DisconnectAll() => DropIdle(TimeSpan.MinValue);

    internal void DropIdle(TimeSpan limit)
    {
        foreach (FTPSession session in Sessions)
            if (session.IdleTime > limit)
                session.Disconnect();
    }

    internal void RemoveClient(FTPSession s)
    {
        lock (FTPClients)
            FTPClients.Remove(s);
    }

    private void NewFTPClientArrived(Socket socket)
    {
        if (
            socket.RemoteEndPoint is not IPEndPoint client
            || (BannedAdresses.Contains(client.Address) && !AcceptedAdresses.Contains(client.Address))
        )
        {
            socket.Dispose();
            return;
        }
        var session = new FTPSession(socket, this, StartupDir);
        lock (FTPClients)
            FTPClients.Add(session);
        _ = Task.Run(session.Serve);
    }

    private T WhileStopped<T>(T value, string name) =>
        IsRunning
            ? throw new InvalidOperationException(name + " can only be changed when server is not running")
            : value;
}
