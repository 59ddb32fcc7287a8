using System;
using System.Globalization;
using System.Linq;
using System.Net.Http;
using System.Text;
using System.Threading;
using EngineLayer;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>
/// A request to the backend whose answer is read as a T. Yield it, await it or block on it; a failure is kept, never
/// thrown.
/// </summary>
public class Request<T> : WaitObject, IDisposable
{
    private const string JsonType = "application/json";

    private readonly Uri uri;
    private readonly string contentType,
        method;
    private readonly string? apiKey;
    private readonly byte[] data;
    private readonly DreamFactoryLogin? session;
    private BackendTransfer request = null!;
    private bool isDone;
    private float time,
        reported;

    public Request(Uri uri, string? apiKey, DreamFactoryLogin? session)
        : this(uri, apiKey, session, "GET", [], JsonType) { }

    public Request(Uri uri, DreamFactoryLogin? session, string method, string json)
        : this(uri, null, session, method, json) { }

    public Request(Uri uri, string? apiKey, DreamFactoryLogin? session, string method, byte[] data)
        : this(uri, apiKey, session, method, data, "raw") { }

    public Request(Uri uri, string? apiKey, DreamFactoryLogin? session, string method, string json)
        : this(uri, apiKey, session, method, SevenBit(json), JsonType) { }

    private Request(Uri uri, string? apiKey, DreamFactoryLogin? session, string method, byte[] data, string contentType)
    {
        this.uri = uri;
        this.apiKey = apiKey;
        this.session = session;
        this.method = method;
        this.data = data;
        this.contentType = contentType;
        Reset();
    }

    public bool Success { get; private set; }
    public Exception? Error { get; private set; }
    public T? Result { get; private set; }
    public float DownloadProgress => request.DownloadProgress;
    public float UploadProgress => request.UploadProgress;

    public RequestLogLevel LoggingLevel
    {
        get;
        set
        {
            field = value;
            EngineLog.Log("DreamFactory Request URI=" + ShownUri);
        }
    }

    /// <summary>The answer is read here, so a request that nobody polls never ends.</summary>
    public override bool keepWaiting
    {
        get
        {
            if (Clock.RealTime - reported >= 1f)
            {
                reported = Clock.RealTime;
                Tell(
                    $"DreamFactory Request ({reported - time} seconds). DownloadProgress={DownloadProgress:0%}, UploadProgress={UploadProgress:0%}"
                );
            }
            if (!isDone && request.IsDone)
                Evaluate();
            return !isDone;
        }
    }

    private string ShownUri => WebRequest.WithoutLogin(uri.AbsoluteUri);

    public void Create()
    {
        time = Clock.RealTime;
        var message = new HttpRequestMessage(new HttpMethod(method), uri)
        {
            Content = new ByteArrayContent(method == "GET" ? [] : data),
        };
        message.Headers.Add("Accept", JsonType);
        message.Content.Headers.TryAddWithoutValidation("Content-Type", contentType);
        if (!string.IsNullOrEmpty(apiKey))
            message.Headers.Add("X-DreamFactory-API-Key", apiKey);
        if (session is not null)
            message.Headers.Add("X-DreamFactory-Session-Token", session.session_token);
        request?.Dispose();
        request = new BackendTransfer(message);
    }

    public void Send()
    {
        Result = default;
        Error = null;
        Success = isDone = false;
        request.Start();
    }

    /// <summary>Sends the same request again.</summary>
    public void Reset()
    {
        Create();
        Send();
    }

    /// <summary>
    /// Blocks the calling thread until the request has ended; on the main thread, that stops the whole game.
    /// </summary>
    public void Await()
    {
        while (keepWaiting)
            Thread.Sleep(1000);
    }

    public string GetErrorInformation() => $"{request.Text}\nURI: {ShownUri}";

    public virtual void Dispose()
    {
        request.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Evaluate()
    {
        isDone = true;
        if (request.Status >= 300)
            Errored(new DreamFactory.HttpException(request.Reason ?? "", request.Status, GetErrorInformation()));
        else if (request.Status == 0)
            Errored(new DreamFactory.NetworkException(request.Reason ?? "", GetErrorInformation()));
        else
            Read(request.Text);
        Tell($"DreamFactory Request completed in {Clock.RealTime - time} seconds.");
    }

    private void Read(string text)
    {
        try
        {
            Succeeded((T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
        }
        catch (Exception)
        {
            try
            {
                Succeeded(Json.Deserialize<T>(text, NetworkJson.Settings));
            }
            catch (Exception error)
            {
                Errored(
                    new DreamFactory.TypeException(
                        $"Unable to convert type or serialize '{text}' to typeof({typeof(T).Name}.",
                        error
                    )
                );
            }
        }
    }

    private void Succeeded(T? result) => (Result, Success) = (result, true);

    private void Errored(Exception e)
    {
        Error = e;
        Success = false;
        if (LoggingLevel != RequestLogLevel.IgnoreNetworkError)
            EngineLog.Error($"{e.GetType().FullName}: {e.Message}\n{e.StackTrace}");
    }

    private void Tell(FormattableString line)
    {
        if (LoggingLevel == RequestLogLevel.Verbose)
            EngineLog.Log(FormattableString.Invariant(line));
    }

    // JSON has non-ASCII characters only inside its strings, where an escape means the same.
    private static byte[] SevenBit(string json) =>
        Encoding.ASCII.GetBytes(string.Concat(json.Select(c => char.IsAscii(c) ? c.ToString() : $"\\u{(int)c:x4}")));
}
