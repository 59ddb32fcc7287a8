/*
 * Packs a byte array or a whole file into gzip format in memory; the array is not copied, so it
 * must not change until the task ends.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Compresses on a worker thread.</summary>
public static class GZip
{
    public static Task<ArraySegment<byte>> Compress(byte[] bytes) =>
        Task.Run(() =>
        {
            var output = new MemoryStream();
            // Disposing writes the last block and the trailer, so the length is complete only
            // afterwards.
            using (var compressing = new GZipStream(output, CompressionLevel.Optimal, leaveOpen: true))
                compressing.Write(bytes);
            return new ArraySegment<byte>(output.GetBuffer(), 0, (int)output.Length);
        });

    /// <summary>Reads the file before it returns.</summary>
    public static Task<ArraySegment<byte>> Compress(string filePath) => Compress(IO.File.ReadAllBytes(filePath));
}
