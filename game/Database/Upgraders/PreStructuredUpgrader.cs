using System;
using System.IO;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>
/// Base of the upgraders that may meet records of the first format, which <see cref="FlatRecords"/> describes.
/// </summary>
public abstract class PreStructuredUpgrader : StorageUpgrader
{
    private const int LastFlatVersion = 7,
        MostBytesOfLaterMembers = 8;

    public static void RegisterTypes(BytesReader reader, BytesWriter writer)
    {
        FlatRecords.Register(reader, LastFlatVersion);
        FlatRecords.Register(writer, LastFlatVersion);
    }

    /// <summary>Copies the beginning of an object, and leaves its values to the caller.</summary>
    /// <returns>False when it is null.</returns>
    public static bool EmulateReadObject(BytesReader input, BytesWriter output, out Type? serializedType)
    {
        bool isPresent = input.ReadBool();
        serializedType = isPresent ? input.ReadType() : null;
        output.WriteBool(isPresent);
        if (isPresent)
            output.WriteType(serializedType);
        return isPresent;
    }

    /// <summary>Copies the beginning of an array, and leaves its elements to the caller.</summary>
    /// <param name="size">-1 when it is null.</param>
    public static bool EmulateReadArrayHeaderData(BytesReader input, BytesWriter output, out int size)
    {
        bool isPresent = input.ReadBool();
        size = isPresent ? input.ReadInt32() : -1;
        output.WriteBool(isPresent);
        if (isPresent)
            output.WriteInt32(size);
        return isPresent;
    }

    /// <summary>Whether the next value is there, without moving on.</summary>
    public static bool Peek(BytesReader input)
    {
        using var peek = input.BeginPeek();
        return input.ReadBool();
    }

    /// <summary>The type of the next object, without moving on.</summary>
    public static Type? GetDataType(BytesReader input)
    {
        using var peek = input.BeginPeek();
        input.ReadBool();
        return input.ReadType();
    }

    /// <summary>Reads a record as the version before this one has left it.</summary>
    /// <param name="isWanted">Whether a type is wanted. Records of other types are not read, and give null.</param>
    private protected object? ReadFlat(MemoryStream input, Func<Type, bool> isWanted)
    {
        var reader = new BytesReader(input.ToArray());
        FlatRecords.Register(reader, Version - 1);
        if (!Peek(reader))
            return null;
        Type type = GetDataType(reader) ?? throw new InvalidDataException("The record has no type.");
        if (!isWanted(type))
            return null;

        // Only types with a list of fields are created, even if others could read themselves.
        if (!reader.IsTypeRegistered(type))
            throw new InvalidOperationException("Unable to locate deserializer for " + type.FullName);
        object? record = reader.ReadObject();
        // Where the disk has lost part of a file, it leaves zeros, which pass for empty lists. But those are shorter,
        // so bytes are left over.
        return reader.GetRemainingByteCount() <= MostBytesOfLaterMembers
            ? record
            : throw new InvalidDataException("The record is longer than its contents.");
    }

    private protected Result WriteFlat(object record, MemoryStream output)
    {
        var writer = new BytesWriter();
        FlatRecords.Register(writer, Version);
        writer.WriteObject(record);
        output.Write(writer.GetBuffer(), 0, writer.CurrentBufferOffset);
        return Result.Upgraded;
    }
}
