/*
 * Answers path questions with IOPath and takes the data folder from Application. Only the getters
 * of the properties are overridden: the inherited setters still exist, but what they store is not
 * read here.
 */
using System.Linq;
using JUXFramework.ThreadSafe;

namespace JUXFramework.IO;

internal class PathPlatformMono : PathPlatform
{
    public override string? PersistentDataPath => Application.persistentDataPath;
    public override char DirectorySeparatorChar => IOPath.DirectorySeparatorChar;
    public override char AltDirectorySeparatorChar => IOPath.AltDirectorySeparatorChar;

    /// <summary>
    /// Joins from left to right, starting from an empty text, so no paths give "". A rooted path
    /// discards everything before it.
    /// </summary>
    public override string Combine(string[] paths) => paths.Aggregate("", IOPath.Combine);

    public override string? GetDirectoryName(string path) => IOPath.GetDirectoryName(path);

    public override string GetFileNameWithoutExtension(string path) => IOPath.GetFileNameWithoutExtension(path);

    public override string ChangeExtension(string path, string? extension) => IOPath.ChangeExtension(path, extension);

    public override string GetFileName(string path) => IOPath.GetFileName(path);

    public override string GetExtension(string path) => IOPath.GetExtension(path);

    public override string GetTempPath() => IOPath.GetTempPath();

    /// <summary>
    /// Also creates the empty file on disk.
    /// </summary>
    public override string GetTempFileName() => IOPath.GetTempFileName();

    public override bool HasExtension(string path) => IOPath.HasExtension(path);
}
