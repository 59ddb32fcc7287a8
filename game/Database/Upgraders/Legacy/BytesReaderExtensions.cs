using System;
using JUXFramework;

namespace FOZ;

/// <summary>Reads the game's own values in the oldest saves.</summary>
public static class BytesReaderExtensions
{
    /// <summary>Reads the id and the type of a content record, which is not looked up.</summary>
    public static (int Id, Type? Type)? ReadInfo(this BytesReader reader) =>
        reader.ReadBool() ? (reader.ReadInt32(), reader.ReadType()) : null;

    /// <summary>Reads the id and the type into a record. If none are stored, it keeps its own.</summary>
    public static void ReadInfo<T>(this BytesReader reader, T dataInfo)
        where T : DataInfo
    {
        if (reader.ReadInfo() is { } stored)
            (dataInfo.InfoID, dataInfo.InfoType) = stored;
    }

    public static void ReadWriteInfo(this BytesReader reader, BytesWriter writer) =>
        writer.WriteInfo(reader.ReadInfo() ?? (0, null));

    public static Seed ReadSeed(this BytesReader reader) => new(reader.ReadInt32());
}
