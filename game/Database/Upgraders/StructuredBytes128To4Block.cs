/*
 * Reads each record under Indexes with the old header and block layouts, which
 * StructuredBytesReaderWriterUpgrader writes, and writes it again through
 * StructuredBytesSerializer.
 */
using System;
using System.IO;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Converts keyed blocks from their old layout to the later one.</summary>
public class StructuredBytes128To4Block : StorageUpgrader
{
    private readonly Lazy<StructuredBytesReader> reader = new(() =>
        new([], 0, BlockLayout.OldHeader, BlockLayout.OldBlock)
    );
    private readonly Lazy<StructuredBytesSerializer> serializer = new();

    public override int Version => 10;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (!storageKey.IsIn("Indexes"))
            return Result.Keep;
        // One reader serves all records, so it is reset before each. The length is passed because
        // the buffer may be longer than the record.
        reader.Value.Reset(input.GetBuffer(), (int)input.Length);
        serializer.Value.Write(reader.Value.ReadRecord(), output);
        return Result.Upgraded;
    }
}
