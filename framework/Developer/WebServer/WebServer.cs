using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Security.Principal;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using System.Web;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A small HTTP server for developer tools. It listens as soon as it is created, and answers on worker threads.
/// </summary>
public class WebServer
{
    private const int LongestLine = 500;

    private readonly Dictionary<(string Path, string Method), Route> routes = [];
    private readonly CancellationTokenSource stopped = new();
    private readonly TcpListener listener;
    private readonly IAuthentication? authentication;
    private readonly LoginGuard logins = new();

    /// <param name="authentication">Checks the logins of clients. Without it, everybody is served.</param>
    /// <exception cref="SocketException">The port is taken.</exception>
    public WebServer(int port, IAuthentication? authentication)
    {
        this.authentication = authentication;
        listener = new TcpListener(System.Net.IPAddress.Any, port);
        listener.Start();
        EngineLoop.Quitting += Stop;
        _ = Task.Run(() => listener.AcceptAll(client => _ = Handle(client)));
    }

    public interface IAuthentication
    {
        /// <param name="identity">
        /// Holds a <see cref="HttpListenerBasicIdentity"/> when the request brought a name and a password.
        /// </param>
        /// <param name="hostAddress">Our own address and port, at which the request arrived; not the client's.</param>
        Task<bool> IsAuthenticated(IPrincipal? identity, string hostAddress);
    }

    /// <summary>A failure that sets the HTTP status of the response.</summary>
    public class WebServerException(string message, HttpStatusCode statusCode) : Exception(message)
    {
        public HttpStatusCode StatusCode => statusCode;
    }

    internal TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(15);

    public Route? this[string path, string method = "GET"]
    {
        get
        {
            lock (routes)
                return routes.GetValueOrDefault((path, method));
        }
        set
        {
            ArgumentNullException.ThrowIfNull(value);
            lock (routes)
                routes[(path, method)] = value;
        }
    }

    /// <summary>Stops the server for good and drops the requests in progress.</summary>
    public void Stop()
    {
        EngineLoop.Quitting -= Stop;
        listener.Dispose();
        stopped.Cancel();
    }

    private async Task Handle(Socket client)
    {
        using var connection = new HttpConnection(client, Patience);
        using CancellationTokenRegistration drop = stopped.Token.Register(connection.Dispose);
        try
        {
            string request = await connection.ReadHead(),
                head;
            Stream? body = null;
            try
            {
                Response response = await Ask(request, connection);
                body = response.Stream;
                body?.Position = 0;
                head = HeadOf(response);
            }
            catch (Exception error)
            {
                body = null;
                head = HeadOf(Refusal(error), $"{error.GetType().Name}: {error.Message}");
            }
            await using (body)
                await connection.Answer(head, body);
        }
        catch (Exception) { } // the client has gone, or was too slow
    }

    private async Task<Response> Ask(string head, HttpConnection connection)
    {
        var request = new HttpHead(head);
        string path = request.Url.AbsolutePath,
            method = request.Method;
        if (authentication is not null)
        {
            GenericPrincipal? login = LoginOf(request);
            Task<bool> IsAllowed() => authentication.IsAuthenticated(login, connection.HostAddress);
            if (!await (login is null ? IsAllowed() : logins.Check(connection.ClientAddress, IsAllowed)))
                throw new WebServerException("Not authorized", HttpStatusCode.Unauthorized);
            if (ForgedRequests.IsForged(request))
                throw new WebServerException("Not sent by this server's own page", HttpStatusCode.Forbidden);
        }
        Route route = this[path, method]
            ?? throw new WebServerException($"{method}:{path} not found", HttpStatusCode.NotFound);
        return await route(
            new Request(path, HttpUtility.ParseQueryString(request.Url.Query), connection.BodyOf(request))
        ) ?? throw new WebServerException($"{method}:{path} returned null", HttpStatusCode.InternalServerError);
    }

    private static GenericPrincipal? LoginOf(HttpHead request)
    {
        const string scheme = "Basic ";
        if (
            request.Headers["Authorization"] is not { } header
            || !header.StartsWith(scheme, StringComparison.OrdinalIgnoreCase)
        )
            return null;
        var decoded = new byte[header.Length];
        if (!Convert.TryFromBase64String(header[scheme.Length..], decoded, out int length))
            return null;
        return Encoding.UTF8.GetString(decoded, 0, length).Split(':', 2) is [var name, var password]
            ? new GenericPrincipal(new HttpListenerBasicIdentity(name, password), null)
            : null;
    }

    private static Response Refusal(Exception error)
    {
        var refusal = new Response
        {
            StatusCode = error is WebServerException { StatusCode: var chosen }
                ? chosen
                : HttpStatusCode.InternalServerError,
        };
        if (refusal.StatusCode == HttpStatusCode.Unauthorized)
            refusal.Headers["WWW-Authenticate"] = "Basic realm=\"Developer\", charset=\"UTF-8\"";
        return refusal;
    }

    /// <param name="reason">The reason in the first line; if null, the standard one for the status.</param>
    private static string HeadOf(Response response, string? reason = null)
    {
        using var standard = new HttpResponseMessage(response.StatusCode);
        var lines = new List<string>
        {
            $"HTTP/1.1 {(int)response.StatusCode} {reason ?? standard.ReasonPhrase}",
            $"Content-Length: {response.Stream?.Length ?? 0}",
            "Connection: close",
        };
        if (response.ContentType is not null)
            lines.Add("Content-Type: " + response.ContentType);
        lines.AddRange(response.Headers.Select(header => $"{header.Key}: {header.Value}"));
        return string.Concat(lines.Select(line => OneLine(line) + "\r\n")) + "\r\n";
    }

    // A line break in an error's message would let the sender of the request add headers of their own.
    private static string OneLine(string text) =>
        string.Concat(text.Take(LongestLine).Select(c => c is >= ' ' and <= '~' ? c : ' '));
}
