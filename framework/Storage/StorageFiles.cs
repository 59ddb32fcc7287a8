using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Runtime.ExceptionServices;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using Microsoft.Win32.SafeHandles;

namespace JUXFramework;

/// <summary>
/// The file operations behind <see cref="FileSystemStorage"/> and backups. New contents go to a work folder, reach the
/// disk there and then replace the old file in one move. They are written into the old file only if another program has
/// it open and a <see cref="RollbackRecord"/> can undo the change. Single steps are virtual so that tests can make any
/// of them fail.
/// </summary>
internal partial class StorageFiles
{
    // Inside the storage, which may be a link to another disk: between two disks a move is a copy, and that can end
    // half way.
    private const string WorkFolder = ".work",
        NewEnd = ".new";
    private const string AsideEnd = ".unreadable"; // the ending of files that are no longer entries

    // Other programs may open the files that we have open, or they would miss something because of us.
    private const FileShare Everything = FileShare.ReadWrite | FileShare.Delete;

    private static readonly TimeSpan longestWrite = TimeSpan.FromDays(1); // far longer than any, since two computers' clocks may differ

    private static readonly string run = Guid.NewGuid().ToString("N");
    private static int lastNumber;

    private readonly string folder,
        workFolder;
    private readonly string mark; // an empty file by which the storage is recognised
    private readonly string? disk;

    // The record of the change in progress. While it is open here, nobody else can prevent its deletion.
    private SafeFileHandle? record;
    private string recordPath = "";

    /// <param name="isShared">Other copies of the game may write to it at the same time.</param>
    public StorageFiles(string folder, bool isShared = false)
    {
        this.folder = IOPath.TrimEndingDirectorySeparator(IOPath.GetFullPath(folder));
        workFolder = IOPath.Combine(this.folder, WorkFolder);
        mark = IOPath.Combine(workFolder, run + NewEnd);
        try
        {
            Directory.CreateDirectory(this.folder);
        }
        catch (IOException) when (!isShared && IsSurelyAbsent()) { } // the next steps find out what is possible
        bool isLocked = isShared || StorageLock.TryTake(this.folder, workFolder, waits: true);
        disk = FindDisk();
        bool isWritable = TidyUp(isShared);
        if (!isShared && !(isLocked && isWritable && FindRows().Any()))
            RememberRows();
    }

    /// <summary>
    /// Whether the storage is still where it was opened. Its disk may have been disconnected since, leaving an empty
    /// folder in its place. A storage that somebody has cleared is still in place.
    /// </summary>
    public bool IsInPlace => File.Exists(mark) || FindDisk() == disk;

    /// <summary>
    /// Whether a path is not that of an entry: it lies in the work folder, or was put aside as unreadable.
    /// </summary>
    public static bool IsNoEntry(string[] path) =>
        path[0] == WorkFolder || Array.Exists(path, element => element.EndsWith(AsideEnd, StringComparison.Ordinal));

    /// <summary>The folders in the storage whose contents can't be listed.</summary>
    public IEnumerable<string> FindClosedFolders() =>
        !Directory.Exists(folder)
            ? []
            : Directory
                .GetDirectories(folder)
                .Where(place => !IsNoEntry([IOPath.GetFileName(place)]) && IsUnreadable(() => List(place)));

    /// <summary>Whether something is permanently unreadable, and not just because its disk is disconnected.</summary>
    public bool IsUnreadable(Action read)
    {
        try
        {
            read();
            return false;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return Disk.IsUnreadable(exception) && IsInPlace;
        }
    }

    /// <summary>
    /// Makes way for an entry. The file or folder in its place is renamed and stays next to it, unchanged.
    /// </summary>
    /// <returns>Its new path.</returns>
    public static string PutBeside(string path)
    {
        string place = path + AsideEnd;
        for (int i = 2; IOPath.Exists(place); i++)
            place = $"{path}-{i}{AsideEnd}";
        // This also works for files. Unlike File.Move, it never makes a copy, for which the file would have to be read.
        HeldFile.Do(path, () => Directory.Move(path, place));
        return place;
    }

