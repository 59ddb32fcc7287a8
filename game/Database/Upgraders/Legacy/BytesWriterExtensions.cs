using System;
using JUXFramework;

namespace FOZ;

/// <summary>Writes the game's own values as in the oldest saves.</summary>
public static class BytesWriterExtensions
{
    public static void WriteInfo(this BytesWriter writer, Info? info) =>
        writer.WriteInfo((info?.Id ?? 0, info?.GetType()));

    /// <param name="reference">The id and the type of a content record. Without a type, there is no record.</param>
    public static void WriteInfo(this BytesWriter writer, (int Id, Type? Type) reference)
    {
        writer.WriteBool(reference.Type is not null);
        if (reference.Type is null)
            return;
        writer.WriteInt32(reference.Id);
        writer.WriteType(reference.Type);
    }

    public static void WriteSeed(this BytesWriter writer, Seed value) => writer.WriteInt32(value.Value);
}
