using EngineLayer;

namespace JUXFramework;

/// <summary>Asks an agent for its host name.</summary>
public class JenkinsHostAddress : JenkinsPost
{
    public const string REQUEST = "println InetAddress.localHost.canonicalHostName";

    public JenkinsHostAddress(string url)
        : base(url, [new JenkinsParameter("script", REQUEST)], "") => EngineLog.Log(WebRequest.WithoutLogin(url));

    /// <summary>The host name as the script prints it, with its line break.</summary>
    public string? address => Text;
}
