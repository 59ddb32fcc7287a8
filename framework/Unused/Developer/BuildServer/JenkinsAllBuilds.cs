using System.Collections.Generic;
using EngineLayer;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace JUXFramework;

public class JenkinsAllBuilds(string job) : JenkinsBuilds(job, "tree", "allBuilds[*]")
{
    public IEnumerable<JenkinsBuild>? builds;

    // The server answers under the name that it was asked for.
    [JsonProperty("allBuilds")]
    private IEnumerable<JenkinsBuild> AllBuilds
    {
        set => builds = value;
    }

    protected override void OnCompleted(long responseCode, string url, string text, byte[] data)
    {
        EngineLog.Log(text);
        base.OnCompleted(responseCode, url, text, data);
        if (!Json.IsValidJson(text))
            builds = [];
    }
}
