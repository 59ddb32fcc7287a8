/*
 * Runs a minimal HTTP server on a background task, which takes one connection at a time and one
 * request from each. Serve reads the request, adds it to Calls, and sends what Answer returns for
 * it. A test sets Answer before the code under test connects to Address, and looks at Calls
 * afterwards.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace FOZ.UnitTests;

/// <summary>Answers HTTP on the loopback address in place of a service, and records the calls.</summary>
internal sealed class StandInServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port; Address shows the real one, since the constructor
    /// has started the listener.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public StandInServer()
    {
        listener.Start();
        _ = Task.Run(Serve);
    }

    /// <param name="Line">Method and target, as they were sent.</param>
    public sealed record Call(string Line, Dictionary<string, string> Headers, string Body);

    /// <summary>
    /// Runs on the server's task and not on the test's thread, so state that it shares with the
    /// test needs care.
    /// </summary>
    public Func<Call, (int Status, string Body)> Answer { get; set; } = _ => (200, "{}");
    public ConcurrentQueue<Call> Calls { get; } = new();
    public string Address => listener.LocalEndpoint.ToString()!;

    /// <summary>
    /// Makes the pending accept fail, which is how the endless loop in Serve ends.
    /// </summary>
    public void Dispose() => listener.Dispose();

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                using TcpClient client = await listener.AcceptTcpClientAsync();
                // Latin-1 makes one character of each byte, so Content-Length, which counts bytes,
                // is also the number of characters to read. A body in UTF-8 therefore shows "é" as
                // two characters.
                using var reader = new StreamReader(
                    client.GetStream(),
                    Encoding.Latin1,
                    detectEncodingFromByteOrderMarks: false
                );
                // A client that closes without sending gives a single space, from which the call's
                // line becomes empty.
                string line = await reader.ReadLineAsync() ?? " ";
                var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
                // Ends at the blank line after the headers, which splits into one part only. The
                // limit of 2 keeps a value whole that contains ": " itself.
                while ((await reader.ReadLineAsync())?.Split(": ", 2) is [var name, var value])
                    headers[name] = value;
                var sent = new char[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
                if (sent.Length > 0)
                    await reader.ReadBlockAsync(sent);

                // Cuts off the protocol version: "GET /a HTTP/1.1" becomes "GET /a".
                var call = new Call(line[..line.LastIndexOf(' ')], headers, new string(sent));
                Calls.Enqueue(call);
                var (status, body) = Answer(call);
                // The length is counted in UTF-8 bytes, as text beyond ASCII has more bytes than
                // characters. Location goes with every answer, so a redirect status needs no extra
                // setting.
                await client
                    .GetStream()
                    .WriteAsync(
                        Encoding.UTF8.GetBytes(
                            $"HTTP/1.1 {status} Said\r\nLocation: /elsewhere\r\nConnection: close\r\n"
                                + $"Content-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}"
                        )
                    );
            }
        }
        catch (Exception error) when (error is SocketException or InvalidOperationException or IOException) { } // disposed
    }
}
