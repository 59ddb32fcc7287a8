namespace JUXFramework;

/// <summary>One entry before and after a change; null where it does not exist.</summary>
internal readonly record struct StorageChange(StorageKey Key, byte[]? Before, byte[]? After);
