/*
 * Lets upgraders test a key by its table prefix and pass whole records between memory streams and
 * an ISerializer.
 */
using System;
using System.IO;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders;

/// <summary>Reads and writes whole records in an upgrader's streams.</summary>
internal static class UpgraderExtensions
{
    public static bool IsIn(this StorageKey key, string tablePrefix) => key.StartsWith(tablePrefix, "/");

    /// <summary>The bytes of a record. The array behind them may be longer.</summary>
    public static ArraySegment<byte> Record(this MemoryStream input) =>
        input.TryGetBuffer(out ArraySegment<byte> bytes)
            ? bytes
            : throw new InvalidOperationException(
                "Failed to get buffer from the input MemoryStream. Please ensure the stream was initialized with read permissions granted."
            );

    /// <summary>
    /// The buffer is taken whatever the stream's position is, so the record is read whole even if
    /// the stream has been read before.
    /// </summary>
    public static object? Read(this ISerializer serializer, MemoryStream input)
    {
        ArraySegment<byte> bytes = input.Record();
        return serializer.Deserialize(bytes.Array!, bytes.Offset, bytes.Count);
    }

    public static void Write(this ISerializer serializer, object? record, MemoryStream output)
    {
        // Only count bytes from offset on belong to the record. They go in at the output's current
        // position, and nothing there is cleared first.
        serializer.Serialize(record, out byte[] buffer, out int offset, out int count);
        output.Write(buffer, offset, count);
    }
}
