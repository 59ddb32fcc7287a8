using EngineLayer;

namespace JUXFramework;

/// <summary>The maker's companion application marks a phone as a developer's.</summary>
public static class Companion
{
    /// <summary>
    /// The desktop has no such application: only a developer who tries the editor's platform counts as having it.
    /// </summary>
    public static bool IsInstalled => Platform.Current == Platform.Editor && DeviceInfo.IsDevelopmentBuild;
}
