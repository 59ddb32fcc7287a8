/*
 * Reads named CSV assets through the importer and checks what comes back. Three cases pass the
 * table to Prices and compare that column in row order, while the exception case passes when Read
 * throws ArgumentException.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("Tests for the CSVImporter")]
public sealed class CSVImporterTests
{
    [Test("Tries to read a csv files that contains no duplicates", 10f)]
    public void ReadNonDuplicateTextAsset() =>
        Prices(new CSVImporter().Read("test-csv-nodupes")).Should().Equal("400", "2500", "150");

    [
        Test("Tries to read a csv with with duplicates, and the duplicate property set to exception", 10f),
        ExpectedException(typeof(ArgumentException))
    ]
    public void ReadDuplicateTextAssetWithException() =>
        new CSVImporter().Read("test-csv-dupes", dupeMode: DuplicateMode.Exception);

    /// <summary>
    /// The sequence check covers count as well as order, so a duplicate kept as a row of its own
    /// would make a fourth price and fail.
    /// </summary>
    [Test("Tries to read a csv with with duplicates, and the duplicate property set to override", 10f)]
    public void ReadDuplicateTextAssetWithOverride()
    {
        var table = new CSVImporter().Read("test-csv-dupes", dupeMode: DuplicateMode.Override)!;
        EngineLog.Log($"{table.RowCount}");
        Prices(table).Should().Equal("900", "2500", "150");
    }

    [Test("Tries to read a CSV file that has been encrypted", 10f)]
    public void ReadEncryptedCSV() =>
        Prices(new CSVImporter(new EncryptionOffset()).Read("test-csv-encrypted", dupeMode: DuplicateMode.Override))
            .Should()
            .Equal("400", "2500", "150");

    /// <summary>
    /// The null-forgiving mark adds no check at run time. Select is lazy, so a missing Price column
    /// shows up when the assertion enumerates the rows.
    /// </summary>
    private static IEnumerable<string> Prices(KeyTable? table) => table!.Select(row => row["Price"]);
}
