/*
 * Builds the answers that routes hand to the web server: a status, headers and an optional body
 * stream. The factories for text, JSON, textures and packaged files each fill a new instance,
 * which the route can still change before returning it. Textures are encoded on a worker thread,
 * one at a time, through an encoder that all responses share.
 */
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>The response of a <see cref="Route"/>.</summary>
public class Response
{
    private const string PlainText = "plain/text";

    private static readonly JPGEncoder encoder = new(50f);
    /// <summary>
    /// One permit, so that requests answered in parallel take turns with the shared encoder.
    /// </summary>
    private static readonly SemaphoreSlim encoderTurn = new(1);

    /// <summary>
    /// A new object at each read, because callers can change its headers and body.
    /// </summary>
    public static Response OK => new() { ContentType = PlainText };
    public static Response Forbidden => new() { StatusCode = HttpStatusCode.Forbidden, ContentType = PlainText };

    public HttpStatusCode StatusCode { get; set; } = HttpStatusCode.OK;
    public Dictionary<string, string> Headers { get; } = [];
    public string? ContentType { get; set; }

    /// <summary>The body, if there is one. The server rewinds it, and disposes it when it is sent.</summary>
    public Stream? Stream { get; set; }

    public static Response AsError(string message) =>
        new()
        {
            StatusCode = HttpStatusCode.InternalServerError,
            ContentType = PlainText,
            Stream = Utf8(message),
        };

    public static Response AsJson(string json) => new() { ContentType = "application/json", Stream = Utf8(json) };

    public static Response AsJson(object? value) => AsJson(JSONWriter.ToJson(value));

    public static async Task<Response> AsTexture(RawTexture texture)
    {
        var stream = new MemoryStream(ushort.MaxValue);
        await Task.Run(async () =>
        {
            // Waited for outside the try: the finally must give back only a turn that was taken,
            // and it does so even when encoding fails.
            await encoderTurn.WaitAsync();
            try
            {
                await encoder.Encode(stream, texture, 4);
            }
            finally
            {
                encoderTurn.Release();
            }
        });
        return new Response { ContentType = "image/jpeg", Stream = stream };
    }

    /// <summary>A packaged text file, unchanged and without a content type.</summary>
    public static async Task<Response> AsResource(string path)
    {
        // Null instead of bytes becomes an exception, which the server answers with status 500.
        byte[] bytes = await ZorvThread.Invoke(() => AssetStore.Load<TextAsset>(path)?.Bytes)
            ?? throw new FileNotFoundException("Unable to locate resourse at path: " + path);
        return new Response { Stream = new MemoryStream(bytes, writable: false) };
    }

    private static MemoryStream Utf8(string text) => new(Encoding.UTF8.GetBytes(text));
}
