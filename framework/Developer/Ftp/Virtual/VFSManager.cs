using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace LibFTPServ;

/// <summary>The virtual files of a server, for any thread. Their paths are compared without regard to case.</summary>
public class VFSManager
{
    private readonly List<VFSVirtualItem> _items = [];
    private volatile VFSDirectory _rootdir = new("/"); // replaced as a whole, so sessions read it without a lock

    public void AddItem(VFSVirtualItem item)
    {
        lock (_items)
        {
            _items.Add(item);
            RebuildTree();
        }
    }

    public void RemoveItem(VFSVirtualItem item)
    {
        lock (_items)
        {
            _items.Remove(item);
            RebuildTree();
        }
    }

    /// <summary>Whether a virtual file lies directly in this directory.</summary>
    public bool PathExists(string path) => GetDirectory(path) is { Files.Count: > 0 };

    public bool IsVirtualFile(string path) => Find(path) is not null;

    public Stream GetFileContents(string path) =>
        (
            Find(path) as VFSVirtualFile ?? throw new FileNotFoundException("There is no such virtual file.", path)
        ).RenderContents();

    public VFSDirectory? GetDirectory(string path) =>
        HelperFunctions
            .Segments(path)
            .Aggregate((VFSDirectory?)_rootdir, (directory, name) => directory?.GetSubdirByName(name));

    private VFSVirtualItem? Find(string path)
    {
        string name = HelperFunctions.FixPath(path);
        lock (_items)
            return _items.Find(item => item.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    private void RebuildTree()
    {
        var root = new VFSDirectory("/");
        foreach (VFSVirtualItem item in _items)
        {
            VFSDirectory directory = root;
            foreach (string name in item.Name.Split('/').SkipLast(1).Where(name => name.Length > 0))
            {
                if (!directory.ContainsDir(name))
                    directory.Subdirs.Add(new VFSDirectory(name));
                directory = directory.GetSubdirByName(name)!;
            }
            directory.Files.Add(item);
        }
        _rootdir = root;
    }
}
