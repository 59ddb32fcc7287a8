using System.Collections.Generic;
using System.Net;

namespace JUXFramework;

/// <summary>One agent of the build server.</summary>
public class JenkinsComputer
{
    public string? _class;
    public List<JenkinsAction>? actions;
    public string? displayName;
    public List<object>? executors;
    public string? icon,
        iconClassName;
    public bool idle,
        jnlpAgent,
        launchSupported;
    public JenkinsLoadStatistics? loadStatistics;
    public bool manualLaunchAllowed;
    public int numExecutors;
    public bool offline;
    public object? offlineCause;
    public string? offlineCauseReason;
    public List<object>? oneOffExecutors;
    public bool temporarilyOffline;

    private JenkinsHostAddress? _hostAddress;

    public JenkinsHostAddress host => _hostAddress ??= new JenkinsHostAddress(GetURL());

    /// <summary>The address at which the agent accepts scripts.</summary>
    public string GetURL() => $"{JenkinsRequest.GetAccessURL()}/computer/{displayName}/scriptText";

    public JenkinsPost Script(string script) =>
        new(GetURL(), [new JenkinsParameter("script", WebUtility.UrlEncode(script)) { IsEscaped = true }], "");
}
