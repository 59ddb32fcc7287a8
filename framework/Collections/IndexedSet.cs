using System;
using System.Collections;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// A list without duplicates that finds and removes items at once, however long it is. In return, removing changes the
/// order.
/// </summary>
public sealed class IndexedSet<T> : IList<T>
    where T : notnull
{
    private readonly List<T> m_List = [];
    private readonly Dictionary<T, int> m_Dictionary = []; // the index of each item in the list

    public int Count => m_List.Count;
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => m_List[index];
        set
        {
            if (IndexOf(value) == index)
                return;
            T former = m_List[index];
            m_Dictionary.Add(value, index); // throws if the item is elsewhere in the list, before anything has changed
            m_Dictionary.Remove(former);
            m_List[index] = value;
        }
    }

    public void Add(T item)
    {
        if (m_Dictionary.TryAdd(item, m_List.Count))
            m_List.Add(item);
    }

    public void Insert(int index, T item) =>
        throw new NotSupportedException(
            "Random Insertion is semantically invalid, since this structure does not guarantee ordering."
        );

    public bool Remove(T item)
    {
        if (!m_Dictionary.TryGetValue(item, out int index))
            return false;
        RemoveAt(index);
        return true;
    }

    /// <summary>Removes an item; the last one moves into the gap.</summary>
    public void RemoveAt(int index)
    {
        T removed = m_List[index],
            last = m_List[^1];
        m_List[index] = last;
        m_Dictionary[last] = index;
        m_List.RemoveAt(m_List.Count - 1);
        m_Dictionary.Remove(removed);
    }

    public void RemoveAll(Predicate<T> match)
    {
        for (int i = 0; i < Count; )
        {
            if (match(m_List[i]))
                RemoveAt(i);
            else
                i++;
        }
    }

    public void Sort(Comparison<T> comparison)
    {
        m_List.Sort(comparison);
        for (int i = 0; i < Count; i++)
            m_Dictionary[m_List[i]] = i;
    }

    public void Clear()
    {
        m_List.Clear();
        m_Dictionary.Clear();
    }

    public bool Contains(T item) => m_Dictionary.ContainsKey(item);

    public int IndexOf(T item) => m_Dictionary.GetValueOrDefault(item, -1);

    public void CopyTo(T[] array, int arrayIndex) => m_List.CopyTo(array, arrayIndex);

    public IEnumerator<T> GetEnumerator() => m_List.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
