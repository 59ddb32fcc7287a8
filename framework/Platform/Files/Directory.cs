/*
 * Passes each call on to one shared DirectoryPlatform, so that game code doesn't depend on how a
 * platform reaches its folders. Only the short overloads add anything: they fill in the pattern,
 * the depth or the recursion.
 */
using System;
using System.IO;

namespace JUXFramework.IO;

/// <summary>
/// Access to folders for the whole game. The short overloads of the listings cover the whole tree below a folder.
/// </summary>
public static class Directory
{
    /// <summary>
    /// The one place that picks the implementation.
    /// </summary>
    private static readonly DirectoryPlatform platform = new DirectoryPlatformMono();

    /// <summary>
    /// The pattern "*.*" also matches names without a dot.
    /// </summary>
    public static string[] GetFiles(string path) => GetFiles(path, "*.*", SearchOption.AllDirectories);

    public static string[] GetFiles(string path, string searchPattern, SearchOption searchOption) =>
        platform.GetFiles(path, searchPattern, searchOption);

    public static bool Exists(string path) => platform.Exists(path);

    public static void Move(string src, string dest) => platform.Move(src, dest);

    /// <summary>
    /// Removes the folder with all its contents; pass false to the other overload to have a folder
    /// that isn't empty refused.
    /// </summary>
    public static void Delete(string path) => Delete(path, recursive: true);

    public static void Delete(string path, bool recursive) => platform.Delete(path, recursive);

    public static void CreateDirectory(string path) => platform.CreateDirectory(path);

    public static string GetCurrentDirectory() => platform.GetCurrentDirectory();

    public static string[] GetDirectories(string path) => GetDirectories(path, "*.*", SearchOption.AllDirectories);

    public static string[] GetDirectories(string path, string searchPattern, SearchOption searchOption) =>
        platform.GetDirectories(path, searchPattern, searchOption);

    public static DateTime GetLastWriteTime(string path) => platform.GetLastWriteTime(path);

    public static DateTime GetLastWriteTimeUTC(string path) => platform.GetLastWriteTimeUTC(path);
}
