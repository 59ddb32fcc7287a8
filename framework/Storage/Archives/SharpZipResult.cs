/*
 * Wraps the buffer of a writable memory stream without copying it, and hands it out as a segment
 * or as read-only streams.
 */
using System;
using System.IO;

namespace JUXFramework;

/// <summary>The bytes of a finished archive.</summary>
public sealed class SharpZipResult
{
    private readonly ArraySegment<byte> _bytes;

    public SharpZipResult(MemoryStream stream)
    {
        ArgumentNullException.ThrowIfNull(stream);
        // A closed memory stream can neither read nor write; a read-only one still reads and fails
        // the next check.
        if (!stream.CanRead && !stream.CanWrite)
            throw new ObjectDisposedException(nameof(stream));
        if (!stream.CanWrite)
            throw new ArgumentException("Expected writeable stream.", nameof(stream));
        stream.Position = 0;
        _bytes = new ArraySegment<byte>(stream.GetBuffer(), 0, (int)stream.Length);
    }

    public ArraySegment<byte> Bytes => _bytes;

    /// <summary>A new read-only stream each time.</summary>
    public MemoryStream Stream => new(_bytes.Array!, _bytes.Offset, _bytes.Count, writable: false);
}
