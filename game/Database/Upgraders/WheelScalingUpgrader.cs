using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Trucks get the one wheel that is left of three sizes.</summary>
public class WheelScalingUpgrader : PreStructuredUpgrader
{
    public override int Version => 6;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.EndsWith("_prev", "/")) return Result.Remove;
        if (storageKey.StartsWith("Indexes.", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
