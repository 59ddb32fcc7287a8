using System.Collections;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Hands out its items in random order, each once in a round. A change of its contents begins a new round.
/// </summary>
public class ShuffleBag<T> : IList<T>
{
    private readonly List<T> data = [];
    private int cursor; // the last item that hasn't been handed out; those of this round lie behind it

    public ShuffleBag() { }

    public ShuffleBag(T[] initalValues)
    {
        foreach (T value in initalValues)
            Add(value);
    }

    /// <summary>The next item; the default value from an empty bag.</summary>
    public T? Next()
    {
        if (cursor < 1)
        {
            cursor = data.Count - 1;
            return data.Count == 0 ? default : data[0];
        }
        data.Swap(Numbers.Random.Next(cursor + 1), cursor);
        return data[cursor--];
    }

    public virtual int Count => data.Count;
    public virtual bool IsReadOnly => false;

    public virtual void Add(T item)
    {
        data.Add(item);
        cursor = data.Count - 1;
    }

    public virtual void Clear()
    {
        data.Clear();
        cursor = -1;
    }

    public virtual bool Contains(T item) => data.Contains(item);

    public virtual void CopyTo(T[] array, int arrayIndex) => data.CopyTo(array, arrayIndex);

    /// <summary>Even if nothing is removed a new round begins, without the last item.</summary>
    public virtual bool Remove(T item)
    {
        cursor = data.Count - 2;
        return data.Remove(item);
    }

    public virtual IEnumerator<T> GetEnumerator() => data.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public virtual T this[int index]
    {
        get => data[index];
        set => data[index] = value;
    }

    public virtual int IndexOf(T item) => data.IndexOf(item);

    public virtual void Insert(int index, T item)
    {
        data.Insert(index, item);
        cursor = data.Count - 1;
    }

    public virtual void RemoveAt(int index)
    {
        data.RemoveAt(index);
        cursor = data.Count - 1;
    }
}
