/*
 * Turns single values into the bytes of the current entry. Each method claims its space through
 * Take, which grows the buffer and moves Position, so values lie in call order with nothing
 * between them. Numbers are little-endian. RegisterBuiltInTypes ties the methods to types for
 * GetWriter, and WriteItem reaches them that way after storing a presence flag and the type; a
 * direct call stores the value alone.
 */
using System;
using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;
using System.Text;
using EngineLayer;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

public sealed partial class StructuredBytesWriter
{
    public void WriteByte(byte value) => Take(1)[0] = value;

    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);

    public void WriteUInt16(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    public void WriteInt16(short value) => BinaryPrimitives.WriteInt16LittleEndian(Take(2), value);

    public void WriteInt32(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void WriteInt64(long value) => BinaryPrimitives.WriteInt64LittleEndian(Take(8), value);

    public void WriteSingle(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void WriteDouble(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);

    /// <summary>
    /// ToBinary packs the ticks and the kind into one 64-bit number, so whether a time is UTC or
    /// local is kept too.
    /// </summary>
    public void WriteDateTime(DateTime value) => WriteInt64(value.ToBinary());

    public void WriteVector2(Vector2 value) => WriteSingles(value.X, value.Y);

    public void WriteVector3(Vector3 value) => WriteSingles(value.X, value.Y, value.Z);

    public void WriteVector4(Vector4 value) => WriteSingles(value.X, value.Y, value.Z, value.W);

    public void WriteQuaternion(Quaternion value) => WriteSingles(value.X, value.Y, value.Z, value.W);

    public void WriteColor(Color value) => WriteSingles(value.r, value.g, value.b, value.a);

    public void WriteColor32(Color32 value) =>
        ((ReadOnlySpan<byte>)[value.r, value.g, value.b, value.a]).CopyTo(Take(4));

    public void WriteSeed(Seed value) => WriteInt32(value.Value);

    /// <summary>
    /// Writes a text as UTF-8, which is what has always been read. Old versions wrote "?" for all that is not ASCII.
    /// </summary>
    public void WriteString(string value)
    {
        // The length counts bytes, not characters: "é" gives 2 and then two bytes, 6 in all. An
        // empty text is only the four bytes of a zero, and null throws here before anything is
        // written.
        int count = Encoding.UTF8.GetByteCount(value);
        WriteInt32(count);
        Encoding.UTF8.GetBytes(value, Take(count));
    }

    public void WriteResolution(Resolution value)
    {
        WriteInt32(value.width);
        WriteInt32(value.height);
        WriteInt32(value.refreshRate);
    }

    public void WriteEnum(Enum value)
    {
        // When WriteItem leads here it has just stored this type, so this second mention is a flag
        // and an index, 5 bytes. A value outside the range of int makes the conversion below
        // throw.
        WriteIndexedType(value.GetType());
        WriteInt32(Convert.ToInt32(value, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Stores no count, so the number of floats must follow from the type: 2 for a Vector2, 4 for a
    /// Quaternion.
    /// </summary>
    private void WriteSingles(params ReadOnlySpan<float> values)
    {
        foreach (float value in values)
            WriteSingle(value);
    }

    /// <summary>
    /// The constructor calls this before StructuredRecordSerializers.RegisterTypes, and registering
    /// a type again replaces its earlier writer.
    /// </summary>
    private void RegisterBuiltInTypes()
    {
        RegisterType<byte>(static (writer, value) => writer.WriteByte(value));
        RegisterType<ushort>(static (writer, value) => writer.WriteUInt16(value));
        RegisterType<short>(static (writer, value) => writer.WriteInt16(value));
        RegisterType<int>(static (writer, value) => writer.WriteInt32(value));
        RegisterType<string>(static (writer, value) => writer.WriteString(value));
        RegisterType<DateTime>(static (writer, value) => writer.WriteDateTime(value));
        RegisterType<Type>(static (writer, value) => writer.WriteIndexedType(value));
        RegisterType<Vector2>(static (writer, value) => writer.WriteVector2(value));
        RegisterType<Vector3>(static (writer, value) => writer.WriteVector3(value));
        RegisterType<Vector4>(static (writer, value) => writer.WriteVector4(value));
        RegisterType<Resolution>(static (writer, value) => writer.WriteResolution(value));
        RegisterType<Quaternion>(static (writer, value) => writer.WriteQuaternion(value));
        RegisterType<Color>(static (writer, value) => writer.WriteColor(value));
        RegisterType<Color32>(static (writer, value) => writer.WriteColor32(value));
        RegisterType<float>(static (writer, value) => writer.WriteSingle(value));
        RegisterType<long>(static (writer, value) => writer.WriteInt64(value));
        RegisterType<bool>(static (writer, value) => writer.WriteBool(value));
        RegisterType<double>(static (writer, value) => writer.WriteDouble(value));
        // GetWriter climbs the base types, so a concrete enum without a writer of its own ends up
        // here.
        RegisterType<Enum>(static (writer, value) => writer.WriteEnum(value));
        RegisterType<Seed>(static (writer, value) => writer.WriteSeed(value));
    }
}
