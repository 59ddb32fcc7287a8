using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Photos leave the saves for a folder of their own.</summary>
public class RecordedScreenshotToScreenshotFileUpgrader : PreStructuredUpgrader
{
    public override int Version => 13;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.StartsWith("Indexes.Screenshots", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
