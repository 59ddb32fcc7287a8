using System.Collections.Generic;

namespace JUXFramework;

public static class KeyTableExtensions
{
    /// <summary>The rows with their keys, in the table's order.</summary>
    public static List<KeyValuePair<Key, Row>> ToList(this IDictionary<Key, Row> source) => new(source);
}
