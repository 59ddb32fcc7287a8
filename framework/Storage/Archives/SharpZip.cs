using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A zip archive in memory. Entries refer to the arrays they were made of, which must stay as they are until the last
/// compression has ended.
/// </summary>
public sealed class SharpZip
{
    private const uint LocalFileSignature = 0x04034B50;

    // Archives come from outside: a small one can claim to hold more than the machine has. A full garage takes a tenth
    // of this.
    private const long MaxTotalSize = 128 << 20;

    private readonly List<Entry> entries = []; // also the lock that guards it

    /// <param name="dateTime">Stored as it is, without regard to time zones.</param>
    public readonly struct Entry(string name, ArraySegment<byte> bytes, DateTime dateTime)
    {
        public readonly string name = name;
        public readonly ArraySegment<byte> bytes = bytes;
        public readonly DateTime dateTime = dateTime;
    }

    /// <summary>The archive's own list, not a copy.</summary>
    public IReadOnlyList<Entry> Entries => entries;

    /// <summary>Adds an entry. Several may have the same name.</summary>
    public void Add(string name, ArraySegment<byte> bytes, DateTime dateTime)
    {
        if (string.IsNullOrEmpty(name))
            throw new SharpZipException(
                "Invalid data.",
                new ArgumentException("Expected non-empty string.", nameof(name))
            );
        if (bytes.Array is null)
            throw new SharpZipException(
                "Invalid data.",
                new ArgumentException(
                    "Expected ArraySegment<byte> instance with non-null Array property.",
                    nameof(bytes)
                )
            );
        lock (entries)
            entries.Add(new Entry(name, bytes, dateTime));
    }

    public void Add(string name, byte[] bytes, DateTime dateTime) => Add(name, new ArraySegment<byte>(bytes), dateTime);

    public void Add(string name, byte[] bytes) => Add(name, new ArraySegment<byte>(bytes));

    public void Add(string name, ArraySegment<byte> bytes) => Add(name, bytes, DateTime.UtcNow);

    public void Add(string name, Stream stream) => Add(name, ReadToEnd(stream));

    /// <summary>Adds a file, or a folder with everything in it.</summary>
    public void Add(string path)
    {
        if (IO.File.Exists(path))
            AddFile(path);
        else
            AddFolder(path);
    }

    public void AddFile(string filePath) => AddFile(filePath, IO.Path.GetFileName(filePath));

    /// <summary>
    /// Adds all files in a folder. Their names are the paths below it, with "/" as the separator on every system.
    /// </summary>
    public void AddFolder(string folderPath)
    {
        foreach (string file in Directory.GetFiles(folderPath, "*", SearchOption.AllDirectories))
            AddFile(file, Path.GetRelativePath(folderPath, file).Replace(Path.DirectorySeparatorChar, '/'));
    }

    public void Remove(string name)
    {
        lock (entries)
            entries.RemoveAll(entry => entry.name == name);
    }

    public bool Exists(string name)
    {
        lock (entries)
            return entries.Exists(entry => entry.name == name);
    }

    /// <param name="compressionLevel">From 0 (none) to 9 (smallest).</param>
    /// <returns>The archive, or null if it could not be made; the log says why.</returns>
    public SharpZipResult? Compress(int compressionLevel) => Compress(Snapshot(), compressionLevel);

    public Task<SharpZipResult?> CompressAsync(int compressionLevel)
    {
        Entry[] snapshot = Snapshot();
        return Task.Run(() => Compress(snapshot, compressionLevel));
    }

    public static bool IsZipped(byte[] bytes) =>
        bytes.Length > 4 && System.Buffers.Binary.BinaryPrimitives.ReadUInt32LittleEndian(bytes) == LocalFileSignature;

    /// <summary>
    /// Reads an archive. A damaged one yields what could be read, perhaps nothing, and a line in the log, so check that
    /// everything is there before replacing a save.
    /// </summary>
    public static SharpZip Decompress(byte[] data)
    {
        ArgumentNullException.ThrowIfNull(data);
        return Decompress(new MemoryStream(data, writable: false));
    }

    public static SharpZip Decompress(SharpZipResult data)
    {
        ArgumentNullException.ThrowIfNull(data);
        return Decompress(data.Stream);
    }

    public static Task<SharpZip> DecompressAsync(byte[] data)
    {
        ArgumentNullException.ThrowIfNull(data);
        return Task.Run(() => Decompress(data));
    }

    private void AddFile(string path, string name)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        Add(name, ReadToEnd(file), File.GetLastWriteTime(path));
    }

    private Entry[] Snapshot()
    {
        lock (entries)
            return entries.ToArray();
    }

    private static SharpZipResult? Compress(Entry[] entries, int compressionLevel)
    {
        CompressionLevel level = compressionLevel switch
        {
            <= 0 => CompressionLevel.NoCompression,
            <= 3 => CompressionLevel.Fastest,
            <= 8 => CompressionLevel.Optimal,
            _ => CompressionLevel.SmallestSize,
        };
        try
        {
            var output = new MemoryStream();
            using (var archive = new ZipArchive(output, ZipArchiveMode.Create, leaveOpen: true))
            {
                foreach (Entry entry in entries.Where(entry => entry.bytes.Array!.Length > 0))
                {
                    ZipArchiveEntry zipped = archive.CreateEntry(entry.name, level);
                    if (entry.dateTime.Year is >= 1980 and <= 2107) // the years that the format can store
                        zipped.LastWriteTime = new DateTimeOffset(entry.dateTime.Ticks, TimeSpan.Zero);
                    using Stream stream = zipped.Open();
                    stream.Write(entry.bytes);
                }
            }
            return new SharpZipResult(output);
        }
        catch (Exception exception)
        {
            EngineLog.Error($"Compressing an archive failed: {exception.Message}");
            return null;
        }
    }

    private static SharpZip Decompress(Stream inputStream)
    {
        var result = new SharpZip();
        try
        {
            using var archive = new ZipArchive(inputStream, ZipArchiveMode.Read);
            long sizeLeft = MaxTotalSize;
            foreach (ZipArchiveEntry entry in archive.Entries)
            {
                byte[] bytes = entry.ReadChecked(inputStream.Length, sizeLeft);
                sizeLeft -= bytes.Length;
                result.Add(entry.FullName, bytes, entry.LastWriteTime.DateTime);
            }
        }
        catch (Exception exception)
        {
            EngineLog.Error($"Reading an archive failed: {exception.Message}");
        }
        return result;
    }

    private static ArraySegment<byte> ReadToEnd(Stream stream)
    {
        var output = new MemoryStream();
        stream.CopyTo(output);
        return new ArraySegment<byte>(output.GetBuffer(), 0, (int)output.Length);
    }

    public class SharpZipException : Exception
    {
        public SharpZipException(string message)
            : base(message) { }

        public SharpZipException(string message, Exception innerException)
            : base(message, innerException) { }
    }
}
