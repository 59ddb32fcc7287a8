using System.Collections;
using System.Collections.Generic;

namespace JUXFramework;

public static class IEnumeratorExtensions
{
    /// <summary>Formats the items as "[ 1, null, 3 ]". The enumerator must support Reset.</summary>
    public static string ToArrayString(this IEnumerator enumerator)
    {
        var items = new List<string?>();
        enumerator.Reset();
        while (enumerator.MoveNext())
            items.Add(enumerator.Current is { } item ? item.ToString() : "null");
        return $"[ {string.Join(", ", items)} ]";
    }
}
