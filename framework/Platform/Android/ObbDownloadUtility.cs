using System;
using System.IO;
using System.Threading.Tasks;

namespace JUXFramework.Android;

/// <summary>
/// On Android the content lies in expansion files beside the game, which have to be there before anything else. The desktop game
/// brings its content along, so there is nothing to check.
/// </summary>
public static class ObbDownloadUtility
{
    // Of the Android package; a desktop has none.
    private const string? package = null;
    private const int version = 0;
    private const string? expansionPath = null;

    public static bool IsRunningOnAndroid => false;
    public static bool ObbExists => File.Exists(GetMainOBBPath());
    public static bool ObbCanLoad => false;

    public static string GetMainOBBPath() => GetPath("main");
    public static string GetPatchOBBPath() => GetPath("patch");

    public static Task<bool> CheckObbExists() => Refuse();

    /// <summary>False means that the game can't run and has to quit.</summary>
    public static Task<bool> CheckAndDownload() => Refuse();

    /// <summary>Whether the player is signed in to the store that has the files.</summary>
    public static Task<bool> LoginCheck() => Refuse();

    /// <summary>Start-up step.</summary>
    public static void LogBreadcrumbs()
    {
        Bug.Breadcrumb("OBB Path", "OBB Path", GetMainOBBPath());
        Bug.Breadcrumb("OBB Exists", "OBB Exists", ObbExists.ToString());
        Bug.Breadcrumb("OBB Can Load", "OBB Can Load", ObbCanLoad.ToString());
    }

    private static string GetPath(string kind) => $"{expansionPath}/{kind}.{version}.{package}.obb";

    private static Task<bool> Refuse() => Task.FromException<bool>(new InvalidOperationException(
        "The application is not running on Android. Please check the ObbDownloadUtility.IsRunningOnAndroid property before invoking this method."));
}
