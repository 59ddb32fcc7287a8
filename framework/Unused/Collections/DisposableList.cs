using System;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>
/// A list that disposes its items, last first, when it is disposed itself. A list that is forgotten disposes nothing:
/// the collector's thread must not touch scene or graphics objects.
/// </summary>
public class DisposableList<T> : List<T>, IDisposable
    where T : IDisposable
{
    private bool disposedValue;

    public DisposableList() { }

    public DisposableList(IEnumerable<T> collection)
        : base(collection) { }

    public DisposableList(int capacity)
        : base(capacity) { }

    public void Dispose()
    {
        Dispose(disposing: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>If an item fails, the pass ends there, and a later call starts again.</summary>
    protected virtual void Dispose(bool disposing)
    {
        if (disposedValue)
            return;
        for (int i = Count - 1; i >= 0; i--)
            this[i].Dispose();
        disposedValue = true;
    }
}
