using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The entry that tells which rows a storage has: a line for each table, its name and the numbers of its rows. It
/// changes together with them, so a row that got lost can be told from one that never existed. Storages of earlier
/// builds have no list.
/// </summary>
internal static class RowList
{
    public static readonly StorageKey Key = new("db.rows");

    /// <returns>
    /// The keys of the rows; null if there is no list or it is damaged, in which case all rows that are there still
    /// load.
    /// </returns>
    public static HashSet<StorageKey>? Read(IStorage storage)
    {
        if (!storage.Exists(Key) || storage.Read(Key) is not { Length: > 0 } bytes)
            return null;
        try
        {
            if (!Checksum.IsIn(bytes))
                throw new InvalidDataException("Its end is missing.");
            string text = Encoding.UTF8.GetString(Checksum.Remove(bytes));
            return
            [
                .. text.Split('\n', StringSplitOptions.RemoveEmptyEntries)
                    .Select(line => line.Split(' '))
                    .SelectMany(line =>
                        line.Skip(1)
                            .Select(number => RowKey.Of(line[0], int.Parse(number, CultureInfo.InvariantCulture)))
                    ),
            ];
        }
        catch (InvalidDataException exception)
        {
            EngineLog.Warning($"The list of saved rows is damaged and will be rebuilt: {exception.Message}");
            return null;
        }
    }

    public static byte[] Write(IEnumerable<StorageKey> rows)
    {
        var text = new StringBuilder();
        foreach (
            var table in rows.GroupBy(key => key.ToArray()[0], RowKey.NumberIn)
                .OrderBy(table => table.Key, StringComparer.Ordinal)
        )
            text.Append(table.Key)
                .Append(' ')
                .AppendJoin(' ', table.Order().Select(number => number.ToString(CultureInfo.InvariantCulture)))
                .Append('\n');
        byte[] bytes = Encoding.UTF8.GetBytes(text.ToString());
        return Checksum.Append(bytes, 0, bytes.Length);
    }

    /// <summary>The rows that a storage says it has, or all that are there when it does not say.</summary>
    public static HashSet<StorageKey> ReadOrMake(IStorage storage) =>
        Read(storage) ?? [.. storage.GetKeys().Where(RowKey.IsRow)];
}
