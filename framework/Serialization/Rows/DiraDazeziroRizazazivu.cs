using System;
using System.IO;
using System.IO.Compression;

namespace JUXFramework.Serialization;

/// <summary>
/// Rows as the game saves them: their marked members, with every class named. Reading makes objects without running
/// constructors, so a member that an old save lacks is zero or empty. One thread at a time.
/// </summary>
public sealed class DiraDazeziroRizazazivu : ISerializer
{
    private const int MaxUnpackedLength = 32 << 20; // the dents of a wreck take a few megabytes

    private readonly DataFormat format;
    private readonly RowWriter writer = new();
    private readonly RowReader reader = new();

    public DiraDazeziroRizazazivu(DataFormat format)
    {
        if (format is not (DataFormat.JSON or DataFormat.Binary))
            throw new NotSupportedException($"Rows can't be stored as {format}.");
        this.format = format;
    }

    /// <summary>Finds the type for a name in an old row that no longer exists; null if there is none.</summary>
    public Func<string, Type?>? FormerTypes
    {
        get => reader.FormerTypes;
        init => reader.FormerTypes = value;
    }

    /// <summary>The buffer is reused, and holds left-over bytes of earlier rows beyond the count.</summary>
    public void Serialize(object? data, out byte[] buffer, out int offset, out int count)
    {
        writer.WriteRow(data);
        buffer = writer.Buffer;
        offset = 0;
        count = writer.Length;
        if (format == DataFormat.JSON)
            return;

        if (count > MaxUnpackedLength)
            throw new SerializationException($"A row of {count} bytes is too large to be read back.");
        var packed = new MemoryStream();
        using (var packing = new DeflateStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            packing.Write(buffer, 0, count);
        buffer = packed.GetBuffer();
        count = (int)packed.Length;
    }

    public object? Deserialize(byte[] buffer, int offset, int count)
    {
        if (format == DataFormat.JSON)
            return reader.ReadRow(buffer, offset, count);

        var text = new MemoryStream();
        using var unpacking = new DeflateStream(new MemoryStream(buffer, offset, count), CompressionMode.Decompress);
        Span<byte> piece = stackalloc byte[4096];
        for (int length; (length = unpacking.Read(piece)) > 0; )
        {
            if (text.Length + length > MaxUnpackedLength)
                throw new SerializationException("A saved row is damaged: it is too big.");
            text.Write(piece[..length]);
        }
        return reader.ReadRow(text.GetBuffer(), 0, (int)text.Length);
    }

    public override string ToString() => $"{GetType().FullName}({typeof(DataFormat).FullName}.{format})";
}
