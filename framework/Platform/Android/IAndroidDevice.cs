using System;

namespace JUXFramework.Android;

/// <summary>
/// The services that the game needs from a phone. A host for Android sets <see cref="AndroidUtilities.Device"/> before
/// the start; a desktop has none.
/// </summary>
public interface IAndroidDevice
{
    /// <summary>The two times are in milliseconds since 1970.</summary>
    public sealed record PackageInfo(string Name, int VersionCode, long FirstInstallTime, long LastUpdateTime);

    /// <summary>A handle to one of the system's classes.</summary>
    public interface IClass : IDisposable
    {
        T GetStatic<T>(string field);
        T CallStatic<T>(string method);
    }

    PackageInfo Package { get; }
    string ExpansionFolder { get; }

    /// <summary>Whether the player is signed in to the store's game services.</summary>
    bool IsSignedIn { get; }

    IClass OpenClass(string name);

    bool HasPermission(string permission);

    /// <summary>Shows the system's permission request. Ask <see cref="HasPermission"/> later for the answer.</summary>
    void RequestPermission(string permission);

    void SignIn(Action<bool> answered);

    /// <summary>Opens the system's download screen over the game.</summary>
    void StartExpansionDownload();
}
