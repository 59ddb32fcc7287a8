using System;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// An event that first sends each new subscriber everything it was raised with before. For any thread.
/// </summary>
public class Subscriber<T>
{
    private readonly List<T> previous = []; // also the lock
    private Action<T>? evt;

    /// <summary>Subscribes. If the target fails on an earlier value, it isn't subscribed.</summary>
    public static Subscriber<T> operator +(Subscriber<T> subscriber, Action<T> target)
    {
        // Under one lock, so that no value can be raised between the replay of the earlier ones and the subscription.
        lock (subscriber.previous)
        {
            for (int i = 0; i < subscriber.previous.Count; i++)
                target(subscriber.previous[i]);
            subscriber.evt += target;
        }
        return subscriber;
    }

    public static Subscriber<T> operator -(Subscriber<T> subscriber, Action<T> target)
    {
        lock (subscriber.previous)
            subscriber.evt -= target;
        return subscriber;
    }

    public void Invoke(T data)
    {
        Action<T>? targets;
        lock (previous)
        {
            previous.Add(data);
            targets = evt;
        }
        targets?.Invoke(data);
    }
}
