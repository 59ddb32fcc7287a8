using System.IO;

namespace JUXFramework.IO;

/// <summary>
/// A reference to a file that works through <see cref="File"/> and <see cref="Path"/>. Keeps its path as given.
/// </summary>
public class FileInfo : FileSystemInfo
{
    public FileInfo(string path) => FullPath = path;

    public override string FullName => FullPath;
    public override string Name => Path.GetFileName(FullPath);
    public override bool Exists => File.Exists(FullPath);

    public override void Delete() => File.Delete(FullPath);
}
