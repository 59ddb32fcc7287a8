namespace JUXFramework;

/// <summary>An item that a <see cref="DiskQueue{T}"/> can put aside on disk.</summary>
public interface IDiskQueueItem
{
    void Load(byte[] bytes);
    byte[] Save();
}
