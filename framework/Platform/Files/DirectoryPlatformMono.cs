/*
 * Carries out the folder operations with System.IO. The calls spell out System.IO.Directory
 * because the bare name means the facade in this namespace, which would call straight back into
 * this class.
 */
using System;
using System.IO;

namespace JUXFramework.IO;

internal sealed class DirectoryPlatformMono : DirectoryPlatform
{
    /// <summary>
    /// A missing folder gives an empty list instead of an exception.
    /// </summary>
    public override string[] GetFiles(string path, string searchPattern, SearchOption searchOption) =>
        Exists(path) ? System.IO.Directory.GetFiles(path, searchPattern, searchOption) : [];

    public override bool Exists(string path) => System.IO.Directory.Exists(path);

    public override void Move(string src, string dest) => System.IO.Directory.Move(src, dest);

    public override void Delete(string path, bool recursive) => System.IO.Directory.Delete(path, recursive);

    /// <summary>
    /// Creates missing parents too, and accepts a folder that already exists.
    /// </summary>
    public override void CreateDirectory(string path) => System.IO.Directory.CreateDirectory(path);

    public override string GetCurrentDirectory() => System.IO.Directory.GetCurrentDirectory();

    /// <summary>
    /// Has no check for existence: a missing folder throws.
    /// </summary>
    public override string[] GetDirectories(string path, string searchPattern, SearchOption searchOption) =>
        System.IO.Directory.GetDirectories(path, searchPattern, searchOption);

    public override DateTime GetLastWriteTime(string path) => System.IO.Directory.GetLastWriteTime(path);

    public override DateTime GetLastWriteTimeUTC(string path) => System.IO.Directory.GetLastWriteTimeUtc(path);
}
