using System;
using System.Collections.Generic;

namespace JUXFramework;

public static class LazyDictionaryExtensions
{
    /// <summary>A later item with the same key replaces the value and keeps the place.</summary>
    public static LazyDictionary<TKey, TElement?> ToLazyDictionary<TSource, TKey, TElement>(
        this IEnumerable<TSource> source,
        Func<TSource, TKey> keySelector,
        Func<TSource, TElement> elementSelector
    )
    {
        var dictionary = new LazyDictionary<TKey, TElement?>(default);
        foreach (TSource item in source)
            dictionary[keySelector(item)] = elementSelector(item);
        return dictionary;
    }

    /// <param name="comparer">Has no effect: keys are matched by their own equality.</param>
    public static LazyDictionary<TKey, TElement?> ToLazyDictionary<TSource, TKey, TElement>(
        this IEnumerable<TSource> source,
        Func<TSource, TKey> keySelector,
        Func<TSource, TElement> elementSelector,
        IEqualityComparer<TKey> comparer
    ) => source.ToLazyDictionary(keySelector, elementSelector);
}
