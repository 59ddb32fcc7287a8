/*
 * Keeps entries in a dictionary whose arrays belong to this class. Writing copies the caller's
 * range into a new array, while reading and backing up hand out the stored arrays themselves. A
 * later write replaces an array instead of changing it, so bytes handed out earlier keep their old
 * contents. Copying and renaming share one private method, and both it and the public writes end
 * in the protected overload that can refuse to overwrite.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A storage that lives in memory only. Key listings are snapshots, so it may change while one is enumerated.
/// </summary>
public class MemoryStorage : IStorage
{
    internal const string OverwriteRefused = "Overwrite not allowed.";

    private readonly Dictionary<StorageKey, byte[]> storage = [];

    public bool IsCreated => true;
    public virtual DateTime LastSaveTime => DateTime.UtcNow;

    public void Write(StorageKey path, byte[] bytes, int offset, int count) =>
        Write(path, bytes, offset, count, overwrite: true);

    protected void Write(StorageKey path, byte[] bytes, int offset, int count, bool overwrite)
    {
        if (!overwrite && storage.ContainsKey(path))
            throw new InvalidOperationException(OverwriteRefused);
        storage[path] = bytes.AsSpan(offset, count).ToArray();
    }

    public void Copy(StorageKey source, StorageKey destination, bool overwrite) =>
        Copy(source, destination, overwrite, deleteSource: false);

    public void Rename(StorageKey source, StorageKey destination, bool overwrite) =>
        Copy(source, destination, overwrite, deleteSource: true);

    public byte[]? Read(StorageKey path) => storage.GetValueOrDefault(path);

    /// <summary>
    /// Returns 0 for a missing entry as well as for an empty one. Bytes of the buffer beyond the
    /// returned count are left over from earlier use, so callers must go by the count.
    /// </summary>
    public int Read(StorageKey path, ref byte[] buffer)
    {
        if (!storage.TryGetValue(path, out byte[]? bytes))
            return 0;
        if (buffer.Length < bytes.Length)
            Array.Resize(ref buffer, bytes.Length);
        bytes.CopyTo(buffer, 0);
        return bytes.Length;
    }

    public bool Exists(StorageKey path) => storage.ContainsKey(path);

    public void Delete(StorageKey path) => storage.Remove(path);

    public void DeleteAll() => storage.Clear();

    public Task Load() => MainThread.Delay(1);

    public virtual Task SaveAsync() => Task.CompletedTask;

    public virtual void Save() { }

    public void Close() { }

    public Dictionary<StorageKey, byte[]> Backup() => new(storage);

    public void Restore(Dictionary<StorageKey, byte[]> data)
    {
        var entries = data.ToArray(); // it may be this storage's own dictionary
        storage.Clear();
        foreach (var (key, bytes) in entries)
            this.Write(key, bytes);
    }

    public IEnumerable<StorageKey> GetKeys() => storage.Keys.ToArray();

    /// <summary>
    /// Runs lazily: the snapshot is taken when enumeration starts, not when this is called.
    /// </summary>
    public IEnumerable<StorageKey> GetKeys(StorageKey startsWith)
    {
        foreach (StorageKey key in GetKeys())
            if (key.HasPrefix(startsWith))
                yield return key;
    }

    private void Copy(StorageKey source, StorageKey destination, bool overwrite, bool deleteSource)
    {
        // Without this, renaming an entry to its own key would write it and then remove it.
        if (source.Equals(destination))
            return;
        if (storage.TryGetValue(source, out byte[]? bytes))
            Write(destination, bytes, 0, bytes.Length, overwrite);
        else if (storage.ContainsKey(destination))
        {
            if (!overwrite)
                throw new InvalidOperationException(OverwriteRefused);
            // A missing source empties the destination too, as the interface demands.
            storage.Remove(destination);
        }
        // Comes last, so a refused overwrite leaves both entries as they were.
        if (deleteSource)
            storage.Remove(source);
    }
}
