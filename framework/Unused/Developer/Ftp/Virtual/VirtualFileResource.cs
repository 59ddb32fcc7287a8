using System;
using System.IO;
using EngineLayer;

namespace JUXFramework;

/// <summary>A packaged text. Use it on the main thread only.</summary>
public class VirtualFileResource : VirtualFile
{
    private readonly string resourcePath,
        extension;
    private TextAsset? resource;

    /// <param name="resourcePath">The path, with the extension that the text is served under.</param>
    public VirtualFileResource(string resourcePath)
    {
        extension = IOPath.GetExtension(resourcePath);
        this.resourcePath = resourcePath.TrimEnd(extension);
    }

    public override Stream GetStream()
    {
        resource = AssetStore.Load<TextAsset>(resourcePath)
            ?? throw new FileNotFoundException($"There is no packaged text \"{resourcePath}\".");
        return new MemoryStream(resource.Bytes, writable: false);
    }

    public override DateTime GetLastWriteTime() => DateTime.Now;

    public override string GetExtension() => extension;

    public override void Close()
    {
        if (resource.Exists())
            AssetStore.Unload(resource);
        resource = null;
    }
}
