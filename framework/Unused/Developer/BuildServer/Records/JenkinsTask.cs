namespace JUXFramework;

public class JenkinsTask
{
    public string? _class,
        name,
        url,
        color;
}
