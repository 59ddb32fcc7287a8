using System;
using System.IO;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>One exchange with the backend on worker threads, for a caller that polls it.</summary>
internal sealed class BackendTransfer(HttpRequestMessage message) : IDisposable
{
    // A redirect would take our key and token elsewhere, and bring back scripts from there.
    private static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    private readonly CancellationTokenSource limit = new();
    private Task? exchange;

    public bool IsDone => exchange is { IsCompleted: true };

    /// <summary>The HTTP status; 0 until the whole answer has arrived.</summary>
    public int Status { get; private set; }

    /// <summary>The reason that came with the status, or why there is no answer.</summary>
    public string? Reason { get; private set; }

    public string Text { get; private set; } = "";
    public float DownloadProgress { get; private set; }

    /// <summary>0 until the answer begins, then 1: the client reports nothing finer.</summary>
    public float UploadProgress { get; private set; }

    public void Start()
    {
        limit.CancelAfter(patience);
        exchange ??= Task.Run(Exchange);
    }

    public void Dispose() => limit.Cancel();

    private async Task Exchange()
    {
        try
        {
            using HttpResponseMessage response = await client.SendAsync(
                message,
                HttpCompletionOption.ResponseHeadersRead,
                limit.Token
            );
            UploadProgress = 1f;
            await using Stream body = await response.Content.ReadAsStreamAsync(limit.Token);
            using var received = new MemoryStream();
            var chunk = new byte[16 << 10];
            while (await body.ReadAsync(chunk, limit.Token) is > 0 and var count)
            {
                received.Write(chunk, 0, count);
                if (response.Content.Headers.ContentLength is { } length)
                    DownloadProgress = (float)received.Length / length;
            }
            DownloadProgress = 1f;
            Text = Encoding.UTF8.GetString(received.ToArray()).TrimStart('\uFEFF');
            Status = (int)response.StatusCode;
            Reason = response.ReasonPhrase;
        }
        catch (OperationCanceledException)
        {
            Reason = "Request timeout";
        }
        catch (Exception error)
        {
            Reason = error.Message;
        }
        finally
        {
            message.Dispose();
        }
    }
}
