using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The build server as a whole.</summary>
public class Jenkins() : JenkinsRequest("", 0, UsualSeconds)
{
    public string? _class;
    public List<JenkinsUnknown>? assignedLabels;
    public string? mode,
        nodeDescription,
        nodeName;
    public int numExecutors;
    public object? description;
    public List<JenkinsJob>? jobs;
    public JenkinsUnknown? overallLoad;
    public JenkinsView? primaryView;
    public bool quietingDown;
    public int slaveAgentPort;
    public JenkinsUnknown? unlabeledLoad;
    public bool useCrumbs,
        useSecurity;
    public List<JenkinsView>? views;
}
