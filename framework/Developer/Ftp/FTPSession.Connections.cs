using System;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using static LibFTPServ.FTPLogEventType;

namespace LibFTPServ;

// Sets up data connections. In both modes they only ever lead to the client's own address.
internal sealed partial class FTPSession
{
    private static readonly TimeSpan connectionPatience = TimeSpan.FromSeconds(30);

    private bool DataTransferEnabled; // passive mode
    private TcpListener? DataListener;
    private IPEndPoint[] ClientEndPoints = []; // the one that PORT names, if any
    private Socket? _datasocket;

    private void PORT(string argument)
    {
        string[] pieces = argument.Split(',');
        if (pieces.Length == 6)
        {
            string address = string.Join('.', pieces[..4]);
            int port =
                int.Parse(pieces[4], CultureInfo.InvariantCulture) << 8
                | int.Parse(pieces[5], CultureInfo.InvariantCulture);
            if (IPAddress.TryParse(address, out IPAddress? named) && named.Equals(clientAddress))
            {
                ClientEndPoints = [new IPEndPoint(named, port)];
                DataTransferEnabled = false;
                Reply("200 Ready to connect to " + address, PortCommand, true, 200, argument);
                return;
            }
        }
        Reply("550 Invalid arguments.", PortCommand, false, 550, "Invalid arguments", argument);
    }

    private void PASV()
    {
        StopDataListener();
        for (int port = serv.PassivePortMinimum; port <= serv.PassivePortMaximum; port++)
        {
            if (TryListen(port) is not { } listener)
                continue;
            DataListener = listener;
            DataTransferEnabled = true;
            string host = ((IPEndPoint)ClientSocket.LocalEndPoint!).Address.ToString().Replace('.', ',');
            var (high, low) = Math.DivRem(((IPEndPoint)listener.LocalEndpoint).Port, 256);
            string place = $"{host},{high},{low}";
            Reply($"227 Entering Passive Mode ({place}).", PassiveMode, true, 500, place);
            return;
        }
        Reply("500 Action Failed Retry", PassiveMode, false, 500);
    }

    private void ABOR()
    {
        AbortData();
        Reply("200 Data transfer aborted", Abort, true, 200);
    }

    /// <summary>Opens the data connection, or returns null after telling the client why there is none.</summary>
    private async Task<Socket?> GetDataSocket()
    {
        bool isPassive = DataTransferEnabled;
        IPEndPoint? target = ClientEndPoints is [var named] ? named : null;
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(ended.Token);
        limit.CancelAfter(connectionPatience);
        try
        {
            using TcpListener? listener = Interlocked.Exchange(ref DataListener, null);
            await Task.Yield(); // from here on the next command can be read, however fast the bytes flow
            Socket socket = isPassive
                ? await AcceptClient(listener, limit.Token)
                : await ConnectToClient(target, limit.Token);
            _datasocket = socket;
            DataTransferEnabled = false;
            if (ended.IsCancellationRequested)
                AbortData();
            if (isPassive)
                SendMessage("125 Connected, Starting Data Transfer."); // clients expect one such reply, and in active mode have had 150
            return socket;
        }
        catch (OperationCanceledException) when (isPassive)
        {
            SendMessage("425 Data Connection Timed out");
        }
        catch (Exception error)
            when (error is SocketException or InvalidOperationException or OperationCanceledException)
        {
            SendMessage("425 Can't open data connection: " + error.Message);
        }
        return null;
    }

    private async Task<Socket> AcceptClient(TcpListener? listener, CancellationToken limit)
    {
        if (listener is null)
            throw new InvalidOperationException("Send PASV again.");
        while (true)
        {
            // The port is easy to guess, and anyone who connected first would get the file.
            Socket socket = await listener.AcceptSocketAsync(limit);
            if (socket.RemoteEndPoint is IPEndPoint peer && peer.Address.Equals(clientAddress))
                return socket;
            socket.Dispose();
        }
    }

    private async Task<Socket> ConnectToClient(IPEndPoint? target, CancellationToken limit)
    {
        SendMessage("150 Connecting.");
        if (target is null)
            throw new InvalidOperationException("Send PORT or PASV first.");
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(target, limit);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private void StopDataListener() => Interlocked.Exchange(ref DataListener, null)?.Dispose();

    // Not shut down first: an upload would take that for the end of its file.
    private void AbortData() => Interlocked.Exchange(ref _datasocket, null)?.Dispose();

    private static TcpListener? TryListen(int port)
    {
        var listener = new TcpListener(IPAddress.Any, port);
        try
        {
            listener.Start();
            return listener;
        }
        catch (SocketException)
        {
            listener.Dispose();
            return null;
        }
    }
}
