namespace JUXFramework;

/// <summary>An item that is nothing but its bytes.</summary>
public class DiskQueueItem : IDiskQueueItem
{
    public DiskQueueItem() { }

    public DiskQueueItem(byte[] bytes) => Bytes = bytes;

    public byte[] Bytes { get; set; } = [];

    public virtual void Load(byte[] bytes) => Bytes = bytes;

    public virtual byte[] Save() => Bytes;
}
