using System;

namespace JUXFramework;

/// <summary>
/// Detects forged requests. A browser that has logged in adds the password to anything that any web page requests from
/// our server.
/// </summary>
internal static class ForgedRequests
{
    // A foreign page may only set this header after asking the server, which never agrees.
    private const string PageHeader = "X-Requested-With";

    public static bool IsForged(HttpHead request)
    {
        if (!Uri.TryCreate("http://" + request.Headers["Host"], UriKind.Absolute, out Uri? host) || !IsOurs(host))
            return true;
        if (
            request.Headers["Origin"] is { } origin
            && !origin.Equals(host.GetLeftPart(UriPartial.Authority), StringComparison.OrdinalIgnoreCase)
        )
            return true;

        // Requests for pictures and links name no origin. So without the header, a browser gets nothing but the page
        // itself.
        bool isBrowser =
            request.Headers["User-Agent"]?.StartsWith("Mozilla/", StringComparison.Ordinal) == true
            || request.Headers["Sec-Fetch-Site"] is not null;
        return isBrowser
            && request.Headers[PageHeader] is null
            && (request.Method, request.Url.AbsolutePath) is not ("GET", "/");
    }

    // Anybody can point a name of their own at this machine.
    private static bool IsOurs(Uri host) =>
        host.HostNameType is UriHostNameType.IPv4 or UriHostNameType.IPv6
        || host.IsLoopback
        || host.Host.TrimEnd(".local").Equals(Environment.MachineName, StringComparison.OrdinalIgnoreCase);
}
