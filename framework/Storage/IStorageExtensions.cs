using System;

namespace JUXFramework;

public static class IStorageExtensions
{
    public static void Write(this IStorage storage, StorageKey path, byte[] bytes) => storage.Write(path, bytes, 0, bytes.Length);

    /// <summary>Files that have lost all their bytes. The storage takes them for no entries, and lists them nowhere else.</summary>
    public static StorageKey[] GetEmptyKeys(this IStorage storage) => storage is FileSystemStorage files ? files.FindEmptyFiles() : [];

    /// <summary>Entries that are there, but can't be read.</summary>
    /// <param name="isMeant">Looks only at these.</param>
    public static StorageKey[] GetUnreadableKeys(this IStorage storage, Func<StorageKey, bool> isMeant) =>
        storage is FileSystemStorage files ? files.FindUnreadable(isMeant) : [];

    /// <summary>Folders that can't be listed, each as the beginning of the keys that it may hold.</summary>
    public static StorageKey[] GetClosedFolders(this IStorage storage) => storage is FileSystemStorage files ? files.FindClosedFolders() : [];

    /// <summary>
    /// Takes an entry or a folder that can't be read out of the storage, as it is. It goes to the same place in another folder, or stays beside its
    /// own where that is on another disk.
    /// </summary>
    /// <returns>Where it is now.</returns>
    public static string PutAside(this IStorage storage, StorageKey unreadable, string folder) => ((FileSystemStorage)storage).PutAside(unreadable, folder);
}
