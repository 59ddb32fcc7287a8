namespace JUXFramework;

public class JenkinsCause
{
    public string? _class,
        shortDescription,
        addr;
    public object? note;
}
