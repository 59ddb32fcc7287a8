using System;

namespace JUXFramework;

/// <summary>The address of the build server, and the login for it.</summary>
/// <param name="url">
/// Host, port and path. The server is accessed over plain HTTP, unless it begins with "https://".
/// </param>
/// <param name="user">Empty to stay anonymous.</param>
public class JenkinsConfiguration(string url, string user = "", string token = "")
{
    private const string SchemeEnd = "://";

    public string User = user,
        Token = token,
        URL = url;

    public bool IsConfigured() => true;

    /// <summary>The address without the login.</summary>
    public string GetReplaceURL()
    {
        string address = (URL.Contains(SchemeEnd) ? URL : "http://" + URL).TrimEnd('/');
        return Uri.TryCreate(address, UriKind.Absolute, out Uri? parsed) && parsed.Scheme is "http" or "https"
            ? address
            : throw new InvalidOperationException("The build server's address is empty or not a web address.");
    }

    /// <summary>The address with the login: keep it out of logs.</summary>
    public string GetAccessURL()
    {
        string address = GetReplaceURL();
        if (string.IsNullOrEmpty(User))
            return address;
        int host = address.IndexOf(SchemeEnd, StringComparison.Ordinal) + SchemeEnd.Length;
        return address.Insert(host, $"{Uri.EscapeDataString(User)}:{Uri.EscapeDataString(Token)}@");
    }

    /// <summary>
    /// Puts the login into an address of this server. One whose host or port only begins the same way gets none.
    /// </summary>
    public string AuthorizeUrl(string url) =>
        (url + "/").StartsWith(GetReplaceURL() + "/", StringComparison.Ordinal)
            ? GetAccessURL() + url[GetReplaceURL().Length..]
            : url;
}
