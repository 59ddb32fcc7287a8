/*
 * Builds small valid inputs for the picture, archive and row readers and makes them claim, or
 * unpack to, far more data than they hold. Pictures and rows must be refused with "too big" in the
 * message, while an archive just leaves the entry out.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.IO.Compression;
using System.IO.Hashing;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Little files that claim to hold gigabytes.</summary>
public sealed class SmallHugeInputTests
{
    [Fact]
    public void APictureClaimingAHugeSizeIsRefused()
    {
        byte[] png = PictureFile.EncodePng(new Color32[1], 1, 1);
        // In a PNG, width and height stand at bytes 16 and 20, and the checksum at 29 covers the
        // 17 bytes from 12. It is computed anew so that nothing but the size is wrong.
        BinaryPrimitives.WriteInt32BigEndian(png.AsSpan(16), 5000);
        BinaryPrimitives.WriteInt32BigEndian(png.AsSpan(20), 5000);
        BinaryPrimitives.WriteUInt32BigEndian(png.AsSpan(29), Crc32.HashToUInt32(png.AsSpan(12, 17)));
        Assert.Contains("too big", Assert.Throws<ArgumentException>(() => PictureFile.Decode(png)).Message);
    }

    [Fact]
    public void AnArchiveEntryClaimingAHugeSizeIsSkipped()
    {
        var zip = new SharpZip();
        zip.Add("save", new byte[100]);
        byte[] bytes = [.. zip.Compress(9)!.Bytes];
        const int lengthInDirectory = 24;
        BinaryPrimitives.WriteInt32LittleEndian(
            bytes.AsSpan(bytes.AsSpan().IndexOf("PK\u0001\u0002"u8) + lengthInDirectory),
            100_000_000
        );
        // Staying below 1,000,000 bytes shows that the claimed 100,000,000 weren't reserved.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Empty(SharpZip.Decompress(bytes).Entries);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void ARowThatUnpacksToAHugeSizeIsRefused()
    {
        var packed = new MemoryStream();
        // Disposing the packer writes its last block, so this must end before packed is read.
        using (var packing = new DeflateStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            packing.Write(new byte[40 << 20]);
        var serializer = new DiraDazeziroRizazazivu(DataFormat.Binary);
        Assert.Contains(
            "too big",
            Assert
                .Throws<SerializationException>(() => serializer.Deserialize(packed.ToArray(), 0, (int)packed.Length))
                .Message
        );
    }
}
