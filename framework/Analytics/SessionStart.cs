/*
 * Raised first by the Analytics constructor, noting whether this is a debug build.
 */
using JUXFramework.ThreadSafe;

namespace JUXFramework.Analytics;

internal sealed class SessionStart : Analytic
{
    public SessionStart()
        : base("session_start") => Add("debugBuild", Debug.isDebugBuild);
}
