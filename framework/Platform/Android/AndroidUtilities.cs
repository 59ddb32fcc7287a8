/*
 * Holds the device that the Android helpers share and answers questions about the system and the
 * installation. The host sets Device first; the methods here go through RequiredDevice, which
 * throws while it is null.
 */
using System;
using System.Collections.Generic;
using JUXFramework.Android;

namespace JUXFramework;

public static class AndroidUtilities
{
    /// <summary>The Android device; null on a desktop.</summary>
    public static IAndroidDevice? Device { get; set; }

    internal static IAndroidDevice RequiredDevice =>
        Device ?? throw new PlatformNotSupportedException("This is not an Android device.");

    public static int GetAPILevel()
    {
        // The $ is Java's separator for a nested class: VERSION inside Build.
        using var version = RequiredDevice.OpenClass("android.os.Build$VERSION");
        return version.GetStatic<int>("SDK_INT");
    }

    /// <summary>Whether this copy of the game has never been updated.</summary>
    public static bool IsFirstAndroidInstall()
    {
        var package = RequiredDevice.Package;
        // An update moves only the second time, so equal times mean that none has happened.
        bool isFirstInstall = package.FirstInstallTime == package.LastUpdateTime;
        Bug.Breadcrumb(
            "IsFirstAndroidInstall()",
            new Dictionary<string, object?>
            {
                ["firstInstallTime"] = package.FirstInstallTime,
                ["lastUpdateTime"] = package.LastUpdateTime,
                ["isFirstInstall"] = isFirstInstall,
            },
            Bug.BreadcrumbType.Log
        );
        return isFirstInstall;
    }
}
