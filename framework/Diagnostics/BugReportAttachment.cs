using System;
using System.IO;

namespace JUXFramework;

/// <summary>A file that goes with a report. It owns its stream.</summary>
public sealed class BugReportAttachment(string name, Stream stream) : IDisposable
{
    public BugReportAttachment(string name, byte[] content)
        : this(name, new MemoryStream(content)) { }

    public string Name => name;
    public Stream Stream => stream;

    public void Dispose() => stream.Dispose();
}
