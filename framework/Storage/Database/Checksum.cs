using System;
using System.IO;
using System.Text;

namespace JUXFramework;

/// <summary>
/// The last line of a stored row: "#" and the digest of all before it. Damaged text often still reads as a row, just a
/// different one. Rows of earlier builds have no such line, and are taken as they are.
/// </summary>
internal static class Checksum
{
    private const int DigitCount = 32;

    private static ReadOnlySpan<byte> Mark => "\n#"u8;

    public static byte[] Append(byte[] buffer, int offset, int count)
    {
        byte[] result = new byte[count + Mark.Length + DigitCount];
        buffer.AsSpan(offset, count).CopyTo(result);
        Mark.CopyTo(result.AsSpan(count));
        Encoding.ASCII.GetBytes(MD5.GetHash(buffer, offset, count), result.AsSpan(count + Mark.Length));
        return result;
    }

    public static bool IsIn(ReadOnlySpan<byte> bytes) =>
        bytes.Length >= Mark.Length + DigitCount && bytes[^(Mark.Length + DigitCount)..].StartsWith(Mark);

    /// <returns>The bytes that the checksum covers.</returns>
    /// <exception cref="InvalidDataException">The bytes are not those that were stored.</exception>
    public static ArraySegment<byte> Remove(ArraySegment<byte> bytes)
    {
        if (!IsIn(bytes))
            return bytes;
        var content = bytes[..^(Mark.Length + DigitCount)];
        return
            MD5.GetHash(content.Array!, content.Offset, content.Count) == Encoding.ASCII.GetString(bytes[^DigitCount..])
            ? content
            : throw new InvalidDataException("The checksum does not match.");
    }
}
