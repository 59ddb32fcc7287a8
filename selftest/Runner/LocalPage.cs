/*
 * Answers HTTP requests on the loopback address with one fixed text. The constructor starts the
 * listener and a background loop that serves callers one at a time until Dispose closes the
 * listener.
 */
using System;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;

namespace JUXFramework.Tests;

/// <summary>A web page on this machine, so that no fixture depends on the network.</summary>
internal sealed class LocalPage : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, so several pages can exist at once.
    /// </summary>
    private readonly TcpListener listener = new(System.Net.IPAddress.Loopback, 0);

    public LocalPage(string text)
    {
        // Must precede the address, since the chosen port is known only once listening has
        // started.
        listener.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/debug.json";
        // The length counts bytes, not characters, which differ for text beyond ASCII.
        byte[] answer =
            $"HTTP/1.1 200 OK\r\nContent-Length: {text.ToBytes().Length}\r\nConnection: close\r\n\r\n{text}".ToBytes();
        _ = Task.Run(() => Serve(answer));
    }

    public string Address { get; }

    public void Dispose() => listener.Dispose();

    private async Task Serve(byte[] answer)
    {
        try
        {
            while (true)
            {
                using var caller = await listener.AcceptTcpClientAsync();
                using var request = new StreamReader(caller.GetStream());
                // Reads the request's header lines up to the blank one, or to the end of the
                // stream.
                while (await request.ReadLineAsync() is { Length: > 0 }) { }
                await caller.GetStream().WriteAsync(answer);
            }
        }
        catch (Exception exception) when (exception is SocketException or IOException or InvalidOperationException) { } // it has been closed
    }
}
