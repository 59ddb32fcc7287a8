using System;
using System.Globalization;

namespace JUXFramework;

/// <summary>The storage keys of rows: the table's name, then the row's number and the table's name once more.</summary>
public static class RowKey
{
    public static StorageKey Of(string table, int number) =>
        new(table, string.Create(CultureInfo.InvariantCulture, $"{number}.{table}"));

    /// <summary>
    /// Whether a key is that of a row, and not of another file in the folder of a table, such as a copy made by a
    /// synchroniser or an editor.
    /// </summary>
    public static bool IsRow(StorageKey key)
    {
        if (key.Length != 2)
            return false;
        string table = key.ToArray()[0],
            name = key.Name;
        int dot = name.IndexOf('.');
        return dot > 0
            && name[0] is >= '1' and <= '9'
            && int.TryParse(name[..dot], NumberStyles.None, CultureInfo.InvariantCulture, out _)
            && name.AsSpan(dot + 1).SequenceEqual(table);
    }

    /// <summary>The row number in a row's key.</summary>
    public static int NumberIn(StorageKey key) =>
        int.Parse(key.Name[..key.Name.IndexOf('.')], CultureInfo.InvariantCulture);
}
