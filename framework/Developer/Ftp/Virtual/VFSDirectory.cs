using System;
using System.Collections.Generic;
using System.Linq;

namespace LibFTPServ;

/// <summary>A folder that exists because virtual files have it in their paths. Its name is in lower case.</summary>
public class VFSDirectory : VFSVirtualItem
{
    private const long NoSize = -1;

    public VFSDirectory()
        : base("", DateTime.Now, NoSize) { }

    public VFSDirectory(string name)
        : this(name, DateTime.Now) { }

    public VFSDirectory(string name, DateTime date)
        : base(
            string.IsNullOrEmpty(name)
                ? throw new ArgumentException("Name can't be null or empty")
                : name.ToLowerInvariant(),
            date,
            NoSize
        ) { }

    public List<VFSDirectory> Subdirs { get; } = [];
    public List<VFSVirtualItem> Files { get; } = [];

    public bool ContainsDir(string dirname) => GetSubdirByName(dirname) is not null;

    public VFSDirectory? GetSubdirByName(string name) =>
        Subdirs.Find(directory => directory.Name == name.ToLowerInvariant());

    public List<FTPListItem> ListDirectory() =>
        [
            .. Subdirs.Select(directory => new FTPListItem(directory.Name) { Date = directory.Date }),
            .. Files.Select(file => new FTPListItem(HelperFunctions.LastName(file.Name))
            {
                IsDir = false,
                Size = file.Size,
                Date = file.Date,
            }),
        ];
}
