/*
 * Works on paths as text and on the files and folders behind them. The basic operations go to one
 * shared PathPlatform, and the helpers build on them, mostly after GetNormalizedPath has evened
 * out the separators. One group converts between absolute paths below Folders.Packages and paths
 * that are relative to it or start with "Assets". Another group deletes, moves or copies whatever
 * a path names: it asks File and Directory which of the two is there and then acts through them.
 */
using System;
using System.IO;
using System.Linq;
using EngineLayer;

namespace JUXFramework.IO;

/// <summary>
/// Paths of files and folders: taking them apart, comparing them, and acting on whatever lies there, file or folder.
/// </summary>
public static class Path
{
    private const string AssetsFolder = "Assets";
    private const string ResourcesFolder = "Resources";

    private static readonly PathPlatform platform = new PathPlatformMono();

    /// <summary>
    /// The property is nullable in the base class, where it has no value until one is set; the
    /// platform chosen above overrides it.
    /// </summary>
    public static string PersistentDataPath => platform.PersistentDataPath!;
    public static char DirectorySeparatorChar => platform.DirectorySeparatorChar;
    public static char AltDirectorySeparatorChar => platform.AltDirectorySeparatorChar;
    public static string DirectorySeparator => DirectorySeparatorChar.ToString();
    public static string AltDirectorySeparator => AltDirectorySeparatorChar.ToString();

    /// <summary>
    /// Both null and an empty list give an empty text.
    /// </summary>
    public static string Combine(params string[]? paths) => paths is null ? "" : platform.Combine(paths);

    public static string? GetDirectoryName(string path) => platform.GetDirectoryName(path);

    public static string GetFileName(string path) => platform.GetFileName(path);

    public static string GetFileNameWithoutExtension(string path) => platform.GetFileNameWithoutExtension(path);

    public static string ChangeExtension(string path, string? extension) => platform.ChangeExtension(path, extension);

    public static string GetExtension(string path) => platform.GetExtension(path);

    public static bool HasExtension(string path) => platform.HasExtension(path);

    public static string GetTempPath() => platform.GetTempPath();

    public static string GetTempFileName() => platform.GetTempFileName();

    /// <summary>The path with one kind of separator, none doubled and none at the end.</summary>
    public static string GetNormalizedPath(string path) =>
        path.Replace(AltDirectorySeparatorChar, DirectorySeparatorChar)
            .Replace(DirectorySeparator + DirectorySeparator, DirectorySeparator)
            .TrimEnd(DirectorySeparatorChar, AltDirectorySeparatorChar);

    /// <summary>
    /// Compares text only and never asks the disk: "a/b/" equals "a/b", but a difference in case
    /// counts, and a relative path doesn't equal its absolute form.
    /// </summary>
    public static bool AreEqual(string path1, string path2) => GetNormalizedPath(path1) == GetNormalizedPath(path2);

    /// <summary>
    /// Strips both ends, so a path that starts with a separator is no longer rooted afterwards.
    /// </summary>
    public static string Trim(string path) => path.Trim(AltDirectorySeparatorChar, DirectorySeparatorChar);

    /// <summary>The path without the leading part; the path itself when it does not begin with that part.</summary>
    public static string TrimStart(string path, string trim)
    {
        string normalized = GetNormalizedPath(path),
            prefix = GetNormalizedPath(trim);
        // The length comes from the normalized text, which drops a separator at the end, while the
        // one after the prefix stays: "a/b/c/" without "a/" gives "/b/c".
        return normalized.StartsWith(prefix, StringComparison.Ordinal)
            ? path.Substring(prefix.Length, normalized.Length - prefix.Length)
            : path;
    }

    /// <summary>
    /// The folder is null for a root, hence the fallback. "ui/a.png" gives "ui/a".
    /// </summary>
    public static string GetFilePathWithoutExtension(string path) =>
        Combine(GetDirectoryName(path) ?? "", GetFileNameWithoutExtension(path));

    /// <summary>
    /// Swaps the Folders.Packages part for "Assets": with that folder at "/game/data",
    /// "/game/data/ui/a.png" becomes "Assets/ui/a.png". The comparison is case-sensitive, and a
    /// path that doesn't begin with the folder throws.
    /// </summary>
    public static string GetAssetPath(string path)
    {
        string normalized = GetNormalizedPath(path),
            data = GetNormalizedPath(Folders.Packages);
        if (!normalized.StartsWith(data, StringComparison.Ordinal))
            throw new Exception("Supplied path isn't within Application.dataPath");
        // Trim removes the separator that the cut leaves in front, which would otherwise be
        // doubled.
        return AssetsFolder + DirectorySeparator + Trim(normalized[data.Length..]);
    }

    /// <summary>
    /// Needs a rooted path. One outside Folders.Packages isn't refused, unlike in GetAssetPath:
    /// "/tmp/a" comes back as "tmp/a".
    /// </summary>
    public static string GetRelativeProjectPath(string absolutePath)
    {
        CheckRooted(absolutePath);
        return Trim(GetNormalizedPath(absolutePath).Replace(GetNormalizedPath(Folders.Packages), "").Trim());
    }

    public static string GetRelativeAssetPath(string absolutePath)
    {
        CheckRooted(absolutePath);
        return Combine(AssetsFolder, GetRelativeProjectPath(absolutePath));
    }

