using System;

namespace JUXFramework.IO;

/// <summary>What <see cref="File"/> stands on. A platform overrides what it supports; the rest does no harm.</summary>
internal class FilePlatform
{
    public virtual byte[] ReadAllBytes(string path) => [];
    public virtual void WriteAllBytes(string path, byte[] bytes) { }
    public virtual void Delete(string path) { }
    public virtual bool Exists(string path) => false;
    public virtual void AppendAllText(string path, string contents) { }
    public virtual string ReadAllText(string path) => "";
    public virtual void WriteAllText(string path, string data) { }
    public virtual void Move(string src, string dest) { }
    public virtual void Copy(string src, string dest, bool overwrite) { }
    public virtual string[] ReadAllLines(string path) => [];
    public virtual void WriteAllLines(string path, string[] lines) { }
    public virtual DateTime GetLastWriteTime(string path) => DateTime.Now;
    public virtual DateTime GetLastWriteTimeUTC(string path) => DateTime.UtcNow;
    public virtual void SetLastWriteTime(string path, DateTime dateTime) { }
}

internal sealed class FilePlatformMono : FilePlatform
{
    public override byte[] ReadAllBytes(string path) => System.IO.File.ReadAllBytes(path);
    public override void WriteAllBytes(string path, byte[] bytes) => System.IO.File.WriteAllBytes(path, bytes);
    public override void Delete(string path) => System.IO.File.Delete(path);
    public override bool Exists(string path) => System.IO.File.Exists(path);
    public override void AppendAllText(string path, string contents) => System.IO.File.AppendAllText(path, contents);
    public override string ReadAllText(string path) => System.IO.File.ReadAllText(path);
    public override void WriteAllText(string path, string data) => System.IO.File.WriteAllText(path, data);
    public override void Move(string src, string dest) => System.IO.File.Move(src, dest);
    public override void Copy(string src, string dest, bool overwrite) => System.IO.File.Copy(src, dest, overwrite);
    public override string[] ReadAllLines(string path) => System.IO.File.ReadAllLines(path);
    public override void WriteAllLines(string path, string[] lines) => System.IO.File.WriteAllLines(path, lines);
    public override DateTime GetLastWriteTime(string path) => System.IO.File.GetLastWriteTime(path);
    public override DateTime GetLastWriteTimeUTC(string path) => System.IO.File.GetLastWriteTimeUtc(path);
    public override void SetLastWriteTime(string path, DateTime dateTime) => System.IO.File.SetLastWriteTime(path, dateTime);
}
