using System;
using System.IO;

namespace LibFTPServ;

/// <summary>A file whose contents are made when a client asks for them.</summary>
public abstract class VFSVirtualFile : VFSVirtualItem
{
    protected VFSVirtualFile(string name)
        : base(name) { }

    protected VFSVirtualFile(string name, DateTime time, long size)
        : base(name, time, size) { }

    /// <summary>Called on a worker thread. The caller disposes the stream.</summary>
    public abstract Stream RenderContents();
}
