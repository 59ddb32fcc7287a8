using System.Collections.Generic;

namespace JUXFramework;

public class JenkinsChangeSet
{
    public string? _class;
    public List<object>? items;
    public object? kind;
}
