using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The server's agents.</summary>
public class JenkinsComputerSet() : JenkinsRequest("computer", 0, UsualSeconds)
{
    public string? _class;
    public int busyExecutors;
    public List<JenkinsComputer>? computer;
    public string? displayName;
    public int totalExecutors;
}
