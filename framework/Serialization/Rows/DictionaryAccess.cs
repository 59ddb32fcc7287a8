/*
 * Reaches a dictionary through IDictionary and hands out its pairs as DictionaryEntry, so callers
 * need not know the key and value types.
 */
using System.Collections;
using System.Collections.Generic;

namespace JUXFramework.Serialization;

internal sealed class DictionaryAccess<TKey, TValue> : CollectionAccess
{
    public override int Count(object collection) => ((IDictionary<TKey, TValue>)collection).Count;

    public override IEnumerable Elements(object collection)
    {
        foreach (var (key, value) in (IDictionary<TKey, TValue>)collection)
            yield return new DictionaryEntry(key!, value);
    }

    /// <summary>
    /// A Dictionary throws here if the key is already there.
    /// </summary>
    public override void Add(object collection, object? key, object? value) =>
        ((IDictionary<TKey, TValue>)collection).Add((TKey)key!, (TValue)value!);
}
