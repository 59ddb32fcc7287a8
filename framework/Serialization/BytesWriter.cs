using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Writes the binary format: values one after another, little-endian, without header or names. Values that may be
/// absent begin with a presence byte. <see cref="BytesReader"/> has to read exactly the same sequence. One thread at a
/// time.
/// </summary>
public sealed partial class BytesWriter
{
    public static readonly int DEFAULT_BUFFER_SIZE = 1024;

    private readonly Dictionary<Type, Action<object, BytesWriter>> serializers = [];
    private readonly int maxBufferSize;
    private byte[] buffer;
    private int bufferOffset;

    public BytesWriter()
        : this(DEFAULT_BUFFER_SIZE) { }

    /// <param name="bufferSize">Capacity to begin with.</param>
    /// <param name="maxBufferSize">Capacity that is never exceeded; below 1 for no limit.</param>
    public BytesWriter(int bufferSize, int maxBufferSize = -1)
    {
        if (bufferSize < 1)
            throw new ArgumentOutOfRangeException(nameof(bufferSize), "Argument bufferSize must be greater than 0");
        if (maxBufferSize >= 1 && maxBufferSize < bufferSize)
            throw new ArgumentOutOfRangeException(
                nameof(maxBufferSize),
                "Argument maxBufferSize must greater than argument bufferSize"
            );
        buffer = new byte[bufferSize];
        this.maxBufferSize = maxBufferSize;
    }

    /// <summary>The number of bytes written so far.</summary>
    public int CurrentBufferOffset => bufferOffset;

    public int GetCapacity() => buffer.Length;

    /// <summary>
    /// The buffer itself: only its first <see cref="CurrentBufferOffset"/> bytes count, and only until the next write.
    /// </summary>
    public byte[] GetBuffer() => buffer;

    public byte[] CopyBuffer() => buffer[..bufferOffset];

    /// <summary>Starts over with the same buffer and the same registered types.</summary>
    public void Reset() => bufferOffset = 0;

    /// <summary>Takes over an array and continues writing after its contents.</summary>
    public void SetBytes(byte[] bytes) => SetBytes(bytes, bytes.Length);

    public void SetBytes(byte[] bytes, int length) => (buffer, bufferOffset) = (bytes, length);

    /// <summary>
    /// Registers how the body of T is written, or of each listed type. This applies to exactly that type, not to
    /// subtypes.
    /// </summary>
    public void RegisterType<T>(Action<T, BytesWriter> serialize, params Type[]? types)
    {
        Action<object, BytesWriter> write = (value, writer) => serialize((T)value, writer);
        foreach (Type type in types is { Length: > 0 } ? types : [typeof(T)])
            serializers[type] = write;
    }

    public bool IsTypeRegistered(Type type) => serializers.ContainsKey(type);

    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);

    public void WriteByte(byte value) => Take(1)[0] = value;

    /// <summary>Keeps the low byte only: codes above 255 do not survive.</summary>
    public void WriteChar(char value) => WriteByte((byte)value);

    public void WriteInt16(short value) => BinaryPrimitives.WriteInt16LittleEndian(Take(2), value);

    public void WriteUInt16(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    public void WriteInt32(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void WriteUInt32(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(4), value);

    public void WriteInt64(long value) => BinaryPrimitives.WriteInt64LittleEndian(Take(8), value);

    public void WriteUInt64(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Take(8), value);

    public void WriteSingle(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void WriteDouble(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);

    public void WriteDateTime(DateTime value) => WriteInt64(value.ToBinary());

    public void WriteString(string? value)
    {
        if (!WritePresence(value))
            return;
        int length = Encoding.UTF8.GetByteCount(value!);
        WriteInt32(length);
        if (length > 0)
            Encoding.UTF8.GetBytes(value, Take(length));
    }

    public void WriteType(Type? value)
    {
        if (WritePresence(value))
            WriteString(TypeRegistry.QualifiedName(value!));
    }

    public void WriteVector2(Vector2 value)
    {
        WriteSingle(value.X);
        WriteSingle(value.Y);
    }

    public void WriteVector3(Vector3 value)
    {
        WriteSingle(value.X);
        WriteSingle(value.Y);
        WriteSingle(value.Z);
    }

    public void WriteQuaternion(Quaternion value)
    {
        WriteSingle(value.X);
        WriteSingle(value.Y);
        WriteSingle(value.Z);
        WriteSingle(value.W);
    }

    public void WriteColor(Color value)
    {
        WriteSingle(value.r);
        WriteSingle(value.g);
        WriteSingle(value.b);
        WriteSingle(value.a);
    }

    public void WriteColor32(Color32 value)
    {
        WriteByte(value.r);
        WriteByte(value.g);
        WriteByte(value.b);
        WriteByte(value.a);
    }

    public void WriteResolution(Resolution value)
    {
        WriteInt32(value.width);
        WriteInt32(value.height);
        WriteInt32(value.refreshRate);
    }

    /// <summary>Vertices and triangles; nothing else of a mesh is kept.</summary>
    public void WriteMesh(Mesh? value)
    {
        WriteBool(value.Exists());
        if (!value.Exists())
            return;
        WriteArrayVector3(value.Positions);
        WriteArrayInt32(value.Triangles);
    }

    /// <summary>Presence, exact type, then the body: by the registered writer, else by the object itself.</summary>
    public void WriteObject(object? value)
    {
        if (!WritePresence(value))
            return;
        Type type = value!.GetType();
        WriteType(type);
        if (serializers.TryGetValue(type, out var serialize))
            serialize(value, this);
        else if (value is IBytesSerializable record)
            record.Serialize(this);
        else
            throw new SerializationException("Unable to serialize type " + TypeRegistry.QualifiedName(type));
    }

    /// <summary>The bytes alone, without presence or length.</summary>
    public void WriteRawBytes(byte[]? bytes)
    {
        if (bytes is { Length: > 0 })
            bytes.CopyTo(Take(bytes.Length));
    }

    public override string ToString()
    {
        var text = new StringBuilder("[");
        for (int i = 0; i < bufferOffset; i++)
            text.Append(i == 0 ? "" : ", ").Append(buffer[i].ToString(CultureInfo.InvariantCulture));
        return text.Append(']').ToString();
    }

    private bool WritePresence(object? value)
    {
        WriteBool(value is not null);
        return value is not null;
    }

    private Span<byte> Take(int count)
    {
        CheckBuffer(count);
        Span<byte> taken = buffer.AsSpan(bufferOffset, count);
        bufferOffset += count;
        return taken;
    }

    /// <summary>
    /// Makes room by doubling. One byte always stays free, so a write that would just fit grows the buffer too.
    /// </summary>
    private void CheckBuffer(int toAdd)
    {
        long needed = (long)bufferOffset + toAdd;
        if (needed < buffer.Length)
            return;
        long capacity = Math.Max(1, buffer.Length);
        do capacity *= 2;
        while (needed >= capacity);
        if (maxBufferSize >= 1 && capacity > maxBufferSize)
        {
            throw new InvalidOperationException(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"New buffer length {capacity} exceeds maximum value {maxBufferSize}"
                )
            );
        }
        // Beyond the largest array there is no doubling; what still fits is taken.
        Array.Resize(ref buffer, (int)Math.Max(Math.Min(capacity, Array.MaxLength), Math.Min(needed, int.MaxValue)));
    }
}
