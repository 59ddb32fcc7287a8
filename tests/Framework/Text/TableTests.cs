/*
 * Tests KeyTable, whose rows are looked up by their key columns, along with merging, CSV import
 * and the reading of a part from a row. Tables are written inline as headers followed by rows of
 * text. The import test encrypts its text first and gives the importer the same scrambler, so that
 * it can read it back.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TableTests : HeadlessTest
{
    [Fact]
    public void RowsAreFoundByAllTheirKeysAndCellsByName()
    {
        var table = new KeyTable(["Level {Key}", "Name ", "Rank {Key}"])
        {
            { "farm", "Ada", "1" },
            { "farm", "Bo", "2" },
        };
        Row row = table["farm", 2];
        // Cell and header numbers don't line up: cell 0 is "Bo" while header 0 is "Level", and a
        // row counts two cells although the table has three columns.
        Assert.Equal(("Bo", "Bo", "Level"), (row["Name"], row[0], row.GetHeader(0)));
        // Keys must come in the order of their columns. The number 2 matches the text "2".
        Assert.Throws<KeyNotFoundException>(() => table[2, "farm"]);
        Assert.EndsWith("[Columns: 2]", Assert.Throws<IndexOutOfRangeException>(() => row[2]).Message);
        Assert.Throws<ArgumentException>(() => table.Add("farm", "Cy", "2"));
        Assert.Throws<TableColumnMismatchException>(() => table.Add("farm", "Cy", "3", "more"));
        // Neither the repeated key nor the row with four cells may leave anything behind.
        Assert.Equal(2, table.RowCount);
    }

    [Fact]
    public void MergedRowsKeepThePlaceOfThoseTheyReplace()
    {
        var left = new KeyTable(["Id", "Text"], DuplicateMode.Override) { { "a", "old" }, { "b", "kept" } };
        // "a" keeps the first place with its new text, "b" follows and "c" goes to the end.
        KeyTable merged = left + new KeyTable(left) { { "c", "added" }, { "a", "new" } };
        Assert.Equal(["new", "kept", "added"], merged.Select(row => row["Text"]));
        Assert.Equal("old", left["a"]["Text"]);
        Assert.Throws<TableHeaderMismatchException>(() => left + new KeyTable(["Id", "text"]));
    }

    [Theory]
    [InlineData("Id\tText\na\tx y\n", CSVImporter.ImportSettings.TabSeperated, "[ a, x y ]")]
    [InlineData("Id,Text\r\n\"a\", \"x y\" \r\n", CSVImporter.ImportSettings.CommaSeperated, "[ a, x y ]")]
    [InlineData("\nId,Text,Note\n\na", CSVImporter.ImportSettings.CommaSeperated, "[ a, ,  ]")]
    [InlineData("\n\n", CSVImporter.ImportSettings.CommaSeperated, null)]
    public void CsvTextIsReadIntoATable(string text, CSVImporter.ImportSettings settings, string? onlyRow)
    {
        var scrambler = new EncryptionOffset();
        KeyTable? table = new CSVImporter(scrambler).Read(
            new TextAsset("table", Encoding.UTF8.GetBytes(scrambler.Encrypt(text))),
            settings
        );
        // Single also proves that blank lines made no rows. Missing cells are read as empty, and a
        // text without a header gives no table.
        Assert.Equal(onlyRow, table?.Single().ToString());
    }

    [Fact]
    public void PartsAreReadFromTheirColumnsInAnyOrder()
    {
        var table = new KeyTable(["Part Name", "Grip", "Power", "Price", "Upgrade Stage", "Prefab Path"])
        {
            { "Iron Six", "4", "620", "5200", "1", "Block" },
        };
        var part = new PartInfoUpdateTemplate(table.Single());
        Assert.Equal(
            ("Iron Six", "Block", 1, 5200, 620, 4),
            (part.Name, part.PrefabPath, part.UpgradeStage, part.Price, part.Power, part.Grip)
        );
    }
}
