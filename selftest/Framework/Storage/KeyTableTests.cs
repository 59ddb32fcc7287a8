/*
 * Fills KeyTables from string arrays and asserts their rules for lookup, row width, duplicate
 * keys, merging and templates. Standard, TwoKeys and Right all build their tables through Table,
 * which sets DuplicateMode.Exception and inserts the rows in order. Tests of failures name the
 * exception type they expect, so the type thrown is part of the contract.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the KeyTable")]
public sealed class KeyTableTests
{
    private const string OutOfRange = "Attempts to retrive the value for an out of range cell";
    /// <summary>
    /// Under the Standard headers "Title" is the key and the other two cells are values. TwoKeys
    /// reuses the row with "1234" as its second key.
    /// </summary>
    private static readonly string[] standardRow = ["Title", "1234", "Description"];

    [Test("Attempts to insert a single row into a KeyTable", 10f)]
    public void InsertValue() => Standard(standardRow).RowCount.Should().Be(1);

    /// <summary>
    /// Index 0 gives "1234" and "4321", not the titles, because number indexes skip the key column.
    /// </summary>
    [Test("Attempts to insert two unique rows into a KeyTable", 10f)]
    public void InsertUniqueValue() =>
        Standard(standardRow, ["Title 2", "4321", "Description"]).Select(row => row[0]).Should().Equal("1234", "4321");

    /// <summary>
    /// The keys run from "0" to "99" while the other cells repeat, so uniqueness depends on the key
    /// column alone.
    /// </summary>
    [Test("Attempts to insert 100 unique row into a KeyTable", 10f)]
    public void InsertMutlipleUniqueValue() =>
        Standard([.. Enumerable.Range(0, 100).Select(i => new[] { $"{i}", "1234", "Description" })])
            .RowCount.Should()
            .Be(100);

    /// <summary>
    /// Two cells against three headers must throw; a short row is not padded with empty cells.
    /// </summary>
    [
        Test("Attempts to insert a row with LESS than the number of required rows", 10f),
        ExpectedException(typeof(TableColumnMismatchException))
    ]
    public void InsertJaggedRowSmaller() => Standard().Add("Title", "1234");

    /// <summary>
    /// Four cells against three headers must throw; the surplus cell is not cut off.
    /// </summary>
    [
        Test("Attempts to insert a row with MORE than the number of required rows", 10f),
        ExpectedException(typeof(TableColumnMismatchException))
    ]
    public void InsertJaggedRowLarger() => Standard().Add("Title", "1234", "Description 1", "Description 2");

    [Test("Attempts to retrive the value for a specific table cell", 10f)]
    public void GetValuesFromRow()
    {
        // A header name reaches key columns too, so "Key" gives "Title". A number counts value
        // columns from zero, so 0 is "1234" under Field 1.
        Row row = Standard(standardRow)["Title"];
        (row["Key"], row["Field 2"], row[0]).Should().Be(("Title", "Description", "1234"));
    }

    /// <summary>
    /// The row lookup itself throws, so the column index after it is never reached.
    /// </summary>
    [
        Test("Attempts to retrive the value for key not in the table", 10f),
        ExpectedException(typeof(KeyNotFoundException))
    ]
    public void TryGetNonExistentKey() => _ = Standard(standardRow)["Title X"][0];

    /// <summary>
    /// An unknown header name raises KeyNotFoundException, unlike a bad number, which raises
    /// IndexOutOfRangeException.
    /// </summary>
    [Test(OutOfRange, 10f), ExpectedException(typeof(KeyNotFoundException))]
    public void TryGetNonExistentColumn() => _ = Standard(standardRow)["Title"]["Field 3"];

    /// <summary>
    /// Two value columns allow indexes 0 and 1, so 2 is the first one past the end even though the
    /// row has three cells.
    /// </summary>
    [Test(OutOfRange, 10f), ExpectedException(typeof(IndexOutOfRangeException))]
    public void TryGetOutOfRangeColumn() => _ = Standard(standardRow)["Title"][2];

    /// <summary>
    /// With two key columns a row is found by both keys together, given in header order.
    /// </summary>
    [Test("Attempts to retrive the value for a specific table cell in a multi key table", 10f)]
    public void MultiKeyTable() => TwoKeys()["Title", "1234"]["Field 1"].Should().Be("Description");

    /// <summary>
    /// The same two keys in the wrong order find nothing, so the position of a key is part of its
    /// identity.
    /// </summary>
    [Test("Attempts to retrive the value for a specific table cell in a multi key table with the key in reverse", 10f)]
    [ExpectedException(typeof(KeyNotFoundException))]
    public void MultiKeyTableReverse() => _ = TwoKeys()["1234", "Title"];

    /// <summary>
    /// The rows differ in Field 1 but share the key "Title", which is enough to count as a
    /// duplicate.
    /// </summary>
    [
        Test("Attempts to insert a duplicate row into a KeyTable, with duplicate mode set to exception", 10f),
        ExpectedException(typeof(ArgumentException))
    ]
    public void InsertDuplicateValueWithException() => Standard(standardRow, ["Title", "4321", "Description"]);

    [
        Test("Attempts to insert a duplicate row into a KeyTable, with duplicate mode set to override", 10f),
        ExpectedException(typeof(ArgumentException))
    ]
    public void InsertDuplicateValueWithOverride() =>
        Standard(["Title", "Initial Value", "Description"], ["Title", "Overridden Value", "Description"]);

    /// <summary>
    /// The rows of the right table follow those of the left, and both keep their own order.
    /// </summary>
    [Test("Attempts to merge one keytable with another, both having the same column headers and unique values", 10f)]
    public void MergeTablesWithSameHeaders() =>
        (Standard(["Title 1", "1234", "Description"], ["Title 2", "4321", "Description"]) + Right())
            .Select(row => row["Key"])
            .Should()
            .Equal("Title 1", "Title 2", "Title 3", "Title 4");

    /// <summary>
    /// The keys of the two tables do not overlap, so the mismatch of four columns against three is
    /// what makes the merge fail.
    /// </summary>
    [
        Test("Attempts to merge one keytable with another, with different column lengths", 10f),
        ExpectedException(typeof(TableHeaderMismatchException))
    ]
    public void MergeTablesWithDifferentHeaderLengths() =>
        _ =
            Table(
                ["Key {Key}", "Field 1", "Field 2", "Field 3"],
                ["Title 1", "1234", "Description 1", "Red"],
                ["Title 2", "4321", "Description 1", "Orange"]
            ) + Right();

    /// <summary>
    /// Both tables have three columns and differ in the last header, so the merge must compare
    /// header text and not just the count.
    /// </summary>
    [Test("Attempts to merge one keytable with another, with different column headers, but same length", 10f)]
    [ExpectedException(typeof(TableHeaderMismatchException))]
    public void MergeTablesWithDifferentHeaders() =>
        _ =
            Table(
                ["Key {Key}", "Field 1", "Description Field"],
                ["Title 1", "1234", "Description 1"],
                ["Title 2", "4321", "Description 1"]
            ) + Right();

    /// <summary>
    /// A table built from another takes over its headers but none of its rows. The headers read
    /// back without the {Key} marker.
    /// </summary>
    [Test("Create a keytable from a template", 10f)]
    public void CreateTableFromTemplate()
    {
        var table = new KeyTable(Standard(standardRow));
        table.Headers.Should().Equal("Key", "Field 1", "Field 2");
        table.RowCount.Should().Be(0);
    }

    /// <summary>
    /// The {Key} marker makes a column part of the row key and is not part of its name. Without
    /// arguments this gives an empty table, which the row width tests add to directly.
    /// </summary>
    private static KeyTable Standard(params string[][] rows) => Table(["Key {Key}", "Field 1", "Field 2"], rows);

    private static KeyTable TwoKeys() => Table(["Key 1 {Key}", "Key 2 {Key}", "Field 1"], standardRow);

    /// <summary>
    /// Right-hand side of the merge tests; its keys continue the numbering of the left tables to
    /// avoid a duplicate key error.
    /// </summary>
    private static KeyTable Right() => Standard(["Title 3", "1234", "Description"], ["Title 4", "4321", "Description"]);

    private static KeyTable Table(string[] headers, params string[][] rows)
    {
        var table = new KeyTable(headers, DuplicateMode.Exception);
        // Rows go in one by one, so a repeated key throws here, while the table is still being
        // built.
        foreach (string[] row in rows)
            table.InsertRow(row);
        return table;
    }
}
