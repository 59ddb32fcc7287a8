using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.IO.Hashing;
using System.Linq;
using System.Runtime.ExceptionServices;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using Microsoft.Win32.SafeHandles;
using IOPath = System.IO.Path;

namespace JUXFramework;

/// <summary>
/// The file work under <see cref="FileSystemStorage"/> and backups. New contents go to a work folder, reach the disk there and then take the old
/// file's place in one move. Only where another program has the old file open, and a <see cref="RollbackRecord"/> can take the change back, they
/// are written into it. Single steps are virtual so that tests can let any of them fail.
/// </summary>
internal class StorageFiles
{
    // Inside the storage, which may be a link to another disk: between two disks a move is a copy, and that can end half way.
    private const string WorkFolder = ".work", NewEnd = ".new";
    private const string AsideEnd = ".unreadable"; // of what is no entry any more

    // What we open, others may open too, or they would miss something because of us.
    private const FileShare Everything = FileShare.ReadWrite | FileShare.Delete;

    private static readonly EnumerationOptions whereRowsLie = new() { RecurseSubdirectories = true, MaxRecursionDepth = 1, AttributesToSkip = 0 };
    private static readonly TimeSpan longestWrite = TimeSpan.FromDays(1); // far longer than any, since two computers' clocks may differ

    // Kept until the program ends, also when it is killed: a second copy of the game must not write into the same saves.
    private static readonly ConcurrentDictionary<string, FileStream> locks = new();

    private static readonly string run = Guid.NewGuid().ToString("N");
    private static int lastNumber;

    private readonly string folder, workFolder;
    private readonly string mark; // a file without contents, by which the storage is known again
    private readonly string? disk;

    // What lay here at the start, as long as nothing of this run does and others may have brought saves since: nobody could be kept out, nothing could
    // be written, or there was no game yet.
    private Dictionary<string, (string Look, UInt128? Sum)>? rowsAtStart;

    // That of the change under way. While it is open here, nobody else can keep it from going.
    private SafeFileHandle? record;
    private string recordPath = "";

    /// <param name="isShared">Other copies of the game may write to it at the same time.</param>
    public StorageFiles(string folder, bool isShared = false)
    {
        this.folder = IOPath.TrimEndingDirectorySeparator(IOPath.GetFullPath(folder));
        workFolder = IOPath.Combine(this.folder, WorkFolder);
        mark = IOPath.Combine(workFolder, run + NewEnd);
        try { Directory.CreateDirectory(this.folder); }
        catch (IOException) when (!isShared && IsSurelyAbsent()) { } // what follows tells
        bool isLocked = isShared || LockOut(triesLeft: 20);
        disk = FindDisk();
        bool isWritable = TidyUp(isShared);
        if (!isShared && !(isLocked && isWritable && FindRows().Any()))
            rowsAtStart = FindRowsAndClosedFolders().Distinct().AsParallel().Select(row => (row, (LookOf(row), TrySumUp(row)))).ToDictionary();
    }

    /// <summary>
    /// Whether the storage is still where it was opened. Its disk may have gone since, and have left an empty folder in its place. One that somebody
    /// has cleared is in place.
    /// </summary>
    public bool IsInPlace => File.Exists(mark) || FindDisk() == disk;

    /// <summary>Whether a path belongs to no entry: the storage works there, or it was left beside its place.</summary>
    public static bool IsNoEntry(string[] path) => path[0] == WorkFolder || Array.Exists(path, element => element.EndsWith(AsideEnd, StringComparison.Ordinal));

    /// <summary>Those in the storage whose contents can't be listed.</summary>
    public IEnumerable<string> FindClosedFolders() => !Directory.Exists(folder) ? [] : Directory.GetDirectories(folder)
        .Where(place => !IsNoEntry([IOPath.GetFileName(place)]) && IsUnreadable(() => List(place)));

    /// <summary>Whether something can't be read for good, and not only because its disk is away.</summary>
    public bool IsUnreadable(Action read)
    {
        try
        {
            read();
            return false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return Disk.IsUnreadable(exception) && IsInPlace;
        }
    }

    /// <summary>Makes way for an entry. What lies there, file or folder, stays beside its place as it is.</summary>
    /// <returns>Where it lies now.</returns>
    public static string PutBeside(string path)
    {
        string place = path + AsideEnd;
        for (int i = 2; IOPath.Exists(place); i++) place = $"{path}-{i}{AsideEnd}";
        // Also of a file: unlike its own move, this one never makes a copy, for which it would have to be read.
        HeldFile.Do(path, () => Directory.Move(path, place));
        return place;
    }

