/*
 * Carries out the file operations with System.IO and lets its exceptions through to the caller.
 * The calls spell out System.IO.File because the bare name means the facade in this namespace,
 * which would call back here without end.
 */
using System;

namespace JUXFramework.IO;

internal sealed class FilePlatformMono : FilePlatform
{
    public override byte[] ReadAllBytes(string path) => System.IO.File.ReadAllBytes(path);

    public override void WriteAllBytes(string path, byte[] bytes) => System.IO.File.WriteAllBytes(path, bytes);

    public override void Delete(string path) => System.IO.File.Delete(path);

    public override bool Exists(string path) => System.IO.File.Exists(path);

    /// <summary>
    /// Creates the file when it is missing.
    /// </summary>
    public override void AppendAllText(string path, string contents) => System.IO.File.AppendAllText(path, contents);

    public override string ReadAllText(string path) => System.IO.File.ReadAllText(path);

    public override void WriteAllText(string path, string data) => System.IO.File.WriteAllText(path, data);

    public override void Move(string src, string dest) => System.IO.File.Move(src, dest);

    /// <summary>
    /// With overwrite false, an existing destination throws an IOException.
    /// </summary>
    public override void Copy(string src, string dest, bool overwrite) => System.IO.File.Copy(src, dest, overwrite);

    public override string[] ReadAllLines(string path) => System.IO.File.ReadAllLines(path);

    public override void WriteAllLines(string path, string[] lines) => System.IO.File.WriteAllLines(path, lines);

    /// <summary>
    /// A missing file doesn't throw: it gives the start of the year 1601 in UTC, converted to local
    /// time.
    /// </summary>
    public override DateTime GetLastWriteTime(string path) => System.IO.File.GetLastWriteTime(path);

    public override DateTime GetLastWriteTimeUTC(string path) => System.IO.File.GetLastWriteTimeUtc(path);

    public override void SetLastWriteTime(string path, DateTime dateTime) =>
        System.IO.File.SetLastWriteTime(path, dateTime);
}
