namespace JUXFramework;

/// <summary>Stands for an object whose other members we don't read.</summary>
public class JenkinsUnknown
{
    public string? _class;
}
