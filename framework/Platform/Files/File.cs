/*
 * Passes each call on to one shared FilePlatform, so that game code doesn't depend on how a
 * platform reaches its files. The overloads that take a FileInfo unwrap its FullName first, and
 * FileInfo in turn calls the overloads that take a text.
 */
using System;

namespace JUXFramework.IO;

/// <summary>Access to files for the whole game.</summary>
public static class File
{
    /// <summary>
    /// The one place that picks the implementation.
    /// </summary>
    private static readonly FilePlatform platform = new FilePlatformMono();

    public static byte[] ReadAllBytes(string path) => platform.ReadAllBytes(path);

    public static void WriteAllBytes(string path, byte[] bytes) => platform.WriteAllBytes(path, bytes);

    public static void Delete(string path) => platform.Delete(path);

    /// <summary>
    /// FullName is the path as it was given, so a relative one is resolved against the current
    /// directory at the time of this call.
    /// </summary>
    public static void Delete(FileInfo file) => platform.Delete(file.FullName);

    public static bool Exists(string path) => platform.Exists(path);

    public static bool Exists(FileInfo file) => platform.Exists(file.FullName);

    public static void AppendAllText(string path, string contents) => platform.AppendAllText(path, contents);

    public static string ReadAllText(string path) => platform.ReadAllText(path);

    public static void WriteAllText(string path, string data) => platform.WriteAllText(path, data);

    /// <summary>
    /// Throws when the destination exists; use Copy with overwrite to replace a file.
    /// </summary>
    public static void Move(string src, string dest) => platform.Move(src, dest);

    public static void Copy(string src, string dest, bool overwrite) => platform.Copy(src, dest, overwrite);

    public static string[] ReadAllLines(string path) => platform.ReadAllLines(path);

    public static void WriteAllLines(string path, string[] lines) => platform.WriteAllLines(path, lines);

    public static DateTime GetLastWriteTime(string path) => platform.GetLastWriteTime(path);

    public static DateTime GetLastWriteTimeUTC(string path) => platform.GetLastWriteTimeUTC(path);

    public static void SetLastWriteTime(string path, DateTime dateTime) => platform.SetLastWriteTime(path, dateTime);
}
