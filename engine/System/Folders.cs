using System;
using System.IO;

namespace EngineLayer;

/// <summary>
/// Where the game's files are on this machine. Known before any other code runs, and readable from any thread.
/// </summary>
public static class Folders
{
    static Folders() => Start(new EngineOptions());

    /// <summary>The player's own data: saves and pictures.</summary>
    public static string Data { get; private set; } = "";

    /// <summary>The saved game, as part of that data.</summary>
    public static string Saves => IOPath.Combine(Data, "data");

    /// <summary>What belongs to this machine rather than to the player: preferences, device settings.</summary>
    public static string Settings { get; private set; } = "";

    /// <summary>The game's own folder among the player's pictures. It may not exist yet.</summary>
    public static string Pictures => IOPath.GetFullPath(Own(Environment.SpecialFolder.MyPictures));

    /// <summary>The content packages.</summary>
    public static string Packages { get; private set; } = "";

    /// <summary>
    /// The full path of a file whose name comes from data. It must lie below the root, whatever the name contains.
    /// </summary>
    /// <exception cref="ArgumentException">The path leads out of the folder.</exception>
    public static string Below(string root, string path)
    {
        string full = IOPath.GetFullPath(IOPath.Combine(root, path));
        return full.StartsWith(StartOfPathsIn(root), StringComparison.Ordinal)
            ? full
            : throw new ArgumentException($"\"{path}\" leads outside its folder.", nameof(path));
    }

    /// <summary>
    /// The full path of a folder with one separator at its end, which that of a whole disk has already.
    /// </summary>
    public static string StartOfPathsIn(string folder)
    {
        string full = IOPath.GetFullPath(folder);
        return IOPath.EndsInDirectorySeparator(full) ? full : full + IOPath.DirectorySeparatorChar;
    }

    /// <summary>Makes a folder, unless it exists.</summary>
    /// <returns>False when it can't be used: a file may have its name, or it leads to a disk that is away.</returns>
    public static bool TryMake(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return true;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning($"The folder \"{folder}\" can't be used: {exception.Message}");
            return false;
        }
    }

    /// <summary>Replaces a file in one go: anyone reading it finds the old or the new content, never a part.</summary>
    /// <param name="survivesPowerCuts">Whether to wait for the disk, which may take longer than a frame.</param>
    public static void WriteWhole(string file, byte[] bytes, bool survivesPowerCuts = true) =>
        WriteWhole(file, stream => stream.Write(bytes), survivesPowerCuts);

    /// <summary>Replaces a file in one go with content that is written piece by piece.</summary>
    public static void WriteWhole(string file, Action<Stream> write, bool survivesPowerCuts = true)
    {
        Directory.CreateDirectory(IOPath.GetDirectoryName(file)!);
        string temporary = file + ".new";
        try
        {
            using (var stream = new FileStream(temporary, FileMode.Create, FileAccess.ReadWrite))
            {
                write(stream);
                stream.Flush();
                if (survivesPowerCuts)
                    Disk.Flush(stream.SafeFileHandle);
            }
            HeldFile.Move(temporary, file);
            if (survivesPowerCuts)
                Disk.FlushFolder(IOPath.GetDirectoryName(file)!);
        }
        catch
        {
            HeldFile.Discard(temporary); // on a full disk, the part that did fit must not stay
            throw;
        }
    }

    internal static void Start(EngineOptions options)
    {
        Data = IOPath.GetFullPath(options.DataFolder ?? Own(Environment.SpecialFolder.LocalApplicationData));
        Settings = options.DataFolder is null
            ? IOPath.GetFullPath(Own(Environment.SpecialFolder.ApplicationData))
            : IOPath.Combine(Data, "settings");
        Packages = IOPath.GetFullPath(options.PackagesFolder ?? FindPackages());
    }

    private static string Own(Environment.SpecialFolder kind)
    {
        string folder = Environment.GetFolderPath(kind, Environment.SpecialFolderOption.DoNotVerify);
        return IOPath.Combine(folder.Length > 0 ? folder : AppContext.BaseDirectory, "FOZ");
    }

    // Beside the program, or above it: all builds of one source tree share their packages.
    private static string FindPackages()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = IOPath.GetDirectoryName(folder))
            if (Directory.Exists(IOPath.Combine(folder, "packages")))
                return IOPath.Combine(folder, "packages");
        return IOPath.Combine(AppContext.BaseDirectory, "packages");
    }
}
