namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>The two ways in which the entries of a keyed record have been marked and spaced.</summary>
public static class BlockLayout
{
    public const int Block = 4,
        OldBlock = 128;

    /// <summary>The key of the one entry at the top of a record.</summary>
    public const string RecordKey = "Data";

    /// <summary>The name under which an error carries the list of a record's entries.</summary>
    public const string DebugData = "DebugData";

    internal const int MaxDepth = 20;

    public static byte[] Header => [0x02, 0x80, 0x20, 0xFF];
    public static byte[] OldHeader => [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    internal static int RoundUp(int offset, int block) => (offset + block - 1) / block * block;
}
