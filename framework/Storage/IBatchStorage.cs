using System;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A storage that handles many entries faster together than one by one.</summary>
internal interface IBatchStorage : IStorage
{
    /// <summary>
    /// Stores what comes after each change, in order, and makes it durable. May fail half way; what needs room on the disk comes
    /// before the first visible change.
    /// </summary>
    void Apply(IReadOnlyList<StorageChange> changes);

    /// <summary>Touches the disk for the wanted keys only.</summary>
    IEnumerable<StorageKey> GetKeys(Func<StorageKey, bool> isWanted);
}
