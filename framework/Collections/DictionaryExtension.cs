using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace JUXFramework;

public static class DictionaryExtension
{
    /// <summary>The stored value; an absent key is first added with the default.</summary>
    public static V GetOrAddValue<K, V>(this Dictionary<K, V> dictionary, K key, V defaultValue)
        where K : notnull
    {
        ref V? value = ref CollectionsMarshal.GetValueRefOrAddDefault(dictionary, key, out bool exists);
        if (!exists)
            value = defaultValue;
        return value!;
    }

    public static void AddOrUpdateValue<K, V>(this Dictionary<K, V> dictionary, K key, V value)
        where K : notnull => dictionary[key] = value;

    /// <param name="useDefaultOnNull">Whether the default also stands in for a stored null.</param>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static V? GetValueOrDefault<K, V>(
        this Dictionary<K, V> dictionary,
        K key,
        V? defaultValue,
        bool useDefaultOnNull = false
    )
        where K : notnull =>
        dictionary.TryGetValue(key, out V? value) && !(useDefaultOnNull && value is null) ? value! : defaultValue;

    /// <summary>The stored value. If the key is absent, the function is called and its result stored.</summary>
    public static TValue GetValueOrInsert<TKey, TValue>(
        this Dictionary<TKey, TValue> dictionary,
        TKey key,
        Func<TValue> insertValue
    )
        where TKey : notnull
    {
        if (!dictionary.TryGetValue(key, out TValue? value))
            dictionary.Add(key, value = insertValue());
        return value;
    }

    public static bool KeysEqual<K, V>(this Dictionary<K, V> source, Dictionary<K, V> destination)
        where K : notnull
    {
        if (source.Count != destination.Count)
            return false;
        foreach (K key in source.Keys)
            if (!destination.ContainsKey(key))
                return false;
        return true;
    }

    public static IDictionary<TKey, TNew> ChangeValueType<TKey, TOriginal, TNew>(
        this IDictionary<TKey, TOriginal> source,
        Func<TOriginal, TNew> convert
    )
        where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(convert);
        var result = new Dictionary<TKey, TNew>(source.Count);
        foreach (var (key, value) in source)
            result.Add(key, convert(value));
        return result;
    }

    /// <summary>The text form in which analytics records are sent; see <see cref="JsonLikeText"/>.</summary>
    public static string ToJson(this IDictionary dictionary) => JsonLikeText.Write(dictionary);

    /// <inheritdoc cref="ToJson(IDictionary)"/>
    public static string ToJson(this Dictionary<string, object> dictionary) => JsonLikeText.Write(dictionary);
}
