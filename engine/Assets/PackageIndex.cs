using System.Collections.Generic;

namespace EngineLayer;

/// <summary>The table of contents in every package, stored as "index.json".</summary>
public sealed class PackageIndex
{
    public const string FileName = "index.json";

    public List<Entry> Assets { get; set; } = [];

    /// <param name="File">The file's path in the package. Its extension tells the asset's form.</param>
    /// <param name="Names">Further names that find the file.</param>
    public sealed record Entry(string File, string[]? Names = null);
}
