/*
 * Reads the basic values of the keyed format from the buffer, with numbers in little-endian order.
 * The methods build on Take, directly or by way of smaller reads, and Take moves Position on, so
 * the order of the calls is the layout of the bytes. RegisterBuiltInTypes ties the methods to the
 * types they return, so that reading by key can find them through the stored type.
 */
using System;
using System.Buffers.Binary;
using System.Numerics;
using System.Text;
using EngineLayer;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

public sealed partial class StructuredBytesReader
{
    public byte ReadByte() => Take(1)[0];

    public bool ReadBool() => ReadByte() != 0;

    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));

    public int ReadInt32() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));

    public float ReadSingle() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));

    /// <summary>
    /// The length prefix counts bytes, not characters: "é" has a length of 2. Zero gives an empty
    /// string, and a negative length throws in Take.
    /// </summary>
    public string ReadString() => Encoding.UTF8.GetString(Take(ReadInt32()));

    public DateTime ReadDateTime() => DateTime.FromBinary(ReadInt64());

    /// <summary>
    /// C# evaluates arguments from left to right, so X is read before Y. The composite reads below
    /// rely on the same rule.
    /// </summary>
    public Vector2 ReadVector2() => new(ReadSingle(), ReadSingle());

    public Vector3 ReadVector3() => new(ReadSingle(), ReadSingle(), ReadSingle());

    public Vector4 ReadVector4() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public Quaternion ReadQuaternion() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public Color ReadColor() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public Color32 ReadColor32() => new(ReadByte(), ReadByte(), ReadByte(), ReadByte());

    public Resolution ReadResolution() => new(ReadInt32(), ReadInt32(), ReadInt32());

    public Seed ReadSeed() => new(ReadInt32());

    /// <summary>Reads a value of an enumeration, even a number that names no member.</summary>
    public Enum ReadEnum()
    {
        // The type is read here again, even when the entry has already given it, and the number
        // after it takes four bytes whatever the underlying type.
        Type type = ReadIndexedType();
        return type.IsEnum
            ? (Enum)Enum.ToObject(type, ReadInt32())
            : throw new ArgumentException($"{type} is not an enumeration.");
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        // A negative count would pass the next check and move Position backwards. With Position 10
        // and Length 16, a count of 4 returns bytes 10 to 13, while 8 throws and leaves Position
        // at 10.
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        CheckBytesLeft(count);
        Position += count;
        return Buffer.AsSpan(Position - count, count);
    }

    private void CheckBytesLeft(int count)
    {
#pragma warning disable CA2201 // Callers know this failure by its type.
        // Subtracting avoids overflow: Position + count could wrap to a negative number for a huge
        // count and pass.
        if (count > Length - Position)
            throw new IndexOutOfRangeException(
                "Buffer reached unexpected end-of-file whilst reading an internal type. Check stack trace for more information."
            );
#pragma warning restore CA2201
    }

    private void RegisterBuiltInTypes()
    {
        RegisterType(static reader => reader.ReadByte());
        RegisterType(static reader => reader.ReadUInt16());
        RegisterType(static reader => reader.ReadInt16());
        RegisterType(static reader => reader.ReadInt32());
        RegisterType(static reader => reader.ReadString());
        RegisterType(static reader => reader.ReadDateTime());
        RegisterType(static reader => reader.ReadIndexedType());
        RegisterType(static reader => reader.ReadVector2());
        RegisterType(static reader => reader.ReadVector3());
        RegisterType(static reader => reader.ReadVector4());
        RegisterType(static reader => reader.ReadResolution());
        RegisterType(static reader => reader.ReadQuaternion());
        RegisterType(static reader => reader.ReadColor());
        RegisterType(static reader => reader.ReadColor32());
        RegisterType(static reader => reader.ReadSingle());
        RegisterType(static reader => reader.ReadInt64());
        RegisterType(static reader => reader.ReadBool());
        RegisterType(static reader => reader.ReadDouble());
        // Registered under Enum, which GetReader reaches from an enumeration type by walking up
        // its base types.
        RegisterType(static reader => reader.ReadEnum());
        RegisterType(static reader => reader.ReadSeed());
    }
}
