namespace JUXFramework;

public class JenkinsLoadStatistics
{
    public string? _class;
}
