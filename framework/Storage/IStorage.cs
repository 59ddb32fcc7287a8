using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// A flat store of bytes under keys. One thread at a time. What <see cref="Read(StorageKey)"/> and <see cref="Backup"/>
/// hand out may be the store's own arrays: read them, never change them.
/// </summary>
public interface IStorage
{
    bool IsCreated { get; }

    /// <summary>Replaces any earlier entry. The caller may reuse the array afterwards.</summary>
    void Write(StorageKey path, byte[] bytes, int offset, int count);

    /// <summary>Copies an entry. If the source doesn't exist, neither does the destination afterwards.</summary>
    void Copy(StorageKey source, StorageKey destination, bool overwrite);
    void Rename(StorageKey source, StorageKey destination, bool overwrite);

    /// <summary>The bytes of an entry; null or an empty array when there is no such entry.</summary>
    byte[]? Read(StorageKey path);

    /// <summary>
    /// Reads into the start of the buffer, which is replaced when it is too short, and returns the number of bytes.
    /// </summary>
    int Read(StorageKey path, ref byte[] buffer);

    bool Exists(StorageKey path);
    void Delete(StorageKey path);
    void DeleteAll();

    /// <summary>Awaited once, before the first use.</summary>
    Task Load();
    Task SaveAsync();
    void Save();

    Dictionary<StorageKey, byte[]> Backup();

    /// <summary>Afterwards the store holds exactly these entries.</summary>
    void Restore(Dictionary<StorageKey, byte[]> data);
    void Close();

    IEnumerable<StorageKey> GetKeys();

    /// <summary>The keys at and below a key.</summary>
    IEnumerable<StorageKey> GetKeys(StorageKey key);

    /// <summary>When the store was last made durable, in UTC.</summary>
    DateTime LastSaveTime { get; }
}
