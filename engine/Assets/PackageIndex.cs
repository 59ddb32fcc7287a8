using System.Collections.Generic;

namespace EngineLayer;

/// <summary>The list of contents that lies in every package, as "index.json".</summary>
public sealed class PackageIndex
{
    public const string FileName = "index.json";

    public List<Entry> Assets { get; set; } = [];

    /// <param name="File">Where it lies in the package: its path, with the extension that tells its form.</param>
    /// <param name="Names">Further names it answers to.</param>
    public sealed record Entry(string File, string[]? Names = null);
}
