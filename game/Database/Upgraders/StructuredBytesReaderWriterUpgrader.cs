using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Records go from the first format into keyed blocks.</summary>
public class StructuredBytesReaderWriterUpgrader : PreStructuredUpgrader
{
    public override int Version => 8;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.EndsWith("_prev", "/") || storageKey.StartsWith("index.Indexes.", "/")) return Result.Remove;
        if (storageKey.StartsWith("Indexes", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
