/*
 * Holds the cells of one table line and finds them by header, which the table turns into a column,
 * or by position. Both ways check the column before a cell is read or written. The table files a
 * row under a key built at insertion, so writing to a key cell later doesn't change where the row
 * is found.
 */
using System;
using System.Collections;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>One line of a <see cref="KeyTable"/>.</summary>
public class Row : IEnumerable<string>
{
    private readonly IKeyTable keyTable;
    private readonly string[] cells;

    public IReadOnlyList<string> Headers => keyTable.Headers;

    public string this[string name]
    {
        get => cells[ColumnOf(name)];
        set => cells[ColumnOf(name)] = value;
    }

    /// <summary>A cell, counted from the second one, since the first is usually the key.</summary>
    public string this[int index]
    {
        get => cells[ColumnOf(index)];
        set => cells[ColumnOf(index)] = value;
    }

    /// <summary>Keeps the array itself, not a copy.</summary>
    public Row(IKeyTable keyTable, string[] data)
    {
        // The CSV importer fills up short lines beforehand; longer ones fail here.
        if (data.Length != keyTable.ColumnCount)
            throw new TableColumnMismatchException(keyTable.Headers, data);
        this.keyTable = keyTable;
        cells = data;
    }

    /// <summary>Counts from the first column.</summary>
    public string GetHeader(int index) => Headers[index];

    public IEnumerator<string> GetEnumerator() => ((IEnumerable<string>)cells).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => cells.ToArrayString();

    private int ColumnOf(string name)
    {
        int column = keyTable.GetColumn(name);
        return (uint)column < (uint)cells.Length
            ? column
            : throw new KeyNotFoundException($"TableData[key]: Table header '{name}' not found in table");
    }

    /// <summary>
    /// With 4 cells, 0 to 2 give the second to the last, and -1 gives the first. Anything lower
    /// becomes a huge unsigned number and fails the same single check.
    /// </summary>
    private int ColumnOf(int index) =>
        (uint)(index + 1) < (uint)cells.Length
            ? index + 1
            : throw new IndexOutOfRangeException(
                $"TableData[index]: Index '{index}' is out of range [Columns: {cells.Length - 1}]"
            );
}
