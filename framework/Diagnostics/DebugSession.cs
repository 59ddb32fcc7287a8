using System.Linq;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>
/// A run in which a developer is tracking down a fault, and wants to look around after it instead of seeing the
/// fatal-error screen.
/// </summary>
public static class DebugSession
{
    private const string Argument = "BugDebugSession";

    /// <summary>Whether developer menus, cheats and servers may exist.</summary>
    public static bool IsAllowed => Debug.isDebugBuild || Companion.IsInstalled;

    public static bool IsActive => IsAllowed && Environment.GetCommandLineArgs().Contains(Argument);
}
