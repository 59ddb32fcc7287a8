using System.IO;
using System.IO.Compression;
using System.IO.Hashing;

namespace EngineLayer;

/// <summary>Reads from archives that may be damaged or made to harm.</summary>
public static class ZipEntries
{
    private const int BestPacking = 1032; // to one: the format can do no better

    /// <param name="archiveLength">In bytes. It limits what an entry can honestly claim to hold.</param>
    /// <exception cref="InvalidDataException">The entry is damaged, or holds more than <paramref name="maxLength"/> bytes.</exception>
    public static byte[] ReadChecked(this ZipArchiveEntry entry, long archiveLength, long maxLength)
    {
        if (entry.Length < 0 || entry.Length > maxLength || entry.Length > archiveLength * BestPacking)
            throw new InvalidDataException($"\"{entry.FullName}\" holds too much.");
        byte[] bytes = new byte[entry.Length];
        using var stream = entry.Open();
        int count = stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);

        // The library unpacks a flipped bit without a word.
        if (count < bytes.Length || Crc32.HashToUInt32(bytes) != entry.Crc32) throw new InvalidDataException($"\"{entry.FullName}\" is damaged.");
        return bytes;
    }
}
