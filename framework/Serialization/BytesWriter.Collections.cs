/*
 * Stores whole collections through a few private helpers that the public methods bind to an
 * element type. TryWriteHeader goes first and returns false for null, which ends the write after
 * one byte. After it, arrays of plain values are copied as one memory block, while strings,
 * meshes, types, objects and nested arrays go through a delegate or loop, element by element. All
 * of it appends at the writer's shared offset, so the order of calls is the stored order.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

// Arrays, lists and dictionaries: presence byte, count, then every element in its own form.
public sealed partial class BytesWriter
{
    public void WriteArrayByte(byte[]? values) => WriteBlock(values);

    public void WriteArrayBool(bool[]? values) => WriteBlock(values);

    public void WriteArrayInt16(short[]? values) => WriteBlock(values);

    public void WriteArrayUInt16(ushort[]? values) => WriteBlock(values);

    public void WriteArrayInt32(int[]? values) => WriteBlock(values);

    public void WriteArrayUInt32(uint[]? values) => WriteBlock(values);

    public void WriteArraySingle(float[]? values) => WriteBlock(values);

    public void WriteArrayVector2(Vector2[]? values) => WriteBlock(values);

    public void WriteArrayVector3(Vector3[]? values) => WriteBlock(values);

    public void WriteArrayColor(Color[]? values) => WriteBlock(values);

    public void WriteArrayColor32(Color32[]? values) => WriteBlock(values);

    public void WriteArrayString(string?[]? values) => WriteArray(values, WriteString);

    public void WriteArrayMesh(Mesh?[]? values) => WriteArray(values, WriteMesh);

    /// <summary>
    /// Each element carries its own type name, so elements may be of different subtypes of T, at
    /// the cost of repeating that name.
    /// </summary>
    public void WriteArrayObject<T>(T[]? values) => WriteArray(values, value => WriteObject(value));

    public void WriteArrayType(Type?[]? values) => WriteArray(values, value =>
        {
            // Debug builds log each type name; the bytes written are the same in either build.
            if (value is not null && Debug.isDebugBuild)
                EngineLog.Note(value.FullName ?? value.Name);
            WriteType(value);
        });

    /// <summary>The elements write themselves, back to back and without their type.</summary>
    public void WriteArrayStruct<T>(T[]? values)
        where T : struct, IBytesSerializable => WriteArray(values, value => value.Serialize(this));

    public void WriteListBool(List<bool>? values)
    {
        if (!TryWriteHeader(values, values?.Count ?? 0))
            return;
        // Gives the same layout as WriteArrayBool, one byte per element after the header.
        foreach (bool value in values!)
            WriteBool(value);
    }

    public void WriteListString(List<string?>? values)
    {
        if (!TryWriteHeader(values, values?.Count ?? 0))
            return;
        foreach (string? value in values!)
            WriteString(value);
    }

    public void WriteListArraySingle(List<float[]?>? values)
    {
        if (!TryWriteHeader(values, values?.Count ?? 0))
            return;
        foreach (float[]? value in values!)
            WriteArraySingle(value);
    }

    public void WriteListObject<T>(IEnumerable<T>? values)
    {
        // The count precedes the elements, so a lazy sequence is first run into an array; this
        // also keeps it from being enumerated twice. Null stays null here and ends up as an absent
        // collection.
        if (values is not IReadOnlyCollection<T> collection)
            collection = values?.ToArray()!;
        if (!TryWriteHeader(collection, collection?.Count ?? 0))
            return;
        foreach (T value in collection!)
            WriteObject(value);
    }

    /// <summary>
    /// Rows have headers of their own, so null and empty rows stay distinct. For { null, { 5 } }
    /// that is 5 bytes of outer header, 1 for the null row and 5 + 4 for the other: 15.
    /// </summary>
    public void WriteJaggedArrayInt32(int[]?[]? values) => WriteArray(values, WriteArrayInt32);

    public void WriteJaggedArrayUInt16(ushort[]?[]? values) => WriteArray(values, WriteArrayUInt16);

    public void WriteDictionaryInt32Int32(Dictionary<int, int>? values) =>
        WriteDictionary(values, WriteInt32, WriteInt32);

    public void WriteDictionaryInt64Int32(Dictionary<long, int>? values) =>
        WriteDictionary(values, WriteInt64, WriteInt32);

    public void WriteDictionaryStringInt32(Dictionary<string, int>? values) =>
        WriteDictionary(values, WriteString, WriteInt32);

    public void WriteDictionaryTypeInt32(Dictionary<Type, int>? values) =>
        WriteDictionary(values, WriteType, WriteInt32);

    public void WriteDictionaryStringArrayByte(Dictionary<string, byte[]?>? values) =>
        WriteDictionary(values, WriteString, WriteArrayByte);

    /// <summary>
    /// Pairs go out in enumeration order, without sorting. Both delegates must write to this same
    /// writer, or the pairs end up apart from their header.
    /// </summary>
    public void WriteDictionary<TKey, TValue>(
        IReadOnlyCollection<KeyValuePair<TKey, TValue>>? dictionary,
        Action<TKey> WriteKey,
        Action<TValue> WriteValue
    )
    {
        if (!TryWriteHeader(dictionary, dictionary?.Count ?? 0))
            return;
        foreach (var (key, value) in dictionary!)
        {
            WriteKey(key);
            WriteValue(value);
        }
    }

    private bool TryWriteHeader(object? values, int count)
    {
        if (!WritePresence(values))
            return false;
        // Null is the single byte 0, an empty collection is 1 followed by four zero bytes. The
        // caller must then write exactly this many elements, since nothing marks the end.
        WriteInt32(count);
        return true;
    }

    private void WriteArray<T>(T[]? values, Action<T> write)
    {
        if (!TryWriteHeader(values, values?.Length ?? 0))
            return;
        foreach (T value in values!)
            write(value);
    }

    // Every machine the game runs on is little-endian, so memory already has the stored order.
    private void WriteBlock<T>(T[]? values)
        where T : unmanaged
    {
        // T's field layout is the stored format here, so changing its fields changes the bytes.
        // Three shorts take 1 + 4 + 6 = 11 bytes.
        if (!TryWriteHeader(values, values?.Length ?? 0) || values!.Length == 0)
            return;
        ReadOnlySpan<byte> bytes = MemoryMarshal.AsBytes<T>(values);
        bytes.CopyTo(Take(bytes.Length));
    }
}