    /// <summary>Reads a file that others, or this storage itself, may have open for writing.</summary>
    public static byte[] Read(string path)
    {
        using var file = File.OpenHandle(path, FileMode.Open, FileAccess.Read, Everything);
        byte[] bytes = new byte[RandomAccess.GetLength(file)];
        for (int read = 0; read < bytes.Length;)
        {
            int count = RandomAccess.Read(file, bytes.AsSpan(read), read);
            if (count == 0) throw new EndOfStreamException($"\"{path}\" ended after {read} of {bytes.Length} bytes.");
            read += count;
        }
        return bytes;
    }

    /// <summary>Replaces one file and sees to it that the new contents outlive a power cut.</summary>
    public void Replace(string path, ReadOnlyMemory<byte> bytes)
    {
        WaitForHolders([path]);
        string staged = Stage(bytes)[0];
        try { Publish(staged, path); }
        catch
        {
            HeldFile.Discard(staged);
            throw;
        }
        FlushFolder(IOPath.GetDirectoryName(path)!);
    }

    /// <summary>
    /// Writes the record by which a change can be taken back. A part of one is no record, so it needs no move, for which it would have to be closed.
    /// </summary>
    public void WriteRecord(string path, ReadOnlySpan<byte> bytes)
    {
        record?.Dispose();
        record = null;
        MindOthers();
        CheckPlace();
        if (!File.Exists(mark)) MakeMark();
        record = Create(path);
        recordPath = path;
        Write(record, bytes);
        Flush(record);
        FlushFolder(folder);
    }

    /// <summary>Waits until nobody keeps the files from being changed: better now than half way through a change.</summary>
    /// <exception cref="HeldFileException">Somebody still does.</exception>
    public virtual void WaitForHolders(IEnumerable<string> paths)
    {
        if (!OperatingSystem.IsWindows()) return;
        foreach (string path in paths)
            if (File.Exists(path)) HeldFile.Do(path, () => CheckHolder(path));
    }

    private static void CheckHolder(string path)
    {
        try
        {
            HeldFile.Unmark(path);
            File.OpenHandle(path, FileMode.Open, FileAccess.Write, Everything).Dispose();
        }
        catch (UnauthorizedAccessException) { } // no holder causes that; who may not write into a file may be allowed to replace it
    }

    /// <summary>Replaces several files of one folder, in this order. They are read again before the first of them takes its place.</summary>
    public void ReplaceAll(IReadOnlyList<(string Path, byte[] Bytes)> contents)
    {
        string[] staged = Stage([.. contents.Select(content => (ReadOnlyMemory<byte>)content.Bytes)]);
        try
        {
            for (int i = 0; i < staged.Length; i++)
                if (!File.ReadAllBytes(staged[i]).AsSpan().SequenceEqual(contents[i].Bytes))
                    throw new IOException($"The disk of \"{folder}\" has damaged a new file.");
            for (int i = 0; i < staged.Length; i++) Publish(staged[i], contents[i].Path);
        }
        catch
        {
            foreach (string path in staged) HeldFile.Discard(path);
            throw;
        }
        FlushFolder(IOPath.GetDirectoryName(contents[0].Path)!);
    }

    /// <summary>Writes contents that nobody sees yet, all or none, and gives their places. They outlive a power cut.</summary>
    public string[] Stage(params IReadOnlyList<ReadOnlyMemory<byte>> contents)
    {
        MindOthers();
        CheckPlace();
        if (!File.Exists(mark)) MakeMark();
        string[] staged = [.. contents.Select(_ => NewWorkFile())];
        var files = new List<SafeFileHandle>(); // open until they are on the disk: somebody else might not let us in again
        try
        {
            for (int i = 0; i < staged.Length; i++)
            {
                files.Add(Create(staged[i]));
                Write(files[i], contents[i].Span);
            }
            // Waiting for many files at once takes hardly longer than for one, but only when all were written before.
            if (files.Count == 1) Flush(files[0]);
            else Parallel.ForEach(files, Flush);
            return staged;
        }
        catch (Exception exception)
        {
            foreach (string path in staged) HeldFile.Discard(path); // on a full disk they would only take room
            if (exception is AggregateException several) ExceptionDispatchInfo.Throw(several.InnerExceptions[0]);
            throw;
        }
        finally { files.ForEach(file => file.Dispose()); }
    }