    /// <summary>
    /// Goes the other way: "Assets/ui/a.png" and "ui/a.png" both end up as "ui/a.png" below
    /// Folders.Packages.
    /// </summary>
    public static string GetAbsoluteProjectPath(string relativePath)
    {
        // Split returns at least one element, even for an empty path, so reading the first one
        // can't fail.
        var elements = GetNormalizedPath(relativePath.Trim()).Split(DirectorySeparatorChar).ToList();
        if (elements[0].Equals(AssetsFolder, StringComparison.OrdinalIgnoreCase))
            elements.RemoveAt(0);
        return Combine([Folders.Packages, .. elements]);
    }

    /// <summary>The part after the last "Resources" folder; the whole path when there is none.</summary>
    public static string GetResourcesPath(string assetPath)
    {
        string[] elements = assetPath.Split(DirectorySeparatorChar, AltDirectorySeparatorChar);
        // LastIndexOf gives -1 when the folder is absent, and adding 1 then starts at the first
        // element. In "Assets/Resources/ui/a.png" the index is 1, so the result starts at element
        // 2: "ui/a.png".
        return Combine(elements[(Array.LastIndexOf(elements, ResourcesFolder) + 1)..]);
    }

    /// <summary>
    /// Both paths must be absolute, or the Uri constructor throws. A separator at the end of
    /// fromPath matters: to "/a/b/c.txt", "/a/b/" gives "c.txt" but "/a/b" gives "b/c.txt", because
    /// its last part counts as a file.
    /// </summary>
    public static string GetRelativePath(string fromPath, string toPath)
    {
        if (string.IsNullOrEmpty(fromPath))
            throw new ArgumentNullException(nameof(fromPath));
        if (string.IsNullOrEmpty(toPath))
            throw new ArgumentNullException(nameof(toPath));
        Uri from = new(fromPath),
            to = new(toPath);
        // No relative path leads from one scheme to another.
        if (from.Scheme != to.Scheme)
            return toPath;
        // A Uri escapes characters such as spaces (%20), which must be undone before the result
        // can serve as a path.
        string relative = Uri.UnescapeDataString(from.MakeRelativeUri(to).ToString());
        // A Uri writes "/" on every platform; only file paths are turned to the platform's
        // separator.
        return to.Scheme.Equals(Uri.UriSchemeFile, StringComparison.OrdinalIgnoreCase)
            ? GetNormalizedPath(relative)
            : relative;
    }

    public static bool Exists(string path) => File.Exists(path) || Directory.Exists(path);

    public static string Exists(string path, string defaultPath) => Exists(path) ? path : defaultPath;

    /// <summary>
    /// Does nothing when the path is missing. A folder goes with all its contents.
    /// </summary>
    public static void Delete(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
        if (Directory.Exists(path))
            Directory.Delete(path);
    }

    /// <summary>
    /// A folder is merged into an existing destination, replacing files of the same name, whereas a
    /// single file throws when its destination exists.
    /// </summary>
    public static void Move(string src, string destination)
    {
        if (Directory.Exists(src))
        {
            CopyAll(new DirectoryInfo(src), new DirectoryInfo(destination));
            // Must come after the copy, so that an exception in CopyAll leaves the source in
            // place.
            Directory.Delete(src);
        }
        else if (File.Exists(src))
            File.Move(src, destination);
        else
            throw NothingAt(src);
    }

    /// <summary>
    /// Replaces files of the same name; other files in a destination folder stay.
    /// </summary>
    public static void Copy(string src, string destination)
    {
        if (Directory.Exists(src))
            CopyAll(new DirectoryInfo(src), new DirectoryInfo(destination));
        else if (File.Exists(src))
            File.Copy(src, destination, overwrite: true);
        else
            throw NothingAt(src);
    }

    /// <summary>Copies a folder with everything in it. Files that vanish meanwhile are skipped and logged.</summary>
    public static void CopyAll(DirectoryInfo? source, DirectoryInfo target)
    {
        // Comes before the check of the source, so a null or missing source still leaves an empty
        // target folder.
        if (!Directory.Exists(target.FullName))
            Directory.CreateDirectory(target.FullName);
        if (source is null || !source.Exists)
            return;
        foreach (var file in source.GetFiles())
        {
            // The list was made before the loop, so a file can be gone by its turn. The catch
            // below covers one that vanishes between this check and the copy.
            if (!File.Exists(file.FullName))
            {
                EngineLog.Error($"skipping file {file.FullName}");
                continue;
            }
            // Only a missing file is tolerated. Any other failure ends the whole copy and leaves
            // what was copied so far.
            try
            {
                File.Copy(file.FullName, Combine(target.ToString(), file.Name), overwrite: true);
            }
            catch (FileNotFoundException exception)
            {
                EngineLog.Error($"skipping file {file.FullName} due to File Not Found Exception {exception}");
            }
        }
        // Each subfolder is created before its contents are copied; the recursion ends at folders
        // that have no subfolders.
        foreach (var folder in source.GetDirectories())
            CopyAll(folder, target.CreateSubdirectory(folder.Name));
    }

    private static void CheckRooted(string path)
    {
        if (!IOPath.IsPathRooted(path))
            throw new Exception("Supplied path is not absolute");
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that the callers' throw ends their branch
    /// visibly.
    /// </summary>
    private static FileNotFoundException NothingAt(string path) =>
        new("Source is neither a valid folder nor file", path);
}
