using System.Collections.Generic;
using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Wheels get new numbers, and those that existed twice go.</summary>
public class WheelDuplicateUpgrader : PreStructuredUpgrader
{
    /// <summary>The twins as they were before they went, for the database's repair.</summary>
    public readonly List<WheelData> dataRemoved = [];

    public override int Version => 14;

    public static int NewWheelId(int from) => from switch
    {
        >= 1 and <= 11 => from + 1,
        12 or 13 => from + 4,
        >= 14 and <= 18 => from - 1,
        >= 19 and <= 21 => from - 6,
        22 => 18,
        1000 => 1,
        _ => from,
    };

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.StartsWith("Indexes.Parts", "/") || storageKey.StartsWith("Indexes.Trucks", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
