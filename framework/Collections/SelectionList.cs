/*
 * Wraps a list together with a current position. Reading the position first clamps it to the
 * list's present bounds, which is how it recovers after items were removed. Steps in either
 * direction go through Place, which wraps round; Move stores the result, while the Peek methods
 * only read the item there. Anything that needs the position throws on an empty list.
 */
using System;
using System.Collections;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// A list with a selected index that wraps round at the ends. Adding and removing items leaves the index alone, so the
/// selected item may change; an index past the end becomes the last one.
/// </summary>
public class SelectionList<T> : IList<T>
{
    private readonly List<T> list;
    private int index;

    public SelectionList() => list = [];

    public SelectionList(IEnumerable<T> items, int defaultIndex)
    {
        list = [.. items];
        // Not checked here, so the list may start empty; the first read of Index clamps it.
        index = defaultIndex;
    }

    public int Index
    {
        get
        {
            Validate();
            return index;
        }
        set
        {
            // Clamps rather than wraps: with three items, 7 becomes 2 and -1 becomes 0.
            index = value;
            Validate();
        }
    }

    public T Selected
    {
        get => list[Index];
        set
        {
            // Among equal items the first one is selected.
            int found = list.IndexOf(value);
            if (found < 0)
                throw new Exception("The item does not exist in the target list.");
            index = found;
        }
    }

    public T Next() => Move(1);

    public T Previous() => Move(-1);

    public T Move(bool reverse) => reverse ? Previous() : Next();

    public T PeekNext() => list[Place(1)];

    public T PeekPrevious() => list[Place(-1)];

    public T PeekMove(bool reverse) => reverse ? PeekPrevious() : PeekNext();

    /// <summary>Moves the selection of the list itself and returns that list.</summary>
    public static SelectionList<T> operator +(SelectionList<T> list, int steps)
    {
        list.Move(steps);
        return list;
    }

    /// <inheritdoc cref="op_Addition"/>
    public static SelectionList<T> operator -(SelectionList<T> list, int steps)
    {
        // Widened before negating, because the negative of int.MinValue doesn't fit into an int.
        list.Move(-(long)steps);
        return list;
    }

    /// <summary>
    /// The operand itself is moved, so the prefix and postfix forms both yield the same, already
    /// moved list.
    /// </summary>
    public static SelectionList<T> operator ++(SelectionList<T> list) => list + 1;

    public static SelectionList<T> operator --(SelectionList<T> list) => list - 1;

    public virtual T this[int index]
    {
        get => list[Checked(index)];
        set => list[Checked(index)] = value;
    }

    public virtual int IndexOf(T item) => list.IndexOf(item);

    public virtual void Insert(int index, T item) => list.Insert(index, item);

    public virtual void RemoveAt(int index) => list.RemoveAt(index);

    public virtual int Count => list.Count;
    public virtual bool IsReadOnly => false;

    public virtual void Add(T item) => list.Add(item);

    public virtual void Clear() => list.Clear();

    public virtual bool Contains(T item) => list.Contains(item);

    public virtual void CopyTo(T[] array, int arrayIndex) => list.CopyTo(array, arrayIndex);

    public virtual bool Remove(T item) => list.Remove(item);

    public virtual IEnumerator<T> GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private T Move(long steps)
    {
        index = Place(steps);
        return list[index];
    }

    private int Place(long steps)
    {
        int count = list.Count;
        // Index is read before the division, so an empty list throws its own exception instead of
        // dividing by zero. The remainder keeps the sign: from 0 of three items, one step back
        // gives -1, and adding the count gives 2.
        long place = (Index + steps) % count;
        return (int)(place < 0 ? place + count : place);
    }

    private void Validate()
    {
        if (list.Count == 0)
            throw new Exception(
                "Target list in ListIndex<T> is empty, add items to the target list before using ListIndex<T>"
            );
        index = Math.Clamp(index, 0, list.Count - 1);
    }

    private int Checked(int index) =>
        index >= 0 && index < list.Count ? index : throw new Exception($"Unable to find item at index {index}");
}
