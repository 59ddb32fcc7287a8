using System;
using System.IO;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>The body of a request, which can be read once from its beginning to its end.</summary>
/// <param name="early">The first bytes, which have already arrived.</param>
/// <param name="left">The number of bytes that are still to be read.</param>
/// <param name="isAwaited">Whether the client only sends the rest when it is told to.</param>
internal sealed class HttpBody(NetworkStream connection, ReadOnlyMemory<byte> early, long left, bool isAwaited) : Stream
{
    public override bool CanRead => true;
    public override bool CanSeek => false;
    public override bool CanWrite => false;
    public override long Length => throw new NotSupportedException();

    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
    {
        buffer = buffer[..(int)Math.Min(buffer.Length, left)];
        if (buffer.IsEmpty)
            return 0;
        int count = Math.Min(buffer.Length, early.Length);
        if (count > 0)
        {
            early[..count].CopyTo(buffer);
            early = early[count..];
        }
        else
        {
            if (isAwaited)
                await connection.WriteAsync("HTTP/1.1 100 Continue\r\n\r\n"u8.ToArray(), cancellationToken);
            isAwaited = false;
            count = await connection.ReadAsync(buffer, cancellationToken);
            if (count == 0)
                throw new EndOfStreamException();
        }
        left -= count;
        return count;
    }

    public override int Read(byte[] buffer, int offset, int count) =>
        ReadAsync(buffer.AsMemory(offset, count)).AsTask().GetAwaiter().GetResult();

    public override void Flush() { }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