    /// <summary>Puts a staged file into its place; whoever looks sees the old contents or the new, nothing between.</summary>
    /// <param name="recorded">
    /// The same contents, if there is a record by which the change can be taken back. Where somebody holds the old file, they are written into it.
    /// </param>
    public void Publish(string staged, string path, byte[]? recorded = null)
    {
        try { MoveInto(staged, path, waits: recorded is null); }
        catch (Exception exception) when (recorded is not null && Disk.IsHeld(exception))
        {
            HeldFile.Do(path, () => Overwrite(path, recorded));
            HeldFile.Discard(staged);
        }
        if (rowsAtStart is not null && IsRow(path)) rowsAtStart = null;
    }

    /// <summary>Deletes an entry's file. One that somebody holds stays behind without contents, which makes it no entry.</summary>
    public void Delete(string path)
    {
        MindOthers();
        try { Remove(path); }
        catch (Exception exception) when (Disk.IsHeld(exception)) { HeldFile.Do(path, () => Overwrite(path, [])); }
        if (path != recordPath) return;
        record?.Dispose();
        record = null;
    }

    /// <summary>Sees to it that names made, replaced or deleted in a folder outlive a power cut.</summary>
    public virtual void FlushFolder(string folder) => Disk.FlushFolder(folder);

    protected virtual void List(string folder) => Directory.GetFileSystemEntries(folder);

    protected virtual void Write(SafeFileHandle file, ReadOnlySpan<byte> bytes) => RandomAccess.Write(file, bytes, 0);

    protected virtual void Flush(SafeFileHandle file) => Disk.Flush(file);

    protected virtual void Move(string staged, string path) => File.Move(staged, path, overwrite: true);

    // Windows may keep the name of a deleted file until the last program has closed it, and no new file can have it so long.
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

    /// <summary>
    /// To be called before anything changes. Another copy of the game may have come, or have gone again, and old saves may have been copied here or
    /// unlocked. They stay as they are.
    /// </summary>
    /// <exception cref="StorageInUseException">Another copy is running.</exception>
    /// <exception cref="StorageChangedException">There are others' saves.</exception>
    public void MindOthers()
    {
        if (rowsAtStart is null || record is not null) return; // amid a change it is too late: what has begun must end, or be taken back
        CheckRows();
        CheckPlace();
        if (!File.Exists(mark)) MakeMark();
        LockOut(triesLeft: 0);
        CheckRows();
    }

    /// <exception cref="IOException">The disk is away.</exception>
    public void CheckPlace()
    {
        if (!IsInPlace) throw new IOException($"The disk of \"{folder}\" is away.");
    }

    private string NewWorkFile() =>
        IOPath.Combine(workFolder, string.Create(CultureInfo.InvariantCulture, $"{run}-{Interlocked.Increment(ref lastNumber)}{NewEnd}"));

    private void MoveInto(string staged, string path, bool waits)
    {
        // A folder with an entry's name, or a file with that of its folder, would keep it from ever being saved.
        if (Directory.Exists(path)) MakeWay(path);
        string folder = IOPath.GetDirectoryName(path)!;
        if (File.Exists(folder)) MakeWay(folder);
        try { Act(); }
        catch (DirectoryNotFoundException)
        {
            Directory.CreateDirectory(folder);
            FlushFolder(IOPath.GetDirectoryName(folder)!);
            Act();
        }

        void Act()
        {
            if (waits) HeldFile.Do(path, () => Move(staged, path));
            else Move(staged, path);
        }
    }

    private static void MakeWay(string path) => EngineLog.Warning($"Something else has the place of a saved record. It lies beside it now: \"{PutBeside(path)}\".");

