/*
 * Gives placeholder answers for path operations, mostly an empty text, so that a platform needs to
 * override only what it supports. The separators hold the null character and the data path holds
 * null until they are overridden or set.
 */
namespace JUXFramework.IO;

/// <summary>
/// The implementation behind <see cref="Path"/>. A platform overrides what it supports; the rest does nothing.
/// </summary>
internal class PathPlatform
{
    public virtual string? PersistentDataPath { get; set; }
    public virtual char DirectorySeparatorChar { get; set; }
    public virtual char AltDirectorySeparatorChar { get; set; }

    public virtual string Combine(string[] paths) => "";

    /// <summary>
    /// Empty here, though an override may return null, as the type allows.
    /// </summary>
    public virtual string? GetDirectoryName(string path) => "";

    public virtual string GetFileNameWithoutExtension(string path) => "";

    public virtual string ChangeExtension(string path, string? extension) => "";

    public virtual string GetFileName(string path) => "";

    public virtual string GetExtension(string path) => "";

    public virtual string GetTempPath() => "";

    public virtual string GetTempFileName() => "";

    public virtual bool HasExtension(string path) => false;
}
