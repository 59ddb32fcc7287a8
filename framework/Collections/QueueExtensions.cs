using System.Collections.Generic;

namespace JUXFramework;

public static class QueueExtensions
{
    /// <summary>
    /// Takes up to the given number of items off the queue, each only when it is enumerated. Enumerating again takes
    /// further ones.
    /// </summary>
    public static IEnumerable<T> Dequeue<T>(this Queue<T> queue, int count)
    {
        for (int taken = 0; taken < count && queue.TryDequeue(out T? item); taken++)
            yield return item;
    }
}
