namespace JUXFramework.ThreadSafe;

/// <summary>The system the game runs on.</summary>
public enum RuntimePlatform
{
    Unknown,
    Windows,
    Linux,
    MacOS,
    Android,
    IOS,
}
