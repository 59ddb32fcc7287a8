using System;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Reads a table from a text asset whose first line holds the headers. Quotes don't protect a separator.
/// </summary>
public class CSVImporter(IEncryption encryption)
{
    public enum ImportSettings
    {
        CommaSeperated = 0,
        TabSeperated = 1,
    }

    public CSVImporter()
        : this(new EncryptionNone()) { }

    public KeyTable? Read(
        string path,
        ImportSettings importSettings = ImportSettings.TabSeperated,
        DuplicateMode dupeMode = DuplicateMode.Exception
    )
    {
        var data = Assets.Load<TextAsset>(path);
        if (data == null)
            throw new Exception($"Unable to load csv '{path}' as it does not exist.");
        return Read(data, importSettings, dupeMode);
    }

    /// <summary>
    /// Null for an empty text. Short lines are filled up with empty cells. The asset is unloaded afterwards.
    /// </summary>
    public KeyTable? Read(
        TextAsset data,
        ImportSettings importSettings = ImportSettings.TabSeperated,
        DuplicateMode dupeMode = DuplicateMode.Exception
    )
    {
        char separator = importSettings == ImportSettings.TabSeperated ? '\t' : ',';
        KeyTable? table = null;
        foreach (string line in encryption.Decrypt(data.Text).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] cells = Array.ConvertAll(line.Split(separator), cell => cell.Trim('\r', '"', ' '));
            if (table is null)
                table = new KeyTable(cells, dupeMode);
            else
                table.InsertRow([.. cells, .. Enumerable.Repeat("", Math.Max(0, table.ColumnCount - cells.Length))]);
        }
        AssetStore.Unload(data);
        return table;
    }
}
