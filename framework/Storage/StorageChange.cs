using System.Collections.Generic;

namespace JUXFramework;

/// <summary>One entry before and after a change; none where it does not exist.</summary>
internal readonly record struct StorageChange(StorageKey Key, byte[]? Before, byte[]? After);

/// <summary>A storage that stores many entries faster together than one by one.</summary>
internal interface IBatchStorage : IStorage
{
    /// <summary>
    /// Stores what comes after each change, in order, and makes it durable. May fail half way; what needs room on the disk comes
    /// before the first visible change.
    /// </summary>
    void Apply(IReadOnlyList<StorageChange> changes);
}
