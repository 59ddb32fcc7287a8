using System;
using System.Linq;
using EngineLayer;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// A request to the build server that fills itself from the response. Members have the server's names.
/// </summary>
public class JenkinsRequest : WebRequest
{
    protected const int UsualSeconds = 5;

    private readonly string parameterString;
    private string url;

    static JenkinsRequest() => ShutDown.Add(() => config = null);

    public JenkinsRequest(string apiPath, int depth, int timeOut)
        : this(apiPath, depth, [], timeOut) { }

    public JenkinsRequest(string apiPath, int depth, string paramKey, string paramValue, int timeOut)
        : this(apiPath, depth, [new JenkinsParameter(paramKey, paramValue)], timeOut) { }

    public JenkinsRequest(string apiPath, int depth, JenkinsParameter[]? parameters, int timeOut)
        : base(apiPath, RequestType.GET, "", timeOut)
    {
        url = $"{GetAccessURL()}/{apiPath.Trim('/')}".TrimEnd('/');
        Depth = depth;
        parameterString = GetParameters(parameters ?? []);
    }

    public static JenkinsConfiguration? config { get; set; }

    [JsonIgnore]
    public int Depth { get; set; }

    private static JenkinsConfiguration Access =>
        config ?? throw new InvalidOperationException("No build server is set: call JenkinsRequest.ConfigureAuth.");

    // A record inside another's response only gets its address from there. It is never written, since ours contains the
    // login.
    [JsonProperty("url")]
    private string ReportedUrl
    {
        set => url = value.TrimEnd('/');
    }

    public static void ConfigureAuth(string url, string user, string password) =>
        config = new JenkinsConfiguration(url, user, password);

    public static bool IsConfigured() => config is not null;

    public static string GetAccessURL() => Access.GetAccessURL();

    public string GetAuthorizedURL() => Access.AuthorizeUrl(url);

    public override string GetURL() =>
        FormattableString.Invariant($"{GetAuthorizedURL()}/api/json?depth={Depth}&{parameterString}");

    protected override void OnCompleted(long responseCode, string url, string text, byte[] data)
    {
        if (Json.IsValidJson(text))
            Json.Populate(text, this, NetworkJson.Settings);
        else
            EngineLog.Error($"{GetType().FullName} received invalid json '{text}' and cannot populate.");
    }

    private static string GetParameters(JenkinsParameter[] parameters) =>
        string.Concat(parameters.Select(pair => $"&{pair.name}={pair.value}"));
}
