using System;
using System.IO;

namespace JUXFramework;

/// <summary>Something that a developer tool can serve as if it were a file.</summary>
public abstract class VirtualFile
{
    public abstract Stream GetStream();
    public abstract DateTime GetLastWriteTime();

    /// <summary>The extension with its dot.</summary>
    public abstract string GetExtension();

    /// <summary>Ends the reading that <see cref="GetStream"/> began.</summary>
    public abstract void Close();
}
