/*
 * Sends one HTTP request and hands a successful answer to a callback. SendRequest takes the
 * address from GetURL and passes it to CheckInternetAndSendRequest, which uses up the object's
 * single permission to send and checks the network before the protected SendRequest overload does
 * the transfer. Network failures, timeouts and statuses outside 200 to 299 all end in Fail, so a
 * caller gets false, not an exception. Subclasses can change the address, the transfer or what
 * happens with the response.
 */
using System;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>One HTTP request, sent at most once. Use it on the main thread only.</summary>
/// <param name="timeout">In seconds; the fraction is dropped, but it is never less than one.</param>
public class WebRequest(string url, WebRequest.RequestType requestType, string? data, float timeout)
{
    private static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan }; // each request has its own

    /// <summary>
    /// Fixed at construction and handed out by GetURL, which a subclass may override to build a
    /// different address from it.
    /// </summary>
    protected readonly string baseURL = url;
    /// <summary>
    /// Still holds the fraction; whole seconds are only made when the request is sent.
    /// </summary>
    public readonly TimeSpan timeout = TimeSpan.FromSeconds(timeout);
    /// <summary>
    /// Never reset, so a retry needs a new object.
    /// </summary>
    private bool requestSent;

    public WebRequest(string url, float timeout)
        : this(url, RequestType.GET, null, timeout) { }

    public enum RequestType
    {
        GET,
        POST,
        PUT,
        DELETE,
        PATCH,
    }

    public delegate void RequestCompleteDelegate(long responseCode, string url, string text, byte[] data);

    /// <summary>A user name and password in the address go into the authorization header.</summary>
    public static HttpRequestMessage GetRequestForType(RequestType requestType, string url, string? data)
    {
        // POST without data has no content at all, while PUT and PATCH without data send an empty
        // body.
        HttpRequestMessage request = requestType switch
        {
            RequestType.GET => new(HttpMethod.Get, url),
            RequestType.POST => new(HttpMethod.Post, url)
            {
                Content = string.IsNullOrEmpty(data) ? null : FormBody(data),
            },
            RequestType.PUT => new(HttpMethod.Put, url) { Content = RawBody(data) },
            RequestType.DELETE => new(HttpMethod.Delete, url),
            RequestType.PATCH => new(HttpMethod.Patch, url) { Content = RawBody(data) },
            _ => throw new ArgumentException($"Unexpected RequestType {requestType}"),
        };
        // IsAbsoluteUri has to be tested first, because reading UserInfo of a relative address
        // throws.
        if (request.RequestUri is { IsAbsoluteUri: true, UserInfo: { Length: > 0 } login })
        {
            // Basic authorization needs a colon between name and password, so a bare "anna"
            // becomes "anna:". Unescaping then turns, for example, "%40" in a password back into
            // "@".
            string pair = Uri.UnescapeDataString(login.Contains(':') ? login : login + ":");
            request.Headers.Authorization = new AuthenticationHeaderValue(
                "Basic",
                Convert.ToBase64String(Encoding.UTF8.GetBytes(pair))
            );
            request.RequestUri = new Uri(WithoutLogin(url));
        }
        return request;
    }

    public virtual string GetURL() => baseURL;

    /// <returns>Whether a response with a status from 200 to 299 came; only then is the callback called.</returns>
    public Task<bool> SendRequest(
        CancellationToken token = default,
        RequestCompleteDelegate? completeDelegate = null
    ) => CheckInternetAndSendRequest(GetURL(), timeout, token, completeDelegate);

    /// <param name="token">Only has an effect before the request is sent.</param>
    public async Task<bool> CheckInternetAndSendRequest(
        string url,
        TimeSpan timeout,
        CancellationToken token,
        RequestCompleteDelegate? completeDelegate
    )
    {
        if (requestSent)
            throw new InvalidOperationException("A request has already been sent");
        // Set before the network check, so an attempt that fails because the device is offline or
        // the token is cancelled also counts as the one allowed.
        requestSent = true;
        // A server on this machine can be reached without a network, so loopback addresses skip
        // the reachability test.
        bool isOnThisMachine = Uri.TryCreate(url, UriKind.Absolute, out Uri? address) && address.IsLoopback;
        if (!token.IsCancellationRequested && (isOnThisMachine || Desktop.IsNetworkReachable))
            return await SendRequest(url, timeout, token, completeDelegate);
        if (Debug.isDebugBuild)
            EngineLog.Note("Connection failed. Internet is not available");
        return false;
    }

    protected virtual async Task<bool> SendRequest(
        string url,
        TimeSpan timeout,
        CancellationToken token,
        RequestCompleteDelegate? completeDelegate
    )
    {
        // 3.9 seconds become 3, and 0.5 becomes 0 and is then raised to 1. The limit covers the
        // headers and the body together.
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(Math.Max(1L, (long)timeout.TotalSeconds)));

        int code;
        byte[] bytes;
        try
        {
            using HttpRequestMessage request = GetRequestForType(requestType, url, data);
            using HttpResponseMessage response = await client.SendAsync(request, limit.Token);
            code = (int)response.StatusCode;
            if (!response.IsSuccessStatusCode)
                return Fail(url, code, response.ReasonPhrase);
            // The body of a DELETE response is not read, so the callback gets an empty array and
            // an empty text.
            bytes = requestType == RequestType.DELETE ? [] : await response.Content.ReadAsByteArrayAsync(limit.Token);
        }
        catch (OperationCanceledException)
        {
            // Only the limit's token is passed to the calls above, so a cancellation here means
            // that time ran out. Code 0 stands for no usable response.
            return Fail(url, 0, "Request timeout");
        }
        catch (Exception error)
            when (error
                    is HttpRequestException
                        or InvalidOperationException
                        or NotSupportedException
                        or UriFormatException
            )
        {
            return Fail(url, 0, error.Message);
        }
        // Decoding keeps a leading byte order mark, which would upset parsers, so it is cut from
        // the text. The bytes still contain it.
        string text = Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        // Outside the try block, so that an exception thrown by a subclass or the callback reaches
        // the caller and isn't mistaken for a failed request.
        OnCompleted(code, url, text, bytes);
        completeDelegate?.Invoke(code, url, text, bytes);
        return true;
    }

    /// <summary>Called before the callback, for subclasses that keep the response.</summary>
    protected virtual void OnCompleted(long responseCode, string url, string text, byte[] data) { }

    /// <summary>
    /// Returns false in every case, so that callers can report and leave in one statement. The
    /// login is removed from the address to keep passwords out of the log.
    /// </summary>
    private static bool Fail(string url, int code, string? error)
    {
        if (Debug.isDebugBuild)
            EngineLog.Error($"WebRequest to url '{WithoutLogin(url)}' failed | ResponseCode: {code} | Error: {error}");
        return false;
    }

    internal static string WithoutLogin(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            ? address.GetComponents(UriComponents.AbsoluteUri & ~UriComponents.UserInfo, UriFormat.UriEscaped)
            : url[(url.LastIndexOf('@') + 1)..]; // not a valid address, but it may still contain a login

    private static ByteArrayContent RawBody(string? data) => new(Encoding.UTF8.GetBytes(data ?? ""));

    /// <summary>
    /// Escapes the string as a whole, separators included: "a=1&amp;b=2" is sent as
    /// "a%3D1%26b%3D2".
    /// </summary>
    private static StringContent FormBody(string data) =>
        new(Uri.EscapeDataString(data), new MediaTypeHeaderValue("application/x-www-form-urlencoded"));
}
