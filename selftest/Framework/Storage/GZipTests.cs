/*
 * Compresses a text fixture and compares the unpacked result with the source text, once from the
 * bytes returned and once from the archive on disk.
 */
using System.Collections;
using System.IO;
using System.IO.Compression;
using AwesomeAssertions;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture(TestDomain.Editor)]
public sealed class GZipTests
{
    // No two packers give the same bytes, so both archives are compared unpacked.
    [Test("Zips a file and compares its content", 10f)]
    public IEnumerator ZipFile()
    {
        string textPath = FixtureContent.PathOf("JUXFramework.Tests/Resources/Document.txt"),
            zipPath = Path.ChangeExtension(textPath, "zip");
        EngineLog.Log($"Text Path: {textPath}");
        EngineLog.Log($"Zip Path: {zipPath}");
        var packing = GZip.Compress(textPath).AsIEnumerator();
        // The runner must drive the packing to its end before resuming here, because Current is
        // read as the finished archive.
        yield return packing;
        Unpack([.. packing.Current]).Should().Be(File.ReadAllText(textPath)).And.Be(Unpack(File.ReadAllBytes(zipPath)));
    }

    private static string Unpack(byte[] archive)
    {
        // The archive is read as a gzip stream in spite of its zip extension. Disposing the reader
        // closes the streams it wraps.
        using var reader = new StreamReader(new GZipStream(new MemoryStream(archive), CompressionMode.Decompress));
        return reader.ReadToEnd();
    }
}
