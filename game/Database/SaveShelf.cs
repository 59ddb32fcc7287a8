using System;
using System.IO;
using System.Linq;
using System.Runtime.ExceptionServices;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Directory = System.IO.Directory;
using File = System.IO.File;
using IOPath = System.IO.Path;

namespace FOZ;

/// <summary>
/// Keeps a copy of saves that the game is about to mend or replace without being able to read them. Copied back into the save
/// folder by hand, they are what they were.
/// </summary>
internal static class SaveShelf
{
    public static string Folder => IOPath.Combine(Folders.Data, "set-aside");

    /// <returns>The new folder that holds the copy.</returns>
    /// <exception cref="IOException">There is no copy, so the saves must stay as they are.</exception>
    public static string SetAside(IStorage storage)
    {
        string name = DateTime.UtcNow.ToFileNameString(), folder = IOPath.Combine(Folder, name);
        for (int i = 2; Directory.Exists(folder); i++) folder = IOPath.Combine(Folder, $"{name}-{i}");
        try
        {
            foreach (var key in storage.GetKeys().Concat(storage.GetEmptyKeys()))
            {
                string file = Folders.Below(folder, key.ToString());
                Directory.CreateDirectory(IOPath.GetDirectoryName(file)!);
                File.WriteAllBytes(file, storage.Read(key) ?? []);
            }
            FlushBelow(folder);
            return folder;
        }
        catch (Exception exception)
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true); // half a copy would only fill the disk
            if (exception is AggregateException several) ExceptionDispatchInfo.Throw(several.InnerExceptions[0]);
            throw;
        }
    }

    // Before the saves change that the copy stands for. Waiting for many files at once takes hardly longer than for one.
    private static void FlushBelow(string folder)
    {
        Parallel.ForEach(Directory.GetFiles(folder, "*", SearchOption.AllDirectories), path =>
        {
            using var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite);
            Disk.Flush(file);
        });
        string[] folders = [.. Directory.GetDirectories(folder, "*", SearchOption.AllDirectories), folder, Folder, Folders.Data];
        foreach (string changed in folders) Disk.FlushFolder(changed);
    }
}
