namespace JUXFramework;

public class ProcessOptions
{
    public static ProcessOptions Default { get; } = new();

    public bool LogStartEnd { get; set; } = true;
    public bool LogOnOutput { get; set; } = true;
    public bool LogOnError { get; set; } = true;

    /// <summary>Lines of the error output are neither kept nor logged.</summary>
    public bool IgnoreErrors { get; set; }
}
