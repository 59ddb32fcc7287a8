using System.Collections.Generic;

namespace JUXFramework;

/// <summary>What a row knows of its table.</summary>
public interface IKeyTable
{
    int ColumnCount { get; }
    IReadOnlyList<string> Headers { get; }

    int GetColumn(string name);
}
