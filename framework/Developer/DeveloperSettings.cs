using System;
using System.IO;
using EngineLayer;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// A developer's own settings, kept in <c>developer.json</c> in the settings folder. No build contains them.
/// </summary>
public sealed class DeveloperSettings
{
    /// <summary>The password of both servers. Without one, neither starts.</summary>
    public string? secret;

    public int httpPort = 9080;
    public int ftpPort = 9081;

    /// <summary>The account with which <see cref="RemoteActions"/> logs in.</summary>
    public string? backendEmail,
        backendPassword;

    /// <summary>The submission service that <see cref="GMail"/> talks to.</summary>
    public string? mailHost;

    public static string FilePath => IOPath.Combine(Folders.Settings, "developer.json");

    /// <summary>Reads the file again. If it is missing or broken, nothing is set.</summary>
    public static DeveloperSettings Load()
    {
        try
        {
            return File.Exists(FilePath) ? StoredJson.Read<DeveloperSettings>(File.ReadAllText(FilePath)) : new();
        }
        catch (Exception error) when (Disk.IsFailure(error) || error is JsonException)
        {
            // Only the kind of error: its message may quote the secret.
            EngineLog.Warning($"{FilePath} could not be read ({error.GetType().Name}).");
            return new();
        }
    }
}
