/*
 * Checks that SharpZip and GZip write archives that ordinary tools can read, and that
 * SharpZip.Decompress answers damage by leaving entries out. Each test case has a temporary folder
 * of its own, which Dispose deletes. Contents are compared after a round trip, and one small
 * archive is compared with the zip layout field by field.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ArchiveTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-zip-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("")]
    [InlineData("/")]
    public void AZippedFolderKeepsRelativeNames(string end)
    {
        Directory.CreateDirectory(IOPath.Combine(folder, "s"));
        File.WriteAllText(IOPath.Combine(folder, "x.txt"), "mud");
        File.WriteAllText(IOPath.Combine(folder, "s", "y.txt"), new string('z', 50_000));
        File.WriteAllText(IOPath.Combine(folder, "empty"), "");
        // Zip files store times in steps of two seconds, so the even 8 comes back unchanged.
        File.SetLastWriteTime(IOPath.Combine(folder, "x.txt"), new DateTime(2026, 3, 4, 5, 6, 8));
        var zip = new SharpZip();
        zip.Add(folder + end);

        byte[] bytes = zip.Compress(5)!.Bytes.ToArray();
        Assert.True(SharpZip.IsZipped(bytes));
        Assert.True(bytes.Length < 5000);
        var back = SharpZip.Decompress(bytes).Entries.OrderBy(entry => entry.name, StringComparer.Ordinal).ToArray();
        // The empty file gets no entry. In ordinal order "s/y.txt" stands before "x.txt", which
        // makes back[1] the file with the known text and time.
        Assert.Equal(["s/y.txt", "x.txt"], back.Select(entry => entry.name));
        Assert.Equal("mud"u8.ToArray(), back[1].bytes.ToArray());
        Assert.Equal(new DateTime(2026, 3, 4, 5, 6, 8), back[1].dateTime);
    }

    [Fact]
    public void DamagedArchivesGiveTheirReadableEntries()
    {
        var zip = new SharpZip();
        for (int i = 0; i < 5; i++)
            zip.Add("entry " + i, Enumerable.Range(0, 300).Select(n => (byte)(n * i)).ToArray());
        var contents = zip.Entries.Select(entry => Convert.ToHexString(entry.bytes)).ToHashSet();
        // A spoiled archive may lose entries, but what it does give must match the full content of
        // one of the five originals.
        Damage.Try(zip.Compress(9)!.Bytes.ToArray(), bad =>
            Assert.Subset(
                contents,
                SharpZip.Decompress(bad).Entries.Select(entry => Convert.ToHexString(entry.bytes)).ToHashSet()
            )
        );
        Assert.Empty(SharpZip.Decompress([1, 2, 3]).Entries);
        Assert.Throws<SharpZip.SharpZipException>(() => zip.Add("", [1]));
    }

    // Every zip program reads its fields at these places.
    [Fact]
    public void AnArchiveIsAnOrdinaryZipFile()
    {
        var zip = new SharpZip();
        zip.Add("a.txt", "123456789"u8.ToArray(), new DateTime(2026, 3, 4, 5, 6, 8));
        string bytes = Convert.ToHexString(zip.Compress(0)!.Bytes);
        // The fields are little-endian. 28C4 is 5:06:08 with the seconds halved to 4, 5C64 is
        // 2026-03-04 with years counted from 1980, and CBF43926 is the CRC-32 of "123456789". The
        // end record's 2C is 44, where the directory starts: 30 bytes of header, 5 of name and 9
        // of content.
        string entry = "0000" + "C428645C" + "2639F4CB" + "09000000" + "09000000" + "05000000"; // stored, time, checksum, both sizes, name length
        Assert.Matches(
            $"^504B0304.{{8}}{entry}612E747874313233343536373839504B0102.{{12}}{entry}.*504B0506.{{8}}01000100.{{8}}2C0000000000$",
            bytes
        );
    }

    [Fact]
    public async Task GzipIsOrdinaryGzip()
    {
        // The platform's own GZipStream does the unpacking, so a private format would fail.
        ArraySegment<byte> zipped = await GZip.Compress("mud and more mud"u8.ToArray());
        using var unzipped = new StreamReader(
            new GZipStream(new MemoryStream(zipped.ToArray()), CompressionMode.Decompress)
        );
        Assert.Equal("mud and more mud", await unzipped.ReadToEndAsync());
    }
}
