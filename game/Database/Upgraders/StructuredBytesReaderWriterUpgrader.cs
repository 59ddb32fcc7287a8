/*
 * Reads records under Indexes in the flat format of version 7 and writes them as keyed blocks in
 * the old layout, which StructuredBytes128To4Block reads in its turn.
 */
using System;
using System.IO;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Converts records from the first format into keyed blocks.</summary>
public class StructuredBytesReaderWriterUpgrader : PreStructuredUpgrader
{
    private readonly Lazy<StructuredBytesWriter> writerLazy = new(CreateWriter);

    public override int Version => 8;

    public static StructuredBytesWriter CreateWriter() => new(1024, BlockLayout.OldHeader, BlockLayout.OldBlock);

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        // This test comes before the conversion, so a key under Indexes that ends in _prev is
        // dropped without being read.
        if (storageKey.EndsWith("_prev", "/") || storageKey.IsIn("index.Indexes."))
            return Result.Remove;
        if (!storageKey.IsIn("Indexes"))
            return Result.Keep;
        output.Write(writerLazy.Value.WriteRecord(ReadFlat(input, _ => true)));
        return Result.Upgraded;
    }
}
