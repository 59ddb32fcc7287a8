using System;
using System.IO;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The log since this object was made, with a paragraph for each entry. Messages are not escaped: never serve it as
/// HTML.
/// </summary>
public class VirtualFileDebugLog : VirtualFile, IDisposable
{
    private readonly StringBuilder lines = new();
    private DateTime lastWriteTime = DateTime.MinValue;

    public VirtualFileDebugLog() => EngineLog.MessageLogged += Append;

    /// <summary>All that has been logged so far.</summary>
    public override Stream GetStream()
    {
        lock (lines)
            return new MemoryStream(Encoding.UTF8.GetBytes(lines.ToString()), writable: false);
    }

    public override DateTime GetLastWriteTime() => lastWriteTime;

    public override string GetExtension() => ".txt";

    // Each reader has a copy of its own.
    public override void Close() { }

    public void Dispose()
    {
        EngineLog.MessageLogged -= Append;
        GC.SuppressFinalize(this);
    }

    private void Append(LogKind kind, string message, string stackTrace)
    {
        string name = kind.ToString().ToLowerInvariant();
        lock (lines)
        {
            lastWriteTime = DateTime.Now;
            lines.AppendLine($"<p class=\"log-{name}\"><i class=\"icon-{name}\"></i>{message}</p>");
        }
    }
}
