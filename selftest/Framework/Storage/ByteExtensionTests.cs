/*
 * Converts a buffer of 1024 random bytes to an attachment and to a file and reads it back, then
 * checks the conversion to text with a fixed pattern.
 */
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the byte extension methods")]
public sealed class ByteExtensionTests
{
    private readonly byte[] bytes = new byte[1024].FillWith(() => (byte)Numbers.Random.Next(0, 256));

    [Test("Tests converting a byte array to an attachment", 10f)]
    public void ToAttachment()
    {
        using var attachment = bytes.ToAttachment("foo.bytes");
        byte[] read = new byte[bytes.Length];
        attachment.ContentStream.ReadExactly(read);
        read.Should().Equal(bytes);
    }

    [Test("Tests converting a byte array to a file", 10f)]
    public void ToFile()
    {
        // Does nothing if the folder exists; without it, a first run would have nowhere to write.
        IO.Directory.CreateDirectory(Folders.Data);
        var file = bytes.ToFile(IO.Path.Combine(Folders.Data, "foo.bytes"));
        byte[] read = IO.File.ReadAllBytes(file.FullName);
        // Deleted before the comparison, so that a mismatch leaves no file behind.
        file.Delete();
        read.Should().Equal(bytes);
        file.Exists.Should().BeFalse();
    }

    [Test("Tests converting a byte array to text", 10f)]
    public void ToText()
    {
        // Random bytes have no predictable text, so the buffer is overwritten: 64 is '@' and 45 is
        // '-', which gives 512 pairs.
        for (int i = 0; i < bytes.Length; i++)
            bytes[i] = (byte)(i % 2 == 0 ? 64 : 45);
        bytes.ToText().Should().Be(string.Concat(Enumerable.Repeat("@-", 512)));
    }
}
