/*
 * Remembers in a flag that Close was called, which a plain Dispose also sets, since Stream.Dispose
 * goes through Close.
 */
using System.IO;

namespace JUXFramework;

/// <summary>A file stream that knows whether it has been closed.</summary>
public class ZorvFileStream : FileStream
{
    public ZorvFileStream(string path, FileMode mode)
        : base(path, mode) { }

    public ZorvFileStream(string path, FileMode mode, FileAccess access)
        : base(path, mode, access) { }

    public ZorvFileStream(string path, FileMode mode, FileAccess access, FileShare share)
        : base(path, mode, access, share) { }

    public bool IsClosed { get; private set; }

    public override void Close()
    {
        // Set before the base call, so it reads true even if writing out the last bytes throws.
        IsClosed = true;
        base.Close();
    }
}
