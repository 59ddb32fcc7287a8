/*
 * Reads a single value whose kind is known at run time, by sending a TypeCode to the matching
 * typed read. The stream holds no type code, so the caller has to pass the one the value was
 * written under; another code reads the wrong number of bytes and shifts everything after it.
 */
using System;

namespace JUXFramework;

public static class BytesReaderExtensions
{
    /// <summary>
    /// Reads what <see cref="BytesWriterExtensions.Write"/> wrote, except 16-bit numbers: those have their own read.
    /// </summary>
    public static object? Read(this BytesReader reader, TypeCode typeCode) =>
        typeCode switch
        {
            TypeCode.Boolean => reader.ReadBool(),
            TypeCode.Char => reader.ReadChar(),
            TypeCode.Byte => reader.ReadByte(),
            TypeCode.Int32 => reader.ReadInt32(),
            TypeCode.Int64 => reader.ReadInt64(),
            TypeCode.Single => reader.ReadSingle(),
            TypeCode.Double => reader.ReadDouble(),
            TypeCode.DateTime => reader.ReadDateTime(),
            TypeCode.String => reader.ReadString(),
            _ => throw new InvalidOperationException(
                "Read(Type) is only allow with the following types: Int32, Int64, Single, Double, String, Boolean, Char, Byte, DateTime"
            ),
        };

    /// <summary>
    /// Takes the eight bytes of a double, the form WriteTimestamp gives a timestamp.
    /// </summary>
    public static Timestamp ReadTimestamp(this BytesReader reader) => new(reader.ReadDouble());
}
