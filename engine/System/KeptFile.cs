using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Lets the loop write every <see cref="JsonFile{T}"/> that has changed.</summary>
public abstract class KeptFile
{
    private const double SecondsBetweenTries = 1;

    private static readonly List<KeptFile> changed = [];

    private double nextTry;

    /// <summary>At the end of each frame, and once more when the engine stops. A file that can't be written is tried again later.</summary>
    internal static void WriteChanged(bool isLast = false)
    {
        for (int i = changed.Count - 1; i >= 0; i--)
            if (isLast || Clock.MachineTime >= changed[i].nextTry) changed[i].WriteChanges();
        if (isLast) changed.Clear();
    }

    /// <summary>Writes now what has changed. If that fails, the loop goes on trying.</summary>
    public void WriteChanges()
    {
        if (!changed.Contains(this)) return;
        if (TryWrite()) changed.Remove(this);
        else nextTry = Clock.MachineTime + SecondsBetweenTries;
    }

    protected void MarkChanged()
    {
        if (!changed.Contains(this)) changed.Add(this);
    }

    protected abstract bool TryWrite();
}
