using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The parts of a table that its rows use.</summary>
public interface IKeyTable
{
    int ColumnCount { get; }
    IReadOnlyList<string> Headers { get; }

    int GetColumn(string name);
}
