using System.Collections;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A queue that drops its oldest item rather than grow past its size.</summary>
public class CircularBuffer<T>(int size) : IEnumerable<T>
{
    private readonly Queue<T> queue = new();

    public bool IsAtCapacity => queue.Count == size;

    public void Add(T obj, out T? removedObject)
    {
        removedObject = IsAtCapacity ? queue.Dequeue() : default;
        queue.Enqueue(obj);
    }

    public void Add(T obj) => Add(obj, out _);

    public void Add(IEnumerable<T> toAdd)
    {
        foreach (T item in toAdd)
            Add(item);
    }

    /// <summary>Takes out the oldest item.</summary>
    public T Pop() => queue.Dequeue();

    /// <summary>The oldest item.</summary>
    public T Peek() => queue.Peek();

    public virtual IEnumerator<T> GetEnumerator() => queue.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
