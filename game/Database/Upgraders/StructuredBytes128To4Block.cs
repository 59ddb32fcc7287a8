using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Keyed blocks go from their old layout to the later one.</summary>
public class StructuredBytes128To4Block : StorageUpgrader
{
    public override int Version => 10;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.StartsWith("Indexes", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
