/*
 * Packs data with SharpZip and GZip and checks what comes back, from a folder on disk, from
 * damaged bytes and through the platform's own gzip reader. Each test works on its own temporary
 * folder, deleted afterwards.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;
using Xunit;
using IOPath = System.IO.Path;

namespace FOZ.UnitTests.Storage;

public sealed class ArchiveTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-zip-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("")]
    [InlineData("/")]
    public void AFolderComesBackWithRelativeNames(string end)
    {
        Directory.CreateDirectory(IOPath.Combine(folder, "s"));
        File.WriteAllText(IOPath.Combine(folder, "x.txt"), "mud");
        File.WriteAllText(IOPath.Combine(folder, "s", "y.txt"), new string('z', 50_000));
        File.WriteAllText(IOPath.Combine(folder, "empty"), "");
        // The second is even because the classic zip time field counts in steps of two; an odd one
        // could come back changed.
        File.SetLastWriteTime(IOPath.Combine(folder, "x.txt"), new DateTime(2026, 3, 4, 5, 6, 8));
        var zip = new SharpZip();
        // With or without the closing slash, entry names must be relative to the folder.
        zip.Add(folder + end);

        byte[] bytes = zip.Compress(5)!.Bytes.ToArray();
        Assert.True(SharpZip.IsZipped(bytes));
        // The 50,000 equal letters must really be compressed, not just stored.
        Assert.True(bytes.Length < 5000);
        var back = SharpZip.Decompress(bytes).Entries.OrderBy(entry => entry.name, StringComparer.Ordinal).ToArray();
        // The file without content is left out of the archive, and names use a forward slash on
        // each platform.
        Assert.Equal(["s/y.txt", "x.txt"], back.Select(entry => entry.name));
        Assert.Equal("mud"u8.ToArray(), back[1].bytes.ToArray());
        Assert.Equal(new DateTime(2026, 3, 4, 5, 6, 8), back[1].dateTime);
    }

    [Fact]
    public void DamagedArchivesGiveWhatCanBeRead()
    {
        var zip = new SharpZip();
        for (int i = 0; i < 5; i++) zip.Add("entry " + i, Enumerable.Range(0, 300).Select(n => (byte)(n * i)).ToArray());
        byte[] good = zip.Compress(9)!.Bytes.ToArray();
        // A fixed seed repeats the same damage on each run, so a failure can be reproduced.
        var random = new Random(2);
        for (int i = 0; i < 2000; i++)
        {
            // Every fourth round also cuts the archive short, perhaps to nothing, which is why the
            // next loop checks the length. The range makes a copy, so good stays whole.
            byte[] bad = good[..(i % 4 == 0 ? random.Next(good.Length) : good.Length)];
            for (int changes = 0; changes < 3 && bad.Length > 0; changes++) bad[random.Next(bad.Length)] = (byte)random.Next(256);
            // Only the number of entries is checked, but an exception would fail the test as well.
            Assert.InRange(SharpZip.Decompress(bad).Entries.Count, 0, 5);
        }
        Assert.Empty(SharpZip.Decompress([1, 2, 3]).Entries);
        Assert.Throws<SharpZip.SharpZipException>(() => zip.Add("", [1]));
    }

    [Fact]
    public async Task GzipIsOrdinaryGzip()
    {
        ArraySegment<byte> zipped = await GZip.Compress("mud and more mud"u8.ToArray());
        using var unzipped = new StreamReader(new GZipStream(new MemoryStream(zipped.ToArray()), CompressionMode.Decompress));
        Assert.Equal("mud and more mud", await unzipped.ReadToEndAsync());
    }
}
