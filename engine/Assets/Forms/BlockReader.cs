/*
 * Consumes a byte span from front to back: `Int` decodes at the front of `rest` and cuts off what
 * it used, and the other methods build on it. Calls must therefore come in the order in which the
 * data was written. A block is an element count followed by the elements' raw bytes.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Reads the blocks of our binary formats, and never past the end of a damaged file.</summary>
internal ref struct BlockReader(string name, ReadOnlySpan<byte> bytes)
{
    private ReadOnlySpan<byte> rest = bytes;

    public void Expect(uint mark, int version)
    {
        if ((uint)Int() != mark)
            throw Damaged();
        int found = Int();
        if (found != version)
            throw new InvalidDataException(
                $"\"{name}\" has format version {found}, but this version of the game reads {version}."
            );
    }

    public int Int()
    {
        if (rest.Length < sizeof(int))
            throw Damaged();
        int value = BinaryPrimitives.ReadInt32LittleEndian(rest);
        rest = rest[sizeof(int)..];
        return value;
    }

    public int Count(int limit)
    {
        int count = Int();
        return count >= 0 && count <= limit ? count : throw Damaged();
    }

    public unsafe T[] Block<T>()
        where T : unmanaged
    {
        int count = Count(rest.Length / sizeof(T));
        // ToArray copies, so the result does not share memory with the input bytes. The same count
        // times element size then moves `rest` to the next block.
        var values = MemoryMarshal.Cast<byte, T>(rest[..(count * sizeof(T))]).ToArray();
        rest = rest[(count * sizeof(T))..];
        return values;
    }

    private readonly InvalidDataException Damaged() => new($"\"{name}\" is damaged.");
}
