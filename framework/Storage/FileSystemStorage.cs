using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The player's saves on the disk: one file for each entry, its key being the path below the root folder. Every write
/// has reached the disk when the call returns, so there is nothing left to save later.
/// </summary>
public sealed class FileSystemStorage : IBatchStorage
{
    private const int RestoreTries = 10;

    private static readonly EnumerationOptions allThatCanBeListed = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = 0,
    };

    private readonly string folder;
    private readonly string root; // full, with a separator at the end
    private readonly StorageFiles files;
    private readonly HashSet<StorageKey> keys;

    /// <param name="logPath">Not used.</param>
    public FileSystemStorage(string folder, string logPath)
        : this(folder, new StorageFiles(folder)) { }

    internal FileSystemStorage(string folder, StorageFiles files)
    {
        this.folder = folder;
        root = Folders.StartOfPathsIn(folder);
        this.files = files;
        keys = IsCreated ? GetAllKeysOnFileSystem(folder) : [];
    }

    bool IBatchStorage.IsInPlace => files.IsInPlace;

    public bool IsCreated => IO.Directory.Exists(folder);
    public DateTime LastSaveTime => IsCreated ? IO.Directory.GetLastWriteTimeUTC(folder) : DateTime.MinValue;

    public void Write(StorageKey key, byte[]? bytes, int offset, int count)
    {
        string path = GetPathFromStorageKey(key);
        keys.Add(key);
        if (RollbackRecord.IsRecord(key))
            files.WriteRecord(path, bytes.AsSpan(offset, count));
        else
            files.Replace(path, bytes.AsMemory(offset, count));
    }

    void IBatchStorage.Apply(IReadOnlyList<StorageChange> changes)
    {
        string[] paths = changes.Select(change => GetPathFromStorageKey(change.Key)).ToArray();
        files.WaitForHolders(paths);
        string[] staged = files.Stage(
            changes
                .Where(change => change.After is not null)
                .Select(change => (ReadOnlyMemory<byte>)change.After)
                .ToArray()
        );
        int published = 0;
        try
        {
            for (int i = 0; i < paths.Length; i++)
            {
                if (changes[i].After is null)
                    DeleteFile(changes[i].Key);
                else
                {
                    keys.Add(changes[i].Key);
                    files.Publish(staged[published], paths[i], recorded: changes[i].After);
                    published++;
                }
            }
        }
        finally
        {
            foreach (string leftover in staged.Skip(published))
                HeldFile.Discard(leftover);
        }
        foreach (string touched in paths.Select(path => IOPath.GetDirectoryName(path)!).Distinct())
            files.FlushFolder(touched);
    }

    public void Copy(StorageKey source, StorageKey destination, bool overwrite)
    {
        if (source.Equals(destination))
            return;
        try
        {
            string target = GetPathFromStorageKey(destination);
            bool targetExists = File.Exists(target);
            if (targetExists && !overwrite)
                throw new IOException($"'{destination}' already exists.");
            if (File.Exists(GetPathFromStorageKey(source)))
            {
                if (!IO.Directory.Exists(IOPath.GetDirectoryName(target)!))
                    throw new DirectoryNotFoundException($"There is no folder for '{destination}'.");
                this.Write(destination, Read(source));
            }
            else if (targetExists)
                Delete(destination);
        }
        catch (IOException exception)
        {
            throw new InvalidOperationException(MemoryStorage.OverwriteRefused, exception);
        }
    }

    /// <summary>Always replaces an existing destination.</summary>
    public void Rename(StorageKey source, StorageKey destination, bool overwrite)
    {
        if (source.Equals(destination))
            return;
        Copy(source, destination, overwrite: true);
        Delete(source);
    }

    public byte[] Read(StorageKey key)
    {
        string path = GetPathFromStorageKey(key);
        try
        {
            return HeldFile.Do(path, () => StorageFiles.Read(path));
        }
        catch (FileNotFoundException) when (IsMissing(key))
        {
            return [];
        }
    }

    public int Read(StorageKey key, ref byte[] buffer)
    {
        string path = GetPathFromStorageKey(key);
        try
        {
            using var file = HeldFile.Do(path, () => StorageFiles.OpenToRead(path));
            int length = checked((int)file.Length);
            if (buffer.Length < length)
                Array.Resize(ref buffer, length);
            file.ReadExactly(buffer, 0, length);
            return length;
        }
        catch (Exception exception)
            when (exception is FileNotFoundException or DirectoryNotFoundException && IsMissing(key))
        {
            return 0;
        }
    }

    /// <exception cref="IOException">The disk is disconnected, so there is no way to tell.</exception>
    public bool Exists(StorageKey key) => Find(key) is { Exists: true, Length: > 0 };

    public void Delete(StorageKey key)
    {
        if (DeleteFile(key))
            files.FlushFolder(IOPath.GetDirectoryName(GetPathFromStorageKey(key))!);
    }

    public void DeleteAll()
    {
        if (IsCreated)
            IO.Directory.Delete(folder);
        keys.Clear();
    }

    public Task Load() => MainThread.Delay(1);

    public Task SaveAsync() => MainThread.Delay(1);

    public void Save() { }

    public void Close() { }

    /// <exception cref="IOException">An entry can't be read, or the disk is disconnected.</exception>
    public Dictionary<StorageKey, byte[]> Backup() => GetKeys().ToDictionary(key => key, Read);

    public void Restore(Dictionary<StorageKey, byte[]> backup)
    {
        Database.NoteRestored(this, backup.Values);
        for (int triesLeft = RestoreTries; ; triesLeft--)
        {
            try
            {
                RollbackRecord.Apply(this, ListRestored(backup), new BytesWriter());
                return;
            }
            catch (IOException exception) when (exception is not HeldFileException) // waiting for the other program is up to the caller
            {
                EngineLog.Exception(exception);
                if (triesLeft < 2)
                    throw;
            }
        }
    }

    /// <summary>The storage must stay unchanged while this sequence is enumerated.</summary>
    public IEnumerable<StorageKey> GetKeys() => keys.Where(Exists);

    public IEnumerable<StorageKey> GetKeys(StorageKey startKey) =>
        keys.Where(key => key.HasPrefix(startKey) && Exists(key));

    IEnumerable<StorageKey> IBatchStorage.GetKnownKeys() => keys;

    IEnumerable<(StorageKey Key, byte[]? Bytes)> IBatchStorage.ReadAll(StorageKey prefix) =>
        keys.Where(key => key.HasPrefix(prefix))
            .ToArray()
            .AsParallel()
            .AsOrdered()
            .Select(key => (Key: key, Bytes: TryRead(key)))
            .Where(entry => entry.Bytes is not { Length: 0 });

    internal StorageKey[] FindEmptyFiles() => [.. keys.Where(key => Find(key) is { Exists: true, Length: 0 })];

    internal StorageKey[] FindUnreadable(Func<StorageKey, bool> isMeant) =>
        [
            .. keys.Where(isMeant)
                .ToArray()
                .AsParallel()
                .AsOrdered()
                .Where(key => files.IsUnreadable(() => StorageFiles.Read(GetPathFromStorageKey(key)))),
        ];

    internal StorageKey[] FindClosedFolders() =>
        [
            .. files
                .FindClosedFolders()
                .Select(place => new[] { IOPath.GetFileName(place) })
                .Where(StorageKey.IsPlainPath)
                .Select(path => new StorageKey(path)),
        ];

    internal string PutAside(StorageKey key, string otherFolder)
    {
        files.MindOthers();
        string path = GetPathFromStorageKey(key),
            place = Folders.Below(otherFolder, key.ToString());
        try
        {
            Directory.CreateDirectory(IOPath.GetDirectoryName(place)!);
            Directory.Move(path, place); // never makes a copy, as in PutBeside
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            place = StorageFiles.PutBeside(path);
        }
        keys.RemoveWhere(moved => moved.HasPrefix(key));
        return place;
    }

    private static HashSet<StorageKey> GetAllKeysOnFileSystem(string folder)
    {
        char[] separators = [IOPath.DirectorySeparatorChar, IOPath.AltDirectorySeparatorChar];
        // A folder that can't be listed is not an empty storage, and neither is one whose files can't be examined.
        _ = Directory.GetFileSystemEntries(folder);
        _ = File.GetLastWriteTimeUtc(IOPath.Combine(folder, RowList.Key.Name));
        return Directory
            .GetFiles(folder, "*", allThatCanBeListed)
            .Select(path => IOPath.GetRelativePath(folder, path).Trim(separators).Split(separators))
            .Where(path => !StorageFiles.IsNoEntry(path))
            .Where(StorageKey.IsPlainPath) // no entry has another name, and a backup with such a key could not be restored
            .Select(path => new StorageKey(path))
            .ToHashSet();
    }

    /// <summary>The entries of the backup, and null for all others, which are deleted.</summary>
    private IEnumerable<(StorageKey, byte[]?)> ListRestored(Dictionary<StorageKey, byte[]> backup)
    {
        foreach (var (key, bytes) in backup)
            yield return (key, bytes);
        foreach (StorageKey key in keys)
            if (!backup.ContainsKey(key))
                yield return (key, null);
    }

    private byte[]? TryRead(StorageKey key)
    {
        try
        {
            // Doesn't wait for other programs: several threads read, and the caller waits for them all.
            return StorageFiles.Read(GetPathFromStorageKey(key));
        }
        catch (FileNotFoundException) when (IsMissing(key))
        {
            return [];
        }
        catch (DirectoryNotFoundException) when (IsMissing(key))
        {
            return [];
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return null;
        }
    }

    // If the disk disappears, even for a moment, all its files seem to be missing. So a missing file is looked for
    // again once the disk is known to be there.
    private FileInfo Find(StorageKey key)
    {
        var file = new FileInfo(GetPathFromStorageKey(key));
        if (file.Exists)
            return file;
        files.CheckPlace();
        file.Refresh();
        return file;
    }

    private bool IsMissing(StorageKey key) => files.IsInPlace && !File.Exists(GetPathFromStorageKey(key));

    private bool DeleteFile(StorageKey key)
    {
        var file = Find(key);
        if (!file.Exists)
            return false;
        files.Delete(file.FullName);
        keys.Remove(key);
        return true;
    }

    // Keys also come from backups made elsewhere: none may lead out of the folder.
    private string GetPathFromStorageKey(StorageKey key)
    {
        string path = key.ToString();
        bool isPlain = !IOPath.IsPathRooted(path) && !path.Contains("..", StringComparison.Ordinal) && path != ".";
        return isPlain ? root + path : Folders.Below(folder, path);
    }
}
