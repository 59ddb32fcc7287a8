using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>The first supercharger is no more.</summary>
public class RemoveIntakeManifoldSuperUpgrader : StorageUpgrader
{
    public override int Version => 11;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.StartsWith("Indexes.Parts", "/") || storageKey.StartsWith("Indexes.Trucks", "/")) throw new OldRecordException(Version);
        return Result.Keep;
    }
}
