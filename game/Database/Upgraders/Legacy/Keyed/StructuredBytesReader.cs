using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.IO;
using System.Text;
using EngineLayer;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// Reads the keyed records of save versions 8 to 11. A record is a run of entries, each of them beginning on a block boundary:
/// <code>
/// header | key path | present? | type | value | padding
/// </code>
/// The members of an object follow as entries with longer paths, such as "Data.Paint.Colour". A path or a type is spelt out the first time it
/// occurs and is a number after that. Entries must be asked for in the order in which they were written.
/// </summary>
public sealed partial class StructuredBytesReader
{
    private readonly byte[] header;
    private readonly int block;
    private readonly string[] hierarchy = new string[BlockLayout.MaxDepth];
    private readonly List<string> stringIndex = [];
    private readonly List<Type> typeIndex = [];
    private int depth,
        headerStartPosition;
    private string? endedBefore; // the path of the first entry that the record turned out not to have
    private bool hasSkipped; // over more than padding

    public StructuredBytesReader()
        : this([], 0) { }

    public StructuredBytesReader(byte[] buffer, int length)
        : this(buffer, length, BlockLayout.Header, BlockLayout.Block) { }

    public StructuredBytesReader(StructuredBytesWriter writer)
        : this(writer.Buffer, writer.Position) { }

    public StructuredBytesReader(byte[] buffer, int length, byte[] header, int block)
    {
        Reset(buffer, length);
        this.header = header ?? throw new ArgumentNullException(nameof(header));
        this.block = block > 0 ? block : throw new ArgumentException("block is less than or equal to zero.");
        RegisterBuiltInTypes();
        StructuredRecordSerializers.RegisterTypes(this);
    }

    public byte[] Buffer { get; private set; } = [];

    /// <summary>How many bytes of the buffer belong to the record.</summary>
    public int Length { get; private set; }

    public int Position { get; private set; }

    public void Reset(StructuredBytesWriter writer) => Reset(writer.Buffer, writer.Position);

    public void Reset(byte[] buffer, int length)
    {
        ArgumentNullException.ThrowIfNull(buffer);
        if (length > buffer.Length)
            throw new ArgumentException("length is larger than the buffer.Length");
        Buffer = buffer;
        Length = length;
        Position = depth = headerStartPosition = 0;
        endedBefore = null;
        hasSkipped = false;
        stringIndex.Clear();
        typeIndex.Clear();
    }

    /// <summary>
    /// Opens the next entry, which must have this key. Whatever it returns, <see cref="Done"/> has to follow.
    /// </summary>
    /// <returns>False when the record has ended: it is older than this member.</returns>
    public bool Advance(string key)
    {
        hierarchy[depth++] = key;
        int expected = BlockLayout.RoundUp(Position, block);
        while (!IsHeader())
        {
            if (AdvanceOffset())
                continue;
            EngineLog.Warning(
                $"Buffer reached end-of-file unexpectantly whilst accessing key '{GetHierarchy()}', "
                    + "this could be appended data or corruption, assuming appended data and ignoring."
            );
            endedBefore ??= GetHierarchy();
            return false;
        }
        headerStartPosition = Position - header.Length;
        hasSkipped |= headerStartPosition > expected;
        string stored = ReadIndexedString();
        return CompareKey(stored)
            ? true
            : throw new KeyNotFoundException(
                $"Expected key '{GetHierarchy()}' does not match serialized key '{stored}', check the order in which you are deserializing."
            );
    }

    public void Done()
    {
        if (!AdvanceOffset())
            Position = Length; // else the last padding could pass for missing elements of a list that was cut short
        if (depth > 0)
            depth--; // after a failure, listing the entries has closed them all
    }

    /// <summary>Moves on to a block boundary, if the record has another.</summary>
    public bool AdvanceOffset()
    {
        int boundary = BlockLayout.RoundUp(Position, block);
        if (boundary >= Length)
            return false;
        Position = boundary;
        return true;
    }

    public string GetHierarchy() => string.Join('.', hierarchy, 0, depth);

