/*
 * Rewrites the records under Indexes. by reading them as keyed blocks and writing them with the
 * row serializer, which the upgraders to versions 13 and 14 also use to read them.
 */
using System;
using System.IO;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders;

/// <summary>Converts records from keyed blocks to JSON.</summary>
public class StructuredToJsonUpgrader : StorageUpgrader
{
    private readonly Lazy<StructuredBytesSerializer> deserializer = new();
    private readonly Lazy<ISerializer> serializer = new(LegacyTypeResolver.MakeRowSerializer);

    public override int Version => 12;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (!storageKey.IsIn("Indexes."))
            return Result.Keep;
        serializer.Value.Write(deserializer.Value.Read(input), output);
        return Result.Upgraded;
    }
}
