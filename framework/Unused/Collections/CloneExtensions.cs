using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace JUXFramework;

/// <summary>Copies of collections in which every element is a copy too.</summary>
public static class CloneExtensions
{
    public static T[] SafeCloneObjectArray<T>(this T[] array)
        where T : ICloneable => Array.ConvertAll(array, item => (T)item.Clone());

    public static List<T> SafeCloneObjectList<T>(this List<T> array)
        where T : ICloneable => array.Clone();

    [return: NotNullIfNotNull(nameof(dictionary))]
    public static Dictionary<T, V>? SafeCloneDictionary<T, V>(this Dictionary<T, V>? dictionary)
        where T : notnull, ICloneable
        where V : ICloneable
    {
        if (dictionary is null)
            return null;
        var clone = new Dictionary<T, V>(dictionary.Count, dictionary.Comparer);
        foreach (var (key, value) in dictionary)
            clone.Add((T)key.Clone(), (V)value.Clone());
        return clone;
    }
}
