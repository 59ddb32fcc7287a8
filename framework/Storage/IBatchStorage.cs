using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A storage that handles many entries faster together than one by one.</summary>
internal interface IBatchStorage : IStorage
{
    /// <summary>Whether its disk is there. If not, entries look as if they were gone.</summary>
    bool IsInPlace { get; }

    /// <summary>
    /// Stores what comes after each change, in order, and makes it durable. May fail half way; what needs room on the disk comes
    /// before the first visible change. Only for a change whose <see cref="RollbackRecord"/> is stored.
    /// </summary>
    void Apply(IReadOnlyList<StorageChange> changes);

    /// <summary>Keys that may have an entry, found without looking at the disk.</summary>
    IEnumerable<StorageKey> GetKnownKeys();

    /// <summary>
    /// All entries at and below a key, read by several threads while the caller works on the first. No bytes where reading failed:
    /// <see cref="IStorage.Read(StorageKey)"/> tells why.
    /// </summary>
    IEnumerable<(StorageKey Key, byte[]? Bytes)> ReadAll(StorageKey prefix);
}