    public static byte[] Read(string path)
    {
        using var file = OpenToRead(path);
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Opens a file that others, or this storage itself, may have open for writing.</summary>
    public static FileStream OpenToRead(string path) =>
        new(path, FileMode.Open, FileAccess.Read, Everything, bufferSize: 0);

    /// <summary>Replaces one file and makes sure that the new contents survive a power cut.</summary>
    public void Replace(string path, ReadOnlyMemory<byte> bytes)
    {
        WaitForHolders([path]);
        string staged = Stage(bytes)[0];
        try
        {
            Publish(staged, path);
        }
        catch
        {
            HeldFile.Discard(staged);
            throw;
        }
        FlushFolder(IOPath.GetDirectoryName(path)!);
    }

    /// <summary>
    /// Writes the record with which a change can be undone. An incomplete record doesn't count as one, so it needs no
    /// move, for which it would have to be closed.
    /// </summary>
    public void WriteRecord(string path, ReadOnlySpan<byte> bytes)
    {
        record?.Dispose();
        record = null;
        MindOthers();
        CheckPlace();
        if (!File.Exists(mark))
            MakeMark();
        record = Create(path);
        recordPath = path;
        Write(record, bytes);
        Flush(record);
        FlushFolder(folder);
    }

    /// <summary>
    /// Waits until no other program prevents the files from being changed: better now than half way through a change.
    /// </summary>
    /// <exception cref="HeldFileException">Another program still does.</exception>
    public virtual void WaitForHolders(IEnumerable<string> paths)
    {
        if (!OperatingSystem.IsWindows())
            return;
        foreach (string path in paths)
            if (File.Exists(path))
                HeldFile.Do(path, () => CheckHolder(path));
    }

    private static void CheckHolder(string path)
    {
        try
        {
            HeldFile.Unmark(path);
            File.OpenHandle(path, FileMode.Open, FileAccess.Write, Everything).Dispose();
        }
        catch (UnauthorizedAccessException) { } // not from a holder; a file that we can't write to may still be replaceable
    }

    /// <summary>
    /// Replaces several files of one folder, in this order. The new files are read back before the first of them takes
    /// its place.
    /// </summary>
    public void ReplaceAll(IReadOnlyList<(string Path, byte[] Bytes)> contents)
    {
        string[] staged = Stage([.. contents.Select(content => (ReadOnlyMemory<byte>)content.Bytes)]);
        try
        {
            for (int i = 0; i < staged.Length; i++)
                if (!File.ReadAllBytes(staged[i]).AsSpan().SequenceEqual(contents[i].Bytes))
                    throw new IOException($"The disk of \"{folder}\" damaged a new file while writing it.");
            for (int i = 0; i < staged.Length; i++)
                Publish(staged[i], contents[i].Path);
        }
        catch
        {
            foreach (string path in staged)
                HeldFile.Discard(path);
            throw;
        }
        FlushFolder(IOPath.GetDirectoryName(contents[0].Path)!);
    }

    /// <summary>
    /// Writes contents to the work folder, all or none, and returns their paths. They survive a power cut.
    /// </summary>
    public string[] Stage(params IReadOnlyList<ReadOnlyMemory<byte>> contents)
    {
        MindOthers();
        CheckPlace();
        if (!File.Exists(mark))
            MakeMark();
        string[] staged = [.. contents.Select(_ => NewWorkFile())];
        var files = new List<SafeFileHandle>(); // open until they are on the disk: another program might keep us from reopening them
        try
        {
            for (int i = 0; i < staged.Length; i++)
            {
                files.Add(Create(staged[i]));
                Write(files[i], contents[i].Span);
            }
            // Waiting for many files at once takes hardly longer than for one, but only when all were written before.
            if (files.Count == 1)
                Flush(files[0]);
            else
                Parallel.ForEach(files, Flush);
            return staged;
        }
        catch (Exception exception)
        {
            foreach (string path in staged)
                HeldFile.Discard(path); // on a full disk they would only take room
            if (exception is AggregateException several)
                ExceptionDispatchInfo.Throw(several.InnerExceptions[0]);
            throw;
        }
        finally
        {
            files.ForEach(file => file.Dispose());
        }
    }

    /// <summary>
    /// Moves a staged file into its place. Readers see either the old contents or the new, nothing in between.
    /// </summary>
    /// <param name="recorded">
    /// The same contents, if there is a record with which the change can be undone. If another program holds the old
    /// file, they are written into it.
    /// </param>
    public void Publish(string staged, string path, byte[]? recorded = null)
    {
        try
        {
            MoveInto(staged, path, waits: recorded is null);
        }
        catch (Exception exception) when (recorded is not null && Disk.IsHeld(exception))
        {
            HeldFile.Do(path, () => Overwrite(path, recorded));
            HeldFile.Discard(staged);
        }
        if (rowsAtStart is not null && IsRow(path))
            rowsAtStart = null;
    }

    /// <summary>
    /// Deletes an entry's file. One that another program holds is emptied instead, so that it no longer counts as an
    /// entry.
    /// </summary>
    public void Delete(string path)
    {
        MindOthers();
        try
        {
            Remove(path);
        }
        catch (Exception exception) when (Disk.IsHeld(exception))
        {
            HeldFile.Do(path, () => Overwrite(path, []));
        }
        if (path != recordPath)
            return;
        record?.Dispose();
        record = null;
    }

    /// <summary>Makes sure that files created, replaced or deleted in a folder stay so after a power cut.</summary>
    public virtual void FlushFolder(string folder) => Disk.FlushFolder(folder);

    protected virtual void List(string folder) => Directory.GetFileSystemEntries(folder);

    protected virtual void Write(SafeFileHandle file, ReadOnlySpan<byte> bytes) => RandomAccess.Write(file, bytes, 0);

    protected virtual void Flush(SafeFileHandle file) => Disk.Flush(file);

    protected virtual void Move(string staged, string path) => File.Move(staged, path, overwrite: true);

    // Windows may keep the name of a deleted file until the last program has closed it, and until then no new file can
    // have it.
    protected virtual void Remove(string path)
    {
        if (!OperatingSystem.IsWindows())
        {
            File.Delete(path);
            return;
        }
        string removed = NewWorkFile();
        File.Move(path, removed);
        HeldFile.Discard(removed);
    }

    /// <exception cref="IOException">The disk is disconnected.</exception>
    public void CheckPlace()
    {
        if (!IsInPlace)
            throw new IOException($"The disk of \"{folder}\" is disconnected.");
    }

    private string NewWorkFile() =>
        IOPath.Combine(
            workFolder,
            string.Create(CultureInfo.InvariantCulture, $"{run}-{Interlocked.Increment(ref lastNumber)}{NewEnd}")
        );

    private void MoveInto(string staged, string path, bool waits)
    {
        // A folder with an entry's name, or a file with that of its folder, would keep it from ever being saved.
        if (Directory.Exists(path))
            MakeWay(path);
        string folder = IOPath.GetDirectoryName(path)!;
        if (File.Exists(folder))
            MakeWay(folder);
        try
        {
            Act();
        }
        catch (DirectoryNotFoundException)
        {
            Directory.CreateDirectory(folder);
            FlushFolder(IOPath.GetDirectoryName(folder)!);
            Act();
        }

        void Act()
        {
            if (waits)
                HeldFile.Do(path, () => Move(staged, path));
            else
                Move(staged, path);
        }
    }

    private static void MakeWay(string path) =>
        EngineLog.Warning(
            $"Something else was in the place of a saved record. It was renamed to \"{PutBeside(path)}\"."
        );

    private void Overwrite(string path, ReadOnlySpan<byte> bytes)
    {
        if (path == recordPath && record is not null)
            Fill(record, bytes);
        else
        {
            Directory.CreateDirectory(IOPath.GetDirectoryName(path)!); // may be missing for a first row: moving a held file does not reveal that
            using var file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.Write, Everything);
            Fill(file, bytes);
        }
    }

