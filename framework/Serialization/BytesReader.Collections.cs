/*
 * Reads arrays, lists and dictionaries at the reader's current position and moves that shared
 * position on, so calls must follow the order in which the values were stored. A collection begins
 * with a marker byte, zero for null, then an Int32 count and the elements. Plain values are copied
 * as one block, other elements are read one by one through a delegate, and quantised vectors are
 * scaled back with one range for the whole array. The array paths check the count against the
 * bytes left before they allocate.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using EngineLayer;

namespace JUXFramework;

// An absent collection reads as null, an empty one as a new empty collection.
public sealed partial class BytesReader
{
    private const int MaxUInt16Count = 1_000_000;

    public byte[]? ReadArrayByte() => ReadBlock<byte>();

    public bool[]? ReadArrayBool() => ReadArray(1, ReadBool); // any non-zero byte is true, so no block copy

    public short[]? ReadArrayInt16() => ReadBlock<short>();

    public int[]? ReadArrayInt32() => ReadBlock<int>();

    public float[]? ReadArraySingle() => ReadBlock<float>();

    public Vector2[]? ReadArrayVector2() => ReadBlock<Vector2>();

    public Vector3[]? ReadArrayVector3() => ReadBlock<Vector3>();

    public Color[]? ReadArrayColor() => ReadBlock<Color>();

    public Color32[]? ReadArrayColor32() => ReadBlock<Color32>();

    public string?[]? ReadArrayString() => ReadArray(1, ReadString);

    public Type?[]? ReadArrayType() => ReadArray(1, () => ReadType());

    public Mesh?[]? ReadArrayMesh() => ReadArray(1, ReadMesh);

    public Mesh?[]? ReadArrayMeshByte() => ReadArray(1, ReadMeshByte);

    public T?[]? ReadArrayObject<T>(Type? overrideType = null) => ReadArray(1, () => ReadObject<T>(overrideType));

    /// <summary>
    /// Handles the marker and count itself because the limit must be tested before the block is
    /// read: 1,000,000 passes, 1,000,001 throws. A negative count gets past that test and is
    /// rejected in CheckCount.
    /// </summary>
    public ushort[]? ReadArrayUInt16()
    {
        if (NullCheck())
            return null;
        int count = ReadInt32();
        if (count > MaxUInt16Count)
            throw new SerializationException("This is probably not working");
        return ReadBlock<ushort>(count);
    }

    public List<string?>? ReadListString() => ReadArrayString() is { } values ? new List<string?>(values) : null;

    public List<bool>? ReadListBool() => ReadArrayBool() is { } values ? new List<bool>(values) : null;

    public List<T?>? ReadListObject<T>(Type? overrideType = null) =>
        ReadArrayObject<T>(overrideType) is { } values ? new List<T?>(values) : null;

    /// <summary>
    /// The list grows as it reads and reserves nothing by count, so a count that is too large ends
    /// in an exception from Take when the buffer runs out. Zero or a negative count gives an empty
    /// list.
    /// </summary>
    public List<float[]?>? ReadListArraySingle()
    {
        if (NullCheck())
            return null;
        var values = new List<float[]?>();
        for (int left = ReadInt32(); left > 0; left--)
            values.Add(ReadArraySingle());
        return values;
    }

    public int[]?[]? ReadJaggedArrayInt32() => ReadArray(1, ReadArrayInt32);

    public ushort[]?[]? ReadJaggedArrayUInt16() => ReadArray(1, ReadArrayUInt16);

    public Dictionary<int, int>? ReadDictionaryInt32Int32() => ReadDictionary(ReadInt32, ReadInt32);

    public Dictionary<long, int>? ReadDictionaryInt64Int32() => ReadDictionary(ReadInt64, ReadInt32);

    public Dictionary<string, int>? ReadDictionaryStringInt32() => ReadDictionary(() => ReadString()!, ReadInt32);

    public Dictionary<Type, int>? ReadDictionaryTypeInt32() => ReadDictionary(() => ReadType()!, ReadInt32);

    public Dictionary<string, byte[]?>? ReadDictionaryStringArrayByte() =>
        ReadDictionary(() => ReadString()!, ReadArrayByte);

    public Dictionary<int, TValue?>? ReadDictionaryInt32Object<TValue>() =>
        ReadDictionary(ReadInt32, () => ReadObject<TValue>());

    /// <summary>
    /// Each key is stored before its value. Add throws on a key that occurs twice and on a null
    /// one, such as an absent string.
    /// </summary>
    public Dictionary<TKey, TValue>? ReadDictionary<TKey, TValue>(Func<TKey> ReadKey, Func<TValue> ReadValue)
        where TKey : notnull
    {
        if (NullCheck())
            return null;
        var values = new Dictionary<TKey, TValue>();
        for (int left = ReadInt32(); left > 0; left--)
        {
            TKey key = ReadKey();
            values.Add(key, ReadValue());
        }
        return values;
    }

    public Vector3[]? ReadArrayVector3UShort() => ReadQuantised(6, ReadVector3UShort);

    public Vector3[]? ReadArrayVector3Byte() => ReadQuantised(3, ReadVector3Byte);

    public Vector2[]? ReadArrayVector2UShort() => ReadQuantised(4, ReadVector2UShort);

    public Vector2[]? ReadArrayVector2Byte() => ReadQuantised(2, ReadVector2Byte);

    /// <summary>
    /// Arguments are evaluated left to right, which keeps the stored order X, Y, Z.
    /// </summary>
    private Vector3 ReadVector3UShort(float min, float max) =>
        new(
            Encode.UShortToFloat(ReadUInt16(), min, max),
            Encode.UShortToFloat(ReadUInt16(), min, max),
            Encode.UShortToFloat(ReadUInt16(), min, max)
        );

    private Vector3 ReadVector3Byte(float min, float max) =>
        new(
            Encode.ByteToFloat(ReadByte(), min, max),
            Encode.ByteToFloat(ReadByte(), min, max),
            Encode.ByteToFloat(ReadByte(), min, max)
        );

    private Vector2 ReadVector2UShort(float min, float max) =>
        new(Encode.UShortToFloat(ReadUInt16(), min, max), Encode.UShortToFloat(ReadUInt16(), min, max));

    private Vector2 ReadVector2Byte(float min, float max) =>
        new(Encode.ByteToFloat(ReadByte(), min, max), Encode.ByteToFloat(ReadByte(), min, max));

    /// <summary>
    /// The smallest element is the fewest bytes that one can take: 1 for anything that begins with
    /// a null marker. A value above the true minimum would reject valid data.
    /// </summary>
    private T[]? ReadArray<T>(int smallestElement, Func<T> read)
    {
        if (NullCheck())
            return null;
        var values = new T[ReadCount(smallestElement)];
        for (int i = 0; i < values.Length; i++)
            values[i] = read();
        return values;
    }

    private T[]? ReadQuantised<T>(int elementSize, Func<float, float, T> read)
    {
        if (NullCheck())
            return null;
        var values = new T[ReadCount(elementSize)];
        // An empty array has no range behind its count; reading one would consume 8 bytes of the
        // next value. Two Vector3 stored as ushorts take 1 + 4 + 8 + 12 = 25 bytes.
        if (values.Length == 0)
            return values;
        float min = ReadSingle(),
            max = ReadSingle();
        for (int i = 0; i < values.Length; i++)
            values[i] = read(min, max);
        return values;
    }

    private T[]? ReadBlock<T>()
        where T : unmanaged => NullCheck() ? null : ReadBlock<T>(ReadInt32());

    private T[] ReadBlock<T>(int count)
        where T : unmanaged
    {
        int size = Unsafe.SizeOf<T>();
        // CheckCount has to run first: it also ensures that count * size below fits an int. The
        // memory layout of T is the stored format, so changing its fields would change what
        // existing bytes mean.
        var values = new T[CheckCount(count, size)];
        Take(count * size).CopyTo(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    private int ReadCount(int smallestElement) => CheckCount(ReadInt32(), smallestElement);

    /// <summary>Counts come from files: an array is only made when the bytes left could fill it.</summary>
    private int CheckCount(int count, int smallestElement)
    {
        if (count < 0)
            throw new ArgumentOutOfRangeException(nameof(count), count, "A stored count is negative.");
        // Multiplied as long, since 1,073,741,824 elements of 4 bytes would wrap to 0 as an int
        // and pass the check.
        CheckRemaining((long)count * smallestElement);
        return count;
    }
}
