using System;
using System.IO;

namespace LibFTPServ;

/// <summary>A file of the device under another name.</summary>
public class VFSLinkFile : VFSVirtualFile
{
    private readonly string _source;

    public VFSLinkFile(string Name, string source)
        : base(Name)
    {
        if (!File.Exists(source))
            throw new ArgumentException("source file must exist");
        var file = new FileInfo(source);
        _source = source;
        Date = file.LastWriteTime;
        Size = file.Length;
    }

    public override Stream RenderContents() => File.OpenRead(_source);
}