    /// <summary>Moves past the bytes that match, and past one at least.</summary>
    public bool IsHeader()
    {
        int matching = Buffer.AsSpan(Position, Length - Position).CommonPrefixLength(header);
        Position = Math.Min(Length, Position + Math.Max(1, matching));
        return matching == header.Length;
    }

    /// <summary>Whether a stored path begins with the open keys.</summary>
    public bool CompareKey(string serialized)
    {
        for (int level = 0, start = 0; level < depth; start += hierarchy[level++].Length + 1)
        for (int i = 0; i < hierarchy[level].Length; i++)
            if (serialized[start + i] != hierarchy[level][i])
                return false;
        return true;
    }

    /// <returns>Whether a value follows.</returns>
    public bool ReadNullType([NotNullWhen(true)] out Type? type) =>
        (type = ReadBool() ? ReadIndexedType() : null) is not null;

    public string ReadIndexedString() => ReadIndexed(stringIndex, static text => text);

    public Type ReadIndexedType() => ReadIndexed(typeIndex, Resolve);

    public int ReadLength() => ReadInt32();

    /// <summary>
    /// Logs the record's entries and attaches them to the error, once however many levels it rises through.
    /// </summary>
    public Exception Append(Exception error)
    {
        if (error.Data.Contains(BlockLayout.DebugData))
            return error;
        string entries = PrintDebugInformation(headerStartPosition);
        EngineLog.Error(entries);
        error.Data[BlockLayout.DebugData] = entries;
        return error;
    }

    /// <summary>A line for each entry. Reading can't go on after it.</summary>
    /// <param name="invalidPosition">The start of the entry that is to be marked.</param>
    public string PrintDebugInformation(int invalidPosition)
    {
        int cursor = Position;
        Reset(Buffer, Length);
        var text = new StringBuilder("List of positions within buffer.\n\nPath | Type | Null | Position\n");
        try
        {
            do
            {
                int start = Position;
                if (!IsHeader())
                    continue;
                string key = ReadIndexedString();
                bool isPresent = ReadNullType(out Type? type);
                string mark = start == invalidPosition ? "\t<=== Error" : "";
                text.Append(
                    CultureInfo.InvariantCulture,
                    $"{key}, {type?.ToString() ?? "[NULL]"}, {!isPresent}, {start} {mark}\n"
                );
            } while (AdvanceOffset());
        }
        catch (Exception exception)
            when (exception is IndexOutOfRangeException or ArgumentException or DataMisalignedException)
        {
            text.Append(
                    "PrintDebugInformation encountered an error, this is usually harmless since it's mostly used to add extra information "
                )
                .Append("to a previously raised exception.\nError: ")
                .Append(exception.Message)
                .Append('\n');
        }
        Position = cursor;
        return text.ToString();
    }

    public override string ToString() => PrintDebugInformation(-1);

    /// <summary>Reads the object at the top of the record.</summary>
    /// <exception cref="InvalidDataException">
    /// Part of it is missing, and the player must not lose that without a word.
    /// </exception>
    internal object? ReadRecord()
    {
        object? record = Read<object>(BlockLayout.RecordKey);
        if (Length > 0 && stringIndex.Count == 0)
            throw new InvalidDataException("The record has no entry in the expected layout.");
        if (
            record is not null
            && endedBefore is not null
            && !StructuredRecordSerializers.MayEndBefore(record, endedBefore)
        )
            throw new InvalidDataException($"The record ends before '{endedBefore}'.");
        if (hasSkipped)
            throw new InvalidDataException("The record has bytes that belong to none of its entries.");
        return record;
    }

    private T ReadIndexed<T>(List<T> table, Func<string, T> define)
    {
        if (!ReadBool())
        {
            table.Add(define(ReadString()));
            return table[^1];
        }
        int index = ReadInt32();
        return index >= 0 && index < table.Count
            ? table[index]
            : throw new DataMisalignedException(
                $"Unable to access indexed string at position {Position}, header position {headerStartPosition} with "
                    + $"string index of {index} and key of {GetHierarchy()}"
            );
    }
}
