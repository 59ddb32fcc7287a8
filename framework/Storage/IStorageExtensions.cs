namespace JUXFramework;

public static class IStorageExtensions
{
    public static void Write(this IStorage storage, StorageKey path, byte[] bytes) => storage.Write(path, bytes, 0, bytes.Length);
}
