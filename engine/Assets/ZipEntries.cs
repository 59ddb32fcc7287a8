using System.IO;
using System.IO.Compression;
using System.IO.Hashing;

namespace EngineLayer;

/// <summary>Reads from archives that may be damaged or malicious.</summary>
public static class ZipEntries
{
    private const int BestPacking = 1032; // the format's highest possible ratio, to one

    /// <param name="archiveLength">The archive's size in bytes, which limits what an entry can plausibly hold.</param>
    /// <exception cref="InvalidDataException">The entry is damaged, or holds more than <paramref name="maxLength"/> bytes.</exception>
    public static byte[] ReadChecked(this ZipArchiveEntry entry, long archiveLength, long maxLength)
    {
        if (entry.Length < 0 || entry.Length > maxLength || entry.Length > archiveLength * BestPacking)
            throw new InvalidDataException($"\"{entry.FullName}\" is too large.");
        byte[] bytes = new byte[entry.Length];
        using var stream = entry.Open();
        int count = stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);

        // The library does not report flipped bits when unpacking.
        if (count < bytes.Length || Crc32.HashToUInt32(bytes) != entry.Crc32)
            throw new InvalidDataException($"\"{entry.FullName}\" is damaged.");
        return bytes;
    }
}
