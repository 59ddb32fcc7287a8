using System;
using JUXFramework;

namespace FOZ;

/// <summary>The game's own values in the oldest saves.</summary>
public static class BytesWriterExtensions
{
    public static void WriteInfo(this BytesWriter writer, Info? info) => writer.WriteInfo((info?.Id ?? 0, info?.GetType()));

    /// <param name="reference">Without a type it is none.</param>
    public static void WriteInfo(this BytesWriter writer, (int Id, Type? Type) reference)
    {
        writer.WriteBool(reference.Type is not null);
        if (reference.Type is null) return;
        writer.WriteInt32(reference.Id);
        writer.WriteType(reference.Type);
    }

    public static void WriteSeed(this BytesWriter writer, Seed value) => writer.WriteInt32(value.Value);
}
