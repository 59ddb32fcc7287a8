namespace JUXFramework;

public enum RequestLogLevel
{
    IgnoreNetworkError,
    Error,
    Verbose,
}
