using System;
using System.Globalization;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// One request and its answer. The client has a time limit for each step: a stranger who sends half a request, or never
/// reads the answer, would otherwise hold the connection for as long as the game runs.
/// </summary>
/// <param name="patience">The time limit for the head of the request.</param>
internal sealed class HttpConnection(Socket socket, TimeSpan patience) : IDisposable
{
    private const int MostHeadBytes = 32 << 10;

    private static readonly TimeSpan answerPatience = TimeSpan.FromMinutes(1),
        leavingPatience = TimeSpan.FromSeconds(2);

    private readonly NetworkStream stream = new(socket, ownsSocket: true);
    private ReadOnlyMemory<byte> early; // the part of the body that came with the head

    /// <summary>Our own address and port, which the client has connected to.</summary>
    public string HostAddress => socket.LocalEndPoint!.ToString()!;

    public System.Net.IPAddress ClientAddress => ((IPEndPoint)socket.RemoteEndPoint!).Address;

    /// <returns>The head, or an empty text if it is too long.</returns>
    public async Task<string> ReadHead()
    {
        socket.NoDelay = true;
        using var limit = new CancellationTokenSource(patience);
        var received = new byte[MostHeadBytes];
        int length = 0,
            end;
        while ((end = received.AsSpan(0, length).IndexOf("\r\n\r\n"u8)) < 0)
        {
            if (length == received.Length)
                return "";
            int count = await stream.ReadAsync(received.AsMemory(length), limit.Token);
            if (count == 0)
                throw new EndOfStreamException();
            length += count;
        }
        early = received.AsMemory((end + 4)..length);
        return Encoding.Latin1.GetString(received, 0, end);
    }

    /// <summary>The body that the head has announced. It arrives while it is read.</summary>
    public Stream BodyOf(HttpHead head)
    {
        if (head.Headers["Transfer-Encoding"] is not null)
            throw new WebServer.WebServerException("The length is missing", HttpStatusCode.LengthRequired);
        if (
            !long.TryParse(
                head.Headers["Content-Length"] ?? "0",
                NumberStyles.None,
                CultureInfo.InvariantCulture,
                out long length
            )
        )
            throw new WebServer.WebServerException("The length is not a number", HttpStatusCode.BadRequest);
        return new HttpBody(stream, early, length, isAwaited: head.Headers["Expect"] is not null);
    }

    public async Task Answer(string head, Stream? body)
    {
        using (var limit = new CancellationTokenSource(answerPatience))
        {
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head), limit.Token);
            if (body is not null)
                await body.CopyToAsync(stream, limit.Token);
        }
        // If it were closed while the client is still sending, the connection would be reset and our answer lost.
        socket.Shutdown(SocketShutdown.Send);
        using var leaving = new CancellationTokenSource(leavingPatience);
        var ignored = new byte[4096];
        while (await stream.ReadAsync(ignored, leaving.Token) > 0) { }
    }

    public void Dispose() => stream.Dispose();
}
