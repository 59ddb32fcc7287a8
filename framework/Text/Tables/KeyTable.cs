using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A table of texts whose rows are found by the cells in its key columns, and whose cells by their header.
/// </summary>
public class KeyTable : IKeyTable, IEnumerable<Row>
{
    private const string KeyMark = "{Key}";

    private readonly string[] headers;
    private readonly int[] keyColumns;
    private readonly DuplicateMode duplicateMode;
    private readonly OrderedDictionary<Key, Row> rows = [];
    private readonly Dictionary<string, int> columnIndexes;

    public IReadOnlyList<string> Headers => [.. headers];
    public int ColumnCount => headers.Length;
    public int RowCount => rows.Count;

    public Row this[Key key] => rows[key];
    public Row this[params object?[] keys] => rows[new Key(keys)];

    /// <param name="headers">
    /// Those of key columns end in "{Key}"; without any, the first is the key. These marks are removed from the array
    /// itself.
    /// </param>
    public KeyTable(string[] headers, DuplicateMode duplicateMode = DuplicateMode.Exception)
    {
        this.headers = headers;
        this.duplicateMode = duplicateMode;
        keyColumns = headers.GetIndexes(name => name.EndsWith(KeyMark, StringComparison.Ordinal));
        foreach (int column in keyColumns)
            headers[column] = headers[column][..^KeyMark.Length];
        for (int column = 0; column < headers.Length; column++)
            headers[column] = headers[column].TrimEnd();
        columnIndexes = headers.Index().ToDictionary(header => header.Item, header => header.Index);
        if (keyColumns.Length > 0)
            return;
        EngineLog.Log(
            $"No column designated with '{KeyMark}' was located in the header list, using the first column '{headers[0]}' as the key"
        );
        keyColumns = [0];
    }

    /// <summary>An empty table with the same columns and rules.</summary>
    public KeyTable(KeyTable template)
    {
        headers = [.. template.headers];
        keyColumns = template.keyColumns;
        duplicateMode = template.duplicateMode;
        columnIndexes = template.columnIndexes;
    }

    /// <summary>A new table with the rows of both, under the rules of the left one.</summary>
    public static KeyTable operator +(KeyTable left, KeyTable right)
    {
        if (!left.headers.SequenceEqual(right.headers))
            throw new TableHeaderMismatchException(left.headers, right.headers);
        var merged = new KeyTable(left);
        foreach (var (key, row) in left.rows.Concat(right.rows))
            merged.AddIfValid(key, row);
        return merged;
    }

    public void InsertRow(string[] data) => AddIfValid(GetKey(data), new Row(this, data));

    public void Add(params string[] items) => InsertRow(items);

    public int GetColumn(string name)
    {
        try
        {
            return columnIndexes[name];
        }
        catch (KeyNotFoundException exception)
        {
            throw new KeyNotFoundException($"Could not find key {name} in the dictionary", exception);
        }
    }

    public IReadOnlyCollection<KeyValuePair<Key, Row>> GetKeyPairs() => rows.ToList();

    public IEnumerator<Row> GetEnumerator() => rows.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void ExportToTSV(string path) => ExportToFile(path, '\t');

    public void ExportToCSV(string path) => ExportToFile(path, ',');

    // Tools write tables; the game only reads them.
    private void ExportToFile(string path, char delimeter)
    {
        if (!EngineLoop.IsTool)
            throw new NotSupportedException("Only support in editor");
        var titles = headers.Select((name, column) => keyColumns.Contains(column) ? $"{name} {KeyMark}" : name);
        IO.File.WriteAllLines(
            path,
            [string.Join(delimeter, titles), .. this.Select(row => string.Join(delimeter, row))]
        );
    }

    private Key GetKey(string[] cells) => new([.. keyColumns.Select(column => cells[column])]);

    private void AddIfValid(Key key, Row row)
    {
        if (duplicateMode == DuplicateMode.Override)
            rows[key] = row;
        else if (!rows.TryAdd(key, row))
            throw new ArgumentException($"Tried to add key {key} to a KeyTable that already contained it...");
    }
}
