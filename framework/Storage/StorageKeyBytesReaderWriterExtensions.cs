namespace JUXFramework;

public static class StorageKeyBytesReaderWriterExtensions
{
    public static void WriteStorageKey(this BytesWriter writer, StorageKey key) =>
        writer.WriteArrayString(key.ToArray());

    /// <summary>The key checks its elements, so damaged ones fail here.</summary>
    public static StorageKey ReadStorageKey(this BytesReader reader) => new(reader.ReadArrayString()!);
}
