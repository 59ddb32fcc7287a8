/*
 * Holds one shared object per target platform and decides once, when the class is initialized,
 * which of them is Current. A platform named in the environment variable wins; otherwise the
 * operating system picks one of the Steam platforms.
 */
using System;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>All target platforms of the game, and the one it runs on.</summary>
public static class Platform
{
    /// <summary>
    /// An environment variable with a platform's name lets developers try its menus, touch and purchases on their
    /// desktop.
    /// </summary>
    private const string ChoiceVariable = "FOZ_PLATFORM";

    public static readonly IPlatform Editor = new PlatformEditor();
    public static readonly IPlatform GooglePlay = new PlatformGooglePlay();
    public static readonly IPlatform AppleAppStore = new PlatformAppleAppStore();
    public static readonly IPlatform SteamWindows = new PlatformSteamWindows();
    public static readonly IPlatform SteamOSX = new PlatformSteamOSX();
    public static readonly IPlatform SteamLinux = new PlatformSteamLinux();
    public static readonly IPlatform XboxOne = new PlatformXboxOne();
    public static readonly IPlatform PS4 = new PlatformPS4();

    /// <summary>
    /// Must stay below the fields above: static fields are initialized in textual order, and Choose
    /// would otherwise find nulls in its list.
    /// </summary>
    private static readonly IPlatform platform = Choose();

    public static IPlatform Current => platform;

    private static IPlatform Choose()
    {
        // A new platform has to be added here too, or the variable can't select it.
        IPlatform[] all = [Editor, GooglePlay, AppleAppStore, SteamWindows, SteamOSX, SteamLinux, XboxOne, PS4];
        string? wanted = System.Environment.GetEnvironmentVariable(ChoiceVariable);
        // The name must match exactly, including case. An unset variable is null and matches none.
        if (all.FirstOrDefault(platform => platform.Name == wanted) is { } chosen)
            return chosen;
        if (!string.IsNullOrEmpty(wanted))
            EngineLog.Warning(
                $"{ChoiceVariable} can't be \"{wanted}\", only one of {string.Join(", ", all.Select(platform => platform.Name))}."
            );
        return OperatingSystem.IsWindows() ? SteamWindows
            : OperatingSystem.IsMacOS() ? SteamOSX
            : SteamLinux;
    }
}
