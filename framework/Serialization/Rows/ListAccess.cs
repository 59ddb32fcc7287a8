/*
 * Works through ICollection, so sets fit as well as lists; Add ignores the key, and a HashSet
 * silently drops repeated elements.
 */
using System.Collections;
using System.Collections.Generic;

namespace JUXFramework.Serialization;

internal sealed class ListAccess<T> : CollectionAccess
{
    public override int Count(object collection) => ((ICollection<T>)collection).Count;

    public override IEnumerable Elements(object collection) => (IEnumerable)collection;

    public override void Add(object collection, object? key, object? value) =>
        ((ICollection<T>)collection).Add((T)value!);
}
