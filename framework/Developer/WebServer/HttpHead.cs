using System;
using System.Collections.Specialized;
using System.Net;

namespace JUXFramework;

/// <summary>The head of a request: the lines before the body.</summary>
internal sealed class HttpHead
{
    /// <exception cref="WebServer.WebServerException">The text is not valid HTTP.</exception>
    public HttpHead(string text)
    {
        string[] lines = text.Split("\r\n");
        if (
            lines[0].Split(' ') is not [var method, ['/', ..] target, "HTTP/1.1" or "HTTP/1.0"]
            || !Uri.TryCreate("http://localhost" + target, UriKind.Absolute, out Uri? url)
        )
            throw Refused();
        Method = method;
        Url = url;
        foreach (string line in lines.AsSpan(1))
        {
            if (line.Split(':', 2) is not [{ Length: > 0 } name, var value] || name.Contains(' '))
                throw Refused();
            Headers.Add(name, value.Trim());
        }
    }

    public string Method { get; }

    /// <summary>The requested address, of which only the path and query come from the client.</summary>
    public Uri Url { get; }

    /// <summary>
    /// The headers by name, in any case. Several with the same name are joined into one value with commas.
    /// </summary>
    public NameValueCollection Headers { get; } = [];

    private static WebServer.WebServerException Refused() => new("Not a valid request", HttpStatusCode.BadRequest);
}
