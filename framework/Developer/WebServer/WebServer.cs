using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Security.Principal;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>A small HTTP server for developer tools. It listens from its construction on, and answers on worker threads.</summary>
public class WebServer
{
    private const int LongestReason = 500;

    private readonly Dictionary<(string Path, string Method), Route> routes = [];
    private readonly HttpListener listener = new();
    private readonly IAuthentication? authentication;
    private int isStopped;

    /// <param name="authentication">Without it everybody is served.</param>
    /// <exception cref="HttpListenerException">The port is taken.</exception>
    public WebServer(int port, IAuthentication? authentication)
    {
        this.authentication = authentication;
        listener.Prefixes.Add(FormattableString.Invariant($"http://*:{port}/"));
        listener.Start();
        EngineLoop.Quitting += Stop;
        _ = Task.Run(Accept);
    }

    public interface IAuthentication
    {
        /// <param name="identity">Holds a <see cref="HttpListenerBasicIdentity"/> when the request brought a name and a password.</param>
        /// <param name="hostAddress">Our own address and port, at which the request arrived; not the client's.</param>
        Task<bool> IsAuthenticated(IPrincipal? identity, string hostAddress);
    }

    /// <summary>A failure that chooses its status.</summary>
    public class WebServerException(string message, HttpStatusCode statusCode) : Exception(message)
    {
        public HttpStatusCode StatusCode => statusCode;
    }

    public Route? this[string path, string method = "GET"]
    {
        get
        {
            lock (routes) return routes.GetValueOrDefault((path, method));
        }
        set
        {
            ArgumentNullException.ThrowIfNull(value);
            lock (routes) routes[(path, method)] = value;
        }
    }

    /// <summary>For good. Requests in flight are dropped.</summary>
    public void Stop()
    {
        if (Interlocked.Exchange(ref isStopped, 1) == 1) return;
        EngineLoop.Quitting -= Stop;
        listener.Abort();
    }

    private async Task Accept()
    {
        while (Volatile.Read(ref isStopped) == 0)
        {
            try { _ = Handle(await listener.GetContextAsync()); }
            catch (Exception error) when (error is HttpListenerException or InvalidOperationException)
            {
                if (!listener.IsListening) return;
            }
        }
    }

    private async Task Handle(HttpListenerContext context)
    {
        HttpListenerResponse answer = context.Response;
        try
        {
            answer.KeepAlive = false;
            try { await Write(await Ask(context.Request), answer); }
            catch (Exception error) { WriteFailure(error, answer); }
            answer.Close();
        }
        catch (Exception)
        {
            answer.Abort(); // the status has gone out already, or the client has gone
        }
    }

    private async Task<Response> Ask(HttpListenerRequest request)
    {
        string path = request.Url!.AbsolutePath, method = request.HttpMethod;
        if (authentication is not null)
        {
            if (!await authentication.IsAuthenticated(LoginOf(request), request.UserHostAddress))
                throw new WebServerException("Not authorized", HttpStatusCode.Unauthorized);
            if (ForgedRequests.IsForged(request)) throw new WebServerException("Not sent by this server's own page", HttpStatusCode.Forbidden);
        }
        Route route = this[path, method] ?? throw new WebServerException($"{method}:{path} not found", HttpStatusCode.NotFound);
        return await route(new Request(path, request.QueryString, request.InputStream))
            ?? throw new WebServerException($"{method}:{path} returned null", HttpStatusCode.InternalServerError);
    }

    // Read here, because the listener's own Basic mode would refuse by itself, without our reason.
    private static GenericPrincipal? LoginOf(HttpListenerRequest request)
    {
        const string scheme = "Basic ";
        if (request.Headers["Authorization"] is not { } header || !header.StartsWith(scheme, StringComparison.OrdinalIgnoreCase)) return null;
        var decoded = new byte[header.Length];
        if (!Convert.TryFromBase64String(header[scheme.Length..], decoded, out int length)) return null;
        return Encoding.UTF8.GetString(decoded, 0, length).Split(':', 2) is [var name, var password]
            ? new GenericPrincipal(new HttpListenerBasicIdentity(name, password), null)
            : null;
    }

    private static async Task Write(Response response, HttpListenerResponse answer)
    {
        await using Stream? body = response.Stream;
        answer.StatusCode = (int)response.StatusCode;
        answer.ContentLength64 = body?.Length ?? 0;
        answer.ContentType = response.ContentType;
        foreach (var (name, value) in response.Headers) answer.Headers[name] = value;
        if (body is null) return;
        body.Position = 0;
        await body.CopyToAsync(answer.OutputStream);
    }

    private static void WriteFailure(Exception error, HttpListenerResponse answer)
    {
        HttpStatusCode status = error is WebServerException refusal ? refusal.StatusCode : HttpStatusCode.InternalServerError;
        answer.ContentLength64 = 0;
        answer.StatusCode = (int)status;
        // A line break in the status line would begin a header of the sender's choosing.
        answer.StatusDescription = string.Concat($"{error.GetType().Name}: {error.Message}".Take(LongestReason).Select(c => c is >= ' ' and <= '~' ? c : ' '));
        if (status == HttpStatusCode.Unauthorized) answer.AddHeader("WWW-Authenticate", "Basic realm=\"Developer\", charset=\"UTF-8\"");
    }
}
