/*
 * Computes CRC-32 checksums by table lookup: Divide fills the table once, and Of then needs one
 * lookup per byte.
 */
using System;
using System.Linq;

namespace JUXFramework;

/// <summary>The checksum of zip files.</summary>
internal static class Crc32
{
    private const uint Polynomial = 0xEDB88320;

    private static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(value => Divide((uint)value))];

    public static uint Of(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (byte value in bytes) sum = table[(byte)sum ^ value] ^ sum >> 8;
        return ~sum;
    }

    private static uint Divide(uint value)
    {
        // For example, 128 shifts down to 1 in seven steps, and the eighth yields the polynomial.
        for (int bit = 0; bit < 8; bit++) value = (value & 1) == 0 ? value >> 1 : value >> 1 ^ Polynomial;
        return value;
    }
}
