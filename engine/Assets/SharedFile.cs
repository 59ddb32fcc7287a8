/*
 * Presents one read-only file handle as a seekable stream whose position belongs to the calling
 * thread. Reads pass that position to RandomAccess as an explicit offset, so threads can seek and
 * read through the same instance without moving each other. The handle itself is shared, so
 * disposing the stream ends reading for all threads.
 */
using System;
using System.IO;
using System.Threading;
using Microsoft.Win32.SafeHandles;

namespace EngineLayer;

/// <summary>A file that several threads can read at once, each with its own position.</summary>
internal sealed class SharedFile(string path) : Stream
{
    private readonly SafeFileHandle handle = System.IO.File.OpenHandle(path, share: FileShare.Read | FileShare.Delete); // it may be replaced meanwhile
    /// <summary>
    /// A thread that has not read or sought yet starts at 0, whatever position other threads have
    /// reached.
    /// </summary>
    private readonly ThreadLocal<long> position = new();

    public override bool CanRead => !handle.IsClosed;
    public override bool CanSeek => CanRead;
    public override bool CanWrite => false;
    public override long Length => RandomAccess.GetLength(handle);
    public override long Position
    {
        get => position.Value;
        set => position.Value = value;
    }

    public override int Read(Span<byte> buffer)
    {
        // The count may be smaller than the buffer, and is 0 at the end of the file, which leaves
        // the position where it was.
        int count = RandomAccess.Read(handle, buffer, position.Value);
        position.Value += count;
        return count;
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    /// <summary>
    /// The last case covers SeekOrigin.End: with a length of 100, an offset of -10 gives 90.
    /// </summary>
    public override long Seek(long offset, SeekOrigin origin) =>
        position.Value =
            offset
            + origin switch
            {
                SeekOrigin.Begin => 0,
                SeekOrigin.Current => position.Value,
                _ => Length,
            };

    public override void Flush() { }

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        handle.Dispose();
        base.Dispose(disposing);
    }
}
