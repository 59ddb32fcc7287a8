using System;
using System.IO;

namespace JUXFramework.IO;

/// <summary>
/// The implementation behind <see cref="Directory"/>. A platform overrides what it supports; the rest does nothing.
/// </summary>
internal class DirectoryPlatform
{
    public virtual string[] GetFiles(string path, string searchPattern, SearchOption searchOption) => [];

    public virtual bool Exists(string path) => false;

    public virtual void Move(string src, string dest) { }

    public virtual void Delete(string path, bool recursive) { }

    public virtual void CreateDirectory(string path) { }

    public virtual string GetCurrentDirectory() => "";

    public virtual string[] GetDirectories(string path, string searchPattern, SearchOption searchOption) => [];

    public virtual DateTime GetLastWriteTime(string path) => DateTime.MinValue;

    public virtual DateTime GetLastWriteTimeUTC(string path) => DateTime.MinValue;
}
