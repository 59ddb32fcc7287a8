/*
 * Writes a boxed value by picking the typed write from its run-time type, the counterpart of Read
 * in BytesReaderExtensions. No type code is stored, so the reading side has to know the kind
 * beforehand.
 */
using System;

namespace JUXFramework;

public static class BytesWriterExtensions
{
    /// <summary>
    /// Writes a plain value in the form of its kind; an enumeration value as the number it stands for.
    /// </summary>
    public static void Write(this BytesWriter writer, object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        // An enumeration reports the code of its underlying type, and a boxed enumeration may be
        // unboxed to that type. One based on int thus takes four bytes and reads back as a plain
        // int; one based on uint ends in the default case.
        switch (Type.GetTypeCode(value.GetType()))
        {
            case TypeCode.Boolean:
                writer.WriteBool((bool)value);
                break;
            case TypeCode.Char:
                writer.WriteChar((char)value);
                break;
            case TypeCode.Byte:
                writer.WriteByte((byte)value);
                break;
            case TypeCode.Int16:
                writer.WriteInt16((short)value);
                break;
            case TypeCode.Int32:
                writer.WriteInt32((int)value);
                break;
            case TypeCode.Int64:
                writer.WriteInt64((long)value);
                break;
            case TypeCode.Single:
                writer.WriteSingle((float)value);
                break;
            case TypeCode.Double:
                writer.WriteDouble((double)value);
                break;
            case TypeCode.DateTime:
                writer.WriteDateTime((DateTime)value);
                break;
            case TypeCode.String:
                writer.WriteString((string)value);
                break;
            default:
                // Thrown before any byte is written, so the writer's offset is unchanged.
                throw new InvalidOperationException(
                    "Write(Type) is only supports the following types: Int16, Int32, Int64, Single, Double, String, Boolean, Char, Byte, DateTime"
                );
        }
    }

    /// <summary>
    /// Relies on Timestamp's conversion to double and takes eight bytes.
    /// </summary>
    public static void WriteTimestamp(this BytesWriter writer, Timestamp value) => writer.WriteDouble(value);
}
