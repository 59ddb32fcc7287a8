using System;
using System.Collections.Specialized;
using System.Globalization;
using System.IO;
using System.Net;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>A request to a <see cref="Route"/>.</summary>
public class Request(string url, NameValueCollection queryString, Stream stream)
{
    internal const int MostBytes = 4 << 20;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private byte[]? bytes;
    private string? text;

    /// <summary>The path, without the query.</summary>
    public string Url { get; set; } = url;

    /// <summary>
    /// The whole body. The first use waits for the sender, so never do that on the main thread: see
    /// <see cref="ReadText"/>.
    /// </summary>
    public byte[] Bytes => bytes ??= ReadBody().GetAwaiter().GetResult();

    /// <inheritdoc cref="Bytes"/>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>Reads <see cref="Text"/> without blocking a thread while the body arrives.</summary>
    /// <exception cref="WebServer.WebServerException">The body is too large, or too slow.</exception>
    public async Task<string> ReadText()
    {
        bytes ??= await ReadBody().ConfigureAwait(false);
        return Text;
    }

    /// <summary>
    /// A parameter of the query, or the default if it is missing or not a T. Numbers have a decimal point, whatever the
    /// player's language.
    /// </summary>
    public T? Query<T>(string name)
    {
        if (queryString[name] is not { } value)
            return default;
        try
        {
            return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return default;
        }
    }

    private async Task<byte[]> ReadBody()
    {
        using var limit = new CancellationTokenSource(patience);
        using var body = new MemoryStream();
        var chunk = new byte[16 << 10];
        try
        {
            while (await stream.ReadAsync(chunk, limit.Token).ConfigureAwait(false) is > 0 and var count)
            {
                body.Write(chunk, 0, count);
                if (body.Length > MostBytes)
                    throw new WebServer.WebServerException(
                        "The body is too large",
                        HttpStatusCode.RequestEntityTooLarge
                    );
            }
        }
        catch (OperationCanceledException)
        {
            throw new WebServer.WebServerException("The body did not arrive in time", HttpStatusCode.RequestTimeout);
        }
        catch (IOException)
        {
            throw new WebServer.WebServerException("The body is incomplete", HttpStatusCode.BadRequest);
        }
        return body.ToArray();
    }
}
