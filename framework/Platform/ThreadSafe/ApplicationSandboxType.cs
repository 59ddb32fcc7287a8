/*
 * Names the sandbox states; Unknown is the default, CacheValues sets NotSandboxed.
 */
namespace JUXFramework.ThreadSafe;

public enum ApplicationSandboxType
{
    Unknown,
    NotSandboxed,
    Sandboxed,
    SandboxBroken,
}
