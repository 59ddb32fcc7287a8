using System;
using System.Collections;
using System.Collections.Generic;

namespace JUXFramework.Serialization;

/// <summary>Reaches collections whose element type is only known at run time.</summary>
internal abstract class CollectionAccess
{
    public abstract int Count(object collection);
    public abstract IEnumerable Elements(object collection);

    /// <param name="key">Only for dictionaries.</param>
    public abstract void Add(object collection, object? key, object? value);

    public static CollectionAccess Make(Type definition, params Type[] arguments) =>
        (CollectionAccess)Activator.CreateInstance(definition.MakeGenericType(arguments))!;
}

internal sealed class CollectionAccess<T> : CollectionAccess
{
    public override int Count(object collection) => ((ICollection<T>)collection).Count;
    public override IEnumerable Elements(object collection) => (IEnumerable)collection;
    public override void Add(object collection, object? key, object? value) => ((ICollection<T>)collection).Add((T)value!);
}

internal sealed class DictionaryAccess<TKey, TValue> : CollectionAccess
{
    public override int Count(object collection) => ((IDictionary<TKey, TValue>)collection).Count;

    public override IEnumerable Elements(object collection)
    {
        foreach (var (key, value) in (IDictionary<TKey, TValue>)collection) yield return new DictionaryEntry(key!, value);
    }

    public override void Add(object collection, object? key, object? value) => ((IDictionary<TKey, TValue>)collection).Add((TKey)key!, (TValue)value!);
}