    private void Fill(SafeFileHandle file, ReadOnlySpan<byte> bytes)
    {
        RandomAccess.SetLength(file, bytes.Length); // reserves the room that it needs, or fails
        if (bytes.Length > 0)
            Write(file, bytes);
        Flush(file);
    }

    private static SafeFileHandle Create(string path) =>
        File.OpenHandle(path, FileMode.Create, FileAccess.ReadWrite, Everything);

    // On a read-only disk, a new player has no saves to miss. But a folder that can't be examined may contain some, and
    // so may a link that leads nowhere. A disconnected disk doesn't get here: its folder can't be created for lack of
    // rights, which is another type of error.
    private bool IsSurelyAbsent()
    {
        try
        {
            File.GetAttributes(folder);
            return false;
        }
        catch (Exception exception)
        {
            return exception is FileNotFoundException or DirectoryNotFoundException && FindDisk() != "";
        }
    }

    /// <returns>
    /// The disk of the nearest folder that exists; empty if there is none, since a link may lead nowhere and a whole
    /// drive may disappear.
    /// </returns>
    private string? FindDisk()
    {
        for (string? place = folder; place is not null; place = IOPath.GetDirectoryName(place))
        {
            if (Directory.Exists(place))
                return Disk.NameOf(place);
            if (new DirectoryInfo(place).LinkTarget is not null)
                break;
        }
        return "";
    }

    // Without its work folder nothing can be written, which is right while the disk is disconnected: anything written
    // to the empty folder in its place would be hidden once the disk is back. So neither the work folder nor the mark
    // is left there.
    private void MakeMark()
    {
        Directory.CreateDirectory(workFolder);
        File.Create(mark).Dispose();
        if (FindDisk() == disk)
            return;
        File.Delete(mark);
        Directory.Delete(workFolder);
        CheckPlace();
    }

    // Deletes what earlier runs have left behind; in a shared folder, another copy of the game may be writing at this
    // moment. Returns whether anything can be written here. If not, the saves can still be read.
    private bool TidyUp(bool isShared)
    {
        try
        {
            MakeMark();
            foreach (string leftover in Directory.GetFiles(workFolder, "*" + NewEnd))
            {
                if (IOPath.GetFileName(leftover).StartsWith(run, StringComparison.Ordinal))
                    continue;
                if (!isShared || File.GetLastWriteTimeUtc(leftover) < DateTime.UtcNow - longestWrite)
                    HeldFile.Discard(leftover);
            }
            return true;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning($"Nothing can be written to \"{folder}\": {exception.Message}");
            return false;
        }
    }
}
