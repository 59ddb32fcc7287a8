/*
 * Names the ways a build gets installed; Application.CacheValues reports Unknown.
 */
namespace JUXFramework.ThreadSafe;

public enum ApplicationInstallMode
{
    Unknown,
    Store,
    DeveloperBuild,
    Adhoc,
    Enterprise,
    Editor,
}
