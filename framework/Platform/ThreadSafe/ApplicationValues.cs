/*
 * Defines the enums behind Application's facts; RuntimePlatform's member names matter, because
 * CacheValues parses the platform from text.
 */
namespace JUXFramework.ThreadSafe;

/// <summary>The system the game runs on.</summary>
public enum RuntimePlatform { Unknown, Windows, Linux, MacOS, Android, IOS }

public enum ApplicationSandboxType { Unknown, NotSandboxed, Sandboxed, SandboxBroken }

public enum ApplicationInstallMode { Unknown, Store, DeveloperBuild, Adhoc, Enterprise, Editor }
