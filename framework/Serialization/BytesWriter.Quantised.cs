/*
 * Shrinks vectors by storing each component as a code between a minimum and a maximum. The array
 * methods first scan the data with Range, then store that range once ahead of the codes; the
 * single-vector methods store codes alone, so their reader must be given the same min and max.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace JUXFramework;

// Vectors as codes of one or two bytes within one range that all components share.
public sealed partial class BytesWriter
{
    /// <summary>The range of a quantised array.</summary>
    public struct MinMax(float min, float max)
    {
        public float min = min,
            max = max;
    }

    /// <summary>
    /// Takes six bytes. With a range of 0 to 10, a component of 5 becomes 0.5 * 65535 = 32767.5,
    /// cut to 32767.
    /// </summary>
    public void WriteVector3UShort(Vector3 value, float min, float max)
    {
        WriteUInt16(Encode.FloatToUShort(value.X, min, max));
        WriteUInt16(Encode.FloatToUShort(value.Y, min, max));
        WriteUInt16(Encode.FloatToUShort(value.Z, min, max));
    }

    public void WriteVector3Byte(Vector3 value, float min, float max)
    {
        // The span must be filled before any other write, which may replace the buffer beneath it.
        Span<byte> codes = Take(3);
        codes[0] = Encode.FloatToByte(value.X, min, max);
        codes[1] = Encode.FloatToByte(value.Y, min, max);
        codes[2] = Encode.FloatToByte(value.Z, min, max);
    }

    public void WriteArrayVector3UShort(Vector3[]? values) => WriteArray(values, Range(values), WriteVector3UShort);

    public void WriteArrayVector3Byte(Vector3[]? values) => WriteArray(values, Range(values), WriteVector3Byte);

    public void WriteArrayVector2UShort(Vector2[]? values) => WriteArray(values, Range(values), WriteVector2UShort);

    public void WriteArrayVector2Byte(Vector2[]? values) => WriteArray(values, Range(values), WriteVector2Byte);

    private void WriteVector2UShort(Vector2 value, float min, float max)
    {
        WriteUInt16(Encode.FloatToUShort(value.X, min, max));
        WriteUInt16(Encode.FloatToUShort(value.Y, min, max));
    }

    private void WriteVector2Byte(Vector2 value, float min, float max)
    {
        WriteByte(Encode.FloatToByte(value.X, min, max));
        WriteByte(Encode.FloatToByte(value.Y, min, max));
    }

    private void WriteArray<T>(T[]? values, MinMax range, Action<T, float, float> write)
    {
        // An empty array has no components to give a range, so it ends after the count and its
        // reader must not expect one.
        if (!TryWriteHeader(values, values?.Length ?? 0) || values!.Length == 0)
            return;
        // If all components equal 3, both bounds are 3, the codes are 0 and decoding gives 3
        // again.
        WriteSingle(range.min);
        WriteSingle(range.max);
        foreach (T value in values)
            write(value, range.min, range.max);
    }

    private static MinMax Range<T>(T[]? vectors)
        where T : unmanaged
    {
        // Starts inverted so that the first ordinary component sets both bounds: (1, -2) and (0,
        // 5) give -2 to 5.
        var range = new MinMax(2147483648f, -2147483648f);
        // Views the vectors as one flat run of floats, so T must consist of floats alone. Null
        // becomes an empty span.
        foreach (float component in MemoryMarshal.Cast<T, float>(vectors))
        {
            if (component < range.min)
                range.min = component;
            if (component > range.max)
                range.max = component;
        }
        return range;
    }
}
