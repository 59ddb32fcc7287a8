using System.Collections.Generic;

namespace JUXFramework;

public class JenkinsQueue() : JenkinsRequest("queue", 0, UsualSeconds)
{
    public string? _class;
    public List<JenkinsQueueItem>? items;
}
