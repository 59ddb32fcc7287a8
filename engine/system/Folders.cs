using System;
using IOPath = System.IO.Path;

namespace EngineLayer;

/// <summary>Where things lie on this machine. Known before any other code and readable from any thread.</summary>
public static class Folders
{
    /// <summary>The player's own data: saves, preferences, pictures.</summary>
    public static string Data { get; private set; } = "";

    /// <summary>The content packages.</summary>
    public static string Packages { get; private set; } = "";

    internal static void Start(EngineOptions options)
    {
        Data = IOPath.GetFullPath(options.DataFolder ?? IOPath.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "FOZ"));
        Packages = IOPath.GetFullPath(options.PackagesFolder ?? IOPath.Combine(AppContext.BaseDirectory, "packages"));
    }
}
