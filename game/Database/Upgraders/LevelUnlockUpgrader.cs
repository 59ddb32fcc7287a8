using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Level passes learn how they were come by, and profiles when their subscription ends.</summary>
public class LevelUnlockUpgrader : PreStructuredUpgrader
{
    public override int Version => 7;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.EndsWith("_prev", "/")) return Result.Remove;
        if (storageKey.StartsWith("Indexes.", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
