using System;

namespace LibFTPServ;

/// <summary>Something that a listing shows although the device doesn't have it.</summary>
public abstract class VFSVirtualItem(string name, DateTime date, long size)
{
    protected VFSVirtualItem(string name)
        : this(name, DateTime.Now, 0) { }

    /// <summary>For a file, its full virtual path, beginning with "/"; for a directory, just its own name.</summary>
    public string Name { get; set; } = name;

    public long Size { get; set; } = size;
    public DateTime Date { get; set; } = date;
}
