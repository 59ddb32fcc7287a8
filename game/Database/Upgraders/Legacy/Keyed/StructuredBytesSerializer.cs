using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>Reads and writes whole keyed records of the later layout. Only one thread at a time may use it.</summary>
public sealed class StructuredBytesSerializer : ISerializer
{
    private readonly StructuredBytesWriter writer = new(1024);
    private readonly StructuredBytesReader reader = new();

    /// <summary>Returns the same buffer each time.</summary>
    public void Serialize(object? data, out byte[] buffer, out int offset, out int count)
    {
        count = writer.WriteRecord(data).Length;
        buffer = writer.Buffer;
        offset = 0;
    }

    public object? Deserialize(byte[] buffer, int offset, int count)
    {
        reader.Reset(offset == 0 ? buffer : buffer[offset..(offset + count)], count); // blocks count from the record's first byte
        return reader.ReadRecord();
    }
}
