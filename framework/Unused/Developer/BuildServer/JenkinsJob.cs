using System.Collections.Generic;
using Newtonsoft.Json;

namespace JUXFramework;

public class JenkinsJob(string job, int depth) : JenkinsRequest($"job/{job}", depth, UsualSeconds)
{
    public string? _class;
    public JenkinsActions? actions;
    public object? description;
    public string? name = job,
        displayName,
        fullDisplayName;
    public bool buildable;
    public IEnumerable<JenkinsBuild>? builds;
    public string? color;
    public JenkinsBuild? firstBuild;
    public bool inQueue,
        keepDependencies;
    public JenkinsBuild? lastBuild,
        lastCompletedBuild,
        lastFailedBuild,
        lastStableBuild,
        lastSuccessfulBuild,
        lastUnstableBuild;
    public int nextBuildNumber;

    [JsonConstructor]
    private JenkinsJob()
        : this("", 0) { }

    public JenkinsPost BuildWithParameters(params JenkinsParameter[] parameters) =>
        new($"{GetAccessURL()}/job/{name}/buildWithParameters", parameters, "");
}
