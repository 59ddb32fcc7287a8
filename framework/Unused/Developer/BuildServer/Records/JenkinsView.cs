namespace JUXFramework;

public class JenkinsView
{
    public string? _class,
        name,
        url;
}