    private void Overwrite(string path, ReadOnlySpan<byte> bytes)
    {
        if (path == recordPath && record is not null) Fill(record, bytes);
        else
        {
            Directory.CreateDirectory(IOPath.GetDirectoryName(path)!); // of a first row: held, its file keeps the move from asking for one
            using var file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.Write, Everything);
            Fill(file, bytes);
        }
    }

    private void Fill(SafeFileHandle file, ReadOnlySpan<byte> bytes)
    {
        RandomAccess.SetLength(file, bytes.Length); // takes the room that it needs, or fails
        if (bytes.Length > 0) Write(file, bytes);
        Flush(file);
    }

    private static SafeFileHandle Create(string path) => File.OpenHandle(path, FileMode.Create, FileAccess.ReadWrite, Everything);

    // Beside the storage, where the lock stays when somebody clears it. And in it, since links of two data folders may lead there.
    private bool LockOut(int triesLeft) => TryLock(folder + ".work", triesLeft) | TryLock(workFolder, triesLeft);

    private bool TryLock(string place, int triesLeft)
    {
        try
        {
            Lock(place, triesLeft);
            return true;
        }
        catch (Exception exception) when (exception is UnauthorizedAccessException or IOException and not StorageInUseException)
        {
            EngineLog.Warning($"Nobody can be kept out of \"{folder}\": {exception.Message}"); // where nobody can write, nobody has to be
            return false;
        }
    }

    private void CheckRows()
    {
        if (!FindRowsAndClosedFolders().All(IsAsAtStart)) throw new StorageChangedException(folder);
    }

    // Its contents tell, since a program that copies or synchronises saves may change their times. What can't be read must at least look the same.
    private bool IsAsAtStart(string row)
    {
        if (!rowsAtStart!.TryGetValue(row, out var former)) return false;
        try
        {
            if (former.Sum is { } sum) return HeldFile.Do(row, () => SumUp(row)) == sum;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException && LookOf(row) == former.Look) { }
        return LookOf(row) == former.Look;
    }

    // A folder that can't be looked into may be full of them: another user may have copied it here.
    private IEnumerable<string> FindRowsAndClosedFolders() => FindRows().Concat(FindClosedFolders());

    private IEnumerable<string> FindRows() => Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*", whereRowsLie).Where(IsRow) : [];

    private static bool IsRow(string path)
    {
        string[] key = [IOPath.GetFileName(IOPath.GetDirectoryName(path)!), IOPath.GetFileName(path)];
        return StorageKey.IsPlainPath(key) && RowKey.IsRow(new StorageKey(key));
    }

    private static string LookOf(string row)
    {
        var file = new FileInfo(row);
        return file.Exists ? $"{file.Length} {file.LastWriteTimeUtc.Ticks}" : "";
    }

    private static UInt128 SumUp(string row) => XxHash128.HashToUInt128(Read(row));

    private static UInt128? TrySumUp(string row)
    {
        try { return SumUp(row); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return null; } // it may be read some day
    }

    private static void Lock(string place, int triesLeft)
    {
        Directory.CreateDirectory(place);
        string path = IOPath.Combine(place, "lock");
        for (; !locks.ContainsKey(path); triesLeft--)
        {
            try { locks.TryAdd(path, OpenLock(path)); }
            catch (IOException exception) when (Disk.IsHeldByOther(exception))
            {
                // The last run of the game may still be closing.
                if (triesLeft == 0) throw new StorageInUseException(exception);
                Thread.Sleep(50);
            }
        }
    }

    private static FileStream OpenLock(string path)
    {
        // On Windows, who copies the whole folder must be able to read it. It is closed to a second writer all the same.
        FileShare others = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;
        HeldFile.Unmark(path);
        try { return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, others); }
        catch (UnauthorizedAccessException) when (File.Exists(path))
        {
            try { return new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None); } // another user's, which can be held as well
            catch (UnauthorizedAccessException)
            {
                // One that its owner keeps to himself. At least this player's own copies of the game keep each other out.
                return new FileStream(path + ".own", FileMode.OpenOrCreate, FileAccess.ReadWrite, others);
            }
        }
    }

    // On a read-only disk a new player has nothing that he could miss. But what can't be looked at may hold saves, and so may a link that leads nowhere.
    // Of a disk that is not connected, only the rights to make its folder are missing: that is no such case.
    private bool IsSurelyAbsent()
    {
        try
        {
            File.GetAttributes(folder);
            return false;
        }
        catch (Exception exception) { return exception is FileNotFoundException or DirectoryNotFoundException && FindDisk() != ""; }
    }

    /// <returns>That of the nearest folder that is there, or no disk's name if there is none: a link may lead nowhere, and a whole drive may go.</returns>
    private string? FindDisk()
    {
        for (string? place = folder; place is not null; place = IOPath.GetDirectoryName(place))
        {
            if (Directory.Exists(place)) return Disk.NameOf(place);
            if (new DirectoryInfo(place).LinkTarget is not null) break;
        }
        return "";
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
    // the saves can still be read. Tells whether something can.
    private bool TidyUp(bool isShared)
    {
        try
        {
            MakeMark();
            foreach (string leftover in Directory.GetFiles(workFolder, "*" + NewEnd))
            {
                if (IOPath.GetFileName(leftover).StartsWith(run, StringComparison.Ordinal)) continue;
                if (!isShared || File.GetLastWriteTimeUtc(leftover) < DateTime.UtcNow - longestWrite) HeldFile.Discard(leftover);
            }
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"Nothing can be written to \"{folder}\": {exception.Message}");
            return false;
        }
    }
}
