using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Records go from keyed blocks to JSON.</summary>
public class StructuredToJsonUpgrader : StorageUpgrader
{
    public override int Version => 12;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.StartsWith("Indexes.", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
