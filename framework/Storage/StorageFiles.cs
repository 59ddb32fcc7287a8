using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Runtime.ExceptionServices;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using IOPath = System.IO.Path;

namespace JUXFramework;

/// <summary>
/// The file work under <see cref="FileSystemStorage"/>. No file is ever written in place: new contents go to the work folder
/// beside the storage, reach the disk there and then take the old file's place in one move. Single steps are virtual so that
/// tests can let any of them fail.
/// </summary>
internal class StorageFiles
{
    private const string WorkFolderEnd = ".work";

    // Kept until the program ends, also when it is killed: a second copy of the game must not write into the same saves.
    private static readonly ConcurrentDictionary<string, FileStream> locks = new();

    private static int lastNumber;

    private readonly string workFolder;

    public StorageFiles(string folder)
    {
        workFolder = IOPath.TrimEndingDirectorySeparator(IOPath.GetFullPath(folder)) + WorkFolderEnd;
        Directory.CreateDirectory(workFolder);
        Lock();
    }

    /// <summary>Replaces one file and sees to it that the new contents outlive a power cut.</summary>
    public void Replace(string path, ReadOnlyMemory<byte> bytes)
    {
        string staged = Stage(bytes)[0];
        try { Publish(staged, path); }
        catch
        {
            Discard(staged);
            throw;
        }
        FlushFolder(IOPath.GetDirectoryName(path)!);
    }

    /// <summary>Writes contents that nobody sees yet, all or none, and gives their places. They outlive a power cut.</summary>
    public string[] Stage(params IReadOnlyList<ReadOnlyMemory<byte>> contents)
    {
        Directory.CreateDirectory(workFolder);
        string[] staged = contents
            .Select(_ => IOPath.Combine(workFolder, Interlocked.Increment(ref lastNumber).ToString(CultureInfo.InvariantCulture) + ".new"))
            .ToArray();
        try
        {
            for (int i = 0; i < staged.Length; i++) Write(staged[i], contents[i].Span);
            // Waiting for many files at once takes hardly longer than for one, but only when all were written before.
            if (staged.Length == 1) Flush(staged[0]);
            else Parallel.ForEach(staged, Flush);
            return staged;
        }
        catch (Exception exception)
        {
            foreach (string path in staged) Discard(path); // on a full disk they would only take room
            if (exception is AggregateException several) ExceptionDispatchInfo.Throw(several.InnerExceptions[0]);
            throw;
        }
    }

    /// <summary>Removes a staged file that is not needed after all. What can't be removed now goes at the next start.</summary>
    public static void Discard(string staged)
    {
        try { File.Delete(staged); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Puts a staged file into its place; whoever looks sees the old contents or the new, nothing between.</summary>
    public void Publish(string staged, string path)
    {
        try { Move(staged, path); }
        catch (DirectoryNotFoundException)
        {
            string folder = IOPath.GetDirectoryName(path)!;
            Directory.CreateDirectory(folder);
            FlushFolder(IOPath.GetDirectoryName(folder)!);
            Move(staged, path);
        }
    }

    public virtual void Delete(string path) => File.Delete(path);

    /// <summary>Sees to it that names made, replaced or deleted in a folder outlive a power cut.</summary>
    public virtual void FlushFolder(string folder) => Disk.FlushFolder(folder);

    protected virtual void Write(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = File.OpenHandle(path, FileMode.Create, FileAccess.Write, FileShare.None);
        RandomAccess.Write(file, bytes, 0);
    }

    protected virtual void Flush(string path)
    {
        using var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        Disk.Flush(file);
    }

    protected virtual void Move(string staged, string path) => File.Move(staged, path, overwrite: true);

    private void Lock()
    {
        string path = IOPath.Combine(workFolder, "lock");
        for (int triesLeft = 20; ; triesLeft--)
        {
            if (locks.ContainsKey(path)) return;
            try
            {
                var held = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                // Only the first storage of a run tidies up: a later one would delete what is being saved at this moment.
                foreach (string leftover in Directory.GetFiles(workFolder, "*.new")) Discard(leftover);
                locks.TryAdd(path, held);
                return;
            }
            catch (IOException exception) when (Disk.IsHeldByOther(exception))
            {
                // The last run of the game may still be closing.
                if (triesLeft == 0) throw new StorageInUseException(exception);
                Thread.Sleep(50);
            }
        }
    }
}
