/*
 * Changes take effect at once in an in-memory store, while status notes for each changed key
 * whether it ended up written or removed. Upgrade turns those notes into a list of entries, with
 * null bytes for a removed key, hands it to RollbackRecord.Apply and saves the target. Entries
 * that came in through Restore have no note until something changes them, so Upgrade leaves them
 * out.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using Result = JUXFramework.StorageUpgrader.Result;

namespace JUXFramework;

/// <summary>A working copy of a storage that knows which entries were written and which were deleted in it.</summary>
public sealed class UpgradeMemoryStorage : IStorage
{
    /// <summary>
    /// The last change wins: a key that is deleted and then written again counts as Upgraded.
    /// </summary>
    private readonly Dictionary<StorageKey, Result> status = [];
    private readonly MemoryStorage memoryStorage = new();

    public bool IsCreated => true;
    public DateTime LastSaveTime => DateTime.UtcNow;

    /// <summary>Applies all changes to a storage, together or not at all.</summary>
    public void Upgrade(IStorage target)
    {
        // The version comes last, even where a storage can't keep the changes together.
        var entries = status
            .OrderBy(pair => pair.Key.Length == 1 && pair.Key.Name == StorageUpgrader.META_FILE_NAME)
            .Select(pair => (pair.Key, pair.Value == Result.Remove ? null : memoryStorage.Read(pair.Key)));
        // The entries are a lazy query, sorted and read only as Apply goes through them, so
        // nothing may change this storage meanwhile.
        RollbackRecord.Apply(target, entries, new BytesWriter());
        target.Save();
    }

    public void Write(StorageKey key, byte[] bytes, int offset, int count)
    {
        memoryStorage.Write(key, bytes, offset, count);
        status[key] = Result.Upgraded;
    }

    public void Copy(StorageKey source, StorageKey destination, bool overwrite)
    {
        if (source.Equals(destination))
            return;
        memoryStorage.Copy(source, destination, overwrite);
        Mark(destination);
    }

    public void Rename(StorageKey source, StorageKey destination, bool overwrite)
    {
        // Going on would mark an untouched entry as changed.
        if (source.Equals(destination))
            return;
        memoryStorage.Rename(source, destination, overwrite);
        // Marked only after the move, so a rename that throws leaves no note behind.
        status[source] = Result.Remove;
        Mark(destination);
    }

    public byte[]? Read(StorageKey key) => memoryStorage.Read(key);

    public int Read(StorageKey key, ref byte[] buffer) => memoryStorage.Read(key, ref buffer);

    public bool Exists(StorageKey key) => memoryStorage.Exists(key);

    public void Delete(StorageKey key)
    {
        // Noted even if the key isn't held here, so the target is still told to remove it.
        status[key] = Result.Remove;
        memoryStorage.Delete(key);
    }

    public void DeleteAll()
    {
        // The keys must be noted first, as they can't be listed once the store is empty.
        foreach (StorageKey key in memoryStorage.GetKeys())
            status[key] = Result.Remove;
        memoryStorage.DeleteAll();
    }

    public Task Load() => MainThread.Delay(1);

    public Task SaveAsync() => Task.CompletedTask;

    public void Save() { }

    public void Close() { }

    public Dictionary<StorageKey, byte[]> Backup() => throw new NotSupportedException();

    public void Restore(Dictionary<StorageKey, byte[]> data)
    {
        // What is restored is the new starting point, so earlier notes no longer apply.
        status.Clear();
        memoryStorage.Restore(data);
    }

    public IEnumerable<StorageKey> GetKeys() => memoryStorage.GetKeys();

    public IEnumerable<StorageKey> GetKeys(StorageKey startsWith) => memoryStorage.GetKeys(startsWith);

    /// <summary>
    /// Asks the store what is there now, so a destination that doesn't exist is never marked as
    /// having bytes to write.
    /// </summary>
    private void Mark(StorageKey key) => status[key] = memoryStorage.Exists(key) ? Result.Upgraded : Result.Remove;
}
