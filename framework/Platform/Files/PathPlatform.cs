using System;
using System.Linq;
using JUXFramework.ThreadSafe;
using IOPath = System.IO.Path;

namespace JUXFramework.IO;

/// <summary>What <see cref="Path"/> stands on. A platform overrides what it supports; the rest does no harm.</summary>
internal class PathPlatform
{
    public virtual string? PersistentDataPath { get; set; }
    public virtual char DirectorySeparatorChar { get; set; }
    public virtual char AltDirectorySeparatorChar { get; set; }

    public virtual string Combine(string[] paths) => "";
    public virtual string? GetDirectoryName(string path) => "";
    public virtual string GetFileNameWithoutExtension(string path) => "";
    public virtual string ChangeExtension(string path, string? extension) => "";
    public virtual string GetFileName(string path) => "";
    public virtual string GetExtension(string path) => "";
    public virtual string GetTempPath() => "";
    public virtual string GetTempFileName() => "";
    public virtual bool HasExtension(string path) => false;
}

internal class PathPlatformMono : PathPlatform
{
    public override string? PersistentDataPath => Application.persistentDataPath;
    public override char DirectorySeparatorChar => IOPath.DirectorySeparatorChar;
    public override char AltDirectorySeparatorChar => IOPath.AltDirectorySeparatorChar;

    public override string Combine(string[] paths) => paths.Aggregate("", IOPath.Combine);
    public override string? GetDirectoryName(string path) => IOPath.GetDirectoryName(path);
    public override string GetFileNameWithoutExtension(string path) => IOPath.GetFileNameWithoutExtension(path);
    public override string ChangeExtension(string path, string? extension) => IOPath.ChangeExtension(path, extension);
    public override string GetFileName(string path) => IOPath.GetFileName(path);
    public override string GetExtension(string path) => IOPath.GetExtension(path);
    public override string GetTempPath() => IOPath.GetTempPath();
    public override string GetTempFileName() => IOPath.GetTempFileName();
    public override bool HasExtension(string path) => IOPath.HasExtension(path);
}

/// <summary>For a console that gives no such folder.</summary>
internal sealed class PathPlatformPS4 : PathPlatformMono
{
    public override string? PersistentDataPath => throw new NotSupportedException();
}
