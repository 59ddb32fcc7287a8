using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A storage that handles many entries faster together than one by one.</summary>
internal interface IBatchStorage : IStorage
{
    /// <summary>Whether the storage's disk is connected. If not, all entries seem to be gone.</summary>
    bool IsInPlace { get; }

    /// <summary>
    /// Stores the new contents of each change, in order, and makes them durable. This may fail half way, but everything
    /// that needs room on the disk is done before the first visible change. Only for a change whose
    /// <see cref="RollbackRecord"/> is stored.
    /// </summary>
    void Apply(IReadOnlyList<StorageChange> changes);

    /// <summary>Keys that may have an entry, found without looking at the disk.</summary>
    IEnumerable<StorageKey> GetKnownKeys();

    /// <summary>
    /// All entries at and below a key, read by several threads while the caller works on the first. The bytes are null
    /// where reading failed; <see cref="IStorage.Read(StorageKey)"/> tells why.
    /// </summary>
    IEnumerable<(StorageKey Key, byte[]? Bytes)> ReadAll(StorageKey prefix);
}
