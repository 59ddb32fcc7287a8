using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A map for a few dozen entries that answers a missing key with a fixed value.</summary>
public class LazyDictionary<TKey, TValue>(TValue emptyValue)
{
    private readonly TValue emptyValue = emptyValue;
    private readonly List<LazyPair> values = [];

    /// <summary>The entries themselves, in the order in which their keys were added.</summary>
    public List<LazyPair> List => values;

    public virtual TValue this[TKey key]
    {
        get => Find(key) is { } pair ? pair.Value : emptyValue;
        set
        {
            if (Find(key) is { } pair)
                pair.Value = value;
            else
                values.Add(new LazyPair(key, value));
        }
    }

    private LazyPair? Find(TKey key)
    {
        foreach (var pair in values)
            if (pair.Key!.Equals(key))
                return pair;
        return null;
    }

    public class LazyPair(TKey key, TValue value)
    {
        public TKey Key { get; set; } = key;
        public TValue Value { get; set; } = value;
    }
}
