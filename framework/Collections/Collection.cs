/*
 * Wraps a list and passes the collection operations on to it, so order of adding and duplicates
 * are kept.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Text;

namespace JUXFramework;

/// <summary>Several results that a phase returns as one.</summary>
[Serializable]
public class Collection<T> : ICollection<T>, IData
    where T : IData
{
    protected readonly List<T> items = [];

    public override string ToString()
    {
        // Each item ends with a line break, the last one too; an empty collection gives an empty
        // text.
        var text = new StringBuilder();
        foreach (T item in items)
            text.Append(item).Append('\n');
        return text.ToString();
    }

    public virtual int Count => items.Count;
    public virtual bool IsReadOnly => false;

    public virtual void Add(T item) => items.Add(item);

    public virtual void Clear() => items.Clear();

    public virtual bool Contains(T item) => items.Contains(item);

    public virtual void CopyTo(T[] array, int arrayIndex) => items.CopyTo(array, arrayIndex);

    /// <summary>
    /// Takes out just the first equal item, and returns false if there is none.
    /// </summary>
    public virtual bool Remove(T item) => items.Remove(item);

    public virtual IEnumerator<T> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
