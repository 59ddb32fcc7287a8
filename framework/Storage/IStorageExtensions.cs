namespace JUXFramework;

public static class IStorageExtensions
{
    public static void Write(this IStorage storage, StorageKey path, byte[] bytes) => storage.Write(path, bytes, 0, bytes.Length);

    /// <summary>Files that have lost all their bytes. The storage takes them for no entries, and lists them nowhere else.</summary>
    public static StorageKey[] GetEmptyKeys(this IStorage storage) => storage is FileSystemStorage files ? files.FindEmptyFiles() : [];
}
