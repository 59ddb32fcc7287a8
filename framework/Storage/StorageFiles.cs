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
/// The file work under <see cref="FileSystemStorage"/> and backups. No file is ever written in place: new contents go to a work folder, reach
/// the disk there and then take the old file's place in one move. Single steps are virtual so that tests can let any of them fail.
/// </summary>
internal class StorageFiles
{
    // Inside the storage, which may be a link to another disk: between two disks a move is a copy, and that can end half way.
    private const string WorkFolder = ".work", NewEnd = ".new";

    private static readonly TimeSpan longestWrite = TimeSpan.FromDays(1); // far longer than any, since two computers' clocks may differ

    // Kept until the program ends, also when it is killed: a second copy of the game must not write into the same saves.
    private static readonly ConcurrentDictionary<string, FileStream> locks = new();

    private static readonly string run = Guid.NewGuid().ToString("N");
    private static int lastNumber;

    private readonly string folder, workFolder;
    private readonly string mark; // a file without contents, by which the storage is known again
    private readonly string? disk;

    /// <param name="isShared">Other copies of the game may write to it at the same time.</param>
    public StorageFiles(string folder, bool isShared = false)
    {
        this.folder = IOPath.TrimEndingDirectorySeparator(IOPath.GetFullPath(folder));
        workFolder = IOPath.Combine(this.folder, WorkFolder);
        mark = IOPath.Combine(workFolder, run + NewEnd);
        Directory.CreateDirectory(this.folder);
        if (!isShared) LockOut();
        disk = FindDisk();
        TidyUp(isShared);
    }

    /// <summary>
    /// Whether the storage is still where it was opened. Its disk may have gone since, and have left an empty folder in its place. One that somebody
    /// has cleared is in place.
    /// </summary>
    public bool IsInPlace => File.Exists(mark) || FindDisk() == disk;

    public static bool IsWorkFile(string[] path) => path[0] == WorkFolder;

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

    /// <summary>Replaces several files of one folder, in this order. They are read again before the first of them takes its place.</summary>
    public void ReplaceAll(IReadOnlyList<(string Path, byte[] Bytes)> contents)
    {
        string[] staged = Stage([.. contents.Select(content => (ReadOnlyMemory<byte>)content.Bytes)]);
        try
        {
            for (int i = 0; i < staged.Length; i++)
                if (!File.ReadAllBytes(staged[i]).AsSpan().SequenceEqual(contents[i].Bytes)) throw new IOException($"The disk of \"{folder}\" has damaged a new file.");
            for (int i = 0; i < staged.Length; i++) Publish(staged[i], contents[i].Path);
        }
        catch
        {
            foreach (string path in staged) Discard(path);
            throw;
        }
        FlushFolder(IOPath.GetDirectoryName(contents[0].Path)!);
    }

    /// <summary>Writes contents that nobody sees yet, all or none, and gives their places. They outlive a power cut.</summary>
    public string[] Stage(params IReadOnlyList<ReadOnlyMemory<byte>> contents)
    {
        CheckPlace();
        if (!File.Exists(mark)) MakeMark();
        string[] staged = [.. contents.Select(_ =>
            IOPath.Combine(workFolder, string.Create(CultureInfo.InvariantCulture, $"{run}-{Interlocked.Increment(ref lastNumber)}{NewEnd}")))];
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

    /// <exception cref="IOException">The disk is away.</exception>
    public void CheckPlace()
    {
        if (!IsInPlace) throw new IOException($"The disk of \"{folder}\" is away.");
    }

    // Beside the storage, where the lock stays when somebody clears it. And in it, since links of two data folders may lead there.
    private void LockOut()
    {
        Lock(folder + ".work");
        try { Lock(workFolder); }
        catch (Exception exception) when (exception is UnauthorizedAccessException or IOException and not StorageInUseException)
        {
            EngineLog.Warning($"Nobody can be kept out of \"{folder}\": {exception.Message}"); // where nobody can write, nobody has to be
        }
    }

    private static void Lock(string place)
    {
        Directory.CreateDirectory(place);
        string path = IOPath.Combine(place, "lock");
        for (int triesLeft = 20; !locks.ContainsKey(path); triesLeft--)
        {
            try { locks.TryAdd(path, new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None)); }
            catch (IOException exception) when (Disk.IsHeldByOther(exception))
            {
                // The last run of the game may still be closing.
                if (triesLeft == 0) throw new StorageInUseException(exception);
                Thread.Sleep(50);
            }
        }
    }

    /// <returns>That of the nearest folder that is there, or no disk's name if the storage is a link that leads nowhere.</returns>
    private string? FindDisk()
    {
        string place = folder;
        while (!Directory.Exists(place))
        {
            if (new DirectoryInfo(place).LinkTarget is not null) return "";
            place = IOPath.GetDirectoryName(place)!;
        }
        return Disk.NameOf(place);
    }

    // Without its work folder nothing can be written, and that is as it should be while the disk is away: what went into the empty folder that is
    // left in its place would be out of sight when it comes back. So neither is made there.
    private void MakeMark()
    {
        Directory.CreateDirectory(workFolder);
        File.Create(mark).Dispose();
        if (FindDisk() == disk) return;
        File.Delete(mark);
        Directory.Delete(workFolder);
        CheckPlace();
    }

    // What earlier runs have left behind; in a shared folder, another copy of the game may be writing at this moment. Where nothing can be written,
    // the saves can still be read.
    private void TidyUp(bool isShared)
    {
        try
        {
            MakeMark();
            foreach (string leftover in Directory.GetFiles(workFolder, "*" + NewEnd))
            {
                if (IOPath.GetFileName(leftover).StartsWith(run, StringComparison.Ordinal)) continue;
                if (!isShared || File.GetLastWriteTimeUtc(leftover) < DateTime.UtcNow - longestWrite) Discard(leftover);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"Nothing can be written to \"{folder}\": {exception.Message}");
        }
    }
}
