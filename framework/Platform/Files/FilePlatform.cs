/*
 * Gives harmless defaults for file operations: writes vanish and reads come back empty. A caller
 * can't tell an operation that isn't overridden from an empty file.
 */
using System;

namespace JUXFramework.IO;

/// <summary>
/// The implementation behind <see cref="File"/>. A platform overrides what it supports; the rest does nothing.
/// </summary>
internal class FilePlatform
{
    /// <summary>
    /// Empty rather than null, so callers can use the result unchecked.
    /// </summary>
    public virtual byte[] ReadAllBytes(string path) => [];

    public virtual void WriteAllBytes(string path, byte[] bytes) { }

    public virtual void Delete(string path) { }

    public virtual bool Exists(string path) => false;

    public virtual void AppendAllText(string path, string contents) { }

    public virtual string ReadAllText(string path) => "";

    public virtual void WriteAllText(string path, string data) { }

    public virtual void Move(string src, string dest) { }

    public virtual void Copy(string src, string dest, bool overwrite) { }

    public virtual string[] ReadAllLines(string path) => [];

    public virtual void WriteAllLines(string path, string[] lines) { }

    /// <summary>
    /// The current time, so a file looks freshly written on each call; DirectoryPlatform answers
    /// with DateTime.MinValue instead.
    /// </summary>
    public virtual DateTime GetLastWriteTime(string path) => DateTime.Now;

    public virtual DateTime GetLastWriteTimeUTC(string path) => DateTime.UtcNow;

    public virtual void SetLastWriteTime(string path, DateTime dateTime) { }
}
