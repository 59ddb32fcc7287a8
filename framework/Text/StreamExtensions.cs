using System;
using System.IO;

namespace JUXFramework;

public static class StreamExtensions
{
    /// <summary>Copies the rest of one stream to another through the caller's buffer.</summary>
    public static void CopyTo(this Stream input, Stream output, byte[] recycleBuffer)
    {
        ArgumentNullException.ThrowIfNull(recycleBuffer);
        if (recycleBuffer.Length == 0)
            throw new ArgumentException("Expected array with non-zero length.", nameof(recycleBuffer));
        for (int read; (read = input.Read(recycleBuffer, 0, recycleBuffer.Length)) > 0; )
            output.Write(recycleBuffer, 0, read);
    }

    /// <summary>The whole content, from the start. The stream is left at its end.</summary>
    public static byte[] ToBytes(this Stream stream)
    {
        var bytes = new byte[stream.Length];
        stream.Position = 0;
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>The whole content. The stream stays where it was.</summary>
    public static byte[] ToBytes(this MemoryStream stream) => stream.ToArray();

    public static void WriteString(this Stream stream, string? text) => stream.Write(text.ToBytes());

    /// <summary>A part of the stream, or as much of it as there is.</summary>
    public static MemoryStream CopyToMemoryStream(
        this Stream stream,
        bool writable,
        bool publiclyVisible,
        int startPosition,
        int endPosition
    )
    {
        var bytes = new byte[endPosition - startPosition];
        stream.Position = startPosition;
        int read = stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        return new MemoryStream(bytes, 0, read, writable, publiclyVisible);
    }

    /// <summary>The rest of the stream.</summary>
    public static MemoryStream CopyToMemoryStream(this Stream stream) =>
        stream.CopyToMemoryStream(true, true, checked((int)stream.Position), checked((int)stream.Length));
}
