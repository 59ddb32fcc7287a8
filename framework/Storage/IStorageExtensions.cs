using System;

namespace JUXFramework;

public static class IStorageExtensions
{
    public static void Write(this IStorage storage, StorageKey path, byte[] bytes) =>
        storage.Write(path, bytes, 0, bytes.Length);

    /// <summary>
    /// The keys of files that have lost all their bytes. The storage doesn't count these as entries, nor list them
    /// anywhere else.
    /// </summary>
    public static StorageKey[] GetEmptyKeys(this IStorage storage) =>
        storage is FileSystemStorage files ? files.FindEmptyFiles() : [];

    /// <summary>The keys of entries that exist but can't be read.</summary>
    /// <param name="isMeant">Selects the keys to check.</param>
    public static StorageKey[] GetUnreadableKeys(this IStorage storage, Func<StorageKey, bool> isMeant) =>
        storage is FileSystemStorage files ? files.FindUnreadable(isMeant) : [];

    /// <summary>Folders that can't be listed, each as the beginning of the keys that it may hold.</summary>
    public static StorageKey[] GetClosedFolders(this IStorage storage) =>
        storage is FileSystemStorage files ? files.FindClosedFolders() : [];

    /// <summary>
    /// Moves an unreadable entry or folder out of the storage, unchanged. It goes to the same place in another folder
    /// or, if that is on another disk, stays next to its old place.
    /// </summary>
    /// <returns>Its new path.</returns>
    public static string PutAside(this IStorage storage, StorageKey unreadable, string folder) =>
        ((FileSystemStorage)storage).PutAside(unreadable, folder);
}
